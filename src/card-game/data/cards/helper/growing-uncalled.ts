/*
 * Answers what raising the rarity of a card or core needs, how far it has come and how it
 * strengthens awakening passives, and when talents and hearts are at their highest. For cards,
 * `limitLevel` picks a price row, which is compared with what was already put in (`limitexp`,
 * `limititems`) and, in some checks, with what the player holds. Cores go through the same table
 * with a single row. Nothing here changes a card or sends a request; a few checks show a toast
 * with the reason for a refusal.
 */
import { SystemConfig, settingOf } from '../../../../config/legacy/system-config.ts';
import { APP } from '../../../ground/app.ts';
import { toast } from '../../../ground/toast.ts';
import { word } from '../../../ground/words.ts';
import { worthOf } from '../../../rules/feeding.ts';
import { maxHeartLevel } from '../../../rules/hearts.ts';
import { talentsOf } from '../../../rules/talents.ts';
import { CharacterConfig, RareUpConfig } from '../../../tables/cards.ts';
import { RareUpType } from '../../../tables/enums/cards.ts';
import { FunctionType } from '../../../tables/enums/functions.ts';
import { ItemIDEnum } from '../../../tables/enums/items.ts';
import { ExclusiveConfig, ItemConfig } from '../../../tables/goods.ts';
import { held } from '../../goods/items.ts';
import type { Exclusive } from '../../worn/exclusives.ts';
import type { Card } from '../card.ts';
import { awakeRows, foodHeld, strongerParams, strongerUpTo } from './growing.ts';

// Raising the rarity of cards and cores piece by piece (the server takes a card's whole price at once, and doesn't raise
// cores), talents and hearts.

type PassiveRow = ReturnType<typeof awakeRows>[number];

const listOf = (parameter: string) => SystemConfig.Get(parameter) ?? [];
const cardOf = (uniqueId: number) => APP.DATA.CardBag.Get(uniqueId);

// --- Awakening passives after `times` raisings of the rarity, by places

const isStronger = (place: number, times: number) => place <= strongerUpTo(times);

/**
 * The index in `rows` is the place, from 0, so the rows must be passed whole and in their order.
 * Places up to `strongerUpTo(times)` get the stronger parameters, the others keep their own.
 */
export const GetCardAwakeParamsPreReal = (rows: readonly PassiveRow[], times: number): number[][] =>
  rows.map((row, place) => (isStronger(place, times) ? strongerParams(row) : row.PassiveParams));
export const GetCardAwakeParamsPreNew = (cardId: number, times: number): number[][] =>
  GetCardAwakeParamsPreReal(awakeRows(cardId), times);
export const GetCardAwakeParamsPre = ({ id }: Card, times: number): number[][] =>
  GetCardAwakeParamsPreNew(id, times);
/**
 * A stronger place whose row has no extra type (0 or undefined) falls through `||` to the normal
 * type. The targets below work the same way.
 */
export const GetCardAwakeType = ({ id }: Card, times: number): number[] =>
  awakeRows(id).map((row, i) => (isStronger(i, times) && row.RareUpExtraPassiveType) || row.PassiveType);
export const GetCardAwakeTarget = ({ id }: Card, times: number): number[] =>
  awakeRows(id).map((row, i) => (isStronger(i, times) && row.RareUpExtraPassiveTarget) || row.PassiveTarget);

/** The step of raising that makes the passive at a place stronger, and whether the card has reached it. */
export function AddtivePassive(
  place: number,
  times: number,
): [isReached: boolean, step: number, isWithin: boolean] {
  // Each step covers the places above the previous bound up to and including its own. With bounds
  // 0, 2 and 5, place 3 belongs to step 2, so `times` must be at least 2. Places up to the first
  // bound and places past the last one both get step 0 and count as reached; only the third value
  // tells them apart.
  const bounds = listOf('RareUpGirlAwakeValuesForEach');
  const step = Math.max(
    0,
    bounds.findIndex((last, i) => i > 0 && place > bounds[i - 1]! && place <= last),
  );
  return [times >= step, step, place <= (bounds.at(-1) ?? 0)];
}

/**
 * An unknown item has rarity 0, and without the setting the limit is 0, too, so everything passes.
 */
export const CardCanAwakeUp = (itemId: number): boolean =>
  (ItemConfig.Get(itemId)?.Rare ?? 0) >= (listOf('RarityCanAwake')[0] ?? 0);
export const CardCanAwakeUpNum = (itemId: number): number => talentsOf(ItemConfig.Get(itemId)?.Rare ?? 0);

// --- Raising a card's rarity. Slot 1 takes experience, slot n the n-th item that its row costs

const EXPERIENCE = 1;
const mostRareUps = () => settingOf('RareUpGirlTimes');

/**
 * A card that was raised as often as possible has no next step, so it keeps reading the last one:
 * with a maximum of 3, `limitLevel` 3 reads row 2.
 */
const rareUpRow = ({ limitLevel }: Card) =>
  RareUpConfig.Get(RareUpType.Card, Math.min(limitLevel, mostRareUps() - 1)) ?? new RareUpConfig();
const putIn = ({ limititems }: Card, item: number) => limititems.find(({ key }) => key === item)?.value ?? 0;

/**
 * Counts what was put in together with what the player still holds, for experience and for each
 * item. Coins can't be put in beforehand, so they must all be held.
 */
export function IsCanRareUp(uniqueId: number): boolean {
  const card = cardOf(uniqueId);
  if (!card) return false;
  const { Exp, CostItem, Costcnt, GoldCoin } = rareUpRow(card);
  return (
    card.limitexp + worthOf(foodHeld()) >= Exp &&
    CostItem.every((item, i) => putIn(card, item) + held(item) >= Costcnt[i]!) &&
    held(ItemIDEnum.Coin) >= GoldCoin
  );
}

/** Whether the player holds enough to fill a slot. */
export function ItemCanFull(uniqueId: number, slot: number): boolean {
  const card = cardOf(uniqueId);
  if (!card) return false;
  const { Exp, CostItem, Costcnt } = rareUpRow(card);
  // One kind of food must fill the slot alone. With 100 needed and 40 put in, 4 pieces worth 10
  // and 1 worth 30 reach only 80 and 70, so the answer is false.
  if (slot === EXPERIENCE)
    return foodHeld().some(({ worth, held: count }) => card.limitexp + worth * count >= Exp);
  // Slot 2 is the first item of the row, hence the offset. A slot beyond the row's items has no
  // item and gives false.
  const item = CostItem[slot - 2];
  return item !== undefined && Costcnt[slot - 2]! - putIn(card, item) <= held(item);
}

/**
 * Full means exactly the price, and only what was put in counts, not what the player holds.
 */
export function IsRareUpItemFull(uniqueId: number, slot: number): boolean {
  const card = cardOf(uniqueId);
  if (!card) return false;
  const { Exp, CostItem, Costcnt } = rareUpRow(card);
  if (slot === EXPERIENCE) return card.limitexp === Exp;
  const item = CostItem[slot - 2];
  return item !== undefined && putIn(card, item) === Costcnt[slot - 2];
}

/**
 * Cards raised fewer than two times have two item slots besides experience, later ones three. The
 * rows must cost at least that many items, since a slot without an item is never full.
 */
export function AllItemIsFull(uniqueId: number): boolean {
  const slots = (cardOf(uniqueId)?.limitLevel ?? 0) < 2 ? [1, 2, 3] : [1, 2, 3, 4];
  return slots.every((slot) => IsRareUpItemFull(uniqueId, slot));
}

/**
 * Reads the row of `limitLevel` itself, without the cap of `rareUpRow`. Where there is no such
 * row, the needed awakening level is 0 and any card passes.
 */
const awakeForRareUp = (card?: Card) =>
  RareUpConfig.Get(RareUpType.Card, card?.limitLevel ?? 0)?.AwakeLevel ?? 0;

/**
 * A card that isn't in the bag counts as awakening level 0 and is measured against row 0.
 */
export const AwakeLevelEnough = (uniqueId: number): boolean =>
  (cardOf(uniqueId)?.awakeLevel ?? 0) >= awakeForRareUp(cardOf(uniqueId));

/** As `AwakeLevelEnough`, with a toast when it isn't. */
export function CanLimitLevelUp(uniqueId: number): boolean {
  const isEnough = AwakeLevelEnough(uniqueId);
  if (!isEnough) toast(word('card_awakeLevel_not_enough', awakeForRareUp(cardOf(uniqueId))));
  return isEnough;
}

/**
 * An undefined count gives false, so `IsMaxRareUp` is false for a card that isn't in the bag.
 */
export const IsMaxRareUpWithLv = (times?: number): boolean => times !== undefined && times >= mostRareUps();
export const IsMaxRareUp = (uniqueId: number): boolean => IsMaxRareUpWithLv(cardOf(uniqueId)?.limitLevel);

/**
 * The rarity must equal the required one; a higher rarity fails as well. The toast names the
 * rarity first, and the switch only when the rarity fits.
 */
export function CardCanRareUp(cardId: number, withToast = false): boolean {
  const { Rarity = 0, RareupSwitch = 0 } = CharacterConfig.Get(cardId) ?? {};
  const isRareEnough = Rarity === listOf('RareUpGirlRequirement')[0];
  if (isRareEnough && RareupSwitch === 1) return true;
  if (withToast) toast(word(isRareEnough ? 'not_rareup_switch' : 'card_rare_not_meet_requirements'));
  return false;
}

/**
 * True as soon as anything was invested, even if the rarity hasn't been raised yet.
 */
export function IsDevelopRareUp(uniqueId: number): boolean {
  const { limitLevel = 0, limitexp = 0, limititems = [] } = cardOf(uniqueId) ?? {};
  return limitLevel > 0 || limitexp > 0 || limititems.length > 0;
}

// --- Raising a core's rarity, which turns it red

type Core = Pick<Exclusive, 'id' | 'level' | 'limitlevel'> & {
  limititems?: readonly { key: number; value: number }[];
};

export function IsDevelopRareUpExclusive(uniqueId: number): boolean {
  const core: Core | undefined = APP.DATA.ExclusiveBag.Get(uniqueId);
  return core !== undefined && (core.limitlevel > 0 || Boolean(core.limititems?.length));
}

/**
 * Cores are raised once at most, so row 0 holds their only price.
 */
const coreRow = () => RareUpConfig.Get(RareUpType.Exclusive, 0) ?? new RareUpConfig();

/**
 * `missing` becomes the word for the first unmet condition, or false when the core's level
 * suffices, so the final negation yields the result.
 */
export function IsExclusiveEvolutionOpen({ id, level }: Core, withToast = false): boolean {
  if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.ExclusiveRareUp, !withToast)) return false;
  const missing =
    ExclusiveConfig.Get(id)?.IsRareUp !== 1
      ? 'ex_rare_up_not_open'
      : level < coreRow().AwakeLevel && 'ex_rare_up_lv_need';
  if (missing && withToast) toast(word(missing), 1);
  return !missing;
}

/**
 * Only items already put in count here, unlike in `IsCanRareUp`: with 5 needed, 3 put in and 10
 * held, the answer is false. Coins are still taken from what the player holds.
 */
export function CanExclusiveEvolution({ limititems = [] }: Core): boolean {
  const { CostItem, Costcnt, GoldCoin } = coreRow();
  const put = (item: number) => limititems.find(({ key }) => key === item)?.value ?? 0;
  return CostItem.every((item, i) => put(item) >= Costcnt[i]!) && held(ItemIDEnum.Coin) >= GoldCoin;
}

export const IsExclusiveRareUpLimitLevel = (times?: number): boolean => times === 1;
export const IsExclusiveRareUp = ({ limitlevel }: Core): boolean => IsExclusiveRareUpLimitLevel(limitlevel);

// --- Talents and hearts

export { GetTalentCost } from '../../../rules/talents.ts';
export const GetTalentLevelbyID = (cardId: number): number | undefined => cardOf(cardId)?.upgradelevel;
export const IsMaxTalentLevel = (cardId: number): boolean =>
  (GetTalentLevelbyID(cardId) ?? 0) >= talentsOf(CharacterConfig.Get(cardId)?.Rarity ?? 0);

/**
 * All three hearts must exist and be at their highest level. For an unknown card `hearts` is
 * empty, so the check stops at the first entry before `card!` is read.
 */
export function IsMaxHeartLevel(uniqueId: number): boolean {
  const card = cardOf(uniqueId);
  const hearts = card?.heartlevel ?? {};
  return [1, 2, 3].every(
    (entry) => hearts[entry] && hearts[entry].value >= maxHeartLevel(entry, card!.cfg.Rarity2),
  );
}

/** Always false: talents have one level each. */
export const isMaxUpgradelevel = (_cardId: number): boolean => false;
/**
 * Stays false as long as `isMaxUpgradelevel` is constant, and the hearts aren't looked at.
 */
export const IsOpenGirlBiography = (): boolean =>
  APP.DATA.CardBag.Array.some(({ id, uniqueId }) => isMaxUpgradelevel(id) && IsMaxHeartLevel(uniqueId));
