/*
 * Draws the buttons and places of the home screen. Most are single symbols, centred in a box of a
 * common size; the others are composed here from small cards, faces or an island with objects.
 * `miniCard` returns a finished drawing that `fan` then turns and stacks. In the lists of cards
 * and faces, later entries lie in front of earlier ones.
 */
import {
  at,
  boxed,
  css,
  type Drawing,
  draw,
  folder,
  gradient,
  layers,
  pictures,
} from '../../pictures/draw/drawing.ts';
import { circle, line, path } from '../../pictures/draw/shapes.ts';
import { emoji } from '../../pictures/draw/symbols.ts';
import { lighter } from '../../style.ts';
import { morning, rarities } from '../style.ts';
import { island, type Thing } from './draw/land.ts';

const { ink } = morning;

/** The gate that leads back to the live game. Behind it is the night. */
function gate(): Drawing {
  // Widens the arch at the sides and top while its foot stays at y = 132. Filling `arch(2)` over
  // the ink stroke of `arch(0)` leaves an outline of about 4.
  const arch = (grow: number) =>
    `M${14 - grow} 132 V${58} Q${14 - grow} ${10 - grow} 58 ${10 - grow} Q${102 + grow} ${10 - grow} ${102 + grow} 58 V132 Z`;
  const night = gradient([
    [0, 0x2a1d55],
    [1, 0x7f4f9e],
  ]);
  // Short joints on both pillars. They end at x = 23 and begin again at 93, just outside the
  // opening, which spans about 24.6 to 91.4 after scaling.
  const bricks = [
    [8, 108, 15],
    [8, 84, 15],
    [8, 60, 15],
    [93, 108, 15],
    [93, 84, 15],
    [93, 60, 15],
  ].map(([x, y, width]) => line(`M${x} ${y} h${width}`, ink, 2.5, 0.7));
  const joints = ['M22 32 l9 8', 'M44 14 l4 11', 'M72 14 l-4 11', 'M94 32 l-9 8'].map((d) =>
    line(d, ink, 2.5, 0.7),
  );
  // Battlements along the foot of the opening, from x = 24 to 92, so that they span its full
  // width.
  const wall = 'M24 132 V104 h10 v8 h10 v-8 h10 v8 h10 v-8 h10 v8 h10 v-8 h8 v28 Z';
  const stars = [
    [44, 44],
    [50, 68],
    [38, 60],
    [62, 34],
  ].map(([x, y]) => circle(x!, y!, 1.8, 0xffffff));
  // The opening is the same arch, scaled around the middle of its foot at 58, 132, so it stays on
  // the ground. Stars, moon and battlements aren't clipped; their coordinates have to lie within
  // the opening.
  const svg =
    line(arch(0), ink, 12) +
    path(arch(2), 0xc9714a) +
    bricks.join('') +
    joints.join('') +
    `<g transform="translate(58 132) scale(0.76 0.82) translate(-58 -132)">${line(arch(0), ink, 6)}${night.defs}<path d="${arch(0)}" fill="${night.paint}"/></g>` +
    stars.join('') +
    path('M74 44 a14 14 0 1 0 13 20 a12 12 0 0 1 -13 -20', 0xfff0c2) +
    path(wall, 0x2b1d4a);
  return draw(116, 138, svg);
}

/** A small card with a portrait: `miniCard('fox', 3)`. */
export function miniCard(face: string, rarity: 1 | 2 | 3, size = 100): Drawing {
  const color = rarities[rarity];
  // One layer of the card, shrunk by `inset` on all four sides. An inset of 10 gives a field of 48
  // by 76 at 12, 12.
  const rect = (inset: number, fill: string, radius: number) =>
    `<rect x="${2 + inset}" y="${2 + inset}" width="${68 - 2 * inset}" height="${96 - 2 * inset}" rx="${radius}" fill="${fill}"/>`;
  const svg =
    rect(0, css(ink), 12) +
    rect(3.5, css(lighter(color, 0.2)), 9) +
    rect(10, '#fffaf0', 5) +
    at(emoji(face, 46, { rim: 0.9 }), 36, 48);
  // The card is always drawn at 72 by 100 and scaled afterwards, so `size` is its height: 112
  // gives a width of about 80.6.
  return boxed(draw(72, 100, svg), 72 * (size / 100), size, { scale: size / 100 });
}

/**
 * Entries hold a drawing, the x and y of its middle, and its turn in degrees. The order matters
 * where cards overlap: put the one that should lie on top last.
 */
const fan = (width: number, height: number, cards: readonly (readonly [Drawing, number, number, number])[]) =>
  draw(width, height, cards.map(([card, x, y, turn]) => at(card, x, y, { turn })).join(''));

/** The castle on the button for the next fight. */
const NEXT: readonly Thing[] = [
  ['evergreen-tree', 120, 124, 130],
  ['castle', 330, 108, 290],
  ['triangular-flag', 520, 118, 120],
];

/**
 * Takes name, x, y and size per face. The canvas of 130 by 96 equals the box of the other large
 * places, so the team's picture lines up with them.
 */
const group = (...faces: readonly (readonly [string, number, number, number])[]): Drawing =>
  draw(130, 96, faces.map(([name, x, y, size]) => at(emoji(name, size, { rim: 1 }), x, y)).join(''));

/** Objects on the island, around the figure that it shows. */
const GARDEN: readonly Thing[] = [
  ['deciduous-tree', 84, 70, 118],
  ['mushroom', 64, 106, 44],
  ['tulip', 124, 128, 44],
  ['sunflower', 516, 84, 76],
  ['tulip', 552, 98, 46],
  ['baby-chick', 474, 132, 56],
];

/**
 * The `place/` pictures come in two sizes, 130 by 96 for the large ones and 60 for the small ones.
 * Boxing the symbols gives them equal outer measures although the symbols themselves are smaller.
 */
export const home = pictures('card-game', {
  ...folder('home/', {
    gate: gate(),
    island: island({ width: 600, isNear: true, hasPlace: true, things: GARDEN }),
    dice: boxed(emoji('game-die', 84, { rim: 0.8 }), 96),
    next: island({ width: 196, isNear: true, density: 2, things: NEXT }),
    draws: fan(200, 132, [
      [miniCard('panda', 1, 112), 44, 78, -13],
      [miniCard('owl', 2, 112), 156, 78, 13],
      [miniCard('unicorn', 3, 124), 100, 66, 0],
    ]),
  }),
  ...folder('place/', {
    cards: fan(130, 96, [
      [miniCard('bear', 2, 84), 42, 50, -12],
      [miniCard('fox', 3, 84), 88, 48, 9],
    ]),
    team: group(['owl', 28, 44, 56], ['rabbit-face', 102, 44, 56], ['panda', 65, 54, 76]),
    camp: layers(boxed(emoji('camping', 96, { rim: 0.8 }), 130, 96)),
    shelter: boxed(emoji('house', 92, { rim: 0.8 }), 130, 96),
    bag: boxed(emoji('backpack', 92, { rim: 0.8 }), 130, 96),
    exchange: boxed(emoji('handshake', 92, { rim: 0.8 }), 130, 96),
    festival: boxed(emoji('ferris-wheel', 92, { rim: 0.8 }), 130, 96),
    daily: boxed(emoji('tear-off-calendar', 56), 60),
    events: boxed(emoji('wrapped-gift', 56), 60),
    tasks: boxed(emoji('clipboard', 56), 60),
    shop: boxed(emoji('shopping-bags', 56), 60),
    boss: boxed(emoji('bear', 56), 60),
    exam: boxed(emoji('open-book', 56), 60),
    run: boxed(emoji('running-shoe', 56), 60),
  }),
});
