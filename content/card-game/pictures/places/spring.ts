/*
 * Draws the parts of a hot spring scene as SVG and gathers them in one set. The larger parts, such
 * as the fence, the pool and the deck, work in the coordinates of the whole scene and hand cut the
 * rectangle they fill, so their numbers must agree with each other. The smaller ones, such as the
 * tree and the towels, have a canvas of their own through draw. Everything is built while the
 * module loads. Within a picture, order is depth, because SVG paints later elements over earlier
 * ones.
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
import { halo } from '../../../pictures/draw/glow.ts';
import { seededRandom } from '../../../pictures/draw/seeded-random.ts';
import { box, circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { darker, lighter } from '../../../style.ts';
import { morning } from '../../style.ts';
import { cut } from '../draw/cut.ts';
import { sheet } from '../draw/paper.ts';

const { ink, paper, paperDeep } = morning;
const WOOD = 0x9a6038;
/** Width of the widest screen. */
const LEFT = -165;
/**
 * The scene runs from x -165 to 915. The hills, the fence rails and the deck boards are drawn a
 * little wider, so their ends fall outside the cut rectangle.
 */
const WIDTH = 1080;

function fence(): Drawing {
  const roll = seededRandom(7);
  // 27 planks, 40.4 apart and 39 wide, leave gaps of 1.4 and reach x 924.4, just past the right
  // edge at 915.
  const planks = Array.from({ length: 27 }, (_, i) => {
    const top = 274 + roll() * 12;
    // Taking top from 410 keeps every plank's foot at y 410 whatever the roll gave. That is 8
    // below the cut rectangle, which ends at 268 + 134 = 402.
    const shape = { x: LEFT + i * 40.4, y: top, width: 39, height: 410 - top, radius: 11 };
    const color = i % 2 ? 0xdca568 : 0xefc48e;
    const light = { x: shape.x + 8, y: top + 12, width: 5, height: 100, radius: 2 };
    return box(shape, plain(ink)) + box(shape, plain(color), 3.5) + box(light, plain(0xffffff), 0, 0.3);
  });
  const rail = (y: number) => {
    const shape = { x: LEFT - 10, y, width: WIDTH + 20, height: 12, radius: 0 };
    return box(shape, plain(ink)) + box(shape, plain(WOOD), 3);
  };
  return cut([LEFT, 268, WIDTH, 134], planks.join('') + rail(306) + rail(366), 1);
}

const hills = (): Drawing =>
  cut(
    [LEFT, 190, WIDTH, 150],
    path(
      `M${LEFT - 4} 300 Q-60 230 150 244 T420 300 T620 200 Q760 196 ${LEFT + WIDTH + 4} 290 V344 H${LEFT - 4} Z`,
      0xb4d6ae,
    ),
    0.8,
  );

/** Stones around the water, behind it or in front of it. */
function stones(isFront: boolean): string {
  // The back call and the front call start from the same seed, and the rolls below are taken
  // before a stone is skipped, so a stone's size depends on its index and not on isFront.
  const roll = seededRandom(23);
  const count = 30;
  return Array.from({ length: count }, (_, i) => {
    // Odd stones go down the right side and even ones down the left, starting at the top: index 0
    // is at -90 degrees, 1 at -78, 2 at -102 and 29 at 90. So y never falls as the index grows,
    // and a nearer stone is painted over the farther ones.
    const angle = -Math.PI / 2 + (Math.PI * (i % 2 ? i + 1 : -i)) / count;
    const x = 375 + 338 * Math.cos(angle);
    const y = 654 + 242 * Math.sin(angle);
    const rx = 36 + roll() * 11;
    const ry = rx * 0.66;
    const color = i % 3 ? 0xb9aeb2 : 0xcabdb0;
    // The comparison with 690 is evaluated before the one with isFront, so each stone comes from
    // exactly one of the two calls. At 6 degrees y is about 679 and the stone is behind; at 18
    // degrees it is about 729 and in front.
    if (y > 690 !== isFront) return '';
    return (
      ellipse(x, y + 4, rx + 2, ry + 2, ink) +
      ellipse(x, y, rx, ry, ink) +
      ellipse(x, y, rx - 3.5, ry - 3.5, darker(color, 0.14)) +
      ellipse(x - 1, y - 3, rx - 5, ry - 7, color) +
      ellipse(x - rx * 0.25, y - ry * 0.42, rx * 0.36, ry * 0.2, 0xffffff, 0.5)
    );
  }).join('');
}

/**
 * The t command mirrors the control point of the first curve, so the second half dips as far as
 * the first rises, 56 units wide in all.
 */
const wavelet = (x: number, y: number): string => line(`M${x} ${y} q14 -10 28 0 t28 0`, 0xffffff, 4, 0.55);

function pool(): Drawing {
  const water = gradient([
    [0, 0x35bfc2],
    [0.3, 0x4fd1cc],
    [1, 0x9df3e8],
  ]);
  // The back stones go in before the water and the front stones last, so the water lies inside the
  // ring. The ink ellipse and the water both end at y 888, but their tops are at 416 and 432,
  // which leaves a thick dark bank at the back and none in front.
  const svg =
    ellipse(375, 664, 402, 286, 0x3f7f3c, 0.28) +
    stones(false) +
    ellipse(375, 652, 332, 236, ink) +
    `${water.defs}<ellipse cx="375" cy="660" rx="328" ry="228" fill="${water.paint}"/>` +
    line('M96 552 Q180 452 375 452 Q570 452 654 552', 0x2aa5ad, 12, 0.6) +
    ellipse(375, 690, 262, 172, 0xb5fbf0, 0.32) +
    [
      [262, 606],
      [560, 622],
      [236, 716],
      [470, 742],
      [330, 852],
      [396, 590],
    ]
      .map(([x, y]) => wavelet(x!, y!))
      .join('') +
    stones(true);
  return cut([-30, 376, 810, 578], svg, 1.1);
}

/** A bamboo pipe with hot water. */
function spout(): Drawing {
  const fall = gradient([
    [0, 0xe9fffb, 0.9],
    [1, 0xffffff, 0.75],
  ]);
  // The pipe is painted after the falling water, whose square top at y 412 would otherwise show in
  // front of the pipe's mouth.
  return cut(
    [306, 356, 160, 160],
    ellipse(375, 494, 58, 17, 0xffffff, 0.45) +
      ellipse(375, 492, 38, 11, 0xffffff, 0.85) +
      `${fall.defs}<path d="M363 412 H385 V492 H363 Z" fill="${fall.paint}"/>` +
      line('M370 420 V482 M379 426 V474', 0x8fdfe0, 3, 0.8) +
      line('M372 413 L438 383', ink, 36) +
      line('M372 413 L438 383', 0x6aa336, 27) +
      line('M374 406 L436 378', 0xa6d566, 8) +
      line('M410 381 L420 405', ink, 4) +
      circle(371, 414, 14, ink) +
      circle(371, 414, 9, 0x3f5f2a),
  );
}

function tree(): Drawing {
  const crown =
    'M14 116 C-4 96 8 76 20 72 C14 50 30 36 42 36 C44 14 60 6 68 6 C82 8 92 20 90 36 C106 40 114 56 108 72 C126 80 128 104 112 116 Q64 128 14 116 Z';
  const dots = [
    [40, 62],
    [74, 40],
    [88, 72],
    [58, 88],
    [30, 100],
    [98, 102],
  ];
  return draw(
    128,
    160,
    ellipse(64, 150, 56, 9, 0x3f7f3c, 0.35) +
      box({ x: 50, y: 104, width: 28, height: 46, radius: 4 }, plain(ink)) +
      box({ x: 50, y: 104, width: 28, height: 46, radius: 4 }, plain(0x7d4533), 4) +
      line(crown, ink, 7) +
      path(crown, 0xff8fb5) +
      path('M14 116 C30 106 92 106 112 116 Q64 128 14 116 Z', 0xe86a98, 0.6) +
      dots.map(([x, y]) => circle(x!, y!, 7, 0xffd0e0)).join(''),
  );
}

/** The boards in front of the pool. They reach below the bottom bar. */
function deck(): Drawing {
  const face = gradient([
    [0, 0xe0a76a],
    [0.45, 0xb87842],
    [1, 0x9a6038],
  ]);
  const joints = Array.from({ length: 8 }, (_, i) => `M${LEFT - 4} ${1003 + i * 58} h${WIDTH + 8}`).join(' ');
  return cut(
    [LEFT, 942, WIDTH, 560],
    `${face.defs}<rect x="${LEFT - 4}" y="945" width="${WIDTH + 8}" height="562" fill="${face.paint}"/>` +
      line(joints, 0x7d4a2a, 4, 0.55) +
      line(`M${LEFT - 4} 945 h${WIDTH + 8}`, ink, 6),
    0.9,
  );
}

function rack(): Drawing {
  const bar = (shape: Parameters<typeof box>[0]) =>
    box({ ...shape, y: shape.y + 4 }, plain(ink), 0, 0.3) +
    box(shape, plain(ink)) +
    box(shape, plain(WOOD), 4);
  const post = (x: number) => bar({ x, y: 952, width: 22, height: 208, radius: 9 });
  return cut(
    [8, 948, 572, 220],
    post(25) + post(541) + bar({ x: 12, y: 969, width: 564, height: 22, radius: 10 }),
  );
}

/** A towel, with room for a face, a heart and a level. */
function towel(color: Color): Drawing {
  const cloth = 'M4 4 H98 V138 Q51 152 4 138 Z';
  return draw(
    102,
    152,
    line(cloth, ink, 7) +
      path(cloth, color) +
      path('M74 6 H96 V138 Q86 142 74 143 Z', darker(color, 0.12)) +
      line('M8 108 Q51 118 94 108', lighter(color, 0.75), 4) +
      circle(51, 58, 40, 0xffffff, 0.85),
  );
}

/** An empty place in the water. */
const free = (): Drawing =>
  draw(
    170,
    76,
    `<ellipse cx="85" cy="38" rx="77" ry="30" fill="#ffffff" fill-opacity="0.16" stroke="${css(0xffffff)}" stroke-width="5" stroke-linecap="round" stroke-dasharray="17 13"/>`,
  );

/** The water in front of a bather. */
const wave = (): Drawing => {
  // The last stop goes down to 0, so the lower edge fades into the picture behind it and leaves no
  // visible border.
  const water = gradient([
    [0, 0x66dcd5, 0.96],
    [0.55, 0x74e2da, 0.9],
    [1, 0x80e8df, 0],
  ]);
  return draw(
    188,
    62,
    `${water.defs}<path d="M12 8 Q94 42 176 8 Q170 58 94 60 Q18 58 12 8 Z" fill="${water.paint}"/>` +
      line('M10 8 Q94 42 178 8', 0xffffff, 6, 0.95) +
      line('M44 36 Q94 50 144 36', 0xffffff, 4, 0.5),
  );
};

const steam = (): Drawing =>
  draw(60, 110, line('M30 104 q-20 -18 -2 -38 q18 -18 0 -36 q-8 -10 2 -22', 0xffffff, 8, 0.6));

const heart = (): Drawing =>
  draw(150, 150, `${at(halo(0xffd84a, 150, 0.8), 75, 75)}${at(emoji('red-heart', 88, { rim: 1 }), 75, 75)}`);

/**
 * A towel's key is its position here, 0 to 4, so a change of order gives the existing keys other
 * colours.
 */
const TOWELS = [0xf2604c, 0x5fb84a, 0x8a5fd0, 0x3d9df0, 0xf0a030];

/**
 * Has to stay below TOWELS and the arrow functions: the object is evaluated at load, and a const
 * can't be read before its own line has run.
 */
export const spring = pictures('card-game', {
  ...folder('spring/', {
    hills: hills(),
    fence: fence(),
    pool: pool(),
    spout: spout(),
    tree: tree(),
    deck: deck(),
    rack: rack(),
    free: free(),
    wave: wave(),
    steam: steam(),
    heart: heart(),
    duck: emoji('duck', 54, { rim: 0.8 }),
    petal: emoji('cherry-blossom', 26, { rim: 1.6 }),
    sign: sheet({
      rim: ink,
      rimWidth: 4,
      line: 0xe8c48a,
      lineWidth: 3,
      fill: [paper, paperDeep],
      radius: 16,
      shadow: 5,
    }),
    peg: draw(
      18,
      34,
      box({ x: 1, y: 0, width: 16, height: 33, radius: 7 }, plain(ink)) +
        box({ x: 1, y: 0, width: 16, height: 33, radius: 7 }, plain(WOOD), 4),
    ),
  }),
  ...folder('spring/towel', Object.fromEntries(TOWELS.map((color, i) => [i, towel(color)]))),
});
