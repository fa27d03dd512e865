import type { CellReport } from '../../src/config/cells.ts';
import type { RowSeedOf, Rows, TableName } from '../../src/config/tables/index.ts';

/** Rows of one table, from one file. Several seeds can add rows to the same table, with different ids. */
export interface Seed {
  table: TableName;
  rows: readonly { id: number }[];
}

/**
 * Declares rows of a table. The compiler checks them against the columns in `src/config/tables`; columns with a default
 * can be left out.
 *
 *     export const gangs = seed('TableGang', [{ id: 1, maxPeople: 20, … }]);
 *
 * The `index.ts` of the folder has to list the result.
 */
export function seed<N extends TableName>(table: N, rows: RowSeedOf<N>[]): Seed {
  return { table, rows };
}

/** All rows that `seeds` add to a table, to derive other rows from them: `rowsOf('TableFunOpen', functions)`. */
export function rowsOf<N extends TableName>(table: N, seeds: Seed[]): RowSeedOf<N>[] {
  return seeds.filter((other) => other.table === table).flatMap(({ rows }) => rows as RowSeedOf<N>[]);
}

/** All tables with their complete rows, by id. */
export type Tables = { [N in TableName]: Rows<N> };

/**
 * Checks rows against each other, or against pictures and views; the columns' types check single cells. `at` reports a
 * fault in a cell:
 *
 *     const qualitiesExist: Rule = ({ TableItem }, at) => {
 *       for (const { id, quality } of Object.values(TableItem)) {
 *         if (quality > 7) at('TableItem', id, 'quality').wrong(`${quality} is above 7`);
 *       }
 *     };
 */
export type Rule = (tables: Tables, at: (table: TableName, id: number, column: string) => CellReport) => void;

/** What the `index.ts` of a folder exports: all seeds of its files, and the rules that `npm run check` applies. */
export interface TableFolder {
  seeds: Seed[];
  rules?: Rule[];
}

/**
 * Makes one row for each level from `first` to `last`: `levels(1, 50, (level) => ({ id: level, price: 100 * level }))`.
 */
export function levels<R>(first: number, last: number, row: (level: number) => R): R[] {
  return Array.from({ length: last - first + 1 }, (_, i) => row(first + i));
}
