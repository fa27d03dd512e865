/*
 * Paints the grounds on which battles take place, one tall picture for each entry of FIELDS. An
 * entry gives colours and names of emoji; field() turns it into SVG by stacking ground, road,
 * patches, scattered things and haze, in that order. The scattering comes from a seeded generator,
 * so an entry that keeps its place in the table keeps its picture. All scenes are drawn when the
 * module loads.
 */
import type { Color } from '../../src/engine/look/color.ts';
import type { AssetTable } from '../asset-table.ts';
import { darker, lighter, palette } from '../style.ts';
import { at, type Drawing, draw, gradient, pictures } from './draw/drawing.ts';
import { seededRandom } from './draw/seeded-random.ts';
import { ellipse } from './draw/shapes.ts';
import { emoji } from './draw/symbols.ts';

// Larger than the designed screen, for windows of other shapes.
const WIDTH = 1000;
const HEIGHT = 1624;
/** Width of the lane on which enemies come. Large things stand outside of it. */
const LANE = 620;

/** Opacity of small things on the ground, so that nobody takes them for bullets. */
const FAINT = 0.55;

export interface Field {
  ground: readonly [far: Color, near: Color];
  lane: Color;
  /** Large things at the sides, and small things on the ground. */
  tall: readonly string[];
  small: readonly string[];
  /** A typical thing of this land, for its picture in the chapter list. */
  landmark: string;
}

function field({ ground, lane, tall, small }: Field, seed: number): Drawing {
  // The order of the calls to roll is part of the result: one more call, or two swapped, moves
  // what is drawn after it. The first field has seed 1 and starts from 7932, the second from
  // 15851.
  const roll = seededRandom(seed * 7919 + 13);
  const back = gradient([
    [0, ground[0]],
    [1, ground[1]],
  ]);
  const road = gradient([
    [0, lane, 0.35],
    [0.6, lane, 0.75],
    [1, lane, 0.9],
  ]);
  const middle = WIDTH / 2;
  // With a middle of 500 the road runs from x 252 to 748 at the top and from 159 to 841 at the
  // bottom, so it seems to come nearer. The control points differ between the sides, so the curves
  // are not mirror images.
  const shape = `M${middle - LANE * 0.4} -4 C${middle - LANE * 0.56} 500 ${middle - LANE * 0.4} 900 ${middle - LANE * 0.55} ${HEIGHT + 4} H${middle + LANE * 0.55} C${middle + LANE * 0.42} 1000 ${middle + LANE * 0.56} 520 ${middle + LANE * 0.4} -4 Z`;
  let svg = `${back.defs}<rect x="-4" y="-4" width="${WIDTH + 8}" height="${HEIGHT + 8}" fill="${back.paint}"/>${road.defs}<path d="${shape}" fill="${road.paint}"/>`;
  for (let i = 0; i < 90; i++) {
    const y = roll() * HEIGHT;
    const color = i % 3 ? darker(ground[1], 0.45) : lighter(ground[0], 0.35);
    const size = 18 + roll() * 60;
    svg += ellipse(roll() * WIDTH, y, size, size * 0.28, color, 0.1 + roll() * 0.1);
  }
  // Collected before drawing, since tall and small things must be sorted together.
  const things: { y: number; svg: string }[] = [];
  const put = (names: readonly string[], count: number, size: number, isTall: boolean) => {
    for (let i = 0; i < count; i++) {
      // One thing falls into each of count equal bands, at a random height within it, so things
      // spread evenly without forming rows. With 26 things a band is about 62 high.
      const y = (HEIGHT * (i + roll())) / count;
      const side = i % 2 ? 1 : -1;
      // Sides alternate for tall things. Their centres keep at least 347 from the middle, just
      // past the road's 341 at the bottom, and those farthest out are cut by the picture's edge.
      // Small things may lie anywhere, also on the road.
      const x = isTall ? middle + side * (LANE * 0.56 + roll() * (WIDTH - LANE) * 0.5) : roll() * WIDTH;
      // Needs roll to stay below 1, else the index would pass the end of the list. A name listed
      // twice comes up about twice as often.
      const name = names[Math.floor(roll() * names.length)]!;
      // Things get smaller with distance.
      const s = size * (0.62 + (0.5 * y) / HEIGHT) * (0.85 + roll() * 0.3);
      const shadow = ellipse(x, y + s * 0.46, s * 0.46, s * 0.14, palette.shade, 0.25);
      const rim = { rim: isTall ? 0.7 : 0, rimColor: darker(ground[1], 0.65) };
      things.push({ y, svg: shadow + at(emoji(name, s, rim), x, y, { alpha: isTall ? 1 : FAINT }) });
    }
  };
  // At size 150 a tall thing measures about 93 at the top and 168 at the bottom, before the random
  // 15 percent either way.
  put(tall, 26, 150, true);
  put(small, 34, 44, false);
  // Lower on the picture means nearer, so things with a greater y are drawn later and cover those
  // behind them.
  things.sort((a, b) => a.y - b.y);
  svg += things.map((thing) => thing.svg).join('');
  // The far end is hazy, so that enemies seem to come out of it.
  const haze = gradient([
    [0, darker(ground[0], 0.35), 0.75],
    [0.3, ground[0], 0],
  ]);
  svg += `${haze.defs}<rect x="-4" y="-4" width="${WIDTH + 8}" height="${HEIGHT + 8}" fill="${haze.paint}"/>`;
  return draw(WIDTH, HEIGHT, svg, { density: 0.8 });
}

/**
 * The keys become the names of the textures, and the position of an entry sets its seed. An entry
 * put in the middle would change the scattering in all that follow.
 */
export const FIELDS: Record<string, Field> = {
  meadow: {
    ground: [0x6fa556, 0x8cc063],
    lane: 0xd9c58a,
    tall: ['deciduous-tree', 'evergreen-tree', 'deciduous-tree'],
    small: ['tulip', 'herb', 'blossom', 'shamrock'],
    landmark: 'house',
  },
  forest: {
    ground: [0x2f5a45, 0x4a7d4f],
    lane: 0x8d8a56,
    tall: ['evergreen-tree', 'evergreen-tree', 'wood'],
    small: ['mushroom', 'brown-mushroom', 'herb', 'fallen-leaf'],
    landmark: 'tent',
  },
  desert: {
    ground: [0xcf9a57, 0xe9c27a],
    lane: 0xf7e0a6,
    tall: ['cactus', 'rock', 'cactus', 'palm-tree'],
    small: ['bone', 'rock', 'spiral-shell'],
    landmark: 'two-hump-camel',
  },
  snow: {
    ground: [0x8fb4d6, 0xd9e9f6],
    lane: 0xf5fbff,
    tall: ['evergreen-tree', 'snowman-without-snow', 'ice', 'evergreen-tree'],
    small: ['snowflake', 'rock'],
    landmark: 'christmas-tree',
  },
  graveyard: {
    ground: [0x3d3a5c, 0x57527a],
    lane: 0x7b7599,
    tall: ['headstone', 'headstone', 'coffin', 'wood'],
    small: ['bone', 'skull', 'candle', 'spider-web'],
    landmark: 'derelict-house',
  },
  volcano: {
    ground: [0x4a2230, 0x6e3532],
    lane: 0x9c5a3e,
    tall: ['volcano', 'rock', 'rock'],
    small: ['rock', 'bone', 'rock'],
    landmark: 'volcano',
  },
  swamp: {
    ground: [0x3f5b3a, 0x5c7a48],
    lane: 0x7f8f5a,
    tall: ['wood', 'mushroom', 'potted-plant', 'wood'],
    small: ['seedling', 'bubbles', 'herb', 'lotus'],
    landmark: 'hut',
  },
  beach: {
    ground: [0x4fb7c9, 0x7fd3d6],
    lane: 0xf7e3ad,
    tall: ['palm-tree', 'umbrella-on-ground', 'palm-tree', 'rock'],
    small: ['spiral-shell', 'coconut', 'coral'],
    landmark: 'sailboat',
  },
  abyss: {
    ground: [0x1e1838, 0x332a5a],
    lane: 0x52478a,
    tall: ['rock', 'skull', 'crystal-ball', 'coffin'],
    small: ['eyes', 'bone', 'hole'],
    landmark: 'crystal-ball',
  },
  factory: {
    ground: [0x59606e, 0x7b8290],
    lane: 0xa6abb5,
    tall: ['oil-drum', 'factory', 'construction', 'gear'],
    small: ['nut-and-bolt', 'wrench', 'gear'],
    landmark: 'factory',
  },
  arena: {
    ground: [0xb4844f, 0xd3a468],
    lane: 0xf0cf94,
    tall: ['classical-building', 'triangular-flag', 'amphora'],
    small: ['rock', 'rosette', 'bone'],
    landmark: 'classical-building',
  },
  candy: {
    ground: [0xe58fb5, 0xf9bfd3],
    lane: 0xfff0d6,
    tall: ['lollipop', 'cupcake', 'shaved-ice'],
    small: ['candy', 'cookie', 'doughnut'],
    landmark: 'birthday-cake',
  },
  space: {
    ground: [0x221c4a, 0x3b3578],
    lane: 0x6d67b5,
    tall: ['satellite-antenna', 'rocket', 'ringed-planet'],
    small: ['star', 'hole', 'comet'],
    landmark: 'rocket',
  },
};

const scenes = Object.entries(FIELDS).map(([name, plan], i) => [name, field(plan, i + 1)] as const);

/** Each has a page of its own, as a battle shows only one. */
export const battleScenes: AssetTable[] = scenes.map(([name, scene]) =>
  pictures('resources', { [`Textures/Chapter/BattleScene/${name}`]: scene }),
);
