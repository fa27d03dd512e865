import { settingOf } from '../../../config/legacy/SystemConfig.ts';
import { toast } from '../../../net/feedback.ts';
import { APP } from '../../ground/app.ts';
import { word } from '../../ground/words.ts';
import type { PoolRow, SeasonPool } from '../../rules/draws.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { DrawCardType, DrawType } from '../../tables/enums/cards.ts';
import { held } from '../goods/items.ts';
import { type DrawPool, findDrawPool } from './draw-pool.ts';

// Questions about a pool by its kind and number. The screen of a pool asks the pool itself (`DrawPool`).

const { Normal, RacePool, ShiningPool, ActPool } = DrawCardType;
const ofCards = (kind: number, id = 1): DrawPool | undefined => findDrawPool(DrawType.card, kind, id);
const ofCores = (kind: number, id = 1): DrawPool | undefined => findDrawPool(DrawType.exclusice, kind, id);

/** Towards its guarantee. */
export const GetCurPoolDrawCount = (kind: number, id: number): number => ofCards(kind, id)?.curRound ?? 0;
export const GetCurPoolAllDrawCount = (kind: number, id: number): number => ofCards(kind, id)?.total ?? 0;

/** Draws from the pool of all cards that still open the shining one. */
export function drawsUntilShining(): number {
  const needed = settingOf('ShineCardUnlockCondition');
  return Math.max(0, needed - GetCurPoolAllDrawCount(Normal, 1));
}
export const IsShiningCardPoolUnlock = (): boolean => drawsUntilShining() === 0;

// --- What the player can pay

export const isCountCostEnough = (row: PoolRow, count: number): boolean =>
  row.CostItemID.some((item, i) => held(item) >= row.CostItemNum[i]! * count);

const payable = (pool: DrawPool | undefined): number[] =>
  pool ? [1, 10].filter((count) => isCountCostEnough(pool.row, count)) : [];

/** One, ten, both or none. */
export const ShowCardCanGacha = (kind: number, id: number): number[] => payable(ofCards(kind, id));

/** Of cores, from the common pool and from the shining one. */
export const CostEnoughRedot_Core = (): [common: boolean, shining: boolean] => [
  payable(ofCores(1)).length > 0,
  IsShiningCardPoolUnlock() && payable(ofCores(2)).length > 0,
];

// --- Who lies in them, and who is wished for

const idsOf = (pool: DrawPool | undefined): number[] => pool?.prizes.map(({ id }) => id) ?? [];

export const GetNoramalPoolLib = (): number[] => idsOf(ofCards(Normal));
export const GetShiningPoolCardLib = (): number[] => idsOf(ofCards(ShiningPool));
export const GetRacePoolLib = (race: number): number[] => idsOf(ofCards(RacePool, race));
export const GetActPoolLib = (id: number): number[] => idsOf(ofCards(ActPool, id));

export const GetShiningPoolCard = (): number[] => ofCards(ShiningPool)?.wishes ?? [];
export const GetActPoolWishCard = (id: number): number[] => ofCards(ActPool, id)?.wishes ?? [];
export const GetActUpCard = (id: number): number[] | undefined =>
  (ofCards(ActPool, id)?.row as SeasonPool | undefined)?.UpGirlID;

/** Of one people, or of all. */
export const GetNoramalPoolCardOnlyID = (race?: number): number[] =>
  (race ? ofCards(RacePool, race) : ofCards(Normal))?.wishes ?? [];

const raceOf = (card: number): number => CharacterConfig.Get(card)?.Race ?? 0;

export const IsHopecard = (card: number): boolean => GetNoramalPoolCardOnlyID(raceOf(card)).includes(card);

/** Adds a card to the wishes of its race. */
export function AddHopeCard(card: number, done?: () => void): void {
  const pool = ofCards(RacePool, raceOf(card));
  if (!pool) return;
  if (pool.wishes.length < pool.wishRule.all) pool.wish([...pool.wishes, card], done);
  else toast(word('hope_card_is_full'));
}

export function DeleteHopecard(card: number, done?: () => void): void {
  const pool = ofCards(RacePool, raceOf(card));
  pool?.wish(
    pool.wishes.filter((id) => id !== card),
    done,
  );
}

// --- Somebody who may be chosen for some days

export const IsReinforceDrawSelectOpen = (): boolean => APP.DATA.Player.thirdcardovertime >= APP.TIME.Now();
