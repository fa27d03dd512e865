import type { SceneName } from '../../../../src/card-game/tables/enums/scenes.ts';
import { block, pane, solid } from '../../../pictures/draw/building.ts';
import { at } from '../../../pictures/draw/drawing.ts';
import { circle, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { morning } from '../../style.ts';
import type { SceneLook } from '../draw/land.ts';
import { asleep, booth, podium } from '../draw/props.ts';

const { ink } = morning;
const SAND = 0xf2d296;

/** A fridge with certificates on its door. */
const fridge = (x: number, foot: number): string =>
  block(x, foot, 132, 186, 0xdff1f2, 16) +
  line(
    `M${x - 64} ${foot - 126} H${x + 64} M${x + 48} ${foot - 112} v44 M${x + 48} ${foot - 162} v24`,
    ink,
    7,
  ) +
  at(emoji('scroll', 54, { rim: 0.6 }), x - 20, foot - 88, { turn: -6 }) +
  at(emoji('sports-medal', 44, { rim: 0.6 }), x - 24, foot - 152) +
  at(emoji('star', 34, { rim: 0.6 }), x + 14, foot - 40, { turn: 12 });

const curtains = (x: number, foot: number): string => {
  const top = foot - 160;
  const cloth = (side: 1 | -1) =>
    solid(
      `M${x + side * 118} ${top + 4} H${x + side * 14} Q${x + side * 30} ${foot - 88} ${x + side * 84} ${foot - 72} L${x + side * 74} ${foot - 8} H${x + side * 122} Z`,
      0xe7719b,
      7,
    );
  const rod = `M${x - 134} ${top} H${x + 134}`;
  return (
    block(x, foot - 8, 190, 146, 0xfff4df) +
    pane(x, foot - 24, 116, 122) +
    cloth(-1) +
    cloth(1) +
    line(rod, ink, 15) +
    line(rod, morning.gold, 8) +
    circle(x - 136, top, 9, ink) +
    circle(x + 136, top, 9, ink)
  );
};

/** The ropes of a boxing ring. */
const ropes = (y: number): string =>
  [0, 24]
    .map((down) => `M128 ${y + down} H552`)
    .map((rope) => line(rope, ink, 11) + line(rope, 0xf2694d, 5))
    .join('') + [128, 552].map((x) => block(x, y + 62, 18, 84, 0x3d9df0)).join('');

const steps = [0, 1, 2, 3]
  .map((i) => block(250 + i * 74, 236, 78, 26 + i * 30, i % 2 ? 0xf5dfb2 : 0xffeecb))
  .join('');

/** Scenes for events and lists of tasks. Their names are the `scene` of the records in `src/card-game`. */
export const eventScenes = {
  envelopes: {
    hour: 0.3,
    behind: asleep('tiger-face', 340, 234, 128, 0xd8433a),
    things: [
      ['red-envelope', 226, 236, 90],
      ['red-envelope', 456, 236, 90],
      ['red-paper-lantern', 118, 124, 66],
      ['red-paper-lantern', 562, 124, 66],
      ['firecracker', 134, 238, 62],
      ['coin', 540, 238, 48],
    ],
  },
  attendance: {
    hour: 0.2,
    behind: asleep('polar-bear', 226, 236, 118, 0x3d9df0) + asleep('rabbit-face', 462, 236, 104, 0xa85ce6),
    things: [
      ['spiral-calendar', 342, 228, 122],
      ['teddy-bear', 122, 238, 70],
      ['hot-beverage', 560, 238, 64],
    ],
  },
  newcomers: {
    hour: 0.5,
    things: [
      ['nest-with-eggs', 340, 232, 124],
      ['hatching-chick', 216, 238, 92],
      ['front-facing-baby-chick', 462, 238, 82],
      ['baby-chick', 548, 238, 72],
      ['rooster', 106, 234, 112],
      ['wrapped-gift', 624, 238, 54],
    ],
  },
  exercise: {
    hour: 0.5,
    things: [
      ['person-lifting-weights', 340, 236, 132],
      ['sloth', 210, 234, 96],
      ['woman-cartwheeling', 474, 232, 104],
      ['whale', 582, 238, 74],
      ['gem-stone', 108, 236, 60],
    ],
  },
  clover: {
    hour: 0.7,
    things: [
      ['cow-face', 340, 236, 124],
      ['four-leaf-clover', 222, 236, 92],
      ['four-leaf-clover', 458, 238, 78],
      ['shamrock', 540, 236, 56],
      ['lady-beetle', 610, 240, 40],
      ['farmer', 112, 238, 96],
    ],
  },
  /** An animal reaches for the fried egg. */
  eggs: {
    hour: 0.4,
    behind: block(340, 240, 210, 54, 0xb97a48) + block(340, 192, 236, 16, 0xd99a62),
    things: [
      ['cooking', 340, 199, 106],
      ['guard', 198, 238, 116],
      ['shield', 112, 238, 72],
      ['raccoon', 500, 238, 104],
      ['fork-and-knife', 588, 234, 66],
    ],
  },
  growth: {
    hour: 0.6,
    things: [
      ['giraffe', 340, 234, 160],
      ['straight-ruler', 232, 226, 96],
      ['hamster', 458, 238, 84],
      ['steaming-bowl', 548, 238, 68],
      ['seedling', 134, 238, 64],
    ],
  },
  market: {
    hour: 0.6,
    behind: booth(340, 240, 250, [0xf2694d, 0xfff4e0], at(emoji('fox', 108, { rim: 0.9 }), 340, 142)),
    things: [
      ['megaphone', 188, 190, 70],
      ['person-running', 536, 236, 104],
      ['label', 438, 168, 50],
      ['basket', 134, 238, 66],
    ],
  },
  roadside: {
    hour: 0.8,
    behind: path('M250 254 Q330 214 300 190 H372 Q420 214 440 254 Z', 0xf3e2ae),
    things: [
      ['bus-stop', 226, 230, 104],
      ['kangaroo', 336, 236, 126],
      ['wrapped-gift', 444, 238, 76],
      ['backpack', 534, 238, 66],
      ['deciduous-tree', 112, 228, 116],
    ],
  },
  strides: {
    hour: 0.7,
    behind: steps,
    things: [
      ['penguin', 178, 238, 104],
      ['turtle', 324, 180, 60],
      ['wrapped-gift', 472, 122, 62],
      ['star', 584, 130, 52],
      ['star', 108, 136, 44],
      ['running-shoe', 88, 238, 56],
    ],
  },
  /** Breakfast for both fighters. */
  ring: {
    hour: 0.6,
    ground: SAND,
    behind: ropes(136),
    things: [
      ['kangaroo', 246, 232, 118],
      ['boxing-glove', 326, 176, 54],
      ['bear', 438, 232, 114],
      ['pancakes', 342, 240, 62],
      ['party-popper', 74, 238, 58],
      ['adhesive-bandage', 474, 146, 32],
    ],
  },
  curtains: {
    hour: 0.4,
    behind: curtains(340, 236),
    things: [
      ['cat', 176, 238, 96],
      ['couch-and-lamp', 520, 236, 102],
      ['potted-plant', 610, 238, 62],
      ['paintbrush', 98, 236, 56],
    ],
  },
  receipts: {
    hour: 0.7,
    things: [
      ['receipt', 340, 232, 122],
      ['chipmunk', 220, 238, 102],
      ['abacus', 462, 236, 86],
      ['shopping-bags', 558, 238, 80],
      ['coin', 132, 238, 50],
    ],
  },
  ranks: {
    hour: 0.6,
    behind: podium(340, 238, 260, 0xe0683c),
    things: [
      ['penguin', 340, 198, 112],
      ['military-helmet', 340, 117, 62],
      ['military-medal', 462, 236, 74],
      ['saluting-face', 166, 236, 82],
      ['saluting-face', 548, 236, 82],
    ],
  },
  todo: {
    hour: 0.5,
    behind: asleep('koala', 462, 236, 104, 0x21a09a),
    things: [
      ['clipboard', 340, 232, 128],
      ['pencil', 244, 232, 74],
      ['alarm-clock', 158, 236, 76],
      ['bed', 568, 238, 92],
    ],
  },
  week: {
    hour: 0.8,
    things: [
      ['tear-off-calendar', 340, 230, 124],
      ['sloth', 214, 236, 104],
      ['hourglass-not-done', 456, 234, 78],
      ['snail', 556, 238, 78],
      ['pushpin', 120, 232, 50],
    ],
  },
  deeds: {
    hour: 0.6,
    behind: fridge(340, 238),
    things: [
      ['otter', 212, 238, 104],
      ['trophy', 468, 236, 86],
      ['goose', 566, 238, 90],
      ['1st-place-medal', 112, 236, 62],
    ],
  },
  handbook: {
    hour: 0.3,
    things: [
      ['notebook-with-decorative-cover', 340, 232, 128],
      ['fox', 220, 238, 108],
      ['fountain-pen', 430, 226, 72],
      ['owl', 510, 236, 88],
      ['camping', 602, 232, 80],
    ],
  },
} as const satisfies Partial<Record<SceneName, SceneLook>>;
