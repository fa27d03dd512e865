import { fightRandom } from '../../core/local-random.ts';
import { MyTS } from '../../core/my-ts.ts';
import type { Bullet } from '../bullet.ts';
import type { Flight } from './flight.ts';
import { aimedRadian, keepBetweenSides, move } from './motion.ts';

const STRAIGHT_UP = Math.PI / 2;

function direction(bullet: Bullet): number {
  const { id, otherSetting } = bullet.bulletTabel;
  switch (otherSetting.moveType) {
    case 1:
      return aimedRadian(bullet);
    case 2:
      return 2 * Math.PI * fightRandom.next();
    case 3:
      return STRAIGHT_UP;
    default:
      MyTS.error('获取不到moveType：', id);
      return STRAIGHT_UP;
  }
}

/** The lower edge counts, too: rings and random directions send some bullets down. */
function hasLeftAboveOrBelow(bullet: Bullet): boolean {
  return Math.abs(bullet.y) > MyTS.rootHeight / 2;
}

function bounce(bullet: Bullet): void {
  bullet.speedX = -bullet.speedX;
  bullet.turnTo(Math.PI - bullet.bulletRadian);
  bullet.turnView();
}

/** Flies straight. Its hit rectangle is turned to its direction. */
export const shot: Flight = {
  reset(bullet) {
    bullet.leftHitCounts = bullet.bulletTabel.getHitCounts();
  },
  start(bullet) {
    bullet.headFor(direction(bullet));
    bullet.turnView();
  },
  run(bullet) {
    move(bullet);
    bullet.recountLine(bullet.bulletRadian);
    const { irregularRectLeftX: left, irregularRectRightX: right } = bullet;
    const side = MyTS.rootWidth / 2;
    if (bullet.bulletTabel.otherSetting.collisionWall) {
      if (keepBetweenSides(bullet, left, right)) bounce(bullet);
    } else if (right > side || left < -side) bullet.leftHitCounts = 0;
    if (hasLeftAboveOrBelow(bullet)) bullet.leftHitCounts = 0;
  },
};

/** Flies straight. Its hit area is an upright box in every direction. */
export const boxShot: Flight = {
  reset: shot.reset,
  start(bullet) {
    bullet.headFor(direction(bullet));
    if (bullet.bulletTabel.otherSetting.isRotation) bullet.turnView();
  },
  run(bullet) {
    move(bullet);
    const { collisionWall, isRotation } = bullet.bulletTabel.otherSetting;
    const half = bullet.getBulletHarfWidth();
    const x = bullet.getCollisionPosX();
    const side = MyTS.rootWidth / 2;
    if (collisionWall) {
      // If its picture doesn't turn, the bullet slides up along the edge.
      if (keepBetweenSides(bullet, x - half, x + half) && isRotation) bounce(bullet);
    } else if (x - half > side || x + half < -side) bullet.leftHitCounts = 0;
    if (hasLeftAboveOrBelow(bullet)) bullet.leftHitCounts = 0;
  },
};
