/*
 * Checks that text colours stay readable on the panels they are used on, with the contrast formula
 * of WCAG. Both the palette's own text colours and those that `tonesFor` picks are tried on each
 * panel of their kind.
 */
import { expect, it } from 'vitest';
import { mix, palette } from '../../../content/style.ts';
import type { Color } from '../../engine/look/color.ts';
import { tonesFor } from './tones.ts';

function luminance(color: Color): number {
  const [r, g, b] = [16, 8, 0].map((shift) => {
    const part = ((color >> shift) & 255) / 255;
    return part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * r! + 0.7152 * g! + 0.0722 * b!;
}

function contrast(one: Color, other: Color): number {
  // Sorting makes the order of the arguments irrelevant. The ratio runs from 1 for equal colours
  // to 21 for black and white.
  const [dark, light] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (light! + 0.05) / (dark! + 0.05);
}

const { paper, paperDeep, night, nightDeep, text, textSoft, good, bad, textOnDark, textSoftOnDark } = palette;
const WELL = 0xe9cb9c;

it.each([
  ['light', text, [paper, paperDeep, WELL], [textSoft, good, bad]],
  ['dark', textOnDark, [night, nightDeep, mix(paper, palette.shade, 0.84)], [textSoftOnDark]],
])('have enough contrast on %s panels', (_, main, panels, others) => {
  const { enough, lacking, qualities } = tonesFor(main);
  for (const color of [main, enough, lacking, ...qualities, ...others]) {
    for (const panel of panels) {
      expect(contrast(color, panel), `${color.toString(16)} on ${panel.toString(16)}`).toBeGreaterThan(4.5);
    }
  }
});
