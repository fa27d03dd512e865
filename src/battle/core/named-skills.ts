/** Ids of the skills that have special rules in code. */
export const Skill = {
  /** The character's shot, and the super bullets that replace it for a while. */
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

  /** A partner's skill that repairs the wall. `HealingPet` runs it. */
  wallRepair: 10531,
  /** Driven out by the wall. The damage of the wall's strikes back counts for it, too. */
  chariot: 30230,
  /** Six rays that turn together. */
  rays: 40010,
} as const;
