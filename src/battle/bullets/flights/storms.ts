/*
 * Moves homing bullets to an end point, asks for another place on arrival and counts down their
 * lifetime. Both flights read `targetAnimal` right after the request, so they rely on the event
 * being answered at once. Without a target they end early and skip that frame's hit.
 */
import { MyTS } from '../../core/my-ts.ts';
import type { Bullet } from '../bullet.ts';
import type { Flight } from './flight.ts';
import {
  aimAtTarget,
  endBullet,
  hitInRhythm,
  moveToEnd,
  requestTarget,
  setLifetime,
  TargetRequest,
} from './motion.ts';

/** Homing: moves on to another enemy whenever it has reached one. */
export const tornado: Flight = {
  reset: setLifetime,
  start(bullet) {
    aimAtTarget(bullet);
    bullet.setType18MoveAttribute();
  },
  run(bullet) {
    if (moveToEnd(bullet)) requestTarget(bullet, TargetRequest.place);
    if (!bullet.targetAnimal) return endBullet(bullet);
    hitInRhythm(bullet);
    bullet.leftFrames--;
  },
};

/** Homing: as wide as the field, moves up and down to its target's height. */
export const typhoon: Flight = {
  reset(bullet) {
    setLifetime(bullet);
    // Makes the first `run` request a place before it moves.
    bullet.isArrive = true;
  },
  start(bullet) {
    aimAtTarget(bullet);
    bullet.setBulletPosion(0, withinField(bullet, bullet.endPosY));
  },
  run(bullet) {
    if (bullet.isArrive) {
      requestTarget(bullet, TargetRequest.place);
      if (!bullet.targetAnimal) return endBullet(bullet);
      bullet.isArrive = false;
    } else {
      const speed = bullet.bulletTabel.getMoveSpeed();
      const y = bullet.getCollisionPosY();
      // Measured to the clamped height, because a target close to an edge could otherwise never
      // count as reached.
      const way = withinField(bullet, bullet.endPosY) - y;
      // With speed 8 and 20 units to go, the steps are 8, 8 and 4, and the third sets `isArrive`.
      bullet.isArrive = Math.abs(way) <= speed;
      bullet.setBulletPosion(0, y + Math.max(-speed, Math.min(speed, way)));
    }
    hitInRhythm(bullet);
    bullet.leftFrames--;
  },
};

function withinField(bullet: Bullet, y: number): number {
  const half = bullet.getBulletHarfHeight();
  return Math.max(MyTS.minPosY + half, Math.min(MyTS.rootHeight / 2 - half, y));
}
