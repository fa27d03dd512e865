import { type Tween, tween } from '../../../engine/clock/tween.ts';
import type { Node } from '../../../engine/node/node.ts';
import { madeOf } from '../../../ui/view/parts.ts';
import { CardFigure } from './card-figure.ts';

export type Point = readonly [x: number, y: number];

/** Walking speed in units per second. */
const SPEED = 260;

/** A figure that walks or climbs along the paths of a place. */
export class Walker extends madeOf({ figure: CardFigure }) {
  private way: Tween<Node> | null = null;

  get isWalking(): boolean {
    return this.way?.isRunning ?? false;
  }

  Show(cardId: number): void {
    this.ui.figure.Show(cardId);
  }

  /** Moves the figure without an animation. */
  StandAt([x, y]: Point): void {
    if (this.isWalking) this.ui.figure.Loop('idle');
    this.way?.stop();
    this.node.setPosition(x, y);
  }

  /** Walks from the present position through the points of `path`, at a constant speed. */
  Go(path: readonly Point[], done?: () => void, speed = SPEED): void {
    const { node, ui } = this;
    this.way?.stop();
    ui.figure.Loop('walk');
    let [x, y] = [node.x, node.y];
    const way = tween(node);
    for (const [nextX, nextY] of path) {
      way.to(Math.hypot(nextX - x, nextY - y) / speed, { x: nextX, y: nextY });
      [x, y] = [nextX, nextY];
    }
    this.way = way
      .call(() => {
        ui.figure.Loop('idle');
        done?.();
      })
      .start();
  }
}
