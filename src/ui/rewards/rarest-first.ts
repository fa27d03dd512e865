import { ResTablesConfig } from '../../config/ResTablesConfig.ts';

const qualityOf = (id: number) => ResTablesConfig.Ins.getItemData(id)?.quality ?? 0;

/** The order in which goods are shown wherever there are many: of a long list, the first rows alone show at once. */
export function rarestFirst<T extends { id: number }>(goods: readonly T[]): T[] {
  return goods.toSorted((a, b) => qualityOf(b.id) - qualityOf(a.id));
}
