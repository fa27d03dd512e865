import { type Drawing, draw } from '../../../pictures/draw/drawing.ts';

/**
 * A part of a place, drawn in the coordinates of the whole picture of 750 x 1334. The box `[x, y, width, height]` is
 * the part to keep. The view shows it at the box's middle:
 *
 *     cut([250, 600, 250, 200], svg) // in the view: sprite('oven', 'card-game:bakery/oven', spot(375, 700))
 */
export const cut = (
  [x, y, width, height]: readonly [x: number, y: number, width: number, height: number],
  svg: string,
  density = 1.4,
): Drawing => draw(width, height, `<g transform="translate(${-x} ${-y})">${svg}</g>`, { density });
