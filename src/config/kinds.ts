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

/**
 * The column `collisionType` of `skillTable`: how bullets fly, hit and end, in the order in
 * which every pass visits them. A new one begins here; whoever has to know of
 * it then fails to compile.
 */
export const FLIGHTS = [1, 2, 14, 15, 16, 17, 18, 20, 21, 22, 23, 24, 25, 26, 27, 130, 200] as const;
export type FlightType = (typeof FLIGHTS)[number];
