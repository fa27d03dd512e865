import type { TimeWindow } from '../../core/text/syntax.ts';

const minuteOf = (date: Date): number => date.getHours() * 60 + date.getMinutes();
/** A window may end at midnight, where the next day begins. */
const endHour = (date: Date): number => date.getHours() || 24;

/** Which of the daily windows the time is in; null outside of them. */
export function windowAt(windows: readonly TimeWindow[], time: Date): number | null {
  const now = minuteOf(time);
  const index = windows.findIndex(
    ({ start, end }) => minuteOf(start) <= now && now < endHour(end) * 60 + end.getMinutes(),
  );
  return index < 0 ? null : index;
}

/** Seconds until the window closes that the time is in; 0 outside of them. */
export function secondsUntilClosing(windows: readonly TimeWindow[], time: Date): number {
  const index = windowAt(windows, time);
  if (index === null) return 0;
  const { end } = windows[index]!;
  return 60 * (60 * endHour(end) + end.getMinutes() - minuteOf(time)) - time.getSeconds();
}

/** "9:00-15:00; 17:00-24:00" */
export function hoursText(windows: readonly TimeWindow[]): string {
  const clock = (hour: number, date: Date) => `${hour}:${String(date.getMinutes()).padStart(2, '0')}`;
  return windows
    .map(({ start, end }) => `${clock(start.getHours(), start)}-${clock(endHour(end), end)}`)
    .join('; ');
}
