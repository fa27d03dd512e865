import {
  Event_Name_UI,
  EventManager,
  EventType,
  type Node,
  Screen,
  TimeUtil,
  type UIViewBase,
} from '../ui/index.ts';

/** Details of the gem or rune selected in a list. Opened once, then shown and hidden. */
export class StoneDetail<V extends UIViewBase> extends Screen<V> {
  protected override layer(root: Node): Node {
    return root;
  }

  /** Shows the details again after `Hide`. */
  Show(): void {
    this.ui?.Show();
    EventManager.TriggerListener(EventType.OnBIZActive, this.Name);
  }

  Hide(): void {
    this.ui?.Hide();
    EventManager.TriggerListener(EventType.OnBIZPassive, this.Name);
  }

  protected deselect(): void {
    this.Hide();
    EventManager.TriggerListener(Event_Name_UI.Bag_Click_Item_Reset);
  }

  /** Waits until the tap is handled: the guide checks it before the screen hides. */
  protected deselectAfterTap(): void {
    TimeUtil.setTimeout(0, () => this.deselect(), this.ui.node);
  }
}
