/*
 * Reads the length of clips, shows a chosen moment of them as a still, or plays them with a
 * callback at the end.
 */
import type { Animation } from '../../engine/motion/animation.ts';

/** Helpers to play a view's clips or show a certain moment of them. */
export const AnimationTools = {
  totalDuration: (animation: Animation, name: string): number => animation.clip(name)?.length ?? 0,

  goToAndStop(animation: Animation, name: string, seconds: number): void {
    animation.play(name);
    animation.stop();
    animation.time = seconds;
  },

  goToAndStopLastFrame(animation: Animation, name: string): void {
    // An unknown clip has a duration of 0, so the time becomes 0.
    AnimationTools.goToAndStop(animation, name, AnimationTools.totalDuration(animation, name));
  },

  playToEnd(animation: Animation, name: string, done?: (() => void) | null): void {
    // Registered before playing, and for one end only, so later plays don't call it again.
    if (done) animation.node.once('finished', done);
    animation.play(name);
  },
};
