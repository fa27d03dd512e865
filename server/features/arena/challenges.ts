// Challenges a day in the arena: `Parameter.ArenaChallengesPerDay` are free, more can be bought
// (`Parameter.ArenaChallengePrices`, `requests.ts`). The count starts again at midnight; unused ones lapse.

import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { Parameter, parameter } from '../../tables.ts';
import type { Player } from '../../world/player.ts';
import { checkOpen } from '../functions.ts';
import { arenaRecords, challengesToday } from './record.ts';

const FREE_CHALLENGES = parameter(Parameter.ArenaChallengesPerDay);

/** Refuses a fight or a sweep when today's challenges are used up. */
export function checkArenaChallenge(player: Player): void {
  checkOpen(player, FunctionType.Arena);
  const { dayNum, buyNum } = challengesToday.of(player);
  if (dayNum >= FREE_CHALLENGES + buyNum) refuse(Code.USED_UP);
}

/**
 * Uses up one of today's challenges, or refuses. A fight that began yesterday counts only towards the monsters that
 * challenges unlock.
 */
export function useArenaChallenge(player: Player, day = player.world.clock.day()): void {
  if (day === player.world.clock.day()) {
    checkArenaChallenge(player);
    challengesToday.of(player).dayNum++;
  }
  arenaRecords.of(player).num++;
}
