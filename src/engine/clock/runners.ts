import { clock, type Phase } from './clock.ts';

export interface Runner {
  run(seconds: number): void;
}

/** A set of objects that the phase runs in every frame, in the order in which they were added. */
export function runnersOf(phase: Phase): Set<Runner> {
  const runners = new Set<Runner>();
  clock.on(phase, (seconds) => {
    for (const runner of runners) {
      try {
        runner.run(seconds);
      } catch (error) {
        console.error(phase, error);
      }
    }
  });
  return runners;
}

/**
 * Skeletons, animation clips and sounds. They share one set, so that their end events come in the same order on every
 * device.
 */
export const playback = runnersOf('skeletons');
