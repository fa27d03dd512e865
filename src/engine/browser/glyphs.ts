import { ImageSource } from 'pixi.js';
import { charWidth } from '../text/measure.ts';
import type { TextStyle } from '../text/text-layout.ts';
import { density } from './density.ts';
import { drawRuns, inkBox } from './ink.ts';
import { paper } from './paper.ts';
import { Piece } from './piece.ts';

/** One character ready to be shown; its box counts from where it begins on the baseline, at font size 1. */
export interface Glyph {
  piece: Piece;
  left: number;
  top: number;
  right: number;
  bottom: number;
  advance: number;
}

/** Holds some hundred digits of usual size. */
const SHEET_SIZE = 1024;

/** A texture that is filled with characters row by row. */
class Sheet {
  readonly context = paper(SHEET_SIZE, SHEET_SIZE);
  readonly source: ImageSource;
  isNew = false;
  private x = 0;
  private y = 0;
  private rowHeight = 0;

  constructor() {
    this.source = new ImageSource({ resource: this.context.canvas, scaleMode: 'linear' });
  }

  /** Where something of that size can go; null when the sheet is full. */
  room(width: number, height: number): { x: number; y: number } | null {
    if (this.x + width > SHEET_SIZE) {
      this.x = 0;
      this.y += this.rowHeight;
      this.rowHeight = 0;
    }
    if (this.y + height > SHEET_SIZE) return null;
    const place = { x: this.x, y: this.y };
    this.x += width;
    this.rowHeight = Math.max(this.rowHeight, height);
    return place;
  }
}

/**
 * Font sizes in which characters are drawn; those between show the next larger one. A number that grows while
 * it floats would otherwise fill the sheets.
 */
const SIZES = [24, 48, 96];

/** Outlines come in steps of so much of the font size, for the same reason. */
const OUTLINE_STEP = 1 / 32;

function drawnStyle({ size, color, outline }: TextStyle): TextStyle {
  const drawn = SIZES.find((other) => other >= size) ?? SIZES.at(-1)!;
  const steps = outline ? Math.round(outline.width / size / OUTLINE_STEP) : 0;
  return {
    size: drawn,
    color,
    outline: steps ? { color: outline!.color, width: steps * OUTLINE_STEP * drawn } : null,
  };
}

/** The characters of one style, each drawn when it is first asked for. */
class Face {
  private readonly known = new Map<string, Glyph>();

  constructor(
    private readonly style: TextStyle,
    private readonly density: number,
  ) {
    // All digits at once: they come soon, and a whole sheet goes to the screen with each new one.
    for (const digit of '0123456789') this.glyph(digit);
  }

  glyph(char: string): Glyph {
    let glyph = this.known.get(char);
    if (!glyph) {
      glyph = this.draw(char);
      this.known.set(char, glyph);
    }
    return glyph;
  }

  private draw(char: string): Glyph {
    const { style, density } = this;
    const advance = charWidth(char.codePointAt(0)!);
    const run = { text: char, x: 0, baseline: 0, width: advance * style.size, style, click: null };
    const ink = inkBox([run]);
    const width = Math.ceil((ink.right - ink.left) * density);
    const height = Math.ceil((ink.bottom - ink.top) * density);
    const { sheet, x, y } = sheets.place(width, height);
    const { context, source } = sheet;
    context.save();
    context.translate(x, y);
    context.scale(density, density);
    context.translate(-ink.left, -ink.top);
    drawRuns(context, [run]);
    context.restore();
    sheet.isNew = true;
    return {
      piece: new Piece(source, x, y, width, height),
      left: ink.left / style.size,
      top: ink.top / style.size,
      right: (ink.left + width / density) / style.size,
      bottom: (ink.top + height / density) / style.size,
      advance,
    };
  }
}

class Sheets {
  private all: Sheet[] = [];

  place(width: number, height: number): { sheet: Sheet; x: number; y: number } {
    const last = this.all.at(-1);
    const room = last?.room(width, height);
    if (last && room) return { sheet: last, ...room };
    const sheet = new Sheet();
    this.all.push(sheet);
    return { sheet, ...(sheet.room(width, height) ?? { x: 0, y: 0 }) };
  }

  upload(): void {
    for (const sheet of this.all) {
      if (sheet.isNew) sheet.source.update();
      sheet.isNew = false;
    }
  }

  clear(): void {
    for (const sheet of this.all) sheet.source.destroy();
    this.all = [];
  }
}

const sheets = new Sheets();
const faces = new Map<string, Face>();
let drawnDensity = 0;

/** For number texts: ready characters in that style, apart from its size. */
export function faceOf(wanted: TextStyle): Face {
  if (drawnDensity !== density.value) {
    drawnDensity = density.value;
    sheets.clear();
    faces.clear();
  }
  const style = drawnStyle(wanted);
  const key = `${style.size} ${style.color} ${style.outline?.color} ${style.outline?.width}`;
  let face = faces.get(key);
  if (!face) {
    face = new Face(style, drawnDensity);
    faces.set(key, face);
  }
  return face;
}

/** Hands new characters to the screen: once a frame. */
export function uploadGlyphs(): void {
  sheets.upload();
}
