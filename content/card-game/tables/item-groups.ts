import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import type { Goods } from './ids.ts';

type GroupRow = NonNullable<CardRows['ItemGroupConfig']>[number];

/** What is surely in it, and what may be: item, count, chance in ten-thousandths. What has no chance isn't listed. */
export function group(
  ID: number,
  sure: Goods,
  maybe: readonly (readonly [item: number, count: number, chance: number])[] = [],
): GroupRow {
  const likely = maybe.filter(([, , chance]) => chance > 0);
  return {
    ID,
    Items: sure.map(([id]) => id),
    Cnts: sure.map(([, count]) => count),
    Weight: sure.map(() => 100),
    RandomItems: likely.map(([id]) => id),
    RandomCnts: likely.map(([, count]) => count),
    RandomRates: likely.map(([, , chance]) => chance),
  };
}
