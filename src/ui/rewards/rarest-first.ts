import { qualityOf } from '../toolbox/quality.ts';

/** Sorts goods by falling quality, as only the first rows of a long list are visible at once. */
export function rarestFirst<T extends { id: number }>(goods: readonly T[]): T[] {
  return goods.toSorted((a, b) => qualityOf(b.id) - qualityOf(a.id));
}

/** Sorts goods by rising quality, for draws: the best comes last. */
export function rarestLast<T extends { id: number }>(goods: readonly T[]): T[] {
  return goods.toSorted((a, b) => qualityOf(a.id) - qualityOf(b.id));
}
