import { isMadeUp, rankOf } from '../features/people/made-up.ts';
import { users } from '../features/user.ts';
import type { Player } from '../world/player.ts';
import { PLACES } from './belongings.ts';
import { cast } from './cast.ts';
import { profiles } from './player.ts';

/** Distance in the list of cards between the first cards of two players. It must not share a divisor with its length. */
const STEP = 7;

/** Cards that rankings show for computer players. Each has another first card. */
export function cardsOfMadeUp({ id }: Player): number[] {
  const all = cast();
  return Array.from({ length: PLACES.length }, (_, i) => all[(rankOf(id) * STEP + i * 3) % all.length]!.ID);
}

/**
 * A player's level and the card on his home screen, as others see them. Computer players don't play this game: they
 * have the level that they have reached in the live one.
 */
export function profileOf(player: Player): { level: number; defaulthome: number } {
  if (!isMadeUp(player.id)) return profiles.of(player);
  return { level: users.of(player).level, defaulthome: cardsOfMadeUp(player)[0]! };
}
