/*
 * Adds two more kinds of toast to `BIZTips` by copying methods onto its prototype when this module
 * is imported. One rewrites the newest open toast, the other opens a toast of its own and rewrites
 * the text every second.
 */
import { APP } from '../../core/app.ts';
import { StringUtils } from '../../core/text/string-utils.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { GetItemIcon$ } from '../toolbox/icons.ts';
import { GetItemName } from '../toolbox/names.ts';
import { BIZTips } from './biz-tips.ts';

const methods = {
  /** Changes the newest toast to show an item with its name and count. */
  ShowWithItem(this: BIZTips, itemId: number, count: number): void {
    const toast = this.tips.at(-1);
    // `open` adds a toast to `tips` only after its load, so a call right after `Show` finds an
    // older toast or none.
    if (!toast) return;
    toast.MSGContent.node.active = toast.RichTxt.node.active = false;
    toast.MSGItemContent.active = true;
    GetItemIcon$(itemId, null, toast.ItemIcon);
    toast.Itemname.text = GetItemName(itemId);
    toast.ItemCnt.text = `+${count}`;
  },

  /** Counts down: "%s" in the text becomes the remaining time. */
  ShowWithTime(this: BIZTips, format: string, seconds: number): void {
    const textAt = (left: number) => {
      // 90 seconds left are passed on as 1 and 30.
      const clock = APP.I18nManager.GetUIWord('minite_scond');
      return StringUtils.format(format, StringUtils.format(clock, Math.floor(left / 60), left % 60));
    };
    this.open(textAt(seconds), 0, (toast) => {
      let left = seconds;
      // Kept in `timer`, which the next `open` and `OnPassive` pass to `cancelTimeout`.
      this.timer = TimeUtil.setInterval(1, () => {
        toast.MSGContent.text = textAt(--left);
        if (left <= 0) this.Passive();
      });
    });
  },
};

Object.assign(BIZTips.prototype, methods);

type Methods = typeof methods;

declare module './biz-tips.ts' {
  interface BIZTips extends Methods {}
}
