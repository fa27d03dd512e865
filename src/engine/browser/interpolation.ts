import { Matrix } from 'pixi.js';
import { interpolation } from './frames.ts';

/**
 * Design units. A node that moves further in one frame has jumped and isn't interpolated; the fastest bullets move
 * 30.
 */
const LONGEST_MOVE = 80;

/** Interpolates a node's transform between its last two game frames. */
export class Interpolation {
  private readonly from = new Matrix();
  private readonly to = new Matrix();

  start(place: Matrix): void {
    this.to.copyFrom(place);
  }

  /** Sets a new target. Returns false if the distance or the rotation is too large for a movement. */
  moveTo(place: Matrix): boolean {
    const { from, to } = this;
    from.copyFrom(to);
    to.copyFrom(place);
    const isNear = Math.abs(to.tx - from.tx) + Math.abs(to.ty - from.ty) < LONGEST_MOVE;
    return isNear && from.a * to.a + from.b * to.b >= 0;
  }

  /** Writes the transform for the current `interpolation.share`. */
  writeTo(matrix: Matrix): void {
    const { from, to } = this;
    const { share } = interpolation;
    matrix.a = from.a + (to.a - from.a) * share;
    matrix.b = from.b + (to.b - from.b) * share;
    matrix.c = from.c + (to.c - from.c) * share;
    matrix.d = from.d + (to.d - from.d) * share;
    matrix.tx = from.tx + (to.tx - from.tx) * share;
    matrix.ty = from.ty + (to.ty - from.ty) * share;
  }
}
