import { shadow } from './building.ts';
import { at, type Drawing, draw } from './drawing.ts';
import { emoji } from './symbols.ts';

// All houses have one size.
const WIDTH = 320;
const HEIGHT = 290;
export const MIDDLE = WIDTH / 2;
/** Where all of them stand. */
export const FOOT = 270;

export const house = (svg: string, width = 280): Drawing =>
  draw(WIDTH, HEIGHT, shadow(MIDDLE, FOOT, width) + svg);

/** Something beside them. */
export const standing = (name: string, x: number, foot: number, size: number): string =>
  shadow(x, foot, size * 0.8) + at(emoji(name, size, { rim: 0.9 }), x, foot - size * 0.46);
