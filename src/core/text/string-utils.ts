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
}
