/**
 * The types of cells in content tables. A cell gives a column its type and checks the values of the content.
 * References to rows and assets are only reported here; the caller looks them up.
 */
export interface Cell<T> {
  check(value: unknown, report: CellReport): void;
  /** Only carries the type; never set. */
  readonly type?: T;
}

export type AssetKind = 'picture' | 'figure' | 'sound' | 'view' | 'controller' | 'node';

export interface CellReport {
  wrong(what: string): void;
  /** `keys` is a table's name, or a table and the column that holds the key: "TableReward.aid". */
  pointsAtRow(keys: string, key: number | string): void;
  pointsAtAsset(kind: AssetKind, name: string): void;
}

/** A column that content may not set. Records of the client write it onto rows, or it stays undefined. */
export interface ClientCell<T> extends Cell<T> {
  readonly isSetByClient: true;
}

export function setByClient<T>(): ClientCell<T> {
  return { isSetByClient: true, check: (_, report) => report.wrong('the content may not set this column') };
}

/** A column with a default value, which rows of the content may leave out. */
export interface DefaultCell<T> extends Cell<T> {
  readonly defaultValue: T;
}

export function withDefault<T>(inner: Cell<T>, defaultValue: NoInfer<T>): DefaultCell<T> {
  return { defaultValue, check: inner.check };
}

function cell<T>(check: Cell<T>['check']): Cell<T> {
  return { check };
}

function show(value: unknown): string {
  return JSON.stringify(value) ?? 'nothing';
}

// Numbers

export const int = cell<number>((value, report) => {
  if (!Number.isSafeInteger(value)) report.wrong(`${show(value)} is not a whole number`);
});

export const real = cell<number>((value, report) => {
  if (!Number.isFinite(value)) report.wrong(`${show(value)} is not a number`);
});

export function oneOf<const T extends number>(...allowed: T[]): Cell<number> {
  return cell((value, report) => {
    if (!allowed.includes(value as T)) report.wrong(`${show(value)} is none of ${allowed.join(', ')}`);
  });
}

export const flag = oneOf(0, 1);

/** The id of a row; `keys` as in `CellReport.pointsAtRow`. */
export function id(keys: string): Cell<number> {
  return cell((value, report) => {
    int.check(value, report);
    if (Number.isSafeInteger(value)) report.pointsAtRow(keys, value as number);
  });
}

// Texts

export const str = cell<string>((value, report) => {
  if (typeof value !== 'string') report.wrong(`${show(value)} is not a text`);
});

/** The cell's own form as a text: "30" for a number, "1_16" for a joined pair. */
export function asText(inner: Cell<unknown>): Cell<string> {
  return cell((value, report) => {
    if (typeof value !== 'string') report.wrong(`${show(value)} is not a text`);
    else inner.check(value !== '' && Number.isFinite(Number(value)) ? Number(value) : value, report);
  });
}

/** Parts joined by a separator: one cell for each part. */
export function joined(separator: string, ...parts: Cell<unknown>[]): Cell<string> {
  return cell((value, report) => {
    if (typeof value !== 'string') return report.wrong(`${show(value)} is not a text`);
    const texts = value.split(separator);
    if (texts.length !== parts.length)
      return report.wrong(`${show(value)} has ${texts.length} parts in place of ${parts.length}`);
    parts.forEach((part, i) => {
      asText(part).check(texts[i], report);
    });
  });
}

/** Any number of parts of one kind joined by a separator; the empty text has none. */
export function series(separator: string, part: Cell<unknown>): Cell<string> {
  return cell((value, report) => {
    if (typeof value !== 'string') return report.wrong(`${show(value)} is not a text`);
    if (value === '') return;
    for (const text of value.split(separator)) asText(part).check(text, report);
  });
}

export function matching(pattern: RegExp, form: string): Cell<string> {
  return cell((value, report) => {
    if (typeof value !== 'string' || !pattern.test(value)) report.wrong(`${show(value)} is not ${form}`);
  });
}

// Lists

type Types<C extends readonly Cell<unknown>[]> = {
  -readonly [I in keyof C]: C[I] extends Cell<infer T> ? T : never;
};

export function tuple<const C extends readonly Cell<unknown>[]>(...cells: C): Cell<Types<C>> {
  return cell((value, report) => {
    if (!Array.isArray(value) || value.length !== cells.length)
      return report.wrong(`${show(value)} is not a list of ${cells.length}`);
    cells.forEach((part, i) => {
      part.check(value[i], report);
    });
  });
}

export function list<T>(entry: Cell<T>): Cell<T[]> {
  return cell((value, report) => {
    if (!Array.isArray(value)) return report.wrong(`${show(value)} is not a list`);
    for (const part of value) entry.check(part, report);
  });
}

// Empty values

/** 0 stands for no value. */
export function orZero(inner: Cell<number>): Cell<number> {
  return cell((value, report) => {
    if (value !== 0) inner.check(value, report);
  });
}

export function orBlank(inner: Cell<string>): Cell<string> {
  return cell((value, report) => {
    if (value !== '') inner.check(value, report);
  });
}

export function orEmpty<T extends unknown[]>(inner: Cell<T>): Cell<Partial<T>> {
  return cell((value, report) => {
    if (!Array.isArray(value) || value.length > 0) inner.check(value, report);
  });
}
