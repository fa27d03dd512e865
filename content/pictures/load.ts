import { darker, lighter, mix, palette } from '../style.ts';
import { at, draw, folder, gradient, layers, pictures, plain } from './draw/drawing.ts';
import { halo } from './draw/glow.ts';
import { barPart, box, circle, ellipse, path, shinyButton } from './draw/shapes.ts';
import { emoji } from './draw/symbols.ts';

const { night, nightDeep, shade, ink } = palette;

/** An evening from top to bottom, to be stretched over any screen. */
const sky = () => {
  const light = gradient([
    [0, 0x1b1840],
    [0.35, 0x473a86],
    [0.62, 0xa7589b],
    [0.8, 0xf08a6b],
    [1, 0xffc979],
  ]);
  // Beyond its box too: its edges must not fade.
  return draw(16, 1024, `${light.defs}<rect x="-8" y="-8" width="32" height="1040" fill="${light.paint}"/>`, {
    density: 0.5,
  });
};

const moon = layers(
  halo(0xffe9c0, 320, 0.55),
  draw(
    120,
    120,
    circle(60, 60, 58, 0xfff3d2) +
      circle(42, 44, 12, 0xf0d9ab) +
      circle(78, 72, 16, 0xf0d9ab) +
      circle(74, 32, 7, 0xf0d9ab),
  ),
);

/** Ranges that become darker towards the wall; something watches from the nearest one. */
const hills = () => {
  const pair = (x: number, y: number, size: number) =>
    ellipse(x - size, y, size * 0.62, size * 0.8, 0xffe14d) +
    ellipse(x + size, y, size * 0.62, size * 0.8, 0xffe14d) +
    ellipse(x - size * 0.85, y, size * 0.2, size * 0.5, shade) +
    ellipse(x + size * 0.85, y, size * 0.2, size * 0.5, shade);
  const tree = (x: number, y: number, size: number) =>
    path(`M${x} ${y - size * 2.6} L${x + size} ${y} H${x - size} Z`, 0x1e2440);
  const far = 'M0 150 Q120 40 260 120 T520 90 T780 130 T1000 60 V420 H0 Z';
  const middle = 'M0 230 Q160 120 330 210 T640 190 T1000 170 V420 H0 Z';
  const near = 'M0 320 Q200 220 420 300 T800 270 T1000 300 V420 H0 Z';
  const trees = [40, 92, 150, 690, 748, 905, 960].map((x, i) =>
    tree(x, 306 - (i % 3) * 10, 22 + (i % 2) * 8),
  );
  const eyes = pair(338, 276, 13) + pair(668, 262, 10) + pair(712, 292, 13) + pair(60, 330, 9);
  const svg = path(far, 0x8a4f91) + path(middle, 0x543a78) + trees.join('') + path(near, 0x1e2440) + eyes;
  return draw(1000, 420, svg, { density: 1 });
};

/** One merlon and one gap of the wall, to be set side by side. */
const wall = () => {
  const brick = 0xd9673f;
  const joint = darker(brick, 0.5);
  const stone = (x: number, y: number, width: number, tone: number) =>
    box(
      { x, y, width, height: 34, radius: 5 },
      plain(mix(brick, tone ? 0xffa066 : 0x9a3f35, 0.22 * tone + 0.1)),
    ) + box({ x: x + 4, y: y + 3, width: width - 8, height: 5, radius: 2 }, plain(0xffffff), 0, 0.22);
  const merlon = `<rect x="20" y="0" width="80" height="60" fill="#${joint.toString(16)}"/>`;
  const body = `<rect x="-4" y="56" width="128" height="204" fill="#${joint.toString(16)}"/>`;
  const rows = [60, 98, 136, 174, 212].map((y, row) =>
    row % 2
      ? stone(-30, y, 57, 1) + stone(30, y, 57, 0) + stone(90, y, 57, 1)
      : stone(1, y, 57, (row / 2) % 2) + stone(61, y, 57, 1),
  );
  const top = stone(23, 3, 36, 1) + stone(62, 3, 35, 0) + stone(23, 40, 74, 0.5);
  return draw(120, 250, merlon + body + top + rows.join(''));
};

const orb = layers(halo(palette.gold, 90, 0.9), emoji('glowing-star', 52));

/** All that the first picture needs: it is there before anything else is loaded. */
export const load = pictures('load', {
  ...folder('scene/', {
    sky: sky(),
    moon,
    hills: hills(),
    wall: wall(),
    mage: emoji('man-mage', 230),
    robot: emoji('robot', 190),
    dragon: emoji('dragon-face', 190),
    /** Darkens the lower edge, where the texts stand. */
    ground: draw(
      16,
      256,
      ((fade) => `${fade.defs}<rect x="-8" width="32" height="264" fill="${fade.paint}"/>`)(
        gradient([
          [0, nightDeep, 0],
          [0.45, nightDeep, 0.85],
          [1, nightDeep],
        ]),
      ),
      { density: 0.5 },
    ),
  }),
  ...folder('bar/', { well: barPart(night, 34, false), gold: barPart(palette.yellow, 26, true), sign: orb }),
  button: shinyButton(palette.yellow),
  shield: draw(
    150,
    150,
    at(emoji('shield', 150), 75, 75) +
      at(emoji('crossed-swords', 70, { rim: 1.6, rimColor: lighter(ink, 0.1) }), 75, 70),
  ),
});
