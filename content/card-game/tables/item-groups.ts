import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import type { Goods } from './ids.ts';

type GroupRow = NonNullable<CardRows['ItemGroupConfig']>[number];

/** What is surely in it, and what may be: item, count, chance in ten-thousandths. */
export const group = (
  ID: number,
  sure: Goods,
  maybe: readonly (readonly [item: number, count: number, chance: number])[] = [],
): GroupRow => ({
  ID,
  Items: sure.map(([id]) => id),
  Cnts: sure.map(([, count]) => count),
  Weight: sure.map(() => 100),
  RandomItems: maybe.map(([id]) => id),
  RandomCnts: maybe.map(([, count]) => count),
  RandomRates: maybe.map(([, , chance]) => chance),
});
