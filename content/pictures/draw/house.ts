import { shadow } from './building.ts';
import { at, type Drawing, draw } from './drawing.ts';
import { emoji } from './symbols.ts';

// Size of all houses.
const WIDTH = 320;
const HEIGHT = 290;
export const MIDDLE = WIDTH / 2;
/** Height of the ground, on which all houses stand. */
export const FOOT = 270;

export const house = (svg: string, width = 280): Drawing =>
  draw(WIDTH, HEIGHT, shadow(MIDDLE, FOOT, width) + svg);

/** A thing on the ground beside a house. */
export const propOnGround = (name: string, x: number, foot: number, size: number): string =>
  shadow(x, foot, size * 0.8) + at(emoji(name, size, { rim: 0.9 }), x, foot - size * 0.46);
