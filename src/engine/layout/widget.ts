import { Component } from '../node/component.ts';
import type { Node } from '../node/node.ts';
import { registerComponent } from '../node/registry.ts';

/** In design units, or as a share of the parent's size: "10%". */
export type Distance = number | `${number}%`;

/**
 * Keeps its node's edges at given distances from those of the parent. A node with two opposite distances is
 * stretched. Realigns when the parent's size or its own changes; between such changes the node may be moved freely.
 * The node's scale is ignored. Call `updateAlignment` after changing a distance in code.
 */
export class Widget extends Component {
  static override readonly saved = ['left', 'right', 'top', 'bottom', 'centerX', 'centerY'];

  left: Distance | null = null;
  right: Distance | null = null;
  top: Distance | null = null;
  bottom: Distance | null = null;
  /** Distance from the parent's centre to the node's own, to the right. */
  centerX: Distance | null = null;
  /** Distance from the parent's centre to the node's own, upwards. */
  centerY: Distance | null = null;
  private followed: Node | null = null;

  override onEnable(): void {
    this.node.on('size-changed', this.updateAlignment, this);
    this.node.on('parent-changed', this.follow, this);
    this.follow();
  }

  override onDisable(): void {
    this.followed?.off('size-changed', this.updateAlignment, this);
    this.node.off('size-changed', this.updateAlignment, this);
    this.node.off('parent-changed', this.follow, this);
  }

  private follow(): void {
    this.followed?.off('size-changed', this.updateAlignment, this);
    this.followed = this.node.parent;
    this.followed?.on('size-changed', this.updateAlignment, this);
    this.updateAlignment();
  }

  updateAlignment(): void {
    const { node } = this;
    const { parent } = node;
    if (!parent) return;
    const x = hold([this.left, this.right, this.centerX], node.width, parent.width);
    const y = hold([this.bottom, this.top, this.centerY], node.height, parent.height);
    if (x) node.x = x.start + x.size * node.anchorX - parent.width * parent.anchorX;
    if (y) node.y = y.start + y.size * node.anchorY - parent.height * parent.anchorY;
    // Set the size last: its listeners may resize the parent, which aligns the node again.
    node.setSize(x?.size ?? node.width, y?.size ?? node.height);
  }
}

type Held = readonly [low: Distance | null, high: Distance | null, center: Distance | null];

/** Position and size along one axis, relative to the parent's low edge; null if no distance is set. */
function hold(
  [low, high, center]: Held,
  size: number,
  outer: number,
): { start: number; size: number } | null {
  const units = (distance: Distance) =>
    typeof distance === 'number' ? distance : (Number.parseFloat(distance) / 100) * outer;
  if (low !== null && high !== null) {
    return { start: units(low), size: Math.max(0, outer - units(low) - units(high)) };
  }
  if (low !== null) return { start: units(low), size };
  if (high !== null) return { start: outer - units(high) - size, size };
  if (center !== null) return { start: (outer - size) / 2 + units(center), size };
  return null;
}

registerComponent('Widget', Widget);
