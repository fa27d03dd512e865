import { audioManager, type Component } from '../../ui/index.ts';

/** Seconds per field: while idle, at full speed, and during the last steps. */
const IDLE_STEP = 0.5;
const FAST_STEP = 0.15;
const SLOW_STEP = 0.2;
const SLOW_STEPS = 6;
/** Seconds that the light rests on the prize before `onEnd`. */
const PRIZE_PAUSE = 0.4;

/** The light that runs around the wheel of fortune. */
export class WheelLight {
  place = 0;
  private target = 0;
  private onEnd: (() => void) | null = null;

  constructor(
    private readonly timer: Component,
    private readonly fields: number,
    private readonly light: (place: number) => void,
  ) {}

  idle(): void {
    this.move(this.place + 1);
    this.timer.schedule(this.moveOn, IDLE_STEP);
  }

  /** Runs at least one full round, then slows down and stops on the field `target`. */
  runTo(target: number, onEnd: () => void): void {
    this.target = target;
    this.onEnd = onEnd;
    this.timer.unschedule(this.moveOn);
    const way = (target - this.place + this.fields - 1) % this.fields;
    this.step(way + 1 + this.fields);
  }

  /** Skips the animation: jumps to the target at once. */
  skip(): void {
    if (!this.onEnd) return;
    this.timer.unscheduleAllCallbacks();
    this.move(this.target);
    this.finish();
  }

  private readonly moveOn = (): void => this.move(this.place + 1);

  private step(left: number): void {
    if (left === 0) {
      this.timer.scheduleOnce(() => this.finish(), PRIZE_PAUSE);
      return;
    }
    const run = () => {
      this.move(this.place + 1);
      audioManager.playEffect('reward');
      this.step(left - 1);
    };
    this.timer.scheduleOnce(run, left > SLOW_STEPS ? FAST_STEP : SLOW_STEP);
  }

  private finish(): void {
    const { onEnd } = this;
    this.onEnd = null;
    onEnd?.();
  }

  private move(place: number): void {
    this.place = place % this.fields;
    this.light(this.place);
  }
}
