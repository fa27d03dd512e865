/*
 * Builds a card's figure that faces left and attacks with a flame. `side: -1` mirrors its lunge,
 * its fall and the points for fights, while the strikes are given with their own signs. `flame`
 * first moves 12 to the right at its normal size, then 60 to the left, where it is 1.5 times as
 * large. Meanwhile the head tilts to -8 degrees and then to 6. The trunk has its own shape but
 * keeps the key `trunk`, as `body` picks the movement at rest by that name; `tail` and `head`
 * depend on it too.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike, thrust } from './body.ts';
import { cut, feet, ink, limb, paw, solid, toes } from './kit.ts';

/**
 * Tail, feet, trunk, arms and paws are separate drawings that overlap, so they share one colour.
 */
const SCALES = 0x00c763;
/** 打嗝小龙: that isn't fire, he ate his breakfast too fast. */
export const dragon = body(
  {
    tail: cut(
      [433, 567, 619, 733],
      [450, 700],
      solid('M440 640 Q520 700 566 640 Q580 616 566 590 L604 574 L612 622 Q600 740 440 724 Z', SCALES) +
        path('M470 694 Q540 712 580 640 Q600 700 540 722 Q500 734 456 722 Z', 0x008463, 0.35),
    ),
    feet: feet(SCALES, toes),
    trunk: cut(
      [256, 565, 486, 733],
      [372, 724],
      solid(
        'M306 572 H438 Q486 640 478 700 Q470 726 440 726 H304 Q272 726 264 700 Q258 640 306 572 Z',
        SCALES,
      ) +
        solid('M322 590 H410 Q436 650 424 704 Q372 722 312 704 Q296 650 322 590 Z', 0xfff0a8, 6) +
        line('M312 622 Q366 634 420 622 M304 652 Q366 664 428 652 M306 682 Q366 694 428 682', 0xe0b85a, 5),
    ),
    belly: cut(
      [247, 590, 348, 702],
      [306, 610],
      limb('M300 616 Q244 650 302 672', SCALES, 38) + paw(318, 672, SCALES, 23),
    ),
    head: cut([250, 316, 525, 588], [372, 560], at(emoji('dragon-face', 300, { rim: 1 }), 384, 454)),
    napkin: cut(
      [290, 559, 480, 696],
      [372, 590],
      solid(
        'M298 566 Q386 590 472 566 L476 602 Q440 622 420 620 L380 690 L336 620 Q312 618 294 602 Z',
        0xffffff,
        8,
      ) + path('M340 622 L380 690 L416 622 Q380 634 340 622 Z', 0xf0604c, 0.85),
    ),
    flame: cut(
      [59, 374, 272, 586],
      [262, 520],
      at(emoji('fire', 184, { rim: 1.2 }), 188, 520, { turn: -96 }) +
        [
          [112, 424, 18],
          [76, 462, 11],
          [146, 390, 10],
        ]
          .map(([x, y, r]) => circle(x!, y!, r! + 4, ink) + circle(x!, y!, r!, 0xf3eef8))
          .join(''),
    ),
    bowl: cut(
      [424, 484, 637, 654],
      [446, 612],
      limb('M450 616 Q520 650 540 590', SCALES, 38) +
        at(emoji('steaming-bowl', 128, { rim: 1.6 }), 574, 540, { turn: 10 }) +
        paw(540, 588, SCALES, 23),
    ),
  },
  { flame: thrust(-60, 0, 1.5), head: strike(-8, -6) },
  {
    eyes: [
      [261, 445],
      [401, 445],
    ],
    side: -1,
  },
);
