import { fightRandom } from '../../core/local-random.ts';
import { MyTS } from '../../core/my-ts.ts';
import type { Flight } from './flight.ts';
import { aimAtTarget, flyUp, hitInRhythm, move, SPEED_OVER_ENEMIES } from './motion.ts';

/** Drives from the wall to the top, in its target's column, and slows down over enemies. */
export const chariot: Flight = {
  reset(bullet) {
    bullet.leftHitCounts = bullet.bulletTabel.getHitCounts();
  },
  start(bullet) {
    flyUp(bullet);
    aimAtTarget(bullet);
    const half = bullet.getBulletHarfWidth();
    const side = MyTS.rootWidth / 2 - half;
    const x = bullet.endPosX + (2 * fightRandom.next() - 1) * half;
    bullet.setBulletPosion(Math.max(-side, Math.min(side, x)), MyTS.minPosY - bullet.getBulletHarfHeight());
  },
  run(bullet) {
    move(bullet, bullet.isContainCollision ? SPEED_OVER_ENEMIES : 1);
    if (bullet.getCollisionPosY() - bullet.getBulletHarfHeight() > MyTS.rootHeight / 2) {
      bullet.leftHitCounts = 0;
    } else {
      hitInRhythm(bullet);
    }
  },
};

/** A line as wide as the field, which moves once from the wall to the top. */
export const wallLaser: Flight = {
  start(bullet) {
    flyUp(bullet);
    bullet.setBulletPosion(0, MyTS.minPosY - bullet.getBulletHarfHeight());
  },
  run(bullet) {
    move(bullet);
    if (bullet.getCollisionPosY() > MyTS.rootHeight / 2 + bullet.getBulletHarfHeight())
      bullet.isArrive = true;
    hitInRhythm(bullet);
  },
};

/** Distance between the highest small fire and the top edge. */
const FIRE_MARGIN = 160;

/** Units by which a small fire may come too early, so that it never comes too late. */
const REACH = 1;

/** Flies up in its target's column. It releases a big fire at the target and small ones on its way. */
export const fireDragon: Flight = {
  start(bullet) {
    flyUp(bullet);
    aimAtTarget(bullet);
    bullet.subsidiaryBulletAttackPositionArr = fireHeights(bullet.bulletTabel.bulletCounts);
    bullet.setBulletPosion(bullet.endPosX, -MyTS.rootHeight / 2 - bullet.getBulletHarfHeight());
  },
  run(bullet) {
    const heights = bullet.subsidiaryBulletAttackPositionArr;
    const y = bullet.getCollisionPosY();
    const next = y + bullet.speedY;
    bullet.isActivation = y < bullet.endPosY && next >= bullet.endPosY;
    if (heights.length && next + REACH >= heights[0]!) {
      bullet.subsidiaryBulletActive = true;
      heights.shift();
    }
    move(bullet);
    if (bullet.getCollisionPosY() > 1.5 * MyTS.rootHeight) bullet.isArrive = true;
  },
};

function fireHeights(count: number): number[] {
  const bottom = MyTS.minPosY;
  const top = MyTS.rootHeight / 2;
  if (count < 3) {
    return Array.from({ length: count }, (_, i) => bottom + ((i + 1) * (top - bottom)) / (count + 1));
  }
  return Array.from({ length: count }, (_, i) => bottom + (i * (top - FIRE_MARGIN - bottom)) / (count - 1));
}
