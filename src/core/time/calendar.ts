/** Local calendar days; all times are in seconds since 1970. */
export const HOUR = 3600;
export const DAY = 24 * HOUR;

/** Midnight, or the given hour, at which the day around `time` began. */
export function dayStart(time: number, hour = 0): number {
  const date = new Date(time * 1000);
  if (date.getHours() < hour) date.setDate(date.getDate() - 1);
  return date.setHours(hour, 0, 0, 0) / 1000;
}

/** Whole days between the starts of two days: rounded, as a change of the clocks shortens or lengthens one. */
export function daysBetween(start: number, end: number): number {
  return Math.round((end - start) / DAY);
}

/** 1 (Monday) to 7 (Sunday). */
export function weekday(date: Date): number {
  return date.getDay() || 7;
}
