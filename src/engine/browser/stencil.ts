import { ViewContainer } from 'pixi.js';
import type { MaskShape } from '../look/mask.ts';
import { Quad } from './quad.ts';
import type { QuadView } from './quad-pipe.ts';

/** Height of the strips that approximate an ellipse, in design units: about a pixel. */
const STRIP = 0.5;

/**
 * The area that a mask lets through, made of quads. A PixiJS `Graphics` path could do this too, but its code would
 * add a tenth to the page's size.
 */
export class Stencil extends ViewContainer implements QuadView {
  override readonly renderPipeId = 'quads';
  readonly batched = true;
  quadsInBatch = 0;
  readonly quads: Quad[] = [];
  readonly painters = [this];

  constructor() {
    super({});
  }

  setShape(shape: MaskShape, left: number, top: number, width: number, height: number): void {
    const strips = shape === 'box' ? 1 : Math.max(1, Math.ceil(height / STRIP));
    this.quads.length = Math.min(this.quads.length, strips);
    const middle = left + width / 2;
    for (let i = 0; i < strips; i++) {
      this.quads[i] ??= new Quad(this);
      const half = shape === 'box' ? width / 2 : (width / 2) * chord((i + 0.5) / strips);
      this.quads[i]!.setBounds(
        middle - half,
        top + (i / strips) * height,
        middle + half,
        top + ((i + 1) / strips) * height,
      );
    }
    this.onViewUpdate();
  }

  /** PixiJS's bounds aren't used: nodes know their sizes. */
  protected override updateBounds(): void {}
}

/** Width of a circle at a given height (0 top, 1 bottom), as a share of its diameter. */
const chord = (down: number): number => Math.sqrt(1 - (2 * down - 1) ** 2);
