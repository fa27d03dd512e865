import { MyTS } from '../core/my-ts.ts';

/** Walking speed in units per frame: forward, and backward without turning round. */
export interface Pace {
  forward: number;
  backward: number;
}

/** 1: faces left, -1: faces right. */
export type Facing = 1 | -1;

interface Step {
  x: number;
  facing: Facing;
}

/** Where the character's shots start, beside its body. */
export function muzzleX(x: number, facing: Facing): number {
  return x - MyTS.roleBulletInitPosX * facing;
}

/**
 * A step that brings the character's shots under the target. If the target is just behind them, the character steps
 * back without turning round.
 */
export function walkUnder(targetX: number, x: number, facing: Facing, pace: Pace): Step {
  const ahead = -facing;
  const way = (targetX - muzzleX(x, facing)) * ahead;
  const isBehindBack = (targetX - x) * ahead < -MyTS.roleBulletInitPosX;
  const step = way > 0 ? ahead * pace.forward : -ahead * (isBehindBack ? pace.forward : pace.backward);
  const turned = way <= 0 && isBehindBack ? (-facing as Facing) : facing;
  const left = targetX - muzzleX(x, turned);
  return { x: x + (Math.abs(left) <= Math.abs(step) ? left : step), facing: turned };
}

/** A step toward the player's finger, which is `way` units to the side. The character stays within the field. */
export function walkAlong(way: number, x: number, facing: Facing, pace: Pace): Step {
  const isAhead = way * facing < 0;
  const turns = !isAhead && Math.abs(way) > pace.backward;
  const speed = isAhead || turns ? pace.forward : pace.backward;
  const step = Math.sign(way) * Math.min(speed, Math.abs(way));
  const side = MyTS.rootWidth / 2;
  return { x: Math.max(-side, Math.min(side, x + step)), facing: turns ? (-facing as Facing) : facing };
}
