import {
  Button,
  CanShowPopup,
  Label,
  onClick,
  registerController,
  Toggle,
  withView,
} from '../../../ui/index.ts';
import { APP } from '../../ground/app.ts';
import { cardView } from '../../ground/views.ts';

/** A question with a "don't ask again today" box. */
export class SkippableQuestion extends withView({
  name: 'UIDialogCanSkip',
  load: cardView('toolbox/UIDialogCanSkip'),
  layer: 3,
  pop: 'content',
  back: ['mask', 'content/btnCancel'],
  ui: { text: Label, notToday: Toggle, btnOK: Button },
}) {}

class BIZDialogCanSkip extends SkippableQuestion {
  override OnOpen(text: string, done: (notToday: boolean) => void): void {
    const { ui } = this;
    ui.text.text = text;
    onClick(ui.btnOK, () => {
      this.Leave();
      done(ui.notToday.isChecked);
    });
  }
}
registerController('BIZDialogCanSkip', BIZDialogCanSkip);

const markOf = (key: string) => `skip_${APP.DATA.Role.id}_${key}`;

/**
 * Asks a question that the player can skip for the rest of the day. `key` is stored on the device for each question.
 */
export const DialogCanSkip = {
  ShowMsg(key: string, text: string, onConfirm: () => void): void {
    if (!CanShowPopup(markOf(key))) {
      onConfirm();
      return;
    }
    APP.BIZ.Additive('BIZDialogCanSkip', text, (notToday) => {
      if (notToday) APP.PlayerPrefsManager.SetInt(markOf(key), APP.TIME.Now());
      onConfirm();
    });
  },

  /** Asks the question again from now on. */
  Remove(key: string): void {
    APP.PlayerPrefsManager.DeleteKey(markOf(key));
  },
};

Object.assign(APP, { DialogCanSkip });

declare module '../../ground/app.ts' {
  interface CardServices {
    DialogCanSkip: typeof DialogCanSkip;
  }
}

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZDialogCanSkip: BIZDialogCanSkip;
  }
}
