import type { Color } from '../../src/engine/look/color.ts';
import { darker, lighter, palette, QUALITIES, qualities, qualityColor } from '../style.ts';
import { type Drawing, draw, gradient, pictures, plain } from './draw/drawing.ts';
import { box, tile } from './draw/shapes.ts';

/** One picture for each quality. The game's code puts the names together. */
const series = (stem: string, drawing: (color: Color) => Drawing): Record<string, Drawing> =>
  Object.fromEntries(QUALITIES.map((quality) => [`${stem}${quality}`, drawing(qualityColor(quality))]));

/** With fewer pixels, as glowing pictures make large files and don't look worse. */
const itemBox = (color: Color): Drawing => ({ ...tile(color), density: 1.5 });

/** Background of a name. */
function plate(color: Color): Drawing {
  const shape = { x: 1, y: 1, width: 98, height: 42, radius: 14 };
  const fill = gradient([
    [0, lighter(color, 0.2)],
    [1, darker(color, 0.15)],
  ]);
  const svg =
    box(shape, plain(darker(color, 0.6))) +
    box(shape, plain(lighter(color, 0.5)), 2.5) +
    box(shape, fill, 4.5);
  return draw(100, 44, svg, { slice: [20, 20, 20, 20] });
}

/** Background at the top of a detail panel, brightest in the middle. */
function banner(color: Color): Drawing {
  const shape = { x: 0, y: 0, width: 300, height: 150, radius: 18 };
  const fill = gradient([
    [0, darker(color, 0.35)],
    [1, darker(color, 0.05)],
  ]);
  const glow = gradient(
    [
      [0, lighter(color, 0.6), 0.9],
      [1, lighter(color, 0.3), 0],
    ],
    'round',
  );
  const light = `${glow.defs}<ellipse cx="150" cy="85" rx="140" ry="75" fill="${glow.paint}"/>`;
  return draw(300, 150, box(shape, fill) + light, { density: 1, slice: [20, 20, 20, 20] });
}

/** Round background of a skill. */
function medal(color: Color): Drawing {
  return { ...tile(color, 96, 46), density: 1.5 };
}

const old = (stem: string): Record<string, Drawing> =>
  Object.fromEntries(
    [palette.grey, ...qualities.slice(0, 6)].map((color, i) => [`${stem}${i}`, itemBox(color)]),
  );

export const quality = pictures('resources', {
  ...series('Quality/pic_Qualitybox_', itemBox),
  ...series('Quality/pic_Equipment_frame_', banner),
  ...series('Quality/pic_pzmz_', plate),
  ...series('Quality/pic_jny_', medal),
  ...old('Quality/Item_'),
  ...old('Quality/card_'),
});
