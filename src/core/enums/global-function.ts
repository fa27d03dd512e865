export type NameTable<T extends string> = Readonly<Record<T, number>>;

/** Small helpers for name tables and collections. */
export class GlobalFunction {
  /** Numbers the names; one that comes twice has its later number. */
  static CreateEnumTable<const T extends string>(names: readonly T[], first = 0): NameTable<T> {
    return Object.fromEntries(names.map((name, i) => [name, first + i])) as NameTable<T>;
  }

  /** True when nothing in it holds a value; 0, false and "" are values. */
  static ArrayIsEmpty(collection: object | null | undefined): boolean {
    return Object.values(collection ?? {}).every((value) => value === null || value === undefined);
  }

  static Object2Array<T>(record: Record<string | number, T>): T[] {
    return Object.values(record);
  }
}
