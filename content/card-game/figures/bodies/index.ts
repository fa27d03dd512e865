import type { FigurePlan } from '../../../figures/kit/figure.ts';
import { clock } from './clock.ts';
import { dragon } from './dragon.ts';
import { fox } from './fox.ts';
import { lion } from './lion.ts';
import { moon } from './moon.ts';
import { panda } from './panda.ts';
import { unicorn } from './unicorn.ts';

/** Figures of cards, whose poses and props tell their jokes. Portraits show their heads (`cast.ts`). */
export const bodies: Readonly<Record<string, FigurePlan>> = {
  clock,
  dragon,
  fox,
  lion,
  moon,
  panda,
  unicorn,
};
