import { SystemConfig } from '../../config/legacy/SystemConfig.ts';

const HOUR = 3600;

/**
 * Whether a meal of the sanctuary waits, with its stamina; otherwise the hour at which the next one does, or -1 when
 * today has no more. Each can be had once; the last one may have been on another day.
 */
export function mealAt(
  now: number,
  midnight: number,
  lastMeal: number,
): [isServed: true, stamina: number] | [isServed: false, nextHour: number] {
  const hourOf = (time: number) => Math.floor((time - midnight) / HOUR);
  const hour = hourOf(now);
  const last = Math.max(-1, hourOf(lastMeal));
  // Start hour, hours, stamina, and the next three
  const values = SystemConfig.Get('ReceiveActionForce') ?? [];
  for (let i = 0; i < values.length; i += 3) {
    const [start, hours, stamina] = values.slice(i, i + 3) as [number, number, number];
    if (hour < start) return [false, start];
    if (hour < start + hours && last < start) return [true, stamina];
  }
  return [false, -1];
}
