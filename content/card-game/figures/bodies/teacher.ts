/*
 * Builds the teacher from a cape, a trunk, a pile of homework, a symbol's head and a raised
 * pencil. The pile grows upwards, 22 units a sheet, and odd sheets are shifted by 8 and tinted.
 * The last, `i` = 5, starts at (124, 634), just below the tick, whose lowest point is y 624. A
 * seventh sheet would run into the tick.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, feet, limb, raised, solid, trunk } from './kit.ts';
import { hand, head } from './people.ts';

/**
 * Trunk and both sleeves share it; the shirt front is painted over it.
 */
const CARDIGAN = 0x8c5543;

/** 点名老师: who isn't here, raise your hand. As 周一到周五, the heroine corrects homework before she saves the world. */
export const teacher = body(
  {
    cape: cut(
      [196, 560, 548, 772],
      [372, 580],
      solid('M300 570 Q236 650 206 750 Q290 732 372 754 Q456 732 538 750 Q508 650 444 570 Z', 0xf0362f),
    ),
    feet: feet(0x4a3326),
    trunk: trunk(
      CARDIGAN,
      solid('M338 588 H406 L398 712 H346 Z', 0xf4f2f8, 6) +
        solid('M354 612 H390 L384 634 L372 644 L360 634 Z', 0x007acf, 5) +
        circle(330, 660, 6, 0xffd257) +
        circle(330, 690, 6, 0xffd257),
    ),
    homework: cut(
      [110, 585, 337, 768],
      [306, 612],
      [0, 1, 2, 3, 4, 5]
        .map((i) =>
          solid(`M${116 + (i % 2) * 8} ${744 - i * 22} h116 v18 h-116 Z`, i % 2 ? 0xffe9b8 : 0xfffdf4, 7),
        )
        .join('') +
        line('M140 610 l14 14 l28 -30', 0xf0355f, 9) +
        limb('M308 614 Q268 626 250 660', CARDIGAN) +
        hand(242, 672),
    ),
    head: head('woman-teacher', {
      box: [228, 322, 517, 611],
      chin: [16, 17.3],
      without: [0, 1, 2, 4, 5, 6, 7, 9, 10, 21, 22, 23, 24, 25],
    }),
    pencil: cut(
      [415, 386, 674, 642],
      [446, 612],
      raised(CARDIGAN) + at(emoji('pencil', 200, { rim: 1.1 }), 578, 478, { turn: 180 }) + hand(530, 552),
    ),
  },
  { pencil: strike(20, 80) },
);
