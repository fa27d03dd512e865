import { palette } from '../style.ts';
import { at, draw, pictures } from './draw/drawing.ts';
import { circle } from './draw/shapes.ts';
import { emoji, sign } from './draw/symbols.ts';

export const shop = pictures('ui', {
  /** For goods that are paid by watching an advertisement. */
  'shop/ad': draw(
    104,
    56,
    at(emoji('television', 54), 30, 28) + at(sign('play-button', 38, 0xffffff, palette.ink), 80, 29),
  ),
  /** Behind a discount. */
  'shop/sale': draw(72, 72, circle(36, 36, 34, palette.ink) + circle(36, 36, 30, palette.red)),
});
