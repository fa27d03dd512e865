/**
 * The damage of a bullet's hit on an enemy:
 *
 *     attack of the shooter × damage of the skill       `BulletTabel.getDamage`
 *     − armour of the enemy, at most three quarters     `getFinalDamage` in enemies/damage.ts
 *     × critical hit × many enemies at once             `drawDamage`, `crowdFactor`
 *     × enemy near, wall low, nature, chance            `getdDamageCoefficient`
 *     × bosses, bad states, repeated losses             `getFinalDamage`
 *     × what traits of the enemy let through            `Traits.damageTaken`
 *
 * The chance and the bonus of critical hits are attributes of the shooter. A new player has those in `base_Attr`
 * (`content/tables/growth/character.ts`), 0 if it doesn't list them. Upgrades such as gems raise them
 * (`content/tables/growth/gems.ts`). The damage of a skill, and how cards raise it: `content/tables/battle/skills`.
 * Each hit varies by chance between `damageMin` and `damageMax` (`content/tables/battle/battle-config.ts`).
 *
 * Instant kills have the chance `seckillProbabilityWhenDamage`, which a rare gem gives.
 */

import type { Bullet } from '../bullets/bullet.ts';
import type { BulletTabel } from '../bullets/bullet-tabel.ts';
import { rollChance } from '../core/chance.ts';
import { MyTS } from '../core/my-ts.ts';
import type { Animal } from '../enemies/animal.ts';
import { getFinalDamage } from '../enemies/damage.ts';

/** Abyss rules that weaken a nature have this id plus the nature's number. */
const WEAK_NATURE_RULE = 100;
const WEAKENED = 0.4;

/** An enemy less than this many units above the wall counts as near. */
const NEAR = 400;
const LOW_WALL = 0.3;
const RESISTED = 500;

/** An enemy counts as unhurt while less than this share of its blood is missing. */
const UNHURT = 0.01;

export interface Damage {
  value: number;
  isSeckill: boolean;
  isCritical: boolean;
}

/**
 * The damage of one hit: rolls for an instant kill, then for a critical hit, and applies all factors. `crowd`: the
 * result of `crowdFactor`. Traits of the enemy may reduce the damage later, in `Animal.attacked`.
 */
export function drawDamage(bullet: Bullet, animal: Animal, crowd: number): Damage {
  const { bulletTabel, petAttriStru, serverId } = bullet;
  const { id, specialSkillMultiple } = bulletTabel;
  const { animalTabel } = animal;
  if (animalTabel.isBottle()) return { value: 1, isSeckill: false, isCritical: false };

  const seckill = (MyTS.seckillProbabilityWhenDamage / 1000) * specialSkillMultiple;
  if (seckill !== 0 && !animalTabel.isBoss() && rollChance('seckill', serverId, id, seckill))
    return { value: animal.leftBlood, isSeckill: true, isCritical: false };

  const isFull = 1 - animal.getBloodProportion() < UNHURT;
  const crit = petAttriStru.crit + (isFull ? MyTS.critUpWhenAnimalBloodFull : 0);
  const isCritical = rollChance('crit', serverId, id, crit / 1000);
  const critical = isCritical ? 1 + petAttriStru.critDamage / 1000 : 1;
  const value = damageOf(bullet, animal, crowd * critical, isCritical);
  return { value, isSeckill: false, isCritical };
}

/** Damage of a bullet to an enemy, with random factors that are drawn for each call. */
export function damageOf(bullet: Bullet, animal: Animal, factor = 1, isCritical = false): number {
  const { bulletTabel, petAttriStru, isFirstHit, ignoreReduceDamage } = bullet;
  const coefficient = factor * getdDamageCoefficient(bullet, animal);
  const base = bulletTabel.getDamage(petAttriStru.attack);
  return getFinalDamage(animal, base, coefficient, isCritical, isFirstHit, ignoreReduceDamage);
}

export function getdDamageCoefficient({ bulletTabel, serverId }: Bullet, animal: Animal): number {
  let coefficient = 1;
  if (animal.getCollisionPosY() - MyTS.minPosY < NEAR) coefficient += MyTS.damageUpWhenAnimalNear / 1000;
  if (MyTS.leftBlood / MyTS.wallBlood < LOW_WALL) coefficient += MyTS.damageUpWhenWallBloodPercent30 / 1000;
  coefficient *= bulletTabel.damageCoefficient(serverId);
  coefficient *= getFearDamage(bulletTabel, animal) * MyTS.getFixDamageUp();
  return MyTS.getType2Mode(WEAK_NATURE_RULE + bulletTabel.nature) ? coefficient * WEAKENED : coefficient;
}

/**
 * Damage factor for the skill's nature: higher if the enemy fears it, half if it resists (`fearNature` and
 * `resistNature` in `content/tables/battle/enemies`).
 */
export function getFearDamage({ nature }: BulletTabel, { animalTabel }: Animal): number {
  const { fearNatureTypeArr, fearNatureValueArr, resistNatureArr } = animalTabel;
  const fear = fearNatureValueArr[fearNatureTypeArr.indexOf(nature)] ?? 0;
  const resistance = nature !== 0 && resistNatureArr.includes(nature) ? RESISTED : 0;
  return 1 + (fear - resistance) / 1000;
}

/**
 * Damage factor for a bullet that touches many enemies in one frame. Each enemy beyond `maxAnimalCounts` lowers the
 * damage to all by `damageReduce` thousandths. From some number on, the damage to all enemies together stays the
 * same. So far no skill has a `damageReduce`, so the factor is 1.
 */
export function crowdFactor({ maxAnimalCounts, damageReduce }: BulletTabel, touched: number): number {
  if (touched <= maxAnimalCounts || damageReduce === 0) return 1;
  const steps = Math.round(50 / damageReduce);
  const most = steps + Math.round(maxAnimalCounts / 2);
  if (touched <= most) return 1 - ((touched - maxAnimalCounts) * damageReduce) / 1000;
  return (most * (1 - (steps * damageReduce) / 1000)) / touched;
}
