import { type LongValue, longToNumber } from './long.ts';

/** A message in which all 64-bit fields are numbers. */
export type Plain<T> = T extends LongValue
  ? number
  : T extends readonly (infer Item)[]
    ? Plain<Item>[]
    : T extends object
      ? { [K in keyof T]: Plain<T[K]> }
      : T;

/** Copies a decoded message and converts its 64-bit fields to numbers, exact up to ±2^53. */
export function plain<T>(value: T): Plain<T> {
  if (typeof value !== 'object' || value === null) return value as Plain<T>;
  if (Array.isArray(value)) return value.map(plain) as Plain<T>;
  if ('unsigned' in value) return longToNumber(value as unknown as LongValue) as Plain<T>;
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, plain(field)])) as Plain<T>;
}
