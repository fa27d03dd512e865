import type { Touch } from '../input/touch.ts';
import { Component } from '../node/component.ts';
import type { Node } from '../node/node.ts';
import { registerComponent } from '../node/registry.ts';
import { Button } from './button.ts';

/**
 * A button that is on or off. A click switches it first and then calls the click events; setting `isChecked` calls
 * none.
 */
export class Toggle extends Button {
  static override readonly saved = [...Button.saved, 'mark', 'isChecked'];

  /** Visible while the toggle is on. */
  mark: Node | null = null;
  private isOn = false;

  override onLoad(): void {
    this.show();
  }

  get isChecked(): boolean {
    return this.isOn;
  }
  set isChecked(value: boolean) {
    this.isOn = value;
    this.show();
    if (!value || !this.group) return;
    for (const node of this.group.node.children) {
      const other = node.getComponent(Toggle);
      if (other && other !== this) other.isChecked = false;
    }
  }

  protected override click(touch: Touch): void {
    if (this.isOn && this.group) return;
    this.isChecked = !this.isOn;
    super.click(touch);
  }

  private get group(): ToggleGroup | null {
    return this.node.parent?.getComponent(ToggleGroup) ?? null;
  }

  private show(): void {
    if (this.mark) this.mark.active = this.isOn;
  }
}

/** Allows only one of the toggles among its node's children to be on. */
export class ToggleGroup extends Component {}

registerComponent('Toggle', Toggle);
registerComponent('ToggleGroup', ToggleGroup);
