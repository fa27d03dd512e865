import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { screen } from '../../engine/platform/screen.ts';

/** Seconds to wait for a channel. They don't run while the game is in the background. */
const TIMEOUT = 15;
/** Seconds to wait after the game has returned to the foreground. */
const TIMEOUT_AFTER_RETURN = 1;

/**
 * Waits for the channel's answer to a sign-in. If none arrives, for example because the player has closed the
 * channel's window, the login screen offers the sign-in again.
 */
export class ChannelAnswer {
  private isExpected = false;
  /** 0 if the sign-in has already been offered again, as an update may run by now. */
  private timer = 0;

  constructor() {
    screen.on('show', () => this.timer && this.startTimeout(TIMEOUT_AFTER_RETURN));
  }

  expect(): void {
    this.isExpected = true;
    this.startTimeout(TIMEOUT);
  }

  /** Returns false if another answer came first. A late answer still counts. */
  arrive(): boolean {
    const { isExpected } = this;
    this.isExpected = false;
    this.stopTimeout();
    return isExpected;
  }

  private startTimeout(seconds: number): void {
    this.stopTimeout();
    this.timer = TimeUtil.setTimeout(seconds, () => {
      this.timer = 0;
      EventManager.TriggerListener(EventType.LOGIN_SHOWREGISTER);
    });
  }

  private stopTimeout(): void {
    TimeUtil.cancelTimeout(this.timer);
    this.timer = 0;
  }
}
