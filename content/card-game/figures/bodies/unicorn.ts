/*
 * Builds the unicorn lying on a cloud. His six parts are drawn at full size and go through
 * `lying`, which shrinks and shifts drawing, box and point alike before `cut`. The points in
 * `eyes` skip that step, so they must be given as finished sheet coordinates. The head draws its
 * symbol twice: the second time just shapes 0 and 2, to bring them back over the towel.
 */
import type { PartPlan } from '../../../figures/kit/figure.ts';
import { at } from '../../../pictures/draw/drawing.ts';
import { ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { type Box, cut, FOOT, limb, MIDDLE, type Point, solid } from './kit.ts';

/**
 * Also paints out the symbol's open eye before the closed one is drawn, so it must match the
 * symbol's face or a patch shows.
 */
const HIDE = 0xefd5ff;
/**
 * Widens from 48 units at the top to 56 near the bottom. It turns around its own origin, which
 * then goes to (x, y).
 */
const hoof = (x: number, y: number, turn: number): string =>
  `<g transform="translate(${x} ${y}) rotate(${turn})">${solid('M-24 -16 H24 L28 18 Q0 26 -28 18 Z', 0x8d65c5)}</g>`;
/**
 * The peach shade in the `cloud` part repeats this outline's lower left curve, so change both
 * together.
 */
const CLOUD =
  'M176 752 Q118 748 122 704 Q126 664 172 666 Q186 628 236 640 Q270 612 318 636 Q372 606 430 636 Q486 612 520 644 Q570 636 582 676 Q626 684 618 722 Q610 754 560 752 Z';

/** He lies, so he is wider than others: makes him smaller, and puts his middle over his place. */
function lying([left, top, right, bottom]: Box, [x, y]: Point, svg: string): PartPlan {
  // One factor for drawing, box and point; with different ones the box would no longer fit.
  const size = 0.92;
  // Puts x 424, the middle of the lying body, on `MIDDLE`. An x of 524 ends 92 to the right of it.
  const across = (value: number) => (value - 424) * size + MIDDLE;
  // `FOOT` maps to itself, so he shrinks towards the ground and doesn't float.
  const down = (value: number) => (value - FOOT) * size + FOOT;
  // SVG scales first and then moves, so a point x ends at `across(0)` + 0.92x, which equals
  // `across(x)`.
  const moved = `<g transform="translate(${across(0)} ${down(0)}) scale(${size})">${svg}</g>`;
  // The group's transform doesn't reach these plain numbers, so they are converted one by one.
  return cut([across(left), down(top), across(right), down(bottom)], [across(x), down(y)], moved);
}

/** 懒飞独角兽: can fly, but downstairs is fine. A cloud carries him, and his towel hangs on the horn. */
export const unicorn = body(
  {
    tail: lying(
      [523, 589, 669, 753],
      [556, 610],
      limb('M548 606 Q632 600 630 668 Q628 706 652 722', 0xff6dc6, 20) +
        limb('M540 620 Q604 622 600 680 Q598 716 620 736', 0x5092ff, 20),
    ),
    trunk: lying(
      [373, 441, 595, 687],
      [440, 680],
      solid('M380 680 V560 Q440 520 510 538 Q584 556 588 620 Q588 670 540 680 Z', HIDE) +
        path('M470 660 Q560 650 586 606 Q592 670 540 680 H470 Z', 0xa988d8, 0.35) +
        solid(
          'M440 574 Q440 478 548 448 Q538 478 556 486 Q534 500 542 522 Q514 526 514 552 Q484 606 440 574 Z',
          0xffffff,
        ) +
        line('M466 556 Q484 508 522 482 M490 566 Q504 536 528 522', 0xc9b3ea, 5),
    ),
    legs: lying(
      [473, 530, 707, 683],
      [520, 640],
      limb('M530 640 Q612 650 648 582', HIDE, 40) +
        hoof(658, 562, 26) +
        limb('M500 656 Q566 574 612 622 Q640 650 664 648', HIDE, 40) +
        hoof(684, 648, 90),
    ),
    head: lying(
      [194, 373, 484, 649],
      [372, 640],
      at(emoji('unicorn', 310, { rim: 1 }), 346, 510) +
        ellipse(306, 486, 14, 16, HIDE) +
        line('M291 484 Q306 498 321 484', 0x2b1a20, 7) +
        ellipse(280, 524, 15, 8, 0xff7aa8, 0.5) +
        solid('M214 410 Q242 388 272 402 Q268 450 276 500 Q240 514 200 502 Q214 456 214 410 Z', 0xfff6e6, 8) +
        line('M208 474 Q240 484 273 474', 0x2fa5b5, 10) +
        line('M240 404 Q234 436 238 456', 0xd9c2a8, 5) +
        at(emoji('unicorn', 310, { rim: 1, only: [0, 2] }), 346, 510),
    ),
    cloud: lying(
      [115, 600, 626, 745],
      [372, 740],
      `<g transform="translate(0 -14)">` +
        solid(CLOUD, 0xffffff) +
        path(
          'M176 752 Q118 748 122 704 Q160 736 250 724 Q320 744 400 724 Q500 744 618 708 Q616 754 560 752 Z',
          0xffc9a8,
          0.5,
        ) +
        line('M196 682 Q214 662 240 670 M430 664 Q450 650 474 660', 0xe9d9f2, 6) +
        `</g>`,
    ),
    drink: lying(
      [128, 523, 382, 688],
      [340, 650],
      limb('M356 640 Q290 690 214 628', HIDE, 38) +
        at(emoji('tropical-drink', 124, { rim: 1.7 }), 168, 580) +
        hoof(206, 622, -56),
    ),
  },
  { drink: strike(-25, -45), head: strike(-8, -14) },
  {
    eyes: [
      [216, 510],
      [317, 510],
    ],
    side: -1,
    falls: 20,
  },
);
