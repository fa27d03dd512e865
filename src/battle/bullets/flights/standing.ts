import { Skeleton } from '../../../engine/motion/skeleton.ts';
import type { Bullet } from '../bullet.ts';
import type { Flight } from './flight.ts';
import { aimAtTarget, hitInRhythm, setLifetime } from './motion.ts';

/** Strikes and explosions: they last for one frame. */
export const singleFrame: Flight = {
  reset(bullet) {
    bullet.leftFrames = 1;
    bullet.isActivation = true;
  },
  run(bullet) {
    bullet.leftFrames--;
  },
};

// Animations of frost: first it grows out of the ground, then it stands.
const GROWS = 'VFX_Ice_Attkack01';
const STANDS = 'VFX_Ice_Attkack02';

function playFrost({ bulletNode }: Bullet): void {
  const skeleton = bulletNode.getComponent(Skeleton);
  if (!skeleton?.figure?.animations[GROWS]) return;
  skeleton.setAnimation(0, GROWS);
  skeleton.addAnimation(0, STANDS, true);
}

/** Appears where its target is and hits in every frame. */
export const burst: Flight = {
  reset(bullet) {
    setLifetime(bullet);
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

/** An area that stays where it was released. */
export const ground: Flight = {
  reset: setLifetime,
  run(bullet) {
    hitInRhythm(bullet);
    bullet.leftFrames--;
  },
};
