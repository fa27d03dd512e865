import { ResTablesConfig } from '../config/ResTablesConfig.ts';
import type { RowOf, TableName } from '../config/tables/index.ts';

/** What a push tells of records of one kind. The ids of those that are gone come under either name. */
export interface Changes<Wire> {
  insert?: Wire[];
  update?: Wire[];
  delete?: number[];
  del?: number[];
}

/** `put` gets what is new and then what has changed, `remove` the ids of what is gone. */
export function applyChanges<Wire>(
  { insert = [], update = [], delete: gone = [], del = [] }: Changes<Wire>,
  put: (record: Wire) => void,
  remove: (id: number) => void,
): void {
  for (const record of insert) put(record);
  for (const record of update) put(record);
  for (const id of gone) remove(id);
  for (const id of del) remove(id);
}

/** The row that a record can't do without. Without it the record is left out, which the console tells. */
export function knownRow<N extends TableName>(table: N, id: number): RowOf<N> | null {
  const row = ResTablesConfig.Ins.getTableByName(table)[id];
  if (!row) console.error(`[data] a record is left out: ${table} has no row ${id}`);
  return row ?? null;
}
