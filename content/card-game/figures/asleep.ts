import type { Color } from '../../../src/engine/look/color.ts';
import { circle, ellipse, line, path } from '../../pictures/draw/shapes.ts';

/** X of both eyes and their y in a square of 32, the colour around them, and their radius. */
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
  duck: [10.5, 10.5, 6.5, 0x44911b, 1.2],
};

/** Closed lids, to draw over an animal's symbol. Empty for animals whose eyes aren't visible. */
export function closedLids(name: string): string {
  const known = eyes[name];
  if (!known) return '';
  const [left, right, y, fur, size = 1.5] = known;
  const lid = (x: number) =>
    ellipse(x, y, size, size * 1.15, fur) +
    line(`M${x - size} ${y} q${size} ${size * 0.9} ${2 * size} 0`, 0x2b1a20, 0.7);
  return left === right ? lid(left) : lid(left) + lid(right);
}

/** A person's closed eyes with red cheeks, to draw over a symbol without eyes. `y` is their height in a square of 32. */
export const closedEyes = (y: number): string =>
  line(`M11.9 ${y} q1.6 1.5 3.2 0 M16.9 ${y} q1.6 1.5 3.2 0`, 0x4a2418, 0.75) +
  circle(11.9, y + 2.3, 1.1, 0xff7a5c, 0.45) +
  circle(20.1, y + 2.3, 1.1, 0xff7a5c, 0.45);

/** Position of the sleep mask in a square of 32, and half of its width. Without an entry it is `ON_PEOPLE`. */
const maskPlaces: Readonly<Record<string, readonly [x: number, y: number, half: number]>> = {
  fox: [15.5, 18.3, 9.6],
  princess: [16, 14, 6],
  lion: [16, 14.6, 9.6],
  owl: [16, 9.4, 10],
  penguin: [16, 8, 6.4],
  'dragon-face': [10, 15, 8],
  'man-singer': [15.3, 11.8, 5.8],
  panda: [16, 16.6, 9.6],
  'woman-farmer': [15, 10.6, 5.8],
  'woman-mage': [16, 15.8, 5.8],
  'woman-firefighter': [16, 11.2, 5.6],
  sloth: [7.8, 16.4, 5.6],
  'woman-astronaut': [16, 10.4, 5],
  otter: [7, 14.6, 4.8],
  'construction-worker': [16, 13.7, 5.8],
  unicorn: [12, 13.5, 6],
  'full-moon-face': [16, 11, 9.6],
  'alarm-clock': [16.4, 14.6, 8.6],
  'spouting-whale': [13, 14, 5.4],
};
const ON_PEOPLE = [16, 10.4, 5.8] as const;

/** A sleep mask, to draw over the symbol of an animal or a person: `sleepMask('fox', 0x3d9df0)`. */
export const sleepMask = (name: string, color: Color): string => maskAt(maskPlaces[name] ?? ON_PEOPLE, color);

/** A sleep mask by its middle and half of its width. */
export function maskAt([x, y, half]: readonly [x: number, y: number, half: number], color: Color): string {
  const high = Math.min(3.7, half * 0.46);
  const shape =
    `M${x - half} ${y - high * 0.8} Q${x} ${y - high * 1.3} ${x + half} ${y - high * 0.8} ` +
    `Q${x + half * 1.05} ${y + high} ${x + half * 0.5} ${y + high} Q${x + half * 0.15} ${y + high} ${x} ${y + high * 0.35} ` +
    `Q${x - half * 0.15} ${y + high} ${x - half * 0.5} ${y + high} Q${x - half * 1.05} ${y + high} ${x - half} ${y - high * 0.8} Z`;
  const lash = (middle: number) =>
    `M${middle - half * 0.24} ${y - high * 0.1} q${half * 0.24} ${high * 0.6} ${half * 0.48} 0`;
  return (
    line(shape, 0x2b1a20, 1.5) +
    path(shape, color) +
    line(`${lash(x - half * 0.5)} ${lash(x + half * 0.5)}`, 0xffffff, 0.8)
  );
}
