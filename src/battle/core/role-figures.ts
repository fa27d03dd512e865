/**
 * The character's combat figures. The server names them in the character's attributes; one that it leaves out
 * is 0. Shares and chances are in thousandths.
 */
export const ROLE_FIGURES = {
  // The wall
  wallBlood: 0,
  /** Taken off every hit, of which at least 1 remains. */
  wallDefence: 0,
  /** Share of the wall's blood, renewed every minute. */
  wallShield: 0,
  /** Hits that the wall ignores, while this is above 1. */
  wallResistDamageWave: 0,
  /** Frames without damage once a hit would bring the wall below a quarter. */
  resistDamageWhenBloodPercent25: 0,
  bloodUpWhenKillAnimal: 0,
  /** Shares of the wall's blood. */
  bloodUpWhenKillBoss: 0,
  bloodUpWhenSkillUp: 0,

  // Skill cards and waves
  /** Picks offered at once when the battle begins. */
  showSkillSelectCounts: 0,
  /** For each active main skill. */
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
  /** Share of the character's attack that strikes back at whoever hits the wall. */
  damageWhenAnimalAttack: 0,
  /** Shares of the enemy's total blood. */
  extraDamageWhenFirstDamage: 0,
  extraDamageWhenCrit: 0,
  /** Hits of the tornado for each further tornado. */
  releaseTormadoWhenHitAnimal: 0,
  extraDamageWhenTormadoHitCombustion: 0,
  /** Range of the extra coefficient drawn for each hit. */
  damageExtraMin: 0,
  damageExtraMax: 0,
  ignoreReduceDamage: 0,
  /** For bullets that hit more than once. */
  hitCountsAdd: 0,
  repelDistanceUp: 0,

  // The server sends these too; they do nothing yet
  tankWhenBloodReducePercent20: 0,
  reduceBloodProportion: 0,
};

export type RoleFigure = keyof typeof ROLE_FIGURES;

export function isRoleFigure(name: string): name is RoleFigure {
  return Object.hasOwn(ROLE_FIGURES, name);
}
