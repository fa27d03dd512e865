/*
 * Draws a shining star, the same star as a flat shape, and a small island.
 */
import { draw, folder, layers, pictures } from '../../pictures/draw/drawing.ts';
import { ellipse } from '../../pictures/draw/shapes.ts';
import { emoji, silhouette } from '../../pictures/draw/symbols.ts';
import { island } from './draw/land.ts';

/**
 * Kept without its shine because the silhouette is made from it too; the shine is layered on top
 * for the other star only.
 */
const plain = emoji('star', 190, { rim: 1.1, rimColor: 0x7a3d14 });
const star = layers(plain, draw(190, 190, ellipse(76, 74, 21, 9, 0xffffff, 0.65)));

/** Pictures for the result of a fight. */
export const result = pictures('card-game', {
  ...folder('result/', {
    star,
    'star-off': silhouette(plain, 0xd9cdb6),
    island: island({
      width: 620,
      isNear: true,
      things: [
        ['tulip', 566, 100, 40],
        ['mushroom', 36, 104, 36],
      ],
    }),
  }),
});
