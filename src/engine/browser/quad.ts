import {
  type Batch,
  type Batcher,
  type DefaultBatchableQuadElement,
  Matrix,
  type ViewContainer,
} from 'pixi.js';
import { type Color, WHITE } from '../look/color.ts';
import { type Piece, white } from './piece.ts';
import { SOAKED } from './soak.ts';

/** One rectangle that a node shows. Everything on the screen is made of these. */
export class Quad implements DefaultBatchableQuadElement {
  readonly batcherName = 'default';
  readonly topology = 'triangle-list';
  readonly blendMode = 'normal';
  readonly packAsQuad = true;
  readonly attributeSize = 4;
  readonly indexSize = 6;
  /** Keeps its corners on whole pixels, as small text needs to be sharp. */
  roundPixels: 0 | 1 = 0;
  /** Counted from the node's anchor, y down as the screen has it. */
  readonly bounds = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  texture = white.asTexture;
  transform: Matrix;
  alpha = 1;

  // Where the batch has put it.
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

  show(piece: Piece, color = WHITE): void {
    this.texture = piece.asTexture;
    this.tint = color;
  }

  set tint(color: Color) {
    this.bgr = ((color & 0xff) << 16) | (color & 0xff00) | (color >> 16);
  }

  /** The colour lies over the picture's own, so that it shows on any. */
  soak(color: Color): void {
    this.tint = color;
    this.roundPixels = (color === WHITE ? 0 : SOAKED) as 0;
  }

  lie(left: number, top: number, right: number, bottom: number): void {
    const { bounds } = this;
    bounds.minX = left;
    bounds.minY = top;
    bounds.maxX = right;
    bounds.maxY = bottom;
  }

  /** A place of its own within the node, for those that don't lie straight in it. */
  get place(): Matrix {
    if (!this.turned) {
      this.turned = new Matrix();
      this.transform = new Matrix();
    }
    return this.turned;
  }

  /** To be called when the node has moved, before the batch takes its corners. */
  follow(): void {
    if (this.turned) this.transform.appendFrom(this.turned, this.view.groupTransform);
  }

  /** As the batch wants it: alpha, blue, green, red. */
  get color(): number {
    return this.bgr + ((this.view.groupAlpha * this.alpha * 255) << 24);
  }
}
