import { DAILY_STRENGTH } from '../../../src/card-game/rules/invasion.ts';
import { part } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import { profiles } from '../player.ts';

/** The day that the counters in the player's record belong to. */
const counterDay = part('card refuge day', () => ({ day: 0 }));

/**
 * Resets the daily counters in the player's record at midnight: victories in towers and memories, and strength against
 * invaders.
 */
export function resetDailyCounters(player: Player): void {
  const state = counterDay.of(player);
  const today = player.world.clock.day();
  if (state.day === today) return;
  state.day = today;
  Object.assign(profiles.of(player), {
    racetowercount: 0,
    knightchaptercount: 0,
    infectioncount: DAILY_STRENGTH,
  });
}

asTimePasses((player) => {
  if (player.has(profiles.name)) resetDailyCounters(player);
});
