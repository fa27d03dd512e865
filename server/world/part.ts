import type { Player } from './player.ts';
import type { World } from './world.ts';

/** Something that a feature keeps for each player, or once for all of them. */
export interface Part<T, Owner = Player> {
  readonly name: string;
  /** The thing itself, not a copy: what is changed in it is kept. */
  of(owner: Owner): T;
}

/**
 * Names are unique for an owner. Players who are older than the part get it at its first use, too. `mend` corrects
 * invalid data that earlier versions have stored.
 */
export function part<T, Owner extends Player | World = Player>(
  name: string,
  begin: (owner: Owner) => T,
  mend?: (kept: T) => void,
): Part<T, Owner> {
  return { name, of: (owner) => owner.part(name, () => begin(owner), mend) };
}

/** A part that begins anew each day. */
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
