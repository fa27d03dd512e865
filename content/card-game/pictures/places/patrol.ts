/*
 * Draws the pictures of a night patrol on an island when the module loads and exports them under
 * patrol/. The island, the lit road pieces and the three homes use one coordinate system, and the
 * box given to cut selects the part that each picture shows. ROAD feeds both the dark road on the
 * island and its lit pieces, which therefore lie exactly on it. The other pictures, such as lamp,
 * torch and the signs, have coordinates of their own.
 */
import type { Color } from '../../../../src/engine/look/color.ts';
import { block, gate, marks, pane, roof, solid, spire } from '../../../pictures/draw/building.ts';
import { at, css, type Drawing, draw, folder, gradient, pictures } from '../../../pictures/draw/drawing.ts';
import { halo } from '../../../pictures/draw/glow.ts';
import { seededRandom } from '../../../pictures/draw/seeded-random.ts';
import { circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji, recoloured } from '../../../pictures/draw/symbols.ts';
import { morning } from '../../style.ts';
import { cut } from '../draw/cut.ts';
import { sheet } from '../draw/paper.ts';

const { ink, gold, paper, paperDeep, rim } = morning;
const NIGHT = 0x1b1c4d;

/**
 * Round ends lengthen a dash by the line's width. With '1 22' and width 5 the marks are 6 long
 * with gaps of 17, so they look like dots.
 */
const dotted = (d: string, color: Color, width: number, dashes: string, alpha = 1): string =>
  `<path d="${d}" fill="none" stroke="${css(color)}" stroke-width="${width}" stroke-linecap="round" stroke-dasharray="${dashes}" opacity="${alpha}"/>`;

/** The night sky behind the island, larger than any screen. */
function night(): Drawing {
  const [width, height] = [1080, 1760];
  const air = gradient([
    [0, 0x15173f],
    [0.25, 0x2a2c6c],
    [0.55, 0x5d4f9c],
    [0.8, 0xa77fb4],
    [1, 0xf0b5a8],
  ]);
  // The fixed seed repeats the same sky. A star takes its numbers in the order y, x, radius and
  // opacity, so an added or moved call of roll changes the stars after it.
  const roll = seededRandom(41);
  const stars = Array.from({ length: 150 }, () => {
    // The power crowds stars towards the top: a roll of 0.5 gives y = 354 instead of 500. The
    // opacity also falls with y, to under a quarter at 1000, so stars fade out before the bright
    // horizon.
    const y = roll() ** 1.5 * 1000;
    return circle(roll() * width, y, 1.6 + 3 * roll(), 0xffffff, (0.4 + 0.6 * roll()) * (1 - y / 1300));
  });
  return draw(
    width,
    height,
    `${air.defs}<rect x="-4" y="-4" width="${width + 8}" height="${height + 8}" fill="${air.paint}"/>${stars.join('')}`,
    { density: 0.7 },
  );
}

/** The road through all areas, in pieces. */
const ROAD = [
  'M238 1012 C330 1042 470 1040 545 992 C590 962 612 930 612 890',
  'M612 890 C612 840 570 812 500 804 C450 800 410 798 370 786',
  'M370 786 C310 768 250 740 224 690',
  'M262 590 C300 545 370 505 500 497',
];

/**
 * The outline serves four times: as the dark side 14 lower, as the ink edge, as the ground and as
 * the clip path for the lake.
 */
const LAND =
  'M22 720 C14 400 110 240 375 240 C640 240 742 420 730 720 C742 980 640 1180 375 1180 C110 1180 10 980 22 720 Z';

/**
 * foot is the y where the tree stands. For size 100 the symbol's middle lies 46 above it, so the
 * trunk reaches 4 into the shadow.
 */
const tree = (kind: string, x: number, foot: number, size: number): string =>
  ellipse(x, foot, size * 0.45, size * 0.11, 0x14283f, 0.45) +
  at(recoloured(emoji(`${kind}-tree`, size, { rim: 0.9 }), 0x2c6a4a), x, foot - size * 0.46);

const grass = (x: number, y: number): string =>
  line(`M${x} ${y} v-12 M${x + 7} ${y} v-18 M${x + 14} ${y} v-11`, 0x2f6553, 3.5, 0.7);

/**
 * Layers go from the ground up: land, lake, road, pier, then trees and grass. The lake's ellipses
 * reach past the coast and rely on the clip path to end there.
 */
function island(): Drawing {
  const ground = gradient([
    [0, 0x27476a],
    [0.35, 0x2f5f70],
    [0.6, 0x4f8a68],
    [0.85, 0x6ba266],
    [1, 0x2f5f70],
  ]);
  const lake = gradient([
    [0, 0x2d5fae],
    [1, 0x2f7fc4],
  ]);
  const pier = 'M118 562 L262 650';
  // A plank lies 16 right and 9.8 down from the one before, a slope of 0.61 like that of the pier,
  // 88 / 144. Change both together.
  const planks = Array.from({ length: 9 }, (_, i) => `M${124 + i * 16} ${546 + i * 9.8} l-14 24`).join(' ');
  const svg =
    `<g transform="translate(0 14)">${line(LAND, ink, 10)}${path(LAND, 0x1d3557)}</g>${line(LAND, ink, 10)}` +
    `${ground.defs}<path d="${LAND}" fill="${ground.paint}"/><clipPath id="patrol-land"><path d="${LAND}"/></clipPath>` +
    `<g clip-path="url(#patrol-land)">${lake.defs}` +
    `<ellipse cx="66" cy="562" rx="176" ry="112" fill="#8a9a78"/><ellipse cx="62" cy="560" rx="164" ry="100" fill="${lake.paint}"/>` +
    `${line('M66 618 q14 -12 28 0 t28 0 M140 520 q10 -9 20 0 t20 0', 0x8fc8f0, 5, 0.7)}</g>` +
    line('M70 398 C120 300 240 258 375 258 C510 258 630 300 682 398', 0x9fd0dc, 6, 0.45) +
    ROAD.map((d) => line(d, 0x233a58, 54, 0.8) + dotted(d, 0x6f87a6, 5, '1 22', 0.6)).join('') +
    line(pier, ink, 46) +
    line(pier, 0x9a6340, 36) +
    line(planks, 0x5f3b2a, 4, 0.7) +
    tree('evergreen', 120, 376, 98) +
    tree('evergreen', 220, 344, 92) +
    tree('deciduous', 331, 378, 104) +
    tree('deciduous', 676, 560, 84) +
    tree('evergreen', 52, 804, 76) +
    tree('evergreen', 700, 1010, 78) +
    [
      [150, 784],
      [300, 950],
      [190, 1110],
      [280, 1102],
      [680, 862],
      [350, 410],
      [462, 1082],
      [90, 410],
    ]
      .map(([x, y]) => grass(x!, y!))
      .join('');
  // The box has to hold the dark side as well: 1180 + 14 and half of the line end at 1199, and the
  // box ends at 1204.
  return cut([8, 230, 734, 974], svg, 1.15);
}

/** A lit piece of the road. Only its main line has round ends: those of the edge would lie on the next piece. */
const lit = (i: number, box: readonly [number, number, number, number]): Drawing => {
  // This edits the text that line returns, so it depends on the order of its attributes there.
  // Without a match, replace returns the text unchanged and the round ends stay.
  const flat = (color: Color, width: number) =>
    line(ROAD[i]!, color, width).replace('"round" opacity', '"butt" opacity');
  // The box must leave room for half of the widest line, 25, around the curve. The dark road is 54
  // wide, so 2 of it stay visible on either side.
  return cut(
    box,
    flat(0xe9b978, 50) +
      line(ROAD[i]!, 0xffe3a6, 41) +
      flat(0xffe9b4, 22) +
      dotted(ROAD[i]!, 0xffffff, 5.5, '1 22'),
  );
};

const lamp = (): Drawing =>
  draw(
    40,
    104,
    line('M20 26 V98', ink, 13) +
      line('M20 28 V96', 0x6f6f96, 6) +
      circle(20, 18, 16, ink) +
      circle(20, 18, 11.5, 0xffefb0),
  );

/**
 * The fence comes last to stand in front of both houses. Rails and posts get their ink in one go,
 * so no dark line crosses a joint.
 */
const yard = (): Drawing => {
  const posts = Array.from({ length: 7 }, (_, i) => `M${46 + i * 41} 944 V976`).join(' ');
  const rails = 'M42 960 H298';
  return cut(
    [34, 792, 276, 194],
    ellipse(170, 950, 130, 18, 0x14283f, 0.4) +
      block(222, 946, 96, 74, 0xf2dfd2) +
      roof(222, 884, 118, 50, 0xd95a48) +
      gate(200, 946, 38, 46) +
      pane(240, 934, 26, 34) +
      block(128, 946, 92, 98, 0xf7e8dc) +
      roof(128, 858, 122, 56, 0xe0604c) +
      pane(112, 916, 26, 38) +
      pane(146, 916, 26, 38) +
      line(`${rails} ${posts}`, ink, 15) +
      line(rails, 0xc98f5c, 7) +
      line(posts, 0xe0aa74, 8),
  );
};

const street = (): Drawing => {
  const stripes = Array.from({ length: 6 }, (_, i) => {
    // Six stripes of 33.4 span 500 to 700.4, about the middle of the house at 600. The arc's
    // radius of 16.7 is half a stripe, so it closes the lower end exactly.
    const x = 500 + i * 33.4;
    const cloth = `M${x} 652 h33.4 v30 a16.7 14 0 0 1 -33.4 0 Z`;
    return line(cloth, ink, 7) + path(cloth, i % 2 ? 0xe0523f : 0xfff6ea);
  });
  return cut(
    [482, 544, 236, 212],
    ellipse(600, 746, 116, 12, 0x14283f, 0.4) +
      block(600, 744, 196, 96, 0xfbe8cc) +
      stripes.join('') +
      gate(600, 744, 44, 50) +
      pane(534, 734, 32, 34) +
      pane(666, 734, 32, 34) +
      roof(600, 654, 224, 52, 0x2f9f95) +
      at(emoji('steaming-bowl', 84, { rim: 0.8 }), 600, 586),
  );
};

/**
 * The long hand points straight up and the short one to the lower right, so the clock shows about
 * four.
 */
const clock = (): Drawing =>
  cut(
    [484, 192, 152, 276],
    ellipse(560, 458, 80, 12, 0x14283f, 0.4) +
      block(560, 458, 106, 176, 0xb6b0d6) +
      marks(560, 452, 100, 160, 0xb6b0d6) +
      solid('M498 272 H622 V290 H498 Z', 0xcac4e6) +
      spire(560, 272, 134, 70, 0x6156bd) +
      circle(560, 340, 38, ink) +
      circle(560, 340, 32, 0xf3eeff) +
      line('M560 340 V318 M560 340 L576 348', ink, 6) +
      gate(560, 458, 42, 58),
  );

/** An empty place for a card. */
const free = (): Drawing => {
  // The figure is centred on 64, and the shift by 11 brings it to 75, the middle of the picture.
  // It is closed with Z for the fill alone; the dashed outline stays open at the ground, where the
  // ring runs.
  const body = 'M28 128 V92 a36 34 0 0 1 72 0 V128';
  // The head's arc ends 0.1 beside its start, because SVG leaves out an arc whose two ends
  // coincide. Ink and light strokes share path and dashes, so each light dash lies inside a dark
  // one.
  return draw(
    150,
    150,
    ellipse(64 + 11, 130, 66, 16, 0xffe9a8, 0.35) +
      `<g transform="translate(11 0)">${path(`${body} Z`, 0xfff3c4, 0.4)}${circle(64, 34, 24, 0xfff3c4, 0.4)}` +
      `${dotted(`${body} M64 10 a24 24 0 1 1 -0.1 0`, ink, 11, '10 15')}${dotted(`${body} M64 10 a24 24 0 1 1 -0.1 0`, 0xfff0b8, 5.5, '10 15')}</g>` +
      dotted('M9 130 a66 16 0 1 0 132 0 a66 16 0 1 0 -132 0', ink, 10, '13 15') +
      dotted('M9 130 a66 16 0 1 0 132 0 a66 16 0 1 0 -132 0', gold, 5.5, '13 15'),
  );
};

/**
 * The flame is drawn after the handle and hides its upper end.
 */
const torch = (): Drawing =>
  draw(
    54,
    120,
    line('M24 112 L30 60', ink, 17) +
      line('M24 112 L30 60', 0xa8714e, 9) +
      at(emoji('fire', 62, { rim: 1 }), 30, 36, { scale: 0.86 }),
  );

/**
 * The three states of a sign differ in colours alone, so they can replace each other without a
 * change of layout.
 */
const sign = (outer: Color, inner: Color, fill: readonly [Color, Color]): Drawing =>
  sheet({ rim: outer, rimWidth: 4, line: inner, lineWidth: 3, fill, radius: 20, shadow: 5 });

/**
 * Road names count from 1 and ROAD from 0, so road1 is piece 0. A box belongs to its piece and has
 * to follow changes of that curve.
 */
export const patrol = pictures(
  'card-game',
  folder('patrol/', {
    night: night(),
    island: island(),
    road1: lit(0, [206, 860, 440, 206]),
    road2: lit(1, [340, 756, 304, 166]),
    road3: lit(2, [194, 656, 206, 160]),
    road4: lit(3, [230, 462, 304, 162]),
    light: halo(0xfff0a0, 400, 0.6),
    moon: emoji('full-moon-face', 96, { rim: 0 }),
    moonlight: halo(0xfff2c0, 320, 0.6),
    boat: emoji('sailboat', 100, { rim: 0.8 }),
    lamp: lamp(),
    eyes: draw(
      36,
      20,
      circle(9, 10, 8, 0xffe27a) +
        circle(27, 10, 8, 0xffe27a) +
        circle(9, 10, 3, ink) +
        circle(27, 10, 3, ink),
    ),
    home1: yard(),
    home2: street(),
    home4: clock(),
    free: free(),
    torch: torch(),
    note: emoji('scroll', 92, { rim: 0.9 }),
    lock: emoji('locked', 30, { rim: 1 }),
    paper: sign(rim, gold, [paper, paperDeep]),
    ready: sign(0xb8690f, gold, [paper, paperDeep]),
    closed: sign(NIGHT, 0x6d5aa8, [0x54428c, 0x3b2f6b]),
  }),
);
