import { ScrollView } from '../../engine/controls/scroll-view.ts';
import { Layout } from '../../engine/layout/layout.ts';
import { Component } from '../../engine/node/component.ts';
import { registerComponent } from '../../engine/node/registry.ts';

/** Centres the content of a scroll view while it is smaller than the view. The content needs a layout. */
export class ExtendScroll extends Component {
  static override readonly saved = ['scrollView'];

  /** By default the scroll view on the same node. */
  scrollView: ScrollView | null = null;

  override onLoad(): void {
    this.scrollView ??= this.node.getComponent(ScrollView);
    this.scrollView?.content?.on('child-added', this.centerContent, this);
    this.centerContent();
  }

  override onDestroy(): void {
    this.scrollView?.content?.off('child-added', this.centerContent, this);
  }

  centerContent(): void {
    const { scrollView } = this;
    const content = scrollView?.content;
    const view = content?.parent;
    if (!scrollView || !view) return;
    content.getComponent(Layout)?.updateLayout();
    const start = (length: number, room: number) => Math.min(0, (length - room) / 2);
    if (scrollView.horizontal) scrollView.offsetX = start(content.width, view.width);
    if (scrollView.vertical) scrollView.offsetY = start(content.height, view.height);
  }
}

registerComponent('ExtendScroll', ExtendScroll);
