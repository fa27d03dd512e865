/**
 * A 64-bit integer as messages carry it: its lower and upper 32 bits. `unsigned` tells how to read them,
 * the bits themselves are the same either way. Note that a long value is truthy even when it holds 0.
 */
export interface LongValue {
  low: number;
  high: number;
  unsigned: boolean;
}

/** A message as the codec takes it: 64-bit integers may be plain whole numbers, up to 2^53 in magnitude. */
export type Sendable<T> = T extends LongValue
  ? LongValue | number
  : T extends readonly (infer Item)[]
    ? readonly Sendable<Item>[]
    : T extends object
      ? { readonly [K in keyof T]: Sendable<T[K]> }
      : T;

const UPPER = 2 ** 32;

/** Exact up to 2^53 in magnitude. */
export function longToNumber(long: LongValue): number {
  const high = long.unsigned ? long.high >>> 0 : long.high | 0;
  return high * UPPER + (long.low >>> 0);
}

/** Takes whole numbers up to 2^53 in magnitude. */
export function numberToLong(value: number): LongValue {
  return { low: value >>> 0, high: Math.floor(value / UPPER) | 0, unsigned: false };
}
