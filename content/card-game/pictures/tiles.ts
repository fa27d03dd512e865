import type { Color } from '../../../src/engine/look/color.ts';
import { boxed, type Drawing, folder, pictures } from '../../pictures/draw/drawing.ts';
import { emoji } from '../../pictures/draw/symbols.ts';
import { darker, lighter, mix } from '../../style.ts';
import { morning } from '../style.ts';
import { key } from './draw/paper.ts';

const { ink, earth, earthDeep, grass } = morning;

/** By the modes that are walked on them. */
const grounds = { outing: grass, trial: 0xbfaef0, maze: 0xf4d08a } as const satisfies Record<string, Color>;
const HAZE = 0xcfe6ee;

/** A piece of land in the sky, with its soil below. */
const land = (color: Color, soil: Color, rim: Color): Drawing =>
  key({
    face: [lighter(color, 0.3), color],
    rim,
    lip: soil,
    edge: lighter(color, 0.65),
    radius: 22,
    height: 104,
    lipHeight: 20,
  });

/** Those within reach, and those that lie in the haze yet. */
export const tiles = pictures('card-game', {
  'place/outing': boxed(emoji('bus', 92, { rim: 0.8 }), 130, 96),
  ...folder(
    'land/',
    Object.fromEntries(
      Object.entries(grounds).flatMap(([name, color]) => [
        [name, land(color, earth, ink)],
        [
          `${name}-far`,
          land(mix(color, HAZE, 0.72), mix(earthDeep, HAZE, 0.7), mix(darker(color, 0.4), HAZE, 0.55)),
        ],
      ]),
    ),
  ),
});
