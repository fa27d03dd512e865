import type { Label } from '../../engine/text/label.ts';
import type { RichText } from '../../engine/text/rich-text.ts';

/** Calls `show` now and once a second, for countdowns. Replaces the label's earlier timer. */
export function eachSecond(label: Label | RichText, show: () => void): void {
  label.unscheduleAllCallbacks();
  label.schedule(show, 1);
  show();
}
