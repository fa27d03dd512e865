/*
 * Builds the penguin from a heater, a head with earmuffs, a scarf and a hot-water bottle. Outlines
 * on the earmuffs come from painting a shape twice, first wide in `ink` and then narrower in
 * colour: strokes of 23 and 14, or radii of 33 and 28.5, both leave 4.5 units of ink. Swap the two
 * and the colour disappears under the ink.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, ink, limb, paw, solid } from './kit.ts';

/**
 * Used for the flipper that holds the bottle; the other flipper belongs to the symbol.
 */
const COAT = 0x5b3d70;
/**
 * Also colours the bottle and the knob on the heater, so a change here reaches three parts.
 */
const SCARF = 0xf0503c;

/** A radiator with its cable, and warm air above it. */
const heater =
  line('M118 758 Q84 772 66 742', ink, 7) +
  solid(
    'M122 676 Q122 660 138 660 H214 Q230 660 230 676 V738 Q230 754 214 754 H138 Q122 754 122 738 Z',
    0xfdf3e6,
  ) +
  line('M144 676 V738 M165 676 V738 M186 676 V738 M207 676 V738', 0xd9b99a, 9) +
  line('M142 758 V768 M210 758 V768', ink, 13) +
  circle(230, 690, 12, ink) +
  circle(230, 690, 8, SCARF) +
  line('M140 640 q-10 -13 0 -26 t0 -24 M174 636 q-10 -13 0 -26 t0 -24', 0xff9a3c, 9, 0.9);

/**
 * The top piece ends at y -64 and the body starts at -66, so they overlap and no seam shows.
 * Everything here turns by 16 degrees around (580, 520). The flipper is joined outside the group,
 * in sheet coordinates, and doesn't follow if the bottle is moved.
 */
const bottle =
  `<g transform="translate(580 520) rotate(16)">` +
  solid('M-20 -92 H20 L16 -64 H-16 Z', 0xd0323c, 7) +
  solid('M-16 -66 H16 Q56 -60 54 -16 L50 58 Q0 78 -50 58 L-54 -16 Q-56 -60 -16 -66 Z', SCARF) +
  line('M-40 -20 H40 M-42 6 H42 M-40 32 H40', 0xffffff, 6, 0.4) +
  at(emoji('white-heart', 56, { rim: 0.8 }), 0, 8) +
  `</g>`;

/** 怕冷企鹅: he moved here because the Antarctic has no heating. His heater came along. */
export const penguin = body(
  {
    heater: cut([60, 579, 244, 777], [172, 770], heater),
    head: cut(
      [176, 372, 568, 784],
      [372, 768],
      at(emoji('penguin', 430, { rim: 0.7 }), 372, 590) +
        // Earmuffs
        line('M300 478 Q296 396 372 394 Q448 396 444 478', ink, 23) +
        line('M300 478 Q296 396 372 394 Q448 396 444 478', 0x6fb7ea, 14) +
        [296, 448]
          .map(
            (x) =>
              circle(x, 484, 33, ink) + circle(x, 484, 28.5, 0xbfe4ff) + circle(x - 7, 474, 9, 0xffffff, 0.7),
          )
          .join(''),
    ),
    scarf: cut(
      [274, 532, 470, 706],
      [372, 566],
      solid('M400 582 L446 574 L460 682 L414 694 Z', SCARF) +
        line('M416 672 L456 662', 0xffffff, 8, 0.8) +
        solid('M290 540 Q372 580 454 540 L460 578 Q372 622 284 578 Z', SCARF) +
        line('M324 560 L320 592 M372 568 V602 M420 560 L424 592', 0xffffff, 8, 0.8),
    ),
    bottle: cut(
      [441, 420, 647, 655],
      [470, 620],
      bottle + limb('M470 620 Q520 640 546 590', COAT) + paw(554, 576, COAT, 23),
    ),
  },
  { bottle: strike(20, 76) },
  {
    eyes: [
      [318, 478],
      [426, 478],
    ],
  },
);
