import type { ArenaTeamInfo } from '../data/index.ts';

/** A robot with less than this share of the player's power can be swept on a better place, too. */
const WEAK = 0.3;
/** Players below this place have to fight for any place above it. */
const UPPER = 200;

/**
 * Whether an opponent can be beaten without a fight (sweep): anybody on a worse place, and weak robots. `place` and
 * `power` are the player's own.
 */
export function canSweep(
  { rankId, isRobot, power: strength }: Pick<ArenaTeamInfo, 'rankId' | 'isRobot' | 'power'>,
  place: number,
  power: number,
): boolean {
  const isWeak = isRobot && strength < WEAK * power;
  if (place === 0) return isWeak;
  if (place > UPPER && rankId < UPPER) return false;
  return rankId > place || (rankId < place && isWeak);
}
