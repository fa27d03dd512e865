import { APP, eachSecond, type Label, type RichText } from '../ui/index.ts';

/** Counts down on a label, replacing a countdown that still runs there. */
export function countDown(
  label: Label | RichText,
  seconds: number,
  textOf: (clock: string) => string,
  onOver: () => void,
): void {
  const end = APP.TIME.Now() + seconds;
  eachSecond(label, () => {
    const left = end - APP.TIME.Now() - 1;
    if (left >= 0) {
      label.text = textOf(APP.TIME.S2HMS(left));
    } else {
      label.unscheduleAllCallbacks();
      onOver();
    }
  });
}
