/*
 * Draws a lion in pyjamas, with cape, crown and thick glasses, who holds a map on the left and
 * lifts a paw to the glasses on the right. That paw is the part that strikes. The lenses are
 * painted after the bridge between them and cover its ends. The trunk gets a larger box than
 * usual, because the mane's fringe around the neck is wider than the trunk.
 */
import type { Color } from '../../../../src/engine/look/color.ts';
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, feet, ink, limb, paw, solid, toes, trunk } from './kit.ts';

/**
 * For tail, feet and paws. The head's colours come from its symbol and don't follow this value.
 */
const MANE = 0xffb02e;
const PYJAMAS = 0x66aee8;

/**
 * Stripes lean outwards by a tenth of their distance from the middle at 372, as the trunk widens
 * downwards: one at 306 ends at 299.4, one at 438 at 444.6.
 */
const stripes = (xs: readonly number[], color: Color): string =>
  line(xs.map((x) => `M${x} 622 L${x + (x - 372) * 0.1} 712`).join(' '), color, 7, 0.55);

/**
 * Drawn around its own centre, then tilted and moved, so the corner -92 -52 lands near 112 624 on
 * the sheet. The trees are turned by 180 degrees to show that the map is upside down. The dark
 * middle panel shares its four corners with the folds of the outline, so they must change
 * together.
 */
const map =
  `<g transform="translate(214 652) rotate(-14)">` +
  solid('M-92 -52 L-32 -66 L30 -50 L90 -64 V54 L30 68 L-32 52 L-92 66 Z', 0xfff0cf) +
  path('M-84 -6 Q-50 -34 -32 -18 L30 -8 Q60 -30 82 -14 V48 L30 60 L-32 45 L-84 57 Z', 0x9ad36a) +
  path('M-32 -66 L30 -50 V68 L-32 52 Z', 0x7a5a2e, 0.16) +
  at(emoji('deciduous-tree', 66, { rim: 1.4 }), -56, 10, { turn: 180 }) +
  at(emoji('deciduous-tree', 44, { rim: 1.4 }), 4, 30, { turn: 180 }) +
  line('M44 -40 L64 -22 M64 -44 L46 -18', 0xe2402f, 8) +
  `</g>`;

/** A thick lens with a glare, and a tiny eye behind it. */
const lens = (x: number): string =>
  circle(x, 444, 43, ink) +
  circle(x, 444, 36, 0xcdeeff) +
  circle(x, 444, 27, 0xffffff, 0.55) +
  circle(x, 444, 17, 0xffffff, 0.7) +
  ellipse(x + 3, 446, 6, 8, 0x2b1a20) +
  line(`M${x - 22} 434 Q${x - 18} 418 ${x - 4} 416`, 0xffffff, 6);

/** 近视狮王: where is the savanna? He holds the map upside down, and pushes up his glasses. */
export const lion = body(
  {
    tail: cut(
      [425, 565, 600, 711],
      [452, 700],
      limb('M440 690 Q540 712 560 640', MANE, 17) +
        solid('M536 650 Q526 600 566 572 Q604 606 588 654 Q562 668 536 650 Z', 0x6d4534),
    ),
    cape: cut(
      [219, 563, 525, 769],
      [372, 580],
      solid('M270 570 Q232 660 226 752 Q372 772 518 752 Q512 660 474 570 Z', 0xd63a44) +
        path('M474 570 Q512 660 518 752 L470 757 Q474 660 450 570 Z', 0x7c1c34, 0.5),
    ),
    feet: feet(MANE, toes),
    trunk: trunk(
      PYJAMAS,
      stripes([306, 334, 410, 438], 0xffffff) +
        line('M372 620 V716', 0x2c6aa8, 4) +
        circle(372, 652, 7, 0xffffff) +
        circle(372, 684, 7, 0xffffff) +
        solid('M270 552 Q372 610 474 552 L480 604 Q372 656 264 604 Z', 0xfffaf0) +
        [292, 330, 372, 414, 452]
          .map((x, i) => ellipse(x, 594 + [0, 14, 20, 14, 0][i]!, 5, 9, 0x3b2438))
          .join(''),
      [257, 545, 487, 729],
    ),
    map: cut(
      [105, 561, 329, 745],
      [306, 626],
      limb('M300 622 Q280 640 268 650', PYJAMAS) + map + paw(282, 664, MANE, 24),
    ),
    head: cut(
      [239, 273, 505, 586],
      [372, 560],
      at(emoji('lion', 296, { rim: 1 }), 372, 454) +
        at(emoji('crown', 124, { rim: 1.7 }), 392, 312, { turn: 11 }) +
        line('M364 440 Q372 430 380 440', ink, 10) +
        line('M358 512 Q372 504 386 512', 0x212121, 6) +
        lens(325) +
        lens(419),
    ),
    arm: cut(
      [419, 433, 544, 651],
      [448, 622],
      limb('M448 622 Q540 606 506 500', PYJAMAS) + paw(486, 466, MANE),
    ),
  },
  { arm: strike(15, 80) },
  {
    eyes: [
      [288, 442],
      [456, 442],
    ],
  },
);
