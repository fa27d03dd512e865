import { APP } from '../../core/app.ts';
import type { Label } from '../../engine/text/label.ts';
import type { RichText } from '../../engine/text/rich-text.ts';

/** Shows what follows the time, now and each second, in place of what the label has followed before. */
export function eachSecond(label: Label | RichText, show: () => void): void {
  label.unscheduleAllCallbacks();
  label.schedule(show, 1);
  show();
}

/** For what begins anew at midnight, while the label does nothing else each second. */
export function atMidnight(label: Label, begin: () => void): void {
  const today = APP.TIME.GetTodayStr();
  eachSecond(label, () => {
    if (APP.TIME.GetTodayStr() !== today) begin();
  });
}
