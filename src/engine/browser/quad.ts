import {
  type Batch,
  type Batcher,
  type DefaultBatchableQuadElement,
  Matrix,
  type ViewContainer,
} from 'pixi.js';
import { type Color, WHITE } from '../look/color.ts';
import { OVERLAY } from './color-overlay.ts';
import { type TextureRegion, white } from './texture-region.ts';

/** One textured rectangle. Everything on the screen consists of these. */
export class Quad implements DefaultBatchableQuadElement {
  readonly batcherName = 'default';
  readonly topology = 'triangle-list';
  readonly blendMode = 'normal';
  readonly packAsQuad = true;
  readonly attributeSize = 4;
  readonly indexSize = 6;
  /**
   * 1 aligns the corners with whole pixels, which keeps small text sharp; `OVERLAY` selects the colour overlay
   * instead.
   */
  roundPixels: 0 | 1 = 0;
  /** Relative to the node's anchor, y pointing down. */
  readonly bounds = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  texture = white.asTexture;
  transform: Matrix;
  alpha = 1;

  // Written by the PixiJS batcher.
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  declare _batcher: Batcher;
  declare _batch: Batch;

  private turned: Matrix | null = null;
  private bgr = WHITE;

  constructor(private readonly view: ViewContainer) {
    this.transform = view.groupTransform;
  }

  setTexture(region: TextureRegion, color = WHITE): void {
    this.texture = region.asTexture;
    this.tint = color;
  }

  set tint(color: Color) {
    this.bgr = ((color & 0xff) << 16) | (color & 0xff00) | (color >> 16);
  }

  /** Lays the colour over the picture's own colours, so that it is visible on dark pictures, too. */
  overlay(color: Color): void {
    this.tint = color;
    this.roundPixels = (color === WHITE ? 0 : OVERLAY) as 0;
  }

  setBounds(left: number, top: number, right: number, bottom: number): void {
    const { bounds } = this;
    bounds.minX = left;
    bounds.minY = top;
    bounds.maxX = right;
    bounds.maxY = bottom;
  }

  /** A transform of its own within the node, for quads that are rotated or scaled. */
  get ownTransform(): Matrix {
    if (!this.turned) {
      this.turned = new Matrix();
      this.transform = new Matrix();
    }
    return this.turned;
  }

  /** Updates the quad's own transform after its node has moved, before the batch reads the corners. */
  updateTransform(): void {
    if (this.turned) this.transform.appendFrom(this.turned, this.view.groupTransform);
  }

  /** Alpha, blue, green and red, as the PixiJS batch expects it. */
  get color(): number {
    return this.bgr + ((this.view.groupAlpha * this.alpha * 255) << 24);
  }
}
