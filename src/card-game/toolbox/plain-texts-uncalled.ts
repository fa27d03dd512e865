// Not called in this client
import { word } from '../ground/words.ts';
import { CHINESE } from './plain-texts.ts';

/** What people put around their names. */
const ORNAMENTS = /[ℳ❀๑✎﹏꧁༺༻꧂\u0489 დ]/u;

/**
 * The first so many letters of a rich text. Ornaments don't count, and its tags stay: those behind the cut close those
 * before it.
 */
export function CutStrContent(text: string, limit: number): string {
  let letters = 0;
  return text.replace(/<[^>]*>|[^<]/gu, (part) => {
    if (part.startsWith('<')) return part;
    if (!ORNAMENTS.test(part)) letters++;
    return letters > limit ? '' : part;
  });
}

/** So many letters from one on, counted from 1. */
export const Utf8sub = (text: string, start: number, count: number): string =>
  [...text].slice(start - 1, start - 1 + count).join('');

/** With a prefix the elements are the ends of words' keys. */
export const Join2String = (
  list: readonly (string | number)[],
  first = '',
  second = '',
  keyPrefix = '',
): string => list.map((one) => (keyPrefix ? word(keyPrefix + one) : one)).join(first + second);

/** How many bytes a letter takes, by its first one. */
export const Chsize = (byte = 0): number =>
  byte ? 1 + [192, 225, 240].filter((last) => byte > last).length : 0;

export const PhoneNumIsValid = (text: string): boolean => /^1.{10}$/.test(text);

export const IsChinese = (text: string): boolean => new RegExp(`[${CHINESE}]$`).test(text);
export const IsNumOrEnCh = (text: string): boolean => /^[A-Za-z0-9]+$/.test(text);
