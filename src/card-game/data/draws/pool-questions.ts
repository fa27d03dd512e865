import { settingOf } from '../../../config/legacy/system-config.ts';
import { toast } from '../../ground/toast.ts';
import { word } from '../../ground/words.ts';
import type { PoolRow } from '../../rules/draws.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { DrawCardType, DrawType } from '../../tables/enums/cards.ts';
import { held } from '../goods/items.ts';
import { type DrawPool, findDrawPool } from './draw-pool.ts';

// Functions that find a pool by its kind and id first. A screen that has its pool uses `DrawPool`.

const { Normal, RacePool } = DrawCardType;
export const cardPool = (kind: number, id = 1): DrawPool | undefined => findDrawPool(DrawType.card, kind, id);
const corePool = (kind: number): DrawPool | undefined => findDrawPool(DrawType.exclusice, kind, 1);

export const GetCurPoolAllDrawCount = (kind: number, id: number): number => cardPool(kind, id)?.total ?? 0;

/** Draws from the normal pool that are still needed to unlock the shining pool. */
export function drawsUntilShining(): number {
  const needed = settingOf('ShineCardUnlockCondition');
  return Math.max(0, needed - GetCurPoolAllDrawCount(Normal, 1));
}
export const IsShiningCardPoolUnlock = (): boolean => drawsUntilShining() === 0;

// --- Prices

export const isCountCostEnough = (row: PoolRow, count: number): boolean =>
  row.CostItemID.some((item, i) => held(item) >= row.CostItemNum[i]! * count);

/** Whether the player can pay for one draw, for ten, or both: `[1, 10]`. */
export const payable = (pool: DrawPool | undefined): number[] =>
  pool ? [1, 10].filter((count) => isCountCostEnough(pool.row, count)) : [];

/** Whether the player can pay for a draw from the two pools of cores. */
export const CostEnoughRedot_Core = (): [common: boolean, shining: boolean] => [
  payable(corePool(1)).length > 0,
  IsShiningCardPoolUnlock() && payable(corePool(2)).length > 0,
];

// --- Cards that the player wishes for, in the pool of their race

/** Of one race, or of all. */
export const GetNoramalPoolCardOnlyID = (race?: number): number[] =>
  (race ? cardPool(RacePool, race) : cardPool(Normal))?.wishes ?? [];

const raceOf = (card: number): number => CharacterConfig.Get(card)?.Race ?? 0;

export const IsHopecard = (card: number): boolean => GetNoramalPoolCardOnlyID(raceOf(card)).includes(card);

export function AddHopeCard(card: number, done?: () => void): void {
  const pool = cardPool(RacePool, raceOf(card));
  if (!pool) return;
  if (pool.wishes.length < pool.wishRule.all) pool.wish([...pool.wishes, card], done);
  else toast(word('hope_card_is_full'));
}

export function DeleteHopecard(card: number, done?: () => void): void {
  const pool = cardPool(RacePool, raceOf(card));
  pool?.wish(
    pool.wishes.filter((id) => id !== card),
    done,
  );
}
