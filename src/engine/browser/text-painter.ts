import type { TextLayout } from '../text/text-layout.ts';
import type { TextLook } from '../text/text-look.ts';
import { density } from './density.ts';
import { drawRuns, type InkBox, inkBox } from './ink.ts';
import type { NodeView } from './node-view.ts';
import { pages } from './pages.ts';
import { Painter } from './painter.ts';
import { Sketch } from './sketch.ts';

/** Longer texts are drawn coarser: graphics chips refuse larger textures. */
const LARGEST = 4096;

/** A text is drawn once, as one picture; the pictures in it lie on top. */
export class TextPainter extends Painter<TextLook> {
  private sketch: Sketch | null = null;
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
    const count = this.sketch ? 1 : 0;
    this.setCount(count);
    if (this.sketch) {
      const quad = this.quads[0]!;
      quad.roundPixels = 1;
      quad.show(this.sketch.piece);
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
    this.sketch?.release();
    density.users.delete(this);
  }

  private draw(layout: TextLayout): void {
    this.sketch?.release();
    this.sketch = null;
    this.layout = layout;
    this.density = density.value;
    if (!layout.runs.length) return;
    const ink = inkBox(layout.runs);
    const width = ink.right - ink.left;
    const height = ink.bottom - ink.top;
    const fine = Math.min(density.value, LARGEST / width, LARGEST / height);
    this.sketch = new Sketch(width * fine, height * fine, (context) => {
      context.scale(fine, fine);
      context.translate(-ink.left, -ink.top);
      drawRuns(context, layout.runs);
    });
    // The picture has whole pixels: its box follows, or it would be blurred.
    const { frame } = this.sketch.piece;
    ink.right = ink.left + frame.width / fine;
    ink.bottom = ink.top + frame.height / fine;
    this.ink = ink;
  }
}
