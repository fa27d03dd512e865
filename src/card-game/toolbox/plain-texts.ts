import { GetFormatCountStr } from '../../ui/toolbox/counts.ts';
import { APP } from '../ground/app.ts';

/** A count short enough for the corner of a picture. */
export const shortCount = (count: number): string => GetFormatCountStr(count, false, 6)[0];

/** A duration, rounded up to one unit: "3天", "5小时" or "20分钟". */
export function roughTime(seconds: number): string {
  const minutes = Math.max(1, Math.ceil(seconds / 60));
  if (minutes <= 60) return `${minutes}分钟`;
  const hours = Math.ceil(minutes / 60);
  return hours <= 24 ? `${hours}小时` : `${Math.ceil(hours / 24)}天`;
}

/** When something happened: "刚刚", "5分钟前" or "3天前". */
export const timeAgo = (time: number): string =>
  APP.TIME.Now() - time < 60 ? '刚刚' : APP.TIME.TimePast(time);

/** Range of Chinese characters in a regular expression. */
export const CHINESE = '\\u4e00-\\u9fbb';

/** Removes everything but letters, digits and Chinese characters, so that the word filter finds "坏.蛋", too. */
export const DelStr = (text: string): string => text.replace(new RegExp(`[^A-Za-z0-9${CHINESE}]`, 'g'), '');
