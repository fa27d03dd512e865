import type { Color } from '../../../../src/engine/look/color.ts';
import { awning, block, solid } from '../../../pictures/draw/building.ts';
import { at } from '../../../pictures/draw/drawing.ts';
import { ellipse, line } from '../../../pictures/draw/shapes.ts';
import { darker, lighter } from '../../../style.ts';
import { morning } from '../../style.ts';
import { sleepyHead } from './tents.ts';

// Larger objects for scenes, as SVG. `x` is the object's middle, `foot` its lower edge.

const { ink } = morning;
const WOOD = 0xb97a48;

/** An animal or a person with a sleep mask. */
export const asleep = (
  name: string,
  x: number,
  foot: number,
  size: number,
  color: Color = 0x5b3f95,
): string =>
  ellipse(x, foot, size * 0.44, size * 0.12, 0x4b6b35, 0.3) +
  at(sleepyHead(name, size, color), x, foot - size * 0.45);

/** A counter without a roof. */
export const counter = (x: number, foot: number, width: number, color: Color = WOOD): string =>
  block(x, foot, width, 46, color) + block(x, foot - 42, width + 22, 14, lighter(color, 0.2));

/** A counter under a striped roof. `back` is drawn behind the counter, for example a shopkeeper. */
export const booth = (
  x: number,
  foot: number,
  width: number,
  colors: readonly [Color, Color],
  seller = '',
): string =>
  [-1, 1]
    .map((side) => `M${x + side * (width / 2 - 8)} ${foot - 8} V${foot - 160}`)
    .map((pole) => line(pole, ink, 16) + line(pole, WOOD, 9))
    .join('') +
  seller +
  counter(x, foot, width) +
  awning(x, foot - 174, width + 20, colors);

export const podium = (x: number, foot: number, width: number, color: Color): string =>
  block(x, foot, width, 24, darker(color, 0.12)) + block(x, foot - 20, width * 0.72, 24, color);

/** A striped blanket on the grass. */
export const blanket = (x: number, foot: number, width: number, color: Color): string => {
  const [half, depth] = [width / 2, 44];
  const edge = `M${x - half} ${foot} L${x - half * 0.8} ${foot - depth} H${x + half * 0.8} L${x + half} ${foot} Z`;
  const stripes = [-0.6, -0.2, 0.2, 0.6].map(
    (u) => `M${x + u * half} ${foot - 4} L${x + u * half * 0.8} ${foot - depth + 4}`,
  );
  return (
    solid(edge, color) +
    line(`${stripes.join(' ')} M${x - half * 0.9} ${foot - 22} H${x + half * 0.9}`, 0xffffff, 9, 0.55)
  );
};
