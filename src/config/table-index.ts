import type { RowOf, Rows, TableName } from './tables/index.ts';

/** A value that is calculated from a table's rows when it is first read, and again after the table was reloaded. */
export class TableIndex<N extends TableName, T> {
  private source?: Rows<N>;
  private built!: T;

  constructor(
    private readonly rows: () => Rows<N>,
    private readonly build: (rows: RowOf<N>[]) => T,
  ) {}

  get value(): T {
    const rows = this.rows();
    if (rows !== this.source) {
      this.built = this.build(Object.values(rows));
      this.source = rows;
    }
    return this.built;
  }
}

/** Lists by key; a number and its decimal text are one key. */
export type Groups<R> = Record<number | string, R[]>;

export function groupBy<R>(rows: readonly R[], keyOf: (row: R) => number | string): Groups<R> {
  const groups: Groups<R> = Object.create(null);
  for (const row of rows) {
    const key = keyOf(row);
    const group = groups[key];
    if (group) group.push(row);
    else groups[key] = [row];
  }
  return groups;
}

/**
 * Groups the rows of a table that is sorted by this column. Rows in the wrong order belong to no group, because
 * readers of such tables stop at the first greater key.
 */
export function groupAscending<R>(rows: R[], keyOf: (row: R) => number): Groups<R> {
  let highest = Number.NEGATIVE_INFINITY;
  const inOrder = rows.filter((row) => {
    const key = keyOf(row);
    if (key < highest) return false;
    highest = key;
    return true;
  });
  return groupBy(inOrder, keyOf);
}
