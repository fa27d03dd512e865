import type { DefaultCell } from '../../src/config/cells.ts';
import { tables as definitions, type TableName } from '../../src/config/tables/index.ts';
import { folders } from './index.ts';
import type { Tables } from './seed.ts';

/**
 * All rows of all tables, with default values filled in. Each call returns new copies, and makes a table only when it
 * is first read, as servers and tests need few of them.
 */
export function tableRows(): Tables {
  const tables = {} as Tables;
  for (const name of Object.keys(definitions) as TableName[]) {
    const keep = (value: object) =>
      Object.defineProperty(tables, name, { value, enumerable: true, configurable: true, writable: true });
    const get = () => keep(structuredClone(rowsOf(name)))[name];
    Object.defineProperty(tables, name, { get, enumerable: true, configurable: true });
  }
  return tables;
}

function rowsOf(name: TableName): Record<number, object> {
  const all: Record<number, object> = {};
  for (const { table, rows } of folders.flatMap(({ seeds }) => seeds)) {
    if (table !== name) continue;
    for (const row of rows) {
      if (all[row.id]) throw new Error(`${table} has two rows ${row.id}`);
      all[row.id] = complete(table, row);
    }
  }
  return all;
}

function complete(table: TableName, row: { id: number }): object {
  const given = row as Record<string, unknown>;
  const full: Record<string, unknown> = { id: row.id };
  for (const [column, cell] of Object.entries(definitions[table].columns)) {
    const value = given[column] ?? (cell as Partial<DefaultCell<unknown>>).defaultValue;
    if (value !== undefined) full[column] = value;
  }
  return full;
}
