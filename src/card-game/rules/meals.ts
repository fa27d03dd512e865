import { SystemConfig } from '../../config/legacy/SystemConfig.ts';

// Free meals, which give stamina. How stamina comes back by itself, and its limit: `server/card-game/stamina.ts`.

const HOUR = 3600;

/**
 * The sanctuary's meals, which give stamina at fixed hours: `ReceiveActionForce` in
 * `content/card-game/tables/parameters.ts`. Returns the stamina of a meal that can be taken now, or the hour of the
 * next one (-1 when today has no more). Each meal can be taken once a day, and is lost after its hours. `lastMeal` is
 * when the player last took one.
 */
export function mealAt(
  now: number,
  midnight: number,
  lastMeal: number,
): [isServed: true, stamina: number] | [isServed: false, nextHour: number] {
  const hourOf = (time: number) => Math.floor((time - midnight) / HOUR);
  const hour = hourOf(now);
  const last = Math.max(-1, hourOf(lastMeal));
  // Start hour, duration in hours, stamina; then the same for the next meal
  const values = SystemConfig.Get('ReceiveActionForce') ?? [];
  for (let i = 0; i < values.length; i += 3) {
    const [start, hours, stamina] = values.slice(i, i + 3) as [number, number, number];
    if (hour < start) return [false, start];
    if (hour < start + hours && last < start) return [true, stamina];
  }
  return [false, -1];
}
