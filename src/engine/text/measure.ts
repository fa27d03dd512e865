/** The first font is the one that the width tables below describe; the others are standard on phones and desktops. */
export const FONT_FAMILY =
  '"Noto Sans CJK SC", "Noto Sans SC", "PingFang SC", "Microsoft YaHei", "Heiti SC", sans-serif';

/** Thin letters would be hidden by their outlines. */
export const FONT_WEIGHT = 'bold';

/** Share of a Chinese character's square above the baseline. Lines are positioned by that square. */
export const ASCENT = 0.88;

/** Line height per font size. It leaves room for outlines and for Latin descenders, 0.24 below the baseline. */
export const LINE_HEIGHT = 1.25;

/** Returns a character's width as a share of the font size. */
export type CharMeasurer = (char: string) => number;

// Widths in thousandths of the font size, from U+0020 and from U+00A0 on.
const ASCII = [
  227, 370, 574, 590, 590, 963, 740, 325, 378, 378, 507, 590, 325, 370, 325, 387, 590, 590, 590, 590, 590,
  590, 590, 590, 590, 590, 325, 325, 590, 590, 590, 514, 1007, 641, 681, 656, 714, 615, 585, 717, 757, 330,
  568, 686, 578, 853, 749, 770, 667, 770, 682, 624, 625, 748, 619, 915, 627, 580, 613, 378, 387, 378, 590,
  567, 626, 591, 644, 527, 644, 581, 372, 597, 640, 304, 306, 604, 315, 964, 641, 626, 644, 644, 436, 495,
  421, 637, 576, 863, 562, 574, 511, 378, 296, 378, 590,
];
const LATIN = [
  227, 370, 590, 590, 590, 590, 296, 1000, 626, 849, 403, 529, 590, 370, 513, 626, 404, 1000, 424, 424, 626,
  664, 1000, 1000, 626, 424, 420, 529, 909, 948, 921, 514, 641, 641, 641, 641, 641, 641, 951, 656, 615, 615,
  615, 615, 330, 330, 330, 330, 742, 749, 770, 770, 770, 770, 770, 1000, 770, 748, 748, 748, 748, 580, 690,
  700, 591, 591, 591, 591, 591, 591, 891, 527, 581, 581, 581, 581, 304, 304, 304, 304, 630, 641, 626, 626,
  626, 626, 626, 1000, 626, 637, 637, 637, 637, 574, 644, 574,
];
/** Other characters that aren't as wide as a Chinese one, in thousandths of the font size. All not listed are 1000. */
const OTHER_WIDTHS: readonly (readonly [from: number, to: number, width: number])[] = [
  [0x300, 0x36f, 0],
  [0x483, 0x489, 0],
  [0x200b, 0x200f, 0],
  [0x2011, 0x2011, 370],
  [0x2012, 0x2013, 544],
  [0x2014, 0x2014, 908],
  [0x2032, 0x2032, 325],
  [0x20a9, 0x20ac, 590],
  [0x2212, 0x2212, 590],
  [0xfe00, 0xfe0f, 0],
  [0xff61, 0xffbe, 500],
];

function fromTable(char: string): number {
  const code = char.codePointAt(0)!;
  if (code < 0x20 || (code >= 0x7f && code < 0xa0)) return 0;
  if (code < 0x100) return (ASCII[code - 0x20] ?? LATIN[code - 0xa0]!) / 1000;
  const narrow = OTHER_WIDTHS.find(([from, to]) => code >= from && code <= to);
  return narrow ? narrow[2] / 1000 : 1;
}

let measure: CharMeasurer = fromTable;
const widths = new Map<number, number>();

/**
 * Replaces the width tables by a measurement of the display's real font. Call it before any text is shown. Kerning
 * isn't taken into account, so the display must draw without it.
 */
export function measureCharsBy(measurer: CharMeasurer): void {
  measure = measurer;
  widths.clear();
}

/** Width of the character with this code point, as a share of the font size. */
export function charWidth(code: number): number {
  let width = widths.get(code);
  if (width === undefined) {
    width = measure(String.fromCodePoint(code));
    widths.set(code, width);
  }
  return width;
}
