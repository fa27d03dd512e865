/** The column `type` of `skillTable`: whose skill a row is. */
export const SkillType = {
  /** The character's. */
  shot: 1,
  superBullet: 2,
  /** The robot's. */
  main: 3,
  partner: 4,
  wall: 10,
  arcane: 20,
  /** Let off by another row. */
  released: 99,
} as const;

/** The column `type` of `TablePet`. */
export const PetType = {
  character: 1,
  partner: 2,
  /** Of the handbook. */
  monster: 3,
  /** An arcane skill. */
  arcane: 4,
} as const;
