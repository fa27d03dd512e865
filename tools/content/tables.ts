import { tableRows } from '../../content/tables/rows.ts';
import { configHost } from '../../src/config/host.ts';
import { ResTablesConfig } from '../../src/config/res-tables-config.ts';

/** A line for each table with its number of rows. */
export function rowCounts(): string[] {
  return Object.entries(tableRows()).map(
    ([name, rows]) => `${String(Object.keys(rows).length).padStart(6)}  ${name}`,
  );
}

/** The JSON of all tables, by name. */
export function buildTables(): Record<string, unknown> {
  return Object.fromEntries(Object.entries(tableRows()).map(([name, rows]) => [name, { [name]: rows }]));
}

/** Loads all tables without a bundle, for tests and benchmarks. */
export async function loadTables(): Promise<ResTablesConfig> {
  const assets = Object.entries(buildTables()).map(([name, json]) => ({ name, json }));
  configHost.loadDir = async () => assets;
  await ResTablesConfig.Ins.load();
  return ResTablesConfig.Ins;
}
