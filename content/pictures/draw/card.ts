/*
 * Paints a wide landscape as the background of a card. Sky, light, two rows of hills, the subjects
 * and a darkening veil are stacked from back to front, clipped to rounded corners and laid over a
 * shadow and a border. The look supplies colours and subjects, while the name determines the seed
 * for the hills and the clip's id.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import { darker, lighter, palette } from '../../style.ts';
import { at, boxed, type Drawing, draw, gradient, plain } from './drawing.ts';
import { halo } from './glow.ts';
import { seededRandom } from './seeded-random.ts';
import { box, ellipse, path } from './shapes.ts';
import { emoji } from './symbols.ts';

const WIDTH = 700;
const HEIGHT = 280;

type Thing = readonly [thing: string | Drawing, x: number, foot: number, size: number];

export interface CardLook {
  sky: readonly [Color, Color];
  ground: Color;
  light: Color;
  things: readonly Thing[];
  /** Where the plain part for texts begins, as a share of the width. */
  calm?: number;
  /** Lets rows of the sky stretch, for cards of different heights. */
  grows?: boolean;
}

const drawn = (thing: string | Drawing, size: number): Drawing =>
  typeof thing === 'string'
    ? emoji(thing, size, { rim: 0.8 })
    : boxed(thing, size, size, { scale: size / thing.height });

/** Background of a card: a landscape with its subject on the left, and plain space for texts on the right. */
export function card(
  name: string,
  { sky, ground, light, things, calm: from = 0.3, grows }: CardLook,
): Drawing {
  // Names of equal length share a seed. Both rows of hills draw from the same sequence, so
  // swapping their calls changes their shapes.
  const roll = seededRandom(name.length * 977 + 5);
  const back = gradient([
    [0, sky[0]],
    [1, sky[1]],
  ]);
  const shape = { x: 4, y: 4, width: WIDTH - 8, height: HEIGHT - 12, radius: 30 };
  const hills = (top: number, color: Color) => {
    const points = Array.from(
      { length: 5 },
      (_, i) => `${i * 175 + 88} ${top - 34 + 68 * roll()} ${(i + 1) * 175} ${top}`,
    );
    return path(`M0 ${top} Q${points.join(' Q')} V${HEIGHT} H0 Z`, color);
  };
  // With the default of 0.3 the veil starts at x 210 and reaches 0.42 at x 420. A start above 0.7
  // would push the middle stop past the end.
  const calm = gradient(
    [
      [from, palette.shade, 0],
      [from + 0.3, palette.shade, 0.42],
      [1, palette.shade, 0.5],
    ],
    'right',
  );
  const clip = `card-${name}`;
  const inner =
    `${back.defs}<rect width="${WIDTH}" height="${HEIGHT}" fill="${back.paint}"/>` +
    at(halo(light, 420, 0.9), 150, 130) +
    hills(170, darker(sky[1], 0.3)) +
    hills(214, ground) +
    ellipse(150, 246, 190, 26, lighter(ground, 0.2), 0.5) +
    things
      .map(
        ([thing, x, foot, size]) =>
          ellipse(x, foot, size * 0.42, size * 0.1, palette.shade, 0.35) +
          at(drawn(thing, size), x, foot - size * 0.46),
      )
      .join('') +
    `${calm.defs}<rect width="${WIDTH}" height="${HEIGHT}" fill="${calm.paint}"/>`;
  const round = `<clipPath id="${clip}"><rect x="10" y="10" width="${WIDTH - 20}" height="${HEIGHT - 24}" rx="24"/></clipPath>`;
  const svg =
    box({ ...shape, y: 9 }, plain(palette.shade), 0, 0.35) +
    box(shape, plain(palette.ink)) +
    box(shape, plain(lighter(light, 0.35)), 3) +
    `${round}<g clip-path="url(#${clip})">${inner}</g>`;
  // Only the rows from 30 to 54 stretch, which lie above both rows of hills.
  return draw(WIDTH, HEIGHT, svg, { density: 1, ...(grows && { slice: [0, 30, 0, HEIGHT - 54] }) });
}
