// Tables of the card game. Nothing fills them while the live game is played: its readers find no rows.

type Key = number | string;

/**
 * `Stages[]` is a list, `Costs[][]` a list of lists, `Words:text` a text, `Words:text[]` a list of texts, and any other
 * column a number. `OpenTime:moment` is a day since the server opened, or a date as text.
 */
type Cell<Column> = Column extends `${string}[][]`
  ? number[][]
  : Column extends `${string}:text[]`
    ? string[]
    : Column extends `${string}[]`
      ? number[]
      : Column extends `${string}:text`
        ? string
        : Column extends `${string}:moment`
          ? number | string
          : number;
type NameOf<Column> = Column extends `${infer Name}:${string}`
  ? Name
  : Column extends `${infer Name}[${string}`
    ? Name
    : Column;
type Words<Text, Found = never> = Text extends `${infer Word} ${infer Rest}`
  ? Words<Rest, Found | Word>
  : Found | Text;
export type LegacyRow<Columns extends string> = {
  [Column in Words<Columns> as NameOf<Column> & string]: Cell<Column>;
};

type KeysOf = { 1: [Key]; 2: [Key, Key]; 3: [Key, Key, Key] };
/** Rows by key, nested once more for each further key. */
type Nested<Row> = {
  1: Record<Key, Row>;
  2: Record<Key, Record<Key, Row>>;
  3: Record<Key, Record<Key, Record<Key, Row>>>;
};

/** The class is both the type of a row and the holder of its table. */
export interface LegacyTable<Row, Keys extends keyof KeysOf> {
  new (cells?: Partial<Row>): Row;
  data?: Nested<Row>[Keys];
  /** The row, if there is one; null when a key before the last has no entry. */
  Get(...keys: KeysOf[Keys]): Row | null | undefined;
  rows(): readonly Row[];
  /** The names of all columns, and of those that are its keys. */
  readonly columns: readonly string[];
  readonly keys: readonly string[];
  /** Replaces all rows, and indexes them by their keys. Missing cells become 0, "" or []. */
  fill(rows: Partial<Row>[]): void;
}

type Group = { [key: Key]: Group };
const valuesOf = (group: Group, depth: number): Group[] =>
  depth === 1 ? Object.values(group) : Object.values(group).flatMap((inner) => valuesOf(inner, depth - 1));

/** A table whose first one, two or three columns are its keys. */
export function legacyTable<Columns extends string, Keys extends keyof KeysOf>(keys: Keys, columns: Columns) {
  const cells = columns.split(' ').map((column) => {
    const [name] = column.split(/[[:]/);
    return [name!, column.endsWith('[]') ? [] : column.endsWith(':text') ? '' : 0] as const;
  });
  const empty = Object.fromEntries(cells);
  const keyNames = cells.slice(0, keys).map(([name]) => name);

  const table = class {
    static readonly columns = cells.map(([name]) => name);
    static readonly keys = keyNames;
    static data?: Group;
    /** The rows of `data` as a list: many rules read them in each frame. */
    private static listed?: { of: Group; rows: readonly Group[] };

    static Get(...path: Key[]): Group | null | undefined {
      let group = this.data;
      if (!group) return undefined;
      for (const key of path.slice(0, -1)) {
        group = group[key];
        if (!group) return null;
      }
      return group[path.at(-1)!];
    }

    static rows(): readonly Group[] {
      if (!this.data) return [];
      if (this.listed?.of !== this.data) this.listed = { of: this.data, rows: valuesOf(this.data, keys) };
      return this.listed.rows;
    }

    static fill(rows: Record<string, Key>[]): void {
      this.data = {};
      for (const row of rows) {
        const made = new this(row) as unknown as Group & Record<string, Key>;
        let group: Group = this.data;
        for (const name of keyNames.slice(0, -1)) group = group[made[name]!] ??= {};
        group[made[keyNames.at(-1)!]!] = made;
      }
    }

    constructor(row?: object) {
      Object.assign(this, empty, row);
    }
  };
  return table as unknown as LegacyTable<LegacyRow<Columns>, Keys>;
}
