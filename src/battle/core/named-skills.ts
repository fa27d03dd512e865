/** Rows of `skillTable` that have rules of their own in the battle. */
export const Skill = {
  /** The character's, and what takes its place for a while. */
  shot: 10010,
  superShell: 10020,
  superSpray: 10030,
  superPierce: 10040,
  superBounce: 10050,

  thunder: 10140,
  focusBeam: 10160,
  lightningChain: 10170,
  tornado: 10180,
  frostNova: 10210,
  fireDragon: 10250,
  typhoon: 10260,

  /** A partner's, which mends the wall: the wall does that itself. */
  wallRepair: 10531,
  /** The wall's; what it does by itself counts for it, too. */
  chariot: 30230,
  /** Six that turn together. */
  rays: 40010,
} as const;
