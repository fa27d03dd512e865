/*
 * Builds the otter's figure from five parts, where `cut` takes a box, a point and an SVG string on
 * the same sheet. Strings inside a part are joined in paint order, so the rock covers the otter's
 * belly and the paw covers the end of the arm. `leave` is drawn around its own origin, and its
 * group moves it to the place that the box of `note` expects. The key `shell` in the map of moves
 * names the part with the arm.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, thrust } from './body.ts';
import { cut, limb, paw, solid } from './kit.ts';

/**
 * Colours just the arm and paw on the shell. The animal itself is a symbol with its own colours,
 * so this value has to match the symbol's fur.
 */
const FUR = 0xa56953;

/** A request for leave, stamped. */
const leave =
  `<g transform="translate(428 536) rotate(12)">` +
  solid('M-44 -58 H44 V58 H-44 Z', 0xfffdf4) +
  line('M-28 -38 H28 M-28 -18 H28 M-28 2 H4', 0xb9b2c4, 7) +
  circle(18, 28, 19, 0xe8345a) +
  circle(18, 28, 13, 0xfffdf4) +
  line('M10 28 L16 35 L27 21', 0xe8345a, 6) +
  `</g>`;

/** 早退海獭: on his belly lie a shell, a stone, and a request for leave. */
export const otter = body(
  {
    water: cut(
      [112, 676, 632, 796],
      [372, 740],
      solid(
        'M130 724 Q150 690 190 706 Q230 680 280 704 Q330 680 380 704 Q430 680 480 704 Q530 682 570 706 Q606 692 616 724 Q610 784 372 786 Q136 784 130 724 Z',
        0x6cc8f2,
      ),
    ),
    head: cut(
      [188, 417, 572, 762],
      [372, 752],
      at(emoji('otter', 430, { rim: 0.7, without: [4] }), 380, 570) +
        at(emoji('rock', 84, { rim: 1.3 }), 352, 600),
    ),
    note: cut([366, 463, 490, 609], [420, 604], leave),
    waves: cut(
      [134, 732, 612, 785],
      [372, 760],
      path(
        'M136 742 Q170 726 210 742 Q250 726 290 742 Q330 726 372 742 Q414 726 456 742 Q500 726 540 742 Q580 728 610 742 Q590 782 372 783 Q150 782 136 742 Z',
        0x8fd8f8,
        0.92,
      ) + line('M200 762 Q230 752 258 762 M420 764 Q450 754 480 764', 0xffffff, 6, 0.8),
    ),
    shell: cut(
      [171, 578, 377, 698],
      [360, 660],
      at(emoji('spiral-shell', 110, { rim: 1.2 }), 222, 626) +
        limb('M352 668 Q310 684 270 652', FUR, 36) +
        paw(262, 644, FUR, 21),
    ),
  },
  { shell: thrust(-70, 16, 1.15) },
  {
    eyes: [
      [208, 548],
      [314, 548],
    ],
    side: -1,
    falls: 24,
  },
);
