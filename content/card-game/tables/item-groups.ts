import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import type { Goods } from './ids.ts';

type GroupRow = NonNullable<CardRows['ItemGroupConfig']>[number];

/**
 * An item group: what a box, a drop or a reward contains. `sure` is always in it, `maybe` with a chance in
 * ten-thousandths: `group(901, [[item.coin, 500]], [[item.honey, 1, 2500]])`.
 */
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
