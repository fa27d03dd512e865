import { APP } from '../../core/app.ts';
import type { Label } from '../../engine/text/label.ts';
import type { RichText } from '../../engine/text/rich-text.ts';

/** Calls `show` now and once a second, for countdowns. Replaces the label's earlier timer. */
export function eachSecond(label: Label | RichText, show: () => void): void {
  label.unscheduleAllCallbacks();
  label.schedule(show, 1);
  show();
}

/** Calls `begin` at midnight. Uses the timer of `eachSecond`, so a label can't have both. */
export function atMidnight(label: Label, begin: () => void): void {
  const today = APP.TIME.GetTodayStr();
  eachSecond(label, () => {
    if (APP.TIME.GetTodayStr() !== today) begin();
  });
}
