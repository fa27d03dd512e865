import type { Sprite } from '../look/sprite.ts';
import { Component } from '../node/component.ts';
import { registerComponent } from '../node/registry.ts';

/** Shows a share from 0 to 1. A sprite with a fill mode is filled; any other sprite is stretched. */
export class ProgressBar extends Component {
  static override readonly saved = ['bar', 'direction', 'totalLength', 'progress'];

  bar: Sprite | null = null;
  direction: 'horizontal' | 'vertical' = 'horizontal';
  /** Length of a full bar if it is stretched; 0 for the length of this node. */
  totalLength = 0;
  private share = 0;

  override onLoad(): void {
    this.show();
  }

  get progress(): number {
    return this.share;
  }
  set progress(value: number) {
    this.share = toShare(value);
    this.show();
  }

  private show(): void {
    const { bar, node, share } = this;
    if (!bar) return;
    if (bar.mode === 'bar' || bar.mode === 'column' || bar.mode === 'radial') bar.share = share;
    else if (this.direction === 'vertical') bar.node.height = (this.totalLength || node.height) * share;
    else bar.node.width = (this.totalLength || node.width) * share;
  }
}

/** Limits a value to 0–1. NaN, such as 0 / 0, becomes 0. */
export function toShare(value: number): number {
  return value > 0 ? Math.min(1, value) : 0;
}

registerComponent('ProgressBar', ProgressBar);
