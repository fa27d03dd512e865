import type { Color } from '../src/engine/look/color.ts';

/**
 * How the game looks: warm paper on dark wood, bold white headings with a dark rim, shiny buttons. Pictures
 * and views take every colour and size from here.
 */
export const palette = {
  /** Outlines of figures, rims of white text. */
  ink: 0x3b2438,
  /** Text on paper. */
  text: 0x6b4128,
  textSoft: 0x6c513b,
  textOnDark: 0xfff4dc,
  textSoftOnDark: 0xc9b6d6,
  good: 0x286322,
  bad: 0xa02f23,
  gold: 0xffc83d,

  paper: 0xfff3da,
  paperDeep: 0xf6dfb6,
  paperEdge: 0xe0b983,
  wood: 0x8a5230,
  woodDark: 0x5b3222,
  night: 0x2e2547,
  nightDeep: 0x1d1733,
  nightEdge: 0x57488a,
  shade: 0x120c22,

  yellow: 0xffc02e,
  green: 0x6cc644,
  blue: 0x45a8ec,
  red: 0xef5b4a,
  purple: 0xa76be8,
  grey: 0xa9a3b5,
} as const satisfies Record<string, Color>;

/** By quality, 1 to 7: plain, fine, rare, perfect, legendary, peerless, supreme. */
export const qualities: readonly Color[] = [
  0x6e6691, 0x32c93d, 0x1a7cc9, 0xa64ad1, 0xdf6219, 0xd42a2a, 0xdaa400,
];

export const QUALITIES = [1, 2, 3, 4, 5, 6, 7] as const;

export function qualityColor(quality: number): Color {
  return qualities[quality - 1] ?? palette.grey;
}

/** The smallest still reads on a phone that shows the 750 units on 65 mm. */
export const typeSize = { huge: 52, title: 38, heading: 32, body: 26, small: 22 } as const;

/** Smaller letters can't be read, also where what they stand in is drawn smaller than usual. */
export const LEAST_TEXT = 18;

/** Label settings by the job that a text does. */
export const textLooks = {
  /** On ribbons and other coloured heads. */
  title: { fontSize: typeSize.title, ...rimmed(palette.woodDark, 4) },
  heading: { fontSize: typeSize.heading, color: palette.text },
  body: { fontSize: typeSize.body, color: palette.text },
  soft: { fontSize: typeSize.small, color: palette.textSoft },
  /** On dark panels and over pictures. */
  light: { fontSize: typeSize.body, color: palette.textOnDark },
  softLight: { fontSize: typeSize.small, color: palette.textSoftOnDark },
  button: { fontSize: typeSize.heading, ...rimmed(palette.ink, 3) },
  /** On the one button that is the next step. */
  call: { fontSize: 42, ...rimmed(palette.ink, 4) },
  /** Numbers on item cells and bars. */
  count: { fontSize: typeSize.small, ...rimmed(palette.ink, 3) },
} as const satisfies Record<string, { fontSize: number; color: Color }>;

export type TextStyleName = keyof typeof textLooks;

function rimmed(outlineColor: Color, outlineWidth: number) {
  return { color: 0xffffff, hasOutline: true, outlineColor, outlineWidth } as const;
}

/** The least width and height of what a finger should hit. */
export const TOUCH = 60;

export const spacing = { tight: 8, normal: 16, wide: 28 } as const;

/** A colour between two, 0 to 1 of the way. */
export function mix(from: Color, to: Color, share: number): Color {
  let mixed = 0;
  for (const shift of [16, 8, 0]) {
    const a = (from >> shift) & 255;
    const b = (to >> shift) & 255;
    mixed |= Math.round(a + (b - a) * share) << shift;
  }
  return mixed;
}

export const lighter = (color: Color, share: number): Color => mix(color, 0xffffff, share);
export const darker = (color: Color, share: number): Color => mix(color, palette.shade, share);
