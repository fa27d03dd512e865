import type { SceneName } from '../../../../src/card-game/tables/enums/scenes.ts';
import { block, pane } from '../../../pictures/draw/building.ts';
import type { SceneLook } from '../draw/land.ts';
import { asleep, blanket } from '../draw/props.ts';

/** The lit windows of an office at night. */
const office = [0, 1]
  .map((floor) => [-1, 0, 1].map((side) => pane(340 + side * 62, 142 + floor * 72, 34, 44)).join(''))
  .join('');

/** Scenes for modes. Their names are the `scene` of the records in `src/card-game`. */
export const modeScenes = {
  overtime: {
    hour: 0,
    behind: block(340, 238, 220, 180, 0x8fa0c8) + office,
    things: [
      ['office-worker', 190, 238, 112],
      ['yawning-face', 500, 236, 92],
      ['hot-beverage', 582, 238, 56],
      ['briefcase', 104, 238, 62],
    ],
  },
  colleagues: {
    hour: 0.1,
    behind:
      asleep('panda', 340, 200, 116, 0x3d9df0) +
      block(340, 238, 250, 50, 0xb97a48) +
      block(340, 192, 276, 14, 0xd99a62),
    things: [
      ['laptop', 252, 186, 66],
      ['hot-beverage', 436, 186, 44],
      ['clipboard', 172, 234, 80],
      ['monkey', 532, 238, 98],
      ['file-cabinet', 96, 236, 68],
    ],
  },
  outdoors: {
    hour: 0.7,
    things: [
      ['door', 340, 234, 148],
      ['penguin', 216, 238, 104],
      ['hiking-boot', 130, 238, 66],
      ['dog', 462, 238, 100],
      ['kite', 560, 138, 74],
      ['sunflower', 586, 238, 68],
    ],
  },
  picnic: {
    hour: 0.8,
    behind: blanket(340, 244, 470, 0xe8524a),
    things: [
      ['basket', 340, 218, 100],
      ['bear', 214, 220, 104],
      ['rabbit-face', 462, 220, 92],
      ['sandwich', 404, 240, 44],
      ['watermelon', 280, 240, 44],
      ['ant', 606, 242, 40],
      ['deciduous-tree', 80, 212, 116],
    ],
  },
  helpers: {
    hour: 0.6,
    behind: asleep('lion', 462, 236, 102, 0xa85ce6),
    things: [
      ['bellhop-bell', 340, 232, 112],
      ['woman-superhero', 220, 238, 112],
      ['puzzle-piece', 560, 234, 72],
      ['coin', 128, 238, 50],
    ],
  },
  keys: {
    hour: 0.9,
    things: [
      ['castle', 340, 224, 150],
      ['old-key', 454, 234, 88],
      ['fox', 222, 238, 104],
      ['locked-with-key', 552, 236, 66],
      ['triangular-flag', 126, 232, 70],
    ],
  },
  mountain: {
    hour: 1,
    things: [
      ['snow-capped-mountain', 340, 226, 164],
      ['key', 466, 234, 92],
      ['goat', 206, 238, 108],
      ['door', 562, 234, 94],
      ['backpack', 116, 238, 62],
    ],
  },
  lodgers: {
    hour: 0.5,
    things: [
      ['house-with-garden', 340, 230, 146],
      ['goblin', 462, 238, 96],
      ['luggage', 546, 238, 70],
      ['couch-and-lamp', 612, 214, 74],
      ['hedgehog', 204, 238, 86],
      ['broom', 120, 234, 84],
    ],
  },
  /** Clones at work, while the original sleeps in the middle. */
  clones: {
    hour: 0.2,
    behind: asleep('lion', 340, 234, 134, 0x3d9df0),
    things: [
      ['lion', 206, 238, 88],
      ['lion', 474, 238, 88],
      ['billed-cap', 206, 166, 58],
      ['billed-cap', 474, 166, 58],
      ['test-tube', 112, 236, 64],
      ['alarm-clock', 570, 236, 68],
    ],
  },
} as const satisfies Partial<Record<SceneName, SceneLook>>;
