/*
 * Builds the pilot from a trunk, a swim ring, a symbol's head, two arms and a drop of sweat. One
 * arm lies across her eyes as a part of its own. The other shares a part with the airplane, and
 * that part's name, `plane`, is the key in the map of moves. In it the sleeve comes first, then
 * the airplane, then the hand, so the fingers close over the airplane.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, feet, limb, solid, trunk } from './kit.ts';
import { hand, head } from './people.ts';

/**
 * Trunk and both sleeves take this colour, which hides the joins where the arms start.
 */
const COAT = 0x4a3a72;

/** The front half of a swim ring. */
const ring =
  limb('M262 664 Q372 728 482 664', 0xffffff, 34) +
  line('M296 681 L324 690 M420 690 L448 681', 0xf0362f, 33) +
  line('M270 658 Q372 714 474 658', 0xffffff, 6, 0.6);

/** 恐高机长: dear passengers, please don't look down. She doesn't, either. */
export const pilot = body(
  {
    feet: feet(0x2b1f3a),
    trunk: trunk(
      COAT,
      solid('M338 590 H406 L372 668 Z', 0xffffff, 6) +
        solid('M362 596 H382 L380 612 L388 646 L372 664 L356 646 L364 612 Z', 0x321b41, 5) +
        line('M412 626 h26 M418 636 h14', 0xffd24a, 6),
    ),
    ring: cut([236, 636, 508, 726], [372, 700], ring),
    head: head('woman-pilot', { chin: [16, 16.5], without: [1, 2, 3, 4, 5, 6] }),
    // Over her eyes
    arm: cut(
      [191, 451, 433, 645],
      [306, 614],
      limb('M304 616 Q206 604 222 520 Q232 488 290 486 L366 482', COAT) +
        line('M366 462 V502', 0xffd24a, 8) +
        line('M350 462 V502', 0xffd24a, 8) +
        hand(402, 482),
    ),
    plane: cut(
      [415, 405, 645, 643],
      [446, 612],
      limb('M444 612 Q506 624 530 580', COAT) +
        at(emoji('small-airplane', 164, { rim: 1.1 }), 574, 484, { turn: 12 }) +
        hand(536, 560),
    ),
    sweat: cut(
      [491, 328, 529, 376],
      [500, 400],
      at(emoji('droplet', 50, { rim: 1.8 }), 512, 352, { turn: 20 }),
    ),
  },
  { plane: strike(20, 76) },
);
