import { type Goods, goodsOf } from './goods.ts';

/** What tables tie to a layer, a score or a number of draws, which stands before it: "10_15_3017001_10". */
export function goodsAt(entries: readonly string[], step: number): Goods[] {
  const start = `${step}_`;
  return entries
    .filter((entry) => entry.startsWith(start))
    .map((entry) => goodsOf(entry.slice(start.length)));
}
