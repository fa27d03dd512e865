/*
 * Adds further methods to the prototype of `TimeManager` when the module is loaded, so existing
 * instances get them too. They build on the manager's clock and on the starts of days, and need
 * the role and server data in `APP.DATA` where they count from those.
 */
import { APP } from '../app.ts';
import { DAY, dayStart, daysBetween } from './calendar.ts';
import { approximateDuration, inLargestUnit } from './duration-words.ts';
import * as words from './duration-words-uncalled.ts';
import { resetHour, TimeManager } from './time-manager.ts';

const methods = {
  ...words,

  GetTime(text: string): number {
    return Date.parse(text) / 1000;
  },

  GetLaterTimeStamp(this: TimeManager, hours: number): number {
    return Math.ceil(this.Now() + this.H2S(hours));
  },

  /** Start of the server's day `day`, as `GetServerOpenDay_ByTwelve` counts. */
  GetFormatTime_ByOpenDayTwelve(this: TimeManager, day: number): Date {
    const date = this.Date(dayStart(APP.DATA.serverOpenTime));
    // Day 1 is the opening day itself. Changing the date instead of adding seconds keeps local
    // midnight across clock changes and runs on into the next month.
    date.setDate(date.getDate() + day - 1);
    return date;
  },

  GetCreatTime(this: TimeManager): number {
    return this.GetCreatZeroTime() + this.H2S(4);
  },

  GetTimeOver2(this: TimeManager, time: number): number {
    // Takes its reset hour from a setting of its own, not from `AllResetTime`. A time within the
    // current day gives 1.
    const hour = resetHour('CloneReastTime');
    return daysBetween(dayStart(time, hour), dayStart(this.Now(), hour)) + 1;
  },

  GetSeverOpenTime(this: TimeManager): number {
    // Counts from the start of the reset day on which the server opened, not from the opening
    // itself.
    return this.Now() - this.GetServerOpenTimeZero();
  },

  GetCreatRoleTime(this: TimeManager): number {
    return this.Now() - dayStart(APP.DATA.Role.create_time, resetHour());
  },

  /** Month since the role was created. The first one lasts 31 days; then calendar months count. */
  GetRoleCreateMonth(this: TimeManager): number {
    if (this.GetRoleCreateDay() <= 31) return 1;
    // For a role created on 10 January 2024, `start` is 10 February. That day is day 32 and gives
    // month 2; 1 March gives month 3.
    const [start, now] = [this.Date(APP.DATA.Role.create_time + 31 * DAY), this.Date()];
    return 12 * (now.getFullYear() - start.getFullYear()) + now.getMonth() - start.getMonth() + 2;
  },

  TimeAfter(this: TimeManager, time: number): string {
    return approximateDuration(time - this.Now(), 'after');
  },

  TimePastWithoutFormat(this: TimeManager, time: number): number {
    return inLargestUnit(this.Now() - time)[0];
  },

  ClearMarkDay(name: string): void {
    // The empty text never equals a date from `GetTodayStr`, so `MarkDayIsToday` returns false
    // afterwards.
    APP.PlayerPrefsManager.SetString(`MarkToday${name}`, '');
  },
};

Object.assign(TimeManager.prototype, methods);

type Methods = typeof methods;

declare module './time-manager.ts' {
  interface TimeManager extends Methods {}
}
