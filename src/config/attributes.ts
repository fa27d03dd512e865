/**
 * Ids of the base attributes in tables, under the names that the battle uses. Chances and shares are in thousandths.
 */
export const attribute = {
  attack: 1,
  /** Subtracted from every hit on the wall. */
  wallDefence: 2,
  /** The wall's life. */
  wallBlood: 3,
  crit: 4,
  hitProbability: 5,
  critDamage: 6,
  wallShield: 7,
  bossDamageUp: 8,
  badStateDamageUp: 9,
  badStateFramesUp: 10,
  bloodUpWhenKillAnimal: 11,
  bloodUpWhenKillBoss: 12,
  bloodUpWhenSkillUp: 13,
  damageUpWhenAddNewSkill: 14,
  damageUpWhenAnimalNear: 15,
  damageUpWhenAnimalBloodPercent70: 16,
  damageUpWhenWallBloodPercent30: 17,
  critUpWhenAnimalBloodFull: 18,
  extraAttackWhenAttack: 19,
  damageWhenAnimalAttack: 20,
  extraDamageWhenFirstDamage: 21,
  extraDamageWhenCrit: 22,
  seckillProbabilityWhenDamage: 23,
  transProbabilityWhenDamage: 24,
  ignoreReduceDamage: 25,
  repelDistanceUp: 26,
  hitCountsAdd: 27,
  wallResistDamageWave: 28,
  resistDamageWhenBloodPercent25: 29,
  showSkillSelectCounts: 30,
  battleDamageUpPreWave5: 31,
  damageWhenAnimalAttackPreWave5: 32,
  releaseTormadoWhenHitAnimal: 33,
  extraDamageWhenTormadoHitCombustion: 34,
  damageExtraMin: 35,
  damageExtraMax: 36,
  tankWhenBloodReducePercent20: 37,
  reduceBloodProportion: 38,
} as const;

/** Something that an upgrade gives, as tables write it: kind 0 is an attribute, kind 1 a skill card. */
export type Gain = readonly [kind: number, id: number, value: number];

/** Adds gains to the sums, which are kept under "kind_id". */
export function addGains(sums: Record<string, number>, gains: readonly Gain[]): void {
  for (const [kind, id, value] of gains) {
    const key = `${kind}_${id}`;
    sums[key] = (sums[key] ?? 0) + value;
  }
}

/** Turns sums back into a list of gains. */
export function gainsOf(sums: Readonly<Record<string, number>>): Gain[] {
  return Object.entries(sums).map(([key, sum]) => {
    const [kind = 0, id = 0] = key.split('_').map(Number);
    return [kind, id, sum];
  });
}

/** The sum of all gains up to the level `reached`. */
export function gainsUpTo(
  reached: number,
  levels: readonly { level: number; add_attrs: readonly Gain[] }[],
): Record<string, number> {
  const sums: Record<string, number> = {};
  for (const { level, add_attrs } of levels) if (level <= reached) addGains(sums, add_attrs);
  return sums;
}
