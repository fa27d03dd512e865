import type { TimeWindow } from '../../core/text/syntax.ts';

const minuteOf = (date: Date): number => date.getHours() * 60 + date.getMinutes();
/** An end at 0:00 means the end of the day. */
const endHour = (date: Date): number => date.getHours() || 24;

/**
 * Index of the daily time window that contains `time`, or null. The hours themselves: `Parameter.WorldBossHours`, and
 * `challengeTime` in `content/tables/social/guild.ts`.
 */
export function currentWindow(windows: readonly TimeWindow[], time: Date): number | null {
  const now = minuteOf(time);
  const index = windows.findIndex(
    ({ start, end }) => minuteOf(start) <= now && now < endHour(end) * 60 + end.getMinutes(),
  );
  return index < 0 ? null : index;
}

/** Seconds until the present time window ends, or 0 outside of all windows. */
export function secondsUntilClosing(windows: readonly TimeWindow[], time: Date): number {
  const index = currentWindow(windows, time);
  if (index === null) return 0;
  const { end } = windows[index]!;
  return 60 * (60 * endHour(end) + end.getMinutes() - minuteOf(time)) - time.getSeconds();
}

/** Formats time windows as "9:00-15:00; 17:00-24:00". */
export function hoursText(windows: readonly TimeWindow[]): string {
  const clock = (hour: number, date: Date) => `${hour}:${String(date.getMinutes()).padStart(2, '0')}`;
  return windows
    .map(({ start, end }) => `${clock(start.getHours(), start)}-${clock(endHour(end), end)}`)
    .join('; ');
}
