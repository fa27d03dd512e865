/*
 * Draws a guard who sleeps on his feet, with closed eyes, a tilted head and a snore bubble. The
 * spear and the arm that holds it are one part, so they swing together around the shoulder.
 * `snore(530)` puts the bubble's box at 495 to 565 and its pivot at 506.
 */
import { circle, line } from '../../../pictures/draw/shapes.ts';
import { closedEyes } from '../asleep.ts';
import { body, strike } from './body.ts';
import { cut, feet, limb, paw, snore, solid, trunk } from './kit.ts';
import { head } from './people.ts';

const COAT = 0xe8345a;

/**
 * The blade comes after the shaft and hides its end, which reaches 430 while the blade ends at
 * 436. A shaft width of 15 gives a stroke of 24 with the outline.
 */
const spear =
  limb('M566 764 L566 430', 0x9a5b3a, 15) +
  solid('M566 336 Q604 390 586 436 H546 Q528 390 566 336 Z', 0xdfe5ee) +
  line('M566 360 V424', 0xffffff, 6) +
  line('M548 446 H584', 0xffd24a, 15);

/** 站着睡的卫兵: only the spear keeps him from falling over. */
export const guard = body(
  {
    feet: feet(0x321b41),
    trunk: trunk(
      COAT,
      line('M372 600 V672', 0xffffff, 9) +
        [622, 650].map((y) => circle(350, y, 6, 0xffd257) + circle(394, y, 6, 0xffd257)).join('') +
        solid('M282 672 Q372 690 462 672 L464 696 Q372 712 280 696 Z', 0xffffff, 7) +
        solid('M356 676 H388 V704 H356 Z', 0xffd257, 6),
    ),
    arm: cut(
      [217, 585, 337, 737],
      [306, 612],
      limb('M308 614 Q240 640 246 700', COAT) + paw(248, 708, 0xffffff, 22),
    ),
    head: head('guard', {
      box: [273, 278, 515, 604],
      chin: [16, 21.4],
      without: [0, 1, 2, 3, 7, 8, 9, 10, 11, 12],
      over: closedEyes(15.6),
      size: 0.92,
      turn: 7,
    }),
    bubble: snore(530),
    spear: cut(
      [415, 329, 599, 778],
      [446, 612],
      spear + limb('M444 612 Q500 640 544 612', COAT) + paw(562, 606, 0xffffff, 23),
    ),
  },
  { spear: strike(14, 64) },
);
