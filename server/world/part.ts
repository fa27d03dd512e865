import type { Player } from './player.ts';
import type { World } from './world.ts';

/** Data that a feature stores for each player, or once for the whole world. */
export interface Part<T, Owner = Player> {
  readonly name: string;
  /** The stored object itself, not a copy: just change it. */
  of(owner: Owner): T;
}

/**
 * Declares stored data under a unique name. `begin` creates it at its first use, also for existing players. `mend`
 * corrects invalid data stored by earlier versions.
 *
 *     const visits = part('visits', () => ({ count: 0 }));
 *     visits.of(player).count++;
 */
export function part<T, Owner extends Player | World = Player>(
  name: string,
  begin: (owner: Owner) => T,
  mend?: (kept: T) => void,
): Part<T, Owner> {
  return { name, of: (owner) => owner.part(name, () => begin(owner), mend) };
}

/**
 * Like `part`, but resets at midnight: for daily limits and daily rewards. On a new day `begin` creates it afresh, so
 * a reward that wasn't claimed is lost.
 */
export function dailyPart<T, Owner extends Player | World = Player>(
  name: string,
  begin: (owner: Owner) => T,
): Part<T, Owner> {
  const kept = part<{ day: number; value: T }, Owner>(name, (owner) => ({
    day: owner.world.clock.day(),
    value: begin(owner),
  }));
  return {
    name,
    of(owner) {
      const found = kept.of(owner);
      const today = owner.world.clock.day();
      if (found.day !== today) Object.assign(found, { day: today, value: begin(owner) });
      return found.value;
    },
  };
}
