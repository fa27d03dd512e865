/*
 * Draws a stage and one half of its curtain as two separate pictures, so that they can be placed
 * independently. Both are built once by functions that are called on the spot. The parts of the
 * stage are placed from `WIDTH`, `HEIGHT` and `FLOOR`, while the curtain has fixed coordinates of
 * its own.
 */
import { darker, palette } from '../style.ts';
import { at, draw, gradient, pictures } from './draw/drawing.ts';
import { ellipse, line } from './draw/shapes.ts';
import { emoji } from './draw/symbols.ts';

const { ink, gold } = palette;
const CLOTH = 0xc23a4c;

/** Size of the whole stage, on a tall phone. */
const WIDTH = 750;
const HEIGHT = 1664;
/**
 * The height at which wall and floor meet. The boards start here and the pool of light lies 80
 * below.
 */
const FLOOR = 1050;

/** The stage on which a new partner appears, below a spotlight. */
const back = (() => {
  const wall = gradient([
    [0, 0x1d1230],
    [0.3, 0x4a2a62],
    [1, 0x7d4598],
  ]);
  const floor = gradient([
    [0, 0xb9774a],
    [0.35, 0x8a5236],
    [1, 0x2a1722],
  ]);
  const beam = gradient([
    [0, 0xfff6e0, 0.4],
    [1, 0xfff6e0, 0.05],
  ]);
  const middle = WIDTH / 2;
  // The remainders scatter the stars without chance, so each build gives the same picture. Star 1
  // is 62 large and sits at 361, 307. They stay above y 790, clear of the floor.
  const stars = Array.from({ length: 12 }, (_, i) =>
    at(emoji('star', 44 + (i % 3) * 18, { rim: 0 }), 150 + ((i * 211) % 460), 170 + ((i * 137) % 620), {
      alpha: 0.32,
      turn: i * 23,
    }),
  );
  // Boards are 84 apart at the wall and 230 apart at the bottom, which gives depth. Board 6 runs
  // straight down the middle.
  const boards = Array.from(
    { length: 13 },
    (_, i) => `M${middle + (i - 6) * 84} ${FLOOR} L${middle + (i - 6) * 230} ${HEIGHT + 10}`,
  );
  // The floor covers the lower part and the beam comes last, so its light falls on wall, stars and
  // floor alike. The rectangles overshoot the outer edges by 4 to leave no bare rim.
  const svg =
    `${wall.defs}<rect x="-4" y="-4" width="${WIDTH + 8}" height="${FLOOR + 4}" fill="${wall.paint}"/>` +
    stars.join('') +
    `${floor.defs}<rect x="-4" y="${FLOOR}" width="${WIDTH + 8}" height="${HEIGHT - FLOOR + 4}" fill="${floor.paint}"/>` +
    line(boards.join(' '), 0x4a2c26, 5, 0.5) +
    line(`M-10 ${FLOOR} H${WIDTH + 10}`, ink, 8) +
    ellipse(middle, FLOOR + 80, 330, 74, 0xfff0d8, 0.42) +
    ellipse(middle, FLOOR + 80, 270, 56, 0xfff0d8, 0.4) +
    `${beam.defs}<path d="M${middle - 60} -4 h120 L${middle + 300} ${FLOOR + 80} H${middle - 300} Z" fill="${beam.paint}"/>`;
  return draw(WIDTH, HEIGHT, svg, { density: 0.6 });
})();

/** The left half of the curtain, tied to the side. */
const curtain = (() => {
  // Starts at -20 so that the outline on the left and at the top falls outside the picture.
  const cloth = 'M-20 -20 H250 Q236 440 78 710 Q128 880 118 1112 Q60 1132 -20 1116 Z';
  const fill = gradient([
    [0, darker(CLOTH, 0.35)],
    [0.5, CLOTH],
    [1, darker(CLOTH, 0.25)],
  ]);
  const folds = [
    'M200 -10 Q188 420 66 696 M140 -10 Q134 400 46 692 M80 -10 Q76 400 26 688',
    'M86 736 Q96 920 88 1116 M46 736 Q52 920 48 1120',
  ].join(' ');
  const cord = 'M-20 710 Q40 736 88 702';
  // The fill covers the inner half of the outline, which leaves 6 of its 12. The cord goes last,
  // over the folds, where the cloth is narrow.
  const svg =
    line(cloth, ink, 12) +
    `${fill.defs}<path d="${cloth}" fill="${fill.paint}"/>` +
    line(folds, darker(CLOTH, 0.5), 9, 0.55) +
    line(cord, ink, 30) +
    line(cord, gold, 18);
  return draw(260, 1136, svg, { density: 0.8 });
})();

/** Pictures for the entrance of a new partner. */
export const partnerStage = pictures('ui', { 'draw/stage': back, 'draw/curtain': curtain });
