import type { EleRank } from '../../../src/codec/index.ts';
import type { Plain } from '../../wire/bodies.ts';
import type { Player } from '../../world/player.ts';
import { users } from '../user.ts';
import { wornSkins } from './people.ts';

/** Players by their value, the highest first. Those with 0 aren't ranked. Of two equal ones, the older account wins. */
export function placesOf(players: readonly Player[], measure: (player: Player) => number): Player[] {
  return players
    .map((one) => ({ one, val: measure(one) }))
    .filter(({ val }) => val > 0)
    .sort((a, b) => b.val - a.val || a.one.id - b.one.id)
    .map(({ one }) => one);
}

/** The first places of a ranking as clients list them, and the player's own place and value. */
export function rankingOf(
  player: Player,
  players: readonly Player[],
  measure: (player: Player) => number,
  length: number,
): { ranks: Plain<EleRank>[]; place: number; value: number } {
  const all = placesOf(players, measure);
  const ranks = all.slice(0, length).map((one, i) => {
    const { id: user_id, name, level, head, frame, sid } = users.of(one);
    return { user_id, name, level, head, frame, sid, rank: i + 1, val: measure(one), ...wornSkins(one) };
  });
  return { ranks, place: 1 + all.indexOf(player), value: measure(player) };
}
