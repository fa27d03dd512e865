import { at } from '../../../pictures/draw/drawing.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { beast, cut, limb, paw } from './kit.ts';
import { clerk } from './moon.ts';

/** 刺眼的太阳: who opened the curtain? As 替太阳代班, the moon shines all day, and looks well. */
export const sun = body(
  {
    ...clerk,
    head: beast('sun-with-face', [228, 298, 516, 589], { size: 320, y: 442 }),
    lotion: cut(
      [415, 416, 614, 645],
      [446, 612],
      limb('M444 612 Q520 630 530 562', 0xf4f6ff) +
        at(emoji('lotion-bottle', 150, { rim: 1.2 }), 566, 484, { turn: 16 }) +
        paw(532, 546, 0xfcd53f, 24),
    ),
  },
  { lotion: strike() },
  {
    eyes: [
      [290, 428],
      [454, 428],
    ],
  },
);
