import { palette } from '../style.ts';
import { draw, pictures } from './draw/drawing.ts';
import { line } from './draw/shapes.ts';
import { emoji } from './draw/symbols.ts';

const arrow = 'M10 14 L24 28 L38 14';

export const guide = pictures('common', {
  'guide/hand': emoji('backhand-index-pointing-up', 110),
  'guide/next': draw(48, 44, line(arrow, palette.ink, 14) + line(arrow, palette.gold, 8)),
});
