import { type Tween, tween } from '../../../engine/clock/tween.ts';
import type { Point } from '../../../engine/node/matrix.ts';
import type { Node } from '../../../engine/node/node.ts';

/** Moves a fighter's carrier node, and turns and scales its figure. */
export class SpineMove {
  /** 1 faces right, -1 left. */
  facing = 1;
  private times = 1;
  /** -1 mirrors the figure. */
  private flip = 1;
  private way: Tween<Node> | null = null;

  constructor(
    private readonly carrier: Node,
    private readonly figure: Node | null,
    /** The figure's usual scale. */
    private readonly scale: number,
    /** The side to which the figure looks unless it is mirrored. */
    private readonly side: 1 | -1,
  ) {}

  Move(to: Point, seconds: number, face: boolean, onReached: () => void): void {
    if (face) this.turnTo(to);
    this.way?.stop();
    this.way = tween(this.carrier).to(seconds, { x: to.x, y: to.y }, 'quadOut').call(onReached).start();
  }

  Teleport(to: Point, face: boolean): void {
    if (face) this.turnTo(to);
    this.way?.stop();
    this.carrier.setPosition(to.x, to.y);
  }

  private turnTo({ x, y }: Point): void {
    this.Forward({ x: x - this.carrier.x, y: y - this.carrier.y });
  }

  /** Turns towards a direction. Straight up and down count as right, and leave the figure as it is drawn. */
  Forward({ x }: Point): void {
    this.facing = x < -1 ? -1 : 1;
    this.flip = Math.abs(x) > 1 ? this.facing * this.side : 1;
    this.size = this.times;
  }

  /** Scale of the figure relative to its usual size. */
  get size(): number {
    return this.times;
  }
  set size(value: number) {
    this.times = value;
    const scale = value * this.scale;
    this.figure?.setScale(scale * this.flip, scale);
  }
}
