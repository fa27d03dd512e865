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
  /** Until a flipped coin has landed. */
  Coin: 0.55,
  /** Until a fallen fighter is revived, until it stands, and how long the revival's light lasts. */
  Revive: 0.6,
  Revived: 0.3,
  Rebirth: 0.9,
} as const;
