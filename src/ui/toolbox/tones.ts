import type { Color } from '../../engine/look/color.ts';

/** Colours of texts that say something by it. */
export interface Tones {
  enough: Color;
  lacking: Color;
  /** By quality less 1. */
  qualities: readonly Color[];
}

// Each can be read on all panels of its kind: the contrast is at least 4.5 to 1.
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

/** What goes with a text's own colour: a dark text stands on a light panel. */
export function tonesFor(text: Color): Tones {
  const brightness = 0.3 * (text >> 16) + 0.59 * ((text >> 8) & 255) + 0.11 * (text & 255);
  return brightness < 128 ? ON_LIGHT : ON_DARK;
}

/** A part of a rich text in a colour of its own. */
export const tinted = (text: string | number, color: Color): string =>
  `<color=#${color.toString(16).padStart(6, '0')}>${text}</color>`;
