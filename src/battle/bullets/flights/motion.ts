import { atan2 } from '../../core/angles.ts';
import { EventString, GameEvent } from '../../core/game-event.ts';
import { MyTS } from '../../core/my-ts.ts';
import type { Bullet } from '../bullet.ts';

/** What the event `PetLockTarget` requests. */
export const TargetRequest = {
  /** A target for a shooter. */
  shot: 1,
  /** A new target for a bullet. */
  target: 2,
  /** A new place for a bullet to fly to, where an enemy is. */
  place: 3,
} as const;

export function requestTarget(bullet: Bullet, mode: number): void {
  const { bulletTabel } = bullet;
  const range = bulletTabel.getChangeTargetRange();
  GameEvent.dispathEvent(EventString.PetLockTarget, 1, range, bulletTabel.attackType, mode, bullet);
}

/** Sets the end point of the flight to the target, or to the top edge if there is none. */
export function aimAtTarget(bullet: Bullet): void {
  const { targetAnimal } = bullet;
  bullet.endPosX = targetAnimal ? targetAnimal.getCollisionPosX() : bullet.startPosX;
  bullet.endPosY = targetAnimal ? targetAnimal.getCollisionPosY() : MyTS.rootHeight / 2;
}

/** Direction from the start point to the target. */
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

/** Share of its speed that a wheel or chariot keeps while it rolls over enemies. */
export const SPEED_OVER_ENEMIES = 0.4;

/** Moves the bullet toward its end point. True in the frame in which it arrives. */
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

/** Moves a bullet that covers `left` to `right` back between the sides of the field. True if it was beyond one. */
export function keepBetweenSides(bullet: Bullet, left: number, right: number): boolean {
  const side = MyTS.rootWidth / 2;
  const beyond = right > side ? right - side : left < -side ? left + side : 0;
  bullet.x -= beyond;
  return beyond !== 0;
}

/** Lasting bullets hit in their first frame, and then every `damageFrequency` frames. */
export function hitInRhythm(bullet: Bullet): void {
  bullet.isActivation = bullet.frames % bullet.bulletTabel.damageFrequency === 0;
  bullet.frames++;
}

export function setLifetime(bullet: Bullet): void {
  bullet.leftFrames = Math.max(1, bullet.bulletTabel.damageFrames);
}

/** Ends a lasting bullet that has no target left. */
export function endBullet(bullet: Bullet): void {
  bullet.isActivation = false;
  bullet.leftFrames = 0;
}
