import { DAY } from '../ui/index.ts';

/** Seconds until the next time that the clock shows this full hour. */
export function secondsUntil(now: Date, hour: number): number {
  const passed = 3600 * now.getHours() + 60 * now.getMinutes() + now.getSeconds();
  return (3600 * hour - passed + DAY) % DAY || DAY;
}
