/*
 * Draws the pictures of the start screen for the `load` group: separate layers of a night scene,
 * the parts of a loading bar, the title and the button. The bricks, battlements and ledge are 120
 * wide and made to repeat, so their left and right edges have to match. Most layers are functions
 * that run only in the final table, which lets `hills` use `castle` although it is defined further
 * down.
 */
import type { Color } from '../../src/engine/look/color.ts';
import { darker, mix, palette } from '../style.ts';
import { css, draw, folder, gradient, layers, pictures, plain } from './draw/drawing.ts';
import { halo } from './draw/glow.ts';
import { barPart, box, circle, ellipse, path, shinyButton } from './draw/shapes.ts';
import { emoji } from './draw/symbols.ts';
import { gameTitle } from './title.ts';

const { night, nightDeep, shade } = palette;

/** An evening sky, which stretches over any screen. */
const sky = () => {
  // Below the last stop at 0.66 the sky keeps its final colour.
  const light = gradient([
    [0, 0x1b1840],
    [0.26, 0x473a86],
    [0.44, 0xa7589b],
    [0.56, 0xf08a6b],
    [0.66, 0xffc979],
  ]);
  // Larger than the picture, so that its edges don't fade when it is stretched
  return draw(16, 1024, `${light.defs}<rect x="-8" y="-8" width="32" height="1040" fill="${light.paint}"/>`, {
    density: 0.5,
  });
};

const moon = draw(
  220,
  220,
  circle(110, 110, 108, 0xfff3d2) +
    circle(62, 88, 20, 0xf5e2b8) +
    circle(150, 60, 28, 0xf5e2b8) +
    circle(106, 40, 11, 0xf5e2b8) +
    circle(60, 150, 13, 0xf5e2b8),
  { density: 1.5 },
);

/** Hills that get darker towards the wall, with glowing eyes and lit windows on the nearest one. */
const hills = () => {
  // Here x is the point between the two eyes. The pupils sit at 0.85 of the distance, a little
  // towards each other: for 386 and size 10 the eyes are at 376 and 396, the pupils at 377.5 and
  // 394.5.
  const pair = (x: number, y: number, size: number) =>
    ellipse(x - size, y, size * 0.62, size * 0.8, 0xffe14d) +
    ellipse(x + size, y, size * 0.62, size * 0.8, 0xffe14d) +
    ellipse(x - size * 0.85, y, size * 0.2, size * 0.5, shade) +
    ellipse(x + size * 0.85, y, size * 0.2, size * 0.5, shade);
  // The colour equals the top of the nearest hill, so the trees merge with it.
  const tree = (x: number, y: number, size: number) =>
    path(`M${x} ${y - size * 2.6} L${x + size} ${y} H${x - size} Z`, 0x1e2440);
  const range = (d: string, top: Color, foot: Color) => {
    const fill = gradient([
      [0, top],
      [1, foot],
    ]);
    return `${fill.defs}<path d="${d}" fill="${fill.paint}"/>`;
  };
  const far = range('M0 150 Q120 40 260 120 T520 90 T780 130 T1000 60 V420 H0 Z', 0x8a4f91, 0xd77a86);
  const middle = range('M0 230 Q160 120 330 210 T640 190 T1000 170 V420 H0 Z', 0x543a78, 0x8d5590);
  const near = range('M0 320 Q200 220 420 300 T800 270 T1000 300 V420 H0 Z', 0x1e2440, 0x332a5c);
  // The remainders vary height and size without random numbers: the second tree stands at 280 with
  // size 26, the third at 270 with size 20.
  const trees = [206, 238, 352, 640, 672, 770, 806].map((x, i) =>
    tree(x, 290 - (i % 3) * 10, 20 + (i % 2) * 6),
  );
  const eyes = pair(386, 300, 10) + pair(626, 318, 11) + pair(606, 286, 8) + pair(792, 284, 10);
  // The castle has to come between the far and the middle hills, as the latter hide the flat feet
  // of its towers.
  const all = far + castle() + middle + trees.join('') + near + eyes;
  // The hills are laid out 1000 wide and 420 high. Scaling makes that 1200 by 483, which fills the
  // 480 of the picture to the bottom.
  return draw(1200, 480, `<g transform="scale(1.2 1.15)">${all}</g>`, { density: 1.2 });
};

/** The monsters' castle on the farthest hills: dark towers with lit windows. */
const castle = () => {
  const stone = 0x3b2a63;
  const tower = (x: number, top: number, width: number) =>
    path(`M${x} 270 V${top} H${x + width} V270 Z`, stone) +
    path(
      `M${x - 5} ${top + 2} L${x + width / 2} ${top - width * 1.3} L${x + width + 5} ${top + 2} Z`,
      0x2a1d4d,
    ) +
    ellipse(x + width / 2, top + 22, 4, 7, 0xffd35c);
  // The tall middle tower is drawn after its neighbours and covers the roof edges that reach into
  // it. The last ellipse is a second window on its axis, 346 + 17 = 363.
  return tower(318, 112, 26) + tower(384, 124, 24) + tower(346, 76, 34) + ellipse(363, 132, 5, 8, 0xff9a4d);
};

const brick = 0xd9673f;
const joint = css(darker(brick, 0.5));

/**
 * A tone of 0 mixes in the dark red with 0.1, any other tone the light orange: 0.21 for 0.5 and
 * 0.32 for 1.
 */
const stone = (x: number, y: number, width: number, tone: number, height = 34) =>
  box({ x, y, width, height, radius: 5 }, plain(mix(brick, tone ? 0xffa066 : 0x9a3f35, 0.22 * tone + 0.1))) +
  box({ x: x + 4, y: y + 3, width: width - 8, height: 5, radius: 2 }, plain(0xffffff), 0, 0.22);

/** Two rows of bricks, which repeat in both directions. */
const bricks = () => {
  const back = `<rect x="-4" y="-4" width="128" height="84" fill="${joint}"/>`;
  const upper = stone(1, 2, 57, 0) + stone(61, 2, 57, 1);
  // The row is shifted by half a brick. Its first and last brick are the same one, 120 apart, so
  // they need equal size and tone to join across the seam.
  const lower = stone(-30, 40, 57, 1) + stone(30, 40, 57, 0.5) + stone(90, 40, 57, 1);
  return draw(120, 76, back + upper + lower);
};

/** One tooth and one gap of the battlements, which repeat horizontally. */
const battlements = () => {
  // The back covers only 20 to 100. The 20 left open on each side add up to a gap of 40 when
  // repeated.
  const back = `<rect x="20" y="0" width="80" height="84" fill="${joint}"/>`;
  return draw(120, 80, back + stone(23, 3, 36, 1) + stone(62, 3, 35, 0) + stone(23, 40, 74, 0.5, 38));
};

/** The walkway behind the battlements, which repeats horizontally. */
const ledge = () => {
  const slab = (x: number) =>
    box({ x, y: 3, width: 117, height: 20, radius: 6 }, plain(0xf2b483)) +
    box({ x: x + 5, y: 5, width: 107, height: 5, radius: 2 }, plain(0xffffff), 0, 0.4);
  const rim = `<rect x="-4" width="128" height="34" fill="${joint}"/>`;
  const shadow = `<rect x="-4" y="34" width="128" height="10" fill="#120c22" opacity="0.35"/>`;
  // Both slabs are 120 apart and continue each other across the seam, and the joint between them
  // lies at 59 to 62.
  return draw(120, 44, rim + slab(-58) + slab(62) + shadow);
};

const orb = layers(halo(palette.gold, 90, 0.9), emoji('glowing-star', 52));

/** Pictures of the start screen, which load before everything else. */
export const load = pictures('load', {
  ...folder('scene/', {
    sky: sky(),
    moon,
    moonlight: halo(0xffe9c0, 540, 0.6),
    hills: hills(),
    bricks: bricks(),
    battlements: battlements(),
    ledge: ledge(),
    /** Darkens the lower edge behind the texts. */
    ground: draw(
      16,
      256,
      ((fade) => `${fade.defs}<rect x="-8" width="32" height="264" fill="${fade.paint}"/>`)(
        gradient([
          [0, nightDeep, 0],
          [0.5, nightDeep, 0.7],
          [1, nightDeep, 0.95],
        ]),
      ),
      { density: 0.5 },
    ),
  }),
  ...folder('bar/', { well: barPart(night, 34, false), gold: barPart(palette.yellow, 26, true), sign: orb }),
  title: gameTitle(),
  button: shinyButton(palette.yellow),
});
