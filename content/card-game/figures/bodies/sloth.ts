import { at } from '../../../pictures/draw/drawing.ts';
import { ellipse, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, limb, paw } from './kit.ts';

/** 慢半拍树懒: he has just stopped laughing at yesterday's joke. */
export const sloth = body(
  {
    head: cut(
      [180, 410, 564, 768],
      [372, 400],
      at(emoji('sloth', 430, { rim: 0.7 }), 372, 576) +
        // Laughs until tears come
        path('M238 616 Q264 626 290 616 Q286 650 264 650 Q242 650 238 616 Z', 0x6b0f2e) +
        ellipse(264, 640, 13, 7, 0xff7a8a) +
        at(emoji('droplet', 40, { rim: 1.6 }), 206, 594, { turn: 24 }) +
        at(emoji('droplet', 34, { rim: 1.6 }), 324, 590, { turn: -24 }),
    ),
    newspaper: cut(
      [85, 663, 356, 797],
      [320, 700],
      at(emoji('newspaper', 140, { rim: 1.1 }), 156, 722, { turn: -8 }) +
        limb('M330 716 Q280 742 232 726', 0xf3ad61, 38) +
        paw(222, 722, 0xf3ad61, 22),
    ),
  },
  { newspaper: strike(-26, -60) },
  {
    eyes: [
      [206, 582],
      [320, 582],
    ],
    side: -1,
    falls: 50,
  },
);
