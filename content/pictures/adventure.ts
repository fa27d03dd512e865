import type { Color } from '../../src/engine/look/color.ts';
import { darker, lighter, palette } from '../style.ts';
import { at, type Drawing, draw, folder, gradient, pictures, plain } from './draw/drawing.ts';
import { halo } from './draw/glow.ts';
import { box, ellipse, line, path } from './draw/shapes.ts';
import { emoji } from './draw/symbols.ts';
import { dice } from './scenes.ts';

const WIDTH = 700;
const HEIGHT = 280;

type Thing = readonly [name: string, x: number, foot: number, size: number];

interface Land {
  sky: readonly [Color, Color];
  ground: Color;
  light: Color;
  things: readonly Thing[];
}

/** A country behind a card: what it is about stands at the left, the rest is calm for texts. */
function card(name: string, { sky, ground, light, things }: Land, seed: number): Drawing {
  const roll = dice(seed * 977 + 5);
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
  const calm = gradient(
    [
      [0.3, palette.shade, 0],
      [0.6, palette.shade, 0.42],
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
          at(emoji(thing, size, { rim: 0.8 }), x, foot - size * 0.46),
      )
      .join('') +
    `${calm.defs}<rect width="${WIDTH}" height="${HEIGHT}" fill="${calm.paint}"/>`;
  const round = `<clipPath id="${clip}"><rect x="10" y="10" width="${WIDTH - 20}" height="${HEIGHT - 24}" rx="24"/></clipPath>`;
  const svg =
    box({ ...shape, y: 9 }, plain(palette.shade), 0, 0.35) +
    box(shape, plain(palette.ink)) +
    box(shape, plain(lighter(light, 0.35)), 3) +
    `${round}<g clip-path="url(#${clip})">${inner}</g>` +
    line(`M36 14 H${WIDTH - 36}`, 0xffffff, 4, 0.35);
  return draw(WIDTH, HEIGHT, svg, { density: 1.2 });
}

const LANDS: Record<string, Land> = {
  abyss: {
    sky: [0x17112e, 0x4b2a7c],
    ground: 0x35285f,
    light: 0xb478ff,
    things: [
      ['crystal-ball', 62, 216, 84],
      ['skull', 246, 222, 76],
      ['ghost', 150, 240, 150],
    ],
  },
  mutation: {
    sky: [0x123c3a, 0x3f8a52],
    ground: 0x2f6a45,
    light: 0x9dff7a,
    things: [
      ['alembic', 60, 220, 92],
      ['dna', 248, 214, 88],
      ['ogre', 152, 242, 148],
    ],
  },
  worldBoss: {
    sky: [0x3a1530, 0xd2583a],
    ground: 0x6a3436,
    light: 0xff9a4d,
    things: [
      ['volcano', 58, 206, 110],
      ['rock', 250, 232, 76],
      ['moai', 154, 246, 172],
    ],
  },
  maze: {
    sky: [0x1f3a5c, 0x5a93b8],
    ground: 0x3c7a5c,
    light: 0xbdf0ff,
    things: [
      ['evergreen-tree', 58, 214, 112],
      ['evergreen-tree', 248, 214, 112],
      ['compass', 152, 236, 136],
    ],
  },
  freeMode: {
    sky: [0x5a3a6a, 0xf0a060],
    ground: 0xc08a54,
    light: 0xffe08a,
    things: [
      ['amphora', 58, 224, 88],
      ['triangular-flag', 252, 216, 96],
      ['crossed-swords', 152, 236, 146],
    ],
  },
};

/** The side battles, as cards. */
export const adventure = pictures(
  'ui',
  folder(
    'adventure/',
    Object.fromEntries(Object.entries(LANDS).map(([name, land], i) => [name, card(name, land, i + 1)])),
  ),
);
