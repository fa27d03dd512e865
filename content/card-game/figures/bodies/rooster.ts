/*
 * Builds the rooster from one mirrored symbol, a badge and an alarm clock held by a drawn wing.
 * `scaleX: -1` turns him to the right, and both points in `eyes`, the badge and the clock are
 * placed for that side. Without the mirroring they would all have to move.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, limb, paw, solid } from './kit.ts';

/**
 * Colours the wing on the clock, which is painted over the symbol's body.
 */
const WING = 0x8c5543;

/** 报晓公鸡: are you awake? As 调到早班, he came twelve hours late on his first day. */
export const rooster = body(
  {
    head: cut(
      [180, 386, 551, 770],
      [372, 768],
      at(emoji('rooster', 430, { rim: 0.7 }), 372, 578, { scaleX: -1, scale: 1 }),
    ),
    badge: cut(
      [389, 541, 493, 680],
      [440, 540],
      line('M396 548 L436 618 L486 548', 0x3a86cf, 9) +
        solid('M406 612 H468 V674 H406 Z', 0xfffdf4, 7) +
        at(emoji('owl', 36, { rim: 0 }), 437, 636) +
        line('M418 662 H456', 0xb9b2c4, 6),
    ),
    clock: cut(
      [351, 513, 661, 722],
      [372, 660],
      at(emoji('alarm-clock', 136, { rim: 1.2 }), 596, 580, { turn: 12 }) +
        limb('M378 672 Q470 730 534 640', WING, 40) +
        paw(540, 628, WING, 23),
    ),
  },
  { clock: strike(18, 44) },
  {
    eyes: [
      [466, 476],
      [530, 476],
    ],
  },
);
