import type { Color } from '../../src/engine/look/color.ts';

/**
 * Colours of the card game: a morning above the clouds. Near things have an outline of `ink`, far ones are pale and
 * have none. Panels are paper with a teal outline. The one golden button of a screen is its next step.
 */
export const morning = {
  /** From top to bottom. */
  sky: [0x4fb4ea, 0xd3f0f6, 0xfff6e0, 0xffc596],
  cloud: 0xfffaf2,
  cloudShade: 0xffdcc4,
  sun: 0xfff3cf,

  ink: 0x3b2438,
  /** Colours of texts on paper. */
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

/**
 * Button colours by tone. Gold is the next step, green collects or repeats, blue pays or chooses, night changes the
 * difficulty.
 */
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

/** By rarity, from 0 for plain items. Cards begin with 1. */
export const rarities = [0x72b95b, 0x3d9df0, 0xa85ce6, 0xffb62a] as const satisfies readonly Color[];

/** Rarities of cards, which the player can raise from gold to red. */
export const cardRarities = [...rarities, 0xf2503c] as const satisfies readonly Color[];

export type Rarity = 0 | 1 | 2 | 3;

/** In the order of `RaceType`. */
export const races = [0x4fae57, 0x7a63cf, 0xe0843a, 0x3d9fd8] as const satisfies readonly Color[];
