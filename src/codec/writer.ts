import type { LongValue } from './long.ts';

// The message under way is written into one buffer that is used again and again, so that only the finished
// bytes are allocated. Encoding runs to its end in one go: there is never a second message under way.
let bytes = new Uint8Array(1 << 14);
let view = new DataView(bytes.buffer);
let end = 0;

/**
 * Bytes that are always free after a list, a text or the edge of a record, so that the plain fields up to
 * the next of these need no check. The generator refuses a record whose plain fields could take more.
 */
export const FREE_BYTES = 1024;

const utf8 = new TextEncoder();

function reserve(count: number): void {
  if (end + count + FREE_BYTES <= bytes.length) return;
  const larger = new Uint8Array(2 * (end + count + FREE_BYTES));
  larger.set(bytes.subarray(0, end));
  bytes = larger;
  view = new DataView(bytes.buffer);
}

export function begin(): void {
  end = 0;
}

export function finish(): Uint8Array {
  return bytes.slice(0, end);
}

/** Starts a length-delimited part and gives its place for `close`. One byte is kept for its length. */
export function open(tag: number): number {
  reserve(0);
  putVarint(tag);
  return ++end;
}

export function close(start: number): void {
  const length = end - start;
  if (length < 0x80) {
    bytes[start - 1] = length;
  } else {
    const extra = length < 1 << 14 ? 1 : length < 1 << 21 ? 2 : length < 1 << 28 ? 3 : 4;
    reserve(extra);
    bytes.copyWithin(start + extra, start, end);
    end = start - 1;
    putVarint(length);
    end += length;
  }
  reserve(0);
}

function putVarint(value: number): void {
  while (value > 0x7f) {
    bytes[end++] = (value & 0x7f) | 0x80;
    value >>>= 7;
  }
  bytes[end++] = value;
}

function putSigned(value: number): void {
  value |= 0;
  if (value >= 0) putVarint(value);
  else putBits(value, -1);
}

function putBits(low: number, high: number): void {
  low >>>= 0;
  high >>>= 0;
  while (high !== 0) {
    bytes[end++] = (low & 0x7f) | 0x80;
    low = ((low >>> 7) | (high << 25)) >>> 0;
    high >>>= 7;
  }
  putVarint(low);
}

export function writeUint32(tag: number, value: number): void {
  putVarint(tag);
  putVarint(value >>> 0);
}

export function writeInt32(tag: number, value: number): void {
  putVarint(tag);
  putSigned(value);
}

export function writeLong(tag: number, value: LongValue): void {
  putVarint(tag);
  putBits(value.low, value.high);
}

export function writeBool(tag: number, value: boolean): void {
  putVarint(tag);
  bytes[end++] = value ? 1 : 0;
}

export function writeDouble(tag: number, value: number): void {
  putVarint(tag);
  view.setFloat64(end, value, true);
  end += 8;
}

export function writeFloat(tag: number, value: number): void {
  putVarint(tag);
  view.setFloat32(end, value, true);
  end += 4;
}

export function writeString(tag: number, value: string): void {
  const start = open(tag);
  reserve(3 * value.length);
  end += utf8.encodeInto(value, bytes.subarray(end)).written;
  close(start);
}

export function writeStrings(tag: number, values: readonly string[]): void {
  for (const value of values) writeString(tag, value);
}

export function writeUint32s(tag: number, values: readonly number[]): void {
  const start = open(tag);
  reserve(5 * values.length);
  for (const value of values) putVarint(value >>> 0);
  close(start);
}

export function writeInt32s(tag: number, values: readonly number[]): void {
  const start = open(tag);
  reserve(10 * values.length);
  for (const value of values) putSigned(value);
  close(start);
}

export function writeLongs(tag: number, values: readonly LongValue[]): void {
  const start = open(tag);
  reserve(10 * values.length);
  for (const value of values) putBits(value.low, value.high);
  close(start);
}
