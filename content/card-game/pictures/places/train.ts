/*
 * Draws a landscape with a winding railway, and the things that belong to it. The land, the track,
 * the platform and the car share the coordinates of one scene and pass cut the rectangle they
 * fill, while the smaller pieces have a canvas of their own. The track is a single path, WAY,
 * stroked many times with different widths, dashes and masks, so a change to that path moves the
 * ground under it, the sleepers and the rails together.
 */
import type { Color } from '../../../../src/engine/look/color.ts';
import {
  at,
  css,
  type Drawing,
  draw,
  folder,
  gradient,
  pictures,
  plain,
} from '../../../pictures/draw/drawing.ts';
import { box, circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { morning } from '../../style.ts';
import { cut } from '../draw/cut.ts';

const { ink, gold } = morning;
const WOOD = 0x9a6038;
/** Width of the widest screen. */
const LEFT = -165;
const WIDTH = 1080;
const RIGHT = LEFT + WIDTH;

/** Hills up to the horizon, and meadows that reach below the bottom bar. */
function land(): Drawing {
  const grass = gradient([
    [0, 0xc3e08a],
    [0.35, 0xa0d46c],
    [1, 0x74bb52],
  ]);
  const far = `M${LEFT - 4} 360 Q120 290 330 318 Q560 230 760 290 T${RIGHT + 4} 330 V460 H${LEFT - 4} Z`;
  // The meadow is painted second and covers the flat lower edge of the hills at y 460. It goes
  // down to 1504, past the end of the cut rectangle at 1500.
  const near = `M${LEFT - 4} 372 Q160 316 420 356 T${RIGHT + 4} 350 V1504 H${LEFT - 4} Z`;
  return cut(
    [LEFT, 250, WIDTH, 1250],
    `${path(far, 0xb5dca8)}${grass.defs}<path d="${near}" fill="${grass.paint}"/>`,
    0.6,
  );
}

/** The railway, from the left edge to the bed. */
const WAY =
  'M-180 1098 H480 C800 1098 800 872 560 872 H210 C-50 872 -50 640 190 636 H480 C800 630 810 420 560 408 L366 392';

/**
 * Takes ready strings too, because the mask in rails is written with plain white and black;
 * numbers go through css.
 */
const stroke = (color: Color | string, width: number, dashes = '', offset = 0): string =>
  `<path d="${WAY}" fill="none" stroke="${typeof color === 'string' ? color : css(color)}" stroke-width="${width}" stroke-dasharray="${dashes}" stroke-dashoffset="${offset}"/>`;

/** Both rails: the area between an outer and an inner line. */
const rails = (name: string, color: Color, outer: number, inner: number): string =>
  `<mask id="${name}" maskUnits="userSpaceOnUse" x="-200" y="300" width="1200" height="900">${stroke('#fff', outer)}${stroke('#000', inner)}</mask>` +
  `<g mask="url(#${name})">${stroke(color, outer + 2)}</g>`;

/**
 * Both dash patterns of the sleepers repeat every 30 units, 16 + 14 and 9 + 21, so the wood stays
 * centred on the ink along the whole way: ink covers 0 to 16, wood 3.5 to 12.5. A rail mask shows
 * the outer stroke and blocks the inner one. Widths 37 and 29 leave a band from 14.5 to 18.5 on
 * either side of the middle, within the ink band from 12 to 21. The masks need different names,
 * since each becomes an SVG id.
 */
const track = (): Drawing =>
  cut(
    [LEFT, 336, 960, 820],
    line(WAY, 0xc9b27c, 98, 0.7) +
      line(WAY, 0xe8d6a8, 88) +
      stroke(ink, 58, '16 14') +
      stroke(WOOD, 50, '9 21', -3.5) +
      rails('rail-rim', ink, 42, 24) +
      rails('rail-face', 0xc8c6d8, 37, 29),
    1.1,
  );

const platform = (): Drawing => {
  const top = 'M44 914 H584 L572 1012 H22 Z';
  const side = 'M22 1008 H572 L568 1044 H16 Z';
  // Both outlines come before both fills, so no ink line stays visible where the top and the side
  // overlap, between y 1008 and 1012.
  return cut(
    [8, 904, 586, 150],
    line(top, ink, 10) +
      line(side, ink, 10) +
      path(side, 0xb59a86) +
      path(top, 0xf3e6d2) +
      line('M48 930 H578', gold, 6),
  );
};

const WINDOWS = [298, 434, 570];

/** The car with three windows, and its coupling to the engine. */
function car(): Drawing {
  const body = { x: 216, y: 732, width: 436, height: 136, radius: 18 };
  const roof = 'M212 746 Q212 710 250 710 H618 Q656 710 656 746 Z';
  const wheel = (x: number) =>
    circle(x, 868, 19, ink) + circle(x, 868, 14, 0x9a9ab0) + circle(x, 868, 5, 0xe4e4f0);
  const pane = (x: number) => {
    const shape = { x: x - 55, y: 747, width: 110, height: 84, radius: 16 };
    return box(shape, plain(ink)) + box(shape, plain(0xc4ecfa), 5);
  };
  // The wheels are centred on y 868, the bottom of the body, and are painted before it, so only
  // their lower halves show. The windows reach down to 831, over the stripe that begins at 800,
  // and therefore come last.
  return cut(
    [178, 702, 486, 190],
    box({ x: 182, y: 838, width: 50, height: 13, radius: 4 }, plain(ink)) +
      [286, 346, 522, 582].map(wheel).join('') +
      box(body, plain(ink)) +
      box(body, plain(0xfff3d0), 5) +
      path('M221 800 H647 V846 Q647 863 630 863 H238 Q221 863 221 846 Z', 0x17727a) +
      line(roof, ink, 10) +
      path(roof, 0xe8694a) +
      line('M252 722 H616', 0xffa98c, 5) +
      WINDOWS.map(pane).join(''),
  );
}

/** The sill of a window, drawn in front of the passenger. */
const sill = (): Drawing => {
  const shape = { x: 2, y: 1, width: 118, height: 11, radius: 5 };
  return draw(122, 14, box(shape, plain(ink)) + box(shape, plain(gold), 3));
};

const puff = (): Drawing =>
  draw(
    120,
    64,
    path(
      'M14 58 a22 20 0 0 1 8 -38 a28 24 0 0 1 50 -4 a22 20 0 0 1 32 22 a14 12 0 0 1 2 20 Z',
      0xfff3e4,
      0.92,
    ),
  );

/** A ticket that is punched at both ends. */
const ticket = (): Drawing => {
  // The path runs clockwise, so the sweep flag 0 bends its four corners inward.
  const shape = 'M10 4 H110 a8 8 0 0 0 6 8 V34 a8 8 0 0 0 -6 8 H10 a8 8 0 0 0 -6 -8 V12 a8 8 0 0 0 6 -8 Z';
  return draw(
    120,
    48,
    line(shape, ink, 7) +
      path(shape, 0xffd05a) +
      line('M14 9 H106', 0xfff0b0, 3) +
      circle(13, 23, 4, ink) +
      circle(107, 23, 4, ink),
  );
};

/** The legs of a station's sign. */
const legs = (): Drawing => {
  const leg = (x: number) => {
    const shape = { x, y: 0, width: 16, height: 44, radius: 3 };
    return box(shape, plain(ink)) + box(shape, plain(WOOD), 4);
  };
  return draw(190, 54, ellipse(95, 43, 92, 9, 0x4b6b35, 0.3) + leg(22) + leg(152));
};

/**
 * All measures follow size, the shadow included: a size of 126 gives a canvas of 151.2 by 138.6.
 */
const tree = (kind: string, size: number): Drawing =>
  draw(
    size * 1.2,
    size * 1.1,
    ellipse(size * 0.6, size * 0.98, size * 0.5, size * 0.09, 0x4b6b35, 0.3) +
      at(emoji(kind, size, { rim: 0.8 }), size * 0.6, size * 0.52),
  );

export const train = pictures(
  'card-game',
  folder('train/', {
    land: land(),
    track: track(),
    platform: platform(),
    engine: emoji('locomotive', 176, { rim: 0.8 }),
    car: car(),
    sill: sill(),
    puff: puff(),
    legs: legs(),
    ticket: ticket(),
    bed: tree('bed', 126),
    evergreen: tree('evergreen-tree', 74),
    deciduous: tree('deciduous-tree', 82),
    ewe: tree('ewe', 62),
    tulip: emoji('tulip', 40, { rim: 0.8 }),
  }),
);
