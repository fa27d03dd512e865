import { StringUtils } from './string-utils.ts';

const functions = {
  /** `pattern` is a regular expression, or plain text if it isn't a valid one. */
  replaceAll(text: string, pattern: string, replacement = ''): string {
    let search: string | RegExp = pattern;
    try {
      search = new RegExp(pattern, 'g');
    } catch {}
    return text.replaceAll(search, () => replacement);
  },

  /** Whether a text, list, map or object is empty. Null, numbers and booleans also count as empty. */
  IsNullOrEmpty(value: unknown): boolean {
    if (typeof value === 'string') return value === '';
    if (typeof value !== 'object' || value === null) return true;
    if (value instanceof Map || value instanceof Set) return value.size === 0;
    return Object.keys(value).length === 0;
  },

  /** Encodes each UTF-16 unit separately, so a surrogate pair becomes two sequences, unlike in real UTF-8. */
  stringToBytes(text: string): number[] {
    const bytes: number[] = [];
    for (let i = 0; i < text.length; i++) {
      const unit = text.charCodeAt(i);
      if (unit < 0x80) bytes.push(unit);
      else if (unit < 0x800) bytes.push(0xc0 | (unit >> 6), 0x80 | (unit & 63));
      else bytes.push(0xe0 | (unit >> 12), 0x80 | ((unit >> 6) & 63), 0x80 | (unit & 63));
    }
    return bytes;
  },

  byteToString(bytes: ArrayLike<number> | string): string {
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
  },
};

Object.assign(StringUtils, functions);

type Functions = typeof functions;

declare module './string-utils.ts' {
  namespace StringUtils {
    const replaceAll: Functions['replaceAll'];
    const IsNullOrEmpty: Functions['IsNullOrEmpty'];
    const stringToBytes: Functions['stringToBytes'];
    const byteToString: Functions['byteToString'];
  }
}
