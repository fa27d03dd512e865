import type { UsualCell } from '../../src/config/cells.ts';
import { tables as definitions, type TableName } from '../../src/config/tables/index.ts';
import { folders } from './index.ts';
import type { Tables } from './seed.ts';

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
