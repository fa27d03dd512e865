/*
 * Draws a mage in a wide robe, with an open book on the left, a staff topped by a rain cloud on
 * the right, and question marks beside the head. The robe replaces the kit's trunk and has its own
 * box. The pair of question marks turns around 372 520, a point outside its own box, so it swings
 * about the head and not in place.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, feet, ink, limb, paw, solid } from './kit.ts';
import { head } from './people.ts';

const ROBE = 0x0a9be0;
/**
 * For the shoes and the collar. The collar is handed to `head` with the face and isn't part of the
 * robe.
 */
const TRIM = 0x0a6db4;

/** A question mark with an outline. */
const doubt = (x: number, y: number, size: number, turn: number): string => {
  // Centred near the origin, so that turn and size don't shift its place. The size scales the
  // strokes as well: at 0.62 the widths 20 and 10 become 12.4 and 6.2. The dot is a stroke one
  // unit long, which gets its breadth from the stroke's width.
  const mark = 'M-12 -14 Q-12 -30 2 -30 Q17 -30 17 -15 Q17 -4 3 2 V12 M3 28 V29';
  return `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">${line(mark, ink, 20)}${line(mark, 0xffd24a, 10)}</g>`;
};

/** 忘词大法师: the first half of each spell is right, the other half depends on the weather. */
export const mage = body(
  {
    feet: feet(TRIM),
    trunk: cut(
      [232, 566, 512, 768],
      [372, 756],
      solid('M302 574 H442 Q484 660 498 740 Q372 768 246 740 Q260 660 302 574 Z', ROBE) +
        path('M420 574 H442 Q484 660 498 740 Q470 750 446 752 Q456 660 420 574 Z', 0x123a7a, 0.3) +
        line('M252 726 Q372 752 492 726', 0xffd24a, 9) +
        solid('M276 654 Q372 676 468 654 L472 678 Q372 700 270 678 Z', 0x8a4f2d, 7) +
        [
          [306, 706, 28],
          [372, 716, 34],
          [440, 702, 26],
        ]
          .map(([x, y, size]) => at(emoji('star', size, { rim: 0 }), x!, y!))
          .join(''),
    ),
    book: cut(
      [120, 585, 337, 755],
      [306, 612],
      limb('M308 614 Q276 630 264 660', ROBE) +
        at(emoji('open-book', 170, { rim: 1.2 }), 200, 668, { turn: -10 }) +
        line('M152 652 L186 646 M155 668 L188 662 M158 684 L176 681', 0x8b93c4, 5) +
        doubt(226, 654, 0.62, -10) +
        paw(264, 686, 0xffc83d, 24),
    ),
    head: head('woman-mage', {
      chin: [16, 22],
      without: [4, 17, 18, 19, 20, 21],
      size: 0.92,
      box: [175, 270, 569, 648],
      more:
        solid('M282 582 Q372 632 462 582 L470 614 Q372 664 274 614 Z', TRIM) + circle(372, 634, 12, 0xffd24a),
    }),
    staff: cut(
      [415, 347, 650, 770],
      [446, 612],
      limb('M444 614 Q500 640 540 616', ROBE) +
        limb('M560 756 L566 470', 0x9a5b3a, 15) +
        at(emoji('sun-behind-rain-cloud', 170, { rim: 1.1 }), 568, 424) +
        paw(556, 614, 0xffc83d, 24),
    ),
    doubts: cut([451, 270, 551, 352], [372, 520], doubt(470, 308, 0.9, 12) + doubt(528, 328, 0.6, 30)),
  },
  { staff: strike(16, 64) },
  {
    eyes: [
      [284, 478],
      [460, 478],
    ],
  },
);
