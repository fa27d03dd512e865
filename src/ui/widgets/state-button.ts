import { Button } from '../../engine/controls/button.ts';
import { at, madeOf } from '../view/parts.ts';
import { ImageChange } from './image-change.ts';
import { TextChange } from './text-change.ts';

/** A button with two looks, the second for when there is nothing left for it to do. */
export class StateButton extends madeOf({
  button: at('', Button),
  picture: at('', ImageChange),
  text: at('', TextChange),
}) {
  private state = 0;

  Show(text: string, isUsable = true): void {
    this.look(text, isUsable ? 0 : 1);
    this.ui.button.interactable = isUsable;
  }

  /** The second look for something that can still be pressed, such as the way to take off what is worn. */
  ShowSecond(text: string): void {
    this.look(text, 1);
    this.ui.button.interactable = true;
  }

  private look(text: string, state: number): void {
    // Whoever taps twice to put something on would take it off again.
    if (state !== this.state) this.ui.button.changeMeaning();
    this.state = state;
    this.ui.picture.ShowImage(state);
    this.ui.text.ChangeStatus(state);
    if (this.ui.text.text) this.ui.text.text.text = text;
  }
}
