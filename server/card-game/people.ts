import { isMadeUp, rankOf } from '../features/people/made-up.ts';
import { users } from '../features/user.ts';
import type { Player } from '../world/player.ts';
import { PLACES } from './belongings.ts';
import { cast } from './cast.ts';
import { profiles } from './player.ts';

/** Cards that rankings show for computer players. */
export function cardsOfMadeUp({ id }: Player): number[] {
  const all = cast();
  return Array.from({ length: PLACES.length }, (_, i) => all[(rankOf(id) * 5 + i * 3) % all.length]!.ID);
}

/**
 * A player's level and the card on his home screen, as others see them. Computer players don't play this game: they
 * have the level that they have reached in the live one.
 */
export function profileOf(player: Player): { level: number; defaulthome: number } {
  if (!isMadeUp(player.id)) return profiles.of(player);
  return { level: users.of(player).level, defaulthome: cardsOfMadeUp(player)[0]! };
}
