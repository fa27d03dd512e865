import { type Goods, goodsOf } from './goods.ts';

/**
 * Finds the goods for one step in table entries "step_type_item_count", such as "10_15_3017001_10". A step is a
 * layer, a score or a number of draws.
 */
export function goodsAt(entries: readonly string[], step: number): Goods[] {
  const start = `${step}_`;
  return entries
    .filter((entry) => entry.startsWith(start))
    .map((entry) => goodsOf(entry.slice(start.length)));
}
