/** A robot with less than this share of the player's power can be swept on a better place, too. */
const WEAK = 0.3;
/** Players below this place have to fight for any place above it. */
const UPPER = 200;

interface Opponent {
  rankId: number;
  isRobot: boolean;
  power: number;
}

/**
 * Whether an arena opponent can be beaten without a fight (sweep): anybody on a worse place, and weak robots. `place`
 * and `power` are the player's own; place 0 is unranked.
 */
export function canSweep(
  { rankId, isRobot, power: strength }: Opponent,
  place: number,
  power: number,
): boolean {
  const isWeak = isRobot && strength < WEAK * power;
  if (place === 0) return isWeak;
  if (place > UPPER && rankId < UPPER) return false;
  return rankId > place || (rankId < place && isWeak);
}
