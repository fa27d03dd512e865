/*
 * Builds the princess lying in her quilt, with a crossed-out agenda in one hand and a pillow in
 * the other. `closedEyes` goes in as `over`, on the symbol's grid, so it is scaled and turned with
 * the head. The points in `eyes` are on the sheet and must repeat the turn of -5 by hand.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { closedEyes } from '../asleep.ts';
import { body, strike } from './body.ts';
import { cut, feet, ink, limb, solid } from './kit.ts';
import { hand, head } from './people.ts';

/**
 * Used for the dress and both sleeves. The shadow on the dress is a separate colour at 0.3
 * opacity, so it darkens whatever is set here.
 */
const GOWN = 0x3fb8ae;
/**
 * Fills the quilt alone; the slippers have their own pink.
 */
const QUILT = 0xf5a8c6;

/**
 * Nothing clips the seams, so their ends are set by hand near the outline. The upper one ends at x
 * 530 where the edge is at 528. Change the outline and the seams must follow.
 */
const quilt =
  solid(
    'M300 566 Q214 596 200 680 Q180 744 140 764 Q250 784 372 772 Q500 784 566 760 Q546 690 528 640 Q506 586 444 566 Z',
    QUILT,
  ) +
  line('M214 640 Q372 690 530 640 M190 716 Q372 760 550 712', 0xffffff, 5, 0.6) +
  line('M262 600 Q236 690 236 770 M484 596 Q510 690 506 772', 0xffffff, 5, 0.6);

/**
 * The cross is painted last, over the written lines. The hand is added after the whole page and
 * grips its right edge.
 */
const agenda =
  `<g transform="translate(196 676) rotate(-12)">` +
  solid('M-50 -64 H50 V64 H-50 Z', 0xfffdf4) +
  path('M-50 -64 H50 V-38 H-50 Z', 0xffc83d) +
  line('M-32 -16 H32 M-32 8 H32 M-32 32 H10', 0xb9b2c4, 7) +
  line('M-36 -24 L36 44 M36 -24 L-36 44', 0xe2402f, 10) +
  `</g>`;

/**
 * The part's box has to hold the turned corners, not the flat size. Corner (86, -58) lands near
 * (692, 450), 7 units inside the right side at 699.
 */
const pillow =
  `<g transform="translate(590 468) rotate(24)">` +
  solid('M-86 -58 Q0 -40 86 -58 Q70 0 86 58 Q0 40 -86 58 Q-70 0 -86 -58 Z', 0xf3ecff) +
  line('M-50 -44 Q-38 0 -50 44 M50 -44 Q38 0 50 44', 0xb79be8, 7) +
  at(emoji('crescent-moon', 46, { rim: 0 }), 0, 0) +
  `</g>`;

/** 赖床公主: her kingdom's morning meeting is cancelled. She stays in her quilt, and strikes with the pillow. */
export const princess = body(
  {
    quilt: cut([130, 558, 576, 788], [372, 580], quilt),
    feet: feet(
      0xff9fbd,
      [330, 408]
        .map(
          (x) =>
            circle(x - 10, 752, 4, ink) + circle(x + 12, 752, 4, ink) + ellipse(x + 1, 760, 5, 3, 0xe2402f),
        )
        .join(''),
    ),
    trunk: cut(
      [246, 566, 498, 762],
      [372, 750],
      solid('M306 576 H438 Q470 650 484 730 Q372 758 260 730 Q274 650 306 576 Z', GOWN) +
        path('M420 576 H438 Q470 650 484 730 Q460 740 440 744 Q450 650 420 576 Z', 0x0f5560, 0.3) +
        line('M266 716 Q372 742 478 716', 0xffffff, 9, 0.9) +
        [
          [318, 650, 30],
          [398, 640, 24],
          [352, 694, 24],
          [436, 690, 28],
        ]
          .map(([x, y, size]) => at(emoji('star', size, { rim: 0 }), x!, y!))
          .join('') +
        solid('M372 606 L338 590 V626 Z M372 606 L406 590 V626 Z', 0xff7aa8, 7) +
        circle(372, 607, 9, 0xff7aa8),
    ),
    agenda: cut(
      [118, 586, 336, 760],
      [306, 612],
      limb('M308 614 Q270 624 252 640', GOWN) + agenda + hand(246, 650),
    ),
    head: head('princess', {
      chin: [16, 20.5],
      without: [1, 2, 3, 4, 5, 7, 9, 10, 11, 12, 13],
      over: closedEyes(14.2),
      turn: -5,
      box: [212, 269, 505, 617],
    }),
    pillow: cut(
      [411, 373, 699, 641],
      [446, 612],
      limb('M440 612 Q516 610 528 552', GOWN) + pillow + hand(530, 538),
    ),
  },
  { pillow: strike(24, 80) },
  {
    eyes: [
      [276, 488],
      [462, 472],
    ],
  },
);
