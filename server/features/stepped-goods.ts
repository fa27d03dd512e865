import { type Goods, goodsOf } from './goods.ts';

/** Goods of all steps up to `reached` that aren't in `taken`. */
export function goodsLeft(entries: readonly string[], reached: number, taken: readonly number[]): Goods[] {
  const steps = new Set(entries.map((entry) => Number.parseInt(entry, 10)));
  return [...steps]
    .filter((step) => step <= reached && !taken.includes(step))
    .flatMap((step) => goodsAt(entries, step));
}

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
