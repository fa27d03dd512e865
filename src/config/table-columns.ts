type Row = Record<string, unknown>;
type Rows = Record<number | string, Row>;

/** The values of all rows by column. Null where a row leaves the column out. */
export type Columns = Record<string, unknown[]>;

/** A table as bundles store it: by columns, the compressed file is half as large as by rows. */
export function toColumns(rows: Rows): Columns {
  const all = Object.values(rows);
  const names = new Set(all.flatMap(Object.keys));
  return Object.fromEntries([...names].map((name) => [name, all.map((row) => row[name] ?? null)]));
}

export function toRows(columns: Columns): Rows {
  const names = Object.keys(columns);
  const rows: Rows = {};
  columns.id?.forEach((id, i) => {
    const row: Row = {};
    for (const name of names) {
      const value = columns[name]![i];
      if (value !== null) row[name] = value;
    }
    rows[id as number] = row;
  });
  return rows;
}
