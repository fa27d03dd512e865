/*
 * Describes the header cards of activities as data and draws them, along with the small signs for
 * tabs and tasks. A key in HEADS becomes the name of an asset, so `daily` is stored as
 * `head/daily`. Colours come from a few shared sets, while the things on a card are listed for
 * each one. Every header gets its own table, whereas the signs share one.
 */
import type { AssetTable } from '../asset-table.ts';
import { type CardLook, card } from './draw/card.ts';
import { folder, pictures } from './draw/drawing.ts';
import { emoji } from './draw/symbols.ts';
import { chest } from './home.ts';

/**
 * Colour sets for the cards. `as const` keeps each sky a pair instead of a list of any length.
 */
const SUNNY = { sky: [0x3f7fd0, 0xa9e0ff], ground: 0x6fb75a, light: 0xfff3b8 } as const;
/**
 * Used by both `total` and `fund`, so a change here recolours both.
 */
const GOLDEN = { sky: [0x8a3f2a, 0xffb75a], ground: 0xc9803c, light: 0xffe69a } as const;
/**
 * Shared by `pass` and `gemDraw`.
 */
const ROYAL = { sky: [0x35205f, 0x9a62d0], ground: 0x5b3a92, light: 0xe6b8ff } as const;
/**
 * Shared by `gift` and `sevenDay`.
 */
const ROSE = { sky: [0x7a2350, 0xff8fa8], ground: 0xb84a6c, light: 0xffd8e4 } as const;
/**
 * Shared by `challenge` and `exchange`.
 */
const SEA = { sky: [0x174a6a, 0x5fc4c9], ground: 0x2f7f8c, light: 0xc8fff4 } as const;
/**
 * Shared by `plan` and `equipmentDraw`.
 */
const NIGHT = { sky: [0x1d1838, 0x54489a], ground: 0x3a3170, light: 0xa8b8ff } as const;

/**
 * Entries follow one layout: two smaller things near 56 and 254, then the largest at 152 between
 * them. A thing is either the name of an emoji or a finished drawing, as the chests show.
 * `guildBoss` spells out its own colours because no shared set has them.
 */
const HEADS: Record<string, CardLook> = {
  daily: {
    ...SUNNY,
    things: [
      ['sunflower', 58, 226, 84],
      ['wrapped-gift', 250, 232, 84],
      ['calendar', 152, 240, 144],
    ],
  },
  total: {
    ...GOLDEN,
    things: [
      ['money-bag', 58, 226, 86],
      ['gem-stone', 250, 226, 80],
      [chest(0xb45ad6, false), 152, 236, 140],
    ],
  },
  fund: {
    ...GOLDEN,
    things: [
      ['coin', 56, 226, 76],
      ['coin', 254, 226, 76],
      ['chart-increasing', 152, 238, 144],
    ],
  },
  plan: {
    ...NIGHT,
    things: [
      ['military-helmet', 56, 226, 84],
      ['shield', 252, 226, 82],
      ['world-map', 152, 240, 148],
    ],
  },
  pass: {
    ...ROYAL,
    things: [
      ['ticket', 56, 222, 84],
      ['glowing-star', 252, 222, 80],
      ['crown', 152, 236, 146],
    ],
  },
  gift: {
    ...ROSE,
    things: [
      ['balloon', 56, 214, 92],
      ['party-popper', 254, 226, 84],
      ['wrapped-gift', 152, 240, 146],
    ],
  },
  challenge: {
    ...SEA,
    things: [
      ['bullseye', 56, 224, 84],
      ['trophy', 254, 226, 82],
      ['stopwatch', 152, 240, 144],
    ],
  },
  exchange: {
    ...SEA,
    things: [
      ['package', 56, 226, 86],
      ['gem-stone', 254, 224, 80],
      ['balance-scale', 152, 238, 138],
    ],
  },
  sevenDay: {
    ...ROSE,
    things: [
      ['four-leaf-clover', 56, 224, 78],
      ['key', 254, 224, 78],
      ['spiral-calendar', 152, 240, 146],
    ],
  },
  equipmentDraw: {
    ...NIGHT,
    things: [
      ['crossed-swords', 56, 226, 88],
      ['top-hat', 254, 226, 82],
      [chest(0x4f8fd6, false), 152, 236, 144],
    ],
  },
  gemDraw: {
    ...ROYAL,
    things: [
      ['gem-stone', 56, 226, 84],
      ['crystal-ball', 254, 226, 82],
      [chest(0xb45ad6, true), 152, 236, 144],
    ],
  },
  guildBoss: {
    sky: [0x3a1530, 0xb54a5a],
    ground: 0x5f2f44,
    light: 0xffb08a,
    things: [
      ['fire', 58, 222, 90],
      ['castle', 254, 226, 88],
      ['dragon', 152, 244, 168],
    ],
  },
};

/** Pictures at the top of activities and offers. Each has a page of its own, as a screen shows only one or two. */
export const activityHeads: AssetTable[] = Object.entries(HEADS).map(([name, look]) =>
  pictures('ui', { [`head/${name}`]: card(name, look) }),
);

/**
 * `folder` puts its prefix before the keys inside, so `pass` becomes `activity/tab/pass`; the task
 * signs carry their full path. The same emoji can mean different things: the calendar stands for
 * the daily tab but for the weekly tasks.
 */
export const taskSigns = pictures('ui', {
  ...folder('activity/tab/', {
    pass: emoji('crown', 72),
    plan: emoji('world-map', 72),
    fund: emoji('chart-increasing', 72),
    total: emoji('money-bag', 72),
    daily: emoji('calendar', 72),
    day: emoji('wrapped-gift', 72),
    week: emoji('package', 72),
    challenge: emoji('stopwatch', 72),
  }),
  'task/daily': emoji('sun', 72),
  'task/weekly': emoji('calendar', 72),
  'task/main': emoji('world-map', 72),
});
