import type { SceneName } from '../../../src/card-game/tables/enums/scenes.ts';
import { block, pane, roof } from '../../pictures/draw/building.ts';
import { at, pictures } from '../../pictures/draw/drawing.ts';
import { ellipse, line, path } from '../../pictures/draw/shapes.ts';
import { emoji } from '../../pictures/draw/symbols.ts';
import { darker, lighter } from '../../style.ts';
import { morning } from '../style.ts';
import { type SceneLook, scene } from './draw/land.ts';
import { eventScenes } from './scenes/events.ts';
import { modeScenes } from './scenes/modes.ts';
import { shopScenes } from './scenes/shops.ts';

const { ink } = morning;
const SAND = 0xf2d296;
const STONE = 0xc9c3cf;

/** Floor upon floor; the lift is being repaired. */
function tower(): string {
  const floors = [0, 1, 2, 3].map((floor) => {
    const [width, foot] = [186 - floor * 14, 226 - floor * 62];
    const windows = [-1, 0, 1].map((side) => pane(360 + side * (width * 0.3), foot - 12, 24, 32));
    return (
      block(360, foot, width, 52, 0xfff0d2) +
      windows.join('') +
      roof(360, foot - 46, width + 40, 18, floor % 2 ? 0x2a9d96 : 0xe0683c)
    );
  });
  const ladder =
    line('M476 226 L534 122 M504 238 L562 134', ink, 16) +
    line('M476 226 L534 122 M504 238 L562 134', 0x9a6038, 9) +
    [0, 1, 2, 3, 4]
      .map((i) => `M${484 + i * 11.6} ${208 - i * 20.8} l30 14`)
      .map((d) => line(d, ink, 12) + line(d, 0x9a6038, 6))
      .join('');
  return floors.join('') + ladder;
}

const steam = (x: number, y: number) => line(`M${x} ${y} q-14 -14 0 -28 q12 -14 0 -30`, 0xffffff, 9, 0.7);

/** A pool with a rim of stones; whoever bathes sits in it up to the chin. */
function spring(): string {
  const bather = (name: string, x: number, y: number, size: number) =>
    `<clipPath id="bath-${name}"><rect x="0" y="0" width="680" height="${y}"/></clipPath>` +
    `<g clip-path="url(#bath-${name})">${at(emoji(name, size, { rim: 0.9 }), x, y - size * 0.26)}</g>` +
    ellipse(x, y, size * 0.56, 9, 0xe9fffb, 0.85);
  return (
    ellipse(340, 196, 264, 62, ink) +
    ellipse(340, 196, 258, 56, 0xd6c2b2) +
    ellipse(340, 198, 232, 45, ink) +
    ellipse(340, 200, 228, 41, 0x4fd1cc) +
    ellipse(340, 206, 200, 30, 0x7be3da, 0.7) +
    bather('penguin', 212, 192, 104) +
    bather('hamster', 470, 192, 96) +
    bather('panda', 340, 214, 112) +
    at(emoji('duck', 38), 420, 214) +
    [150, 290, 404, 540].map((x, i) => steam(x, 120 - (i % 2) * 24)).join('')
  );
}

/** Lanes with somebody slow on each. */
const lanes = (color: number) =>
  path('M-4 196 L684 182 V254 H-4 Z', color) + line('M-4 206 L684 196 M-4 228 L684 222', 0xffffff, 4, 0.7);

const stage = (x: number, y: number, width: number, color: number) =>
  ellipse(x, y + 9, width / 2, 20, ink) +
  ellipse(x, y + 6, width / 2 - 4, 18, darker(color, 0.25)) +
  ellipse(x, y, width / 2 - 4, 18, lighter(color, 0.1));

const looks: Readonly<Record<SceneName, SceneLook>> = {
  ...eventScenes,
  ...modeScenes,
  ...shopScenes,
  draws: {
    hour: 0.3,
    things: [
      ['person-in-bed', 346, 236, 158],
      ['alarm-clock', 474, 230, 78],
      ['joker', 204, 224, 84],
      ['sparkles', 270, 120, 48],
      ['sparkles', 438, 112, 40],
      ['teddy-bear', 590, 234, 70],
    ],
  },
  cards: {
    things: [
      ['open-book', 342, 232, 130],
      ['owl', 196, 228, 100],
      ['lion', 492, 228, 100],
      ['potted-plant', 612, 232, 68],
      ['books', 92, 232, 76],
    ],
  },
  team: {
    things: [
      ['panda', 344, 234, 118],
      ['penguin', 228, 226, 96],
      ['lion', 464, 226, 98],
      ['owl', 124, 222, 82],
      ['rabbit-face', 570, 222, 82],
    ],
  },
  camp: {
    hour: 0.2,
    things: [
      ['camping', 320, 228, 150],
      ['fire', 470, 234, 70],
      ['wood', 536, 236, 56],
      ['evergreen-tree', 152, 222, 116],
      ['evergreen-tree', 610, 216, 104],
      ['hedgehog', 214, 238, 54],
    ],
  },
  boss: {
    hour: 0.1,
    ground: SAND,
    behind: stage(340, 214, 300, 0xe8b45c),
    things: [
      ['rooster', 340, 218, 168],
      ['alarm-clock', 186, 232, 84],
      ['alarm-clock', 500, 232, 84],
      ['bell', 590, 236, 58],
    ],
  },
  quiz: {
    things: [
      ['woman-teacher', 340, 234, 150],
      ['thinking-face', 178, 228, 82],
      ['raised-hand', 238, 150, 48],
      ['sleeping-face', 510, 230, 82],
      ['books', 608, 234, 66],
    ],
  },
  shelter: {
    hour: 0.4,
    things: [
      ['house', 330, 226, 164],
      ['bathtub', 480, 236, 76],
      ['ladder', 216, 226, 98],
      ['deciduous-tree', 598, 222, 110],
      ['broom', 84, 232, 72],
      ['beaver', 142, 238, 84],
    ],
  },
  tower: {
    behind: tower(),
    things: [
      ['woman-firefighter', 140, 238, 92],
      ['woman-superhero', 224, 240, 100],
      ['panda', 616, 238, 92],
      ['tulip', 66, 240, 34],
    ],
  },
  spring: {
    behind: spring(),
    things: [
      ['cherry-blossom', 74, 128, 46],
      ['rock', 78, 230, 62],
      ['rock', 606, 230, 66],
      ['evergreen-tree', 624, 168, 96],
      ['deciduous-tree', 62, 176, 110],
    ],
  },
  factory: {
    hour: 0.7,
    ground: STONE,
    things: [
      ['factory', 330, 226, 160],
      ['gear', 188, 230, 78],
      ['construction-worker', 484, 236, 96],
      ['toolbox', 576, 238, 60],
      ['oil-drum', 112, 236, 60],
    ],
  },
  cube: {
    hour: 0.9,
    things: [
      ['puzzle-piece', 340, 222, 130],
      ['ice', 214, 230, 92],
      ['ice', 470, 230, 92],
      ['detective', 572, 236, 84],
      ['magnifying-glass-tilted-left', 122, 232, 64],
    ],
  },
  trip: {
    hour: 0.8,
    things: [
      ['world-map', 334, 228, 120],
      ['sailboat', 480, 234, 92],
      ['compass', 206, 232, 78],
      ['anchor', 586, 236, 64],
      ['seal', 108, 236, 76],
    ],
  },
  race: {
    hour: 0.9,
    ground: 0xe79a6a,
    behind: lanes(0xe79a6a),
    things: [
      ['snail', 212, 214, 74],
      ['turtle', 392, 232, 84],
      ['sloth', 560, 210, 76],
      ['chequered-flag', 636, 196, 70],
      ['trophy', 82, 220, 66],
    ],
  },
  arena: {
    hour: 0.6,
    ground: SAND,
    behind: stage(340, 216, 380, 0xf0cf8e),
    things: [
      ['lion', 240, 222, 112],
      ['unicorn', 444, 222, 112],
      ['crossed-swords', 342, 190, 70],
      ['trophy', 592, 234, 70],
      ['party-popper', 92, 234, 64],
    ],
  },
  abyss: {
    hour: 0,
    ground: 0x8fa7c9,
    behind:
      ellipse(340, 220, 210, 32, ink) +
      ellipse(340, 222, 202, 27, 0x2a3158) +
      ellipse(340, 230, 150, 16, 0x141a38),
    things: [
      ['octopus', 340, 232, 112],
      ['ladder', 480, 226, 104],
      ['flashlight', 204, 238, 60],
      ['rock', 590, 236, 64],
      ['rock', 96, 236, 58],
    ],
  },
  train: {
    hour: 0.6,
    behind: line('M-4 232 H684', ink, 12) + line('M-4 230 H684', 0xb9a08c, 5),
    things: [
      ['locomotive', 250, 234, 130],
      ['railway-car', 372, 232, 112],
      ['railway-car', 482, 232, 112],
      ['alarm-clock', 610, 226, 66],
      ['penguin', 94, 238, 92],
      ['man-pilot', 176, 240, 76],
    ],
  },
  shop: {
    hour: 0.7,
    things: [
      ['convenience-store', 340, 226, 156],
      ['shopping-cart', 486, 236, 78],
      ['koala', 208, 236, 84],
      ['zzz', 256, 150, 40],
      ['bread', 120, 236, 60],
      ['wrapped-gift', 590, 236, 68],
    ],
  },
  fair: {
    hour: 0.4,
    things: [
      ['ferris-wheel', 340, 222, 160],
      ['panda', 108, 238, 92],
      ['balloon', 156, 150, 62],
      ['balloon', 484, 150, 58],
      ['wrapped-gift', 210, 236, 72],
      ['slot-machine', 486, 236, 78],
      ['party-popper', 592, 236, 62],
    ],
  },
  /** Whoever is hungry sits in it already. */
  kitchen: {
    hour: 0.3,
    things: [
      ['pot-of-food', 344, 234, 124],
      ['man-cook', 216, 236, 118],
      ['hamster', 466, 238, 92],
      ['steaming-bowl', 558, 240, 64],
      ['chair', 100, 236, 84],
    ],
  },
  roof: {
    hour: 0.9,
    things: [
      ['cloud-with-rain', 330, 96, 104],
      ['house', 330, 232, 142],
      ['umbrella-with-rain-drops', 482, 236, 96],
      ['duck', 566, 240, 70],
      ['construction-worker', 196, 238, 104],
      ['bucket', 106, 238, 62],
    ],
  },
  bunks: {
    hour: 0.2,
    things: [
      ['lion', 340, 226, 124],
      ['person-in-bed', 184, 238, 112],
      ['person-in-bed', 500, 238, 112],
      ['bell', 606, 236, 56],
      ['teddy-bear', 84, 238, 56],
    ],
  },
  memories: {
    hour: 0.5,
    things: [
      ['framed-picture', 342, 226, 126],
      ['owl', 214, 236, 100],
      ['unicorn', 474, 236, 106],
      ['thought-balloon', 552, 124, 58],
      ['teapot', 590, 238, 58],
      ['books', 104, 236, 70],
    ],
  },
  stall: {
    hour: 0.1,
    things: [
      ['red-paper-lantern', 220, 132, 62],
      ['red-paper-lantern', 462, 132, 62],
      ['pot-of-food', 342, 226, 116],
      ['raccoon', 224, 238, 108],
      ['oden', 448, 238, 74],
      ['owl', 548, 238, 92],
      ['cookie', 112, 236, 56],
    ],
  },
  van: {
    hour: 0.4,
    things: [
      ['delivery-truck', 330, 232, 170],
      ['man-cook', 478, 238, 104],
      ['rabbit-face', 574, 238, 76],
      ['package', 190, 238, 66],
      ['croissant', 106, 236, 56],
    ],
  },
  wardrobe: {
    things: [
      ['door', 340, 230, 144],
      ['coat', 236, 226, 92],
      ['dress', 444, 226, 92],
      ['raccoon', 544, 238, 96],
      ['scarf', 140, 236, 70],
      ['high-heeled-shoe', 612, 240, 44],
    ],
  },
  treasure: {
    hour: 0.5,
    ground: STONE,
    things: [
      ['gem-stone', 340, 230, 128],
      ['badger', 214, 238, 108],
      ['pick', 132, 232, 76],
      ['gem-stone', 450, 238, 66],
      ['money-bag', 536, 238, 78],
      ['flashlight', 612, 238, 46],
    ],
  },
  savings: {
    hour: 0.4,
    things: [
      ['bank', 340, 226, 140],
      ['pig', 212, 238, 108],
      ['coin', 130, 238, 50],
      ['money-bag', 460, 238, 80],
      ['hatching-chick', 558, 238, 78],
    ],
  },
  bench: {
    hour: 0.6,
    things: [
      ['hammer-and-wrench', 342, 222, 116],
      ['beaver', 220, 238, 112],
      ['man-mechanic', 468, 238, 112],
      ['toolbox', 570, 238, 68],
      ['wood', 116, 238, 66],
    ],
  },
  invasion: {
    hour: 0.1,
    things: [
      ['mosquito', 240, 150, 88],
      ['mosquito', 436, 126, 74],
      ['bed', 340, 234, 142],
      ['shield', 196, 236, 68],
      ['sleeping-face', 500, 232, 70],
    ],
  },
};

/** Each on a page of its own: a panel shows one. */
export const scenes = Object.entries(looks).map(([name, look]) =>
  pictures('card-game', { [`scene/${name}`]: scene(name, look) }),
);
