/**
 * Combat values of the character, under the names that the server uses (`server/features/battle/fight-user.ts`). What
 * raises each: `content/tables/growth`. A value that the server leaves out is 0. Shares and chances are in thousandths.
 */
export const ROLE_FIGURES = {
  // The wall
  wallBlood: 0,
  /** Subtracted from every hit on the wall, of which at least 1 remains. */
  wallDefence: 0,
  /** The wall's shield, as a share of its full blood. It is renewed every minute. */
  wallShield: 0,
  /** The wall ignores one hit less than this. */
  wallResistDamageWave: 0,
  /**
   * Frames that the wall takes no damage, once in a battle, after a hit that leaves it below a quarter of its blood.
   */
  resistDamageWhenBloodPercent25: 0,
  bloodUpWhenKillAnimal: 0,
  /** Shares of the wall's full blood, healed by each boss kill and each card pick. */
  bloodUpWhenKillBoss: 0,
  bloodUpWhenSkillUp: 0,

  // Skill cards and waves
  /** Card picks offered at once when the battle begins. */
  showSkillSelectCounts: 0,
  /** Extra damage for each active main skill. */
  damageUpWhenAddNewSkill: 0,
  battleDamageUpPreWave5: 0,
  damageWhenAnimalAttackPreWave5: 0,

  // More damage on some enemies
  bossDamageUp: 0,
  badStateDamageUp: 0,
  damageUpWhenAnimalBloodPercent70: 0,
  damageUpWhenAnimalNear: 0,
  damageUpWhenWallBloodPercent30: 0,

  // Chances and effects of a hit
  badStateFramesUp: 0,
  seckillProbabilityWhenDamage: 0,
  transProbabilityWhenDamage: 0,
  critUpWhenAnimalBloodFull: 0,
  extraAttackWhenAttack: 0,
  /** Share of the character's attack that an enemy takes back when it strikes the wall. */
  damageWhenAnimalAttack: 0,
  /** Shares of the enemy's full blood, added to the damage of a bullet's first hit and of critical hits. */
  extraDamageWhenFirstDamage: 0,
  extraDamageWhenCrit: 0,
  /** Hits by tornadoes for each further small tornado. */
  releaseTormadoWhenHitAnimal: 0,
  extraDamageWhenTormadoHitCombustion: 0,
  /** Range of a further random factor in each hit's damage. */
  damageExtraMin: 0,
  damageExtraMax: 0,
  ignoreReduceDamage: 0,
  /** More hits for bullets that pierce. */
  hitCountsAdd: 0,
  repelDistanceUp: 0,

  // Sent by the server, without an effect so far
  tankWhenBloodReducePercent20: 0,
  reduceBloodProportion: 0,
};

export type RoleFigure = keyof typeof ROLE_FIGURES;

export function isRoleFigure(name: string): name is RoleFigure {
  return Object.hasOwn(ROLE_FIGURES, name);
}
