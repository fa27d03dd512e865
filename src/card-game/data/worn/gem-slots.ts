import { APP } from '../../ground/app.ts';
import { word } from '../../ground/words.ts';
import { fittingPlan, gemsIn, slotOpening } from '../../rules/gems.ts';
import type { Card } from '../cards/card.ts';

export const SLOTS = [1, 2, 3, 4];
/** The number of the feature gem's slot in requests. */
export const FEATURE_SLOT = 0;

/** The text that says why the slot is closed; undefined for an open slot. */
export function whyClosed(card: Card, slot: number): string | undefined {
  const { level, condition } = slotOpening(slot === FEATURE_SLOT ? undefined : slot - 1);
  const { ConditionHelper } = APP.Helper;
  if ((card.exclusive?.level ?? -1) < level) return word('gem_slot_needs_core', level);
  return ConditionHelper.IsConditionEnough(...condition)
    ? undefined
    : ConditionHelper.GetConditionContent(...condition);
}

/** The part of a plan that the card can put on. */
export const fittingPlanOf = (card: Card, plan: Parameters<typeof fittingPlan>[0]) =>
  fittingPlan(plan, (place) => !whyClosed(card, place === undefined ? FEATURE_SLOT : place + 1));

/** How many gems the card loses if its core is replaced by one of this level, or taken off. */
export function gemsLostWith(card: Card, coreLevel = -1): number {
  const stays = (place?: number) => slotOpening(place).level <= coreLevel;
  return gemsIn(card) - gemsIn(fittingPlan(card, stays));
}

/** Whether the card has an open, empty slot and the player a free gem for it. */
export function canFillGemSlot(card: Card): boolean {
  const waits = (isEmpty: boolean, slot: number, hasFree: boolean) =>
    isEmpty && hasFree && !whyClosed(card, slot);
  const [gems, features] = [APP.DATA.CardGems.HaveFreeGem(), APP.DATA.FeatureGemsBag.HaveFreeGem()];
  return (
    SLOTS.some((slot) => waits(!card.gems[slot - 1], slot, gems)) ||
    waits(!card.gemfeature, FEATURE_SLOT, features)
  );
}
