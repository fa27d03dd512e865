export type NameTable<T extends string> = Readonly<Record<T, number>>;

/** Helpers for name tables and collections. */
export class GlobalFunction {
  /** Maps each name to its index plus `first`. A repeated name gets its last index. */
  static CreateEnumTable<const T extends string>(names: readonly T[], first = 0): NameTable<T> {
    return Object.fromEntries(names.map((name, i) => [name, first + i])) as NameTable<T>;
  }

  /** True if all values are null or undefined; 0, false and "" count as values. */
  static ArrayIsEmpty(collection: object | null | undefined): boolean {
    return Object.values(collection ?? {}).every((value) => value === null || value === undefined);
  }

  static Object2Array<T>(record: Record<string | number, T>): T[] {
    return Object.values(record);
  }
}
