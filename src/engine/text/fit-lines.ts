import { type BreakOptions, breakLines, type Line, ROUNDING, type Span } from './lines.ts';
import { ASCENT } from './measure.ts';
import type { TextLayout, TextPicture, TextRun } from './text-layout.ts';

export type HorizontalAlign = 'left' | 'center' | 'right';
export type VerticalAlign = 'top' | 'center' | 'bottom';

export interface TextBox {
  width: number;
  height: number;
  horizontalAlign: HorizontalAlign;
  verticalAlign: VerticalAlign;
}

/** Share of the free space that lies before the text, for each alignment. */
const SPACE_BEFORE = { left: 0, top: 0, center: 0.5, right: 1, bottom: 1 };

export function sizeOf(lines: readonly Line[]): { width: number; height: number } {
  let width = 0;
  let height = 0;
  for (const line of lines) {
    width = Math.max(width, line.width);
    height += line.height;
  }
  return { width, height };
}

/** Returns the lines that fit into `height`, at least one. */
export function clampLines(lines: readonly Line[], height: number): readonly Line[] {
  let count = 0;
  let room = height + ROUNDING;
  for (const line of lines) {
    room -= line.height;
    if (room >= 0) count++;
  }
  return lines.slice(0, Math.max(1, count));
}

/** Breaks a text at the largest whole font size, up to its own, at which it fits and no word is cut. */
export function shrinkLines(
  spans: readonly Span[],
  fontSize: number,
  options: BreakOptions & { lineHeight: number },
  maxHeight: number,
): Line[] {
  const linesAt = (size: number) => {
    const share = size / fontSize;
    const scaled = spans.map((span) => ({
      ...span,
      style: { ...span.style, size: span.style.size * share },
    }));
    return breakLines(scaled, { ...options, lineHeight: options.lineHeight * share });
  };
  const fits = (lines: Line[]) =>
    sizeOf(lines).height <= maxHeight + ROUNDING && !lines.some((line) => line.cutsWord);

  const lines = breakLines(spans, options);
  if (fits(lines)) return lines;
  let low = 1;
  let high = Math.ceil(fontSize) - 1;
  while (low < high) {
    const middle = Math.ceil((low + high) / 2);
    if (fits(linesAt(middle))) low = middle;
    else high = middle - 1;
  }
  return linesAt(low);
}

// These fill only the first half of their width.
const HALF_EMPTY = new Set('，。、：；');

/** How far a centred line moves so that what is seen of it stands in the middle, below and above other lines. */
function opticalShift({ pieces }: Line): number {
  const last = pieces.at(-1);
  return last && HALF_EMPTY.has(last.text.at(-1) ?? '') ? last.span.style.size / 4 : 0;
}

export function placeLines(lines: readonly Line[], box: TextBox): TextLayout {
  const { width, height } = sizeOf(lines);
  const runs: TextRun[] = [];
  const pictures: TextPicture[] = [];
  let top = (box.height - height) * SPACE_BEFORE[box.verticalAlign];
  for (const line of lines) {
    let x = (box.width - line.width) * SPACE_BEFORE[box.horizontalAlign];
    if (box.horizontalAlign === 'center' && lines.length > 1) x += opticalShift(line);
    const baseline = top + (line.height - line.size) / 2 + line.size * ASCENT;
    for (const { span, text, width } of line.pieces) {
      const { picture, style, click } = span;
      if (picture) {
        const y = top + (line.height - picture.height) / 2;
        pictures.push({ picture, x, y, width, height: picture.height });
      } else if (!span.isHidden) {
        runs.push({ text, x, baseline, width, style, click });
      }
      x += width;
    }
    top += line.height;
  }
  return { width, height, runs, pictures };
}
