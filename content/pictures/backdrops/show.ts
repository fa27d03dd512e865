/*
 * Draws a small stage for one item: two curtains, a pedestal, a rope and a guard above an area for
 * text. No background is painted behind the rays above the floor, so the colour that lies behind
 * the picture shows through. The layers run from back to front and are cut to rounded corners
 * together; the outline follows outside the clip.
 */
import { darker, lighter, palette } from '../../style.ts';
import { at, draw, gradient, pictures } from '../draw/drawing.ts';
import { rays } from '../draw/glow.ts';
import { person } from '../draw/people.ts';
import { clipped } from '../draw/place.ts';
import { circle, ellipse, line, path } from '../draw/shapes.ts';

const { ink, gold, night, nightDeep, shade } = palette;

const WIDTH = 654;
const HEIGHT = 390;
/** Upper edge of the floor, and lower edge of the stage. The text begins below. */
const BOARDS = 270;
/**
 * The floor ends here and the dark area for the text starts, with a gold line on the border.
 */
const EDGE = 330;

/**
 * Draws the left curtain for 0 and its mirror image for 1.
 */
const curtain = (flip: number): string => {
  // Mirrors by replacing x: the tie at 62 moves to 654 - 62 = 592. This works only with absolute
  // path commands; relative steps would keep their direction.
  const x = (value: number) => (flip ? WIDTH - value : value);
  const cloth = `M${x(-10)} -10 H${x(178)} Q${x(150)} 130 ${x(62)} 176 Q${x(80)} 220 ${x(74)} 276 H${x(-10)} Z`;
  // The folds draw together towards the tie: the one that starts at 138 ends at 138 * 0.42 = 58,
  // the one at 24 ends at 10. Below the tie they hang straight.
  const folds = [24, 62, 100, 138].map(
    (fold) => `M${x(fold)} 0 Q${x(fold * 0.86)} 110 ${x(fold * 0.42)} 172`,
  );
  const below = [16, 36, 56].map((fold) => `M${x(fold)} 186 V270`);
  const color = 0x6a50b4;
  const fill = gradient([
    [0, darker(color, 0.2)],
    [1, lighter(color, 0.08)],
  ]);
  // The tie comes last, as it covers the place where the upper and lower folds end.
  return (
    line(cloth, ink, 9) +
    `${fill.defs}<path d="${cloth}" fill="${fill.paint}"/>` +
    line([...folds, ...below].join(' '), darker(color, 0.5), 5, 0.6) +
    line(`M${x(-10)} 184 Q${x(30)} 188 ${x(64)} 172`, ink, 19) +
    line(`M${x(-10)} 184 Q${x(30)} 188 ${x(64)} 172`, gold, 11)
  );
};

const rope = (from: number, to: number): string => {
  // The control point at 326 lets the rope sink to halfway, 301. The posts are drawn later and
  // hide its ends.
  const hanging = `M${from} 276 Q${(from + to) / 2} 326 ${to} 276`;
  const post = (x: number) =>
    line(`M${x} 268 V322`, ink, 13) +
    line(`M${x} 268 V322`, gold, 6) +
    circle(x, 262, 11, ink) +
    circle(x, 262, 7.5, gold);
  return line(hanging, ink, 15) + line(hanging, 0xc23a4c, 8) + post(from) + post(to);
};

const pedestal = (): string => {
  const x = WIDTH / 2;
  // The side of the drum: straight down from 264 to 288, closed below by half an ellipse.
  const drum = `M${x - 140} 264 V288 A140 34 0 0 0 ${x + 140} 288 V264 Z`;
  // Dark at both sides and light in the middle, which makes the flat shape look round.
  const stone = gradient(
    [
      [0, 0x7f749e],
      [0.5, 0xc9bddc],
      [1, 0x7f749e],
    ],
    'right',
  );
  // The ellipses shrink from 37 to 14 in height and stack up to rim, gold ring and lit centre. The
  // first one, in ink, also covers the straight upper edge of the drum.
  return (
    ellipse(x, 300, 150, 34, shade, 0.4) +
    line(drum, ink, 8) +
    `${stone.defs}<path d="${drum}" fill="${stone.paint}"/>` +
    line(`M${x - 138} 282 A138 33 0 0 0 ${x + 138} 282`, gold, 5) +
    ellipse(x, 264, 144, 37, ink) +
    ellipse(x, 264, 140, 33, 0xe6dcf2) +
    ellipse(x, 264, 120, 26, gold) +
    ellipse(x, 264, 115, 23.5, 0xb9a9d2) +
    ellipse(x, 264, 84, 14, 0xfff3c4)
  );
};

/**
 * Rectangle with corners of radius 20. It serves both as the clip and as the path of the outline,
 * so the two match.
 */
const corners = `M20 0 H${WIDTH - 20} Q${WIDTH} 0 ${WIDTH} 20 V${HEIGHT - 20} Q${WIDTH} ${HEIGHT} ${WIDTH - 20} ${HEIGHT} H20 Q0 ${HEIGHT} 0 ${HEIGHT - 20} V20 Q0 0 20 0 Z`;

/** Shows one item on a guarded pedestal. Its quality decides the colour behind it. */
export const show = pictures('ui', {
  'backdrops/show': draw(
    WIDTH,
    HEIGHT,
    clipped(
      corners,
      at(rays(0xffffff, 900, 18), WIDTH / 2, 130, { alpha: 0.22 }) +
        path(`M0 ${BOARDS} H${WIDTH} V${EDGE} H0 Z`, 0x6e4433) +
        line(`M0 ${BOARDS + 22} H${WIDTH} M0 ${BOARDS + 44} H${WIDTH}`, 0x4a2c26, 4, 0.6) +
        line(`M0 ${BOARDS} H${WIDTH}`, ink, 6) +
        curtain(0) +
        curtain(1) +
        pedestal() +
        rope(62, 156) +
        person('guard', 546, 326, 168, 0x2b2038) +
        path(`M0 ${EDGE} H${WIDTH} V${HEIGHT} H0 Z`, nightDeep) +
        path(`M0 ${EDGE} H${WIDTH} V${HEIGHT - 30} H0 Z`, night) +
        line(`M0 ${EDGE} H${WIDTH}`, ink, 9) +
        line(`M0 ${EDGE} H${WIDTH}`, gold, 4) +
        line(`M${WIDTH / 2} ${EDGE + 18} V${HEIGHT - 16}`, 0x57488a, 4),
    ) + line(corners, ink, 5),
    { density: 1.25 },
  ),
});
