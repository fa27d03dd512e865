/*
 * Goes through every cell of the defined tables and gathers what is wrong in one map. Each cell's
 * type does the judging and gets a small report object, made by `at`, to look up rows and assets
 * and to note errors. Rules run afterwards with the same `at`, so their errors are merged with
 * those of the cells.
 */
import type { Rule, Tables } from '../../content/tables/seed.ts';
import type { AssetKind, CellReport, ClientCell } from '../../src/config/cells.ts';
import type { Table } from '../../src/config/table.ts';
import { tables as definitions, type TableName } from '../../src/config/tables/index.ts';

export interface Breach {
  table: string;
  /** The first row with this error. */
  row: number;
  column: string;
  what: string;
  rows: number;
}

/** Whether an asset exists; undefined if that kind can't be checked yet. */
export type FindAsset = (kind: AssetKind, name: string) => boolean | undefined;

/** Checks all cells by their columns' types, and then the rules. Equal errors in a column are reported once. */
export function checkTables(tables: Tables, rules: Rule[], findAsset: FindAsset = () => undefined): Breach[] {
  const breaches = new Map<string, Breach>();
  const keys = new Map<string, Set<unknown>>();

  function keysOf(name: string): Set<unknown> {
    let found = keys.get(name);
    if (!found) {
      // A name such as `TableItem` means the ids of its rows, and `TableItem.part` would mean the
      // values in that column.
      const [table, column = 'id'] = name.split('.') as [TableName, string?];
      if (!tables[table]) throw new Error(`A column points at "${name}", which is no table`);
      found = new Set(
        Object.values(tables[table]).map((row) => (row as unknown as Record<string, unknown>)[column]),
      );
      keys.set(name, found);
    }
    return found;
  }

  function at(table: TableName, row: number, column: string): CellReport {
    function wrong(what: string) {
      // The row isn't part of the key: if rows 4, 8 and 9 lack the same item, one breach remains,
      // with `row` 4 and `rows` 3.
      const known = breaches.get(`${table} ${column} ${what}`);
      if (known) known.rows++;
      else breaches.set(`${table} ${column} ${what}`, { table, row, column, what, rows: 1 });
    }
    return {
      wrong,
      pointsAtRow: (name, key) => keysOf(name).has(key) || wrong(`${name} has no ${key}`),
      // Only a clear `false` is an error; `undefined` passes, as that kind can't be checked.
      pointsAtAsset: (kind, name) => findAsset(kind, name) !== false || wrong(`no ${kind} ${name}`),
    };
  }

  for (const [name, { columns, unread }] of Object.entries(definitions) as [TableName, Table][]) {
    const rows = Object.values(tables[name]) as (Record<string, unknown> & { id: number })[];
    if (!rows.length && !unread) at(name, 0, 'id').wrong('the table has no rows');
    for (const row of rows) {
      for (const [column, cell] of Object.entries(columns)) {
        // A column that the client sets may be absent, but is checked once a row contains it.
        // Other columns are checked even when absent, with `undefined` as their value.
        if (column in row || !(cell as Partial<ClientCell<unknown>>).isSetByClient) {
          cell.check(row[column], at(name, row.id, column));
        }
      }
    }
  }
  for (const rule of rules) rule(tables, at);
  return [...breaches.values()];
}
