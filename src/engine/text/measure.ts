/** First the font whose widths stand below, then what phones and desktops bring along. */
export const FONT_FAMILY =
  '"Noto Sans CJK SC", "Noto Sans SC", "PingFang SC", "Microsoft YaHei", "Heiti SC", sans-serif';

/** The share of a Chinese sign's square that stands above the baseline: lines are placed by that square. */
export const ASCENT = 0.88;

/** Line height by font size: room for an outline and for the tails of Latin letters, 0.24 below the baseline. */
export const LINE_HEIGHT = 1.25;

/** How wide a character is, as a share of the font size. */
export type CharMeasurer = (char: string) => number;

// In thousandths of the font size, from U+0020 and from U+00A0 on.
const ASCII = [
  224, 323, 474, 555, 555, 921, 680, 278, 338, 338, 467, 555, 278, 347, 278, 392, 555, 555, 555, 555, 555,
  555, 555, 555, 555, 555, 278, 278, 555, 555, 555, 474, 946, 608, 657, 638, 688, 589, 552, 689, 728, 293,
  535, 646, 543, 812, 723, 742, 633, 742, 635, 596, 599, 721, 575, 878, 573, 531, 603, 338, 392, 338, 555,
  559, 606, 563, 618, 510, 620, 554, 325, 564, 607, 275, 275, 552, 284, 926, 610, 606, 620, 620, 388, 468,
  377, 607, 521, 802, 498, 521, 475, 338, 270, 338, 555,
];
const LATIN = [
  224, 323, 555, 555, 555, 555, 270, 1000, 606, 832, 386, 479, 555, 347, 473, 606, 370, 1000, 411, 411, 606,
  628, 1000, 1000, 606, 411, 407, 479, 873, 903, 889, 474, 608, 608, 608, 608, 608, 608, 918, 638, 589, 589,
  589, 589, 293, 293, 293, 293, 712, 723, 742, 742, 742, 742, 742, 1000, 742, 721, 721, 721, 721, 531, 652,
  643, 563, 563, 563, 563, 563, 563, 877, 510, 554, 554, 554, 554, 275, 275, 275, 275, 608, 610, 606, 606,
  606, 606, 606, 1000, 606, 607, 607, 607, 607, 521, 620, 521,
];
/** What isn't a full square beyond those: dashes, low quotes, minus, currency; then ranges. */
const NARROW: readonly (readonly [from: number, to: number, width: number])[] = [
  [0x300, 0x36f, 0],
  [0x483, 0x489, 0],
  [0x200b, 0x200f, 0],
  [0x2011, 0x2011, 347],
  [0x2012, 0x2013, 536],
  [0x2014, 0x2014, 894],
  [0x2032, 0x2032, 278],
  [0x20a9, 0x20ac, 555],
  [0x2212, 0x2212, 555],
  [0xfe00, 0xfe0f, 0],
  [0xff61, 0xffbe, 500],
];

function fromTable(char: string): number {
  const code = char.codePointAt(0)!;
  if (code < 0x20 || (code >= 0x7f && code < 0xa0)) return 0;
  if (code < 0x100) return (ASCII[code - 0x20] ?? LATIN[code - 0xa0]!) / 1000;
  const narrow = NARROW.find(([from, to]) => code >= from && code <= to);
  return narrow ? narrow[2] / 1000 : 1;
}

let measure: CharMeasurer = fromTable;
const known = new Map<number, number>();

/**
 * For a display whose font may be another one: to be called before any text is shown. Widths are added up
 * without kerning, so that a line is as long here as there: the display has to draw without it too.
 */
export function measureCharsBy(measurer: CharMeasurer): void {
  measure = measurer;
  known.clear();
}

/** Of the character with this code point, as a share of the font size. */
export function charWidth(code: number): number {
  let width = known.get(code);
  if (width === undefined) {
    width = measure(String.fromCodePoint(code));
    known.set(code, width);
  }
  return width;
}

/** Of a text without line breaks. */
export function textWidth(text: string, size: number): number {
  let width = 0;
  for (let i = 0; i < text.length; i++) {
    const code = text.codePointAt(i)!;
    if (code > 0xffff) i++;
    width += charWidth(code);
  }
  return width * size;
}
