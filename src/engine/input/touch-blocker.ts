import { Component } from '../node/component.ts';
import { registerComponent } from '../node/registry.ts';
import type { Touch } from './touch.ts';

/** Takes all touches on its node's box, so that nothing behind it can be pressed. */
export class TouchBlocker extends Component {
  override onEnable(): void {
    this.node.on('touch-start', this.swallow, this);
  }

  override onDisable(): void {
    this.node.off('touch-start', this.swallow, this);
  }

  private swallow(touch: Touch): void {
    touch.stop();
  }
}

registerComponent('TouchBlocker', TouchBlocker);
