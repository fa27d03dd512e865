import type { Color } from '../../../src/engine/look/color.ts';
import { type CreatureLook, creature } from '../../figures/kit/creature.ts';
import { type FigurePlan, figures } from '../../figures/kit/figure.ts';
import { boxed, css, type Drawing, draw, folder, layers, pictures } from '../../pictures/draw/drawing.ts';
import { circle, line, path } from '../../pictures/draw/shapes.ts';
import { emoji } from '../../pictures/draw/symbols.ts';
import { morning } from '../style.ts';
import { cast as cards } from '../tables/cast.ts';
import { closedLids, sleepMask } from './asleep.ts';
import { bodies } from './bodies/index.ts';

/** Largest size of a figure, on the home screen and on a card's own page. Cards show it at a third of this. */
const SIZE = 380;
const FACE = 150;

interface Role extends CreatureLook {
  /** The symbol that the figure is drawn from. By default, it has the figure's name. */
  emoji?: string;
  without?: readonly number[];
  /** Replacement colours for parts of the symbol, by their original colour. */
  dyes?: Readonly<Record<string, Color>>;
  /** SVG to draw over the symbol, in a square of 32. */
  over?: string;
  /** Makes the figure look to the right. Otherwise the speech bubble on the home screen would cover its face. */
  isMirrored?: true;
}

/** Closed eyes with red cheeks. */
const asleep = (y: number): string =>
  line(`M11.9 ${y} q1.6 1.5 3.2 0 M16.9 ${y} q1.6 1.5 3.2 0`, 0x4a2418, 0.75) +
  circle(11.9, y + 2.3, 1.1, 0xff7a5c, 0.45) +
  circle(20.1, y + 2.3, 1.1, 0xff7a5c, 0.45);

const SKIN_SHOES = 0x7a4a35;

/** All cards and enemies, by the name in the `figure` column of the tables. */
const roles: Readonly<Record<string, Role>> = {
  princess: {
    without: [9, 10, 11, 12, 13],
    over: asleep(14.2),
    dyes: { '633589': 0x0f5560, '8b62bf': 0x1d8c88, '774aa6': 0x15737a, a17fd5: 0x8fe6d6 },
    feet: 0x0f5560,
  },
  cook: { emoji: 'man-cook', feet: 0x5b3f2e },
  pilot: { emoji: 'woman-pilot', feet: 0x2b1f3a },
  farmer: { emoji: 'woman-farmer', feet: SKIN_SHOES },
  singer: { emoji: 'man-singer', feet: 0x321b41 },
  firefighter: { emoji: 'woman-firefighter', feet: 0x8f1733 },
  superhero: { emoji: 'woman-superhero', feet: 0xd0381a },
  mage: { emoji: 'woman-mage', feet: 0x0074ba },
  elf: { emoji: 'woman-elf', feet: SKIN_SHOES },
  astronaut: { emoji: 'woman-astronaut', feet: 0xb9bfcc },
  vampire: { emoji: 'man-vampire', feet: 0x321b41 },
  ninja: { feet: 0x321b41 },
  detective: { emoji: 'woman-detective', feet: 0x4a3326 },
  teacher: { emoji: 'woman-teacher', feet: 0x4a3326 },
  builder: { emoji: 'construction-worker', feet: 0x5b3f2e },
  guard: { feet: 0x2b1f3a },
  lion: { feet: 0xf0a02e },
  owl: { flies: 26 },
  penguin: {},
  panda: { feet: 0x3d3a4a },
  dragon: { emoji: 'dragon-face', feet: 0x00a35c },
  bear: { feet: 0x8a5a3c },
  rabbit: { emoji: 'rabbit-face', feet: 0xb9b2c4 },
  unicorn: { feet: 0xb8a7e8 },
  hamster: { feet: 0xd98a4a },
  sloth: { weight: 1.8 },
  koala: { feet: 0x7d7a86, weight: 1.4 },
  /** The sleeping shopkeeper. */
  shopkeeper: {
    emoji: 'koala',
    without: [2],
    over:
      path('M16 16a4 4 0 0 0-4 4v2a4 4 0 0 0 8 0v-2a4 4 0 0 0-4-4', 0x1c1c1c) +
      line('M7.6 17.2 q2.2 2 4.2 0 M20.2 17.2 q2 2 4.2 0', 0x1c1c1c, 0.9),
    feet: 0x7d7a86,
    weight: 2,
  },
  hedgehog: {},
  otter: { weight: 1.2 },
  frog: { feet: 0x22b866 },
  duck: { isMirrored: true },
  turtle: { weight: 1.6 },
  snail: { weight: 2 },
  crab: {},
  lobster: {},
  squid: {},
  octopus: {},
  whale: { emoji: 'spouting-whale', weight: 1.5 },
  blowfish: { flies: 26 },
  shark: { weight: 1.3 },
  mosquito: { flies: 50 },
  rooster: { weight: 0.8, isMirrored: true },
  goat: { isMirrored: true },
  clock: { emoji: 'alarm-clock', feet: 0xc02a2a, weight: 0.7 },
  coffee: { emoji: 'hot-beverage', feet: 0x8a8f9c },
  sun: { emoji: 'sun-with-face', flies: 40 },
  moon: { emoji: 'full-moon-face', flies: 40 },
};

function drawn(
  name: string,
  { emoji: icon = name, without, dyes = {}, over = '', isMirrored }: Role,
  size: number,
): Drawing {
  const rim = size > FACE ? 0.8 : 1;
  let { svg } = emoji(icon, size, { rim, without });
  for (const [from, to] of Object.entries(dyes)) svg = svg.replaceAll(`#${from}`, css(to));
  const scale = size / (32 + rim * 2);
  const whole = `${svg}<g transform="scale(${scale}) translate(${rim} ${rim})">${over}</g>`;
  return draw(size, size, isMirrored ? `<g transform="matrix(-1 0 0 1 ${size} 0)">${whole}</g>` : whole);
}

const figureOf = (name: string, role: Role): FigurePlan =>
  bodies[name] ?? creature({ ...drawn(name, role, SIZE), density: 1.25 }, role);

/** Each figure has a texture page of its own, because a screen shows few of them. */
export const cast = Object.entries({ ...roles, fox: {} }).map(([name, role]) =>
  figures('card-game', { [`figure/${name}`]: figureOf(name, role) }),
);

function face(name: string, size = FACE): Drawing {
  const role = roles[name];
  return role ? drawn(name, role, size) : emoji(name, size, { rim: 1, rimColor: morning.ink });
}

/** Portraits for cards and lists. */
export const faces = pictures(
  'card-game',
  folder(
    'face/',
    Object.fromEntries([...Object.keys(roles), 'fox'].map((name) => [name, { ...face(name), density: 1.6 }])),
  ),
);

/** Sleeping figures for places. */
export const sleepers = pictures(
  'card-game',
  folder(
    'asleep/',
    Object.fromEntries(
      Object.entries({ ...roles, fox: {} }).map(([name, role]: [string, Role]) => {
        const over = (role.over ?? '') + closedLids(role.emoji ?? name);
        return [name, { ...drawn(name, { ...role, over }, 110), density: 1.3 }];
      }),
    ),
  ),
);

const CLOTHS = [0x3b6ea5, 0xa8486a, 0x3f8a4f, 0x7a55b5];

/** Cards in bed, with sleep masks. */
export const inBed = pictures(
  'card-game',
  folder(
    'masked/',
    Object.fromEntries(
      Object.values(cards).map(({ figure }, i) => {
        const role: Role = roles[figure] ?? {};
        const over = sleepMask(role.emoji ?? figure, CLOTHS[i % CLOTHS.length]!);
        return [figure, { ...drawn(figure, { ...role, over }, 140), density: 1.3 }];
      }),
    ),
  ),
);

/** Size of the pictures of pieces. */
const PIECE_SIZE = 96;

/** Pictures of a card's pieces, or of its core's pieces: the card's portrait with a sign. */
const pieceImages = (sign: string): Record<string, Drawing> => {
  const corner = boxed(emoji(sign, 50, { rim: 1.8 }), PIECE_SIZE, PIECE_SIZE, { x: -23, y: 23 });
  return Object.fromEntries(
    Object.values(cards).map(({ figure }) => [
      figure,
      { ...layers(face(figure, PIECE_SIZE), corner), density: 1.3 },
    ]),
  );
};

export const cardPieces = pictures('card-game', {
  ...folder('piece/', pieceImages('puzzle-piece')),
  ...folder('part/', pieceImages('gear')),
});
