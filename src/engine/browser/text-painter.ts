/*
 * Draws a text's runs into one texture, lays it on the first quad and adds quads for the inline
 * pictures after it. `paint` has `draw` render the texture again when the layout or the density
 * differs from the last one used; otherwise it only places the quads. The texture's region may
 * arrive after `paint`, so it is set either there or by the callback given to `RenderedText`.
 */
import type { TextLayout } from '../text/text-layout.ts';
import type { TextLook } from '../text/text-look.ts';
import { density } from './density.ts';
import { boundsOf, drawText, type TextBounds } from './draw-text.ts';
import type { NodeView } from './node-view.ts';
import { pages } from './pages.ts';
import { Painter } from './painter.ts';
import { RenderedText } from './rendered-texts.ts';

/** Largest texture side in pixels that all graphics chips accept. Longer texts are drawn at a lower resolution. */
const LARGEST_TEXTURE = 4096;

/** Renders a text once as a texture and draws its inline pictures on top. */
export class TextPainter extends Painter<TextLook> {
  private rendered: RenderedText | null = null;
  private bounds: TextBounds = { left: 0, top: 0, right: 0, bottom: 0 };
  private layout: TextLayout | null = null;
  private density = 0;

  constructor(component: TextLook, view: NodeView) {
    super(component, view);
    density.users.add(this);
  }

  override paint(): void {
    const { layout } = this.component;
    this.keepPages(layout.pictures.map(({ picture }) => picture));
    // Layouts are compared by identity, so one that is changed in place would not be redrawn.
    if (layout !== this.layout || density.value !== this.density) this.draw(layout);
    const { left, top } = this.box();
    this.setCount(this.rendered ? 1 : 0);
    if (this.rendered) {
      const quad = this.quads[0]!;
      quad.roundPixels = 1;
      if (this.rendered.region) quad.setTexture(this.rendered.region);
      quad.setBounds(
        left + this.bounds.left,
        top + this.bounds.top,
        left + this.bounds.right,
        top + this.bounds.bottom,
      );
    }
    for (const { picture, x, y, width, height } of layout.pictures) {
      const region = pages.regionOf(picture);
      if (!region) continue;
      // Takes the next free index, so that a picture without a region leaves no gap.
      const quad = this.quad(this.quads.length);
      quad.setTexture(region);
      quad.setBounds(left + x, top + y, left + x + width, top + y + height);
    }
  }

  override release(): void {
    super.release();
    this.rendered?.release();
    density.users.delete(this);
  }

  /**
   * Remembers the layout and density before the early return, so that a text without runs isn't
   * tried again in each `paint`.
   */
  private draw(layout: TextLayout): void {
    this.rendered?.release();
    this.rendered = null;
    this.layout = layout;
    this.density = density.value;
    if (!layout.runs.length) return;
    const bounds = boundsOf(layout.runs);
    const width = bounds.right - bounds.left;
    const height = bounds.bottom - bounds.top;
    // A text 2048 units wide and less high gets min(3, 4096 / 2048) = 2 at density 3, so its
    // texture is 4096 pixels wide.
    const fine = Math.min(density.value, LARGEST_TEXTURE / width, LARGEST_TEXTURE / height);
    // With `fine` at 2, a width of 100.3 becomes ceil(200.6) = 201 pixels, and the box below 201 /
    // 2 = 100.5 units.
    const pixels = { width: Math.ceil(width * fine), height: Math.ceil(height * fine) };
    const draw = (context: CanvasRenderingContext2D) => {
      context.scale(fine, fine);
      context.translate(-bounds.left, -bounds.top);
      drawText(context, layout.runs);
    };
    this.rendered = new RenderedText(pixels.width, pixels.height, draw, (region) =>
      this.quads[0]!.setTexture(region),
    );
    // The texture has whole pixels, so the box is rounded up with it; otherwise the text would be stretched and
    // blurred.
    this.bounds = {
      ...bounds,
      right: bounds.left + pixels.width / fine,
      bottom: bounds.top + pixels.height / fine,
    };
  }
}
