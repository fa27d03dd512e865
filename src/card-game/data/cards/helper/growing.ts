import { SystemConfig } from '../../../../config/legacy/SystemConfig.ts';
import { toast } from '../../../../net/feedback.ts';
import { APP } from '../../../ground/app.ts';
import { word } from '../../../ground/words.ts';
import { type Food, levelsFrom, spread, worthOf } from '../../../rules/feeding.ts';
import { heartTop } from '../../../rules/hearts.ts';
import { levelCap } from '../../../rules/levels.ts';
import { isFine } from '../../../rules/refining.ts';
import { talentsOf } from '../../../rules/talents.ts';
import { CharacterAwakePassiveConfig, CharacterConfig, RareUpConfig } from '../../../tables/cards.ts';
import { RareUpType } from '../../../tables/enums/cards.ts';
import { FunctionType } from '../../../tables/enums/functions.ts';
import { ItemIDEnum } from '../../../tables/enums/items.ts';
import { ExclusiveConfig, ItemConfig } from '../../../tables/goods.ts';
import { held } from '../../goods/items.ts';
import type { Exclusive } from '../../worn/exclusives.ts';
import type { Card } from '../card.ts';
import { GetShowID, mostRareUps } from './identity.ts';
import { isClone } from './is-clone.ts';

// What a card needs to grow. Nothing here asks the server.

const listOf = (parameter: string) => SystemConfig.Get(parameter) ?? [];
const cardOf = (uniqueId: number) => APP.DATA.CardBag.Get(uniqueId);

// --- Levels

/** What cards eat, in the order in which it is used up. */
export const foodHeld = (): Food[] =>
  listOf('UpCardLvItems').map((id) => ({ id, worth: ItemConfig.Get(id)?.ItemEffect || 1, held: held(id) }));

/** How many of the wanted levels the food allows, and how much of each kind they take. */
export function OnBatchCardLevelChange(card: Card, wanted: number): [levels: number, counts: number[]] {
  const food = foodHeld();
  const cap = levelCap(card.cfg.Rarity, card.awakeLevel);
  const eater = { rarity: card.cfg.Rarity, level: card.level, exp: card.exp };
  const { levels, used } = levelsFrom(eater, Math.min(cap, card.level + wanted), worthOf(food));
  return [levels, spread(used, food)];
}

// --- What awakening brings. A card whose rarity was raised has better passives up to a bound

type PassiveRow = InstanceType<typeof CharacterAwakePassiveConfig>;

export const awakeRows = (cardId: number): PassiveRow[] =>
  Object.values(CharacterAwakePassiveConfig.data?.[cardId] ?? {});

const bound = (place: number): number => listOf('RareUpGirlAwakeValuesForEach')[place] ?? -1;

function raisedParams({ RareUpPassiveDes, RareUpPassiveParams, PassiveParams }: PassiveRow): number[] {
  return [RareUpPassiveDes, RareUpPassiveParams].find(({ length }) => length) ?? PassiveParams;
}

/** By awakening levels, as the card is now. */
export function GetCardAwakeParams(card: Card): Record<number, number[]> {
  const paramsOf = (row: PassiveRow) => {
    if (isClone(card)) return row.ClonePassiveParams;
    return row.Level <= bound(card.limitLevel) ? raisedParams(row) : row.PassiveParams;
  };
  return Object.fromEntries(awakeRows(GetShowID(card)).map((row) => [row.Level, paramsOf(row)]));
}

/** By places, as they would be once the rarity has been raised so often. */
export const GetCardAwakeParamsPreReal = (rows: readonly PassiveRow[], times: number): number[][] =>
  rows.map((row, place) => (place <= bound(times - 1) ? raisedParams(row) : row.PassiveParams));
export const GetCardAwakeParamsPreNew = (cardId: number, times: number): number[][] =>
  GetCardAwakeParamsPreReal(awakeRows(cardId), times);
export const GetCardAwakeParamsPre = ({ id }: Card, times: number): number[][] =>
  GetCardAwakeParamsPreNew(id, times);

export const GetCardAwakeType = ({ id }: Card, times: number): number[] =>
  awakeRows(id).map(
    (row, place) => (place <= bound(times - 1) && row.RareUpExtraPassiveType) || row.PassiveType,
  );
export const GetCardAwakeTarget = ({ id }: Card, times: number): number[] =>
  awakeRows(id).map(
    (row, place) => (place <= bound(times - 1) && row.RareUpExtraPassiveTarget) || row.PassiveTarget,
  );

/** Which raising of the rarity a passive belongs to, and whether it has been reached. */
export function AddtivePassive(
  place: number,
  times: number,
): [isReached: boolean, band: number, isWithin: boolean] {
  const bounds = listOf('RareUpGirlAwakeValuesForEach');
  const band = Math.max(
    0,
    bounds.findIndex((last, i) => i > 0 && place > bounds[i - 1]! && place <= last),
  );
  return [times >= band, band, place <= (bounds.at(-1) ?? 0)];
}

export const IsAboveAwakeLevel = (card: Card): boolean => card.awakeLevel > awakeRows(GetShowID(card)).length;

export const CardCanAwakeUp = (itemId: number): boolean =>
  (ItemConfig.Get(itemId)?.Rare ?? 0) >= (listOf('RarityCanAwake')[0] ?? 0);

/** How many talents a card has, by its item. */
export const CardCanAwakeUpNum = (itemId: number): number => talentsOf(ItemConfig.Get(itemId)?.Rare ?? 0);

// --- Raising the rarity. The first slot takes food, the next ones take what its row costs

const EXPERIENCE = 1;

const rareUpRow = ({ limitLevel }: Card) =>
  RareUpConfig.Get(RareUpType.Card, Math.min(limitLevel, mostRareUps() - 1)) ?? new RareUpConfig();
const putIn = ({ limititems }: Card, item: number) => limititems.find(({ key }) => key === item)?.value ?? 0;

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

/** Whether the player has enough to fill a slot. */
export function ItemCanFull(uniqueId: number, slot: number): boolean {
  const card = cardOf(uniqueId);
  if (!card) return false;
  const { Exp, CostItem, Costcnt } = rareUpRow(card);
  if (slot === EXPERIENCE)
    return foodHeld().some(({ worth, held: count }) => card.limitexp + worth * count >= Exp);
  const item = CostItem[slot - 2];
  return item !== undefined && Costcnt[slot - 2]! - putIn(card, item) <= held(item);
}

export function IsRareUpItemFull(uniqueId: number, slot: number): boolean {
  const card = cardOf(uniqueId);
  if (!card) return false;
  const { Exp, CostItem, Costcnt } = rareUpRow(card);
  if (slot === EXPERIENCE) return card.limitexp === Exp;
  const item = CostItem[slot - 2];
  return item !== undefined && putIn(card, item) === Costcnt[slot - 2];
}

export function AllItemIsFull(uniqueId: number): boolean {
  const slots = (cardOf(uniqueId)?.limitLevel ?? 0) < 2 ? [1, 2, 3] : [1, 2, 3, 4];
  return slots.every((slot) => IsRareUpItemFull(uniqueId, slot));
}

const awakeForRareUp = (card?: Card) =>
  RareUpConfig.Get(RareUpType.Card, card?.limitLevel ?? 0)?.AwakeLevel ?? 0;

export const AwakeLevelEnough = (uniqueId: number): boolean =>
  (cardOf(uniqueId)?.awakeLevel ?? 0) >= awakeForRareUp(cardOf(uniqueId));

/** The same, and says so when it isn't. */
export function CanLimitLevelUp(uniqueId: number): boolean {
  const isEnough = AwakeLevelEnough(uniqueId);
  if (!isEnough) toast(word('card_awakeLevel_not_enough', awakeForRareUp(cardOf(uniqueId))));
  return isEnough;
}

export const IsMaxRareUpWithLv = (times?: number): boolean => times !== undefined && times >= mostRareUps();
export const IsMaxRareUp = (uniqueId: number): boolean => IsMaxRareUpWithLv(cardOf(uniqueId)?.limitLevel);

export function CardCanRareUp(cardId: number, tells = false): boolean {
  const { Rarity = 0, RareupSwitch = 0 } = CharacterConfig.Get(cardId) ?? {};
  const isRareEnough = Rarity === listOf('RareUpGirlRequirement')[0];
  if (isRareEnough && RareupSwitch === 1) return true;
  if (tells) toast(word(isRareEnough ? 'not_rareup_switch' : 'card_rare_not_meet_requirements'));
  return false;
}

export function IsDevelopRareUp(uniqueId: number): boolean {
  const { limitLevel = 0, limitexp = 0, limititems = [] } = cardOf(uniqueId) ?? {};
  return limitLevel > 0 || limitexp > 0 || limititems.length > 0;
}

// --- Cores that turn red

/** No core tells yet what was put into it. */
type Core = Pick<Exclusive, 'id' | 'level' | 'limitlevel'> & {
  limititems?: readonly { key: number; value: number }[];
};

export function IsDevelopRareUpExclusive(uniqueId: number): boolean {
  const core: Core | undefined = APP.DATA.ExclusiveBag.GetData(uniqueId);
  return core !== undefined && (core.limitlevel > 0 || Boolean(core.limititems?.length));
}

const coreRow = () => RareUpConfig.Get(RareUpType.Exclusive, 0) ?? new RareUpConfig();

export function IsExclusiveEvolutionOpen({ id, level }: Core, tells = false): boolean {
  if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.ExclusiveRareUp, !tells)) return false;
  const missing =
    ExclusiveConfig.Get(id)?.IsRareUp !== 1
      ? 'ex_rare_up_not_open'
      : level < coreRow().AwakeLevel && 'ex_rare_up_lv_need';
  if (missing && tells) toast(word(missing), 1);
  return !missing;
}

export function CanExclusiveEvolution({ limititems = [] }: Core): boolean {
  const { CostItem, Costcnt, GoldCoin } = coreRow();
  const put = (item: number) => limititems.find(({ key }) => key === item)?.value ?? 0;
  return CostItem.every((item, i) => put(item) >= Costcnt[i]!) && held(ItemIDEnum.Coin) >= GoldCoin;
}

export const IsExclusiveRareUpLimitLevel = (times?: number): boolean => times === 1;
export const IsExclusiveRareUp = ({ limitlevel }: Core): boolean => IsExclusiveRareUpLimitLevel(limitlevel);

// --- Talents

export { GetTalentCost } from '../../../rules/talents.ts';
export const IsCardOpenTalent = ({ cfg }: Card): boolean => listOf('Talent_rarity').includes(cfg.Rarity);
export const IsCardCanAdvanceTalent = (card: Card): boolean =>
  IsCardOpenTalent(card) && APP.Helper.BagHelper.IsPieceNumCanAwake(card.cfg.Chip);
export const GetTalentLevelbyID = (cardId: number): number | undefined => cardOf(cardId)?.upgradelevel;
export const IsMaxTalentLevel = (cardId: number): boolean =>
  (GetTalentLevelbyID(cardId) ?? 0) >= talentsOf(CharacterConfig.Get(cardId)?.Rarity ?? 0);

// --- Hearts, and what else opens late

export function IsMaxHeartLevel(uniqueId: number): boolean {
  const card = cardOf(uniqueId);
  const hearts = card?.heartlevel ?? {};
  return [1, 2, 3].every(
    (entry) => hearts[entry] && hearts[entry].value >= heartTop(entry, card!.cfg.Rarity2),
  );
}

/** No talent has levels of its own. */
export const isMaxUpgradelevel = (_cardId: number): boolean => false;
export const IsOpenGirlBiography = (): boolean =>
  APP.DATA.CardBag.Array.some(({ id, uniqueId }) => isMaxUpgradelevel(id) && IsMaxHeartLevel(uniqueId));

const canRefine = ({ cfg }: { cfg: { SuitID: number } }) => isFine(cfg);

/** Whether somebody in the line-up wears something that can be refined. */
export const IsOpenEquipDevelop = (): boolean =>
  APP.DATA.Team.lineup.some((card) => Object.values(card?.equipments ?? {}).some(canRefine));

/** The same of another player's team. */
export const IsOpenEquipDevelopOther = (): boolean =>
  APP.Helper.OtherTeamHelper.equipBag.Array.some(canRefine);

export function CanMemoryChallenge(cardId: number): boolean {
  const { HotSpringMemories } = APP.DATA;
  return HotSpringMemories.IsTheGirlMemories(cardId) && HotSpringMemories.IsTheGirlCanChallenge(cardId);
}
