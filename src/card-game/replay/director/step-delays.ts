/**
 * Seconds between the steps of an attack in a replay. The last of them, `Buff_RoundAfterShowTime`, separates an attack
 * from the next one. How fast a replay runs is decided in `replay-speed.ts`.
 */
export const ExcutionTimeSpacingTime = {
  Buff_RoundBeforeShowTime: 0.05,
  Dot_AttackBeforeShowTime: 0.1,
  Buff_AttackBeforeShowTime: 0.1,
  Buff_AttackAfterShowTime: 0.1,
  DeathCheck_AttackAfterShowTime: 0.1,
  Buff_RoundAfterShowTime: 0.1,
  /** Until a fallen fighter is revived, and until the fight goes on after it. */
  Revive: 1.5,
  Revived: 2,
} as const;
