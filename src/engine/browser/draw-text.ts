import type { Color } from '../look/color.ts';
import { FONT_FAMILY, FONT_WEIGHT } from '../text/measure.ts';
import type { TextRun } from '../text/text-layout.ts';

/** How far letters reach above and below the baseline, as shares of the font size. */
const ASCENDER = 1.1;
const DESCENDER = 0.35;

export interface TextBounds {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** The area that the texts cover, outlines included, in the coordinates of the runs. */
export function boundsOf(runs: readonly TextRun[]): TextBounds {
  const box = { left: Infinity, top: Infinity, right: -Infinity, bottom: -Infinity };
  for (const { x, baseline, width, style } of runs) {
    // Letters may overhang their own advance width a little.
    const margin = (style.outline?.width ?? 0) + style.size * 0.1;
    box.left = Math.min(box.left, x - margin);
    box.right = Math.max(box.right, x + width + margin);
    box.top = Math.min(box.top, baseline - style.size * ASCENDER - margin);
    box.bottom = Math.max(box.bottom, baseline + style.size * DESCENDER + margin);
  }
  return box;
}

/**
 * Font size in which all texts are drawn and then scaled: browsers need milliseconds for the first text of each new
 * size.
 */
const FONT_SIZE = 100;

/** Draws all outlines before all letters, so that no outline covers a neighbouring letter. */
export function drawText(context: CanvasRenderingContext2D, runs: readonly TextRun[]): void {
  useFont(context);
  context.lineJoin = 'round';
  for (const run of runs) {
    const { size, outline } = run.style;
    if (!outline?.width) continue;
    context.strokeStyle = cssColor(outline.color);
    context.lineWidth = (outline.width * 2 * FONT_SIZE) / size;
    write(context, 'strokeText', run);
  }
  for (const run of runs) {
    context.fillStyle = cssColor(run.style.color);
    write(context, 'fillText', run);
  }
}

function write(
  context: CanvasRenderingContext2D,
  how: 'strokeText' | 'fillText',
  { text, x, baseline, style }: TextRun,
): void {
  const scale = style.size / FONT_SIZE;
  context.save();
  context.translate(x, baseline);
  context.scale(scale, scale);
  context[how](text, 0, 0);
  context.restore();
}

function useFont(context: CanvasRenderingContext2D): void {
  context.font = cssFont(FONT_SIZE);
  // Kerning is off because texts are measured letter by letter.
  context.fontKerning = 'none';
}

export function cssFont(size: number): string {
  return `${FONT_WEIGHT} ${size}px ${FONT_FAMILY}`;
}

export function cssColor(color: Color): string {
  return `#${color.toString(16).padStart(6, '0')}`;
}

/** Measures characters in the device's real font, for `measureCharsBy`. All Chinese characters are equally wide. */
export function charMeasurer(): (char: string) => number {
  const context = document.createElement('canvas').getContext('2d')!;
  useFont(context);
  const measure = (char: string) => context.measureText(char).width / FONT_SIZE;
  const square = measure('中');
  return (char) => (char >= '\u4e00' && char <= '\u9fff' ? square : measure(char));
}
