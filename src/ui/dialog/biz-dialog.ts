import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Button } from '../../engine/controls/button.ts';
import { Label } from '../../engine/text/label.ts';
import { RichText } from '../../engine/text/rich-text.ts';
import { BIZBase } from '../controller/biz-base.ts';
import { guardStrayTaps, noteOpening } from '../controller/openings.ts';
import { registerController } from '../controller/registry.ts';
import { onClick } from '../nodes/clicks.ts';
import { watchTappedScreen } from '../toolbox/staying.ts';
import { textOf } from '../toolbox/texts.ts';
import { View, type ViewOf } from '../view/view.ts';

export enum ShowType {
  EnsureAndCancel = 0,
  OnlyEnsure = 1,
}

type Callback = (() => void) | null;

const CONFIRM = 10110; // 确定
const CANCEL = 10111; // 取消

const parts = {
  bgMask: Button,
  title: Label,
  txtContent: RichText,
  txtContentExtra: Label,
  btnEnsure: Button,
  txtEnsure: Label,
  btnCancel: Button,
  txtCancel: Label,
  btnClose: Button,
  txtClose: Label,
};

const dialog = (name: string, load: () => Promise<unknown>) =>
  new View({ name, load, layer: 5, pop: 'Content', mask: 'bgMask', ui: parts });

/** Views by `layout`: 0 for short texts, 1 for long ones. Both are loaded at the start. */
const layouts = [
  dialog('UIDialog', () => resourceManager.resPrefabCommon.loadUIDialog()),
  dialog('UIDialogBig', () => resourceManager.resPrefabCommon.loadUIDialogBig()),
] as const;

/**
 * The message dialog, with one button or two. Only one is open at a time. Use `confirm` and `showDialog` of
 * `src/net/feedback.ts`.
 */
export class BIZDialog extends BIZBase {
  private ui: ViewOf<typeof parts> | null = null;

  /**
   * Replaces a dialog that is still open, without calling its callbacks. A dialog with two buttons also closes
   * without them when the screen closes on which the player tapped.
   */
  ShowMsg(
    buttons: ShowType,
    message: string,
    onConfirm: Callback = null,
    onCancel: Callback = null,
    confirmText: string | null = null,
    cancelText: string | null = null,
    layer?: number | null,
    layout = 0,
  ): void {
    this.ui?.Close();
    noteOpening();
    const ui = layouts[layout ? 1 : 0].open(layer ?? undefined);
    this.ui = ui;
    const choose = (callback: Callback) => () => {
      this.Passive();
      callback?.();
    };
    const isChoice = buttons === ShowType.EnsureAndCancel;
    onClick(ui.btnEnsure, choose(onConfirm));
    onClick(ui.btnClose, choose(onConfirm));
    onClick(ui.btnCancel, choose(onCancel));
    if (isChoice) {
      onClick(ui.bgMask, guardStrayTaps()(choose(onCancel)));
      const isWanted = watchTappedScreen();
      ui.OnUpdate = () => {
        if (ui.isOpen && !isWanted()) this.Passive();
      };
    }

    ui.txtContent.text = message;
    ui.txtEnsure.text = confirmText ?? textOf(CONFIRM);
    ui.txtCancel.text = cancelText ?? textOf(CANCEL);
    ui.txtClose.text = textOf(CONFIRM);
    ui.btnEnsure.node.active = isChoice;
    ui.btnCancel.node.active = isChoice;
    ui.btnClose.node.active = !isChoice;
    ui.Show();
  }

  /** Closes the dialog if it still shows this message. */
  TakeBack(message: string): void {
    if (this.ui?.txtContent.text === message) this.Passive();
  }

  // --- Changes to the open dialog

  SetTitle(text: string): void {
    if (this.ui) this.ui.title.text = text;
  }

  /** Shows a second line below the message. */
  SetExtraMsg(text: string): void {
    if (this.ui) this.ui.txtContentExtra.text = text;
  }

  override OnPassive(): void {
    this.ui?.Close();
    this.ui = null;
  }

  // Not called in this client

  /** Sets the text of the single button. */
  SetBtnText(text: string): void {
    if (this.ui) this.ui.txtClose.text = text;
  }
}

registerController('BIZDialog', BIZDialog);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZDialog: BIZDialog;
  }
}

declare module '../../core/app.ts' {
  interface Dialogs extends BIZDialog {}
}
