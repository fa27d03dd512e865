import { settingOf } from '../../config/legacy/system-config.ts';
import { clock, ROUNDING } from '../../engine/clock/clock.ts';
import { APP } from '../app.ts';
import { DAY, dayStart, daysBetween, weekday } from './calendar.ts';
import * as words from './duration-words.ts';
import * as durations from './durations.ts';

interface Task {
  time: number;
  eventName: string;
  params: unknown[];
  uniqueEventName: string;
}

export function resetHour(name = 'AllResetTime'): number {
  return settingOf(name);
}

/**
 * The game server's time, in seconds since 1970. Calendar days start at midnight, reset days at the reset hour
 * (`AllResetTime` in `src/config/config-manager.ts`), both in the device's time zone. Daily limits start again at the
 * server's midnight (`server/world/clock.ts`).
 */
export class TimeManager {
  /** Server time in the last time packet, and `clock.time` when it arrived. */
  startTime = 0;
  correct = 0;
  readonly task_dic = new Map<string, Task>();

  RealNow(): number {
    return this.startTime + clock.time - this.correct;
  }

  /** Adds a rounding tolerance: frame times sum up to slightly less than a second, which would make countdowns skip. */
  Now(): number {
    return Math.floor(this.RealNow() + ROUNDING);
  }

  Date(time = this.Now()): Date {
    return new Date(Math.max(0, time) * 1000);
  }

  // --- Conversions to seconds; January is month 0

  GetTimeManyParams(year: number, month: number, day: number, hour = 0, minute = 0, second = 0): number {
    return new Date(year, month, day, hour, minute, second).getTime() / 1000;
  }

  /** Parses "2024|0|31|10|0|0", that is year, month, day, hour, minute and second. */
  FormatTimeToTimeStamp(text: string, separator = '|'): number {
    const [year = 0, month = 0, day = 0, hour, minute, second] = text.split(separator).map(Number);
    return this.GetTimeManyParams(year, month, day, hour, minute, second);
  }

  H2S(hours: number): number {
    return hours * 3600;
  }

  M2S(minutes: number): number {
    return minutes * 60;
  }

  // --- Calendar days

  GetTodayZeroTime(hours = 0): number {
    return dayStart(this.Now()) + this.H2S(hours);
  }

  IsSameDay(a: number, b: number): boolean {
    return dayStart(a) === dayStart(b);
  }

  GetServerOpenDay_ByTwelve(): number {
    return daysBetween(dayStart(APP.DATA.serverOpenTime), dayStart(this.Now())) + 1;
  }

  GetCreatZeroTime(): number {
    return dayStart(APP.DATA.Role.create_time);
  }

  /** Weekday, 1 (Monday) to 7 (Sunday). */
  S2D(): number {
    return weekday(this.Date());
  }

  GetTodayStr(): string {
    const date = this.Date();
    return [date.getFullYear(), date.getMonth(), date.getDate()].join('-');
  }

  // --- Reset days, which start at the reset hour

  GetZeroTime(time: number, hour: number): number {
    return dayStart(time, hour);
  }

  GetTodayResetTimeStamp(hour: number): number {
    return dayStart(this.Now(), hour);
  }

  GetServerOpenTimeZero(): number {
    return dayStart(APP.DATA.serverOpenTime, resetHour());
  }

  GetServerOpenTimeZeroTime(): number {
    return dayStart(this.GetServerOpenTimeZero());
  }

  /** Number of reset days since `time`, whose own day is day 1. */
  GetTimeOver(time: number): number {
    return this.dayNumber(time, resetHour());
  }

  GetServerOpenDay(): number {
    return this.GetTimeOver(APP.DATA.serverOpenTime);
  }

  GetRoleCreateDay(): number {
    return this.GetTimeOver(APP.DATA.Role.create_time);
  }

  GetCampsiteCreatDays(): number {
    const camp = APP.DATA.Campsite?.GetSelfCampsite();
    return camp ? this.GetTimeOver(camp.ct) : 0;
  }

  GetTwoTimeOver(a: number, b: number): number {
    const hour = resetHour();
    return Math.abs(daysBetween(dayStart(a, hour), dayStart(b, hour)));
  }

  IsResetSameDay(a: number, b: number): boolean {
    return this.GetTwoTimeOver(a, b) === 0;
  }

  /** Weekday, 1 (Monday) to 7 (Sunday), which changes at the reset hour. */
  S2DByRefreshHour(hour = resetHour()): number {
    return weekday(this.Date(dayStart(this.Now(), hour)));
  }

  /** Seconds until the next reset. After today's reset it is one second less, because a day ends at 23:59:59. */
  GetTodayRemainTime(hour = resetHour()): number {
    const now = this.Now();
    const reset = this.GetTodayZeroTime(hour);
    return now < reset ? reset - now : reset + DAY - 1 - now;
  }

  private dayNumber(time: number, hour: number): number {
    return daysBetween(dayStart(time, hour), dayStart(this.Now(), hour)) + 1;
  }

  // --- Durations as texts and numbers

  readonly S2HMS = durations.S2HMS;
  readonly S2MS = durations.S2MS;
  readonly S2HMS_O = durations.S2HMS_O;
  readonly S2DH_O = durations.S2DH_O;
  readonly S2DH = words.S2DH;

  TimePast(time: number): string {
    return words.approximateDuration(this.Now() - time, 'before');
  }

  // --- Marks for things done today, stored on the device

  MarkToday(name: string): void {
    APP.PlayerPrefsManager.SetString(`MarkToday${name}`, this.GetTodayStr());
  }

  MarkDayIsToday(name: string): boolean {
    return APP.PlayerPrefsManager.GetString(`MarkToday${name}`, '') === this.GetTodayStr();
  }

  // --- Scheduled events of the card game, which triggers them when they are due

  RegisterTask(time: number, eventName: string, key: string, ...params: unknown[]): void {
    if (time >= this.Now()) this.task_dic.set(key, { time, eventName, params, uniqueEventName: key });
  }

  CancelTask(key: string): void {
    this.task_dic.delete(key);
  }

  Clear(): void {}
}
