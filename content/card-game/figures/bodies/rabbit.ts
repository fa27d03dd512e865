/*
 * Builds the rabbit from a trunk with a vest, a briefcase with flying papers, a symbol's head and
 * a stopwatch. The two papers come from one list of place and turn, so another row adds another
 * sheet. The watch chain is painted first in its part, and the stopwatch and paw then cover its
 * two ends.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { beast, cut, feet, limb, paw, solid, toes, trunk } from './kit.ts';

/**
 * Feet, trunk, arms and paws share it, and it has to go with the head, which is a symbol.
 */
const FUR = 0xcdc4d6;
/**
 * The vest's path leaves a V open at the neck, from x 344 to 400 and down to y 660, where the fur
 * shows.
 */
const VEST = 0xe8594a;

/** 永远迟到的兔子: no time to explain. His watch has stopped. */
export const rabbit = body(
  {
    feet: feet(FUR, toes),
    trunk: trunk(
      FUR,
      solid(
        'M306 586 H344 L372 660 L400 586 H438 Q462 640 464 700 L404 706 L372 676 L340 706 L280 700 Q282 640 306 586 Z',
        VEST,
        7,
      ) +
        circle(372, 690, 6, 0xffd257) +
        line('M400 660 Q430 684 452 650', 0xffd24a, 6),
    ),
    papers: cut(
      [93, 555, 337, 775],
      [306, 612],
      at(emoji('briefcase', 130, { rim: 1.2 }), 208, 706, { turn: 14 }) +
        [
          [130, 626, -24],
          [182, 594, 16],
        ]
          .map(
            ([x, y, turn]) =>
              `<g transform="translate(${x} ${y}) rotate(${turn})">${solid('M-22 -28 H22 V28 H-22 Z', 0xfffdf4, 7)}${line('M-11 -12 H11 M-11 2 H11', 0xb9b2c4, 5)}</g>`,
          )
          .join('') +
        limb('M308 614 Q256 626 236 656', FUR) +
        paw(230, 664, FUR, 23),
    ),
    head: beast('rabbit-face', [224, 282, 520, 578], { size: 330, y: 430 }),
    watch: cut(
      [415, 531, 641, 681],
      [446, 612],
      line('M540 556 Q574 560 590 590', 0xffd24a, 7) +
        at(emoji('stopwatch', 120, { rim: 1.2 }), 594, 626, { turn: 10 }) +
        limb('M444 612 Q500 620 520 578', FUR) +
        paw(526, 562, FUR, 24),
    ),
  },
  { watch: strike(30, 60) },
  {
    eyes: [
      [292, 460],
      [452, 460],
    ],
  },
);
