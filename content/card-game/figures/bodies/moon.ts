/*
 * Draws a tired moon in office clothes, with a briefcase on the left and a hot coffee, its weapon,
 * on the right. Feet, trunk and bag are the exported `clerk`, which the figure spreads before it
 * adds its own head and coffee, so a change to the clothes reaches whoever else spreads them. The
 * face is drawn 16 units too high and moved down as a group, while its box is given in final
 * coordinates. Half discs with a lower edge at 426 cover the upper part of the eyes and the top 6
 * units of the pupils, which makes them look sleepy.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, feet, limb, paw, solid, trunk } from './kit.ts';

/**
 * For the trunk and both sleeves. The trousers drawn over it repeat the lower edge of the kit's
 * trunk, and have to follow if that changes.
 */
const SHIRT = 0xf4f6ff;
/** An office worker's clothes, and his full briefcase. */
export const clerk = {
  feet: feet(0x4a3a6a),
  trunk: trunk(
    SHIRT,
    solid('M281 676 Q372 690 463 676 L464 702 Q462 722 440 722 H304 Q282 722 280 702 Z', 0x55478a) +
      line('M408 640 Q424 650 420 668 M318 640 Q312 652 322 664', 0xb9bfe0, 5) +
      solid('M346 592 L372 616 L398 592 L410 618 L384 634 L372 620 L360 634 L334 618 Z', 0xffffff, 6) +
      solid('M380 618 L402 622 L412 682 L396 702 L378 684 Z', 0xe0537a, 7),
  ),
  bag: cut(
    [164, 583, 333, 777],
    [302, 612],
    limb('M304 612 Q242 620 232 668', SHIRT) +
      `<g transform="rotate(-8 222 700)">${solid('M186 672 L196 640 L232 648 L228 680 Z M220 676 L238 636 L270 652 L258 684 Z', 0xffffff, 7)}${line('M204 656 L222 660 M240 654 L256 660', 0x8b93c4, 4)}</g>` +
      at(emoji('briefcase', 122, { rim: 1.6 }), 222, 716, { turn: -6 }) +
      paw(230, 672, 0xfcd53f, 22),
  ),
};

/** 加班月亮: it is day, and he still hangs there. Loose tie, coffee, and papers in the briefcase. */
export const moon = body(
  {
    ...clerk,
    head: cut(
      [243, 320, 501, 579],
      [372, 560],
      `<g transform="translate(0 16)">` +
        at(emoji('full-moon-face', 288, { rim: 1, without: [2] }), 372, 434) +
        // Tired eyes with bags below them
        [318, 426]
          .map(
            (x) =>
              ellipse(x, 440, 27, 17, 0xd79a2a, 0.75) +
              circle(x, 424, 24, 0xffffff) +
              circle(x + 2, 430, 10, 0x321b41) +
              path(`M${x - 27} 426 A27 27 0 0 1 ${x + 27} 426 Z`, 0xf4bf35) +
              line(`M${x - 26} 426 H${x + 26}`, 0x321b41, 7) +
              line(`M${x - 18} 456 Q${x} 466 ${x + 18} 456`, 0xb87a1e, 5),
          )
          .join('') +
        line('M346 498 Q360 488 372 498 T398 498', 0x321b41, 8) +
        at(emoji('droplet', 44, { rim: 1.8 }), 478, 372) +
        `</g>`,
    ),
    coffee: cut(
      [415, 346, 621, 645],
      [444, 612],
      limb('M444 612 Q520 630 530 562', SHIRT) +
        line('M548 420 q-14 -18 0 -34 t0 -34 M580 424 q-14 -18 0 -34 t0 -30', 0xffffff, 8, 0.9) +
        at(emoji('hot-beverage', 136, { rim: 1.6 }), 562, 492) +
        paw(530, 546, 0xfcd53f, 24),
    ),
  },
  { coffee: strike() },
  {
    eyes: [
      [282, 438],
      [462, 438],
    ],
  },
);
