/*
 * Describes scenes as data rather than as finished pictures: each has an hour from 0.3 to 0.8, a
 * list of emoji names with three numbers for place and size, and in some cases ready-made markup
 * to go behind them. The fridge is drawn here, while the podium and the sleeper come from shared
 * props. Numbers in the list must agree with that markup: the penguin of the ranks has a y of 198,
 * not about 236 like its neighbours, because it stands on the podium. The closing type check
 * rejects unknown scene names yet keeps the literal values.
 */
import type { SceneName } from '../../../../src/card-game/tables/enums/scenes.ts';
import { block } from '../../../pictures/draw/building.ts';
import { at } from '../../../pictures/draw/drawing.ts';
import { line } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { morning } from '../../style.ts';
import type { SceneLook } from '../draw/land.ts';
import { asleep, podium } from '../draw/props.ts';

/**
 * Needed as soon as the module loads, because the fridge is drawn while the scenes object is being
 * built, so both must stay above it.
 */
const { ink } = morning;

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

/** Scenes for lists of tasks and ranks. Their names are the `scene` of the records in `src/card-game`. */
export const eventScenes = {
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
