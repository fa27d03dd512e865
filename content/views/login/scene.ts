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

/** Far away they have the evening's colour. */
const DUSK: Color = 0xb09ae0;

/** On the crest behind the wall; places count from the middle of the battlements. */
const marching = (name: string, x: number, y: number, color = DUSK) =>
  figure(name, 'walk', 0.55, { x, y, color });

/** The first picture comes to life: the wall, those who hold it, and those who want to get over it. */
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
