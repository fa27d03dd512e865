/*
 * Builds the vampire from a cape, a trunk, three night lamps, a symbol's head and a glass of
 * juice. The three cables start at (242, 650), and the hand is painted there last, so it covers
 * the point where they meet. If the hand moves, the start in `lamp` has to move too.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, feet, ink, limb, solid, trunk } from './kit.ts';
import { hand, head } from './people.ts';

/**
 * Used for the cape and both sleeves. The red lining lies over it at 0.9 opacity, so a little of
 * this colour shows through.
 */
const CAPE = 0x43305f;

/**
 * The cable's control point is 8 left of the midpoint and 14 below it, which makes the cable sag.
 * For the star at (162, 676) with size 58 it is (194, 677), and the cable ends at the lamp's top,
 * (162, 647). The glow is painted over that end and under the symbol.
 */
const lamp = (name: string, x: number, y: number, size: number): string =>
  line(`M242 650 Q${(x + 242) / 2 - 8} ${(y + 650) / 2 + 14} ${x} ${y - size / 2}`, ink, 5) +
  circle(x, y, size * 0.72, 0xfff2a0, 0.5) +
  at(emoji(name, size, { rim: 1.4 }), x, y);

/**
 * The straw is one path painted twice, 19 wide in ink and 11 in white, which leaves an outline of
 * 4. It comes before the glass, so the glass hides its lower end. The tomato comes last and sits
 * on the right corner of the rim.
 */
const juice =
  line('M574 486 L604 372 L634 364', ink, 19) +
  line('M574 486 L604 372 L634 364', 0xffffff, 11) +
  solid('M530 434 H622 L608 566 Q576 576 544 566 Z', 0xf2f6ff) +
  path('M537 468 H615 L605 561 Q576 570 547 561 Z', 0xe8392f) +
  path('M548 480 H560 L564 556 H554 Z', 0xffffff, 0.4) +
  at(emoji('tomato', 62, { rim: 1.2 }), 622, 436, { turn: 14 });

/** 怕黑伯爵: lives in a castle with three night lamps, and only drinks tomato juice. */
export const vampire = body(
  {
    cape: cut(
      [190, 452, 554, 776],
      [372, 600],
      solid(
        'M234 462 Q256 560 300 580 Q220 650 200 756 Q290 736 372 764 Q454 736 544 756 Q524 650 444 580 Q488 560 510 462 Q524 560 486 620 H258 Q220 560 234 462 Z',
        CAPE,
      ) +
        path('M300 590 Q260 660 250 742 Q300 738 372 758 Q444 738 494 742 Q484 660 444 590 Z', 0xe8345a, 0.9),
    ),
    feet: feet(0x2b1f3a),
    trunk: trunk(
      0x4a3a66,
      solid('M330 590 H414 L404 700 L372 714 L340 700 Z', 0xe8392f, 7) +
        solid('M350 594 H394 L404 640 L386 634 L372 656 L358 634 L340 640 Z', 0xf4f2f8, 6) +
        circle(372, 676, 6, 0xffd257) +
        circle(372, 694, 6, 0xffd257),
    ),
    lamps: cut(
      [118, 585, 337, 776],
      [306, 612],
      lamp('star', 162, 676, 58) +
        lamp('yellow-heart', 190, 738, 50) +
        lamp('crescent-moon', 252, 734, 52) +
        limb('M308 614 Q272 622 250 642', CAPE) +
        hand(242, 650),
    ),
    head: head('man-vampire', {
      box: [238, 327, 505, 602],
      chin: [16, 17],
      without: [0, 1, 2, 3, 4, 5, 6, 7],
    }),
    juice: cut(
      [415, 352, 651, 643],
      [446, 612],
      limb('M444 612 Q500 624 528 580', CAPE) + juice + hand(546, 548),
    ),
  },
  { juice: strike(18, 70) },
);
