import type { Bullet } from '../bullet.ts';

/** How bullets of one collision type move, and in which frames they hit. `collision-types.ts` says when they end. */
export interface Flight {
  /** Sets the first values of a new bullet. */
  reset?(bullet: Bullet): void;
  /** Aims a bullet at its target when it starts. */
  start?(bullet: Bullet): void;
  run(bullet: Bullet): void;
}
