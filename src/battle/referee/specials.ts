import type { Bullet } from '../bullets/bullet.ts';
import { MyTS } from '../core/my-ts.ts';
import type { PetBulletManager } from './pet-bullet-manager.ts';
import { release } from './release.ts';

/**
 * Releases a small tornado after every `releaseTormadoWhenHitAnimal` enemies that tornadoes have touched. So far no
 * upgrade gives this.
 */
export function splitTornado(manager: PetBulletManager, bullet: Bullet, touched: number): void {
  const { bulletTabel } = bullet;
  const needed = MyTS.releaseTormadoWhenHitAnimal;
  const [small] = bulletTabel.specialSkillArr;
  if (needed === 0 || !small) return;
  const counts = bulletTabel.tormadoHitAnimalCounts + touched;
  bulletTabel.tormadoHitAnimalCounts = counts % needed;
  const text = 'special skill -> tormado trigger small tormado';
  const smallOnes = Array<number>(Math.floor(counts / needed)).fill(small);
  release(manager, bullet, smallOnes, { triggerType: text, triggerContent: text });
}

/** Releases the fire dragon's fires: a big one at its target's height, and small ones on its way. */
export function breatheFire(manager: PetBulletManager, bullet: Bullet): void {
  const { specialSkillArr } = bullet.bulletTabel;
  if (MyTS.isDebug && specialSkillArr.length < 2)
    MyTS.error('火龙，字段specialSkillArr有误：', specialSkillArr.length);
  const y = bullet.getCollisionPosY() + MyTS.fireDraonAttackShowHeight;
  const breathe = (ids: number[], triggerType: string) => release(manager, bullet, ids, { triggerType, y });
  if (bullet.isActivation) breathe(specialSkillArr.slice(0, 1), 'special skill -> release big fire');
  if (!bullet.subsidiaryBulletActive) return;
  breathe(specialSkillArr.slice(1, 2), 'special skill -> release small fire');
  bullet.subsidiaryBulletActive = false;
}
