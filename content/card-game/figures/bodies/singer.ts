/*
 * Builds the singer from a trunk, a speaker, flying notes, a symbol's head and a microphone. Two
 * parts have moves, and their first values have opposite signs: 40 for the microphone, -20 for the
 * notes. The open mouth is given as `over`, in units of the symbol's grid, which `head` scales by
 * 17. Its half width of 2.2 therefore becomes about 37 units on the sheet.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, ellipse, line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, thrust } from './body.ts';
import { cut, feet, ink, limb, paw, solid, trunk } from './kit.ts';
import { hand, head } from './people.ts';

/**
 * Both halves of the open jacket and both sleeves use it; the shirt under them has its own colour.
 */
const JACKET = 0x2f8fe0;

/**
 * Keeps the rim the same for both notes while size and turn differ. The calls pass -28 and 22, so
 * the notes lean to opposite sides.
 */
const note = (x: number, y: number, size: number, turn: number): string =>
  at(emoji('musical-note', size, { rim: 0.8 }), x, y, { turn });

/** 走音歌手: his singing isn't reliable, but its volume is. */
export const singer = body(
  {
    feet: feet(0x321b41),
    trunk: trunk(
      0x433b6b,
      solid(
        'M304 586 L350 586 L372 680 L340 712 H296 Q284 660 304 586 Z M440 586 L394 586 L372 680 L404 712 H448 Q460 660 440 586 Z',
        JACKET,
        7,
      ) +
        solid('M352 590 H392 L372 660 Z', 0xffffff, 6) +
        at(emoji('high-voltage', 40, { rim: 1 }), 320, 660),
    ),
    speaker: cut(
      [105, 575, 337, 759],
      [306, 612],
      solid('M112 600 H232 V752 H112 Z', 0x4a3a66) +
        circle(172, 700, 42, ink) +
        circle(172, 700, 36, 0xb4b0c4) +
        circle(172, 700, 17, 0x321b41) +
        circle(172, 632, 21, ink) +
        circle(172, 632, 16, 0xb4b0c4) +
        limb('M308 614 Q270 616 246 612', JACKET) +
        paw(232, 606, 0xffc83d, 24),
    ),
    notes: cut(
      [90, 450, 195, 589],
      [172, 590],
      note(112, 556, 60, -28) +
        note(152, 486, 74, 22) +
        line('M136 456 L160 480 L146 496 L170 522', 0xf0355f, 7),
    ),
    head: head('man-singer', {
      box: [251, 310, 501, 602],
      chin: [15, 19],
      without: [0, 1, 2, 3, 13, 15, 16, 17, 18, 19],
      over: ellipse(14.9, 16.4, 2.2, 1.7, 0x6b0f2e) + ellipse(14.9, 17.3, 1.3, 0.7, 0xff7a8a),
    }),
    microphone: cut(
      [415, 411, 619, 660],
      [446, 612],
      line('M520 470 Q536 450 560 452 M500 446 Q526 414 566 418', 0xffffff, 8, 0.9) +
        limb('M444 612 Q520 650 572 612', JACKET) +
        at(emoji('microphone', 150, { rim: 1.1 }), 548, 546, { scaleX: -1, scale: 1 }) +
        hand(588, 592),
    ),
  },
  { microphone: thrust(40, 6, 1.15), notes: thrust(-20, 24, 1.3) },
);
