/*
 * Draws the camp seen from above: an island of turf with paths around a fire, the buildings and
 * signs that stand on it, and the clearing for the fight. Each function assembles one SVG string
 * from back to front, so the order of the pieces decides what covers what. Outlines are made by
 * painting a wider dark stroke under the coloured shape. The buildings are separate pictures and
 * not part of the ground, so a change to `PATHS` has no effect on where they are placed.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import { block, shadow } from '../../pictures/draw/building.ts';
import { at, boxed, type Drawing, draw, folder, gradient, pictures } from '../../pictures/draw/drawing.ts';
import { seededRandom } from '../../pictures/draw/seeded-random.ts';
import { circle, ellipse, line, path } from '../../pictures/draw/shapes.ts';
import { emoji } from '../../pictures/draw/symbols.ts';
import { lighter, mix } from '../../style.ts';
import { morning } from '../style.ts';
import { cloud } from './draw/land.ts';
import { flame, hearth, sleepingBag, tent } from './draw/tents.ts';

const { ink, grass, grassDeep, earth, earthDeep } = morning;

const WIDTH = 750;
const HEIGHT = 1090;
/**
 * This outline is used for the turf's edge, its surface and its clip path, so that all three stay
 * aligned when it changes.
 */
const TURF =
  'M206 74 Q360 14 540 66 Q668 92 704 214 Q742 330 728 520 Q738 700 688 812 Q636 914 486 944 Q372 968 246 944 Q100 918 54 806 Q10 690 24 520 Q10 330 50 210 Q86 104 206 74 Z';
const SOIL =
  'M46 800 Q70 930 168 984 Q198 1000 232 984 Q254 1030 306 1024 Q346 1066 392 1040 Q440 1062 470 1018 Q528 1026 556 982 Q660 940 702 800 Z';

/** Paths from the fire to the buildings. */
const PATHS = [
  'M375 520 Q372 400 375 300',
  'M375 520 Q250 470 150 360',
  'M375 520 Q500 470 600 360',
  'M375 530 Q270 640 160 720',
  'M375 530 Q500 640 594 720',
  'M375 540 Q372 720 378 860',
].join(' ');

function ground(): Drawing {
  // The fixed seed gives the same tufts each time. Each tuft takes two numbers, first x, then y.
  const roll = seededRandom(23);
  const turf = gradient([
    [0, lighter(grass, 0.26)],
    [0.55, lighter(grass, 0.04)],
    [1, mix(grass, grassDeep, 0.4)],
  ]);
  const soil = gradient([
    [0, earth],
    [1, earthDeep],
  ]);
  // Tufts are scattered over a rectangle that is larger than the turf in its corners. The clip
  // path in `svg` cuts off what falls outside.
  const tufts = Array.from({ length: 46 }, () => {
    const [x, y] = [50 + 650 * roll(), 110 + 800 * roll()];
    return line(
      `M${x - 8} ${y} q3 -8 -1 -13 M${x} ${y} v-17 M${x + 8} ${y} q-3 -8 1 -13`,
      grassDeep,
      3.5,
      0.7,
    );
  });
  const glow = gradient(
    [
      [0, 0xffd27a, 0.85],
      [0.5, 0xffdf9a, 0.4],
      [1, 0xffe6b0, 0],
    ],
    'round',
  );
  // The tuple holds the emoji's name, x, the height of its foot, and its size. Sorting below uses
  // the foot.
  const trees: readonly (readonly [string, number, number, number])[] = [
    ['evergreen-tree', 92, 172, 132],
    ['evergreen-tree', 190, 118, 118],
    ['deciduous-tree', 660, 168, 128],
    ['evergreen-tree', 566, 112, 112],
    ['evergreen-tree', 44, 560, 104],
    ['deciduous-tree', 712, 560, 100],
    ['rock', 690, 690, 60],
    ['mushroom', 66, 640, 38],
    ['tulip', 250, 904, 40],
    ['sunflower', 506, 908, 58],
    ['tulip', 552, 892, 38],
    ['blossom', 206, 884, 32],
  ];
  // Things whose foot is lower in the picture are nearer, so they must be painted later. The
  // emoji's centre lies 0.45 of its size above the foot, which lets it sink slightly into its
  // shadow: with foot 172 and size 132, the centre is at 112.6 and the lower edge at 178.6.
  const standing = trees
    .toSorted((a, b) => a[2] - b[2])
    .map(
      ([name, x, foot, size]) =>
        shadow(x, foot, size * 0.8) + at(emoji(name, size, { rim: 0.8 }), x, foot - size * 0.45),
    );
  // Soil comes first, then a dark copy of the turf shifted down by 20, which shows as the
  // thickness of the grass. Paths, firelight and tufts lie inside the clip group, while the trees
  // follow after it, so that their crowns may rise beyond the turf. The clouds come last and cover
  // the island's lower end.
  const svg =
    line(SOIL, ink, 10) +
    `${soil.defs}<path d="${SOIL}" fill="${soil.paint}"/>` +
    [150, 262, 392, 506, 610]
      .map((x, i) => ellipse(x, 968 - (i % 2) * 8, 28, 11, lighter(earth, 0.25), 0.7))
      .join('') +
    `<g transform="translate(0 20)">${line(TURF, ink, 11)}${path(TURF, grassDeep)}</g>` +
    line(TURF, ink, 11) +
    `${turf.defs}<path d="${TURF}" fill="${turf.paint}"/>` +
    `<clipPath id="camp-turf"><path d="${TURF}"/></clipPath><g clip-path="url(#camp-turf)">` +
    line(PATHS, 0xc99f5e, 56, 0.5) +
    line(PATHS, 0xf3e0ad, 48) +
    `${glow.defs}<ellipse cx="375" cy="524" rx="290" ry="190" fill="${glow.paint}"/>` +
    ellipse(375, 524, 200, 112, 0xf3e0ad, 0.9) +
    ellipse(375, 524, 168, 88, 0xeacf92, 0.75) +
    tufts.join('') +
    '</g>' +
    line('M214 88 Q362 32 534 80', 0xffffff, 6, 0.6) +
    standing.join('') +
    at(cloud(280), 110, 1016) +
    at(cloud(330, 1), 620, 1004) +
    at(cloud(240, 1), 360, 1026);
  return draw(WIDTH, HEIGHT, svg, { density: 1.1 });
}

/** The blackboard of the quiz. */
function blackboard(): Drawing {
  // One path for both legs, stroked twice: 17 wide in dark, then 9 in brown, which leaves a dark
  // border of 4 on either side.
  const legs = 'M48 40 L26 172 M162 40 L184 172';
  const face = gradient([
    [0, 0x2f7d63],
    [1, 0x1c5a4a],
  ]);
  // The legs are painted before the board, which hides their upper ends. Owl and books come last
  // and stand in front.
  const svg =
    shadow(105, 172, 190) +
    line(legs, ink, 17) +
    line(legs, 0xa9703f, 9) +
    block(105, 140, 184, 118, 0xb97c48, 10) +
    `${face.defs}<rect x="23" y="32" width="164" height="98" rx="5" fill="${face.paint}"/>` +
    line('M38 56 h40 M38 76 h66 M38 96 h30', 0xffffff, 5, 0.85) +
    `<text x="142" y="102" font-size="60" font-weight="bold" text-anchor="middle" fill="#fff2b0" font-family="sans-serif">?</text>` +
    at(emoji('owl', 84, { rim: 0.9 }), 176, 146) +
    at(emoji('books', 44, { rim: 0.9 }), 42, 162);
  return draw(222, 194, svg, { density: 1.4 });
}

const STRIPES = [0xf05f4a, 0xfffaf0] as const;

function stall(): Drawing {
  // Neighbouring flaps share their edges: they are 28 wide at the top and 31 at the bottom, so the
  // awning widens downwards from 168 to 186. The first flap's lower edge runs from 16 to 47, where
  // the second begins. The remainder alternates the two stripe colours.
  const awning = Array.from({ length: 6 }, (_, i) => {
    const flap = `M${16 + i * 31} 42 L${24 + i * 28} 14 h28 L${47 + i * 31} 42 v14 q-15.5 17 -31 0 Z`;
    return line(flap, ink, 7) + path(flap, STRIPES[i % 2]!);
  });
  const posts = 'M30 52 V156 M188 52 V156';
  // The counter follows the bread, basket and hamster, so they stand behind it. The awning is
  // painted last and hangs in front of the posts.
  const svg =
    shadow(109, 166, 200) +
    line(posts, ink, 15) +
    line(posts, 0xa9703f, 8) +
    at(emoji('bread', 42, { rim: 0.9 }), 66, 94) +
    at(emoji('basket', 46, { rim: 0.9 }), 150, 92) +
    at(emoji('hamster', 72, { rim: 0.9 }), 108, 82) +
    block(109, 166, 184, 54, 0xc98a50, 8) +
    line('M24 130 H194 M24 148 H194', 0x7f4c2a, 3, 0.5) +
    at(emoji('coin', 32, { rim: 0.9 }), 109, 140) +
    awning.join('');
  return draw(218, 188, svg, { density: 1.4 });
}

/** The hole that leads down to the abyss, with an animal that looks out. */
function hole(): Drawing {
  // Fifteen stones on an ellipse around (115, 122), with radii that cycle through 12, 14, 16 and
  // 18 to look irregular.
  const edge = Array.from({ length: 15 }, (_, i) => {
    const angle = (2 * Math.PI * i) / 15;
    return [115 + 92 * Math.cos(angle), 122 + 40 * Math.sin(angle), 12 + (i % 4) * 2] as const;
  });
  const stone = ([x, y, r]: (typeof edge)[number]) =>
    ellipse(x, y, r + 3.5, r * 0.8 + 3.5, ink) +
    ellipse(x, y, r, r * 0.8, 0x8f93b8) +
    ellipse(x - 3, y - 4, r * 0.5, r * 0.28, 0xc9cce4);
  const dark = gradient([
    [0, 0x151a3c],
    [1, 0x3d4a86],
  ]);
  const ladder = 'M152 22 L140 132 M184 26 L172 136';
  const rungs = 'M150 46 l31 4 M148 68 l31 4 M145 90 l31 4 M143 112 l31 4';
  // The ring of stones is painted in two halves. The seven above the centre line come first and
  // lie behind the opening; the other eight come last, in front of the octopus and the ladder. The
  // stone at angle 0 has y = 122 exactly and belongs to the front, so one filter needs `<` and the
  // other `>=`, or a stone would be lost or doubled.
  const svg =
    ellipse(115, 130, 112, 48, 0x3f5a2a, 0.28) +
    edge
      .filter(([, y]) => y < 122)
      .map(stone)
      .join('') +
    ellipse(115, 122, 88, 36, ink) +
    `${dark.defs}<ellipse cx="115" cy="122" rx="83" ry="32" fill="${dark.paint}"/>` +
    `<clipPath id="hole-rim"><path d="M0 0 H230 V122 A83 32 0 0 1 32 122 H0 Z"/></clipPath><g clip-path="url(#hole-rim)">${at(emoji('octopus', 104, { rim: 0.9 }), 92, 100)}</g>` +
    line(ladder, ink, 14) +
    line(rungs, ink, 11) +
    line(rungs, 0xd9a468, 5) +
    line(ladder, 0xb97c48, 7) +
    edge
      .filter(([, y]) => y >= 122)
      .map(stone)
      .join('');
  return draw(230, 184, svg, { density: 1.4 });
}

/** The stump on which the camp's boss stands. */
function stump(): Drawing {
  const bark = gradient([
    [0, 0xa87446],
    [1, 0x6f4528],
  ]);
  // The upper corners at x = 30 and 200 match the ends of the top ellipse below, 115 - 85 and 115
  // + 85. Change them together, or the cut surface no longer fits the bark.
  const d = 'M30 32 Q36 70 12 92 Q60 106 115 104 Q170 106 218 92 Q194 70 200 32 Z';
  const svg =
    ellipse(115, 96, 112, 18, 0x3f5a2a, 0.3) +
    line(d, ink, 9) +
    `${bark.defs}<path d="${d}" fill="${bark.paint}"/>` +
    line('M62 48 v38 M98 56 v40 M140 54 v40 M172 48 v36', 0x54331d, 5, 0.55) +
    ellipse(115, 32, 90, 24, ink) +
    ellipse(115, 31, 85, 20, 0xf0cf98) +
    ellipse(115, 31, 58, 13, 0xd9ab6c, 0.8) +
    ellipse(115, 31, 30, 6.5, 0xf0cf98);
  return draw(230, 118, svg, { density: 1.4 });
}

function signpost(): Drawing {
  const arrow = 'M14 24 H134 L160 46 L134 68 H14 Z';
  // The post starts at y = 40, behind the arrow that spans 24 to 68, so the arrow hides its upper
  // end.
  const svg =
    shadow(84, 142, 92) +
    line('M80 40 V140', ink, 19) +
    line('M80 40 V140', 0x9a6038, 11) +
    line(arrow, ink, 9) +
    path(arrow, 0xf3c479) +
    line('M20 31 H130', 0xffffff, 4, 0.5) +
    at(emoji('running-shoe', 48, { rim: 0.9 }), 48, 46) +
    at(emoji('dashing-away', 38, { rim: 0.9 }), 100, 46) +
    at(emoji('snail', 46, { rim: 0.9 }), 122, 126);
  return draw(168, 158, svg, { density: 1.4 });
}

/** The clearing where players fight the boss. */
function clearing(): Drawing {
  // The turf runs from x = 0 to the full width of 750, so its outline shows along the upper and
  // lower edges, but has no rounded sides like the camp's ground.
  const turf = 'M0 150 Q120 112 260 122 T520 116 T750 146 V780 Q560 842 375 836 Q190 842 0 780 Z';
  const face = gradient([
    [0, lighter(grass, 0.3)],
    [1, mix(grass, grassDeep, 0.45)],
  ]);
  const sand = gradient(
    [
      [0, 0xfff3cd, 0.95],
      [0.75, 0xf3e0ad, 0.9],
      [1, 0xeed89c, 0.5],
    ],
    'round',
  );
  // Four sagging arcs that begin and end outside the picture. The lamps below are placed by hand,
  // three to an arc, and have to follow when the rope changes.
  const rope = 'M-6 34 Q94 96 188 40 Q282 96 375 34 Q468 96 562 40 Q656 96 756 34';
  const lamps = [46, 94, 142, 235, 282, 329, 421, 468, 515, 609, 656, 704];
  const lamp = (x: number, i: number) => {
    // The middle lamp of an arc hangs lower, because the rope does. Its cord starts at 72 - 6 =
    // 66, and the first arc's lowest point is about 66.5. The outer lamps' cords start at 58.
    const y = 58 + (i % 3 === 1 ? 14 : 6);
    const color = [0xffd45e, 0xff9a6a, 0x8fe0d2][i % 3]!;
    return (
      circle(x, y + 9, 22, color, 0.28) +
      line(`M${x} ${y - 6} v8`, ink, 4) +
      circle(x, y + 9, 10.5, ink) +
      circle(x, y + 9, 7.5, color)
    );
  };
  // `x` is the middle of the log, and `y` its axis. The pale ellipse at the left end is the cut
  // surface.
  const log = (x: number, y: number, width: number) =>
    shadow(x, y + 16, width) +
    line(`M${x - width / 2} ${y} h${width}`, ink, 34) +
    line(`M${x - width / 2} ${y} h${width}`, 0x8a552f, 25) +
    line(`M${x - width / 2} ${y - 7} h${width}`, 0xb97c48, 5, 0.7) +
    ellipse(x - width / 2, y, 9, 12, 0xe7bd86);
  const back: readonly (readonly [string, number, number, number])[] = [
    ['evergreen-tree', 52, 196, 170],
    ['evergreen-tree', 150, 168, 128],
    ['deciduous-tree', 700, 196, 168],
    ['evergreen-tree', 604, 168, 132],
  ];
  // Rope and lamps are painted last, so they hang in front of the trees and logs.
  const svg =
    line(turf, ink, 10) +
    `${face.defs}<path d="${turf}" fill="${face.paint}"/>` +
    line('M0 158 Q120 120 260 130 T520 124 T750 154', 0xffffff, 6, 0.5) +
    `${sand.defs}<ellipse cx="375" cy="372" rx="338" ry="140" fill="${sand.paint}"/>` +
    ellipse(375, 372, 338, 140, 0xd9bf7a, 0.14) +
    back
      .map(
        ([name, x, foot, size]) =>
          shadow(x, foot, size * 0.7) + at(emoji(name, size, { rim: 0.8 }), x, foot - size * 0.45),
      )
      .join('') +
    log(98, 290, 120) +
    log(656, 290, 120) +
    line(rope, ink, 5) +
    lamps.map(lamp).join('');
  return draw(750, 840, svg, { density: 1 });
}

const smoke = (): Drawing =>
  draw(64, 64, circle(32, 34, 26, 0xffffff, 0.55) + circle(24, 28, 14, 0xffffff, 0.5), { density: 0.8 });

/** A small tent for lists of camps. */
const badge = (color: Color): Drawing =>
  boxed(tent({ width: 96, height: 70, color }), 112, 92, { scale: 0.8 });

/**
 * The order matters: positions become the picture names `bag1` to `bag4`, so inserting an entry
 * renames those after it.
 */
const bags: readonly (readonly [string, Color])[] = [
  ['panda', 0x4a86d0],
  ['bear', 0xe0683c],
  ['rabbit-face', 0x8a5fc4],
  ['koala', 0x3fa08c],
];

/** On a texture page of its own: most visits to the camp don't show it. */
export const arena = pictures('card-game', folder('camp/', { clearing: clearing() }));

/**
 * All pictures here share the `camp/` prefix with the clearing above, so their names must not
 * clash. The blue, green and coral badges repeat the colours of `small1`, `small2` and `lobby`.
 */
export const camp = pictures('card-game', {
  ...folder('camp/', {
    ground: ground(),
    lobby: tent({ width: 268, height: 186, color: 0xf08a3c, guest: 'lion', flag: 0xe2403a }),
    small1: tent({ width: 132, height: 100, color: 0x4a9fd8, guest: 'fox', isMended: true }),
    small2: tent({ width: 124, height: 94, color: 0x62b04a, guest: 'penguin' }),
    board: blackboard(),
    stall: stall(),
    hole: hole(),
    stump: stump(),
    sign: signpost(),
    hearth: hearth(),
    flame1: flame(1),
    flame2: flame(-1),
    smoke: smoke(),
    tentBlue: badge(0x4a9fd8),
    tentGreen: badge(0x62b04a),
    tentPurple: badge(0x9467c9),
    tentCoral: badge(0xf08a3c),
    ...Object.fromEntries(bags.map(([name, color], i) => [`bag${i + 1}`, sleepingBag(name, color)])),
  }),
});
