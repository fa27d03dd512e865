/*
 * Builds a card's figure with a magnifying glass as its weapon and a pillow under the other arm.
 * An eye is painted over the symbol's glass, from the dark ring up to the pupil, so the order of
 * these shapes matters. Arm and hand come after the pillow to hold it from the front, and the hand
 * covers the lens's handle. `lens` names both the part and its strike.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, ellipse, line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, feet, ink, limb, solid, trunk } from './kit.ts';
import { hand, head } from './people.ts';

const TRENCH = 0xd6b98c;

/**
 * Drawn around the origin, so the crown at (0, 0) stays in the middle however the pillow turns.
 * The corner (78, -52) lands near (264, 598) after the turn by -18 degrees and the move.
 */
const pillow =
  `<g transform="translate(206 672) rotate(-18)">` +
  solid('M-78 -52 Q0 -36 78 -52 Q64 0 78 52 Q0 36 -78 52 Q-64 0 -78 -52 Z', 0xf3ecff) +
  line('M-46 -40 Q-34 0 -46 40 M46 -40 Q34 0 46 40', 0xb79be8, 7) +
  at(emoji('crown', 50, { rim: 0.8 }), 0, 0) +
  `</g>`;

/** The eye behind the lens has a dark ring. */
const lens =
  at(emoji('magnifying-glass-tilted-left', 190, { rim: 1.1 }), 576, 476, { scaleX: -1, scale: 1 }) +
  circle(590, 462, 57, 0xdff4ff) +
  ellipse(590, 478, 40, 25, 0xb9a3d6) +
  ellipse(590, 460, 38, 25, 0xffffff) +
  circle(594, 462, 16, 0x7d4533) +
  circle(594, 462, 8, 0x1c1c1c) +
  line('M550 452 Q590 420 630 452', ink, 8);

/** 查岗侦探: dark rings grow behind her lens. As 微服出巡, only the princess's pillow gives her away. */
export const detective = body(
  {
    feet: feet(0x4a3326),
    trunk: trunk(
      TRENCH,
      solid('M350 588 H394 L372 660 Z', 0xffffff, 6) +
        solid('M366 600 H378 L384 640 L372 656 L360 640 Z', 0xf0355f, 5) +
        solid('M316 586 L346 588 L366 664 L330 640 Z M428 586 L398 588 L378 664 L414 640 Z', 0xc29f6c, 6) +
        solid('M282 672 Q372 690 462 672 L464 694 Q372 710 280 694 Z', 0x8a5a3c, 7) +
        solid('M358 674 H386 V702 H358 Z', 0xffd257, 6),
    ),
    pillow: cut(
      [110, 580, 336, 760],
      [306, 612],
      pillow + limb('M308 614 Q256 620 236 668', TRENCH) + hand(236, 680),
    ),
    head: head('woman-detective', {
      box: [192, 284, 552, 618],
      chin: [15, 19.5],
      without: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12],
    }),
    lens: cut(
      [415, 390, 662, 642],
      [446, 612],
      limb('M444 612 Q500 620 516 572', TRENCH) + lens + hand(520, 554),
    ),
  },
  { lens: strike(18, 70) },
);
