/** Causes of a change of an enemy's blood, as the reports to the server name them. */
export const BloodCause = {
  /** Also burning and bleeding after a bullet's hit. */
  bullet: 1,
  /** An enemy of the abyss recovers. */
  recovery: 2,
  /** A dying enemy of the abyss heals those around it. */
  healer: 3,
  /** The wall strikes an attacking enemy back. */
  strikeBack: 5,
  /** An enemy of the abyss is healed by a hit. */
  healingHit: 11,
  instantKill: 15,
  /** A mutated enemy heals while it spins. */
  fireWheel: 21,
} as const;

/** Meaning of the value of `Animal.changeBlood`: blood, or a share of the enemy's full blood. */
export const BloodMode = { blood: 1, share: 2 } as const;

/** Instead of a skill's id, for changes that no skill's statistics count. */
export const NO_SKILL = 0;

/** Arguments of `Animal.attacked` for damage that isn't a bullet's hit. */
export const NO_HIT = { touched: 1, isSeckill: false, isCritical: false } as const;

export interface BloodChange {
  /** One of `BloodCause`. */
  type: number;
  /** Negative for damage. */
  damage: number;
  totalCollisionCount: number;
  unitId: number;
  animalPosX: number;
  animalPosY: number;
  /** Unit id and position of the bullet that caused the change. */
  bulletId?: number;
  bulletPosX?: number;
  bulletPosY?: number;
}
