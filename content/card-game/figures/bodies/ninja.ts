/*
 * Draws a sleepwalking ninja with a nightcap over his hood, a teddy bear in one arm and a katana,
 * his weapon, in the other. A further arm without a prop stretches forward. The nightcap comes
 * after the hood and covers its top, and its bobble is why the head's box reaches as far right as
 * 592.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, feet, ink, limb, nightcap, snore, solid, trunk } from './kit.ts';
import { hand } from './people.ts';

const CLOTH = 0x4a3570;

/**
 * Sits on the sheet where the kit's nightcap expects a head. The eyes are arcs that sag, thus
 * closed, and lie evenly around 372.
 */
const hood =
  solid(
    'M248 476 Q244 348 372 346 Q500 348 496 476 Q496 560 452 592 Q372 612 292 592 Q248 560 248 476 Z',
    CLOTH,
  ) +
  solid('M286 456 Q372 430 458 456 Q466 490 452 518 Q372 538 292 518 Q278 490 286 456 Z', 0xffc83d, 7) +
  line('M304 484 q20 19 40 0 M400 484 q20 19 40 0', 0x2b1a20, 10) +
  line('M306 462 Q324 452 342 462 M402 462 Q420 452 438 462', 0xd37034, 8);

/**
 * Stands upright around its own origin, then leans 14 degrees to the right. The hand at 574 632
 * falls on the middle of the grip, so move both together. The guard is painted after the blade to
 * hide its lower end.
 */
const katana =
  `<g transform="translate(580 606) rotate(14)">` +
  solid('M-9 -30 L-9 -214 Q6 -238 14 -214 L9 -30 Z', 0xe6eaf2) +
  line('M1 -50 V-204', 0xffffff, 5) +
  solid('M-26 -34 H26 V-20 H-26 Z', 0xffc83d, 7) +
  solid('M-9 -20 H9 V44 H-9 Z', 0x321b41, 7) +
  `</g>`;

/** 梦游忍者: his missions are done. Awake he asks who he is. */
export const ninja = body(
  {
    far: cut([383, 565, 567, 631], [420, 604], limb('M410 604 L520 596', CLOTH, 40) + hand(536, 596)),
    feet: feet(
      0xf2d5a8,
      [334, 410].map((x) => circle(x - 11, 752, 4, ink) + circle(x + 11, 752, 4, ink)).join(''),
    ),
    trunk: trunk(
      CLOTH,
      line('M318 590 L420 668 M426 590 L324 668', 0x6a549a, 16) +
        solid('M282 664 Q372 682 462 664 L464 690 Q372 706 280 690 Z', 0xe8345a, 7) +
        solid('M414 682 L440 676 L452 722 L430 726 Z', 0xe8345a, 7),
    ),
    teddy: cut(
      [150, 586, 336, 786],
      [306, 612],
      limb('M308 614 Q268 624 254 650', CLOTH) +
        at(emoji('teddy-bear', 136, { rim: 1.2 }), 222, 716, { turn: 12 }) +
        hand(252, 662),
    ),
    head: cut([234, 304, 592, 612], [372, 570], hood + nightcap(0x6fb7ea)),
    bubble: snore(540),
    katana: cut([411, 381, 652, 669], [446, 636], limb('M440 640 L556 632', CLOTH) + katana + hand(574, 632)),
  },
  { katana: strike(18, 76) },
  {
    eyes: [
      [286, 484],
      [458, 484],
    ],
  },
);
