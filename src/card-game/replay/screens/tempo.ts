import type { BattleReport } from '../../rules/report.ts';

/** Seconds that an attack takes, on the whole. */
const ATTACK = 0.76;
/** A fight should last no longer; what is longer is shown faster, up to a point. */
const LONGEST = 34;
const FASTEST = 2;

/** How fast a report is shown so that people still watch its end. */
export function tempoOf({ rounds }: BattleReport): number {
  const seconds = ATTACK * rounds.reduce((sum, { attacks }) => sum + attacks.length, 0);
  return Math.min(FASTEST, Math.max(1, seconds / LONGEST));
}
