import { type Drawing, draw } from '../../../pictures/draw/drawing.ts';

/**
 * A part of a place, drawn where it stands in a picture of 750 x 1334. Its view shows it at the box's middle:
 * `sprite('oven', 'card-game:bakery/oven', spot(375, 700))` for `cut([250, 600, 250, 200], …)`.
 */
export const cut = (
  [x, y, width, height]: readonly [x: number, y: number, width: number, height: number],
  svg: string,
  density = 1.4,
): Drawing => draw(width, height, `<g transform="translate(${-x} ${-y})">${svg}</g>`, { density });
