import { APP } from '../../ground/app.ts';
import { libraryOf, type SeasonDraws, type SeasonPool } from '../../rules/draws.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { LuckDrawConfig } from '../../tables/draws.ts';
import { DrawCardType, DrawType, RACES } from '../../tables/enums/cards.ts';
import type { Pair } from '../../wire/records.ts';
import type { DrawPool } from './draw-pool.ts';
import { cardPool, payable } from './pool-questions.ts';

const { Normal, RacePool, ShiningPool, ActPool, Reinforce } = DrawCardType;
const idsOf = (pool: DrawPool | undefined): number[] => pool?.prizes.map(({ id }) => id) ?? [];
const wishesOf = (kind: DrawCardType, id: number) => APP.DATA.CardDraws.wishesOf(DrawType.card, kind, id);

/** Draws since the pool's last guaranteed card. */
export const GetCurPoolDrawCount = (kind: number, id: number): number => cardPool(kind, id)?.curRound ?? 0;

/** Whether the player can pay for one draw, for ten, or both: `[1, 10]`. Switches the pool's red point on again. */
export function ShowCardCanGacha(kind: number, id: number): number[] {
  const { CardDraws } = APP.DATA;
  CardDraws.notShowRedot = { ...CardDraws.notShowRedot, [kind === ActPool ? id : kind]: false };
  return payable(cardPool(kind, id));
}

/** `Rarity2` of the cards that the pool guarantees. */
export function GetGoalRarity(kind: number, id: number): number | undefined {
  const goal = cardPool(kind, id)?.row.GoalRarity;
  const first = libraryOf(DrawType.card, kind, SyncGMData()).find(({ LibName }) => LibName === goal);
  return first && CharacterConfig.Get(first.ItemID)?.Rarity2;
}

// Limited-time pools

/** The limited-time pools that the server has configured. They are always up to date. */
export const SyncGMData = (): SeasonDraws | undefined => APP.DATA.CardDraws.GMData;
export const GetActCFGData = (id: number): SeasonPool | undefined =>
  SyncGMData()?.OnlyDraw.find(({ ID }) => ID === id);
export const GetActCFGPos = (id: number): SeasonDraws['SkinPo'][number] | undefined =>
  SyncGMData()?.SkinPo.find(({ ID }) => ID === id);
export const GetActivityPoolProbability = (id: number): SeasonDraws['Probabili'] =>
  (SyncGMData()?.Probabili ?? []).filter(({ ID }) => ID === id);

/** A pool may be listed several times, once for each run. */
export const GetAllActPoolIds = (): number[] =>
  [...new Set((SyncGMData()?.OnlyDraw ?? []).map(({ ID }) => ID))].sort((a, b) => a - b);
/** Those that are open now. */
export const GetActPoolIds = (): number[] =>
  APP.DATA.CardDraws.seasonPools(DrawType.card).map(({ ID }) => ID);

// Ids of the cards in a pool

export const GetNoramalPoolLib = (): number[] => idsOf(cardPool(Normal));
export const GetShiningPoolCardLib = (): number[] => idsOf(cardPool(ShiningPool));
export const GetRacePoolLib = (race: number): number[] => idsOf(cardPool(RacePool, race));
export const GetActPoolLib = (id: number): number[] => idsOf(cardPool(ActPool, id));

// Cards that the player wishes for, or that the pool favours

const emptySlots = (count = 0): Pair[] => Array.from({ length: count }, (_, key) => ({ key, value: 0 }));

/** The slots of one race, or of all races by their numbers. */
export function GetNoramalPoolCard(race: number): readonly Pair[];
export function GetNoramalPoolCard(): Record<number, readonly Pair[]>;
export function GetNoramalPoolCard(race?: number): readonly Pair[] | Record<number, readonly Pair[]> {
  const slotsOf = (id: number, [kind, pool]: readonly [number, number]) => {
    const slots = wishesOf(RacePool, id);
    return slots.length ? slots : emptySlots(LuckDrawConfig.Get(kind, pool)?.HopeNum);
  };
  if (race) return slotsOf(race, [RacePool, race]);
  return Object.fromEntries(RACES.map((id) => [id, slotsOf(id, [Normal, 1])]));
}

/** Ids by slot, 0 for an empty one. Without wishes, those that the pool begins with. */
export function GetShiningPoolCard(): number[] {
  const slots = wishesOf(ShiningPool, 1);
  return slots.length
    ? slots.map(({ value }) => value)
    : (LuckDrawConfig.Get(ShiningPool, 1)?.DefaultGirl ?? []);
}
export const GetActPoolWishCard = (id: number): number[] => wishesOf(ActPool, id).map(({ value }) => value);
export const GetActUpCard = (id: number): number[] | undefined => GetActCFGData(id)?.UpGirlID;

const cardsIn = (slots: readonly Pair[]) => slots.map(({ value }) => value).filter(Boolean);
export const AddShiningPoolCard = (slots: readonly Pair[], done?: () => void): void =>
  cardPool(ShiningPool)?.wish(cardsIn(slots), done);
export const AddActPoolWishCard = (id: number, slots: readonly Pair[], done?: () => void): void =>
  cardPool(ActPool, id)?.wish(cardsIn(slots), done);

/** Stores a choice on the device before it is sent: "91001|91003|". */
export const SetWishCardShining = (ids: readonly number[]): void =>
  APP.PlayerPrefsManager.SetString('shiningCard', ids.map((id) => `${id}|`).join(''));

// The card that new players choose for some days

/** The end of these days, in seconds. */
export const GetReinforceGirlStarTime = (): number => APP.DATA.Player.thirdcardovertime;
export const IsReinforceDrawSelectOpen = (): boolean => GetReinforceGirlStarTime() >= APP.TIME.Now();
export const GetSelectReinforceGirl = (): number[] =>
  [...wishesOf(Reinforce, 1)].sort((a, b) => a.key - b.key).map(({ value }) => value);
