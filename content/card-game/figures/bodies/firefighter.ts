/*
 * Draws a firefighter who holds a steaming teapot on the left and raises an axe on the right. All
 * shapes use the coordinates of one sheet, and the arms are cut out with a pivot near the
 * shoulder. In these two parts the sleeve comes first, then the prop, then the hand, because later
 * SVG covers earlier SVG. The strike is given under the same key as the part, `axe`.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, feet, ink, limb, raised, solid, trunk } from './kit.ts';
import { hand, head } from './people.ts';

/**
 * Trunk and both sleeves share this colour, so the arms look like one piece with the coat.
 */
const COAT = 0xe8345a;

/** 泡茶消防员: an alarm counts once the water boils. Her axe carries the tea bag. */
export const firefighter = body(
  {
    feet: feet(0x3b2d4f),
    trunk: trunk(
      COAT,
      line('M372 600 V716', 0x990838, 6) +
        line('M284 670 Q372 688 460 670', 0xffd84a, 20) +
        line('M284 670 Q372 688 460 670', 0xf4f2f8, 7) +
        solid('M322 592 Q372 616 422 592 L428 614 Q372 640 316 614 Z', 0xb81f45, 7) +
        circle(348, 642, 7, 0xffd84a) +
        circle(396, 642, 7, 0xffd84a),
    ),
    teapot: cut(
      [94, 544, 337, 751],
      [306, 612],
      limb('M308 614 Q280 622 270 640', COAT) +
        at(emoji('teapot', 176, { rim: 1.1 }), 190, 668, { turn: -8 }) +
        line('M106 612 q-12 -16 0 -30 t0 -30 M136 602 q-10 -14 0 -26 t0 -26', 0xffffff, 8, 0.9) +
        hand(266, 654),
    ),
    head: head('woman-firefighter', {
      box: [217, 335, 527, 611],
      chin: [16, 16.5],
      without: [0, 2, 3, 4, 5, 17, 18, 19],
    }),
    axe: cut(
      [415, 379, 670, 642],
      [446, 612],
      raised(COAT) +
        at(emoji('axe', 210, { rim: 1.1 }), 584, 474, { scaleX: -1, scale: 1 }) +
        line('M628 450 Q656 476 644 516', ink, 5) +
        solid('M626 516 H664 V560 H626 Z', 0x8fd14f, 7) +
        at(emoji('herb', 30, { rim: 0 }), 645, 538) +
        hand(530, 552),
    ),
  },
  { axe: strike(22, 84) },
);
