import type { Cell, ClientCell, DefaultCell } from './cells.ts';

export type Columns = Record<string, Cell<unknown>>;

/** The columns of a table, in the order of its asset. Each table also has `id`, as its first column. */
export interface Table<C extends Columns = Columns> {
  readonly columns: C;
  /** The client never reads this table, so that it may have no rows. */
  readonly unread: boolean;
}

export function table<const C extends Columns>(columns: C): Table<C> {
  return { columns, unread: false };
}

export function unreadTable<const C extends Columns>(columns: C): Table<C> {
  return { columns, unread: true };
}

type NamesOf<C, Kind> = { [K in keyof C]: C[K] extends Kind ? K : never }[keyof C];
type Values<C, K extends keyof C> = { -readonly [N in K]: C[N] extends Cell<infer T> ? T : never };
type Plain<T> = { [K in keyof T]: T[K] };

/** A row as the client reads it. */
export type Row<T> =
  T extends Table<infer C>
    ? Plain<
        { id: number } & Values<C, Exclude<keyof C, NamesOf<C, ClientCell<unknown>>>> &
          Partial<Values<C, NamesOf<C, ClientCell<unknown>>>>
      >
    : never;

/** A row as the content writes it: columns with default values may be left out. */
export type RowSeed<T> =
  T extends Table<infer C>
    ? Plain<
        { id: number } & Values<
          C,
          Exclude<keyof C, NamesOf<C, ClientCell<unknown>> | NamesOf<C, DefaultCell<unknown>>>
        > &
          Partial<Values<C, NamesOf<C, DefaultCell<unknown>>>>
      >
    : never;
