import type { Gained } from '../wire/records.ts';

/** An item and its count. */
export type Amount = readonly [item: number, count: number];

/** Pairs of a row's parallel lists of items and counts, each count multiplied by `times`. */
export const amountsOf = (
  items: readonly number[] = [],
  counts: readonly number[] = [],
  times = 1,
): Amount[] => items.map((item, i) => [item, (counts[i] ?? 0) * times]);

/** Adds up the counts of each item. Sorted by item ids. */
export function mergeAmounts(goods: readonly Amount[]): Amount[] {
  const sums = new Map<number, number>();
  for (const [item, count] of goods) sums.set(item, (sums.get(item) ?? 0) + count);
  return [...sums].sort(([a], [b]) => a - b);
}

/** The form in which replies and item cells take goods. */
export const asGained = (goods: readonly Amount[]): Gained[] =>
  goods.map(([value, size]) => ({ value, size }));
