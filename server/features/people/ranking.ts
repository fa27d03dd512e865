import type { EleRank } from '../../../src/codec/index.ts';
import type { Plain } from '../../wire/bodies.ts';
import type { Player } from '../../world/player.ts';
import { users } from '../user.ts';
import { wornSkins } from './people.ts';

/**
 * Ranks players by a value, and finds the player's own place. Players with 0 aren't ranked. Of two equal players, the
 * older account comes first.
 */
export function rankingOf(
  player: Player,
  players: readonly Player[],
  measure: (player: Player) => number,
  length: number,
): { ranks: Plain<EleRank>[]; place: number; value: number } {
  const all = players
    .map((one) => ({ one, val: measure(one) }))
    .filter(({ val }) => val > 0)
    .sort((a, b) => b.val - a.val || a.one.id - b.one.id);
  const ranks = all.slice(0, length).map(({ one, val }, i) => {
    const { id: user_id, name, level, head, frame, sid } = users.of(one);
    return { user_id, name, level, head, frame, sid, rank: i + 1, val, ...wornSkins(one) };
  });
  return { ranks, place: 1 + all.findIndex(({ one }) => one === player), value: measure(player) };
}
