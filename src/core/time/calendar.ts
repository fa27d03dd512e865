/** Calendar days in local time. All times are in seconds since 1970. */
export const HOUR = 3600;
export const DAY = 24 * HOUR;

/** Start of the day that contains `time`. Days start at `hour`. */
export function dayStart(time: number, hour = 0): number {
  const date = new Date(time * 1000);
  if (date.getHours() < hour) date.setDate(date.getDate() - 1);
  return date.setHours(hour, 0, 0, 0) / 1000;
}

/** Number of days between two starts of days. Rounded, since a day with a clock change lasts 23 or 25 hours. */
export function daysBetween(start: number, end: number): number {
  return Math.round((end - start) / DAY);
}

/** 1 (Monday) to 7 (Sunday). */
export function weekday(date: Date): number {
  return date.getDay() || 7;
}
