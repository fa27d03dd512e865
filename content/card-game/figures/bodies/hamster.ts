/*
 * Draws a hamster with a sack of buns on one arm and a large bun, its weapon, in the other paw.
 * The sack is painted after its three buns, so its zigzag edge covers the lower part of the outer
 * two and they seem to stick out.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { ellipse, line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { beast, cut, feet, limb, paw, solid, toes, trunk } from './kit.ts';

const FUR = 0xf3ad61;

/**
 * The outline scales with `r`, but the pleats keep their length and thickness. With r = 44 at 556
 * 516 the bun spans 512 to 600, which just fits the box's right edge at 607 with its outline.
 */
const bun = (x: number, y: number, r = 34): string =>
  solid(
    `M${x - r} ${y + r * 0.5} Q${x - r} ${y - r * 0.8} ${x} ${y - r * 0.9} Q${x + r} ${y - r * 0.8} ${x + r} ${y + r * 0.5} Q${x} ${y + r} ${x - r} ${y + r * 0.5} Z`,
    0xfff7ea,
  ) +
  line(
    `M${x} ${y - r * 0.6} q-4 12 -14 18 M${x} ${y - r * 0.6} q4 12 14 18 M${x} ${y - r * 0.6} v20`,
    0xd9c2a8,
    5,
  );

/** 囤早点的仓鼠: he shares a bun, though his heart aches. Two more are in his cheeks. */
export const hamster = body(
  {
    feet: feet(FUR, toes),
    trunk: trunk(FUR, ellipse(372, 664, 56, 50, 0xfff0d6)),
    bag: cut(
      [123, 555, 337, 769],
      [306, 612],
      bun(170, 622) +
        bun(226, 618) +
        bun(198, 592) +
        solid('M138 636 L156 650 L174 636 L196 650 L218 636 L236 650 L254 636 L262 762 H130 Z', 0xd9a86a) +
        at(emoji('sun', 56, { rim: 0.8 }), 196, 706) +
        limb('M308 614 Q286 640 268 676', FUR) +
        paw(260, 688, FUR, 24),
    ),
    head: beast('hamster', [233, 335, 511, 595], { size: 310, y: 456 }),
    bun: cut(
      [415, 470, 607, 642],
      [446, 612],
      limb('M444 612 Q506 620 524 576', FUR) + bun(556, 516, 44) + paw(530, 562, FUR, 24),
    ),
  },
  { bun: strike(20, 76) },
  {
    eyes: [
      [292, 500],
      [452, 500],
    ],
  },
);
