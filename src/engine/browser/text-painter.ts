import type { TextLayout } from '../text/text-layout.ts';
import type { TextLook } from '../text/text-look.ts';
import { density } from './density.ts';
import { drawRuns, type InkBox, inkBox } from './ink.ts';
import type { NodeView } from './node-view.ts';
import { pages } from './pages.ts';
import { Painter } from './painter.ts';
import { Print } from './prints.ts';

/** Largest texture side in pixels that all graphics chips accept. Longer texts are drawn at a lower resolution. */
const LARGEST = 4096;

/** Renders a text once as a texture and draws its inline pictures on top. */
export class TextPainter extends Painter<TextLook> {
  private print: Print | null = null;
  private ink: InkBox = { left: 0, top: 0, right: 0, bottom: 0 };
  private layout: TextLayout | null = null;
  private density = 0;

  constructor(component: TextLook, view: NodeView) {
    super(component, view);
    density.users.add(this);
  }

  override paint(): void {
    const { layout } = this.component;
    this.hold(layout.pictures.map(({ picture }) => picture));
    if (layout !== this.layout || density.value !== this.density) this.draw(layout);
    const { left, top } = this.box();
    this.setCount(this.print ? 1 : 0);
    if (this.print) {
      const quad = this.quads[0]!;
      quad.roundPixels = 1;
      if (this.print.piece) quad.show(this.print.piece);
      quad.lie(left + this.ink.left, top + this.ink.top, left + this.ink.right, top + this.ink.bottom);
    }
    for (const { picture, x, y, width, height } of layout.pictures) {
      const piece = pages.find(picture);
      if (!piece) continue;
      const quad = this.quad(this.quads.length);
      quad.show(piece);
      quad.lie(left + x, top + y, left + x + width, top + y + height);
    }
  }

  override release(): void {
    super.release();
    this.print?.release();
    density.users.delete(this);
  }

  private draw(layout: TextLayout): void {
    this.print?.release();
    this.print = null;
    this.layout = layout;
    this.density = density.value;
    if (!layout.runs.length) return;
    const ink = inkBox(layout.runs);
    const width = ink.right - ink.left;
    const height = ink.bottom - ink.top;
    const fine = Math.min(density.value, LARGEST / width, LARGEST / height);
    const pixels = { width: Math.ceil(width * fine), height: Math.ceil(height * fine) };
    const draw = (context: CanvasRenderingContext2D) => {
      context.scale(fine, fine);
      context.translate(-ink.left, -ink.top);
      drawRuns(context, layout.runs);
    };
    this.print = new Print(pixels.width, pixels.height, draw, (piece) => this.quads[0]!.show(piece));
    // The texture has whole pixels, so the box is rounded up with it; otherwise the text would be stretched and
    // blurred.
    this.ink = { ...ink, right: ink.left + pixels.width / fine, bottom: ink.top + pixels.height / fine };
  }
}
