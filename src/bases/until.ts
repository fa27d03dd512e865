import { DAY } from '../core/time/calendar.ts';

/** Seconds until the clock next shows that hour. */
export function secondsUntil(now: Date, hour: number): number {
  const passed = 3600 * now.getHours() + 60 * now.getMinutes() + now.getSeconds();
  return (3600 * hour - passed + DAY) % DAY || DAY;
}
