import { at } from '../../../pictures/draw/drawing.ts';
import { emoji, silhouette } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, limb, paw } from './kit.ts';

const HIDE = 0xf3ad61;
const SIZE = 430;
/** The symbol looks to the left. */
const place = { scaleX: -1, scale: 1 };

const mane = [0xff6dc6, 0x8d65c5, 0x5092ff]
  .map((color, i) =>
    limb(
      `M${404 - i * 24} ${462 + i * 8} Q${372 - i * 24} ${500 + i * 6} ${388 - i * 26} ${560 - i * 6}`,
      color,
      20,
    ),
  )
  .join('');

/** 周末装修的山羊: eight o'clock is legal for a hammer. As 便宜替身 he has the right horn, but one too many. */
export const goat = body(
  {
    head: cut(
      [180, 412, 564, 770],
      [372, 768],
      at(emoji('goat', SIZE, { rim: 0.7 }), 372, 578, place) +
        mane +
        at(silhouette(emoji('goat', SIZE, { rim: 0, only: [5] }), 0xff8fc8), 372, 578, place),
    ),
    hammer: cut(
      [415, 488, 677, 716],
      [440, 690],
      at(emoji('hammer', 170, { rim: 1.1 }), 600, 560, { scaleX: -1, scale: 1 }) +
        limb('M440 690 Q520 700 548 630', HIDE, 36) +
        paw(552, 616, 0x6d4534, 22),
    ),
  },
  { hammer: strike(20, 70) },
  {
    eyes: [
      [454, 488],
      [540, 488],
    ],
  },
);
