/*
 * Fills in test rows from the column defaults of the real tables and feeds them through the
 * ordinary config loader, so that a test names just the columns it depends on.
 */
import type { DefaultCell } from './cells.ts';
import { configHost } from './host.ts';
import { ResTablesConfig } from './res-tables-config.ts';
import { type RowOf, type TableName, tables } from './tables/index.ts';

/** A row with these columns. All others have their default values. */
export function rowOf<N extends TableName>(table: N, columns: Partial<RowOf<N>>): RowOf<N> {
  const usual = Object.entries(tables[table].columns).map(([column, cell]) => {
    // A column without a default becomes undefined here, so the caller has to pass it if the
    // tested code reads it.
    return [column, (cell as Partial<DefaultCell<unknown>>).defaultValue];
  });
  return { ...Object.fromEntries(usual), ...columns };
}

/** Loads tables that hold only these rows. */
export async function loadRows(rows: { [N in TableName]?: readonly Partial<RowOf<N>>[] }): Promise<void> {
  // Walks all tables, not just the given ones: a table left out of `rows` is loaded empty.
  const assets = Object.keys(tables).map((table) => {
    const name = table as TableName;
    const byId = (rows[name] ?? []).map((row) => [row.id, rowOf(name, row as Partial<RowOf<TableName>>)]);
    return { name, json: { [name]: Object.fromEntries(byId) } };
  });
  configHost.loadDir = async () => assets;
  await ResTablesConfig.Ins.load();
}
