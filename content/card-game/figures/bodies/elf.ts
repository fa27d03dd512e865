/*
 * Builds a card's figure with a bow, and a signpost in the other hand. The post is drawn before
 * its boards, and arm and hand after them, so that the hand grips it from the front. `bow` is
 * pushed instead of swung: it moves back by 9.2, then forward to 46, a tenth larger, and returns.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, thrust } from './body.ts';
import { cut, feet, limb, solid, trunk } from './kit.ts';
import { hand, head } from './people.ts';

const TUNIC = 0x9a6fd0;

/**
 * The house isn't placed by the outline, so move both together. It sits a little away from the
 * tip: the first board spans x 96 to 208 with the tip on the left, and its house is at 158, not
 * 152.
 */
const board = (d: string, x: number, y: number): string =>
  solid(d, 0xd99a5b) + at(emoji('house-with-garden', 40, { rim: 0.8 }), x, y);

/** Both arms of the signpost point home. */
const signpost =
  limb('M180 764 L177 510', 0x9a5b3a, 16) +
  board('M96 518 L118 494 H208 V542 H118 Z', 158, 518) +
  board('M150 554 H242 L264 578 L242 602 H150 Z', 194, 578) +
  path('M160 764 Q180 744 202 766 Q180 780 160 764 Z', 0x7a5a3a);

/** 迷路精灵: the forest is her home. For three days she hasn't found it, and took the signpost along. */
export const elf = body(
  {
    feet: feet(0x8a5a3c),
    signpost: cut(
      [89, 487, 337, 779],
      [306, 612],
      signpost + limb('M308 614 Q250 640 206 650', TUNIC) + hand(184, 650),
    ),
    trunk: trunk(
      TUNIC,
      solid('M306 592 L330 584 L452 690 L440 712 Z', 0x7d4533, 6) +
        solid('M282 672 Q372 690 462 672 L464 696 Q372 712 280 696 Z', 0x7d4533, 7) +
        solid('M358 676 H386 V704 H358 Z', 0xffd257, 6),
    ),
    head: head('woman-elf', {
      box: [224, 330, 521, 612],
      chin: [16.4, 16.8],
      without: [2, 3, 4, 5, 6],
      more:
        at(emoji('fallen-leaf', 62, { rim: 1.2 }), 296, 372, { turn: -20 }) +
        at(emoji('herb', 54, { rim: 1.2 }), 452, 366, { turn: 30 }),
    }),
    bow: cut(
      [415, 398, 658, 642],
      [446, 612],
      limb('M444 612 Q510 620 540 570', TUNIC) +
        at(emoji('bow-and-arrow', 186, { rim: 1 }), 574, 482) +
        hand(552, 510),
    ),
  },
  { bow: thrust(46, 10, 1.1) },
);
