import { type Matrix, ViewContainer } from 'pixi.js';
import type { Node } from '../node/node.ts';
import { RADIANS } from '../node/transform.ts';
import { Interpolation } from './interpolation.ts';
import type { Painter } from './painter.ts';
import { painterFor } from './painters.ts';
import type { QuadView } from './quad-pipe.ts';

/** The display object of one node. Its painters draw the node's visible components. */
export class NodeView extends ViewContainer implements QuadView {
  override readonly renderPipeId = 'quads';
  readonly batched = true;
  quadsInBatch = 0;
  readonly painters: Painter[] = [];
  /** Drawn between its node's previous position and the current one. */
  isInterpolating = false;
  /** Number of the drawing's frame in which the node last moved. */
  lastMovedFrame = 0;
  private interpolation: Interpolation | null = null;

  constructor(readonly node: Node) {
    super({});
    this.allowChildren = true;
  }

  override updateLocalTransform(): void {
    if (this.isInterpolating) this.interpolation!.writeTo(this.localTransform);
    else this.writeTransform(this.localTransform);
  }

  /** Writes the node's transform, with y pointing down, directly into the matrix. */
  private writeTransform(matrix: Matrix): void {
    const { node } = this;
    const { scaleX, scaleY, angle } = node;
    matrix.tx = node.x;
    matrix.ty = -node.y;
    if (angle === 0) {
      matrix.a = scaleX;
      matrix.b = matrix.c = 0;
      matrix.d = scaleY;
      return;
    }
    const cos = Math.cos(angle * RADIANS);
    const sin = Math.sin(angle * RADIANS);
    matrix.a = cos * scaleX;
    matrix.b = -sin * scaleX;
    matrix.c = sin * scaleY;
    matrix.d = cos * scaleY;
  }

  placeChanged(): void {
    this._onUpdate();
  }

  /** Starts or continues the interpolation to the node's new position, unless the node has jumped there. */
  moveSmoothly(frame: number): void {
    this.interpolation ??= new Interpolation();
    if (!this.isInterpolating) this.interpolation.start(this.localTransform);
    this.writeTransform(this.localTransform);
    this.isInterpolating = this.interpolation.moveTo(this.localTransform);
    this.lastMovedFrame = frame;
  }

  endInterpolation(): void {
    this.isInterpolating = false;
    this.placeChanged();
  }

  updateVisibility(): void {
    const { active, opacity } = this.node;
    this.alpha = opacity / 255;
    this.visible = active && opacity > 0;
  }

  repaint(): void {
    this.updatePainters();
    for (const painter of this.painters) painter.paint();
    this.onViewUpdate();
  }

  /** Keeps one painter for each visible component, in the order of the components. */
  private updatePainters(): void {
    const { painters } = this;
    let count = 0;
    for (const component of this.node.components) {
      const type = component.enabled ? painterFor(component) : null;
      if (!type) continue;
      const painter = painters[count];
      if (painter?.component !== component || painter.constructor !== type) {
        painters.splice(count, 0, new type(component, this));
      }
      count++;
    }
    if (count === painters.length) return;
    for (const painter of painters.splice(count)) painter.release();
  }

  override destroy(): void {
    for (const painter of this.painters) painter.release();
    this.painters.length = 0;
    this.node.drawn = null;
    super.destroy({ children: true });
  }

  /** PixiJS's bounds aren't used: nodes know their sizes. */
  protected override updateBounds(): void {}
}
