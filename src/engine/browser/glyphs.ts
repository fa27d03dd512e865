import { ImageSource } from 'pixi.js';
import { charWidth } from '../text/measure.ts';
import type { TextStyle } from '../text/text-layout.ts';
import { canvasContext } from './canvas-context.ts';
import { density } from './density.ts';
import { boundsOf, drawText } from './draw-text.ts';
import { TextureRegion } from './texture-region.ts';

/** One character as a texture region. Its box is relative to its origin on the baseline, at font size 1. */
export interface Glyph {
  region: TextureRegion;
  left: number;
  top: number;
  right: number;
  bottom: number;
  advance: number;
}

/** Pixels per side; holds some hundred digits of usual size. */
const SHEET_SIZE = 1024;

/** A texture that is filled with characters row by row. */
class Sheet {
  readonly context = canvasContext(SHEET_SIZE, SHEET_SIZE);
  readonly source: ImageSource;
  isNew = false;
  private x = 0;
  private y = 0;
  private rowHeight = 0;

  constructor() {
    this.source = new ImageSource({ resource: this.context.canvas, scaleMode: 'linear' });
  }

  /** Reserves an area of the given size; null when the sheet is full. */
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
 * Font sizes in which characters are rendered; a size between them scales down the next larger one. Without these
 * steps, a number that grows while it floats would fill the sheets.
 */
const SIZES = [24, 48, 96];

/** Outline widths are rounded to multiples of this share of the font size, for the same reason. */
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

/** The characters of one text style, each rendered when it is first needed. */
class Face {
  private readonly known = new Map<string, Glyph>();

  constructor(
    private readonly style: TextStyle,
    private readonly density: number,
  ) {
    // Renders all digits at once: they are needed soon, and each new character uploads its whole sheet again.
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
    const bounds = boundsOf([run]);
    const width = Math.ceil((bounds.right - bounds.left) * density);
    const height = Math.ceil((bounds.bottom - bounds.top) * density);
    const { sheet, x, y } = sheets.place(width, height);
    const { context, source } = sheet;
    context.save();
    context.translate(x, y);
    context.scale(density, density);
    context.translate(-bounds.left, -bounds.top);
    drawText(context, [run]);
    context.restore();
    sheet.isNew = true;
    return {
      region: new TextureRegion(source, x, y, width, height),
      left: bounds.left / style.size,
      top: bounds.top / style.size,
      right: (bounds.left + width / density) / style.size,
      bottom: (bounds.top + height / density) / style.size,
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

/** The characters for number texts in a style; similar sizes share one face. */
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

/** Uploads sheets with new characters to the graphics chip, once per frame. */
export function uploadGlyphs(): void {
  sheets.upload();
}
