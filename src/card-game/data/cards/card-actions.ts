import { APP } from '../../ground/app.ts';
import { nextAwakening, rareUpCosts } from '../../rules/levels.ts';
import { canLearnTalents } from '../../rules/talents.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { held } from '../goods/items.ts';
import type { Card } from './card.ts';
import { IsCardCanAdvanceTalent, OnBatchCardLevelChange } from './helper/growing.ts';
import { CanHonorLevelUp, CanOneKeyPut } from './helper/honors.ts';

// What the player can do for the cards of his line-up, and whether he can make a new card. Red points show it.

const isLent = ({ id }: Card) => APP.DATA.Resonance.isPositionGirl(id);

/** Whether the player's food is enough for the card's next level. Borrowed levels can't be raised. */
export const canLevelUp = (card: Card): boolean => !isLent(card) && OnBatchCardLevelChange(card, 1)[0] > 0;

/** Whether the card is at the highest level before its next awakening, and the player can pay for that. */
export function canAwake(card: Card): boolean {
  const next = nextAwakening(card.id, card.awakeLevel);
  if (!next || isLent(card) || card.level < next.cardLevel) return false;
  return (
    APP.DATA.Player.level >= next.playerLevel &&
    next.costs.every(([item, need]) => heldFor(card, item) >= need)
  );
}

/** How many the player holds of an item in a card's price, including pieces of cards that he can choose from. */
function heldFor({ cfg }: Card, item: number): number {
  if (item !== ItemIDEnum.Same_RaceAndRareGirl) return held(item);
  const givers = CharacterConfig.rows().filter(
    ({ Race, Rarity }) => Race === cfg.Race && Rarity === cfg.Rarity,
  );
  return givers.reduce((sum, { Chip }) => sum + held(Chip), 0);
}

export function canRareUp(card: Card): boolean {
  const costs = rareUpCosts(card.id, card.awakeLevel, card.limitLevel);
  return (
    costs !== undefined &&
    !isLent(card) &&
    costs.every(([item, need]) => APP.DATA.ItemBag.GetCount(item) >= need)
  );
}

/** Whether the card's honour page has something to do: put a certificate into an empty slot, or raise the level. */
export const canHonor = (card: Card): boolean =>
  APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Honor, true) &&
  (card.honoritems.includes(0) ? CanOneKeyPut(card) !== false : CanHonorLevelUp(card));

export const canOpenTalent = (card: Card): boolean =>
  canLearnTalents(card.awakeLevel) && IsCardCanAdvanceTalent(card);

/** Whether the player holds all pieces of a card that he doesn't have. */
export const canComposeCard = (): boolean =>
  CharacterConfig.rows().some(({ Chip }) => APP.Helper.BagHelper.IsPieceNumCansynthesis(Chip));

export const hasCardActions = (): boolean =>
  APP.DATA.Team.lineup.some((card) => card && (canAwake(card) || canRareUp(card) || canOpenTalent(card))) ||
  canComposeCard();
