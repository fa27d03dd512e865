import type { Color } from '../../../src/engine/look/color.ts';
import { type CreatureLook, creature } from '../../figures/kit/creature.ts';
import { type FigurePlan, figures } from '../../figures/kit/figure.ts';
import { boxed, css, type Drawing, draw, folder, layers, pictures } from '../../pictures/draw/drawing.ts';
import { line, path } from '../../pictures/draw/shapes.ts';
import { emoji } from '../../pictures/draw/symbols.ts';
import { morning } from '../style.ts';
import { cast as cards } from '../tables/cast.ts';
import { closedEyes, closedLids, sleepMask } from './asleep.ts';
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
  /** In fights, the figure is mirrored to look to the right. */
  looksLeft?: true;
  /** The share of the symbol's height that is empty above a low animal. Its life bar lies there. */
  above?: number;
}

/**
 * Heads of all cards and whole enemies, by the name in the `figure` column of the tables. `bodies` has the cards' figures.
 */
const roles: Readonly<Record<string, Role>> = {
  princess: {
    without: [9, 10, 11, 12, 13],
    over: closedEyes(14.2),
    dyes: { '633589': 0x0f5560, '8b62bf': 0x1d8c88, '774aa6': 0x15737a, a17fd5: 0x8fe6d6 },
  },
  cook: { emoji: 'man-cook' },
  pilot: { emoji: 'woman-pilot' },
  farmer: { emoji: 'woman-farmer' },
  singer: { emoji: 'man-singer' },
  firefighter: { emoji: 'woman-firefighter' },
  superhero: { emoji: 'woman-superhero' },
  mage: { emoji: 'woman-mage' },
  elf: { emoji: 'woman-elf' },
  astronaut: { emoji: 'woman-astronaut' },
  vampire: { emoji: 'man-vampire' },
  ninja: {},
  detective: { emoji: 'woman-detective' },
  teacher: { emoji: 'woman-teacher' },
  builder: { emoji: 'construction-worker' },
  guard: {},
  lion: {},
  owl: {},
  penguin: {},
  panda: {},
  dragon: { emoji: 'dragon-face' },
  bear: {},
  rabbit: { emoji: 'rabbit-face' },
  unicorn: {},
  hamster: {},
  sloth: {},
  koala: {},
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
  hedgehog: { looksLeft: true, above: 0.25 },
  otter: {},
  frog: {},
  duck: { isMirrored: true },
  turtle: { weight: 1.6, looksLeft: true, above: 0.38 },
  snail: { weight: 2, looksLeft: true },
  crab: { above: 0.14 },
  lobster: {},
  squid: {},
  octopus: {},
  whale: { emoji: 'spouting-whale' },
  blowfish: { flies: 26, looksLeft: true },
  shark: { weight: 1.3, looksLeft: true },
  mosquito: { flies: 50, looksLeft: true },
  rooster: { isMirrored: true },
  goat: { isMirrored: true },
  clock: { emoji: 'alarm-clock' },
  coffee: { emoji: 'hot-beverage' },
  sun: { emoji: 'sun-with-face' },
  moon: { emoji: 'full-moon-face' },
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
  bodies[name] ?? {
    ...creature({ ...drawn(name, role, SIZE), density: 1.25 }, role),
    points: {
      front: [role.looksLeft ? -1 : 1, 0],
      top: [0, SIZE * (1 - (role.above ?? 0)) + (role.flies ?? 0)],
    },
  };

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
