/*
 * Builds a card's figure that hits with a bunch of star balloons. `body` gets the drawings by name
 * and makes the animations of rest, walk, attack and fall. `stars` must be the same key in parts
 * and strikes, or the arm with the balloons stays still in an attack.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, feet, ink, limb, paw, solid, trunk } from './kit.ts';
import { head } from './people.ts';

const SUIT = 0xe9e7f1;

/**
 * The string comes first, so the star covers its upper end, and the paw drawn later covers the
 * lower one. For (618, 458) and size 72, it bends towards (590, 505) and ends at (618, 486.8).
 */
const balloon = (x: number, y: number, size: number): string =>
  line(`M534 552 Q${(x + 534) / 2 + 14} ${(y + 552) / 2} ${x} ${y + size * 0.4}`, ink, 5) +
  at(emoji('star', size, { rim: 1.2 }), x, y);

/** 数星宇航员: counting sheep doesn't help her. She counts the stars, and isn't done yet. */
export const astronaut = body(
  {
    feet: feet(0xb4b0c4),
    trunk: trunk(
      SUIT,
      solid('M322 632 H422 V690 H322 Z', 0xb4b0c4, 7) +
        circle(346, 652, 9, 0xf0355f) +
        circle(374, 652, 9, 0x5092ff) +
        circle(402, 652, 9, 0xffd24a) +
        line('M340 674 H404', 0x6b647c, 7) +
        solid('M306 592 Q372 618 438 592 L442 612 Q372 638 302 612 Z', 0x5092ff, 7),
    ),
    abacus: cut(
      [106, 582, 336, 756],
      [306, 612],
      limb('M308 614 Q276 624 262 646', SUIT) +
        at(emoji('abacus', 160, { rim: 1.2 }), 192, 668, { turn: -10 }) +
        paw(258, 660, 0xffffff, 24),
    ),
    head: head('woman-astronaut', { chin: [16, 19], without: [0, 1, 2, 3, 4], box: [192, 293, 552, 619] }),
    stars: cut(
      [415, 326, 653, 642],
      [446, 612],
      balloon(618, 458, 72) +
        balloon(556, 404, 64) +
        balloon(614, 362, 82) +
        limb('M444 612 Q506 620 524 568', SUIT) +
        paw(532, 552, 0xffffff, 24),
    ),
  },
  { stars: strike(20, 74) },
  {
    eyes: [
      [290, 470],
      [454, 470],
    ],
  },
);
