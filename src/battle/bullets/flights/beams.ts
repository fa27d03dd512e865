/*
 * Moves the bullets that reach from a start point to an enemy or along a line, and that last for a
 * set number of frames. The flight objects hold no state: target, direction, beam end and
 * countdowns are all kept on the bullet. In a frame, run adjusts the geometry, lets hitInRhythm
 * decide on damage and takes one from leftFrames, though the chain link hits before it follows its
 * ends. The homing flights first replace a lost target, and end the bullet if there is no other.
 */
import { RADIANS } from '../../../engine/node/transform.ts';
import { atan2 } from '../../core/angles.ts';
import { MyTS } from '../../core/my-ts.ts';
import { Skill } from '../../core/named-skills.ts';
import type { Bullet } from '../bullet.ts';
import type { Flight } from './flight.ts';
import { aimedRadian, endBullet, hitInRhythm, requestTarget, setLifetime, TargetRequest } from './motion.ts';

/** The six rays turn clockwise, by this many degrees per frame. */
const RAYS_TURN = -0.2;

function hasLost({ targetAnimal }: Bullet): boolean {
  return !targetAnimal || targetAnimal.isDieComplete;
}

/**
 * turnTo only stores the direction, and turnView then applies it to the picture and the hit
 * rectangle, so the order matters.
 */
function aim(bullet: Bullet): void {
  bullet.turnTo(aimedRadian(bullet));
  bullet.turnView();
}

/** A ray from the muzzle that hits everything in its line. Some rays turn. */
export const beam: Flight = {
  reset: setLifetime,
  start: aim,
  run(bullet) {
    const { id } = bullet.bulletTabel;
    const speed = bullet.bulletTabel.getMoveSpeed();
    // Speed is in degrees per frame here, and 0 keeps the ray still. For the six rays the table's
    // speed only switches the turning on.
    if (speed !== 0) {
      const degrees = id === Skill.rays ? RAYS_TURN : speed;
      bullet.turnTo(bullet.bulletRadian + degrees * RADIANS);
      bullet.turnView();
    }
    hitInRhythm(bullet);
    bullet.leftFrames--;
  },
};

/** Homing: the end of the beam moves from target to target, and hits the enemy that it is on. */
export const focusBeam: Flight = {
  reset(bullet) {
    setLifetime(bullet);
    // Counts as arrived from the start, so the beam's end jumps to the first target instead of
    // travelling there from 0, 0.
    bullet.isArrive = true;
  },
  run(bullet) {
    if (hasLost(bullet)) {
      requestTarget(bullet, TargetRequest.target);
      bullet.isArrive = false;
    }
    // Read only after the request, which may have put another enemy or null here.
    const target = bullet.targetAnimal;
    if (!target) return endBullet(bullet);
    moveHead(bullet, target.getCollisionPosX(), target.getCollisionPosY());
    stretch(bullet);
    hitInRhythm(bullet);
    // The rhythm runs on while the end travels, but damage is held back until it is on the enemy.
    // The lifetime also runs on.
    bullet.isActivation &&= bullet.isArrive;
    bullet.leftFrames--;
  },
};

function moveHead(bullet: Bullet, x: number, y: number): void {
  const speed = bullet.bulletTabel.getMoveSpeed();
  const way = Math.hypot(x - bullet.curPosX, y - bullet.curPoxY);
  // Once arrived, the end sticks to its target however fast that moves. The last short way is
  // jumped, which prevents overshooting and a division by zero: 25 units at 10 per frame take
  // steps of 10, 10 and 5.
  if (bullet.isArrive || way <= speed) {
    bullet.isArrive = true;
    bullet.curPosX = x;
    bullet.curPoxY = y;
  } else {
    bullet.curPosX += ((x - bullet.curPosX) / way) * speed;
    bullet.curPoxY += ((y - bullet.curPoxY) / way) * speed;
  }
}

function stretch(bullet: Bullet): void {
  const { startPosX, startPosY, curPosX, curPoxY, bulletNode, otherEffect, isArrive } = bullet;
  bullet.turnTo(atan2(curPoxY - startPosY, curPosX - startPosX));
  bulletNode.angle = bullet.bulletAngle;
  bulletNode.setScale(Math.hypot(curPosX - startPosX, curPoxY - startPosY) / MyTS.type16LengthCorrect, 1);
  if (!otherEffect) return;
  otherEffect.active = isArrive;
  otherEffect.setPosition(curPosX - bullet.x, curPoxY - bullet.y);
}

/** One flash of the lightning chain, between two enemies or from the muzzle to an enemy. It follows both ends. */
export const chainLink: Flight = {
  reset(bullet) {
    setLifetime(bullet);
    bullet.isActivation = true;
  },
  run(bullet) {
    hitInRhythm(bullet);
    bullet.leftFrames--;
    const { startAnimal, targetAnimal, bulletTabel } = bullet;
    // The end points are copied only from living enemies, so an end whose enemy has died stays
    // where it last was.
    if (startAnimal && !startAnimal.isDieComplete) {
      bullet.startPosX = startAnimal.getCollisionPosX();
      bullet.startPosY = startAnimal.getCollisionPosY();
    }
    if (targetAnimal && !targetAnimal.isDieComplete) {
      bullet.endPosX = targetAnimal.getCollisionPosX();
      bullet.endPosY = targetAnimal.getCollisionPosY();
    }
    const x = bullet.endPosX - bullet.startPosX;
    const y = bullet.endPosY - bullet.startPosY;
    // Chosen so that the scaled width equals the distance: a width of 40 at table scale 1 needs 5
    // to span 200.
    bullet.battleScaleX = Math.hypot(x, y) / (bullet.bulletWidth * bulletTabel.getBulletScale());
    bullet.setPosition(bullet.startPosX, bullet.startPosY);
    bullet.turnTo(atan2(y, x));
    bullet.turnView();
    bullet.updateBulletScale();
  },
};

/** Homing: turns after its target, and looks for another one from time to time. */
export const flamethrower: Flight = {
  reset(bullet) {
    setLifetime(bullet);
    bullet.changeTargeLeftFrames = MyTS.changeTargeLeftFrames;
    bullet.isArrive = true;
  },
  start: aim,
  run(bullet) {
    // The countdown goes on below 0 while the flame turns, so reaching 0 asks just once. follow
    // sets it again on arrival.
    if (hasLost(bullet) || bullet.changeTargeLeftFrames === 0) {
      requestTarget(bullet, TargetRequest.target);
      bullet.isArrive = false;
    }
    if (!bullet.targetAnimal) return endBullet(bullet);
    follow(bullet);
    hitInRhythm(bullet);
    bullet.leftFrames--;
    bullet.changeTargeLeftFrames--;
  },
};

function follow(bullet: Bullet): void {
  const wanted = aimedRadian(bullet);
  const step = bullet.bulletTabel.getMoveSpeed() * RADIANS;
  const way = wanted - bullet.bulletRadian;
  // Within one step of the wanted direction the flame locks on and then follows without a limit.
  // From 45 to 135 degrees at 30 per frame it passes 75 and 105.
  if (!bullet.isArrive && Math.abs(way) < step) {
    bullet.changeTargeLeftFrames = MyTS.changeTargeLeftFrames;
    bullet.isArrive = true;
  }
  bullet.turnTo(bullet.isArrive ? wanted : bullet.bulletRadian + Math.sign(way) * step);
  bullet.turnView();
}
