import { atan2 } from '../../core/angles.ts';
import { EventString, GameEvent } from '../../core/game-event.ts';
import { MyTS } from '../../core/my-ts.ts';
import type { Bullet } from '../bullet.ts';

/** What is asked for with `PetLockTarget`. */
export const Lock = {
  /** A shooter's target. */
  shot: 1,
  /** Another target for a bullet. */
  target: 2,
  /** Another place for it to go to, where an enemy is. */
  place: 3,
} as const;

export function askForTarget(bullet: Bullet, mode: number): void {
  const { bulletTabel } = bullet;
  const range = bulletTabel.getChangeTargetRange();
  GameEvent.dispathEvent(EventString.PetLockTarget, 1, range, bulletTabel.attackType, mode, bullet);
}

/** Straight up when there is nobody to aim at. */
export function aimAtTarget(bullet: Bullet): void {
  const { targetAnimal } = bullet;
  bullet.endPosX = targetAnimal ? targetAnimal.getCollisionPosX() : bullet.startPosX;
  bullet.endPosY = targetAnimal ? targetAnimal.getCollisionPosY() : MyTS.rootHeight / 2;
}

/** From the start point to the target. */
export function aimedRadian(bullet: Bullet): number {
  aimAtTarget(bullet);
  return atan2(bullet.endPosY - bullet.startPosY, bullet.endPosX - bullet.startPosX);
}

export function flyUp(bullet: Bullet): void {
  bullet.speedX = 0;
  bullet.speedY = bullet.bulletTabel.getMoveSpeed();
}

export function move(bullet: Bullet, share = 1): void {
  bullet.setPosition(bullet.x + bullet.speedX * share, bullet.y + bullet.speedY * share);
}

/** Bullets that roll over enemies are held up by them. */
export const HELD_UP = 0.4;

/** True in the frame in which it gets there. */
export function moveToEnd(bullet: Bullet): boolean {
  const wayX = Math.abs(bullet.getCollisionPosX() - bullet.endPosX);
  const wayY = Math.abs(bullet.getCollisionPosY() - bullet.endPosY);
  if (wayX - Math.abs(bullet.speedX) < 0.1 && wayY - Math.abs(bullet.speedY) < 0.1) {
    bullet.setBulletPosion(bullet.endPosX, bullet.endPosY);
    return true;
  }
  move(bullet);
  return false;
}

/** Brings a bullet that reaches from `left` to `right` back between the sides; true when it was beyond one. */
export function keepBetweenSides(bullet: Bullet, left: number, right: number): boolean {
  const side = MyTS.rootWidth / 2;
  const beyond = right > side ? right - side : left < -side ? left + side : 0;
  bullet.x -= beyond;
  return beyond !== 0;
}

/** What lasts hurts in its first frame and then once in a while. */
export function tick(bullet: Bullet): void {
  bullet.isActivation = bullet.frames % bullet.bulletTabel.damageFrequency === 0;
  bullet.frames++;
}

export function lastFor(bullet: Bullet): void {
  bullet.leftFrames = Math.max(1, bullet.bulletTabel.damageFrames);
}

/** Ends a bullet that has nobody left to hurt. */
export function endLasting(bullet: Bullet): void {
  bullet.isActivation = false;
  bullet.leftFrames = 0;
}
