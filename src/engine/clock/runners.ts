import { clock, type Phase } from './clock.ts';

export interface Runner {
  run(seconds: number): void;
}

/** Those that one phase moves on in each frame, in the order in which they joined. */
export function runnersIn(phase: Phase): Set<Runner> {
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

/** Skeletons, clips and sounds: one list, so that their events come in one order wherever the game runs. */
export const players = runnersIn('skeletons');
