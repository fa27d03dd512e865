/*
 * Draws the chapter maps: islands with a road, the cities that stand on them, chests and page
 * markers. Each island is made from a record of colours and objects over shared outlines, and each
 * city is a stack of building parts and emoji on a shared ground line. SVG strings are joined from
 * back to front, so the order of parts decides what covers what. Islands go to pages of their own,
 * while the cities and small pictures share the page exported last.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import {
  awning,
  block,
  gate,
  pane,
  roof,
  shield,
  solid,
  spire,
  tower,
} from '../../pictures/draw/building.ts';
import { at, type Drawing, draw, folder, gradient, pictures } from '../../pictures/draw/drawing.ts';
import { circle, ellipse, line, path } from '../../pictures/draw/shapes.ts';
import { emoji } from '../../pictures/draw/symbols.ts';
import { chest } from '../../pictures/home.ts';
import { darker, lighter, mix } from '../../style.ts';
import { morning } from '../style.ts';

const { ink, earth, earthDeep, grass, grassDeep } = morning;

/**
 * What sets one island apart. The outline, the soil and the course of the road are the same for
 * each of them.
 */
interface Land {
  /**
   * The surface runs from a lighter tint of this colour to a mix with a quarter of the edge
   * colour.
   */
  ground: Color;
  /**
   * Fills the strip that shows below the surface, and in a darker shade the shadows under objects.
   */
  edge: Color;
  /**
   * The lane itself; its border is a darker shade of the same colour.
   */
  road: Color;
  /** Plants and other objects: name, position and size. */
  things: readonly (readonly [name: string, x: number, foot: number, size: number])[];
}

/**
 * The outlines below are absolute coordinates for this canvas, so they don't follow a change of
 * size.
 */
const SIZE = { width: 712, height: 400 };
/**
 * The island's surface. It is drawn twice, once 16 lower in the edge colour and once in place,
 * which gives the island its thickness.
 */
const TOP =
  'M12 218 C2 168 78 98 214 70 C352 42 548 40 640 86 C716 124 716 196 668 236 C604 290 470 316 336 316 C180 316 26 286 12 218 Z';
/**
 * The rock under the island. Its closing line runs from 684, 210 back to 28, 250 and lies behind
 * the surface, so it needs no shape of its own. The lowest point, y 388, leaves room for the
 * outline.
 */
const UNDER =
  'M28 250 C74 286 110 316 150 336 L196 330 L236 372 L300 350 L352 388 L410 352 L474 368 L524 326 C592 306 650 262 684 210 Z';
/** The road that connects the three cities. */
const ROAD = 'M112 236 C180 296 292 306 372 286 C462 266 470 214 524 188 C556 174 570 168 578 150';

/** An island with a road, on which the view places three cities. */
function land({ ground, edge, road, things }: Land): Drawing {
  const soil = gradient([
    [0, earth],
    [1, earthDeep],
  ]);
  const field = gradient([
    [0, lighter(ground, 0.18)],
    [1, mix(ground, edge, 0.25)],
  ]);
  // Dark wedges in the rock, alternately 52 and 34 wide at the top and 10 at the bottom. The
  // factor 0.16 makes them lean towards x 350: the one from 96 ends near 157, the one from 604
  // near 583. They run down to y 400, and the clip path trims them to the rock.
  const cracks = [96, 176, 262, 352, 440, 530, 604].map((x, i) =>
    path(`M${x} 220 h${i % 2 ? 34 : 52} L${x + 20 + (350 - x) * 0.16} 400 h-10 Z`, earthDeep, 0.42),
  );
  // The list is copied first because sort works in place and the record is read-only. Sorting by
  // foot paints objects lower on the map later, so they stand in front. The centre is lifted by
  // 0.45 of the size: a tree of 92 with its foot at 158 is centred at 116.6, and its shadow stays
  // at 158.
  const grown = [...things]
    .sort((a, b) => a[2] - b[2])
    .map(
      ([name, x, foot, size]) =>
        ellipse(x, foot, size * 0.42, size * 0.12, darker(edge, 0.5), 0.28) +
        at(emoji(name, size, { rim: size > 60 ? 0.8 : 0.5 }), x, foot - size * 0.45),
    );
  // Rock, thickness, surface, road and objects follow each other from back to front. The id
  // map-under is the same on each island, which works because the clipped outline is the same too.
  // The road's dashes are 2 long, and with round caps they show as short dots every 24.
  const svg =
    line(UNDER, ink, 10) +
    `${soil.defs}<path d="${UNDER}" fill="${soil.paint}"/>` +
    `<clipPath id="map-under"><path d="${UNDER}"/></clipPath><g clip-path="url(#map-under)">${cracks.join('')}</g>` +
    `<g transform="translate(0 16)">${line(TOP, ink, 10)}${path(TOP, edge)}</g>` +
    line(TOP, ink, 10) +
    `${field.defs}<path d="${TOP}" fill="${field.paint}"/>` +
    line('M30 200 C60 140 160 96 260 80 C400 58 560 60 636 100', lighter(ground, 0.5), 6, 0.7) +
    line(ROAD, darker(road, 0.28), 40) +
    line(ROAD, road, 32) +
    `<path d="${ROAD}" fill="none" stroke="#ffffff" stroke-width="4" stroke-linecap="round" stroke-dasharray="2 22" opacity="0.75"/>` +
    grown.join('');
  return draw(SIZE.width, SIZE.height, svg, { density: 1.5 });
}

/**
 * With the ground at y 218, the remaining 12 are just enough for the lower half of the shadow.
 */
const CITY = { width: 190, height: 230 };
/** Y of the ground below the buildings. */
const FOOT = 218;

/**
 * Puts parts on a common shadow in the order given, so pass the ones at the back first. The parts
 * are SVG strings that already carry their positions on the canvas.
 */
const city = (...parts: string[]): Drawing =>
  draw(CITY.width, CITY.height, ellipse(95, FOOT, 84, 12, ink, 0.22) + parts.join(''), { density: 1.6 });

/** A mountain with snow on its top. */
const peak = (x: number, width: number, height: number, color: Color): string => {
  // For a width of 112 and a height of 150, half is 56 and the top lies at y 68.
  const [half, top] = [width / 2, FOOT - height];
  // The cap runs down the right slope to 0.36 of the height, then back in four jagged steps. These
  // add up to -0.72 of half the width and to 0 in height, so the last point lies on the left slope
  // at the same level. Changed steps have to keep both sums, or the snow leaves the mountain.
  const snow = `M${x} ${top} L${x + half * 0.36} ${top + height * 0.36} l${-half * 0.2} ${height * 0.06} l${-half * 0.16} ${-height * 0.08} l${-half * 0.18} ${height * 0.09} l${-half * 0.18} ${-height * 0.07} Z`;
  // The shade covers part of the right side, and the snow comes last so that it stays white.
  return (
    solid(`M${x - half} ${FOOT} L${x} ${top} L${x + half} ${FOOT} Z`, color, 9) +
    path(`M${x + half} ${FOOT} L${x} ${top} L${x + half * 0.2} ${FOOT} Z`, darker(color, 0.3), 0.35) +
    path(snow, 0xffffff)
  );
};

const clock = (x: number, y: number) => at(emoji('alarm-clock', 42, { rim: 0.8 }), x, y);
/**
 * The position in this list becomes the key, city1 for the first, so inserting or moving an entry
 * renumbers those after it. Keep the order of the chapters.
 */
const cities: readonly Drawing[] = [
  // Chapter 1: the town that gets up
  city(
    block(62, FOOT, 56, 100, 0xf4e3cf),
    spire(62, FOOT - 98, 76, 58, 0xe0574a, 0xffc83d),
    clock(62, FOOT - 66),
    block(128, FOOT, 86, 58, 0xfbeed8),
    roof(128, FOOT - 52, 112, 42, 0xe0574a),
    gate(116, FOOT, 28, 36),
    pane(150, FOOT - 12, 20, 26),
  ),
  // Chapter 2: the breakfast harbour
  city(
    block(95, FOOT, 140, 78, 0xfff3dd),
    pane(48, FOOT - 12, 22, 30),
    pane(142, FOOT - 12, 22, 30),
    gate(95, FOOT, 32, 44),
    roof(95, FOOT - 78, 166, 46, 0x2a9d96),
    awning(95, FOOT - 76, 146, [0xffffff, 0xf0685a]),
    at(emoji('steaming-bowl', 74, { rim: 0.8 }), 95, FOOT - 134),
  ),
  // Chapter 3: the castle of late risers
  city(
    tower(44, FOOT, 40, 78, 0xb9b2d8),
    tower(146, FOOT, 40, 78, 0xb9b2d8),
    spire(44, FOOT - 84, 58, 44, 0x7a5fc4),
    spire(146, FOOT - 84, 58, 44, 0x7a5fc4),
    block(95, FOOT, 70, 92, 0xc7c0e2),
    spire(95, FOOT - 92, 86, 62, 0x8a6fd4, 0xffc83d),
    gate(95, FOOT, 34, 48),
    pane(95, FOOT - 62, 18, 22),
  ),
  // Chapter 4: the bridge with its traffic jam
  city(
    path('M4 218 Q95 190 186 218 V230 H4 Z', 0x6fc7e8),
    line('M10 200 Q95 136 180 200', ink, 30),
    line('M10 200 Q95 136 180 200', 0xd8695a, 20),
    tower(50, FOOT, 26, 92, 0xe7cdb4),
    tower(140, FOOT, 26, 92, 0xe7cdb4),
    line('M8 190 Q30 140 50 118 Q95 190 140 118 Q160 140 182 190', ink, 5),
    at(emoji('bus', 50, { rim: 0.8 }), 76, 158, { turn: -8 }),
    at(emoji('taxi', 42, { rim: 0.8 }), 124, 162, { turn: 8 }),
  ),
  // Chapter 5: the underground station in a swamp
  city(
    ellipse(95, FOOT - 2, 88, 16, ink),
    ellipse(95, FOOT - 3, 83, 12, 0x5fb8a0),
    block(95, FOOT - 8, 112, 72, 0xd7e2df),
    roof(95, FOOT - 76, 138, 34, 0x3f7f93),
    `<g transform="translate(95 ${FOOT - 36})">${ellipse(0, 0, 36, 30, ink)}${ellipse(0, 0, 31, 25, 0x2c3b52)}</g>`,
    at(emoji('metro', 50, { rim: 0.6 }), 95, FOOT - 32),
    shield(95, FOOT - 118, 'frog', 56),
  ),
  // Chapter 6: the office tower
  city(
    ...[0, 1, 2, 3].map((floor) => {
      // Each floor is 14 narrower than the one below: 104, 90, 76 and 62.
      const width = 104 - floor * 14;
      // Floors are 36 apart but 38 high, so each overlaps the one below by 2 and no gap opens
      // between them.
      const foot = FOOT - floor * 36;
      // The window offset follows the width, about 30 on the ground floor and 18 at the top, so
      // the outer windows stay inside the narrower floors.
      return (
        block(95, foot, width, 38, floor % 2 ? 0xa9c6dd : 0xc4dcec) +
        [-1, 0, 1].map((side) => pane(95 + side * width * 0.29, foot - 8, 13, 20)).join('')
      );
    }),
    clock(95, FOOT - 160),
  ),
  // Chapter 7: the beach for a nap
  city(
    ellipse(95, FOOT - 6, 90, 22, ink),
    ellipse(95, FOOT - 7, 85, 18, 0xffe7ae),
    at(emoji('palm-tree', 118, { rim: 0.8 }), 52, FOOT - 62),
    at(emoji('umbrella-on-ground', 112, { rim: 0.8 }), 122, FOOT - 58),
    at(emoji('sloth', 62, { rim: 0.8 }), 96, FOOT - 26),
  ),
  // Chapter 8: the snoring valley
  city(
    peak(58, 100, 116, 0x8fb6a8),
    peak(128, 112, 150, 0x6f9fa0),
    at(emoji('tent', 74, { rim: 0.8 }), 88, FOOT - 28),
    at(emoji('zzz', 62, { rim: 0.8 }), 56, FOOT - 150),
  ),
  // Chapter 9: the mountain of the sunrise
  city(
    circle(95, FOOT - 122, 56, ink) +
      circle(95, FOOT - 122, 51, 0xffd451) +
      circle(95, FOOT - 122, 38, 0xffe78c),
    peak(48, 88, 92, 0xd99a6c),
    peak(142, 88, 84, 0xd99a6c),
    peak(95, 130, 134, 0xe8b07c),
    at(emoji('triangular-flag', 50, { rim: 0.8 }), 104, FOOT - 154),
  ),
];

/**
 * A round light whose opacity, the third number of a stop, falls from 1 to 0 at the rim, so the
 * circle shows no edge.
 */
function glow(): Drawing {
  const light = gradient(
    [
      [0, 0xffd23d, 1],
      [0.5, 0xffd96a, 0.7],
      [1, 0xffe9a0, 0],
    ],
    'round',
  );
  return draw(160, 160, `${light.defs}<circle cx="80" cy="80" r="80" fill="${light.paint}"/>`, {
    density: 0.8,
  });
}

/**
 * One colour per chest, numbered from box1. Each yields a closed and an open picture, so a fourth
 * colour would add both box4 and box4-open.
 */
const CHESTS = [0xa8643a, 0x3d86d6, 0xa552d6] as const;

/** Each island has a texture page of its own, because a chapter shows only one. */
export const lands = Object.entries({
  breakfast: land({
    ground: grass,
    edge: grassDeep,
    road: 0xf0dcae,
    things: [
      ['deciduous-tree', 232, 158, 92],
      ['evergreen-tree', 280, 140, 76],
      ['evergreen-tree', 446, 118, 70],
      ['tulip', 214, 258, 36],
      ['sunflower', 246, 262, 46],
      ['mushroom', 496, 256, 36],
      ['tulip', 590, 236, 34],
      ['deciduous-tree', 660, 172, 56],
    ],
  }),
  commute: land({
    ground: 0xb5cf9a,
    edge: 0x6d9463,
    road: 0xb9bcc9,
    things: [
      ['vertical-traffic-light', 226, 160, 74],
      ['construction', 280, 262, 46],
      ['deciduous-tree', 444, 120, 72],
      ['lotus', 486, 262, 42],
      ['bus-stop', 608, 246, 56],
      ['evergreen-tree', 664, 176, 58],
    ],
  }),
  alarm: land({
    ground: 0xf4d795,
    edge: 0xcf9c54,
    road: 0xfff0cc,
    things: [
      ['palm-tree', 230, 162, 96],
      ['cactus', 446, 122, 62],
      ['spiral-shell', 236, 264, 38],
      ['rock', 500, 258, 42],
      ['coconut', 272, 268, 30],
      ['palm-tree', 664, 178, 70],
    ],
  }),
}).map(([name, drawing]) => pictures('card-game', folder('map/', { [name]: drawing })));

/**
 * The islands use the folder map/ as well, so no key here may equal the name of an island.
 */
export const map = pictures('card-game', {
  ...folder('map/', {
    ...Object.fromEntries(cities.map((drawing, i) => [`city${i + 1}`, drawing])),
    /** Shown after the last chapter. */
    finished: city(
      at(emoji('cloud', 150, { rim: 0.7 }), 95, FOOT - 64),
      at(emoji('zzz', 64, { rim: 0.8 }), 118, 106),
    ),
    ...Object.fromEntries(
      CHESTS.flatMap((wood, i) => [
        [`box${i + 1}`, chest(wood, false)],
        [`box${i + 1}-open`, chest(wood, true)],
      ]),
    ),
    /** Light behind a box that can be opened. */
    glow: glow(),
    pointer: draw(44, 34, line('M8 8 H36 L22 26 Z', ink, 12) + path('M8 8 H36 L22 26 Z', 0xffc83d)),
    page: draw(20, 20, circle(10, 10, 9.5, ink) + circle(10, 10, 6.5, 0xffffff)),
    'page-on': draw(20, 20, circle(10, 10, 9.5, ink) + circle(10, 10, 6.5, 0xffc83d)),
  }),
});
