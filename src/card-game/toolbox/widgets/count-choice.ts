/*
 * Lets a player step a number up or down by 1 or 10, or jump to the maximum. The buttons all go
 * through `choose`, which limits the number, writes the label, greys out the buttons that can't
 * move it further and reports the result. `Show` comes first, since it attaches the handlers and
 * sets the maximum.
 */
import { Button } from '../../../engine/controls/button.ts';
import { Sprite } from '../../../engine/look/sprite.ts';
import { Label } from '../../../engine/text/label.ts';
import { onClick } from '../../../ui/nodes/clicks.ts';
import { onHold } from '../../../ui/nodes/hold.ts';
import { madeOf } from '../../../ui/view/parts.ts';

/** Chooses a count from 1 to a maximum, with buttons. */
export class CountChoice extends madeOf({
  btnLess10: Button,
  btnLess: Button,
  count: Label,
  btnMore: Button,
  btnMore10: Button,
  btnMost: Button,
}) {
  count = 1;
  private most = 1;
  private onChange: ((count: number) => void) | null = null;

  /** `onChange` is also called for the initial count. */
  Show(most: number, onChange?: (count: number) => void): void {
    const { ui } = this;
    // Null only before the first `Show`, as a missing callback becomes an empty function below. So
    // the handlers are attached once.
    if (!this.onChange) {
      onHold(ui.btnLess10, () => this.choose(this.count - 10));
      onHold(ui.btnLess, () => this.choose(this.count - 1));
      onHold(ui.btnMore, () => this.choose(this.count + 1));
      onHold(ui.btnMore10, () => this.choose(this.count + 10));
      onClick(ui.btnMost, () => this.choose(this.most));
    }
    this.most = Math.max(1, most);
    this.onChange = onChange ?? (() => {});
    // Keeps the earlier choice if it still fits: 8 becomes 5 when the new maximum is 5.
    this.choose(Math.min(this.count, this.most));
  }

  private choose(count: number): void {
    const { ui, most } = this;
    // Steps of 10 end at the limits: with a maximum of 15, 8 + 10 gives 15 and 8 - 10 gives 1.
    this.count = Math.min(most, Math.max(1, count));
    ui.count.text = `${this.count}/${most}`;
    for (const [button, isUsable] of [
      [ui.btnLess10, this.count > 1],
      [ui.btnLess, this.count > 1],
      [ui.btnMore, this.count < most],
      [ui.btnMore10, this.count < most],
      [ui.btnMost, this.count < most],
    ] as const) {
      button.interactable = isUsable;
      button.node.getComponent(Sprite)!.isGrey = !isUsable;
    }
    this.onChange?.(this.count);
  }
}
