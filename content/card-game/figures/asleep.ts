import type { Color } from '../../../src/engine/look/color.ts';
import { ellipse, line } from '../../pictures/draw/shapes.ts';

/** Where somebody's eyes are in a square of 32, how wide, and the colour around them. */
type Eyes = readonly [left: number, right: number, y: number, fur: Color, size?: number];

const eyes: Readonly<Record<string, Eyes>> = {
  koala: [10, 22, 17.5, 0x9b9b9b],
  bear: [12, 20, 16.5, 0xa56953],
  panda: [12, 20, 16.5, 0x635994],
  hamster: [12, 20, 19.5, 0xf3ad61],
  'rabbit-face': [12, 20, 18.5, 0xcdc4d6],
  lion: [12, 20, 15, 0xffb02e],
  raccoon: [12, 20, 19, 0x636363],
  fox: [12, 19, 18.5, 0xff822d],
  owl: [10.2, 21.8, 9.4, 0x8a5b46, 3.6],
  frog: [9.5, 22.5, 8.5, 0x38e08c, 3.3],
  penguin: [14.7, 17.5, 7.7, 0xffffff, 0.8],
  hedgehog: [7.8, 7.8, 22.7, 0xf3ad61, 1.1],
  rooster: [6.7, 6.7, 7.7, 0xf8312f, 0.9],
};

/** Shuts an animal's eyes: drawn over its symbol. Nothing for those whose eyes don't show. */
export function lids(name: string): string {
  const known = eyes[name];
  if (!known) return '';
  const [left, right, y, fur, size = 1.5] = known;
  const lid = (x: number) =>
    ellipse(x, y, size, size * 1.15, fur) +
    line(`M${x - size} ${y} q${size} ${size * 0.9} ${2 * size} 0`, 0x2b1a20, 0.7);
  return left === right ? lid(left) : lid(left) + lid(right);
}
