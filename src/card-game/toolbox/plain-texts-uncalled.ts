import { word } from '../ground/words.ts';
import { CHINESE } from './plain-texts.ts';

/** Ornamental characters that players put around their names. */
const ORNAMENTS = /[ℳ❀๑✎﹏꧁༺༻꧂\u0489 დ]/u;

/** Cuts a rich text after `limit` letters. Ornaments don't count. All tags stay, so that each one is closed. */
export function CutStrContent(text: string, limit: number): string {
  let letters = 0;
  return text.replace(/<[^>]*>|[^<]/gu, (part) => {
    if (part.startsWith('<')) return part;
    if (!ORNAMENTS.test(part)) letters++;
    return letters > limit ? '' : part;
  });
}

/** `count` letters of a text from `start`, which counts from 1. */
export const Utf8sub = (text: string, start: number, count: number): string =>
  [...text].slice(start - 1, start - 1 + count).join('');

/** Joins a list with both separators in between. With `keyPrefix`, the elements are endings of text keys. */
export const Join2String = (
  list: readonly (string | number)[],
  first = '',
  second = '',
  keyPrefix = '',
): string => list.map((one) => (keyPrefix ? word(keyPrefix + one) : one)).join(first + second);

/** Number of bytes of a UTF-8 character, by its first byte. */
export const Chsize = (byte = 0): number =>
  byte ? 1 + [192, 225, 240].filter((last) => byte > last).length : 0;

export const PhoneNumIsValid = (text: string): boolean => /^1.{10}$/.test(text);

export const IsChinese = (text: string): boolean => new RegExp(`[${CHINESE}]$`).test(text);
export const IsNumOrEnCh = (text: string): boolean => /^[A-Za-z0-9]+$/.test(text);
