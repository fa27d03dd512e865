import type { Node } from '../../../engine/node/node.ts';

/** Seconds between two updates of the drawing order. */
const DEPTH_TIME = 0.2;

/** Draws fighters that stand lower on the screen in front of others. */
export class BattleDepthMgr {
  private time = DEPTH_TIME;

  constructor(private readonly area: Node) {}

  update(seconds: number): void {
    this.time += seconds;
    if (this.time < DEPTH_TIME) return;
    this.time = 0;
    this.refreshDepth();
  }

  /** Only sorts if the order has changed, as sorting makes all children be drawn again. */
  private refreshDepth(): void {
    const { children } = this.area;
    const isSorted = children.every((child, i) => i === 0 || children[i - 1]!.y >= child.y);
    if (!isSorted) this.area.sortChildren((a, b) => b.y - a.y);
  }
}
