import type { Color } from '../../../../src/engine/look/color.ts';
import type { PartPlan } from '../../../figures/kit/figure.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { type Box, cut, MIDDLE, type Point, paw } from './kit.ts';

/** Pixels for each unit of a symbol, whose grid has 32 of them. */
const UNIT = 17;
const CHIN = 592;
const RIM = 0.45;
const SKIN: Color = 0xffc83d;

export const hand = (x: number, y: number): string => paw(x, y, SKIN, 24);

interface HeadLook {
  /** The chin on the symbol's grid. Everything below it is cut off. */
  chin: Point;
  /** Indices of shapes that aren't part of the head, such as shoulders. */
  without?: readonly number[];
  /** SVG over the symbol, on its grid. */
  over?: string;
  size?: number;
  /** Rotation in degrees, clockwise. */
  turn?: number;
  /** SVG over the head, on the figure's sheet. */
  more?: string;
  box?: Box;
}

/** A person's head from a symbol: `head('man-cook', { chin: [16, 16.7], without: [0, 1, 2] })`. */
export function head(symbol: string, look: HeadLook): PartPlan {
  const { chin, without, over = '', size = 1, turn = 0, more = '', box = [232, 325, 512, 616] } = look;
  const [x, y] = chin;
  const { svg } = emoji(symbol, 32 + 2 * RIM, { rim: RIM, without });
  const id = `head-${symbol}`;
  const place = `translate(${MIDDLE} ${CHIN}) rotate(${turn}) scale(${UNIT * size}) translate(${-x} ${-y})`;
  const whole =
    `<clipPath id="${id}"><rect x="-4" y="-4" width="40" height="${y + 5.6}"/></clipPath><g transform="${place}">` +
    `<g clip-path="url(#${id})"><g transform="translate(${-RIM} ${-RIM})">${svg}</g></g>${over}</g>${more}`;
  return cut(box, [MIDDLE, 570], whole);
}
