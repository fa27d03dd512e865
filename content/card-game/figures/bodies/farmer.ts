/*
 * Builds a card's figure that strikes with a fork and carries a potted sunflower. The closed eyes
 * are the ones that sleeping people get, moved left by 1 to fit this face. The stalk in the mouth
 * is drawn twice, dark and wide, then yellow and narrow, for an outline. As the head is turned by
 * 6, the sleep mask's ends slope as well, from y 496 to 508.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { closedEyes } from '../asleep.ts';
import { body, strike } from './body.ts';
import { cut, feet, ink, limb, solid, trunk } from './kit.ts';
import { hand, head } from './people.ts';

const SHIRT = 0x1fb866;
/**
 * Trousers and straps share it to look like one piece; the buttons come later, to lie on top.
 */
const DENIM = 0x2a86d0;

/**
 * The tines are one path drawn twice, 23 and 14 wide, so an outline of 4.5 remains on both sides.
 * A change to the path must be made in both lines. The shaft's upper end, (566, 520), is where the
 * middle tine ends.
 */
const fork =
  limb('M560 764 L566 520', 0x9a5b3a, 15) +
  line('M524 400 V470 Q524 506 566 506 Q608 506 608 470 V400 M566 392 V520', ink, 23) +
  line('M524 400 V470 Q524 506 566 506 Q608 506 608 470 V400 M566 392 V520', 0xd8d6e2, 14);

/** 偷懒农夫: he grows sunflowers because they turn by themselves, and leans on his fork. */
export const farmer = body(
  {
    feet: feet(0x7a4a35),
    trunk: trunk(
      SHIRT,
      solid(
        'M326 628 H418 V672 Q452 670 463 672 L464 702 Q462 722 440 722 H304 Q282 722 280 702 L281 672 Q300 670 326 672 Z',
        DENIM,
        7,
      ) +
        line('M334 628 L318 590 M410 628 L426 590', DENIM, 14) +
        circle(336, 638, 7, 0xffd24a) +
        circle(408, 638, 7, 0xffd24a) +
        solid('M348 652 H396 V686 H348 Z', 0x5cadee, 6),
    ),
    sunflower: cut(
      [86, 520, 336, 776],
      [306, 612],
      at(emoji('sunflower', 190, { rim: 1 }), 180, 636) +
        solid('M134 700 H226 L214 768 H146 Z', 0xe08a4a) +
        solid('M126 690 H234 V712 H126 Z', 0xe9995a, 7) +
        line('M96 560 Q112 530 142 528 M264 560 Q248 530 218 528', 0xffffff, 8, 0.9) +
        limb('M308 614 Q280 640 262 690', SHIRT) +
        hand(250, 704),
    ),
    head: head('woman-farmer', {
      chin: [15, 17],
      without: [3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 15, 16, 17, 18, 19, 22],
      over:
        `<g transform="translate(-1 0)">${closedEyes(11)}</g>` +
        line('M17 15 Q20 15.4 23 13', 0x5b3a1a, 1.1) +
        line('M22 13.8 L24.4 11.6', 0x5b3a1a, 1.9) +
        line('M17 15 Q20 15.4 23 13', 0xf2c84a, 0.6) +
        line('M22 13.8 L24.4 11.6', 0xf2c84a, 1.3),
      size: 0.9,
      turn: 6,
      box: [222, 354, 546, 617],
    }),
    fork: cut(
      [416, 376, 626, 776],
      [446, 612],
      fork + limb('M444 612 Q500 640 540 612', SHIRT) + hand(558, 606),
    ),
  },
  { fork: strike(16, 66) },
  {
    eyes: [
      [296, 496],
      [462, 508],
    ],
  },
);
