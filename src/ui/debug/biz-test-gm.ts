/*
 * Builds a panel of debugging tools and connects its buttons to the guide, the red points and the
 * server. `OnActive` loads the view, sets up the clicks and leaves both the view and its content
 * hidden. `Show` then reveals the view, and `btnShow` in it opens the content. Typed texts are
 * parsed before anything is called, and one without a usable number ends the action.
 */
import { C2S_Gm_AddItem } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { CONFIG } from '../../core/config.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Button } from '../../engine/controls/button.ts';
import { EditBox } from '../../engine/controls/edit-box.ts';
import { Node } from '../../engine/node/node.ts';
import { ask } from '../../net/messages.ts';
import { BIZBase } from '../controller/biz-base.ts';
import { registerController } from '../controller/registry.ts';
import { onClick } from '../nodes/clicks.ts';
import { GetItemName } from '../toolbox/names.ts';
import { cell } from '../view/rows.ts';
import { View, type ViewOf } from '../view/view.ts';

const parts = {
  btnShow: Button,
  content: Node,
  mask: Button,
  getItem: cell({ itemId: EditBox, num: EditBox, btnCommit: Button }),
  guideDebug: cell({ entryId: EditBox, btnStart: Button, btnClear: Button, btnClearRecord: Button }),
  redDebug: cell({ id: EditBox, args: EditBox, btnLit: Button, btnClear: Button }),
};

const view = new View({
  name: 'UITestGM',
  load: () => resourceManager.resPrefabCommon.loadUITestGM(),
  layer: 5,
  ui: parts,
});

/** Debugging panel on the home screen: gives items, starts guides, lights red points. Needs `CONFIG.DEBUG`. */
export class BIZTestGM extends BIZBase {
  /**
   * Null until the view has loaded, and it stays null if `CONFIG.DEBUG` is off on activation.
   * `Show` and `Hide` then do nothing.
   */
  private ui: ViewOf<typeof parts> | null = null;

  override async OnActive(): Promise<void> {
    if (!CONFIG.DEBUG) return;
    await view.options.load();
    this.ui = view.open();
    const { btnShow, content, mask, getItem, guideDebug, redDebug } = this.ui;
    // Returns a handler instead of acting at once, so `open(true)` can be passed to `onClick`
    // directly.
    const open = (isOpen: boolean) => () => {
      content.active = isOpen;
    };
    onClick(btnShow, open(true));
    onClick(mask, open(false));
    onClick(getItem.btnCommit, () => this.SendGMGetItem(getItem.itemId.text, getItem.num.text));
    onClick(guideDebug.btnStart, () => {
      const entry = wholeNumber(guideDebug.entryId.text);
      if (entry === null) return;
      APP.GUIDE.GuideDebug(entry);
      // Reached only with a valid entry. After a complaint the panel stays open, and the text can
      // be corrected.
      content.active = false;
    });
    onClick(guideDebug.btnClear, () => APP.GUIDE.ClearGuide());
    onClick(guideDebug.btnClearRecord, () => APP.GUIDE.ClearGuideRecord());
    onClick(redDebug.btnLit, () => this.light(redDebug.id.text, redDebug.args.text));
    onClick(redDebug.btnClear, () => EventManager.TriggerListener(EventType.OnNeedCheckRedPoint));
    content.active = false;
    this.Hide();
  }

  Show(): void {
    this.ui?.Show();
  }

  Hide(): void {
    this.ui?.Hide();
  }

  /** Requests items. The server must be set to allow it. */
  SendGMGetItem(item: string, count: string): void {
    // Stricter than `wholeNumber`: `12abc` becomes NaN here instead of 12, and an empty text
    // becomes 0.
    const [id, num] = [Number(item), Number(count)];
    // Stops at 0 and NaN alike, without a complaint. A negative count gets through.
    if (!id || !num) return;
    ask(C2S_Gm_AddItem, { id, num }, () => console.log('GM_Add_Item: ', GetItemName(id), ' num: ', count));
  }

  private light(id: string, args: string): void {
    const point = wholeNumber(id);
    if (point === null) return;
    // An empty text means no arguments. Splitting it would give one empty part, and with it a
    // complaint. `3,4` becomes 3 and 4, while `3,x` becomes 3 and null and logs the `x`.
    const values = args === '' ? [] : args.split(',').map((part) => wholeNumber(part, `无效参数:"${part}"`));
    // Checked after the whole list has been parsed, so each bad part has had its own complaint by
    // now.
    if (values.includes(null)) return;
    APP.REDOT.SetTips(point, 1, ...values);
    APP.REDOT.Execute();
  }
}

registerController('BIZTestGM', BIZTestGM);

declare module '../../core/app.ts' {
  interface DebugPanel extends BIZTestGM {}
}

/** Parses the digits at a text's start. Without any, logs `complaint` and returns null. */
function wholeNumber(text: string, complaint = '请输入有效id'): number | null {
  // Reads up to the first character that doesn't fit: `12abc` gives 12, `1.9` gives 1 and `abc`
  // gives NaN.
  const value = Number.parseInt(text, 10);
  if (!Number.isNaN(value)) return value;
  console.error(complaint);
  return null;
}
