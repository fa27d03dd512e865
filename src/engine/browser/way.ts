import { Matrix } from 'pixi.js';
import { seen } from './frames.ts';

/** Units. Whoever comes further in one frame has jumped there: the fastest shots make 30 of them. */
const LEAP = 80;

/** From where the frame before had a node to where the last one has it. */
export class Way {
  private readonly from = new Matrix();
  private readonly to = new Matrix();

  begin(place: Matrix): void {
    this.to.copyFrom(place);
  }

  /** From the end to that place; false when nobody goes so far, or turns so quickly. */
  goOn(place: Matrix): boolean {
    const { from, to } = this;
    from.copyFrom(to);
    to.copyFrom(place);
    const isNear = Math.abs(to.tx - from.tx) + Math.abs(to.ty - from.ty) < LEAP;
    return isNear && from.a * to.a + from.b * to.b >= 0;
  }

  /** The place that is seen now. */
  layInto(matrix: Matrix): void {
    const { from, to } = this;
    const { share } = seen;
    matrix.a = from.a + (to.a - from.a) * share;
    matrix.b = from.b + (to.b - from.b) * share;
    matrix.c = from.c + (to.c - from.c) * share;
    matrix.d = from.d + (to.d - from.d) * share;
    matrix.tx = from.tx + (to.tx - from.tx) * share;
    matrix.ty = from.ty + (to.ty - from.ty) * share;
  }
}
