/*
 * Boils a bullet down to a centre and half sizes: straight from its collision getters, or from its
 * four corner points if it is turned.
 */
import type { Bullet } from '../bullets/bullet.ts';

/** The hit area of the current bullet: an upright box, which may enclose a turned rectangle. */
export class HitArea {
  x = 0;
  y = 0;
  halfWidth = 0;
  halfHeight = 0;
  isTurned = false;
  /**
   * Filled for turned bullets only. After an upright one these are still the old points, so look
   * at `isTurned` first.
   */
  readonly corners = [0, 0, 0, 0, 0, 0, 0, 0];

  read(bullet: Bullet, isTurned: boolean): void {
    this.isTurned = isTurned;
    if (isTurned) {
      this.readCorners(bullet);
      return;
    }
    this.x = bullet.getCollisionPosX();
    this.y = bullet.getCollisionPosY();
    this.halfWidth = bullet.getBulletHarfWidth();
    this.halfHeight = bullet.getBulletHarfHeight();
  }

  private readCorners(bullet: Bullet): void {
    const { corners } = this;
    corners[0] = bullet.line1PosX;
    corners[1] = bullet.line1PosY;
    corners[2] = bullet.line2PosX;
    corners[3] = bullet.line2PosY;
    corners[4] = bullet.line3PosX;
    corners[5] = bullet.line3PosY;
    corners[6] = bullet.line4PosX;
    corners[7] = bullet.line4PosY;
    // The centre lies halfway between opposite corners.
    this.x = (corners[0] + corners[4]) / 2;
    this.y = (corners[1] + corners[5]) / 2;
    // The diagonal that reaches further bounds the box: corners (0, 0), (4, 3), (1, 7), (-3, 4)
    // reach 1 and 7 sideways, so `halfWidth` is 3.5.
    this.halfWidth = Math.max(Math.abs(corners[0] - corners[4]), Math.abs(corners[2] - corners[6])) / 2;
    this.halfHeight = Math.max(Math.abs(corners[1] - corners[5]), Math.abs(corners[3] - corners[7])) / 2;
  }
}
