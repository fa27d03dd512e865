import { GetFormatCountStr } from '../../ui/toolbox/counts.ts';
import { word } from '../ground/words.ts';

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

/** A large count, cut to what fits below a picture. */
export const shortly = (count: number): string => GetFormatCountStr(count, false, 6)[0];

/** "3天", "5小时" or "20分钟": what has begun counts. */
export function roughTime(seconds: number): string {
  const minutes = Math.max(1, Math.ceil(seconds / 60));
  if (minutes <= 60) return `${minutes}分钟`;
  const hours = Math.ceil(minutes / 60);
  return hours <= 24 ? `${hours}小时` : `${Math.ceil(hours / 24)}天`;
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

// --- What names are made of

const CHINESE = '\\u4e00-\\u9fbb';

export const IsChinese = (text: string): boolean => new RegExp(`[${CHINESE}]$`).test(text);

export const IsNumOrEnCh = (text: string): boolean => /^[A-Za-z0-9]+$/.test(text);

/** Only letters, digits and ideographs: nobody hides a word between signs. */
export const DelStr = (text: string): string => text.replace(new RegExp(`[^A-Za-z0-9${CHINESE}]`, 'g'), '');
