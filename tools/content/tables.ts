import { folders } from '../../content/tables/index.ts';
import type { Tables } from '../../content/tables/seed.ts';
import type { UsualCell } from '../../src/config/cells.ts';
import { configHost } from '../../src/config/host.ts';
import { ResTablesConfig } from '../../src/config/ResTablesConfig.ts';
import { tables as definitions, type TableName } from '../../src/config/tables/index.ts';

/** Every table's rows, complete and in the order of its columns. Each call gives rows of its own. */
export function tableRows(): Tables {
  const tables = Object.fromEntries(Object.keys(definitions).map((name) => [name, {}])) as Tables;
  for (const { table, rows } of folders.flatMap((folder) => folder.seeds)) {
    for (const row of rows) {
      if (tables[table][row.id]) throw new Error(`${table} has two rows ${row.id}`);
      Object.assign(tables[table], { [row.id]: complete(table, row) });
    }
  }
  return structuredClone(tables);
}

function complete(table: TableName, row: { id: number }): object {
  const given = row as Record<string, unknown>;
  const full: Record<string, unknown> = { id: row.id };
  for (const [column, cell] of Object.entries(definitions[table].columns)) {
    const value = given[column] ?? (cell as Partial<UsualCell<unknown>>).usual;
    if (value !== undefined) full[column] = value;
  }
  return full;
}

/** A line for each table: how many rows it has. */
export function rowCounts(): string[] {
  return Object.entries(tableRows()).map(
    ([name, rows]) => `${String(Object.keys(rows).length).padStart(6)}  ${name}`,
  );
}

/** The content of each table's asset in the bundle "config", folder "table". */
export function buildTables(): Record<string, unknown> {
  return Object.fromEntries(Object.entries(tableRows()).map(([name, rows]) => [name, { [name]: rows }]));
}

/** Fills the registry without a bundle, for tests and measurements. */
export async function loadTables(): Promise<ResTablesConfig> {
  const assets = Object.entries(buildTables()).map(([name, json]) => ({ name, json }));
  configHost.loadDir = async () => assets;
  await ResTablesConfig.Ins.load();
  return ResTablesConfig.Ins;
}
