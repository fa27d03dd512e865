import type { Part } from './part.ts';
import type { Player } from './player.ts';

/** Limits a stored time to now, or to `ahead` seconds later. */
type Latest = (moment: number, ahead?: number) => number;

const checks: ((player: Player) => void)[] = [];

/**
 * Keeps stored times out of the future. If the clock was ahead and is set back, a time stored meanwhile would
 * otherwise stop whatever is counted from it.
 *
 *     keepInPast(idle, (kept, latest) => { kept.since = latest(kept.since); });
 */
export function keepInPast<T>(part: Part<T>, mend: (kept: T, latest: Latest) => void): void {
  checks.push((player) => {
    if (!player.has(part.name)) return;
    const now = player.world.clock.now();
    mend(part.of(player), (moment, ahead = 0) => Math.min(moment, now + ahead));
  });
}

export function limitStoredTimes(player: Player): void {
  for (const check of checks) check(player);
}
