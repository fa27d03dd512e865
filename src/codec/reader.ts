import type { LongValue } from './long.ts';

// The body under way. Decoding runs to its end in one go, so one is enough; `limit` is the end of the
// record or list that is being read, and nothing reads past it.
let bytes = new Uint8Array(0);
let at = 0;
let limit = 0;

const utf8 = new TextDecoder('utf-8', { ignoreBOM: true });

function fail(what: string): never {
  throw new Error(`Malformed message: ${what} at byte ${at} of ${bytes.length}`);
}

/** Moves over `count` bytes and gives the place where they start. */
function take(count: number): number {
  if (count > limit - at) fail(`${count} bytes don't fit before byte ${limit}`);
  const start = at;
  at += count;
  return start;
}

export function start(body: Uint8Array): void {
  bytes = body as Uint8Array<ArrayBuffer>;
  at = 0;
  limit = body.length;
}

export function more(): boolean {
  return at < limit;
}

/** Enters a length-delimited part; `leave` with the result goes back to the part around it. */
export function enter(): number {
  const outer = limit;
  const length = readUint32();
  limit = take(length) + length;
  at -= length;
  return outer;
}

export function leave(outer: number): void {
  limit = outer;
}

function readByte(): number {
  if (at >= limit) fail('cut off');
  return bytes[at++]!;
}

export function readInt32(): number {
  let byte = readByte();
  let value = byte & 0x7f;
  for (let shift = 7; byte > 0x7f; shift += 7) {
    if (shift === 70) fail('number too long');
    byte = readByte();
    if (shift < 32) value |= (byte & 0x7f) << shift;
  }
  return value;
}

export function readUint32(): number {
  return readInt32() >>> 0;
}

function readLong(unsigned: boolean): LongValue {
  let low = 0;
  let high = 0;
  for (let shift = 0; ; shift += 7) {
    if (shift === 70) fail('number too long');
    const byte = readByte();
    const bits = byte & 0x7f;
    if (shift < 28) low |= bits << shift;
    else if (shift === 28) {
      low |= bits << 28;
      high = bits >>> 4;
    } else high |= bits << (shift - 32);
    if (byte < 0x80) return { low, high, unsigned };
  }
}

export function readUint64(): LongValue {
  return readLong(true);
}

export function readInt64(): LongValue {
  return readLong(false);
}

export function readBool(): boolean {
  return readByte() !== 0;
}

function viewOf(count: number): DataView {
  return new DataView(bytes.buffer, bytes.byteOffset + take(count), count);
}

export function readDouble(): number {
  return viewOf(8).getFloat64(0, true);
}

export function readFloat(): number {
  return viewOf(4).getFloat32(0, true);
}

export function readString(): string {
  const length = readUint32();
  const start = take(length);
  return utf8.decode(bytes.subarray(start, start + length));
}

/** Numbers come as one run or, from other writers, each under its own tag. */
function readRun<T>(tag: number, list: T[], read: () => T): T[] {
  if ((tag & 7) === 2) {
    const outer = enter();
    while (more()) list.push(read());
    leave(outer);
  } else {
    list.push(read());
  }
  return list;
}

export function readUint32s(tag: number, list: number[] = []): number[] {
  return readRun(tag, list, readUint32);
}

export function readInt32s(tag: number, list: number[] = []): number[] {
  return readRun(tag, list, readInt32);
}

export function readUint64s(tag: number, list: LongValue[] = []): LongValue[] {
  return readRun(tag, list, readUint64);
}

export function readInt64s(tag: number, list: LongValue[] = []): LongValue[] {
  return readRun(tag, list, readInt64);
}

/** Passes over a field that the record doesn't know. */
export function skip(tag: number): void {
  const wireType = tag & 7;
  if (wireType === 0) readInt32();
  else if (wireType === 1) take(8);
  else if (wireType === 2) take(readUint32());
  else if (wireType === 5) take(4);
  else fail(`unknown wire type ${wireType}`);
}
