import type { Node } from '../../../engine/node/node.ts';

/** Seconds between two looks at who stands before whom. */
const DEPTH_TIME = 0.2;

/** Whoever stands lower is drawn in front. */
export class BattleDepthMgr {
  private time = DEPTH_TIME;

  constructor(private readonly area: Node) {}

  update(seconds: number): void {
    this.time += seconds;
    if (this.time < DEPTH_TIME) return;
    this.time = 0;
    this.refreshDepth();
  }

  /** Only when somebody has passed another: the drawing begins anew with each order. */
  private refreshDepth(): void {
    const { children } = this.area;
    const isSorted = children.every((child, i) => i === 0 || children[i - 1]!.y >= child.y);
    if (!isSorted) this.area.sortChildren((a, b) => b.y - a.y);
  }
}
