/*
 * Builds the owl from a symbol with drawn lids, a badge, a pillow and a torch. `eye` returns sheet
 * coordinates and is joined after the symbol, so the lids cover the upper halves of its eyes. The
 * points in `eyes` lie at the lids' lower edge, y 500, and 8 units outside them: `eye(297)` starts
 * at x 248, the left point is at 240.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, limb, paw, solid } from './kit.ts';

/**
 * Shared by both wings, the one on the pillow and the one with the torch.
 */
const FEATHERS = 0x6d4534;

/** A half-closed eye with a bag below it. */
const eye = (x: number): string =>
  path(`M${x - 49} 500 A49 49 0 0 1 ${x + 49} 500 Z`, 0x8a5b46) +
  line(`M${x - 48} 500 H${x + 48}`, 0x2b1a20, 9) +
  line(`M${x - 34} 556 Q${x} 574 ${x + 34} 556`, 0x4a2c22, 7);

/**
 * Has no group around it, so its numbers are already sheet coordinates. To move it, change the
 * path, the moon's place and the box in the `pillow` part together.
 */
const pillow =
  solid('M126 610 Q196 626 268 604 Q254 660 270 716 Q200 700 130 722 Q144 664 126 610 Z', 0xf3ecff) +
  at(emoji('crescent-moon', 50, { rim: 0 }), 186, 664);

/** 夜班猫头鹰: he has just finished work. Every good morning is a good night to him. */
export const owl = body(
  {
    head: cut(
      [219, 394, 525, 778],
      [372, 768],
      at(emoji('owl', 430, { rim: 0.7 }), 372, 586) + eye(297) + eye(447),
    ),
    badge: cut(
      [300, 566, 446, 716],
      [372, 574],
      line('M306 580 L372 650 L438 580', 0xe8345a, 9) +
        solid('M340 644 H404 V706 H340 Z', 0xfffdf4, 7) +
        at(emoji('owl', 34, { rim: 0 }), 372, 668) +
        line('M352 694 H392', 0xb9b2c4, 6),
    ),
    pillow: cut(
      [119, 561, 281, 729],
      [300, 600],
      pillow + limb('M252 590 Q206 620 226 664', FEATHERS) + paw(232, 672, FEATHERS, 22),
    ),
    torch: cut(
      [459, 417, 659, 635],
      [488, 610],
      at(emoji('flashlight', 156, { rim: 1.1 }), 584, 492, { scaleX: -1, scale: 1 }) +
        limb('M488 606 Q536 612 552 556', FEATHERS) +
        paw(558, 540, FEATHERS, 24),
    ),
  },
  { torch: strike(18, 72) },
  {
    eyes: [
      [240, 500],
      [504, 500],
    ],
  },
);
