/*
 * Draws the floating meadow for the team screen and adds three emoji as signs, all under `team/`.
 * The meadow is stacked from back to front out of two fixed outlines, `UNDER` for the soil and
 * `TOP` for the grass. Both are in the coordinates of the 744 by 812 picture, so a change of its
 * size needs new outlines too.
 */
import { at, type Drawing, draw, folder, gradient, pictures } from '../../pictures/draw/drawing.ts';
import { ellipse, line, path } from '../../pictures/draw/shapes.ts';
import { emoji } from '../../pictures/draw/symbols.ts';
import { darker, lighter } from '../../style.ts';
import { morning } from '../style.ts';

const { ink, grass, grassDeep, earth, earthDeep } = morning;

const TOP =
  'M8 330 C8 176 58 62 190 28 C290 8 454 8 554 28 C686 62 736 176 736 330 C736 470 716 560 676 616 C606 644 566 626 500 640 C420 656 330 646 250 654 C180 660 130 638 74 616 C32 560 8 470 8 330 Z';
/**
 * The upper edge at 610 is hidden behind the grass, which is painted later. What shows is the
 * jagged lower part.
 */
const UNDER =
  'M104 610 L176 724 L206 714 L236 766 L292 748 L346 790 L396 766 L450 782 L506 744 L526 760 L552 718 L596 706 L648 610 Z';

/**
 * Name, x, y and size. The places are close to the left and right borders, which keeps the middle
 * free.
 */
const FLOWERS = [
  ['tulip', 33, 330, 42],
  ['tulip', 44, 500, 38],
  ['mushroom', 704, 490, 40],
  ['blossom', 712, 320, 40],
] as const;

/** The floating meadow below the six cards of a team, seen from above. */
function meadow(): Drawing {
  const green = gradient([
    [0, lighter(grass, 0.3)],
    [0.5, lighter(grass, 0.12)],
    [1, grass],
  ]);
  const soil = gradient([
    [0, earth],
    [1, earthDeep],
  ]);
  // Cracks taper downwards, and their widths alternate between 42 and 30. The first goes from
  // 214–256 at height 640 to 230–242 at height 740. Their upper ends disappear behind the rim of
  // the grass.
  const cracks = [214, 318, 424, 520].map((x, i) =>
    path(`M${x} 640 h${i % 2 ? 30 : 42} l-14 100 h-12 Z`, earthDeep, 0.5),
  );
  // Each ink line comes before its fill, which covers the inner half of the stroke. The dark copy
  // of `TOP`, moved down by 24, gives the meadow its thickness.
  const svg =
    line(UNDER, ink, 7) +
    `${soil.defs}<path d="${UNDER}" fill="${soil.paint}"/>${cracks.join('')}` +
    `<g transform="translate(0 24)">${line(TOP, ink, 7)}${path(TOP, darker(grassDeep, 0.08))}</g>` +
    line(TOP, ink, 7) +
    `${green.defs}<path d="${TOP}" fill="${green.paint}"/>` +
    line('M24 300 C30 180 78 76 196 44 C292 24 452 24 548 44 C666 76 714 180 720 300', 0xffffff, 6, 0.45) +
    FLOWERS.map(
      ([name, x, y, size]) =>
        ellipse(x, y + size * 0.42, size * 0.4, size * 0.1, 0x4b6b35, 0.3) + at(emoji(name, size), x, y),
    ).join('');
  return draw(744, 812, svg, { density: 1.2 });
}

export const teams = pictures(
  'card-game',
  folder('team/', {
    meadow: meadow(),
    pencil: emoji('pencil', 44),
    swap: emoji('counterclockwise-arrows-button', 44),
    hand: emoji('raised-hand', 44),
  }),
);
