/*
 * Writes messages in the protobuf wire format, appending to one buffer whose used part ends at
 * `end`. A message starts with `begin`, then gets its fields, and `finish` copies the result out.
 * Records, texts and packed lists are enclosed by `open` and `close`, which also renew the free
 * space on which the unchecked scalar methods rely.
 */
import { type LongValue, numberToLong } from './long.ts';

const utf8 = new TextEncoder();

/**
 * Bytes that stay free after each list, text and record, so that the following scalar fields need no bounds check.
 * The generator rejects messages whose scalar fields could need more.
 */
export const FREE_BYTES = 1024;

/** Encodes one message at a time into a reused buffer. */
export class Writer {
  private bytes = new Uint8Array(1 << 14);
  /**
   * Must cover the same memory as `bytes`, so `reserve` replaces both together.
   */
  private view = new DataView(this.bytes.buffer);
  private end = 0;

  /**
   * May replace `bytes`: a method that holds the array in a local variable must fetch it after
   * this call.
   */
  private reserve(count: number): void {
    const needed = this.end + count + FREE_BYTES;
    if (needed <= this.bytes.length) return;
    const larger = new Uint8Array(2 * needed);
    larger.set(this.bytes.subarray(0, this.end));
    this.bytes = larger;
    this.view = new DataView(larger.buffer);
  }

  begin(): void {
    this.end = 0;
  }

  finish(): Uint8Array<ArrayBuffer> {
    // `slice` copies, so the next message can't change a result already returned.
    return this.bytes.slice(0, this.end);
  }

  /** Starts a length-delimited field; pass the result to `close` at its end. One byte is reserved for the length. */
  open(tag: number): number {
    this.reserve(0);
    this.varint(tag);
    return ++this.end;
  }

  close(start: number): void {
    const length = this.end - start;
    if (length < 0x80) {
      this.bytes[start - 1] = length;
    } else {
      // The bytes that the length needs beyond the reserved one. For 300 bytes of content that is
      // 1: the content moves up by one, and `ac 02` is written in front of it.
      const extra = length < 1 << 14 ? 1 : length < 1 << 21 ? 2 : length < 1 << 28 ? 3 : 4;
      this.reserve(extra);
      this.bytes.copyWithin(start + extra, start, this.end);
      this.end = start - 1;
      this.varint(length);
      this.end += length;
    }
    this.reserve(0);
  }

  /**
   * Takes 0 to 2^32 - 1. A negative value would end the loop at once and be cut to one byte, so
   * `signed` passes those to `bits`.
   */
  private varint(value: number): void {
    const { bytes } = this;
    let { end } = this;
    while (value > 0x7f) {
      bytes[end++] = (value & 0x7f) | 0x80;
      value >>>= 7;
    }
    bytes[end++] = value;
    this.end = end;
  }

  private signed(value: number): void {
    value |= 0;
    if (value >= 0) this.varint(value);
    else this.bits(value, -1);
  }

  /**
   * Writes seven bits at a time and refills `low` from `high`. With `low` 5 and `high` 1, the
   * first byte is 85, `low` becomes 2^25 and `high` 0, and `varint` adds `80 80 80 10`.
   */
  private bits(low: number, high: number): void {
    low >>>= 0;
    high >>>= 0;
    while (high !== 0) {
      this.bytes[this.end++] = (low & 0x7f) | 0x80;
      low = ((low >>> 7) | (high << 25)) >>> 0;
      high >>>= 7;
    }
    this.varint(low);
  }

  private long64(value: LongValue | number): void {
    const { low, high } = typeof value === 'number' ? numberToLong(value) : value;
    this.bits(low, high);
  }

  uint32(tag: number, value: number): void {
    this.varint(tag);
    this.varint(value >>> 0);
  }

  int32(tag: number, value: number): void {
    this.varint(tag);
    this.signed(value);
  }

  long(tag: number, value: LongValue | number): void {
    this.varint(tag);
    this.long64(value);
  }

  bool(tag: number, value: boolean): void {
    this.varint(tag);
    this.bytes[this.end++] = value ? 1 : 0;
  }

  double(tag: number, value: number): void {
    this.varint(tag);
    this.view.setFloat64(this.end, value, true);
    this.end += 8;
  }

  float(tag: number, value: number): void {
    this.varint(tag);
    this.view.setFloat32(this.end, value, true);
    this.end += 4;
  }

  string(tag: number, value: string): void {
    const start = this.open(tag);
    // UTF-8 needs at most three bytes per UTF-16 unit; a surrogate pair takes four for two units.
    this.reserve(3 * value.length);
    const { bytes } = this;
    const { length } = value;
    let i = 0;
    for (; i < length; i++) {
      const code = value.charCodeAt(i);
      if (code > 0x7f) break;
      bytes[start + i] = code;
    }
    // After a character beyond ASCII, the whole text is encoded again from its start, over the
    // bytes already copied.
    this.end = start + (i === length ? i : utf8.encodeInto(value, bytes.subarray(start)).written);
    this.close(start);
  }

  strings(tag: number, values: readonly string[]): void {
    // Texts are never packed: each has its own tag, and an empty list writes nothing.
    for (const value of values) this.string(tag, value);
  }

  uint32s(tag: number, values: readonly number[]): void {
    const start = this.open(tag);
    this.reserve(5 * values.length);
    for (const value of values) this.varint(value >>> 0);
    this.close(start);
  }

  int32s(tag: number, values: readonly number[]): void {
    const start = this.open(tag);
    // A negative number takes ten bytes, since its sign is extended to 64 bits.
    this.reserve(10 * values.length);
    for (const value of values) this.signed(value);
    this.close(start);
  }

  longs(tag: number, values: readonly (LongValue | number)[]): void {
    const start = this.open(tag);
    this.reserve(10 * values.length);
    for (const value of values) this.long64(value);
    this.close(start);
  }
}
