import { ResTablesConfig } from '../config/res-tables-config.ts';
import type { RowOf, TableName } from '../config/tables/index.ts';

/** Changes to records of one type, as the server sends them. Ids of deleted records are in `delete` or `del`. */
export interface Changes<Wire> {
  insert?: Wire[];
  update?: Wire[];
  delete?: number[];
  del?: number[];
}

/** Calls `put` for each new or changed record, and `remove` for each deleted id. */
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

/**
 * A table row that a record needs. Logs an error and returns null if it is missing: the record must then be skipped.
 */
export function requiredRow<N extends TableName>(table: N, id: number): RowOf<N> | null {
  const row = ResTablesConfig.Ins.getTableByName(table)[id];
  if (!row) console.error(`[data] a record is left out: ${table} has no row ${id}`);
  return row ?? null;
}
