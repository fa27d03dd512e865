import { clone } from '../../engine/assets/instantiate.ts';
import { Button } from '../../engine/controls/button.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import { onClick } from '../nodes/clicks.ts';
import { BaseComponent } from '../view/base-component.ts';

/** One tab. Derived classes override `Fresh` to show whether it is selected. */
export class TapGroupItemBase extends BaseComponent {
  static override readonly saved: readonly string[] = ['button'];

  /** By default the button on the same node. */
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

/** A bar of tabs, one of which is selected. */
export class TapGroup extends BaseComponent {
  static override readonly saved = ['template', 'items'];

  /** The tab from which further ones are copied. */
  template: TapGroupItemBase | null = null;
  items: TapGroupItemBase[] = [];
  selected = -1;
  /** The tabs' buttons have their callbacks. */
  Inited = false;
  /** Called with the index of a tapped tab, even if it is selected already. */
  OnClick: ((index: number) => void) | null = null;

  override onDestroy(): void {
    super.onDestroy();
    this.OnClick = null;
    this.items = [];
  }

  /** Selects a tab as a tap would, calling `OnClick`. */
  SetTags(index: number): void {
    if (!this.Inited) this.Restart();
    this.SetShowIndex(index);
    this.OnClick?.(index);
  }

  /** Selects a tab without calling `OnClick`. */
  SetShowIndex(index: number): void {
    this.selected = index;
    this.Fresh();
  }

  /** Shows this many tabs, and creates missing ones. */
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

  /** Binds the buttons again, for a screen that has changed the tabs itself. */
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

  // Not called in this client

  Add(item: TapGroupItemBase): void {
    this.items.push(item);
  }

  this(index: number): TapGroupItemBase | undefined {
    return this.items[index];
  }
}

registerComponent('TapGroupItemBase', TapGroupItemBase);
registerComponent('TapGroup', TapGroup);
