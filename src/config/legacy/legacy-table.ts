// Tables of the earlier design. No content fills them, so their readers find no rows.

type Key = number | string;
type KeyLists = { 1: [Key]; 2: [Key, Key]; 3: [Key, Key, Key] };
/** Rows by key, nested once more for each further key. */
type Nested = { [key: Key]: Nested };

/** Cells are as the table stores them: the columns have no declared types. */
// biome-ignore lint/suspicious/noExplicitAny: each reader knows the form of its own columns
export type LegacyRow<C extends string> = { [K in C]?: any };

/** The class is at once the type of a row and the holder of its table. */
export interface LegacyTable<C extends string, Keys extends Key[]> {
  new (): LegacyRow<C>;
  data?: { [key: Key]: unknown };
  /** The row, if there is one; null when a key before the last has no entry. */
  Get(...keys: Keys): LegacyRow<C> | null | undefined;
}

/** A table whose first one, two or three columns are its keys. */
export function legacyTable<const C extends string, K extends keyof KeyLists>(
  name: string,
  _keys: K,
  columns: C[],
): LegacyTable<C, KeyLists[K]> {
  const table = class {
    static data?: Nested;

    static Get(...keys: Key[]): Nested | null | undefined {
      if (!table.data) return undefined;
      let group = table.data;
      for (const key of keys.slice(0, -1)) {
        const inner = group[key];
        if (!inner) return null;
        group = inner;
      }
      return group[keys.at(-1)!];
    }

    constructor() {
      Object.assign(this, Object.fromEntries(columns.map((column) => [column, undefined])));
    }
  };
  Object.defineProperty(table, 'name', { value: name });
  return table as unknown as LegacyTable<C, KeyLists[K]>;
}
