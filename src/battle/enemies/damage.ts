// What a hit takes from an enemy: armour and bonuses. The whole calculation: `src/battle/referee/damage.ts`. What
// enemies do to the wall: `wall-attack.ts`.

import { MyTS } from '../core/my-ts.ts';
import type { Animal } from './animal.ts';

/** Armour lets at least this share of a hit through. */
const LEAST_SHARE = 0.25;

/** Most damage that a share of the enemy's blood can add to a hit, in thousandths of the character's attack. */
const MOST_EXTRA = 4500;

/** Thousandths of the character's attack. */
export const shareOfAttack = (thousandths: number) =>
  ((MyTS.roleAttriStru?.attack ?? 0) * thousandths) / 1000;

/**
 * The damage of a hit after armour, bonuses of the character and the enemy's damage reduction. `base`: the skill's
 * damage, `coefficient`: all factors of this hit, `ignoreReduceDamage`: thousandths by which an enemy with a
 * reduction takes even less. Armour: `content/tables/battle/enemies`; bonuses (of `MyTS`):
 * `content/tables/growth/gems.ts`, 0 if nothing there gives them.
 */
export function getFinalDamage(
  animal: Animal,
  base: number,
  coefficient: number,
  isCritical: boolean,
  isFirstHit: boolean,
  ignoreReduceDamage: number,
): number {
  if (base === 0) return 0;
  if (coefficient < 0) {
    MyTS.error('伤害系数怎么小于0？', coefficient);
    return 0;
  }
  const { animalReduceDamage, animalTabel, totalBlood } = animal;
  let damage = Math.max(LEAST_SHARE * base, base - animal.getArmor()) * coefficient;

  let up = 1;
  if (animal.getBloodProportion() > 0.7) up += MyTS.damageUpWhenAnimalBloodPercent70 / 1000;
  if (animalTabel.isBoss()) up += MyTS.bossDamageUp / 1000;
  if (animal.isHasBadState) up *= 1 + MyTS.badStateDamageUp / 1000;
  damage *= up;

  if (animalReduceDamage > 0) damage *= (animalReduceDamage / 1000) * (1 - ignoreReduceDamage / 1000);
  damage = damage * (1 + animal.fearDamagePre / 1000) + animal.fearDamageValue;

  const most = shareOfAttack(MOST_EXTRA);
  const share = (thousandths: number) => Math.min((totalBlood * thousandths) / 1000, most);
  if (isFirstHit) damage += share(MyTS.extraDamageWhenFirstDamage);
  if (isCritical) damage += share(MyTS.extraDamageWhenCrit);
  damage *= MyTS.extraDamageUP;
  return MyTS.isDebug ? damage * MyTS.damageUp : damage;
}
