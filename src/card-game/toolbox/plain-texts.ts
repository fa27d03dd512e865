import { GetFormatCountStr } from '../../ui/toolbox/counts.ts';

/** A large count, cut to what fits below a picture. */
export const shortly = (count: number): string => GetFormatCountStr(count, false, 6)[0];

/** "3天", "5小时" or "20分钟": what has begun counts. */
export function roughTime(seconds: number): string {
  const minutes = Math.max(1, Math.ceil(seconds / 60));
  if (minutes <= 60) return `${minutes}分钟`;
  const hours = Math.ceil(minutes / 60);
  return hours <= 24 ? `${hours}小时` : `${Math.ceil(hours / 24)}天`;
}

/** The ideographs, as a range of a regular expression. */
export const CHINESE = '\\u4e00-\\u9fbb';

/** Only letters, digits and ideographs: nobody hides a word between signs. */
export const DelStr = (text: string): string => text.replace(new RegExp(`[^A-Za-z0-9${CHINESE}]`, 'g'), '');
