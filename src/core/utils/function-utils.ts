import { AttibuteName } from '../enums/game.ts';
import { StringUtils } from '../text/string-utils.ts';

export type AttributeMap = Record<number, number>;

/** Helpers for objects, lists and packed numbers. */
export class FunctionUtils {
  /** Removes duplicates. */
  static TrimList<T>(list: readonly T[]): T[] {
    return [...new Set(list)];
  }

  // Not called in this client

  static readonly FormatLuaString = StringUtils.format;

  /** Copies objects, lists and dates deeply. Class instances become plain objects. */
  static DeepCopy<T>(value: T): T {
    if (typeof value !== 'object' || value === null) return value;
    if (value instanceof Date) return new Date(value) as T;
    if (Array.isArray(value)) return value.map(FunctionUtils.DeepCopy) as T;
    const copies = Object.entries(value).map(([key, part]) => [key, FunctionUtils.DeepCopy(part)]);
    return Object.fromEntries(copies) as T;
  }

  /** Replaces only the first occurrence of each "{i}", unlike `StringUtils.format$`. */
  static FormatString(text: string, ...values: unknown[]): string {
    let filled = text;
    values.forEach((value, i) => {
      filled = filled.replace(`{${i}}`, () => String(value));
    });
    return filled;
  }

  /** Extracts `count` bits from a number of `bitLength` bits, starting `start` bits below the highest. */
  static GetNumberByBitLength(value: number, bitLength: number, start: number, count: number): number {
    const below = bitLength - start - count;
    return below < 0 ? 0 : Math.floor((value >>> 0) / 2 ** below) % 2 ** count;
  }

  static RemoveItem<T>(list: readonly T[], item: T): T[] {
    return list.filter((other) => other !== item);
  }

  /** Sets all attributes of a card (`AttibuteName`) to `value`. */
  static GetClearAttributes<K extends string>(
    owner: { [key in K]?: AttributeMap | null },
    field: K,
    value = 0,
  ): void {
    owner[field] ??= {};
    const attributes = owner[field]!;
    for (let id = 1; id <= AttibuteName.FinalBeCureAdd; id++) attributes[id] = value;
    attributes[AttibuteName.Rage] = value;
  }

  /** Adds all attributes except rage. */
  static CombineAttributes(target: AttributeMap, source: AttributeMap): void {
    for (let id = 1; id <= AttibuteName.FinalBeCureAdd; id++) target[id]! += source[id]!;
  }
}
