/*
 * Builds a card's figure that strikes with a smoking pan and holds a fire extinguisher on the
 * other side. The head is a symbol without some of its layers, with soot drawn over it. As no eyes
 * are given, `body` puts the sleep mask at its default place for people. The pan goes back 22
 * degrees and then turns by 104 in 0.14 of the attack.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, feet, ink, limb, raised, solid, trunk } from './kit.ts';
import { hand, head } from './people.ts';

/**
 * Trunk and sleeves share it, since the arms belong to other parts.
 */
const JACKET = 0xf7f5fb;

/**
 * The handle ends at (560, 508), 38 across and 60 down from the middle of the pan. That is a
 * distance of 71, the radius of the outer disc, so both just meet; move or resize them together.
 * The hand drawn later covers the lower end.
 */
const pan =
  limb('M532 552 L560 508', 0x5a4d86, 22) +
  circle(598, 448, 71, ink) +
  circle(598, 448, 66, 0x65589a) +
  circle(598, 448, 53, 0x352b55) +
  path(
    'M566 430 Q572 404 596 414 Q622 406 624 432 Q642 450 622 470 Q608 490 588 476 Q562 474 566 452 Q558 440 566 430 Z',
    0x6b4a3a,
  ) +
  circle(597, 446, 15, 0x2e1f1c) +
  line('M576 372 q-16 -16 0 -32 t0 -32 M612 366 q-16 -16 0 -32 t0 -28', 0x7b7488, 11, 0.75);

/** 煎蛋大厨: one side or both? He burns them all, and keeps the extinguisher at hand. */
export const cook = body(
  {
    feet: feet(0x5b3f2e),
    trunk: trunk(
      JACKET,
      solid(
        'M290 652 H456 Q464 690 464 702 Q462 722 440 722 H304 Q282 722 280 702 Q280 690 290 652 Z',
        0xe8e4f0,
        7,
      ) +
        ellipse(338, 692, 22, 13, 0x8a6a52, 0.5) +
        ellipse(410, 704, 15, 8, 0x8a6a52, 0.45) +
        [350, 396].map((x) => circle(x, 638, 6, 0x8b84a0)).join('') +
        solid(
          'M326 596 Q372 622 418 596 L424 616 Q400 628 388 626 L398 652 L372 634 L346 652 L356 626 Q336 626 320 616 Z',
          0xf0355f,
          7,
        ),
    ),
    extinguisher: cut(
      [141, 585, 337, 768],
      [306, 612],
      limb('M308 614 Q268 620 244 640', JACKET) +
        at(emoji('fire-extinguisher', 160, { rim: 1.2 }), 204, 692, { turn: 8 }) +
        hand(236, 644),
    ),
    head: head('man-cook', {
      box: [237, 332, 506, 601],
      chin: [16, 16.7],
      without: [0, 1, 2, 15, 16, 17, 18],
      // Soot
      over: ellipse(12.6, 13.6, 1.3, 0.8, 0x4a3a40, 0.5) + ellipse(19.8, 6.6, 1, 0.6, 0x4a3a40, 0.45),
    }),
    pan: cut([416, 290, 676, 650], [446, 612], raised(JACKET) + pan + hand(528, 558)),
  },
  { pan: strike(22, 82) },
);
