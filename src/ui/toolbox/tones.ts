import type { Color } from '../../engine/look/color.ts';

/** Colours with a meaning, for texts on a light or a dark panel. */
export interface Tones {
  enough: Color;
  lacking: Color;
  /** By quality - 1. */
  qualities: readonly Color[];
}

// Each colour has a contrast of at least 4.5:1 on all panels of its kind.
const ON_LIGHT: Tones = {
  enough: 0x286322,
  lacking: 0xa02f23,
  qualities: [0x595375, 0x19641e, 0x135991, 0x7d389d, 0x8f3f10, 0xa72121, 0x6d5200],
};
const ON_DARK: Tones = {
  enough: 0x8fe07a,
  lacking: 0xff9484,
  qualities: [0xbab5cb, 0x56d860, 0x86bdea, 0xd6a9ec, 0xf0a878, 0xff9a9a, 0xe8b93a],
};

/** The colours that match a text's own colour: dark texts stand on light panels. */
export function tonesFor(text: Color): Tones {
  const brightness = 0.3 * (text >> 16) + 0.59 * ((text >> 8) & 255) + 0.11 * (text & 255);
  return brightness < 128 ? ON_LIGHT : ON_DARK;
}

/** Rich text in a given colour. */
export const tinted = (text: string | number, color: Color): string =>
  `<color=#${color.toString(16).padStart(6, '0')}>${text}</color>`;
