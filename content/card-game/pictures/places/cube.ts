/*
 * Builds the artwork of a large cube seen from one corner, together with the bed, marks and chests
 * that belong to it. A face is first laid out flat as a square, then one of three matrices leans
 * it into the scene, and cut takes the wanted area. Pieces drawn with these matrices share scene
 * coordinates, so changing a matrix also means changing the outlines and areas that are written as
 * plain numbers. The drawings are made once, when the module loads and the cube set is put
 * together.
 */
import type { Color } from '../../../../src/engine/look/color.ts';
import {
  boxed,
  type Drawing,
  draw,
  folder,
  gradient,
  pictures,
  plain,
} from '../../../pictures/draw/drawing.ts';
import { halo } from '../../../pictures/draw/glow.ts';
import { box, circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { chest } from '../../../pictures/home.ts';
import { darker, lighter } from '../../../style.ts';
import { buttonColors, morning } from '../../style.ts';
import { cut } from '../draw/cut.ts';
import { cloud } from '../draw/land.ts';

const { ink, gold } = morning;
const { blue, green, coral } = buttonColors;
const [YELLOW, PURPLE] = [0xffc44d, 0xa85ce6];
const SOLVED = 0x35b3a6;

/** Size of a face before the cube's perspective is applied. */
const FACE = 300;
/**
 * A cushion is 90 wide and the next one starts 98 further on, which leaves a seam of 8. With the
 * margin of 7, the third one ends at 7 + 2 * 98 + 90 = 293, so the margin is 7 on the far side of
 * the 300 wide face too.
 */
const TILE = 90;
const STEP = 98;

/**
 * The three matrices have to meet at the corner 375, 685. LEFT takes the flat point 300, 0 to 300
 * * 1.1233 + 38 = 375 and 300 * 0.3867 + 569 = 685, RIGHT starts there, and TOP ends there with
 * its point 300, 300.
 */
const LEFT = 'matrix(1.1233 0.3867 0 1.15 38 569)';
const RIGHT = 'matrix(1.1233 -0.3867 0 1.15 375 685)';
const TOP = 'matrix(1.1233 0.4 -1.1233 0.4 375 445)';

/** A cushion of a face, with a button in its middle. It can span several columns and rows. */
function cushion(column: number, row: number, color: Color, columns = 1, rows = 1): string {
  const [width, height] = [TILE + STEP * (columns - 1), TILE + STEP * (rows - 1)];
  const shape = { x: 7 + column * STEP, y: 7 + row * STEP, width, height, radius: 17 };
  const [x, y] = [shape.x + width / 2, shape.y + height / 2];
  const fill = gradient([
    [0, lighter(color, 0.28)],
    [1, darker(color, 0.1)],
  ]);
  // The boxes are stacked from dark to light, each with a larger third argument, so the earlier
  // ones stay visible as rims. Cross and button use the middle of the whole shape and therefore
  // stay centred on a cushion that spans several cells.
  return (
    box(shape, plain(darker(color, 0.45))) +
    box(shape, plain(lighter(color, 0.45)), 3) +
    box(shape, fill, 6) +
    line(
      `M${x - 12} ${y - 9} L${x + 12} ${y + 9} M${x + 12} ${y - 9} L${x - 12} ${y + 9}`,
      darker(color, 0.4),
      3,
    ) +
    circle(x, y, 4.5, darker(color, 0.5)) +
    line(`M${shape.x + 18} ${shape.y + 14} H${shape.x + width * 0.62}`, 0xffffff, 6, 0.45)
  );
}

/** A face with nine cushions. `colors` lists them row by row. */
const face = (leant: string, colors: readonly Color[]): string =>
  `<g transform="${leant}">${box({ x: 0, y: 0, width: FACE, height: FACE, radius: 2 }, plain(0x4d3a63))}` +
  `${colors.map((color, i) => cushion(i % 3, Math.floor(i / 3), color)).join('')}</g>`;

const MIXED = [green, coral, blue, YELLOW, blue, PURPLE, coral, YELLOW, green];
const PALE = [YELLOW, coral, green, coral, PURPLE, blue, blue, green, YELLOW].map((color) =>
  lighter(color, 0.28),
);
const all = (color: Color): Color[] => Array(9).fill(color);

const OUTLINE = 'M375 445 L712 565 V915 L375 1033 L38 915 V565 Z';
/**
 * The seams between the three visible faces, which join at 375, 685. They are kept apart from the
 * outline so that they can be painted over the faces.
 */
const EDGES = 'M38 567 L375 685 L712 567 M375 685 V1033';

const side = (colors: readonly Color[]): Drawing => cut([36, 565, 342, 470], face(LEFT, colors), 1.1);
const lid = (colors: readonly Color[]): Drawing => cut([36, 443, 678, 244], face(TOP, colors), 1.1);

/** The bed in the right face. */
function bed(): Drawing {
  // The frame fills the upper right block of two by two cushions: it starts at 7 + 98 = 105 and
  // measures 90 + 98 = 188.
  const frame = { x: 105, y: 7, width: 188, height: 188, radius: 22 };
  const wall = gradient([
    [0, 0xffe9b0],
    [1, 0xffd27a],
  ]);
  return cut(
    [484, 564, 232, 302],
    `<g transform="${RIGHT}">${box(frame, plain(0x8a5416))}${box(frame, plain(gold), 4)}` +
      `${box(frame, plain(0xc8801f), 12)}${box(frame, wall, 15)}` +
      `${box({ x: 130, y: 62, width: 138, height: 118, radius: 26 }, plain(0xd9b98c))}` +
      `${box({ x: 130, y: 62, width: 138, height: 118, radius: 26 }, plain(0xffffff), 3)}</g>`,
  );
}

/** The blanket over the sleeper in the bed. */
function blanket(): Drawing {
  const shape = 'M122 128 Q200 104 278 128 V181 H122 Z';
  // The stripes run from 100 to 190, past both the curved top and the bottom at 181, so the clip
  // path has to trim them.
  const stripes = [138, 178, 218, 258].map((x) => path(`M${x} 100 h16 v90 h-16 Z`, lighter(blue, 0.35)));
  const hem = 'M120 130 Q200 104 280 130';
  // The area equals that of the bed, so the two pictures line up when one lies on the other.
  return cut(
    [484, 564, 232, 302],
    `<clipPath id="cube-blanket"><path d="${shape}"/></clipPath><g transform="${RIGHT}">${line(shape, ink, 5)}` +
      `${path(shape, blue)}<g clip-path="url(#cube-blanket)">${stripes.join('')}</g>` +
      `${line(hem, ink, 21)}${line(hem, 0xfffaf0, 14)}</g>`,
  );
}

/** The pale place where a helper can be invited. */
const gap = (): Drawing =>
  cut(
    [374, 640, 114, 274],
    `<g transform="${RIGHT}">${box({ x: 7, y: 7, width: TILE, height: TILE + STEP, radius: 17 }, plain(0xb08d6a))}` +
      `${box({ x: 7, y: 7, width: TILE, height: TILE + STEP, radius: 17 }, plain(0xfff8e6), 3)}</g>`,
  );

const ring = (): Drawing =>
  draw(
    92,
    92,
    `<circle cx="46" cy="46" r="40" fill="none" stroke="#2f8f6a" stroke-width="4" stroke-dasharray="12 8"/>`,
  );

const badge = (): Drawing =>
  draw(
    64,
    64,
    circle(32, 32, 31, ink) +
      circle(32, 32, 27.5, gold) +
      circle(32, 32, 23.5, 0xfff3d0) +
      `<g transform="translate(13 13)">${emoji('crossed-swords', 38, { rim: 0.6 }).svg}</g>`,
  );

/** A small cube with an arrow around it, for turning it. */
function turn(): Drawing {
  // The wide outline goes below the faces, so only its outer half shows: 28 units, or about 5
  // after scaling by 0.178. The right face gets a reversed copy, because reversing in place would
  // change the shared MIXED list.
  const cube =
    line(OUTLINE, ink, 56) +
    face(TOP, PALE) +
    face(LEFT, MIXED) +
    face(RIGHT, [...MIXED].reverse()) +
    line(EDGES, ink, 18);
  const way = 'M14 80 Q50 142 152 96';
  const tip = 'M138 72 L186 62 L178 116 Z';
  // The inner translation moves the middle of the cube, 375 and (445 + 1033) / 2 = 739, to the
  // origin. Scaling then happens around that middle, which lands at 96, 56.
  return draw(
    196,
    140,
    `<g transform="translate(96 56) scale(0.178) translate(-375 -739)">${cube}</g>` +
      line(way, ink, 24) +
      line(tip, ink, 11) +
      line(way, gold, 14) +
      path(tip, gold),
  );
}

const crate = (wood: Color, isOpen = false): Drawing => boxed(chest(wood, isOpen), 150, 150, { scale: 1.32 });

/** The blanket on the upper face. */
function quilt(): Drawing {
  const shape = 'M12 44 Q10 18 40 12 Q75 4 110 12 Q140 18 138 44 Q75 62 12 44 Z';
  return draw(
    150,
    62,
    line(shape, ink, 8) +
      path(shape, blue) +
      line('M44 15 Q36 32 40 48 M75 10 V53 M106 15 Q114 32 110 48', lighter(blue, 0.4), 9) +
      line('M18 22 Q75 0 132 22', ink, 15) +
      line('M18 22 Q75 0 132 22', 0xfffaf0, 9),
  );
}

const chosen = (): Drawing =>
  draw(
    98,
    98,
    box({ x: 1, y: 1, width: 96, height: 96, radius: 22 }, plain(0xffb26b), 0, 0.55) +
      box({ x: 1, y: 1, width: 96, height: 96, radius: 22 }, plain(0xff9a3c), 5),
  );

/** A cube made of cushions. The faces of levels that are won have a single colour. */
export const cube = pictures('card-game', {
  ...folder('cube/', {
    outline: cut([20, 430, 710, 620], line(OUTLINE, ink, 20) + path(OUTLINE, ink), 0.8),
    edges: cut([20, 550, 710, 500], line(EDGES, ink, 9), 0.8),
    side: side(MIXED),
    sideWon: side(all(SOLVED)),
    lid: lid(PALE),
    lidWon: lid(all(lighter(SOLVED, 0.25))),
    bed: bed(),
    blanket: blanket(),
    gap: gap(),
    ring: ring(),
    badge: badge(),
    turn: turn(),
    chest: crate(0xb06a3c),
    big: crate(0xa552d6),
    bigOpen: crate(0xa552d6, true),
    quilt: quilt(),
    chosen: chosen(),
    glow: halo(0xffd65a, 380, 1),
    shade: draw(120, 24, ellipse(60, 12, 58, 11, ink, 0.35), { density: 1 }),
    cloud: cloud(230, 0),
  }),
});
