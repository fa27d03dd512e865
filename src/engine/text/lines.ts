import type { Picture } from '../assets/asset.ts';
import { charWidth, LINE_HEIGHT } from './measure.ts';
import type { TextRun, TextStyle } from './text-layout.ts';

/** Placeholder character for an inline picture. */
export const PICTURE = '\ufffc';

/** A part of a text with one style. */
export interface Span {
  text: string;
  style: TextStyle;
  click: TextRun['click'];
  /** Occupies its space but isn't drawn. */
  isHidden?: boolean;
  /** Inline picture that replaces the text. */
  picture?: Picture;
}

export interface Line {
  pieces: readonly Piece[];
  width: number;
  height: number;
  /** Largest font size in the line. */
  size: number;
  /** The line ends inside a word, because the word is longer than a line. */
  cutsWord: boolean;
}

/** The part of a span that lies in one line. */
export interface Piece {
  span: Span;
  text: string;
  width: number;
}

export interface BreakOptions {
  maxWidth?: number;
  /** 0 for a height derived from the font size. */
  lineHeight?: number;
  /** Lines may also end inside words. */
  anywhere?: boolean;
  /** Keeps phrases together, or makes lines similarly wide, if this needs no further line. */
  isBalanced?: boolean;
}

const NEWLINE = 0x0a;
const RETURN = 0x0d;
const SPACE = 0x20;
// From this character code on, lines may break before and after each character, which they may not inside Latin
// words.
const FIRST_CHINESE = 0x2e80;

const codes = (chars: string) => new Set(Array.from(chars, (char) => char.charCodeAt(0)));
// Characters that no line may begin with. The last two join the parts of an emoji.
const NEVER_FIRST = codes('!%),.:;?]}°·’”、。〉》」』】〕〗〞！％），．：；？］｝～\u200d\ufe0f');
const PHRASE_ENDS = codes('，。！？；：…');
const NEVER_LAST = codes('$([{£¥‘“〈《「『【〔〖〝＄（［｛￥\u200d');

// Tolerance for rounding errors: a text exactly as wide as its box must fit.
export const ROUNDING = 0.01;

/** Breaks a text at newlines, and where a line would exceed `maxWidth`. Spaces at such a break are dropped. */
export function breakLines(spans: readonly Span[], options: BreakOptions = {}): Line[] {
  const lines = fillLines(spans, options);
  return options.isBalanced && lines.length > 1 ? balance(spans, options, lines) : lines;
}

/** Returns `lines`, broken behind phrases if possible, else at the narrowest width that needs no further line. */
function balance(spans: readonly Span[], options: BreakOptions, lines: Line[]): Line[] {
  const fits = (other: Line[]) => other.length <= lines.length && !other.some((line) => line.cutsWord);
  const phrases = fillLines(spans, options, true);
  if (fits(phrases)) return phrases;
  let best = lines;
  let narrow = 0;
  let wide = Math.max(...lines.map((line) => line.width));
  while (wide - narrow > 1) {
    const maxWidth = (narrow + wide) / 2;
    const other = fillLines(spans, { ...options, maxWidth });
    if (fits(other)) [best, wide] = [other, maxWidth];
    else narrow = maxWidth;
  }
  return best;
}

function fillLines(spans: readonly Span[], options: BreakOptions, isByPhrase = false): Line[] {
  const { maxWidth = Number.POSITIVE_INFINITY, lineHeight = 0, anywhere = false } = options;
  const text = spans.length === 1 ? spans[0]!.text : spans.map((span) => span.text).join('');
  const widths = runningWidths(spans);
  const lines: Line[] = [];
  let from = 0;
  // The last possible break in the current line, and the start of the next line if it is used.
  let stop = 0;
  let rest = 0;
  const endLine = (end: number, next: number, cutsWord = false) => {
    lines.push(makeLine(spans, widths, from, end, lineHeight, cutsWord));
    from = next;
  };

  let before = NEWLINE;
  for (let at = 0; at < text.length; at++) {
    const code = text.charCodeAt(at);
    if (code === NEWLINE) {
      endLine(before === RETURN ? at - 1 : at, at + 1);
    } else if (code === SPACE) {
      if (before !== SPACE) stop = at;
      rest = at + 1;
    } else if (!isSecondHalf(code)) {
      if (isByPhrase ? endsPhrase(before, code) : anywhere || mayBreak(before, code)) stop = rest = at;
      while (at > from && widths[at + 1]! - widths[from]! > maxWidth + ROUNDING) {
        if (stop > from) endLine(stop, rest);
        else endLine(at, at, true);
      }
    }
    before = code;
  }
  endLine(text.length, text.length);
  return lines;
}

function mayBreak(before: number, code: number): boolean {
  if (before === SPACE || (before < FIRST_CHINESE && code < FIRST_CHINESE)) return false;
  return !NEVER_FIRST.has(code) && !NEVER_LAST.has(before);
}

const endsPhrase = (before: number, code: number): boolean =>
  PHRASE_ENDS.has(before) && mayBreak(before, code);

/** Whether the code is the second half of a surrogate pair. */
function isSecondHalf(code: number): boolean {
  return code >= 0xdc00 && code < 0xe000;
}

/** Width of the text from its start to each index. */
function runningWidths(spans: readonly Span[]): number[] {
  const widths = [0];
  let width = 0;
  for (const { text, style, picture } of spans) {
    for (let i = 0; i < text.length; i++) {
      const code = text.codePointAt(i)!;
      if (picture) width += picture.width;
      else if (!isSecondHalf(code)) width += charWidth(code) * style.size;
      widths.push(width);
    }
  }
  return widths;
}

function makeLine(
  spans: readonly Span[],
  widths: readonly number[],
  from: number,
  to: number,
  lineHeight: number,
  cutsWord: boolean,
): Line {
  const pieces: Piece[] = [];
  let size = 0;
  let tallest = 0;
  let start = 0;
  for (const span of spans) {
    const end = start + span.text.length;
    const first = Math.max(from, start);
    const last = Math.min(to, end);
    // An empty line gets the height of the text around it.
    if (first <= last) size = Math.max(size, span.style.size);
    if (first < last) {
      const text = span.text.slice(first - start, last - start);
      pieces.push({ span, text, width: widths[last]! - widths[first]! });
      tallest = Math.max(tallest, span.picture?.height ?? 0);
    }
    start = end;
  }
  const height = Math.max(tallest, lineHeight || size * LINE_HEIGHT);
  return { pieces, width: widths[to]! - widths[from]!, height, size, cutsWord };
}
