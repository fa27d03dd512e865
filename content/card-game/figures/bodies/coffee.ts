/*
 * Builds a card's figure with a steaming cup for a head, a cake in one hand and a spoon in the
 * other. Feet and trunk come from the clock's uniform, so changes to it show here too. `body`
 * finds the swing of `spoon` by its key, and the sleep mask's ends lie at y 488, level with the
 * eyes on the cup.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, ellipse, line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { COAT, uniform } from './clock.ts';
import { cut, ink, limb, paw, raised, solid } from './kit.ts';

/**
 * Painted from back to front. The handle is one path drawn twice, 39 and 28 wide, which leaves an
 * outline of 5.5 on both sides, and the cup then covers its ends. In the steam, `t` mirrors the
 * bend before it, so a wisp that starts at y 370 swings to both sides until 298.
 */
const cup =
  line('M478 446 Q548 436 540 492 Q530 540 464 532', ink, 39) +
  line('M478 446 Q548 436 540 492 Q530 540 464 532', 0xf4f2f8, 28) +
  solid('M258 414 Q256 548 324 586 Q372 600 420 586 Q488 548 486 414 Z', 0xffffff) +
  ellipse(372, 414, 118, 34, ink) +
  ellipse(372, 413, 113, 29, 0xf4f2f8) +
  ellipse(372, 416, 100, 22, 0x7d4533) +
  ellipse(346, 411, 36, 7, 0xa8714a, 0.8) +
  line(
    'M330 370 q-16 -20 0 -38 t0 -34 M374 364 q-16 -20 0 -38 t0 -34 M416 370 q-16 -20 0 -38 t0 -34',
    0xffffff,
    10,
    0.9,
  ) +
  [334, 410].map((x) => ellipse(x, 490, 10, 12, 0x212121) + circle(x - 3, 486, 3.5, 0xffffff)).join('') +
  line('M312 462 L352 474 M432 462 L392 474', 0x212121, 12) +
  line('M354 538 H390', 0x212121, 9);

/** 烫嘴咖啡: after the fifth cup, the hands shake. As 下午茶时间, the alarm clock is as punctual at five. */
export const coffee = body(
  {
    ...uniform,
    cake: cut(
      [116, 585, 337, 735],
      [306, 612],
      ellipse(196, 716, 78, 17, ink) +
        ellipse(196, 713, 73, 13, 0xffffff) +
        at(emoji('shortcake', 120, { rim: 1.2 }), 194, 660) +
        limb('M308 614 Q282 640 266 690', COAT) +
        paw(258, 704, 0xffffff, 23),
    ),
    head: cut([246, 284, 570, 604], [372, 560], cup),
    spoon: cut(
      [415, 398, 663, 642],
      [446, 612],
      raised(COAT) +
        at(emoji('spoon', 180, { rim: 1.2 }), 580, 484, { scaleX: -1, scale: 1 }) +
        paw(528, 556, 0xffffff, 24),
    ),
  },
  { spoon: strike(20, 78) },
  {
    eyes: [
      [290, 488],
      [454, 488],
    ],
  },
);
