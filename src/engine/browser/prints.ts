import { ImageSource } from 'pixi.js';
import { paper } from './paper.ts';
import { Piece } from './piece.ts';

/**
 * Size of a texture for texts, in pixels. It is freed with its last text, so a larger one would occupy memory longer.
 */
const SHEET = { width: 1024, height: 256 };
/** Pixels between texts, since scaling a text also samples its neighbours. */
const GAP = 1;

type Draw = (context: CanvasRenderingContext2D) => void;

/** A texture with several texts on it. It is destroyed when the last of them is released. */
class Sheet {
  private users = 0;

  constructor(private readonly source: ImageSource) {}

  take(print: Print, x: number, y: number): void {
    this.users++;
    print.arrive(this, new Piece(this.source, x, y, print.width, print.height));
  }

  drop(): void {
    if (--this.users === 0) this.source.destroy();
  }
}

/**
 * A text rendered as a picture. It is drawn, together with others, when the frame is rendered. Its size is in pixels.
 */
export class Print {
  piece: Piece | null = null;
  private sheet: Sheet | null = null;

  constructor(
    readonly width: number,
    readonly height: number,
    readonly draw: Draw,
    private readonly show: (piece: Piece) => void,
  ) {
    waiting.add(this);
  }

  arrive(sheet: Sheet, piece: Piece): void {
    this.sheet = sheet;
    this.piece = piece;
    this.show(piece);
  }

  release(): void {
    waiting.delete(this);
    this.sheet?.drop();
  }
}

const waiting = new Set<Print>();

/** Draws all new texts of this frame onto shared textures: creating a texture costs more than drawing the letters. */
export function drawPrints(): void {
  // Rows of texts of similar height waste the least space.
  const prints = [...waiting].sort((a, b) => b.height - a.height);
  waiting.clear();
  while (prints.length) drawSheet(prints);
}

/** Draws as many of the texts as fit on one texture, and removes them from `prints`. */
function drawSheet(prints: Print[]): void {
  const places: { print: Print; x: number; y: number }[] = [];
  const size = { width: 0, height: 0 };
  let x = 0;
  let y = 0;
  for (const print of prints) {
    if (x > 0 && x + print.width > SHEET.width) {
      x = 0;
      y = size.height + GAP;
    }
    if (y > 0 && y + print.height > SHEET.height) break;
    places.push({ print, x, y });
    size.width = Math.max(size.width, x + print.width);
    size.height = Math.max(size.height, y + print.height);
    x += print.width + GAP;
  }
  prints.splice(0, places.length);

  const context = paper(size.width, size.height);
  const sheet = new Sheet(new ImageSource({ resource: context.canvas }));
  for (const { print, x, y } of places) {
    context.save();
    context.beginPath();
    context.rect(x, y, print.width, print.height);
    context.clip();
    context.translate(x, y);
    print.draw(context);
    context.restore();
    sheet.take(print, x, y);
  }
}
