/*
 * Rolls a bullet in a straight line until its lifetime runs out, reversing one part of its speed
 * at an edge and hitting in rhythm on the way.
 */
import { RADIANS } from '../../../engine/node/transform.ts';
import { fightRandom } from '../../core/local-random.ts';
import { MyTS } from '../../core/my-ts.ts';
import type { Flight } from './flight.ts';
import { hitInRhythm, keepBetweenSides, move, SPEED_OVER_ENEMIES, setLifetime } from './motion.ts';

/** Bounces off all edges of the field. It starts at 5 to 85 degrees, never flat and never steep. */
export const wheel: Flight = {
  reset: setLifetime,
  start(bullet) {
    // To the left the angles run from 95 to 175 degrees: a slant of 30 becomes 120.
    const slant = 5 + 80 * fightRandom.next();
    const isToTheLeft = fightRandom.next() < 0.5;
    bullet.headFor((isToTheLeft ? slant + 90 : slant) * RADIANS);
  },
  run(bullet) {
    const half = bullet.getBulletHarfHeight();
    // While its lower edge is below `minPosY`, the wheel keeps its full speed even over enemies.
    const isHeldUp = bullet.isContainCollision && bullet.getCollisionPosY() - half >= MyTS.minPosY;
    move(bullet, isHeldUp ? SPEED_OVER_ENEMIES : 1);
    const x = bullet.getCollisionPosX();
    const y = bullet.getCollisionPosY();
    const halfWidth = bullet.getBulletHarfWidth();
    if (keepBetweenSides(bullet, x - halfWidth, x + halfWidth)) bullet.speedX = -bullet.speedX;
    const above = y + half - MyTS.rootHeight / 2;
    // Only a falling wheel is turned back here. Without the check of `speedY`, one still rising
    // from below the wall would be sent down.
    const below = y - half - MyTS.minPosY;
    if (above > 0) {
      bullet.y -= above;
      bullet.speedY = -bullet.speedY;
    } else if (below < 0 && bullet.speedY < 0) {
      bullet.y -= below;
      bullet.speedY = -bullet.speedY;
    }
    hitInRhythm(bullet);
    bullet.leftFrames--;
  },
};
