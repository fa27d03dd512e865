import { Button } from '../../engine/controls/button.ts';
import { at, madeOf } from '../view/parts.ts';
import { ImageChange } from './image-change.ts';
import { TextChange } from './text-change.ts';

/** A button with two looks. The second shows that there is nothing left to do. */
export class StateButton extends madeOf({
  button: at('', Button),
  picture: at('', ImageChange),
  text: at('', TextChange),
}) {
  private state = 0;

  Show(text: string, isUsable = true): void {
    this.setLook(text, isUsable ? 0 : 1);
    this.ui.button.interactable = isUsable;
  }

  /** Shows the second look on a button that still works, such as "take off". */
  ShowSecond(text: string): void {
    this.setLook(text, 1);
    this.ui.button.interactable = true;
  }

  private setLook(text: string, state: number): void {
    // Prevents a double tap from undoing what its first half has done.
    if (state !== this.state) this.ui.button.changeMeaning();
    this.state = state;
    this.ui.picture.ShowImage(state);
    this.ui.text.ChangeStatus(state);
    if (this.ui.text.text) this.ui.text.text.text = text;
  }
}
