import { DAY } from '../core/time/calendar.ts';

/** Seconds until the clock next shows that time. */
export function secondsUntil(now: Date, hour: number, minute = 0): number {
  const passed = 3600 * now.getHours() + 60 * now.getMinutes() + now.getSeconds();
  return (3600 * hour + 60 * minute - passed + DAY) % DAY || DAY;
}
