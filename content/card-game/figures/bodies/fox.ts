/*
 * Draws a fox in a tunic, with a loaf as its weapon and a frying pan in the other paw. It has its
 * own boots, trunk and paws instead of those of the kit, and takes only `cut`, `solid` and the ink
 * from there. The constants are strings of SVG in sheet coordinates, which `cut` turns into parts
 * at the end. A shape that outgrows its box there needs a larger box.
 */
import { at, gradient } from '../../../pictures/draw/drawing.ts';
import { circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { body, strike } from './body.ts';
import { cut, ink, solid } from './kit.ts';

const FUR = 0xfb7e2a;
const TUNIC = 0x1d8c88;

const TAIL =
  'M436 704 C470 728 540 730 566 684 C584 640 574 588 540 548 C516 556 506 572 500 596 C494 630 470 648 436 652 Z';
/**
 * The pale tip has no outline of its own and is painted over the finished tail, so it must stay
 * inside the tail's edge.
 */
const tail =
  solid(TAIL, FUR) +
  path('M540 552 C570 588 580 622 570 652 C556 622 530 606 502 606 C506 580 516 560 540 552 Z', 0xfff4e2);

const CAPE = 'M134 592 Q214 580 296 556 L330 716 Q240 716 172 694 Q160 640 134 592 Z';
const cape = solid(CAPE, 0xe2493f) + path('M236 574 L300 562 L326 712 L262 712 Z', 0x9f2c35, 0.45);

/**
 * `x` is the left end of the boot's top edge. A boot reaches from about x - 4 to x + 74, so those
 * at 298 and 373 overlap by some 5 units and leave no gap.
 */
const boot = (x: number) =>
  solid(
    `M${x} 712 H${x + 66} Q${x + 76} 730 ${x + 74} 752 Q${x + 74} 772 ${x + 56} 772 H${x + 14} Q${x - 4} 772 ${x - 4} 752 Q${x - 6} 730 ${x} 712 Z`,
    0x6b4130,
  ) + ellipse(x + 26, 732, 16, 6, 0xffffff, 0.28);

const TRUNK = 'M304 590 H440 Q448 640 458 702 Q456 716 440 716 H304 Q288 716 288 702 Q292 640 304 590 Z';
const SCARF = 'M288 546 Q372 590 462 546 L450 594 Q372 622 300 594 Z';
/**
 * The shadows repeat numbers of the shapes below them: the first follows the right edge of
 * `TRUNK`, the last the upper edge of `SCARF`. Change them together, or the shadow leaves its
 * shape.
 */
const trunk =
  solid(TRUNK, TUNIC) +
  path('M430 590 H440 Q448 640 458 702 Q456 716 440 716 H420 Z', 0x0d4c58, 0.4) +
  solid('M316 600 H434 L430 664 Q372 672 318 664 Z', 0xffc548) +
  at(emoji('sun', 44, { rim: 1.2, rimColor: 0xa85a1c }), 373, 634) +
  solid('M290 668 Q372 682 454 668 L456 690 Q372 704 288 690 Z', 0x8a4f2d) +
  solid('M357 676 H389 V702 H357 Z', 0xffd257) +
  solid(SCARF, 0xfff3dd) +
  path('M288 546 Q372 590 462 546 L458 562 Q372 604 292 562 Z', 0xd9b9a0, 0.5);

const SLEEVE = 'M436 596 Q468 602 474 556 L508 572 Q508 632 452 642 Z';
const loaf = gradient([
  [0, 0xffc684],
  [0.6, 0xf2a65c],
  [1, 0xd9823c],
]);
const slash = (x: number) =>
  line(`M${x} -18 L${x + 30} 20`, 0xc9742f, 21) + line(`M${x} -18 L${x + 30} 20`, 0xffe9bd, 14);
/**
 * The loaf lies flat around its own origin and is then turned, so its right end points up: 126 0
 * lands near 615 361 on the sheet. `loaf.defs` has to be in the same SVG, as the fill refers to
 * it.
 */
const bread =
  `<g transform="translate(552 470) rotate(-60)"><rect x="-126" y="-46" width="252" height="92" rx="46" fill="none" stroke="#3b2438" stroke-width="9"/>` +
  `${loaf.defs}<rect x="-126" y="-46" width="252" height="92" rx="46" fill="${loaf.paint}"/>` +
  `${slash(-66)}${slash(-14)}${slash(38)}${line('M-96 -28 Q0 -38 96 -28', 0xffffff, 6, 0.35)}</g>`;
const breadArm =
  solid(SLEEVE, TUNIC) +
  bread +
  circle(487, 542, 31, ink) +
  circle(487, 542, 26.5, FUR) +
  ellipse(480, 532, 10, 7, 0xffffff, 0.3);

const EGG =
  'M196 652 Q200 630 220 640 Q240 634 240 656 Q256 672 238 688 Q226 704 208 692 Q186 690 192 672 Q188 660 196 652 Z';
/**
 * The handle comes first, so that the pan hides its lower end. The radii 67 and 62.5 leave an
 * outline of 4.5, as wide as the visible half of a 9 unit stroke.
 */
const pan =
  `<g transform="rotate(-52 262 610)"><rect x="228" y="594" width="76" height="34" rx="17" fill="#5a4d86" stroke="#3b2438" stroke-width="9"/><circle cx="288" cy="611" r="5.5" fill="#3b2438"/></g>` +
  circle(217, 668, 67, ink) +
  circle(217, 668, 62.5, 0x65589a) +
  circle(217, 668, 49, 0x352b55) +
  path(EGG, 0xffffff) +
  circle(217, 674, 14, 0xffbc2e) +
  ellipse(213, 669, 4.5, 3, 0xffffff, 0.8);
const panArm =
  solid('M308 592 Q276 592 262 616 L284 642 Q300 634 306 640 Z', TUNIC) +
  pan +
  circle(268, 616, 24, ink) +
  circle(268, 616, 19.5, FUR);

const head =
  at(emoji('fox', 276, { rim: 1 }), 369, 440) +
  ellipse(290, 490, 17, 9, 0xff6a4d, 0.5) +
  ellipse(448, 490, 17, 9, 0xff6a4d, 0.5);

/** The knight with the loaf. It greets players who have no card yet. */
export const fox = body(
  {
    tail: cut([424, 534, 590, 738], [436, 690], tail),
    cape: cut([124, 546, 340, 726], [296, 570], cape),
    feet: cut([286, 700, 460, 784], [372, 780], boot(298) + boot(373)),
    trunk: cut([278, 534, 472, 726], [372, 720], trunk),
    bread: cut([424, 338, 656, 652], [448, 614], breadArm),
    head: cut([226, 296, 512, 582], [369, 560], head),
    pan: cut([140, 560, 318, 744], [300, 606], panArm),
  },
  { bread: strike(28, 90) },
  {
    eyes: [
      [287, 459],
      [443, 459],
    ],
  },
);
