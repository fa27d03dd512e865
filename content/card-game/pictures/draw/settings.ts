/*
 * Draws backgrounds and large furniture for scenes of the size in `SCENE`. The functions return
 * SVG strings, which callers join from back to front, since later shapes cover earlier ones. Many
 * shapes run past the edges on purpose so that no border shows; `framed` clips this overhang and
 * turns the finished string into a drawing. Heights are given as the y of a lower edge, or of the
 * upper edge for a table.
 */
import type { Color } from '../../../../src/engine/look/color.ts';
import { block, solid } from '../../../pictures/draw/building.ts';
import { at, type Drawing, draw, gradient } from '../../../pictures/draw/drawing.ts';
import { ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { darker, lighter } from '../../../style.ts';
import { morning } from '../../style.ts';
import { cloud, SCENE } from './land.ts';
import { sleepyHead } from './tents.ts';

// Places behind the objects of a scene, as SVG in the scene's coordinates.

const { ink, gold } = morning;
const { width, height } = SCENE;

/**
 * Fills the full width between two heights, with 4 units to spare on each side.
 */
const field = (top: number, bottom: number, colors: readonly [Color, Color]): string => {
  const fill = gradient([
    [0, colors[0]],
    [1, colors[1]],
  ]);
  return `${fill.defs}<rect x="-4" y="${top}" width="${width + 8}" height="${bottom - top}" fill="${fill.paint}"/>`;
};

/**
 * Rays of light from a point to the picture's edges. They must not reach further: the renderer fails with shapes that are
 * much larger than the picture.
 */
export function rays(x: number, y: number, color: Color = 0xffffff, alpha = 0.3, count = 14): string {
  const end = (turn: number) => {
    // The small offset keeps the first ray from being exactly level. Otherwise `down` would be 0,
    // and the division below would give an infinite reach.
    const angle = (2 * Math.PI * turn) / count + 0.01;
    const [across, down] = [Math.cos(angle), Math.sin(angle)];
    // Takes the nearer of the two edges the ray heads for, so the point must lie inside the
    // picture. From (548, 70), the first ray has 132 units to the right edge and about 18000 to
    // the lower one, and ends at (680.0, 71.3).
    const reach = Math.min(((across > 0 ? width : 0) - x) / across, ((down > 0 ? height : 0) - y) / down);
    return `${(x + reach * across).toFixed(1)} ${(y + reach * down).toFixed(1)}`;
  };
  // Each beam covers half a turn step, and the gap to the next beam is equally wide.
  const beams = Array.from({ length: count }, (_, i) => `M${x} ${y} L${end(i)} L${end(i + 0.5)} Z`);
  return path(beams.join(' '), color, alpha);
}

/** The sky with a sun and some clouds. */
export const sky = (
  colors: readonly [top: Color, bottom: Color],
  [x, y]: readonly [x: number, y: number],
): string =>
  field(-4, height + 4, colors) +
  rays(x, y) +
  ellipse(x, y, 58, 58, 0xfff2b0, 0.5) +
  ellipse(x, y, 42, 42, 0xfff9d9) +
  [110, 590]
    .filter((middle) => Math.abs(middle - x) > 120)
    .map((middle, i) => at(cloud(170 - i * 40, i), middle, 58 + i * 16))
    .join('');

/**
 * The y at which walls end and floors begin.
 */
const FLOOR = 188;

/** A room with wallpaper and floorboards, in the light of a window. */
export function room(wall: Color, floor: Color): string {
  const stripes = Array.from({ length: 12 }, (_, i) => `M${i * 60 + 8} -4 h26 V${FLOOR} h-26 Z`);
  // The boards spread towards the viewer around x = 340. Number 8 runs from 464 at the wall to 576
  // at y = 254.
  const boards = Array.from(
    { length: 13 },
    (_, i) => `M${340 + (i - 6) * 62} ${FLOOR} L${340 + (i - 6) * 118} 254`,
  );
  // The skirting board comes after the wall stripes and the light, so it covers their lower ends.
  return (
    field(-4, FLOOR, [lighter(wall, 0.28), wall]) +
    path(stripes.join(' '), lighter(wall, 0.5), 0.35) +
    path(`M420 -4 H560 L330 ${FLOOR} H150 Z`, 0xfff6cf, 0.32) +
    field(FLOOR, height + 4, [lighter(floor, 0.2), darker(floor, 0.1)]) +
    line(boards.join(' '), darker(floor, 0.4), 3, 0.5) +
    `<rect x="-4" y="${FLOOR - 14}" width="${width + 8}" height="14" fill="#fff6e2"/>` +
    line(`M-4 ${FLOOR - 14} H684 M-4 ${FLOOR} H684`, ink, 4)
  );
}

/** A tiled wall above a counter or a floor. */
export function tiles(wall: Color, foot = FLOOR): string {
  const size = 38;
  // Rows are counted upwards from `foot`, so the lowest row has whole tiles. The five lines
  // suffice up to a `foot` of 190; beyond that, the top lacks a seam.
  const seams = [
    ...Array.from({ length: 18 }, (_, i) => `M${i * size + 12} -4 V${foot}`),
    ...Array.from({ length: 5 }, (_, i) => `M-4 ${foot - i * size} H684`),
  ];
  return (
    field(-4, foot, [lighter(wall, 0.4), wall]) +
    line(seams.join(' '), 0xffffff, 4, 0.65) +
    path(`M470 -4 H590 L430 ${foot} H290 Z`, 0xffffff, 0.3)
  );
}

/** A table across the whole scene, seen a little from above, with a checked cloth. */
export function tableCloth(top: number, color: Color): string {
  const stripes = Array.from({ length: 9 }, (_, i) => {
    // Stripes are 42 wide with gaps of 42. The middle one, `i` = 4, runs from -21 to 21 and widens
    // by 1.45 towards the viewer.
    const [a, b] = [(i - 4.25) * 84, (i - 3.75) * 84];
    return `M${340 + a} ${top} H${340 + b} L${340 + b * 1.45} 254 H${340 + a * 1.45} Z`;
  });
  // The stripes and the cross bands are separate translucent paths, so their crossings come out
  // darker, as in woven checks. The nearer band is taller, 24 against 16.
  return (
    field(top, height + 4, [0xfffaf0, 0xffeed6]) +
    path(stripes.join(' '), color, 0.55) +
    path(`M-4 ${top + 14} H684 v16 H-4 Z M-4 ${top + 50} H684 v24 H-4 Z`, color, 0.45) +
    line(`M-4 ${top} H684`, ink, 6)
  );
}

/** A window with the morning behind it. */
export function bigWindow(x: number, foot: number, wide: number, high: number): string {
  const [left, top] = [x - wide / 2, foot - high];
  const view = gradient([
    [0, 0x8fd3ee],
    [0.7, 0xfff0d2],
    [1, 0xffcfa0],
  ]);
  // The bars are drawn twice, wide in ink and then narrower in white, which gives them an outline.
  // They follow the sun and cloud, which therefore appear to be outside.
  return (
    block(x, foot, wide, high, 0xfffaf0) +
    `${view.defs}<rect x="${left + 9}" y="${top + 9}" width="${wide - 18}" height="${high - 18}" fill="${view.paint}"/>` +
    ellipse(x + wide * 0.2, foot - high * 0.36, 20, 20, 0xfff7cf) +
    at(cloud(wide * 0.42), x - wide * 0.17, top + high * 0.42) +
    line(`M${x} ${top + 8} V${foot - 8} M${left + 8} ${foot - high * 0.46} H${left + wide - 8}`, ink, 10) +
    line(
      `M${x} ${top + 8} V${foot - 8} M${left + 8} ${foot - high * 0.46} H${left + wide - 8}`,
      0xfffaf0,
      5,
    ) +
    block(x, foot + 9, wide + 26, 13, 0xfffaf0)
  );
}

/** A bed, seen from its foot, with a sleeper. */
export function bed(who: string, x: number, foot: number, wide: number, cover: Color): string {
  const size = wide * 0.56;
  // The upper edge of the blanket. It is painted after the head and hides its lower part, so the
  // sleeper seems to lie under it.
  const edge = foot - size * 0.52;
  const blanket = `M${x - wide / 2} ${edge + 8} Q${x} ${edge - 16} ${x + wide / 2} ${edge + 8} V${foot} H${x - wide / 2} Z`;
  return (
    ellipse(x, foot + 2, wide * 0.6, 12, 0x3b2438, 0.25) +
    block(x, foot, wide + 22, size * 1.24, 0xc98a54, 20) +
    block(x, foot - 8, wide * 0.84, size * 0.98, 0xffffff, 24) +
    at(sleepyHead(who, size, darker(cover, 0.3)), x, edge - size * 0.18) +
    solid(blanket, cover) +
    line(
      `M${x - wide / 2 + 6} ${edge + 22} Q${x} ${edge} ${x + wide / 2 - 6} ${edge + 22}`,
      0xffffff,
      9,
      0.85,
    )
  );
}

/** Pennants on a rope between two points. */
export function bunting(x: number, y: number, end: number, sag = 26): string {
  const count = Math.round((end - x) / 34);
  const colors = [0xf2694d, 0xffc83d, 0x3d9df0, 0x62bd3d];
  // The same curve as the rope below: a control point at `2 * sag` makes its middle hang by
  // exactly `sag`. Changing one without the other would detach the flags.
  const spot = (u: number) => [x + (end - x) * u, y + 4 * sag * u * (1 - u)] as const;
  // Each flag takes the middle 70 percent of its share. A rope of 340 gets 10 flags, and one
  // shorter than 17 gets none.
  const flags = Array.from({ length: count }, (_, i) => {
    const [left, from] = spot((i + 0.15) / count);
    const [right, to] = spot((i + 0.85) / count);
    const flag = `M${left} ${from} L${right} ${to} L${(left + right) / 2} ${(from + to) / 2 + 25} Z`;
    return line(flag, ink, 5) + path(flag, colors[i % colors.length]!);
  });
  return line(`M${x} ${y} Q${(x + end) / 2} ${y + 2 * sag} ${end} ${y}`, ink, 4) + flags.join('');
}

/** A heap of coins. */
export const coins = (x: number, foot: number, stacks: readonly number[]): string =>
  stacks
    .map((count, i) =>
      Array.from({ length: count }, (_, level) => {
        // Centres the row on `x`: three stacks stand at -36, 0 and 36. Coins are drawn from the
        // bottom up, so each covers part of the one below. A count of 0 leaves a gap.
        const [middle, y] = [x + (i - (stacks.length - 1) / 2) * 36, foot - 6 - level * 9];
        return ellipse(middle, y, 20, 9, ink) + ellipse(middle, y - 2, 16.5, 6, level % 2 ? gold : 0xffdc78);
      }).join(''),
    )
    .join('');

/** A scene that fills its whole picture. */
export const framed = (name: string, svg: string): Drawing =>
  draw(
    width,
    height,
    `<clipPath id="place-${name}"><rect width="${width}" height="${height}"/></clipPath><g clip-path="url(#place-${name})">${svg}</g>`,
    { density: 1.25 },
  );
