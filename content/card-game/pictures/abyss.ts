/*
 * Paints one tall cave picture per entry of `LAYERS`. The entry gives two colours and a list of
 * emojis, while the ladder, ledges and sleeping eyes have the same places in all caves. Shades of
 * rock are derived from the one rock colour. The wall outlines and the specks of light come from a
 * seeded random generator, so a cave looks the same each time it is built, but differs from its
 * neighbours.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import { at, type Drawing, draw, folder, gradient, pictures } from '../../pictures/draw/drawing.ts';
import { seededRandom } from '../../pictures/draw/seeded-random.ts';
import { circle, ellipse, line, path } from '../../pictures/draw/shapes.ts';
import { emoji } from '../../pictures/draw/symbols.ts';
import { darker, lighter, mix } from '../../style.ts';
import { morning } from '../style.ts';

const { ink } = morning;

// Larger than any screen, which shows its middle.
const WIDTH = 1080;
const HEIGHT = 1760;

interface Layer {
  /** Colours of the rock, and of its lights. */
  rock: Color;
  glow: Color;
  /**
   * Positions refer to the full picture of 1080 by 1760. The things are painted last, in this
   * order, and cover whatever lies beneath them.
   */
  things: readonly (readonly [name: string, x: number, y: number, size: number])[];
}

/** Colours and objects of the layers, from top to bottom. */
const LAYERS: readonly Layer[] = [
  {
    rock: 0x5b6fb5,
    glow: 0xffe3a0,
    things: [
      ['mushroom', 236, 1168, 74],
      ['mushroom', 846, 1190, 62],
      ['bat', 300, 520, 66],
      ['spider-web', 850, 470, 96],
    ],
  },
  {
    rock: 0x7a5fb0,
    glow: 0xa8f0ff,
    things: [
      ['gem-stone', 232, 1176, 62],
      ['gem-stone', 850, 1184, 74],
      ['bat', 790, 520, 66],
      ['snail', 852, 890, 54],
    ],
  },
  {
    rock: 0x3f7f96,
    glow: 0xffb8d8,
    things: [
      ['coral', 234, 1176, 78],
      ['spiral-shell', 846, 1190, 60],
      ['jellyfish', 300, 520, 80],
      ['bubbles', 800, 500, 76],
    ],
  },
];

/**
 * A pair of closed lids, each `size` wide and centred `size` to the left or right of `x`. For x =
 * 196 and size 22, they span 163 to 185 and 207 to 229.
 */
const eyes = (x: number, y: number, size: number): string =>
  [-1, 1]
    .map((side) =>
      line(`M${x + side * size - size * 0.5} ${y} q${size * 0.5} ${size * 0.5} ${size} 0`, 0xfff2c0, 5, 0.75),
    )
    .join('');

function cave({ rock, glow, things }: Layer, seed: number): Drawing {
  // Lights and walls draw from this one sequence, so an added, removed or reordered call of `roll`
  // changes all shapes that come after it.
  const roll = seededRandom(seed * 97);
  const air = gradient([
    [0, mix(rock, 0xfff0c8, 0.62)],
    [0.3, mix(rock, 0xffffff, 0.16)],
    [0.62, darker(rock, 0.32)],
    [1, darker(rock, 0.6)],
  ]);
  const wall = (reach: number, color: Color, side: 1 | -1) => {
    // Mirrors a distance from the left edge for the right wall, so one outline serves both sides.
    const x = (value: number) => (side > 0 ? value : WIDTH - value);
    let d = `M${x(-10)} -10 H${x(reach)}`;
    for (let y = 60; y < HEIGHT + 60; y += 110) {
      // A bulge is 0.72 to 1.22 times the reach. The near walls with reach 205 thus stay between
      // about 148 and 250, and the paler far walls with reach 330 show beside them.
      const wide = reach * (0.72 + 0.5 * roll());
      d += ` Q${x(wide + 34)} ${y - 56} ${x(wide)} ${y}`;
    }
    return path(`${d} V${HEIGHT + 20} H${x(-10)} Z`, color);
  };
  const beam = gradient([
    [0, 0xfff6d0, 0.75],
    [1, 0xfff6d0, 0],
  ]);
  // `y` is the height of the corners, which the top and the rock below share. The lowest tip hangs
  // 1.35 times `height` below: for the middle ledge, at 772 + 108 = 880.
  const ledge = (x: number, y: number, width: number, height = 74) => {
    const top = `M${x - width / 2} ${y} Q${x} ${y - 26} ${x + width / 2} ${y} Q${x + width / 2 - 8} ${y + 22} ${x} ${y + 26} Q${x - width / 2 + 8} ${y + 22} ${x - width / 2} ${y} Z`;
    const under = `M${x - width / 2} ${y} Q${x - width * 0.4} ${y + height} ${x - width * 0.12} ${y + height * 0.9} L${x + width * 0.04} ${y + height * 1.35} L${x + width * 0.16} ${y + height * 0.86} Q${x + width * 0.42} ${y + height} ${x + width / 2} ${y} Z`;
    return (
      line(under, ink, 10) +
      path(under, darker(rock, 0.28)) +
      line(
        `M${x - width * 0.3} ${y + 34} l16 26 M${x + width * 0.22} ${y + 30} l-10 22`,
        darker(rock, 0.5),
        5,
        0.7,
      ) +
      line(top, ink, 10) +
      path(top, lighter(rock, 0.42)) +
      ellipse(x, y + 1, width * 0.34, 9, 0xffffff, 0.3)
    );
  };
  const ladder = 'M498 -10 L512 372 M582 -10 L568 372';
  const rungs = Array.from({ length: 9 }, (_, i) => `M500 ${26 + i * 40} H580`).join(' ');
  // Evaluated before the walls, although painted after them, so it takes the first 78 random
  // numbers: three for each of 26 lights.
  const lights = Array.from({ length: 26 }, () => {
    const [x, y, r] = [130 + 820 * roll(), 380 + 900 * roll(), 2 + 4 * roll()];
    return circle(x, y, r * 3, glow, 0.18) + circle(x, y, r, glow, 0.85);
  });
  // Painted from back to front. The ladder's dark strokes come before its coloured ones, and the
  // rails come last to cover the rungs where they cross.
  const svg =
    `${air.defs}<rect x="-4" y="-4" width="${WIDTH + 8}" height="${HEIGHT + 8}" fill="${air.paint}"/>` +
    wall(330, darker(rock, 0.1), 1) +
    wall(330, darker(rock, 0.1), -1) +
    `${beam.defs}<path d="M400 -10 H680 L880 1100 H200 Z" fill="${beam.paint}"/>` +
    line(ladder, ink, 20) +
    line(rungs, ink, 15) +
    line(rungs, 0xd9a468, 8) +
    line(ladder, 0xb97c48, 11) +
    wall(205, darker(rock, 0.42), 1) +
    wall(205, darker(rock, 0.42), -1) +
    eyes(196, 700, 22) +
    eyes(890, 640, 18) +
    eyes(880, 1010, 24) +
    ledge(540, 772, 330, 80) +
    ledge(300, 1026, 216) +
    ledge(540, 1078, 204) +
    ledge(780, 1026, 216) +
    lights.join('') +
    things.map(([name, x, y, size]) => at(emoji(name, size, { rim: 0.8 }), x, y)).join('');
  return draw(WIDTH, HEIGHT, svg, { density: 0.75 });
}

/** Each layer has a texture page of its own, because a screen shows only one. */
export const caves = LAYERS.map((layer, i) =>
  pictures('card-game', folder('abyss/', { [`layer${i + 1}`]: cave(layer, i + 1) })),
);
