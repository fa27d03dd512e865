import type { Touch } from '../input/touch.ts';
import { Component } from '../node/component.ts';
import type { Node } from '../node/node.ts';
import { registerComponent } from '../node/registry.ts';
import { ProgressBar, toShare } from './progress-bar.ts';

/**
 * A handle on a bar, from 0 (left) to 1 (right). Emits "slide" on its node, with itself as argument, when the player
 * moves it, but not when code sets `progress`. A progress bar on the same node shows the same value.
 */
export class Slider extends Component {
  static override readonly saved = ['handle', 'progress'];

  handle: Node | null = null;
  private share = 0;

  override onLoad(): void {
    this.show();
  }

  override onEnable(): void {
    for (const node of this.touched()) {
      node.on('touch-start', this.hold, this);
      node.on('touch-move', this.slide, this);
    }
  }

  override onDisable(): void {
    for (const node of this.touched()) {
      node.off('touch-start', this.hold, this);
      node.off('touch-move', this.slide, this);
    }
  }

  get progress(): number {
    return this.share;
  }
  set progress(value: number) {
    this.share = toShare(value);
    this.show();
  }

  private show(): void {
    if (this.handle) this.handle.x = (this.share - this.node.anchorX) * this.node.width;
    const bar = this.node.getComponent(ProgressBar);
    if (bar) bar.progress = this.share;
  }

  /** The handle needs its own listeners, because it extends beyond the ends of the bar. */
  private touched(): Node[] {
    return this.handle ? [this.node, this.handle] : [this.node];
  }

  private hold(touch: Touch): void {
    // Claims the touch, so that a list around the slider doesn't scroll with an unsteady finger.
    touch.claim(this.node);
    this.slide(touch);
  }

  private slide(touch: Touch): void {
    touch.stop();
    const { node, share } = this;
    this.progress = node.toLocal(touch.x, touch.y).x / node.width + node.anchorX;
    if (this.share !== share) node.emit('slide', this);
  }
}

registerComponent('Slider', Slider);
