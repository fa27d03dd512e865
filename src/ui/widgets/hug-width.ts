import { ScrollView } from '../../engine/controls/scroll-view.ts';
import { Component } from '../../engine/node/component.ts';
import type { Node } from '../../engine/node/node.ts';
import { registerComponent } from '../../engine/node/registry.ts';

/**
 * Makes the sideways scroll view on its node only as wide as its content, so that a short row can stand in the middle.
 * A longer one fills the parent up to `margin` on both sides.
 */
export class HugWidth extends Component {
  static override readonly saved = ['margin'];

  margin = 0;

  private outer: Node | null = null;

  override onEnable(): void {
    this.outer = this.node.parent;
    this.outer?.on('size-changed', this.fit, this);
    this.content?.on('size-changed', this.fit, this);
    this.fit();
  }

  override onDisable(): void {
    this.outer?.off('size-changed', this.fit, this);
    this.content?.off('size-changed', this.fit, this);
  }

  private get content(): Node | null {
    return this.node.getComponent(ScrollView)?.content ?? null;
  }

  private fit(): void {
    const room = (this.outer?.width ?? 0) - 2 * this.margin;
    // An empty list needs a window for its first cells
    this.node.width = Math.min(room, this.content?.width || room);
  }
}

registerComponent('HugWidth', HugWidth);
