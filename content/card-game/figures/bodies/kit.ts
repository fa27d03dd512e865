import type { Color } from '../../../../src/engine/look/color.ts';
import type { PartPlan } from '../../../figures/kit/figure.ts';
import { at, draw, gradient } from '../../../pictures/draw/drawing.ts';
import { circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { darker, lighter } from '../../../style.ts';
import { morning } from '../../style.ts';

// Shapes of which the cards' figures consist. All parts of a figure are drawn in the coordinates of one sheet, and lie
// on each other as they do there.

export const { ink } = morning;
const RIM = 9;
/** Where the figure stands on the sheet. */
export const MIDDLE = 372;
export const FOOT = 774;

export type Box = readonly [left: number, top: number, right: number, bottom: number];
export type Point = readonly [x: number, y: number];

/** A part of the sheet, which rotates around `pivot`. */
export function cut([left, top, right, bottom]: Box, pivot: Point, svg: string): PartPlan {
  const [x, y] = [(left + right) / 2, (top + bottom) / 2];
  const moved = `<g transform="translate(${-left} ${-top})">${svg}</g>`;
  return {
    drawing: draw(right - left, bottom - top, moved, { density: 1.25 }),
    x: x - MIDDLE,
    y: FOOT - y,
    pivot: [pivot[0] - x, y - pivot[1]],
  };
}

/** A shape with an outline, lit from above. */
export function solid(d: string, color: Color, rim = RIM): string {
  const fill = gradient([
    [0, lighter(color, 0.16)],
    [1, darker(color, 0.1)],
  ]);
  return `${line(d, ink, rim)}${fill.defs}<path d="${d}" fill="${fill.paint}"/>`;
}

/** An arm or a leg: a thick line with an outline and a lighter upper side. */
export const limb = (d: string, color: Color, width = 44): string =>
  line(d, ink, width + RIM) + line(d, color, width) + line(d, lighter(color, 0.14), width * 0.42);

/** A raised arm on the right, up to the hand. */
export const raised = (color: Color): string => limb('M444 612 Q506 620 522 572', color);

/** A hand or a paw. */
export const paw = (x: number, y: number, color: Color, r = 26): string =>
  circle(x, y, r + RIM / 2, ink) +
  circle(x, y, r, color) +
  ellipse(x - 7, y - 10, r * 0.36, r * 0.25, 0xffffff, 0.35);

/** A foot or a shoe, with its inner side at `x`. */
const foot = (x: number, color: Color): string =>
  solid(
    `M${x} 716 H${x + 66} Q${x + 78} 732 ${x + 76} 752 Q${x + 74} 772 ${x + 56} 772 H${x + 14} Q${x - 6} 772 ${x - 6} 752 Q${x - 8} 732 ${x} 716 Z`,
    color,
  ) + ellipse(x + 26, 734, 16, 6, 0xffffff, 0.32);

/** Both feet, with SVG to draw on them. */
export const feet = (color: Color, over = ''): PartPlan =>
  cut([285, 709, 457, 779], [372, 780], foot(298, color) + foot(374, color) + over);

/** Lines between the toes of both feet. */
export const toes = [298, 374].map((x) => line(`M${x + 22} 758 v10 M${x + 46} 758 v10`, ink, 5)).join('');

const TRUNK = 'M304 580 H440 Q462 640 464 702 Q462 722 440 722 H304 Q282 722 280 702 Q282 640 304 580 Z';

/** A trunk in a shirt or a coat, with a shadow on its right side and SVG to draw on it. */
export const trunk = (color: Color, over = '', box: Box = [273, 573, 471, 729]): PartPlan =>
  cut(
    box,
    [372, 724],
    solid(TRUNK, color) +
      path('M424 580 H440 Q462 640 464 702 Q462 722 440 722 H416 Q444 660 424 580 Z', 0x2a1a4a, 0.16) +
      over,
  );

/** A striped nightcap on a head of usual size. */
export const nightcap = (color: Color): string =>
  solid(
    'M250 430 Q262 330 372 318 Q500 312 556 398 Q572 432 560 466 Q520 400 488 426 Q372 376 250 430 Z',
    color,
  ) +
  line('M306 352 Q330 372 326 398 M376 322 Q400 350 394 388 M452 330 Q462 360 452 400', 0xffffff, 10, 0.75) +
  solid('M244 436 Q372 380 500 436 L496 404 Q372 350 250 404 Z', 0xffffff) +
  circle(560, 478, 26, ink) +
  circle(560, 478, 21, 0xffffff);

/** An animal's head from a symbol, with SVG over it: `over` on the symbol's grid of 32, `more` on the sheet. */
export function beast(name: string, box: Box, { over = '', more = '', size = 300, y = 454 } = {}): PartPlan {
  const unit = size / 34;
  const grid = `translate(${MIDDLE - size / 2 + unit} ${y - size / 2 + unit}) scale(${unit})`;
  const svg = `${at(emoji(name, size, { rim: 1 }), MIDDLE, y)}<g transform="${grid}">${over}</g>${more}`;
  return cut(box, [MIDDLE, 560], svg);
}

/** A bubble at the nose of somebody who snores. */
export const snore = (y: number): PartPlan =>
  cut(
    [389, y - 35, 459, y + 35],
    [392, y - 24],
    circle(424, y, 33, 0xffffff, 0.9) +
      circle(424, y, 28, 0xbfe8ff, 0.95) +
      ellipse(414, y - 11, 8, 6, 0xffffff),
  );
