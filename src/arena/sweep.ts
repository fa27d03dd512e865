import type { ArenaTeamInfo } from '../data/social/arena-records.ts';

/** Of the player's own power: a robot below it is no match. */
const WEAK = 0.3;
/** Who stands below this place has to fight for those above it. */
const UPPER = 200;

/** Whether somebody is beaten without a fight. `place` and `power` are the player's own. */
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
