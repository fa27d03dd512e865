import { ImageSource } from 'pixi.js';
import { charWidth } from '../text/measure.ts';
import type { TextStyle } from '../text/text-layout.ts';
import { density } from './density.ts';
import { drawRuns, inkBox } from './ink.ts';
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
  readonly context: CanvasRenderingContext2D;
  readonly source: ImageSource;
  isNew = false;
  private x = 0;
  private y = 0;
  private rowHeight = 0;

  constructor() {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = SHEET_SIZE;
    this.context = canvas.getContext('2d')!;
    this.source = new ImageSource({ resource: canvas, scaleMode: 'linear' });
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

/** Characters of number texts, each drawn once for every style in use. */
class Glyphs {
  private sheets: Sheet[] = [];
  private readonly known = new Map<string, Map<string, Glyph>>();
  private density = 0;

  ofStyle(wanted: TextStyle): (char: string) => Glyph {
    if (this.density !== density.value) this.clear();
    const style = drawnStyle(wanted);
    const key = `${style.size} ${style.color} ${style.outline?.color} ${style.outline?.width}`;
    let glyphs = this.known.get(key);
    if (!glyphs) {
      glyphs = new Map();
      this.known.set(key, glyphs);
    }
    return (char) => {
      let glyph = glyphs.get(char);
      if (!glyph) {
        glyph = this.draw(char, style);
        glyphs.set(char, glyph);
      }
      return glyph;
    };
  }

  /** Hands new characters to the screen: once a frame, since a whole sheet goes each time. */
  upload(): void {
    for (const sheet of this.sheets) {
      if (sheet.isNew) sheet.source.update();
      sheet.isNew = false;
    }
  }

  private clear(): void {
    this.density = density.value;
    for (const sheet of this.sheets) sheet.source.destroy();
    this.sheets = [];
    this.known.clear();
  }

  private draw(char: string, style: TextStyle): Glyph {
    const advance = charWidth(char.codePointAt(0)!);
    const run = { text: char, x: 0, baseline: 0, width: advance * style.size, style, click: null };
    const ink = inkBox([run]);
    const width = Math.ceil((ink.right - ink.left) * this.density);
    const height = Math.ceil((ink.bottom - ink.top) * this.density);
    const { sheet, x, y } = this.place(width, height);
    const { context, source } = sheet;
    context.save();
    context.translate(x, y);
    context.scale(this.density, this.density);
    context.translate(-ink.left, -ink.top);
    drawRuns(context, [run]);
    context.restore();
    sheet.isNew = true;
    return {
      piece: new Piece(source, x, y, width, height),
      left: ink.left / style.size,
      top: ink.top / style.size,
      right: (ink.left + width / this.density) / style.size,
      bottom: (ink.top + height / this.density) / style.size,
      advance,
    };
  }

  private place(width: number, height: number): { sheet: Sheet; x: number; y: number } {
    const last = this.sheets.at(-1);
    const room = last?.room(width, height);
    if (last && room) return { sheet: last, ...room };
    const sheet = new Sheet();
    this.sheets.push(sheet);
    return { sheet, ...(sheet.room(width, height) ?? { x: 0, y: 0 }) };
  }
}

export const glyphs = new Glyphs();
