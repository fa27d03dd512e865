import type { Color } from '../../../src/engine/look/color.ts';
import { backdrop } from '../common/backdrop.ts';
import { nodeWith, type Options } from '../kit/index.ts';

const figure = (name: string, autoplay: string, size: number, place: Options<'Skeleton'>) =>
  nodeWith(name, 'Skeleton', {
    figure: { asset: `login:scene/${name}` },
    autoplay,
    scaleX: size,
    scaleY: size,
    ...place,
  });

/** Tint of distant figures in the evening. */
const DUSK: Color = 0xb09ae0;

/** A figure on the hills behind the wall. Positions are relative to the middle of the battlements. */
const marching = (name: string, x: number, y: number, color = DUSK) =>
  figure(name, 'walk', 0.55, { x, y, color });

/** The start screen with moving figures: the wall, its defenders, and the monsters that approach. */
export const livingScene = () =>
  backdrop({
    isAlive: true,
    sky: [
      figure('stars', 'idle', 1, { hold: { top: 290, centerX: 0 } }),
      figure('bats', 'idle', 1, { hold: { bottom: 850, centerX: -150 } }),
    ],
    hills: [
      figure('phoenix', 'idle', 0.85, { x: 196, y: 400 }),
      marching('goblin', -346, 216),
      marching('ogre', -292, 208),
      marching('ghost', 176, 204),
      marching('pumpkin', 236, 238),
      marching('zombie', 296, 260),
      marching('goblin', 350, 266),
    ],
  });
