/*
 * Draws the parts of a lucky wheel and a set of playing cards, and lists them in two tables for
 * `ui`. The wheel is computed: `spot` turns a share of the circle into coordinates, from which
 * `disc` builds fields and bulbs. The cards share `face` for their frame, so that backs and front
 * match. Some drawings are constants made while the module loads, so the constants and arrow
 * functions they use must stand above them.
 */
import type { Color } from '../../src/engine/look/color.ts';
import { darker, lighter, palette } from '../style.ts';
import { at, type Drawing, draw, folder, gradient, pictures, plain } from './draw/drawing.ts';
import { halo } from './draw/glow.ts';
import { box, circle, ellipse, line, path } from './draw/shapes.ts';
import { emoji, sign } from './draw/symbols.ts';

const { ink, gold, red } = palette;

/**
 * A multiple of 4 lets the four field colors close the circle without two equal neighbors: field
 * 11 has the last color and field 0 the first.
 */
const CELLS = 12;
const DISC = 700;
const M = DISC / 2;

/** A point on the wheel. `turn` is its rotation from the top, clockwise, as a share of the circle. */
const spot = (turn: number, r: number): string =>
  `${(M + r * Math.sin(2 * Math.PI * turn)).toFixed(1)} ${(M - r * Math.cos(2 * Math.PI * turn)).toFixed(1)}`;

/** The lucky wheel: twelve fields, beginning at the top. The game puts the prizes on them. */
function disc(): Drawing {
  const colors = [0xfff0c9, 0xffb84d, 0xfff0c9, 0xff8a6b];
  const fields = Array.from({ length: CELLS }, (_, i) => {
    // Field i is centered on i / 12 of the circle. Field 0 therefore reaches from 15 degrees
    // before the top to 15 degrees after it.
    const [from, to] = [(i - 0.5) / CELLS, (i + 0.5) / CELLS];
    // From the center to the rim, clockwise along the arc and back. Field 0 runs from `267.7 42.8`
    // to `432.3 42.8`. The arc flags 0 and 1 choose the short way, clockwise, which holds as long
    // as a field is less than half the circle.
    const wedge = `M${M} ${M} L${spot(from, 318)} A318 318 0 0 1 ${spot(to, 318)} Z`;
    return path(wedge, colors[i % 4]!) + line(wedge, darker(gold, 0.35), 5);
  });
  // Two bulbs per field: even ones sit at the middle of a field and are yellow, odd ones sit on a
  // border and are white.
  const bulbs = Array.from({ length: CELLS * 2 }, (_, i) => {
    // `spot` returns text for use in paths, so it is taken apart again. Bulb 0 gives `350.0 17.0`,
    // hence 350 and 17.
    const [x, y] = spot(i / (CELLS * 2), 333)
      .split(' ')
      .map(Number);
    return circle(x!, y!, 9.5, ink) + circle(x!, y!, 7, i % 2 ? 0xffffff : 0xffe27a);
  });
  const rim = gradient([
    [0, lighter(red, 0.2)],
    [1, darker(red, 0.3)],
  ]);
  // Clear up to 55% of the radius, then darker towards the rim, which makes the fields look
  // sunken.
  const well = gradient(
    [
      [0.55, palette.shade, 0],
      [1, palette.shade, 0.3],
    ],
    'round',
  );
  // Painted from the outside in. The bulbs at radius 333 lie on the red ring between 340 and 324,
  // and the hub of 168 hides the tips of the fields.
  const svg =
    circle(M, M, 349, ink) +
    circle(M, M, 345, gold) +
    `${rim.defs}<circle cx="${M}" cy="${M}" r="340" fill="${rim.paint}"/>` +
    circle(M, M, 324, ink) +
    fields.join('') +
    `${well.defs}<circle cx="${M}" cy="${M}" r="318" fill="${well.paint}"/>` +
    bulbs.join('') +
    circle(M, M, 168, ink) +
    circle(M, M, 163, gold) +
    circle(M, M, 153, 0x8f2438) +
    circle(M, M, 143, 0xb13f4f);
  return draw(DISC, DISC, svg, { density: 1.25 });
}

/** Marks the field at which the wheel stopped. */
function chosen(): Drawing {
  // Written as raw SVG, as the ring needs a stroke without a fill. Three of them with shrinking
  // widths give a red ring with a white core and white edges.
  const ring = (width: number, color: Color, alpha: number) =>
    `<circle cx="72" cy="72" r="54" fill="none" stroke="${plain(color).paint}" stroke-width="${width}" opacity="${alpha}"/>`;
  return draw(
    144,
    144,
    at(halo(gold, 144, 0.7), 72, 72) +
      ring(16, 0xffffff, 0.5) +
      ring(8, 0xff5a3c, 1) +
      ring(3, 0xffffff, 0.9),
  );
}

const pointer = (): Drawing => {
  // The arc is centered at about 50 49, where the two circles sit, and its top is at 9. The darker
  // right half below repeats these numbers, so change them together.
  const shape = 'M50 118 L16 70 A40 40 0 1 1 84 70 Z';
  return draw(
    100,
    126,
    line(shape, ink, 12) +
      path(shape, gold) +
      path('M50 118 V9 A40 40 0 0 1 84 70 Z', darker(gold, 0.16)) +
      circle(50, 49, 19, ink) +
      circle(50, 49, 15, red),
  );
};

/** The character in the middle of the wheel. */
const host = draw(
  190,
  190,
  at(halo(gold, 190, 0.5), 95, 95) +
    at(emoji('rabbit-face', 118, { rim: 0.8 }), 95, 116) +
    at(emoji('top-hat', 74, { rim: 0.8 }), 95, 44) +
    at(emoji('four-leaf-clover', 44, { rim: 0.8 }), 152, 150, { turn: 14 }),
  { density: 1.25 },
);

const CARD = { width: 150, height: 176 };

const face = (colors: readonly [Color, Color], edge: Color): string => {
  // The height loses 8 and not 6, to leave room for the shadow: moved to y 6, it ends at 6 + 168 =
  // 174 of 176.
  const shape = { x: 3, y: 3, width: CARD.width - 6, height: CARD.height - 8, radius: 20 };
  const fill = gradient([
    [0, colors[0]],
    [1, colors[1]],
  ]);
  return (
    box({ ...shape, y: 6 }, plain(palette.shade), 0, 0.4) +
    box(shape, plain(ink)) +
    box(shape, plain(edge), 3.5) +
    box(shape, fill, 8.5)
  );
};

/** Backs of the cards, by layer. Deeper layers look more precious. */
const BACKS: readonly (readonly [Color, string])[] = [
  [0x4f8fd6, 'clover'],
  [0x3f9f6a, 'spades'],
  [0x8a5ac8, 'hearts'],
  [0xd2503c, 'diamonds'],
  [0xd39a1e, 'queen-crown'],
];

const back = (color: Color, name: string): Drawing => {
  // Its center is 75 86, which the circles and the sign share.
  const diamond = 'M75 24 L122 86 L75 148 L28 86 Z';
  const svg =
    face([lighter(color, 0.2), darker(color, 0.3)], gold) +
    line(diamond, lighter(color, 0.55), 5, 0.8) +
    circle(75, 86, 33, darker(color, 0.35)) +
    circle(75, 86, 29, lighter(color, 0.12)) +
    at(sign(name, 42, 0xfff3c4), 75, 86) +
    [
      [26, 28],
      [124, 28],
      [26, 142],
      [124, 142],
    ]
      .map(([x, y]) => circle(x!, y!, 5, gold))
      .join('');
  return draw(CARD.width, CARD.height, svg, { density: 1.5 });
};

const front = draw(
  CARD.width,
  CARD.height,
  face([0xfffaf0, 0xf6dfb6], gold) + ellipse(75, 78, 56, 52, 0xffffff, 0.7),
  { density: 1.5 },
);

export const wheel = pictures(
  'ui',
  folder('wheel/', { disc: disc(), chosen: chosen(), pointer: pointer(), host }),
);

/**
 * Names count from 1 in the order of `BACKS`: `clover` becomes `back1` and `queen-crown` becomes
 * `back5`. Inserting a layer renames those after it.
 */
export const flip = pictures('ui', {
  ...folder('flip/', {
    ...Object.fromEntries(BACKS.map(([color, name], i) => [`back${i + 1}`, back(color, name)])),
    front,
  }),
});
