import type { Flight } from './flight.ts';
import { aimAtTarget, moveToEnd } from './motion.ts';

/** A shell without a target drops this far, and begins at this scale. */
const DROP = 150;
const DROP_SCALE = 0.2;
const SPIN = -10;
/**
 * Growth per frame in the first half of the flight, as if the shell came closer. It shrinks again in the second half.
 */
const GROWTH = 0.04;

/** Thrown to the place where its target was. It does no damage itself, but releases skills when it lands. */
export const shell: Flight = {
  start(bullet) {
    if (bullet.bulletTabel.otherSetting.fixPosition) {
      bullet.endPosX = bullet.getCollisionPosX();
      bullet.endPosY = bullet.getCollisionPosY() - DROP;
    } else {
      aimAtTarget(bullet);
    }
    bullet.setType18MoveAttribute();
    const way = Math.hypot(
      bullet.endPosX - bullet.getCollisionPosX(),
      bullet.endPosY - bullet.getCollisionPosY(),
    );
    bullet.totalMoveFrames = way / bullet.bulletTabel.getMoveSpeed();
  },
  run(bullet) {
    const past = ++bullet.pastMoveFrames;
    if (bullet.bulletTabel.otherSetting.fixPosition) {
      bullet.setScale(DROP_SCALE + (1 - DROP_SCALE) * Math.min(1, past / bullet.totalMoveFrames));
    } else {
      bullet.bulletNode.angle += SPIN;
      const middle = Math.round(bullet.totalMoveFrames / 2);
      bullet.setScale(1 + GROWTH * (past <= middle ? past : 2 * middle - past));
    }
    bullet.isArrive = moveToEnd(bullet);
  },
};
