import type { Bullet } from '../bullet.ts';

/** How bullets of one collision type fly, hurt and end. */
export interface Flight {
  /** Values that a new bullet begins with. */
  reset?(bullet: Bullet): void;
  /** Its first step, for a bullet that finds its own way to its target. */
  start?(bullet: Bullet): void;
  run(bullet: Bullet): void;
}
