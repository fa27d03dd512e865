import { List } from '../../engine/controls/list.ts';
import { Component } from '../../engine/node/component.ts';
import { Node } from '../../engine/node/node.ts';
import { registerComponent } from '../../engine/node/registry.ts';

/** Gives the list on its node as many columns as fit into its width. The number in the view is the minimum. */
export class FitColumns extends Component {
  private minimum = 1;

  override onLoad(): void {
    this.minimum = this.node.getComponent(List)?.columns ?? 1;
  }

  override onEnable(): void {
    this.node.on('size-changed', this.fit, this);
    this.fit();
  }

  override onDisable(): void {
    this.node.off('size-changed', this.fit, this);
  }

  private fit(): void {
    const list = this.node.getComponent(List);
    if (!(list?.template instanceof Node)) return;
    const { template, spacingX } = list;
    const fitting = Math.floor((this.node.width + spacingX) / (template.width + spacingX));
    const columns = Math.max(this.minimum, fitting);
    if (columns === list.columns) return;
    list.columns = columns;
    list.updateAll();
  }
}

registerComponent('FitColumns', FitColumns);
