/*
 * Builds the panda from feet, a trunk, a bamboo cane and a head. The face is painted by hand over
 * a symbol that leaves out shape 3, and one group lowers and tilts symbol and face together. The
 * points in `eyes` are outside that group, so they carry the tilt themselves: the right one is 16
 * units higher than the left.
 */
import type { Color } from '../../../../src/engine/look/color.ts';
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, feet, limb, paw, solid } from './kit.ts';

/**
 * Really a dark violet, with more blue than red or green. Feet, chest band, arms and paws share
 * it.
 */
const BLACK = 0x4a4468;
/**
 * One section along the x axis, 38 units high around y 0. The shine stops 6 units short of both
 * ends, so a section must be longer than 12. `cane(-56, 56, …)` gives a shine from -50 to 50.
 */
const cane = (from: number, to: number, color: Color) =>
  solid(`M${from} -19 H${to} V19 H${from} Z`, color, 8) +
  line(`M${from + 6} -9 H${to - 6}`, 0xffffff, 6, 0.4);
/**
 * Neighbouring sections share their end values, so no gap opens when a joint is moved in both
 * calls. The leaves come first and lie under the cane. The turn goes round the group's own origin:
 * the left end (-208, 0) lands near (190, 714), just inside the part's box.
 */
const bamboo =
  `<g transform="translate(392 664) rotate(-14)">` +
  at(emoji('herb', 74, { rim: 1.6 }), 196, -34, { turn: 30 }) +
  cane(-208, -122, 0x5aa83c) +
  cane(-122, -56, 0x6fbe48) +
  cane(-56, 56, 0xb6ec6a) +
  cane(56, 128, 0x6fbe48) +
  cane(128, 204, 0x5aa83c) +
  `</g>`;
/** 挑食熊猫: only bamboo, only this one, only its middle. The rest is marked. */
export const panda = body(
  {
    feet: feet(BLACK, ellipse(332, 752, 17, 11, 0xffb8c8, 0.9) + ellipse(412, 752, 17, 11, 0xffb8c8, 0.9)),
    trunk: cut(
      [257, 565, 487, 733],
      [372, 724],
      solid(
        'M300 576 H444 Q484 640 480 700 Q474 726 440 726 H304 Q270 726 264 700 Q260 640 300 576 Z',
        0xf8f6fb,
      ) +
        solid('M300 576 H444 Q462 600 470 626 Q372 650 274 626 Q282 600 300 576 Z', BLACK) +
        solid('M316 572 H428 L420 640 Q372 676 324 640 Z', 0xffffff) +
        path(
          'M330 590 H352 V612 H330 Z M374 590 H396 V612 H374 Z M352 612 H374 V634 H352 Z M396 612 H414 L410 634 H396 Z',
          0xf0604c,
          0.85,
        ),
    ),
    bamboo: cut(
      [179, 554, 604, 739],
      [372, 640],
      bamboo +
        limb('M292 610 Q232 640 262 690', BLACK) +
        limb('M452 610 Q520 610 506 634', BLACK) +
        paw(272, 694, BLACK, 25) +
        paw(502, 638, BLACK, 25),
    ),
    head: cut(
      [222, 339, 504, 594],
      [372, 560],
      `<g transform="translate(0 20) rotate(-5 372 560)">` +
        at(emoji('panda', 300, { rim: 1, without: [3] }), 372, 434) +
        [336, 410]
          .map(
            (x) =>
              circle(x, 438, 15, 0xffffff) +
              circle(x + 4, 444, 9, 0x1c1c1c) +
              path(`M${x - 18} 436 A18 18 0 0 1 ${x + 18} 436 Z`, 0x635994) +
              line(`M${x - 17} 436 H${x + 17}`, 0x1c1c1c, 6),
          )
          .join('') +
        path('M358 470 H388 L373 484 Z', 0x1c1c1c) +
        line('M350 510 Q372 494 396 506', 0x1c1c1c, 8) +
        `</g>`,
    ),
  },
  { bamboo: strike(26, 50) },
  {
    eyes: [
      [290, 466],
      [456, 450],
    ],
  },
);
