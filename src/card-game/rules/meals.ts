import { SystemConfig } from '../../config/legacy/system-config.ts';

// Free meals, which give stamina. How stamina comes back by itself, and its limit: `server/card-game/stamina.ts`.

const HOUR = 3600;

interface Meal {
  /** Hours of the day. */
  start: number;
  end: number;
  stamina: number;
}

/** The day's meals: `ReceiveActionForce` in `content/card-game/tables/parameters.ts`. */
export function meals(): Meal[] {
  // Start hour, duration in hours, stamina; then the same for the next meal
  const values = SystemConfig.Get('ReceiveActionForce') ?? [];
  return Array.from({ length: values.length / 3 }, (_, i) => {
    const [start = 0, hours = 0, stamina = 0] = values.slice(3 * i, 3 * i + 3);
    return { start, end: start + hours, stamina };
  });
}

/**
 * The stamina of a meal that can be taken now, or the hour of the next one (-1 when today has no more). Each meal can be
 * taken once a day, and is lost after its hours. `lastMeal` is when the player last took one.
 */
export function mealAt(
  now: number,
  midnight: number,
  lastMeal: number,
): [isServed: true, stamina: number] | [isServed: false, nextHour: number] {
  const hourOf = (time: number) => Math.floor((time - midnight) / HOUR);
  const hour = hourOf(now);
  const last = Math.max(-1, hourOf(lastMeal));
  for (const { start, end, stamina } of meals()) {
    if (hour < start) return [false, start];
    if (hour < end && last < start) return [true, stamina];
  }
  return [false, -1];
}
