/**
 * A 64-bit integer in messages, as its lower and upper 32 bits. `unsigned` only says how to interpret the bits. Note
 * that a long is an object and therefore truthy even if it is 0.
 */
export interface LongValue {
  low: number;
  high: number;
  unsigned: boolean;
}

/** A message to encode: 64-bit fields also accept integers up to ±2^53. */
export type Sendable<T> = T extends LongValue
  ? LongValue | number
  : T extends readonly (infer Item)[]
    ? readonly Sendable<Item>[]
    : T extends object
      ? { readonly [K in keyof T]: Sendable<T[K]> }
      : T;

const UPPER = 2 ** 32;

/** Exact up to ±2^53. */
export function longToNumber(long: LongValue): number {
  const high = long.unsigned ? long.high >>> 0 : long.high | 0;
  return high * UPPER + (long.low >>> 0);
}

/** Accepts integers up to ±2^53. */
export function numberToLong(value: number): LongValue {
  return { low: value >>> 0, high: Math.floor(value / UPPER) | 0, unsigned: false };
}
