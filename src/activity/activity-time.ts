/*
 * Keeps a label in step with an activity's end. `Show` hands `eachSecond` a function that works
 * the text out afresh from the end time, so no counter can drift.
 */
import type { ActComModule } from '../data/index.ts';
import { APP, eachSecond, Label, type Node, type Report, StringUtils, textOf } from '../ui/index.ts';

const SOON_OVER = 10754;
const FOR_EVER = 10755;

/** A label that counts down an activity's remaining time. */
export class ActivityTime {
  static make(node: Node, report: Report): ActivityTime {
    const label = node.getComponent(Label);
    if (!label) report(`"${node.name}" is no label`);
    return new ActivityTime(label!);
  }

  private constructor(private readonly label: Label) {}

  /** `over`: text id shown after the end. `inWords`: "23时59分59秒" instead of "23:59:59". */
  Show(activity: ActComModule, over = SOON_OVER, inWords = false): void {
    const { label } = this;
    eachSecond(label, () => {
      label.text = timeLeft(activity, over, inWords);
    });
  }
}

function timeLeft(activity: ActComModule, over: number, inWords: boolean): string {
  // A `loop` of -1 marks a permanent activity, so its `end` is not looked at. Otherwise fractions
  // are dropped: with 0.9 seconds left the label already shows the `over` text.
  if (activity.getActTable()?.loop === -1) return textOf(FOR_EVER);
  const seconds = Math.floor(activity.end - APP.TIME.RealNow());
  return seconds > 0 ? StringUtils.getLeftTimeLab(seconds, inWords ? 1 : 0) : textOf(over);
}
