import { DAY } from '../../../core/time/calendar.ts';
import { APP } from '../../ground/app.ts';

/** From one moment up to another: by the server's days, the first of which is 1, or by dates like "2027|0|31". */
export interface TimeWindow {
  byDay: boolean;
  from: number | string;
  to: number | string;
  separator?: string;
  /** The server's present day, where another hour begins it. */
  day?: number;
}

/** The server's, from midnight on. */
export const today = (): number => APP.TIME.GetServerOpenDay_ByTwelve();

/** As the server sets up most of what is there for a while. */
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

/** Tells two openings of the same thing apart. */
export const startOf = ({ byDay, from, separator }: TimeWindow): number =>
  byDay ? APP.TIME.GetServerOpenTimeZeroTime() + DAY * Number(from) : momentOf(from, separator);

/** Seconds until it closes. */
export const leftOf = ({ byDay, to, separator, day = today() }: TimeWindow): number =>
  byDay
    ? DAY * (Number(to) - day - 1) + APP.TIME.GetTodayRemainTime(0)
    : momentOf(to, separator) - APP.TIME.Now();
