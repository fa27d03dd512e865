import { palette } from '../../style.ts';
import { type Drawing, draw, plain } from './drawing.ts';
import { box } from './shapes.ts';

const COLORS = [palette.gold, palette.red, palette.green, palette.blue, palette.purple, 0xffffff];

/** A piece of confetti. Consecutive ones differ in colour and shape. */
export function snip(i: number): Drawing {
  const height = i % 2 ? 22 : 14;
  const shape = { x: 0, y: 0, width: 14, height, radius: i % 2 ? 4 : 7 };
  return draw(14, height, box(shape, plain(COLORS[i % COLORS.length]!)));
}
