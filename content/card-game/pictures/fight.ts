/*
 * Draws what a fight shows: the battlefields, rings, bars, banners and plates. Fields are made
 * from the entries of `GROUNDS`, while the other pictures get their colours directly in the
 * `fight` table at the end. There, names that end in 1 mostly use teal or blue and those in 2
 * coral or violet, for the two sides. Bars are split into a frame and loose fillings, whose
 * measures have to match. Random placement uses fixed seeds, so repeated runs give the same field.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import { at, type Drawing, draw, folder, gradient, pictures, plain } from '../../pictures/draw/drawing.ts';
import { seededRandom } from '../../pictures/draw/seeded-random.ts';
import { box, circle, ellipse, line, path } from '../../pictures/draw/shapes.ts';
import { emoji } from '../../pictures/draw/symbols.ts';
import { darker, lighter, mix } from '../../style.ts';
import { morning } from '../style.ts';
import { cloud } from './draw/land.ts';
import { sheet } from './draw/paper.ts';

const { ink, grass, grassDeep, earth, earthDeep, teal, tealLight, rim, gold } = morning;

// The field is an island, seen from above at an angle. It is as wide as a phone's screen.
const WIDTH = 734;
/**
 * Leaves room below the turf, which ends at y = 972, for the soil and the clouds.
 */
const HEIGHT = 1150;
/** Distance by which bushes and clouds project at the sides. */
const HEDGE = 40;
/**
 * The island's upper face, symmetrical around x = 367. The same path serves as outline, fill and
 * clip, so the mowing stripes and the sandy path end exactly at its edge.
 */
const TURF =
  'M250 18 Q367 -6 486 18 Q612 40 664 138 Q716 250 722 470 Q728 640 706 760 Q692 850 620 914 Q500 972 367 972 Q234 972 114 914 Q42 850 28 760 Q6 640 12 470 Q18 250 70 138 Q122 40 250 18 Z';
/**
 * The cliff under the island. Its straight top edge at y = 846 must stay hidden by the hedge and
 * the turf, which are drawn later.
 */
const SOIL =
  'M46 846 Q74 946 150 996 Q170 1014 204 1004 Q232 1000 250 1030 Q268 1062 304 1050 Q336 1036 366 1060 Q400 1084 436 1058 Q462 1030 500 1028 Q548 1030 574 996 Q660 940 688 846 Z';

/** The hedge along the field's lower edge. */
function hedge(deep: Color): string {
  // The bushes are rolled once and then painted in three passes, because the passes only fit on
  // each other if they share their radii.
  const roll = seededRandom(41);
  const bushes = Array.from({ length: 17 }, (_, i) => {
    // Runs from 0.06 to 0.94 of pi. As y points down, this is the lower arc from right to left:
    // the first bush is near 691, 797, the ninth at the very bottom at y = 956 and the last near
    // 43, 797. With its outline the last can reach x = -16, which is why the picture needs
    // `HEDGE`.
    const angle = Math.PI * (0.06 + (0.88 * i) / 16);
    const r = 40 + 14 * roll();
    return [367 + 330 * Math.cos(angle), 760 + 196 * Math.sin(angle), r] as const;
  });
  // Paints one pass over the whole row. Finishing the ink pass before the green ones hides the
  // outlines between neighbours, so the row reads as one hedge. A negative `grow` shrinks the
  // circles, and `up` lifts them to leave a darker lower side.
  const ball = (grow: number, color: Color, up = 0) =>
    bushes.map(([x, y, r]) => circle(x, y - up, r + grow, color)).join('');
  return ball(5, ink) + ball(0, darker(deep, 0.16)) + ball(-7, deep, 5);
}

/**
 * What distinguishes one field from another. The island's shape, soil and clouds are the same for
 * all of them.
 */
interface Ground {
  turf: Color;
  /** Colour of the plants. */
  deep: Color;
  /** Colour of the path across the field. */
  path: Color;
  /** Objects at the field's edge: left and right ones, from top to bottom. */
  things: readonly [left1: string, left2: string, right1: string, right2: string, right3: string];
}

/** Fields by the `Scene` column of battles. */
const GROUNDS = {
  breakfast: {
    turf: grass,
    deep: grassDeep,
    path: 0xf6e6ae,
    things: ['mushroom', 'blossom', 'sunflower', 'tulip', 'rock'],
  },
  commute: {
    turf: 0xb4cda0,
    deep: 0x6d9463,
    path: 0xc4c7d2,
    things: ['construction', 'lotus', 'vertical-traffic-light', 'construction', 'rock'],
  },
  alarm: {
    turf: 0xf4d38a,
    deep: 0xc08a48,
    path: 0xfff0cc,
    things: ['cactus', 'spiral-shell', 'palm-tree', 'cactus', 'rock'],
  },
  abyss: {
    turf: 0xa9a4dc,
    deep: 0x6a5fb0,
    path: 0xd8d4f4,
    things: ['mushroom', 'lotus', 'mushroom', 'spiral-shell', 'rock'],
  },
} satisfies Record<string, Ground>;

/**
 * Builds the island in coordinates from 0 to 734 and moves it right by `HEDGE` only at the end, so
 * positions in here don't include that margin.
 */
function field({
  turf: ground,
  deep,
  path: way,
  things: [left1, left2, right1, right2, right3],
}: Ground): Drawing {
  // The sequence depends on the number and order of calls. One more roll inside the loop for the
  // tufts would move those that follow.
  const roll = seededRandom(7);
  const turf = gradient([
    [0, lighter(ground, 0.32)],
    [0.5, lighter(ground, 0.08)],
    [1, mix(ground, deep, 0.35)],
  ]);
  const soil = gradient([
    [0, earth],
    [1, earthDeep],
  ]);
  const sand = gradient(
    [
      [0, lighter(way, 0.25), 0.95],
      [0.7, way, 0.85],
      [1, way, 0.4],
    ],
    'round',
  );
  // Six pale bands, 70 high and 152 apart, the first starting at y = 70 on the sides and the last
  // at 830. They span the full width and need the clip to follow the island's edge.
  const mown = [0, 1, 2, 3, 4, 5].map((i) =>
    path(
      `M0 ${70 + i * 152} Q367 ${20 + i * 152} 734 ${70 + i * 152} V${140 + i * 152} Q367 ${90 + i * 152} 0 ${140 + i * 152} Z`,
      0xffffff,
      0.1,
    ),
  );
  const tufts = Array.from({ length: 20 }, () => {
    // Picks a strip near the left edge, x = 50 to 110, or near the right one, 626 to 686. The next
    // line keeps it in three of four cases on average and otherwise chooses a spot further in, so
    // the area where fighters stand gets fewer plants.
    const side = roll() < 0.5 ? 50 + 60 * roll() : 626 + 60 * roll();
    const [x, y] = roll() < 0.75 ? [side, 240 + 600 * roll()] : [150 + 430 * roll(), 60 + 850 * roll()];
    return line(`M${x - 9} ${y} q3 -9 -1 -14 M${x} ${y} v-19 M${x + 9} ${y} q-3 -9 1 -14`, deep, 4, 0.75);
  });
  // The names run from top to bottom, but the array doesn't: left objects stand at y = 330 and
  // 706, right ones at 250, 520 and 790.
  const things = [
    at(emoji(right2, 42, { rim: 0.7 }), 690, 520),
    at(emoji(left2, 34, { rim: 0.7 }), 44, 706),
    at(emoji(right3, 58, { rim: 0.9 }), 676, 790),
    at(emoji(left1, 36, { rim: 0.8 }), 50, 330),
    at(emoji(right1, 40, { rim: 0.7 }), 676, 250),
  ];
  // Painted from back to front: soil, hedge, turf with its clipped stripes and path, plants,
  // objects, clouds. The turf has to follow the hedge, as it hides the bushes' inner halves.
  const svg =
    line(SOIL, ink, 10) +
    `${soil.defs}<path d="${SOIL}" fill="${soil.paint}"/>` +
    [150, 250, 388, 500, 598]
      .map((x, i) => ellipse(x, 1000 - (i % 2) * 22, 26, 12, lighter(earth, 0.25), 0.7))
      .join('') +
    hedge(deep) +
    line(TURF, ink, 10) +
    `${turf.defs}<path d="${TURF}" fill="${turf.paint}"/>` +
    `<clipPath id="turf"><path d="${TURF}"/></clipPath><g clip-path="url(#turf)">${mown.join('')}` +
    `${sand.defs}<ellipse cx="367" cy="500" rx="330" ry="106" fill="${sand.paint}"/>` +
    `${ellipse(367, 500, 330, 106, darker(way, 0.2), 0.18)}</g>` +
    line('M258 30 Q367 8 478 30', 0xffffff, 6, 0.6) +
    tufts.join('') +
    things.join('') +
    // Clouds below the field
    at(cloud(260), 90, 1046) +
    at(cloud(300, 1), 640, 1040) +
    at(cloud(220, 1), 366, 1080);
  return draw(WIDTH + 2 * HEDGE, HEIGHT, `<g transform="translate(${HEDGE} 0)">${svg}</g>`, { density: 1 });
}

/** The ring below a fighter: teal for the player's side, coral for the enemy's. */
function fighterRing(color: Color): Drawing {
  // Writes the colour as six hex digits. The padding matters for colours with little red: 0x0000ff
  // would otherwise become `#ff`. `fighterRing` calls it twice, for a wide faint ring and a thin
  // bright one on top.
  const ring = (wide: number, paint: Color, alpha: number) =>
    `<ellipse cx="72" cy="22" rx="67" ry="18" fill="none" stroke="#${paint.toString(16).padStart(6, '0')}" stroke-width="${wide}" opacity="${alpha}"/>`;
  return draw(
    144,
    44,
    ellipse(72, 22, 67, 18, lighter(color, 0.55), 0.45) +
      ring(6, color, 0.55) +
      ring(2.5, lighter(color, 0.35), 1),
    {
      density: 1.4,
    },
  );
}

/**
 * The width is a slot of 112 plus 3 of ink on both sides. The fillings below are 112 wide for the
 * same reason.
 */
const BAR = { width: 118, height: 31 };

/** Frame for the bars of life and anger. */
const barFrame = (): Drawing =>
  draw(
    BAR.width,
    BAR.height,
    box({ x: 0, y: 0, ...BAR, radius: 7 }, plain(ink)) +
      box({ x: 3, y: 3, width: 112, height: 15, radius: 4.5 }, plain(0x27505a)) +
      box({ x: 3, y: 20, width: 112, height: 8, radius: 3.5 }, plain(0x27505a)),
    { density: 1.5 },
  );

/**
 * A filling for one slot of `barFrame`. The height must be 15 for the upper slot or 8 for the
 * lower one. At 15 the radius comes to 4.5, equal to that of the slot.
 */
const fill = (color: Color, height: number): Drawing => {
  const face = gradient([
    [0, lighter(color, 0.35)],
    [0.5, color],
    [1, darker(color, 0.12)],
  ]);
  return draw(112, height, box({ x: 0, y: 0, width: 112, height, radius: height * 0.3 }, face), {
    density: 1.4,
  });
};

/** The banner that announces a rage skill. */
function banner(color: Color): Drawing {
  // The right end has a notch, 24 deep at half height. The left end is straight and lies on the
  // picture's edge, so its outline is half cut off there.
  const d = 'M0 6 H286 L262 46 L286 86 H0 Z';
  const face = gradient([
    [0, lighter(color, 0.1)],
    [1, darker(color, 0.3)],
  ]);
  return draw(
    294,
    92,
    line(d, ink, 10) +
      `${face.defs}<path d="${d}" fill="${face.paint}"/>` +
      line('M0 17 H268 M0 75 H268', gold, 3.5),
    { density: 1.4 },
  );
}

/** The band across the screen that announces a combined skill. */
function combinedBanner(color: Color): Drawing {
  // Extends 20 beyond both sides of the picture, which keeps the outlines of its ends out of
  // sight. It climbs by 28 over its length; the gold lines run parallel to the edges, 14 inside
  // them.
  const d = 'M-20 34 L780 6 V150 L-20 178 Z';
  const face = gradient([
    [0, lighter(color, 0.12)],
    [1, darker(color, 0.32)],
  ]);
  return draw(
    760,
    184,
    line(d, ink, 12) +
      `${face.defs}<path d="${d}" fill="${face.paint}"/>` +
      line('M-20 48 L780 20 M-20 164 L780 136', gold, 4),
    { density: 1 },
  );
}

/**
 * Unlike the other sheets here, it has a light rim and takes its inner line and both fill colours
 * from one colour.
 */
const plate = (color: Color): Drawing =>
  sheet({
    rim: rim,
    rimWidth: 4,
    line: lighter(color, 0.3),
    lineWidth: 2,
    fill: [lighter(color, 0.1), darker(color, 0.12)],
    radius: 26,
    shadow: 3,
  });

/**
 * Two arrowheads in one path. The white stroke widens the shape by 1.5 and covers part of the ink,
 * of which 2.5 remains.
 */
const forward = (): Drawing => {
  const d = 'M4 6 L22 17 V6 L42 20 L22 34 V23 L4 34 Z';
  return draw(46, 40, line(d, ink, 8) + line(d, 0xffffff, 3) + path(d, 0xffffff), { density: 1.4 });
};

/**
 * Adding an entry to `GROUNDS` is enough to get another field: its key becomes the end of the
 * name, as in `field-breakfast`.
 */
export const fight = pictures('card-game', {
  ...folder('fight/', {
    ...Object.fromEntries(Object.entries(GROUNDS).map(([name, ground]) => [`field-${name}`, field(ground)])),
    ring1: fighterRing(0x1fa39c),
    ring2: fighterRing(0xf0674c),
    bar: barFrame(),
    life1: fill(0x58c536, 15),
    life2: fill(0xf05a48, 15),
    lost: fill(0xfff0b0, 15),
    shield: fill(0xbfeaff, 15),
    rage: fill(0x41a8f2, 8),
    raging: fill(0xffc22e, 8),
    flame: emoji('fire', 34, { rim: 1.4 }),
    bag: emoji('backpack', 76, { rim: 2 }),
    banner1: banner(0x1f8d8a),
    banner2: banner(0xd9523e),
    duo1: combinedBanner(0x1f8d8a),
    duo2: combinedBanner(0xd9523e),
    plate1: plate(teal),
    plate2: plate(0xd9523e),
    round: sheet({ rim: ink, line: gold, radius: 20, shadow: 4 }),
    head1: sheet({ rim: ink, line: gold, fill: [0xe8f8ff, 0xbfe6f5], radius: 14, shadow: 2 }),
    head2: sheet({ rim: ink, line: 0xc08cf2, fill: [0xfff1e6, 0xffd8c2], radius: 14, shadow: 2 }),
    forward: forward(),
    combo: sheet({
      rim: ink,
      rimWidth: 3,
      line: tealLight,
      fill: [0xff9b3d, 0xe8571f],
      radius: 16,
      shadow: 0,
    }),
  }),
});
