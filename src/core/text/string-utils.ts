import { longToNumber, numberToLong } from '../../codec/long.ts';
import { APP } from '../app.ts';
import { DAY } from '../time/calendar.ts';

function twoDigits(value: number): string {
  return String(value).padStart(2, '0');
}

function textOf(id: number): string {
  return APP.moreLanguageMgr.getMoreStr(id);
}

/** Placeholders, countdowns and bytes. */
export class StringUtils {
  static readonly numberToLong = numberToLong;
  static readonly longToNumber = longToNumber;

  /** Replaces each "%s" by the next value. */
  static format(text: string, ...values: unknown[]): string {
    let filled = text;
    for (const value of values) filled = filled.replace('%s', () => String(value));
    return filled;
  }

  /** Replaces "{0}", "{1}" and so on by the value at that index. */
  static format$(text: string, ...values: unknown[]): string {
    let filled = text;
    values.forEach((value, i) => {
      filled = filled.replaceAll(`{${i}}`, () => String(value));
    });
    return filled;
  }

  /** Removes all white space, even between words. */
  static trim(text: string): string {
    return text.replace(/\s/g, '');
  }

  static getLastString(text: string, separator = '/'): string {
    return text.split(separator).at(-1)!;
  }

  static utf8len(text: string): number {
    return text.length;
  }

  /** Splits a number into its bytes, lowest first, named as the pet arrangement needs them. */
  static uint32ToUint8(value: number): { slot: number; pos: number; team: number; flags: number } {
    return {
      slot: value & 255,
      pos: (value >>> 8) & 255,
      team: (value >>> 16) & 255,
      flags: value >>> 24,
    };
  }

  /** Formats a countdown as "1天01:01:01", or with words for the units if `mode` isn't 0. */
  static getLeftTimeLab(seconds: number, mode = 0): string {
    if (mode === 0 && seconds <= 0) return '00:00:00';
    const days = Math.floor(seconds / DAY);
    const rest = Math.floor(seconds - days * DAY);
    const parts = [Math.floor(rest / 3600), Math.floor(rest / 60) % 60, rest % 60].map(twoDigits);
    const before = days > 0 ? days + textOf(10061) : ''; // 天
    if (mode === 0) return before + parts.join(':');
    return before + parts[0] + textOf(10701) + parts[1] + textOf(10702) + parts[2] + textOf(1000001); // 时 / 分 / 秒
  }

  /** Formats minutes and seconds, without the hours. */
  static getLeftTimeLabMaxHour(seconds: number, mode = 0): string | undefined {
    if (mode !== 0) return undefined;
    return `${twoDigits(Math.floor(seconds / 60) % 60)}:${twoDigits(Math.floor(seconds) % 60)}`;
  }

  // Not called in this client

  /** `pattern` is a regular expression, or plain text if it isn't a valid one. */
  static replaceAll(text: string, pattern: string, replacement = ''): string {
    let search: string | RegExp = pattern;
    try {
      search = new RegExp(pattern, 'g');
    } catch {}
    return text.replaceAll(search, () => replacement);
  }

  /** Whether a text, list, map or object is empty. Null, numbers and booleans also count as empty. */
  static IsNullOrEmpty(value: unknown): boolean {
    if (typeof value === 'string') return value === '';
    if (typeof value !== 'object' || value === null) return true;
    if (value instanceof Map || value instanceof Set) return value.size === 0;
    return Object.keys(value).length === 0;
  }

  /** Encodes each UTF-16 unit separately, so a surrogate pair becomes two sequences, unlike in real UTF-8. */
  static stringToBytes(text: string): number[] {
    const bytes: number[] = [];
    for (let i = 0; i < text.length; i++) {
      const unit = text.charCodeAt(i);
      if (unit < 0x80) bytes.push(unit);
      else if (unit < 0x800) bytes.push(0xc0 | (unit >> 6), 0x80 | (unit & 63));
      else bytes.push(0xe0 | (unit >> 12), 0x80 | ((unit >> 6) & 63), 0x80 | (unit & 63));
    }
    return bytes;
  }

  static byteToString(bytes: ArrayLike<number> | string): string {
    if (typeof bytes === 'string') return bytes;
    let text = '';
    for (let i = 0; i < bytes.length; ) {
      const lead = bytes[i++]!;
      const length = Math.clz32(~(lead << 24));
      let unit = length < 2 ? lead : lead & (0xff >> (length + 1));
      for (const end = i + length - 1; i < end && i < bytes.length; i++)
        unit = (unit << 6) | (bytes[i]! & 63);
      text += String.fromCharCode(unit);
    }
    return text;
  }
}
