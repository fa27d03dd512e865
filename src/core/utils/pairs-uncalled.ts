/*
 * Turns pairs from messages into small objects with a key and a value. Two classes read them
 * through their constructor; the other two start from zeros and take the short fields `k` and `v`,
 * where a missing one counts as 0.
 */
import { type LongValue, longToNumber } from '../../codec/long.ts';

/** Key-value pairs from server messages, as data classes store them. */

export class IntMap {
  constructor(
    readonly key: number,
    public value: number,
  ) {}

  static create(key: number, value: number): IntMap {
    return new IntMap(key, value);
  }

  static createVo(pair: { Key: number; Value: number }): IntMap {
    return new IntMap(pair.Key, pair.Value);
  }
}

export class ArrayMap {
  constructor(
    readonly key: number,
    public value: number[] | Record<string, number> | null,
  ) {}

  static create(key: number, value: ArrayMap['value']): ArrayMap {
    return new ArrayMap(key, value);
  }

  get allValue(): number {
    // Works for lists and records alike; null adds up to 0.
    return Object.values(this.value ?? {}).reduce((sum, value) => sum + value, 0);
  }
}

export class IntFloatMap2 {
  key = 0;
  value = 0;
  tp = 0;

  /** Rounds the value to two decimals. */
  static createVo(pair: { k?: number; v?: number; tp?: number }): IntFloatMap2 {
    const { k = 0, v = 0, tp = 0 } = pair;
    // `toFixed` gives a text, so 1.239 becomes "1.24" and then the number 1.24.
    return Object.assign(new IntFloatMap2(), { key: k, value: Number(v.toFixed(2)), tp });
  }
}

export class Int64Map2 {
  Key = 0;
  Value = 0;

  static createVo(pair: { k?: number; v?: LongValue }): Int64Map2 {
    // As a plain number, the value is exact only up to 2 ** 53.
    return Object.assign(new Int64Map2(), { Key: pair.k ?? 0, Value: pair.v ? longToNumber(pair.v) : 0 });
  }
}
