/*
 * Shows the offer button while a limited offer runs, and counts down to the end of the last one.
 * `refresh` sets the end time and starts a one-second timer if none runs; `tick` then updates the
 * label and calls `stop` once the time is up.
 */
import { Act_BigType, ActivityManager, TaskManager } from '../data/index.ts';
import { APP, type Label, type Node, onClick, StringUtils, TimeUtil } from '../ui/index.ts';

/**
 * The button for limited offers, with a countdown. What starts the offers: `content/tables/activity/starters.ts`; how
 * long they last: `zTime` in `activities.ts` beside it.
 */
export class LimitedOffer {
  private end = 0;
  private interval = 0;

  constructor(
    readonly button: Node,
    private readonly time: Label,
  ) {}

  refresh(): void {
    const activities = ActivityManager.getInstance();
    if (!activities.checkHaveLimitAct()) {
      this.stop();
      return;
    }
    const offers = activities.getActInfoByBigType(Act_BigType.Act_LimitAct)!;
    const ends = Object.values(offers)
      .filter(
        (offer) => offer.checkIsOpen() && TaskManager.getInstance().getServerActTaskByActid(offer.actId),
      )
      .map(({ end }) => end);
    // The latest end counts: with ends 500 and 800, the button stays until 800. An empty list
    // gives -Infinity, so the next tick stops the countdown.
    this.end = Math.max(...ends);
    // A running countdown only needs the new `end`, which `tick` reads each time.
    if (this.interval) return;
    this.button.active = true;
    onClick(this.button, () => APP.BIZ.Additive('BIZActLimit', offers, this.button));
    this.interval = TimeUtil.setInterval(1, () => this.tick(), this.button);
    this.tick();
  }

  stop(): void {
    TimeUtil.cancelInterval(this.interval);
    this.interval = 0;
    this.button.active = false;
  }

  private tick(): void {
    const left = this.end - APP.TIME.Now();
    if (left <= 0) this.stop();
    this.time.text = StringUtils.getLeftTimeLab(Math.max(0, left));
  }
}
