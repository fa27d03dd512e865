import { type Tween, tween } from '../../../engine/clock/tween.ts';
import { Skeleton } from '../../../engine/motion/skeleton.ts';
import type { Node } from '../../../engine/node/node.ts';
import { CardFigure } from './card-figure.ts';

export type Point = readonly [x: number, y: number];

/** Units a second. */
const SPEED = 260;

/** One of the cast who walks or climbs along a path of the place. */
export class Walker extends CardFigure {
  private way: Tween<Node> | null = null;

  static override make(node: Node): Walker {
    return new Walker(node);
  }

  /** Stands there at once. */
  StandAt([x, y]: Point): void {
    this.way?.stop();
    this.node.setPosition(x, y);
  }

  /** From where it stands, point by point, always at the same speed. */
  Go(path: readonly Point[], done?: () => void): void {
    const { node } = this;
    this.way?.stop();
    this.loop('walk');
    let [x, y] = [node.x, node.y];
    const way = tween(node);
    for (const [nextX, nextY] of path) {
      way.to(Math.hypot(nextX - x, nextY - y) / SPEED, { x: nextX, y: nextY });
      [x, y] = [nextX, nextY];
    }
    this.way = way
      .call(() => {
        this.loop('idle');
        done?.();
      })
      .start();
  }

  private loop(animation: string): void {
    const skeleton = this.node.getComponentsInChildren(Skeleton)[0];
    if (skeleton?.figure) skeleton.setAnimation(0, animation, true);
  }
}
