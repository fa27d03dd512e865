/*
 * Draws the pictures of a race on six slanted lanes when the module loads and exports them under
 * run/. Track, golden light and finish take their points from on, which turns a lane and a
 * distance along it into picture coordinates, so they fit together when laid over each other.
 * shape and area build SVG paths from such points, and cut selects the part of the scene for a
 * picture. Runners come as separate heads, awake and asleep, and feet, numbered by their place in
 * RUNNERS.
 */
import type { Color } from '../../../../src/engine/look/color.ts';
import { at, type Drawing, draw, folder, gradient, pictures, plain } from '../../../pictures/draw/drawing.ts';
import { box, circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { darker, lighter } from '../../../style.ts';
import { closedLids } from '../../figures/asleep.ts';
import { morning } from '../../style.ts';
import { cut } from '../draw/cut.ts';

const { ink, gold } = morning;

/** Lanes rise to the right, past the edge of the widest screen. */
const LANES = 6;
const WIDTH = 812;
const FINISH = 548;
/**
 * Lanes count from 0 and may be fractions: 0.5 is the middle of the first. A lane further down
 * moves a point 9.7 right and 119 down, and 100 along the lane lifts it by 26.2. So on(1, 100) is
 * 217.7, 536.8.
 */
const on = (lane: number, x: number): [number, number] => [
  108 + 9.7 * lane + x,
  444 + 119 * lane - 0.262 * x,
];
/**
 * Joining the inner pairs puts a comma between x and y: [0, 0], [1, 0] becomes M108.0,444.0
 * L117.7,563.0.
 */
const shape = (...points: [lane: number, x: number][]): string =>
  `M${points.map(([lane, x]) => on(lane, x).map((each) => each.toFixed(1))).join(' L')}`;
/**
 * height counts in lanes and width in distance along them.
 */
const area = (lane: number, x: number, height: number, width: number): string =>
  `${shape([lane, x], [lane, x + width], [lane + height, x + width], [lane + height, x])} Z`;

/**
 * The box ends at x = 926, while the lowest lane runs to 978, so the track leaves the picture at a
 * straight right edge. Below, it leaves room for the front side, which is 22 deep.
 */
const TRACK = [96, 222, 830, 970] as const;

function track(): Drawing {
  const whole = area(0, 0, LANES, WIDTH);
  const clay = gradient([
    [0, 0xeaa481],
    [1, 0xc9714f],
  ]);
  // The second, fourth and sixth lanes get a faint white veil. LANES / 2 suits an even number; an
  // odd one would be rounded down and leave out the last of these lanes if they end on it.
  const dark = Array.from({ length: LANES / 2 }, (_, i) => area(2 * i + 1, 0, 1, WIDTH));
  // Lines run between lanes only, hence one fewer than LANES. The outer edges have the ink
  // outline.
  const edges = Array.from({ length: LANES - 1 }, (_, i) => shape([i + 1, 0], [i + 1, WIDTH]));
  return cut(
    TRACK,
    `<g transform="translate(0 22)">${line(whole, ink, 8) + path(whole, 0x8a4f45)}</g>` +
      line(whole, ink, 8) +
      `${clay.defs}<path d="${whole}" fill="${clay.paint}"/>` +
      path(dark.join(' '), 0xffffff, 0.06) +
      line(edges.join(' '), 0xfff3e2, 4.5, 0.85) +
      line(shape([0, 24], [LANES, 24]), 0xfffaf0, 9),
    1,
  );
}

/** The golden light on the lane of the runner whom the player cheers for: x, y, width and height on the first lane. */
const GOLDEN = [104, 222, 820, 350] as const;

/**
 * on is linear, so this picture fits another lane when moved by 9.7 and 119 for each lane down:
 * 29.1 and 357 for lane 3. The light covers the start line of the track, so that piece is drawn
 * again on top.
 */
function golden(): Drawing {
  const light = gradient(
    [
      [0, 0xffc23a],
      [0.6, 0xffd76a],
      [1, 0xffe59a],
    ],
    'right',
  );
  // The arrows are 58 apart and 46 long, which leaves 12 between them. Their points lie at 0.5,
  // the middle of the lane.
  const arrows = [44, 102, 160].map(
    (x) => `${shape([0.22, x], [0.22, x + 20], [0.5, x + 46], [0.78, x + 20], [0.78, x], [0.5, x + 26])} Z`,
  );
  return cut(
    GOLDEN,
    `${light.defs}<path d="${area(0.02, 4, 0.96, WIDTH)}" fill="${light.paint}"/>` +
      path(arrows.join(' '), 0xffffff, 0.5) +
      line(shape([0, 24], [1, 24]), 0xfffaf0, 9),
    1,
  );
}

/** A bow of red silk. */
const bow = (x: number, y: number): string => {
  const loops = 'M0 0 C-16 -30 -46 -26 -38 0 C-46 22 -16 22 0 0 C16 -30 46 -26 38 0 C46 22 16 22 0 0 Z';
  const ends = 'M-4 4 L-22 40 L-6 34 L2 8 Z M4 4 L24 38 L8 36 L-2 8 Z';
  return (
    `<g transform="translate(${x} ${y})">${line(`${ends} ${loops}`, ink, 8)}${path(ends, 0xc42a24)}` +
    `${path(loops, 0xe8362f)}${line('M-30 -6 q10 -10 20 0 M10 -6 q10 -10 20 0', 0xff8a74, 4)}` +
    `${circle(0, 0, 10, ink)}${circle(0, 0, 7, 0xff5a48)}</g>`
  );
};

/**
 * Stripes are 36 apart, and the last ends at least 8 above the foot, inside the white part. A pole
 * of 122 gets three; one shorter than 36 gets none.
 */
const pole = (x: number, top: number, foot: number): string =>
  box({ x: x - 10, y: top, width: 20, height: foot - top, radius: 8 }, plain(ink)) +
  box({ x: x - 6, y: top + 4, width: 12, height: foot - top - 8, radius: 5 }, plain(0xfffaf2)) +
  Array.from({ length: Math.floor((foot - top) / 36) }, (_, i) =>
    path(`M${x - 6} ${top + 12 + 36 * i} h12 v16 h-12 Z`, 0xe8362f),
  ).join('') +
  circle(x, top, 14, ink) +
  circle(x, top, 10, gold);

const END = [564, 150, 204, 890] as const;

/** The finish: a chequered line and a ribbon across all lanes. */
function finish(): Drawing {
  const rows = LANES * 5;
  // Five rows make a lane. Odd rows move by their own width of 18, so dark fields alternate in two
  // columns: 548 to 566, then 566 to 584. The light strip below them is 36 wide to match.
  const checks = Array.from({ length: rows }, (_, i) => area(i / 5, FINISH + (i % 2 ? 18 : 0), 0.2, 18));
  const [topX, topY] = on(0, FINISH - 12);
  const [footX, footY] = on(LANES, FINISH - 10);
  // S mirrors the control point before it, so the ribbon bends without a kink in its middle. The
  // bows are drawn later and cover its ends.
  const silk = `M${topX} ${topY - 44} C${topX - 12} ${topY + 150} ${topX + 44} ${topY + 240} ${topX + 30} ${topY + 380} S${footX - 26} ${footY - 150} ${footX} ${footY - 66}`;
  return cut(
    END,
    path(area(0, FINISH, LANES, 36), 0xfffaf2) +
      path(checks.join(' '), ink) +
      pole(topX, topY - 106, topY + 16) +
      pole(footX, footY - 110, footY + 14) +
      line(silk, ink, 27) +
      line(silk, 0xe8362f, 18) +
      line(silk, 0xff7a66, 4, 0.9) +
      bow(topX, topY - 54) +
      bow(footX, footY - 66),
    1.3,
  );
}

/** Flags between the trees and the finish. */
function bunting(): Drawing {
  const colors = [0xe8362f, 0xffb62a, 0x2ea79f, 0xfffaf2, 0x3d9df0, 0xe8362f, 0xffb62a, 0x2ea79f, 0xfffaf2];
  // This is the quadratic curve of the string in the cut call, with the points 302, 300 and 470,
  // 322 and 638, 204. Change both together, or the flags leave the string. x needs no curve, as
  // 470 is halfway; t = 0.5 gives 470, 287.
  const point = (t: number): [number, number] => [
    302 + 336 * t,
    (1 - t) ** 2 * 300 + 2 * t * (1 - t) * 322 + t * t * 204,
  ];
  const flags = colors.map((color, i) => {
    // A flag takes 0.66 of its ninth of the string, and the rest is the gap. The 9 must equal the
    // number of colours.
    const [x, y] = point((i + 0.2) / 9);
    const [toX, toY] = point((i + 0.86) / 9);
    const flag = `M${x} ${y} L${toX} ${toY} L${(x + toX) / 2 + 4} ${(y + toY) / 2 + 27} Z`;
    return line(flag, ink, 6) + path(flag, color);
  });
  return cut([280, 190, 370, 150], line('M302 300 Q470 322 638 204', ink, 5) + flags.join(''), 1.2);
}

const SIZE = 104;

/** Runners by lanes: symbol, and colour of the feet. */
const RUNNERS: readonly (readonly [name: string, feet: Color])[] = [
  ['owl', 0xf5862c],
  ['rabbit-face', 0xb9b2c4],
  ['fox', 0x8a4f35],
  ['panda', 0x4b4760],
  ['duck', 0xffa82e],
  ['hamster', 0xd98a4a],
];

/**
 * The lids are scaled with SIZE to stay on the eyes. They are inside the group that mirrors the
 * duck, so they turn with it; x becomes 104 - x, which keeps the head within its picture.
 */
function head(name: string, isAsleep: boolean): Drawing {
  const scale = SIZE / 33.6;
  const eyes = `<g transform="scale(${scale}) translate(0.8 0.8)">${closedLids(name)}</g>`;
  const svg = emoji(name, SIZE, { rim: 0.8 }).svg + (isAsleep ? eyes : '');
  // All runners look to the right
  return draw(SIZE, SIZE, name === 'duck' ? `<g transform="matrix(-1 0 0 1 ${SIZE} 0)">${svg}</g>` : svg);
}

const foot = (color: Color): Drawing =>
  draw(
    48,
    30,
    ellipse(24, 15, 22, 13, ink) +
      ellipse(24, 15, 18.5, 9.5, color) +
      ellipse(18, 11, 8, 3, lighter(color, 0.5), 0.7),
  );

/** The board with a lane's reward. The player's is golden. */
function board(wood: Color): Drawing {
  const face = gradient([
    [0, lighter(wood, 0.16)],
    [1, darker(wood, 0.1)],
  ]);
  const shape = { x: 4, y: 4, width: 102, height: 74, radius: 15 };
  // Legs start at 66, above the lower edge of the board at 78, and are drawn first, so the board
  // hides their tops.
  const leg = (x: number) =>
    box({ x, y: 66, width: 13, height: 27, radius: 5 }, plain(ink)) +
    box({ x: x + 3, y: 68, width: 7, height: 21, radius: 3 }, plain(darker(wood, 0.25)));
  return draw(
    110,
    96,
    leg(22) +
      leg(75) +
      box(shape, plain(ink)) +
      box(shape, plain(lighter(wood, 0.32)), 4) +
      box(shape, face, 7),
  );
}

function confetti(): Drawing {
  const colors = [0xa85ce6, 0x3d9df0, 0xf2694d, 0xffb62a, 0x2ea79f, 0xfffaf2];
  const bits = Array.from({ length: 24 }, (_, i) => {
    // The remainders scatter the bits without chance, so the picture stays the same. For i = 3 the
    // place is 25, 33. The margin of 14 exceeds half a bit's diagonal, about 9.4, so no turned bit
    // is cut off.
    const [x, y] = [14 + ((i * 53) % 148), 14 + ((i * 37) % 92)];
    const bit = box({ x: -8, y: -5, width: 16, height: 10, radius: 2 }, plain(colors[i % colors.length]!));
    // A bit is drawn around 0, 0, so it turns about its own middle before it moves to its place.
    return `<g transform="translate(${x} ${y}) rotate(${(i * 47) % 180})">${bit}</g>`;
  });
  return draw(176, 120, bits.join(''), { density: 1.4 });
}

const dust = (): Drawing =>
  draw(
    74,
    28,
    circle(60, 14, 12, 0xfff6ea, 0.9) + circle(34, 17, 8, 0xfff6ea, 0.75) + circle(14, 19, 5, 0xfff6ea, 0.6),
  );

/** The player's bed, from which he cheers. */
const bed = (): Drawing =>
  draw(
    170,
    134,
    ellipse(86, 122, 80, 11, 0x4b6b35, 0.4) +
      at(emoji('bed', 156, { rim: 0.8 }), 86, 56) +
      at(emoji('hamster', 50, { rim: 1.2 }), 46, 56, { turn: -14 }),
  );

const waves = (): Drawing => draw(50, 70, line('M24 8 Q4 32 16 62 M44 16 Q28 34 36 56', 0xffffff, 6, 0.95));

const tree = (name: string, size: number): Drawing => emoji(name, size, { rim: 0.7 });

/**
 * The runners' names carry run/ themselves, as they are outside the folder call. Their numbers
 * follow the order of RUNNERS, so moving a row there moves its head and feet together.
 */
export const run = pictures('card-game', {
  ...folder('run/', {
    track: track(),
    golden: golden(),
    finish: finish(),
    bunting: bunting(),
    board: board(0xa9704c),
    'board-gold': board(0xffc23a),
    flag: emoji('chequered-flag', 74, { rim: 0.9 }),
    tree: tree('deciduous-tree', 96),
    fir: tree('evergreen-tree', 64),
    tulip: emoji('tulip', 44, { rim: 0.6 }),
    mushroom: emoji('mushroom', 34, { rim: 0.6 }),
    horn: emoji('megaphone', 70, { rim: 0.9 }),
    confetti: confetti(),
    dust: dust(),
    bed: bed(),
    waves: waves(),
  }),
  ...Object.fromEntries(
    RUNNERS.flatMap(([name, feet], i) => [
      [`run/awake${i}`, head(name, false)],
      [`run/asleep${i}`, head(name, true)],
      [`run/foot${i}`, foot(feet)],
    ]),
  ),
});
