import type { Part } from './part.ts';
import type { Player } from './player.ts';

/** The moment, or the latest that it can be: now, or so many seconds later. */
type Latest = (moment: number, ahead?: number) => number;

const checks: ((player: Player) => void)[] = [];

/**
 * For moments that something is counted from. When a clock that went ahead is set right again, they lie in the future,
 * and nothing would come until then.
 */
export function neverAhead<T>(part: Part<T>, mend: (kept: T, latest: Latest) => void): void {
  checks.push((player) => {
    if (!player.has(part.name)) return;
    const now = player.world.clock.now();
    mend(part.of(player), (moment, ahead = 0) => Math.min(moment, now + ahead));
  });
}

export function mendMoments(player: Player): void {
  for (const check of checks) check(player);
}
