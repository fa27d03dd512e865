import { DAY } from '../../../core/time/calendar.ts';
import { APP } from '../../ground/app.ts';

/** A period, either in days of the server (the first is 1) or in dates such as "2027|0|31". `to` is its end. */
export interface TimeWindow {
  byDay: boolean;
  from: number | string;
  to: number | string;
  separator?: string;
  /** The current server day, for periods whose days don't begin at midnight. */
  day?: number;
}

/** The current server day. It begins at midnight. */
export const today = (): number => APP.TIME.GetServerOpenDay_ByTwelve();

/** The period of a configured activity. */
export const windowOf = (set: {
  /** 1 by the server's days, 2 by dates. */
  TimeType: number;
  OpenTime: number | string;
  EndTime: number | string;
}): TimeWindow => ({ byDay: set.TimeType === 1, from: set.OpenTime, to: set.EndTime });

const momentOf = (date: number | string, separator?: string) =>
  APP.TIME.FormatTimeToTimeStamp(String(date), separator);

export function isIn({ byDay, from, to, separator, day = today() }: TimeWindow): boolean {
  if (byDay) return Number(from) <= day && day < Number(to);
  const now = APP.TIME.Now();
  return momentOf(from, separator) <= now && now < momentOf(to, separator);
}

/** A number that identifies one opening of something that opens repeatedly. */
export const openingId = ({ byDay, from, separator }: TimeWindow): number =>
  byDay ? APP.TIME.GetServerOpenTimeZeroTime() + DAY * Number(from) : momentOf(from, separator);

/** Seconds until the end. */
export const leftOf = ({ byDay, to, separator, day = today() }: TimeWindow): number =>
  byDay
    ? DAY * (Number(to) - day - 1) + APP.TIME.GetTodayRemainTime(0)
    : momentOf(to, separator) - APP.TIME.Now();
