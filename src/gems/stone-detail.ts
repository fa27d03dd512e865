import {
  Event_Name_UI,
  EventManager,
  EventType,
  type Node,
  Screen,
  TimeUtil,
  type UIViewBase,
} from '../ui/index.ts';

/** Tells of the gem or rune that is selected in a list, in a place beside it. Between two looks it is hidden. */
export class StoneDetail<V extends UIViewBase> extends Screen<V> {
  protected override layer(root: Node): Node {
    return root;
  }

  /** Again, for another one. */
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

  /** The guide, which has led the finger here, hears of the tap before the screen goes. */
  protected deselectAfterTap(): void {
    TimeUtil.setTimeout(0, () => this.deselect(), this.ui.node);
  }
}
