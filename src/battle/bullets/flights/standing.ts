import { Skeleton } from '../../../engine/motion/skeleton.ts';
import type { Bullet } from '../bullet.ts';
import type { Flight } from './flight.ts';
import { aimAtTarget, lastFor, tick } from './motion.ts';

/** There for one frame: strikes and explosions. */
export const momentary: Flight = {
  reset(bullet) {
    bullet.leftFrames = 1;
    bullet.isActivation = true;
  },
  run(bullet) {
    bullet.leftFrames--;
  },
};

// Frost shoots up out of the ground and then stands.
const GROWS = 'VFX_Ice_Attkack01';
const STANDS = 'VFX_Ice_Attkack02';

function playFrost({ bulletNode }: Bullet): void {
  const skeleton = bulletNode.getComponent(Skeleton);
  if (!skeleton?.figure?.animations[GROWS]) return;
  skeleton.setAnimation(0, GROWS);
  skeleton.addAnimation(0, STANDS, true);
}

/** Bursts where its target is and hurts in every frame. */
export const burst: Flight = {
  reset(bullet) {
    lastFor(bullet);
    bullet.isActivation = true;
  },
  start(bullet) {
    aimAtTarget(bullet);
    bullet.setBulletPosion(bullet.endPosX, bullet.endPosY);
    playFrost(bullet);
  },
  run(bullet) {
    bullet.leftFrames--;
  },
};

/** Lies where it was let off. */
export const ground: Flight = {
  reset: lastFor,
  run(bullet) {
    tick(bullet);
    bullet.leftFrames--;
  },
};
