import { Component } from '../node/component.ts';
import type { Node } from '../node/node.ts';
import { registerComponent } from '../node/registry.ts';

/** In units, or as a share of the parent's size: "10%". */
export type Distance = number | `${number}%`;

/**
 * Holds its node's edges at a distance inside those of the parent. Held on both sides, the node is stretched.
 * It follows the parent's size and its own; between two changes of those the node may be moved freely. Its
 * scale doesn't count. Options that are changed in code need an `updateAlignment`.
 */
export class Widget extends Component {
  static override readonly saved = ['left', 'right', 'top', 'bottom', 'centerX', 'centerY'];

  left: Distance | null = null;
  right: Distance | null = null;
  top: Distance | null = null;
  bottom: Distance | null = null;
  /** From the parent's middle to the node's own, to the right. */
  centerX: Distance | null = null;
  /** The same, upwards. */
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
    node.setSize(x?.size ?? node.width, y?.size ?? node.height);
    if (x) node.x = x.start + x.size * node.anchorX - parent.width * parent.anchorX;
    if (y) node.y = y.start + y.size * node.anchorY - parent.height * parent.anchorY;
  }
}

type Held = readonly [low: Distance | null, high: Distance | null, center: Distance | null];

/** Along one axis: where a node starts inside the outer one and how long it is; nothing when it isn't held. */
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
