import { tableRows } from '../../content/tables/rows.ts';
import { configHost } from '../../src/config/host.ts';
import { ResTablesConfig } from '../../src/config/ResTablesConfig.ts';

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
