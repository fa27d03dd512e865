import { ResTablesConfig } from '../config/ResTablesConfig.ts';
import type { RowOf } from '../config/tables/index.ts';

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

/** The row of an item that the server tells of. Null, with a word on the console, when the tables don't know it. */
export function knownItem(id: number): RowOf<'TableItem'> | null {
  const row = ResTablesConfig.Ins.getItemData(id);
  if (!row) console.error(`[data] the tables have no item ${id}: its record is left out`);
  return row ?? null;
}
