import type { Gained } from '../wire/records.ts';

/** So many of an item: what something costs, holds or gives. */
export type Amount = readonly [item: number, count: number];

/** Rows tell items and their counts side by side; a row that doesn't exist tells of none. */
export const sideBySide = (
  items: readonly number[] = [],
  counts: readonly number[] = [],
  times = 1,
): Amount[] => items.map((item, i) => [item, (counts[i] ?? 0) * times]);

/** The same items together, by their numbers. */
export function together(goods: readonly Amount[]): Amount[] {
  const sums = new Map<number, number>();
  for (const [item, count] of goods) sums.set(item, (sums.get(item) ?? 0) + count);
  return [...sums].sort(([a], [b]) => a - b);
}

/** As replies tell them, and as cells show them. */
export const asGained = (goods: readonly Amount[]): Gained[] =>
  goods.map(([value, size]) => ({ value, size }));
