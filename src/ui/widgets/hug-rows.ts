import { ScrollView } from '../../engine/controls/scroll-view.ts';
import { Component } from '../../engine/node/component.ts';
import { registerComponent } from '../../engine/node/registry.ts';

/** Makes the scroll view on its node only as high as its content. The height in the view is the maximum. */
export class HugRows extends Component {
  static override readonly saved = ['minimum'];

  /** Height that remains without content, for example for a text that says so. */
  minimum = 0;

  private maximum = 0;

  override onLoad(): void {
    this.maximum = this.node.height;
  }

  override onEnable(): void {
    this.node.getComponent(ScrollView)?.content?.on('size-changed', this.fit, this);
    this.fit();
  }

  override onDisable(): void {
    this.node.getComponent(ScrollView)?.content?.off('size-changed', this.fit, this);
  }

  private fit(): void {
    const content = this.node.getComponent(ScrollView)?.content;
    if (content) this.node.height = Math.min(this.maximum, Math.max(this.minimum, content.height));
  }
}

registerComponent('HugRows', HugRows);
