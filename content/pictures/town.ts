/*
 * Draws the backgrounds of two screens, the base and a guild, as SVG strings: dusk sky, meadow,
 * road, light and plants. The tables of plots fix where houses stand, and road branches, yards,
 * light and the free space for plants are computed from them, so moving a plot moves these too.
 * Plots count from the middle with y upwards, while the drawing counts from the top left with y
 * downwards, and each function converts for itself. `town` joins the layers, and its order decides
 * what covers what.
 */
import type { Color } from '../../src/engine/look/color.ts';
import type { AssetTable } from '../asset-table.ts';
import { darker, lighter, mix, palette } from '../style.ts';
import { block, gate, spire, tower } from './draw/building.ts';
import { at, type Drawing, draw, gradient, pictures } from './draw/drawing.ts';
import { halo } from './draw/glow.ts';
import { seededRandom } from './draw/seeded-random.ts';
import { circle, ellipse, line, path } from './draw/shapes.ts';
import { emoji } from './draw/symbols.ts';

/** As wide as a tablet, and as high as the tallest phone. */
const WIDTH = 1020;
const HEIGHT = 1624;
/**
 * A plot [x, y] lands at (510 + x, 812 - y) in the picture: the guild's [-178, 236] has its feet
 * at (332, 576).
 */
const MIDDLE = { x: WIDTH / 2, y: HEIGHT / 2 };

/** Positions of the base's houses: their feet, from the middle of the screen; y points up. */
export const PLOTS = {
  guild: [-178, 236],
  rank: [186, 262],
  adventure: [-186, -10],
  competition: [182, 22],
  monster: [-184, -252],
  gacha: [186, -226],
  wall: [-180, -494],
  canteen: [184, -470],
} as const;

/** Positions of a guild's houses. */
export const GUILD_PLOTS = {
  center: [0, 262],
  task: [-186, 66],
  donate: [186, 66],
  shop: [-186, -180],
  groupBuy: [186, -180],
  boss: [0, -402],
} as const;

type Plots = Readonly<Record<string, readonly [x: number, y: number]>>;

const PATH = 0xe2bd84;

/**
 * Counted from the top of the picture, unlike the plots. The sky reaches 36 below it, so that no
 * gap shows where the meadow's curved edge dips.
 */
const HORIZON = 400;

function sky(): string {
  const evening = gradient([
    [0, 0x221c4a],
    [0.45, 0x6a4590],
    [0.8, 0xd97a86],
    [1, 0xffc07d],
  ]);
  // Multiples of 0.618, without their whole part, spread the stars over the width without a
  // visible grid and without random numbers. Star 1 sits at x 630, y 65 with radius 2.6.
  const stars = Array.from({ length: 26 }, (_, i) =>
    circle(WIDTH * ((i * 0.618) % 1), 12 + ((i * 53) % 200), 1.6 + (i % 3), 0xffffff, 0.75),
  );
  return (
    `${evening.defs}<rect x="-4" y="-4" width="${WIDTH + 8}" height="${HORIZON + 40}" fill="${evening.paint}"/>` +
    stars.join('') +
    at(halo(0xffe9c0, 420, 0.6), 700, 190) +
    circle(700, 190, 62, 0xfff3d2) +
    circle(680, 176, 12, 0xf5e2b8) +
    circle(722, 208, 16, 0xf5e2b8) +
    path(`M-4 350 Q140 220 330 320 T700 290 T1024 300 V440 H-4 Z`, 0x8a4f91) +
    path(`M-4 390 Q190 300 420 376 T820 350 T1024 370 V440 H-4 Z`, 0x54407c)
  );
}

/** The road from the horizon to the lower edge, with a branch to each door. */
function ways(plots: Plots, grass: Color): string {
  const main = `M${MIDDLE.x} ${HORIZON + 66} C${MIDDLE.x + 70} 560 ${MIDDLE.x - 60} 700 ${MIDDLE.x} 840 S${MIDDLE.x + 40} 1180 ${MIDDLE.x} 1640`;
  // Houses on the road itself need no branch.
  const beside = Object.values(plots).filter(([x]) => x !== 0);
  const doors = beside.map(([x, y]) => {
    const [dx, dy] = [MIDDLE.x + x, MIDDLE.y - y + 4];
    // For the guild's door it starts at (332, 580), bends towards (403, 614) and ends at (510,
    // 620), on the middle line that the road winds around.
    return `M${dx} ${dy} Q${dx - x * 0.4} ${dy + 34} ${MIDDLE.x} ${dy + 40}`;
  });
  const all = [main, ...doors].join(' ');
  const yards = Object.values(plots).map(([x, y]) => [MIDDLE.x + x, MIDDLE.y - y] as const);
  const yard = (grow: number, color: number) =>
    yards.map(([x, y]) => ellipse(x, y, 150 + grow, 40 + grow * 0.6, color)).join('');
  // Each shade is drawn for all ways and yards before the next one. Finishing one way after
  // another would leave dark edges across the junctions.
  return (
    line(all, darker(grass, 0.4), 78, 0.5) +
    yard(9, mix(grass, darker(grass, 0.4), 0.6)) +
    line(all, darker(PATH, 0.25), 64) +
    yard(0, darker(PATH, 0.25)) +
    line(all, PATH, 52) +
    yard(-7, PATH)
  );
}

/** Plants between the houses. */
function plants(plots: Plots, grass: Color): string {
  // The order of the calls to `roll` is part of the picture: one more call moves whatever is
  // placed after it. Small plants take a third number just when their place is free, so a changed
  // plot can also shift later plants.
  const roll = seededRandom(4711);
  const things: { y: number; svg: string }[] = [];
  const put = (name: string, x: number, y: number, size: number, rim = 0.7) =>
    things.push({
      y,
      svg:
        ellipse(x, y, size * 0.42, size * 0.1, palette.shade, 0.3) +
        at(emoji(name, size, { rim, rimColor: darker(grass, 0.72) }), x, y - size * 0.45),
    });
  for (let i = 0; i < 15; i++) {
    const y = 440 + i * 84;
    for (const side of [-1, 1]) {
      const x = MIDDLE.x + side * (408 + 84 * roll());
      put(roll() < 0.7 ? 'evergreen-tree' : 'deciduous-tree', x, y + 40 * roll(), 120 + 30 * roll());
    }
  }
  const small = ['tulip', 'blossom', 'herb', 'mushroom', 'rock', 'shamrock', 'sunflower'];
  // Keeps the road and the houses clear: 50 to either side of the middle, and around each plot 164
  // to the sides, 200 above the feet and 56 below. For the guild that blocks x 168 to 496 and y
  // 376 to 632.
  const isFree = (x: number, y: number) =>
    Math.abs(x - MIDDLE.x) > 50 &&
    Object.values(plots).every(
      ([px, py]) => Math.abs(x - MIDDLE.x - px) > 164 || y < MIDDLE.y - py - 200 || y > MIDDLE.y - py + 56,
    );
  for (let i = 0; i < 160; i++) {
    const [x, y] = [MIDDLE.x + 760 * (roll() - 0.5), HORIZON + 60 + 1140 * roll()];
    if (isFree(x, y)) put(small[i % small.length]!, x, y, 30 + 12 * roll(), 0.4);
  }
  // Sorted by their feet, so that plants lower in the picture, which seem nearer, cover those
  // behind them.
  return things
    .sort((a, b) => a.y - b.y)
    .map(({ svg }) => svg)
    .join('');
}

function ground(grass: Color): string {
  const meadow = gradient([
    [0, mix(grass, 0x8a6a7c, 0.35)],
    [0.2, grass],
    [1, darker(grass, 0.25)],
  ]);
  const roll = seededRandom(99);
  const tufts = Array.from({ length: 110 }, (_, i) => {
    const [x, y] = [WIDTH * roll(), HORIZON + 30 + (HEIGHT - HORIZON) * roll()];
    return ellipse(x, y, 20 + 34 * roll(), 8, i % 2 ? lighter(grass, 0.2) : darker(grass, 0.3), 0.22);
  });
  return (
    `${meadow.defs}<path d="M-4 ${HORIZON + 22} Q260 ${HORIZON - 26} 520 ${HORIZON + 6} T1024 ${HORIZON} V${HEIGHT + 4} H-4 Z" fill="${meadow.paint}"/>` +
    tufts.join('')
  );
}

/** The gate through which the road enters. */
function entrance(): string {
  const { x } = MIDDLE;
  const foot = HORIZON + 74;
  const stone = 0xa594c0;
  return (
    spire(x - 46, foot - 84, 40, 40, 0xd2503c) +
    spire(x + 46, foot - 84, 40, 40, 0xd2503c) +
    tower(x - 46, foot, 30, 78, stone) +
    tower(x + 46, foot, 30, 78, stone) +
    block(x, foot, 82, 58, stone) +
    gate(x, foot, 44, 46)
  );
}

/** Light from the windows. */
const lights = (plots: Plots): string =>
  Object.values(plots)
    .map(([x, y]) =>
      at(halo(0xffcf7a, 360, 0.4), MIDDLE.x + x, MIDDLE.y - y - 30, { scale: 0.7, scaleX: 1.1 }),
    )
    .join('');

const town = (plots: Plots, grass: Color, isOpen: boolean): Drawing => {
  const svg =
    sky() +
    ground(grass) +
    ways(plots, grass) +
    (isOpen ? entrance() : '') +
    lights(plots) +
    plants(plots, grass);
  return draw(WIDTH, HEIGHT, svg, { density: 0.8 });
};

/** The grounds without the houses. Each has a page of its own. */
export const grounds: AssetTable[] = [
  pictures('ui', { 'bases/ground': town(PLOTS, 0x5f9455, true) }),
  pictures('ui', { 'guild/ground': town(GUILD_PLOTS, 0x8f8a4c, false) }),
];
