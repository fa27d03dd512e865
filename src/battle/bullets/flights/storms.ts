import { MyTS } from '../../core/my-ts.ts';
import type { Bullet } from '../bullet.ts';
import type { Flight } from './flight.ts';
import { aimAtTarget, askForTarget, endLasting, Lock, lastFor, moveToEnd, tick } from './motion.ts';

/** Homing: moves on to another enemy whenever it has reached one. */
export const tornado: Flight = {
  reset: lastFor,
  start(bullet) {
    aimAtTarget(bullet);
    bullet.setType18MoveAttribute();
  },
  run(bullet) {
    if (moveToEnd(bullet)) askForTarget(bullet, Lock.place);
    if (!bullet.targetAnimal) return endLasting(bullet);
    tick(bullet);
    bullet.leftFrames--;
  },
};

/** Homing: as wide as the field, moves up and down to its target's height. */
export const typhoon: Flight = {
  reset(bullet) {
    lastFor(bullet);
    bullet.isArrive = true;
  },
  start(bullet) {
    aimAtTarget(bullet);
    bullet.setBulletPosion(0, withinField(bullet, bullet.endPosY));
  },
  run(bullet) {
    if (bullet.isArrive) {
      askForTarget(bullet, Lock.place);
      if (!bullet.targetAnimal) return endLasting(bullet);
      bullet.isArrive = false;
    } else {
      const speed = bullet.bulletTabel.getMoveSpeed();
      const y = bullet.getCollisionPosY();
      const way = withinField(bullet, bullet.endPosY) - y;
      bullet.isArrive = Math.abs(way) <= speed;
      bullet.setBulletPosion(0, y + Math.max(-speed, Math.min(speed, way)));
    }
    tick(bullet);
    bullet.leftFrames--;
  },
};

function withinField(bullet: Bullet, y: number): number {
  const half = bullet.getBulletHarfHeight();
  return Math.max(MyTS.minPosY + half, Math.min(MyTS.rootHeight / 2 - half, y));
}
