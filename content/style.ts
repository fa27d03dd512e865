import type { Color } from '../src/engine/look/color.ts';

/**
 * Colours of the game: warm paper on dark wood, white titles with a dark outline, shiny buttons. All pictures and views
 * take their colours and sizes from this file.
 */
export const palette = {
  /** Outlines of figures and of white text. */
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

/** Colours of the qualities 1 to 7: plain, fine, rare, perfect, legendary, peerless, supreme. */
export const qualities: readonly Color[] = [
  0x6e6691, 0x32c93d, 0x1a7cc9, 0xa64ad1, 0xdf6219, 0xd42a2a, 0xdaa400,
];

export const QUALITIES = [1, 2, 3, 4, 5, 6, 7] as const;

/** Colour of a quality from 1 to 7: `qualityColor(5)`. */
export function qualityColor(quality: number): Color {
  return qualities[quality - 1] ?? palette.grey;
}

/** Font sizes. The smallest is readable on a phone whose screen is 65 mm wide. */
export const typeSize = { huge: 52, title: 38, heading: 32, body: 26, small: 22 } as const;

/** Smallest readable font size, after scaling by parent nodes. */
export const LEAST_TEXT = 18;

/** Text styles, for the `look` of `label` and `richText`: `label('title', '', { look: 'heading' })`. */
export const textLooks = {
  /** On ribbons and other coloured titles. */
  title: { fontSize: typeSize.title, ...rimmed(palette.woodDark, 4) },
  heading: { fontSize: typeSize.heading, color: palette.text },
  body: { fontSize: typeSize.body, color: palette.text },
  soft: { fontSize: typeSize.small, color: palette.textSoft },
  /** On dark panels and pictures. */
  light: { fontSize: typeSize.body, color: palette.textOnDark },
  softLight: { fontSize: typeSize.small, color: palette.textSoftOnDark },
  button: { fontSize: typeSize.heading, ...rimmed(palette.ink, 3) },
  /** On the main button of a screen. */
  call: { fontSize: 42, ...rimmed(palette.ink, 4) },
  /** Numbers on items and progress bars. */
  count: { fontSize: typeSize.small, ...rimmed(palette.ink, 3) },
} as const satisfies Record<string, { fontSize: number; color: Color }>;

export type TextStyleName = keyof typeof textLooks;

function rimmed(outlineColor: Color, outlineWidth: number) {
  return { color: 0xffffff, hasOutline: true, outlineColor, outlineWidth } as const;
}

/** Smallest width and height of a button. */
export const TOUCH = 60;

/** Usual distances between nodes. */
export const spacing = { tight: 8, normal: 16, wide: 28 } as const;

/** A colour between two others: `mix(palette.paper, palette.wood, 0.25)` is a quarter of the way to wood. */
export function mix(from: Color, to: Color, share: number): Color {
  let mixed = 0;
  for (const shift of [16, 8, 0]) {
    const a = (from >> shift) & 255;
    const b = (to >> shift) & 255;
    mixed |= Math.round(a + (b - a) * share) << shift;
  }
  return mixed;
}

/** Mixes a colour with white: `lighter(palette.wood, 0.2)`. */
export const lighter = (color: Color, share: number): Color => mix(color, 0xffffff, share);
/** Mixes a colour with the dark colour of shadows: `darker(palette.wood, 0.2)`. */
export const darker = (color: Color, share: number): Color => mix(color, palette.shade, share);
