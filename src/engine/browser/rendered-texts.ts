import { ImageSource } from 'pixi.js';
import { canvasContext } from './canvas-context.ts';
import { TextureRegion } from './texture-region.ts';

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

  add(text: RenderedText, x: number, y: number): void {
    this.users++;
    text.setRegion(this, new TextureRegion(this.source, x, y, text.width, text.height));
  }

  drop(): void {
    if (--this.users === 0) this.source.destroy();
  }
}

/**
 * A text rendered as a picture. It is drawn, together with others, when the frame is rendered. Its size is in pixels.
 */
export class RenderedText {
  region: TextureRegion | null = null;
  private sheet: Sheet | null = null;

  constructor(
    readonly width: number,
    readonly height: number,
    readonly draw: Draw,
    private readonly show: (region: TextureRegion) => void,
  ) {
    waiting.add(this);
  }

  setRegion(sheet: Sheet, region: TextureRegion): void {
    this.sheet = sheet;
    this.region = region;
    this.show(region);
  }

  release(): void {
    waiting.delete(this);
    this.sheet?.drop();
  }
}

const waiting = new Set<RenderedText>();

/** Draws all new texts of this frame onto shared textures: creating a texture costs more than drawing the letters. */
export function drawNewTexts(): void {
  // Rows of texts of similar height waste the least space.
  const texts = [...waiting].sort((a, b) => b.height - a.height);
  waiting.clear();
  while (texts.length) drawTexture(texts);
}

/** Draws as many of the texts as fit on one texture, and removes them from `texts`. */
function drawTexture(texts: RenderedText[]): void {
  const places: { text: RenderedText; x: number; y: number }[] = [];
  const size = { width: 0, height: 0 };
  let x = 0;
  let y = 0;
  for (const text of texts) {
    if (x > 0 && x + text.width > SHEET.width) {
      x = 0;
      y = size.height + GAP;
    }
    if (y > 0 && y + text.height > SHEET.height) break;
    places.push({ text, x, y });
    size.width = Math.max(size.width, x + text.width);
    size.height = Math.max(size.height, y + text.height);
    x += text.width + GAP;
  }
  texts.splice(0, places.length);

  const context = canvasContext(size.width, size.height);
  const sheet = new Sheet(new ImageSource({ resource: context.canvas }));
  for (const { text, x, y } of places) {
    context.save();
    context.beginPath();
    context.rect(x, y, text.width, text.height);
    context.clip();
    context.translate(x, y);
    text.draw(context);
    context.restore();
    sheet.add(text, x, y);
  }
}
