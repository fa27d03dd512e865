import { clone } from '../../engine/assets/instantiate.ts';
import { Button } from '../../engine/controls/button.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import { onClick } from '../nodes/clicks.ts';
import { BaseComponent } from '../view/base-component.ts';

/** One tab. What derives from it shows whether it is chosen. */
export class TapGroupItemBase extends BaseComponent {
  static override readonly saved: readonly string[] = ['button'];

  /** The node's own one unless the view names another. */
  button: Button | null = null;

  override onLoad(): void {
    super.onLoad();
    if (this.button) return;
    this.button = this.node.getComponent(Button);
    this.OnInit();
  }

  OnInit(): void {}
  Fresh(_isSelected: boolean): void {}
}

/** A bar of tabs, of which one is chosen. */
export class TapGroup extends BaseComponent {
  static override readonly saved = ['template', 'items'];

  /** What further tabs are copies of. */
  template: TapGroupItemBase | null = null;
  items: TapGroupItemBase[] = [];
  selected = -1;
  /** Taps are heard. */
  Inited = false;
  /** Gets the tab that was tapped, also when it was chosen already. */
  OnClick: ((index: number) => void) | null = null;

  override onDestroy(): void {
    super.onDestroy();
    this.OnClick = null;
    this.items = [];
  }

  /** Chooses a tab as a tap does. */
  SetTags(index: number): void {
    if (!this.Inited) this.Restart();
    this.SetShowIndex(index);
    this.OnClick?.(index);
  }

  /** Marks a tab without telling the screen. */
  SetShowIndex(index: number): void {
    this.selected = index;
    this.Fresh();
  }

  /** Shows as many tabs, making those that are missing. */
  SetCount(count: number): void {
    const { items, template, node } = this;
    while (template && items.length < count) {
      const tab = clone(template.node);
      tab.setPosition(0, 0);
      node.addChild(tab);
      items.push(tab.getComponent(TapGroupItemBase)!);
    }
    items.forEach((item, index) => {
      item.node.active = index < count;
    });
    this.Restart();
  }

  Add(item: TapGroupItemBase): void {
    this.items.push(item);
  }

  /** For a screen that has changed the tabs by itself. */
  Restart(): void {
    this.Inited = true;
    for (const item of this.items) onClick(item.node, () => this.SetTags(this.items.indexOf(item)));
    this.Fresh();
  }

  Fresh(): void {
    this.items.forEach((item, index) => {
      item.Fresh(index === this.selected);
    });
  }

  this(index: number): TapGroupItemBase | undefined {
    return this.items[index];
  }
}

registerComponent('TapGroupItemBase', TapGroupItemBase);
registerComponent('TapGroup', TapGroup);
