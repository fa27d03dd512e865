/*
 * Builds a card's figure with sunglasses in one paw and claws on the other. The head is a symbol
 * with new eyes drawn over it, the rest is drawn here. `body` animates the parts by name and
 * swings `claws` from 22 degrees back to 84 forth.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { beast, cut, feet, limb, nightcap, paw, toes, trunk } from './kit.ts';

/**
 * Same value as the bear's lids in `asleep.ts`.
 */
const FUR = 0xa56953;
const SHIRT = 0x7fb2e8;

/**
 * Half-closed eyes in the symbol's square of 32. At x 12 the lid is a half disc from 9.8 to 14.2
 * that hides the eye above y 16.6, so it must follow the white and the pupil.
 */
const sleepy = [12, 20]
  .map(
    (x) =>
      ellipse(x, 16.4, 1.9, 1.9, 0xffffff) +
      circle(x, 17, 1.1, 0x1c1c1c) +
      path(`M${x - 2.2} 16.6 A2.2 2.2 0 0 1 ${x + 2.2} 16.6 Z`, 0x8c5543) +
      line(`M${x - 2.1} 16.6 H${x + 2.1}`, 0x2b1a20, 0.7),
  )
  .join('');

/** 没睡够的熊: winter isn't over for him. As 没戴墨镜, he shows that those weren't dark rings. */
export const bear = body(
  {
    feet: feet(FUR, toes),
    trunk: trunk(
      SHIRT,
      line('M318 600 V714 M345 600 V716 M372 600 V716 M399 600 V716 M426 600 V714', 0xffffff, 8, 0.6) +
        circle(372, 646, 7, 0xffd257) +
        circle(372, 680, 7, 0xffd257),
    ),
    glasses: cut(
      [127, 585, 337, 710],
      [306, 612],
      at(emoji('sunglasses', 150, { rim: 1.1 }), 196, 672, { turn: -16 }) +
        limb('M308 614 Q276 624 262 646', SHIRT) +
        paw(256, 658, FUR),
    ),
    head: beast('bear', [237, 287, 588, 586], {
      over: sleepy,
      more: `<g transform="translate(0 -24)">${nightcap(0xf5a8c6)}</g>`,
    }),
    claws: cut(
      [415, 457, 596, 642],
      [446, 612],
      limb('M444 612 Q520 620 546 540', SHIRT) +
        paw(552, 508, FUR, 37) +
        line('M534 486 L530 470 M552 482 V464 M570 486 L576 470', 0xfff4e2, 9),
    ),
  },
  { claws: strike(22, 84) },
  {
    eyes: [
      [290, 452],
      [454, 452],
    ],
  },
);
