import type { Color } from '../../../src/engine/look/color.ts';
import { type Drawing, draw, folder, gradient, layers, pictures } from '../../pictures/draw/drawing.ts';
import { box, circle, ellipse } from '../../pictures/draw/shapes.ts';
import { emoji, sign } from '../../pictures/draw/symbols.ts';
import { darker, lighter } from '../../style.ts';
import { morning, races } from '../style.ts';
import { buffs } from '../tables/buffs.ts';

const { ink, gold, paper } = morning;
const HELP = 0x3f9f4e;
const HARM = 0xd9523f;

/** A sign on a coloured coin. */
const coin = (name: string, color: Color, size = 84): Drawing => {
  const [middle, radius] = [size / 2, size / 2 - 1];
  const shine = gradient([
    [0, lighter(color, 0.25)],
    [1, darker(color, 0.12)],
  ]);
  const disc = `${shine.defs}<circle cx="${middle}" cy="${middle}" r="${radius * 0.82}" fill="${shine.paint}"/>`;
  const face = circle(middle, middle, radius, ink) + circle(middle, middle, radius * 0.93, gold) + disc;
  return layers(draw(size, size, face), sign(name, size * 0.56, paper, darker(color, 0.5)));
};

/** A sign on a small square, for rows of many. */
const badge = (name: string, color: Color): Drawing => {
  const shape = { x: 1, y: 1, width: 42, height: 42, radius: 11 };
  const face =
    box(shape, { defs: '', paint: '#3b2438' }) +
    box(
      shape,
      gradient([
        [0, lighter(color, 0.2)],
        [1, color],
      ]),
      3,
    );
  return layers(draw(44, 44, face), sign(name, 32, 0xffffff));
};

const each = (names: string, make: (name: string) => Drawing, start = 1) =>
  Object.fromEntries(names.split(' ').map((name, i) => [i + start, make(name)]));

/** Colours of the roles, in the order of `CardRole`. */
const ROLE_COLORS = [0x3d7fc4, 0xd9563f, 0x8a57c9, 0x3f9f4e] as const;
const JOB_SIGNS = ['checked-shield', 'crossed-swords', 'megaphone', 'heart-plus'] as const;
/** Signs of each role's talents, in the order of the tables. */
const TALENTS = [
  'bear-head checked-shield pillow stone-wall',
  'biceps bullseye fist rally-the-troops',
  'megaphone sprint fist ringing-bell',
  'cook hot-meal fist meal',
] as const;

// Each kind of sign has texture pages of its own, because few screens show several kinds.

export const jobSigns = pictures(
  'card-game',
  folder('job/', Object.fromEntries(JOB_SIGNS.map((name, i) => [i + 1, coin(name, ROLE_COLORS[i]!, 64)]))),
);

export const skills = pictures('card-game', {
  ...folder(
    'skill/',
    each('punch flame high-five sparkles', (name) => coin(name, 0x21808a)),
  ),
  ...folder(
    'talent/',
    Object.assign(
      {},
      ...TALENTS.map((names, i) => each(names, (name) => coin(name, ROLE_COLORS[i]!), 10 * i + 11)),
    ),
  ),
});

export const buffSigns = pictures(
  'card-game',
  folder(
    'buff/',
    Object.fromEntries(
      Object.values(buffs).map((buff) => [buff.icon, badge(buff.icon, 'isHarm' in buff ? HARM : HELP)]),
    ),
  ),
);

export const ranks = pictures('card-game', {
  ...folder(
    'rank/',
    each('1st-place-medal 2nd-place-medal 3rd-place-medal', (name) => emoji(name, 64)),
  ),
  // Signs of the VIP ranks, three or four in each colour
  ...folder(
    'military/',
    Object.fromEntries(
      'pillow bed slippers rank-1 rank-2 rank-3 star-medal medal laurel-crown sunrise'
        .split(' ')
        .map((name, i) => [
          i + 1,
          coin(name, [0x8a93a8, 0x3d7fc4, 0x8a57c9, 0xe07b2a][Math.floor(i / 3)]!, 64),
        ]),
    ),
  ),
});

/** The platform below a card, in the colour of its race. */
function platform(color: Color): Drawing {
  const top = gradient([
    [0, lighter(color, 0.75)],
    [1, lighter(color, 0.45)],
  ]);
  const side = `<path d="M3 58 V92 A217 54 0 0 0 437 92 V58 Z" fill="#3b2438"/><path d="M9 62 V91 A211 48 0 0 0 431 91 V62 Z" fill="#d9b98d"/>`;
  const face = `${top.defs}<ellipse cx="220" cy="56" rx="198" ry="43" fill="${top.paint}"/>`;
  return draw(440, 150, side + ellipse(220, 58, 217, 54, ink) + ellipse(220, 57, 210, 49, gold) + face, {
    density: 1.5,
  });
}

/** The light behind a card, in the colour of its race. */
function light(color: Color): Drawing {
  const glow = gradient(
    [
      [0, lighter(color, 0.6), 0.9],
      [0.5, lighter(color, 0.4), 0.45],
      [1, lighter(color, 0.4), 0],
    ],
    'round',
  );
  return draw(750, 750, `${glow.defs}<circle cx="375" cy="375" r="375" fill="${glow.paint}"/>`, {
    density: 0.4,
  });
}

export const homelands = races.map((color, i) =>
  pictures('card-game', {
    [`race/platform${i + 1}`]: platform(color),
    [`race/back${i + 1}`]: light(color),
  }),
);
