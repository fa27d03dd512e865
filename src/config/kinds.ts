/** The column `type` of `skillTable`: who uses the skill. */
export const SkillType = {
  /** The character's usual shot. */
  shot: 1,
  /** Takes the place of the character's shot for a while, for energy. */
  superBullet: 2,
  /** Picked as cards during a battle and fired by the robot. */
  main: 3,
  partner: 4,
  wall: 10,
  /** Cast by the player with a button. */
  arcane: 20,
  /** Fired only by other skills, such as an explosion after a hit. */
  released: 99,
} as const;

/** The column `type` of `TablePet`. */
export const PetType = {
  character: 1,
  partner: 2,
  /** An enemy, listed in the handbook. */
  monster: 3,
  /** An arcane skill. */
  arcane: 4,
} as const;

/**
 * The column `collisionType` of `skillTable`: how a bullet flies. Homing bullets, which follow their target or look for
 * the next one, are `focusBeam`, `chainLink`, `tornado`, `flamethrower` and `typhoon`; all others keep the direction or
 * place that they start with. Each frame visits the types in this order.
 *
 * To add a flight, add it here: the compiler then lists the tables that need an entry for it.
 */
export const FlightType = {
  /** Flies straight; its hit area is turned to its direction. Ends after `hitCounts` hits. */
  shot: 1,
  /** Flies straight; its hit area is an upright box. Ends after `hitCounts` hits. */
  boxShot: 2,
  /** Hits its target at once, wherever that stands, and nothing else. */
  strike: 14,
  /** A ray from the muzzle that hits everything in its line. */
  beam: 15,
  /** Homing: a ray that ends on its target and moves on to the next when that dies. */
  focusBeam: 16,
  /** Homing: one flash of the lightning chain, which connects two enemies and follows both. */
  chainLink: 17,
  /** Homing: wanders from enemy to enemy. */
  tornado: 18,
  /** Thrown to the place where its target was. It does no damage; the skills that it releases there do. */
  shell: 20,
  /** Stays where its target was and hits in every frame. */
  burst: 21,
  /** Bounces off the edges of the field. */
  wheel: 22,
  /** Drives from the wall to the top and slows down over enemies. */
  chariot: 23,
  /** Homing: a short ray that turns after its target and changes targets from time to time. */
  flamethrower: 24,
  /** Flies from the bottom to the top and releases fires on its way. */
  fireDragon: 25,
  /** Homing: as wide as the field, moves up and down to its target's height. */
  typhoon: 26,
  /** A line as wide as the field that moves once from the wall to the top. */
  wallLaser: 27,
  /** An area that stays where it was released. */
  ground: 130,
  /** An explosion: hits everything around it, in one frame. */
  blast: 200,
} as const;
export type FlightType = (typeof FlightType)[keyof typeof FlightType];
