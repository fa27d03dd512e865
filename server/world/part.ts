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
 * repairs damaged data. If stored data no longer fits, raise `FORMAT` (`format.ts`) instead of reading both.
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

type Reset<T, Owner> = (owner: Owner, ended: T, period: number) => void;
const resets = new Map<string, Reset<never, never>[]>();
const watched = new Set<Part<unknown>>();

/**
 * Calls `listener` when a part resets, with what was in it, and the number of the day or run that has ended. What a
 * player has earned there and not claimed must not be lost: `features/unclaimed.ts` sends it by mail, and
 * `card-game/unclaimed.ts` gives it to him and shows it at home. Only unfinished progress is dropped.
 */
export function onReset<T>(part: Part<T>, listener: Reset<T, Player>): void {
  watched.add(part);
  resets.set(part.name, [...(resets.get(part.name) ?? []), listener as Reset<never, never>]);
}

/** The day for which a player's parts were reset. */
const resetFor = new WeakMap<Player, number>();

/** Resets the parts whose day or run is over: otherwise they would do so only when they are used next. */
export function resetEnded(player: Player): void {
  const today = player.world.clock.day();
  if (resetFor.get(player) === today) return;
  resetFor.set(player, today);
  for (const part of watched) if (player.has(part.name)) part.of(player);
}

/** To be called by each part that resets, after it has. */
export function notifyReset<T, Owner>(
  { name }: Part<T, Owner>,
  owner: Owner,
  ended: T,
  period: number,
): void {
  for (const listener of resets.get(name) ?? []) (listener as Reset<T, Owner>)(owner, ended, period);
}

/**
 * Like `part`, but resets at midnight, for daily limits and daily rewards: `begin` creates it afresh on each new day.
 * Rewards that weren't claimed go to `onReset`.
 */
export function dailyPart<T, Owner extends Player | World = Player>(
  name: string,
  begin: (owner: Owner) => T,
): Part<T, Owner> {
  const kept = part<{ day: number; value: T }, Owner>(name, (owner) => ({
    day: owner.world.clock.day(),
    value: begin(owner),
  }));
  const daily: Part<T, Owner> = {
    name,
    of(owner) {
      const found = kept.of(owner);
      const today = owner.world.clock.day();
      const { day, value } = found;
      if (day !== today) {
        Object.assign(found, { day: today, value: begin(owner) });
        // A clock that was set back ends no day
        if (day < today) notifyReset(daily, owner, value, day);
      }
      return found.value;
    },
  };
  return daily;
}
