import type { CellReport } from '../../src/config/cells.ts';
import type { RowSeedOf, Rows, TableName } from '../../src/config/tables/index.ts';

/** Rows of one table. Several seeds may give rows to one table: their ids tell them apart. */
export interface Seed {
  table: TableName;
  rows: readonly { id: number }[];
}

export function seed<N extends TableName>(table: N, rows: RowSeedOf<N>[]): Seed {
  return { table, rows };
}

/** What the seeds give to one table. */
export function rowsOf<N extends TableName>(table: N, seeds: Seed[]): RowSeedOf<N>[] {
  return seeds.filter((other) => other.table === table).flatMap(({ rows }) => rows as RowSeedOf<N>[]);
}

/** All tables, complete. */
export type Tables = { [N in TableName]: Rows<N> };

/** Something that rows must keep besides the form of their own cells. Reports are made on a row's column. */
export type Rule = (tables: Tables, at: (table: TableName, id: number, column: string) => CellReport) => void;

export interface Folder {
  seeds: Seed[];
  rules?: Rule[];
}

/** The row of each level from the first to the last. */
export function levels<R>(first: number, last: number, row: (level: number) => R): R[] {
  return Array.from({ length: last - first + 1 }, (_, i) => row(first + i));
}
