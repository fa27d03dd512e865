import type { Color } from '../../src/engine/look/color.ts';

/**
 * How the card game looks: the morning over the islands. Near things have a rim of ink, far ones are pale and have
 * none; panels are paper with a teal rim; the one golden button of a screen is the next step.
 */
export const morning = {
  /** From the top down. */
  sky: [0x4fb4ea, 0xd3f0f6, 0xfff6e0, 0xffc596],
  cloud: 0xfffaf2,
  cloudShade: 0xffdcc4,
  sun: 0xfff3cf,

  ink: 0x3b2438,
  /** Text on paper. */
  text: 0x5b3222,
  textSoft: 0x7b5b45,
  textTeal: 0x1a4a50,

  paper: 0xfffaf0,
  paperDeep: 0xfdebcd,
  paperEdge: 0xe0bd8b,

  rim: 0x12434f,
  teal: 0x1d8088,
  tealDeep: 0x0f5560,
  tealLight: 0x3fbfb4,
  gold: 0xffc83d,

  grass: 0xa6dd72,
  grassDeep: 0x5fae4c,
  earth: 0xb98a6a,
  earthDeep: 0x8a5f4c,
} as const satisfies Record<string, Color | readonly Color[]>;

/** Of buttons. Gold is the next step, green collects and repeats, blue pays or chooses, night leads to the wall. */
export const buttonColors = {
  gold: 0xffbd2e,
  green: 0x66c23f,
  blue: 0x3d9df0,
  teal: 0x21a09a,
  night: 0x5b3f95,
  coral: 0xf2694d,
  grey: 0xb3aba6,
} as const satisfies Record<string, Color>;

export type ButtonTone = keyof typeof buttonColors;

/** By rarity, 1 to 3: as many diamonds on a card's lower edge. Goods may be plain, 0. */
export const rarities = [0x72b95b, 0x3d9df0, 0xa85ce6, 0xffb62a] as const satisfies readonly Color[];

export type Rarity = 0 | 1 | 2 | 3;

/** The peoples of the cards, 1 to 4. */
export const races = [0x4fae57, 0x7a63cf, 0xe0843a, 0x3d9fd8] as const satisfies readonly Color[];
