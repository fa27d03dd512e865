import type { Color } from '../../../src/engine/look/color.ts';
import { palette } from '../../style.ts';
import { at, type Drawing, draw, plain } from './drawing.ts';
import { box, ellipse } from './shapes.ts';
import { emoji } from './symbols.ts';

const { ink, shade } = palette;

/** Default colour of shoes. */
const LEATHER = 0x7d4533;

/** Two feet below a body of that size. */
export function feet(x: number, foot: number, size: number, color: Color = LEATHER): string {
  const [rx, ry] = [size * 0.17, size * 0.09];
  const one = (middle: number) =>
    ellipse(middle, foot - ry, rx + 3, ry + 3, ink) +
    ellipse(middle, foot - ry, rx, ry, color) +
    ellipse(middle - rx * 0.2, foot - ry * 1.4, rx * 0.45, ry * 0.35, 0xffffff, 0.35);
  return one(x - size * 0.2) + one(x + size * 0.2);
}

/** A person or animal that stands on the ground, by the name of its emoji or as a drawing. */
export function person(
  who: string | Drawing,
  x: number,
  foot: number,
  size: number,
  color: Color = LEATHER,
): string {
  const body = typeof who === 'string' ? emoji(who, size, { rim: 0.8 }) : who;
  return (
    ellipse(x, foot - size * 0.02, size * 0.52, size * 0.1, shade, 0.35) +
    feet(x, foot, size, color) +
    at(body, x, foot - size * 0.56, { scale: size / body.height })
  );
}

/** A `person` as a drawing, `size` high. */
export const standingDrawing = (who: string | Drawing, size: number, color?: Color): Drawing =>
  draw(size * 1.1, size * 1.1, person(who, size * 0.55, size * 1.08, size, color));

/** An animal that looks over an edge, with its paws on it. */
export function lookingOver(who: string, x: number, edge: number, size: number, fur: Color): string {
  const paw = (middle: number) => {
    const shape = { x: middle - size * 0.14, y: edge - 10, width: size * 0.28, height: 26, radius: 13 };
    return box(shape, plain(ink), -4) + box(shape, plain(fur));
  };
  return (
    at(emoji(who, size, { rim: 0.8 }), x, edge - size * 0.38) + paw(x - size * 0.3) + paw(x + size * 0.3)
  );
}
