/** Seconds between the steps of an attack, so that one can be told from the next. */
export const ExcutionTimeSpacingTime = {
  Buff_RoundBeforeShowTime: 0.05,
  Dot_AttackBeforeShowTime: 0.1,
  Buff_AttackBeforeShowTime: 0.1,
  Buff_AttackAfterShowTime: 0.1,
  DeathCheck_AttackAfterShowTime: 0.1,
  Buff_RoundAfterShowTime: 0.1,
  /** A coin has to turn, and fall. */
  Coin: 0.55,
  /** Until somebody who has fallen is woken, until he stands, and as long as the light on him lasts. */
  Revive: 0.6,
  Revived: 0.3,
  Rebirth: 0.9,
} as const;
