import { ViewContainer } from 'pixi.js';
import type { MaskShape } from '../look/mask.ts';
import { Quad } from './quad.ts';
import type { QuadView } from './quad-pipe.ts';

/** Height of the strips that make up an ellipse: about a pixel. */
const STRIP = 0.5;

/** The area in which a mask's children show. PixiJS could draw it as a path, with code as large as a tenth of the page. */
export class Stencil extends ViewContainer implements QuadView {
  override readonly renderPipeId = 'quads';
  readonly batched = true;
  quadsInBatch = 0;
  readonly quads: Quad[] = [];
  readonly painters = [this];

  constructor() {
    super({});
  }

  cover(shape: MaskShape, left: number, top: number, width: number, height: number): void {
    const strips = shape === 'box' ? 1 : Math.max(1, Math.ceil(height / STRIP));
    this.quads.length = Math.min(this.quads.length, strips);
    const middle = left + width / 2;
    for (let i = 0; i < strips; i++) {
      this.quads[i] ??= new Quad(this);
      const half = shape === 'box' ? width / 2 : (width / 2) * chord((i + 0.5) / strips);
      this.quads[i]!.lie(
        middle - half,
        top + (i / strips) * height,
        middle + half,
        top + ((i + 1) / strips) * height,
      );
    }
    this.onViewUpdate();
  }

  /** Its owner's node knows its size. */
  protected override updateBounds(): void {}
}

/** Width of a circle, as a share of its diameter, that far down. */
const chord = (down: number): number => Math.sqrt(1 - (2 * down - 1) ** 2);
