import type { RowOf, Rows, TableName } from './tables/index.ts';

/** Something worked out from a table's rows at its first use, and again only when other rows were loaded. */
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

export function groupBy<R>(rows: R[], keyOf: (row: R) => number | string): Groups<R> {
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
 * Groups of a column that never decreases down the table. Readers of such a table stop at the first greater key, so a
 * row that comes after one belongs to no group.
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
