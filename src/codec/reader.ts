import type { LongValue } from './long.ts';

const utf8 = new TextDecoder('utf-8', { ignoreBOM: true });

// Floating point numbers are copied here to be read, which is far cheaper than a `DataView` of each message.
const scratch = new Uint8Array(8);
const scratchView = new DataView(scratch.buffer);

/**
 * Reads the fields of one encoded message. `limit` is the end of the current record or list; reading beyond it
 * throws. The number readers copy the state to local variables, which makes them twice as fast.
 */
export class Reader {
  private at = 0;
  private limit: number;

  constructor(private readonly bytes: Uint8Array) {
    this.limit = bytes.length;
  }

  private fail(what: string): never {
    throw new Error(`Malformed message: ${what} at byte ${this.at} of ${this.bytes.length}`);
  }

  /** Skips `count` bytes and returns the position of the first one. */
  private take(count: number): number {
    const start = this.at;
    if (count > this.limit - start) this.fail(`${count} bytes missing`);
    this.at = start + count;
    return start;
  }

  more(): boolean {
    return this.at < this.limit;
  }

  /** Enters a length-delimited record or list. Pass the result to `leave` at its end. */
  enter(): number {
    const outer = this.limit;
    const length = this.uint32();
    if (length > outer - this.at) this.fail(`${length} bytes missing`);
    this.limit = this.at + length;
    return outer;
  }

  leave(outer: number): void {
    this.limit = outer;
  }

  int32(): number {
    const { bytes, limit } = this;
    let at = this.at;
    let value = 0;
    for (let shift = 0; shift < 70 && at < limit; shift += 7) {
      const byte = bytes[at++]!;
      if (shift < 32) value |= (byte & 0x7f) << shift;
      if (byte < 0x80) {
        this.at = at;
        return value;
      }
    }
    return this.fail('endless number');
  }

  uint32(): number {
    return this.int32() >>> 0;
  }

  private long(unsigned: boolean): LongValue {
    const { bytes, limit } = this;
    let at = this.at;
    let low = 0;
    let high = 0;
    for (let shift = 0; shift < 70 && at < limit; shift += 7) {
      const byte = bytes[at++]!;
      const bits = byte & 0x7f;
      if (shift < 32) low |= bits << shift;
      if (shift === 28) high = bits >>> 4;
      else if (shift > 28) high |= bits << (shift - 32);
      if (byte < 0x80) {
        this.at = at;
        return { low, high, unsigned };
      }
    }
    return this.fail('endless number');
  }

  uint64(): LongValue {
    return this.long(true);
  }

  int64(): LongValue {
    return this.long(false);
  }

  bool(): boolean {
    return this.bytes[this.take(1)] !== 0;
  }

  private view(count: number): DataView {
    const start = this.take(count);
    for (let i = 0; i < count; i++) scratch[i] = this.bytes[start + i]!;
    return scratchView;
  }

  double(): number {
    return this.view(8).getFloat64(0, true);
  }

  float(): number {
    return this.view(4).getFloat32(0, true);
  }

  string(): string {
    const length = this.uint32();
    const { bytes } = this;
    let at = this.take(length);
    const end = at + length;
    if (length <= 12) {
      // For short ASCII texts, this loop is faster than a call of the decoder.
      let text = '';
      while (at < end && bytes[at]! < 0x80) text += String.fromCharCode(bytes[at++]!);
      if (at === end) return text;
    }
    return utf8.decode(bytes.subarray(end - length, end));
  }

  /**
   * Reads a list of numbers. They are either packed in one field or, from other encoders, repeated under the same
   * tag.
   */
  private run<T>(tag: number, list: T[], read: () => T): T[] {
    if ((tag & 7) !== 2) {
      list.push(read.call(this));
      return list;
    }
    const outer = this.enter();
    while (this.more()) list.push(read.call(this));
    this.leave(outer);
    return list;
  }

  uint32s(tag: number, list: number[] = []): number[] {
    return this.run(tag, list, this.uint32);
  }

  int32s(tag: number, list: number[] = []): number[] {
    return this.run(tag, list, this.int32);
  }

  uint64s(tag: number, list: LongValue[] = []): LongValue[] {
    return this.run(tag, list, this.uint64);
  }

  int64s(tag: number, list: LongValue[] = []): LongValue[] {
    return this.run(tag, list, this.int64);
  }

  /** Skips a field that the message's definition doesn't contain. */
  skip(tag: number): void {
    const wireType = tag & 7;
    if (wireType === 0) this.int32();
    else if (wireType === 1) this.take(8);
    else if (wireType === 2) this.take(this.uint32());
    else if (wireType === 5) this.take(4);
    else this.fail(`unknown wire type ${wireType}`);
  }
}
