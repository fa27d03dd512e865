/*
 * Paints the theatre for tall screens, once for the wheel and once for the card flip. stage()
 * takes the wall, colours and light from theatre(), scales its back wall, and continues the floor
 * down to the edge of the stage. Below that come the front with its bulbs and a dark pit with two
 * rows of spectators. Everything is stacked in one SVG, so the order of the parts decides what
 * covers what.
 */
import { darker, lighter, mix, palette } from '../style.ts';
import { at, type Drawing, draw, gradient, pictures } from './draw/drawing.ts';
import { halo } from './draw/glow.ts';
import { seededRandom } from './draw/seeded-random.ts';
import { circle, line, path } from './draw/shapes.ts';
import { emoji, silhouette } from './draw/symbols.ts';
import { theatre } from './places.ts';

const { ink, gold } = palette;
const WIDTH = 1020;
const HEIGHT = 1760;
const MIDDLE = WIDTH / 2;
/** Scale of the theatre's back wall, and the height at which it meets the floor. */
const SCALE = 1.02;
const HORIZON = 560 * SCALE;

const CROWD = [
  ...['panda', 'rabbit-face', 'bear', 'cat-face', 'fox', 'frog'],
  ...['koala', 'mouse-face', 'tiger-face', 'hamster', 'owl', 'monkey-face'],
];

/**
 * Heights are measured from the top and must keep the order HORIZON, edge, pit, HEIGHT, because
 * rectangles take their sizes from the differences.
 */
interface Stage {
  /** Where the floor ends, and where the audience begins. */
  edge: number;
  pit: number;
  /** Height of the brightest place. */
  light: number;
}

/** A row of spectators from behind, with light on their rims. */
function spectators(y: number, size: number, step: number, shift: number, color: number, rim: number) {
  // The shift does three jobs: it seeds the small differences in height, picks the first animal,
  // and moves the row by half a step when odd. So 3 and 6 give rows that are not aligned.
  const roll = seededRandom(shift);
  return Array.from({ length: Math.ceil(WIDTH / step) + 1 }, (_, i) => {
    // Steps of 5 through 12 animals meet all of them before one repeats. With a shift of 3 the row
    // starts with cat, tiger, rabbit.
    const face = emoji(CROWD[(i * 5 + shift) % CROWD.length]!, size, { rim: 0 });
    const [x, top] = [i * step + (shift % 2) * (step / 2) - 20, y + 16 * roll()];
    const [low, neck] = [top + size * 1.1, top + size * 0.34];
    // Shoulders reach 0.62 of the size to either side. At size 104 that is 64, more than half the
    // step of 118, so neighbours overlap at the bottom and close the row.
    const back = `M${x - size * 0.62} ${low} Q${x - size * 0.5} ${neck} ${x} ${neck} Q${x + size * 0.5} ${neck} ${x + size * 0.62} ${low} Z`;
    // The rim is the same head 5 higher, drawn first, so just a thin line of light shows above the
    // dark one.
    return at(silhouette(face, rim), x, top - 5) + at(silhouette(face, color), x, top) + path(back, color);
  }).join('');
}

/** The theatre on a tall phone: the stage reaches down to its front, below which the audience sits. */
function stage({ edge, pit, light }: Stage): Drawing {
  const look = theatre();
  const wall = gradient([
    [0, look.wall[0]],
    [1, look.wall[1]],
  ]);
  const ground = gradient([
    [0, darker(look.floor, 0.35)],
    [0.3, darker(look.floor, 0.05)],
    [1, mix(look.floor, darker(look.floor, 0.45), 0.5)],
  ]);
  // The seams are 78 apart at the wall and 190 at the edge, which makes the floor seem to come
  // forward. The outer ones start beyond the picture's sides and are cut off.
  const seams = Array.from(
    { length: 17 },
    (_, i) => `M${MIDDLE + (i - 8) * 78} ${HORIZON} L${MIDDLE + (i - 8) * 190} ${edge}`,
  );
  const glow = gradient(
    [
      [0, lighter(look.light, 0.4), 0.8],
      [0.5, look.light, 0.32],
      [1, look.light, 0],
    ],
    'round',
  );
  const ray = gradient([
    [0, 0xfff3c4, 0.42],
    [1, 0xfff3c4, 0],
  ]);
  const beam = (x: number, to: number) =>
    `<path d="M${x - 26} 90 H${x + 26} L${to + 250} ${edge} H${to - 250} Z" fill="${ray.paint}"/>`;
  const front = gradient([
    [0, 0x8f2438],
    [1, 0x4c1430],
  ]);
  // Transparent at the top, so the front of the stage, which runs on for 60 below the pit's start,
  // fades into the dark.
  const dark = gradient([
    [0, 0x2c1438, 0],
    [0.25, 0x2c1438],
    [1, 0x140a20],
  ]);
  // Sixteen bulbs from x 30 to 990, with the same margin at both ends.
  const bulbs = Array.from({ length: 16 }, (_, i) => 30 + i * 64).map(
    (x) => at(halo(0xffe27a, 92, 0.9), x, edge + 14) + circle(x, edge + 14, 11, 0xfff3c4),
  );
  const svg =
    `${wall.defs}<rect width="${WIDTH}" height="${HORIZON + 4}" fill="${wall.paint}"/>` +
    `<g transform="translate(${MIDDLE - 600 * SCALE} 0) scale(${SCALE})">${look.back}</g>` +
    `${ground.defs}<rect y="${HORIZON}" width="${WIDTH}" height="${edge - HORIZON}" fill="${ground.paint}"/>` +
    line(seams.join(' '), darker(look.floor, 0.55), 5, 0.4) +
    line(`M0 ${HORIZON} H${WIDTH}`, palette.shade, 7, 0.8) +
    ray.defs +
    beam(230, 420) +
    beam(790, 600) +
    `${glow.defs}<ellipse cx="${MIDDLE}" cy="${light}" rx="520" ry="560" fill="${glow.paint}"/>` +
    `${front.defs}<rect y="${edge}" width="${WIDTH}" height="${pit - edge + 60}" fill="${front.paint}"/>` +
    line(`M0 ${edge} H${WIDTH}`, ink, 12) +
    line(`M0 ${edge + 14} H${WIDTH}`, ink, 30) +
    line(`M0 ${edge + 14} H${WIDTH}`, darker(gold, 0.25), 20) +
    bulbs.join('') +
    `${dark.defs}<rect y="${pit}" width="${WIDTH}" height="${HEIGHT - pit}" fill="${dark.paint}"/>` +
    spectators(pit + 48, 104, 118, 3, 0x38204a, 0xb0566a) +
    spectators(pit + 116, 138, 150, 6, 0x20102e, 0x7a3d5e);
  return draw(WIDTH, HEIGHT, svg, { density: 0.9 });
}

/** Backgrounds of the lucky wheel and of the card flip on tall phones, which load only there: each has its own page. */
export const tallWheel = pictures('ui', { 'tall/wheel': stage({ edge: 1236, pit: 1452, light: 690 }) });
/**
 * Here the front row is centred at 1756 or lower in a picture 1760 high, so little more than the
 * upper halves of its heads show.
 */
export const tallFlip = pictures('ui', { 'tall/flip': stage({ edge: 1486, pit: 1640, light: 860 }) });
