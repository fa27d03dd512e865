/*
 * Builds the hand, the arrow and the bubble that `guide` hands out as `guide/…` pictures in the
 * `common` group.
 */
import { palette } from '../style.ts';
import { at, draw, pictures, plain } from './draw/drawing.ts';
import { box, line, path } from './draw/shapes.ts';
import { emoji } from './draw/symbols.ts';

const arrow = 'M10 14 L24 28 L38 14';

/** A speech bubble with its tail at the lower left. */
function bubble() {
  // A larger inset also pulls in the tail: at 5 its tip moves from (8, 100) to (13, 90), which
  // leaves a dark edge around it too.
  const shape = (inset: number, color: number) =>
    box({ x: 0, y: 0, width: 84, height: 80, radius: 26 }, plain(color), inset) +
    path(`M${14 + inset} 64 L${8 + inset} ${100 - 2 * inset} L${50 - inset * 1.5} 74 Z`, color);
  const svg = shape(0, palette.woodDark) + shape(5, palette.paper);
  return draw(84, 100, svg, { slice: [52, 28, 28, 48] });
}

export const guide = pictures('common', {
  'guide/hand': draw(120, 120, at(emoji('backhand-index-pointing-up', 100), 60, 60, { turn: -24 })),
  'guide/next': draw(48, 44, line(arrow, palette.ink, 14) + line(arrow, palette.gold, 8)),
  'guide/bubble': bubble(),
});
