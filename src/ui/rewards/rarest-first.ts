import { ResTablesConfig } from '../../config/res-tables-config.ts';

const qualityOf = (id: number) => ResTablesConfig.Ins.getItemData(id)?.quality ?? 0;

/** Sorts goods by falling quality, as only the first rows of a long list are visible at once. */
export function rarestFirst<T extends { id: number }>(goods: readonly T[]): T[] {
  return goods.toSorted((a, b) => qualityOf(b.id) - qualityOf(a.id));
}
