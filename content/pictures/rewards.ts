import { palette } from '../style.ts';
import { draw, gradient, pictures, plain } from './draw/drawing.ts';
import { halo } from './draw/glow.ts';
import { box } from './draw/shapes.ts';
import { emoji } from './draw/symbols.ts';

/** A dark band with golden edges, on which rewards stand out. */
const band = (() => {
  const dark = gradient([
    [0, palette.nightDeep],
    [0.5, palette.night],
    [1, palette.nightDeep],
  ]);
  const edge = { x: -4, width: 24, height: 4, radius: 0 };
  const svg =
    box({ x: -4, y: 0, width: 24, height: 64, radius: 0 }, dark, 0, 0.97) +
    box({ ...edge, y: 0 }, plain(palette.gold)) +
    box({ ...edge, y: 60 }, plain(palette.gold));
  return draw(16, 64, svg, { slice: [4, 8, 4, 8] });
})();

/** Pictures of the reward and level-up screens. */
export const rewardPictures = pictures('common', {
  'reward/band': band,
  'reward/power': emoji('crossed-swords', 130),
  'reward/flash': halo(0xfff3c4, 160, 1),
});
