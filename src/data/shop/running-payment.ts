import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { screen } from '../../engine/platform/screen.ts';

/** Timeout of a payment in seconds. It doesn't run while the channel's own window covers the game. */
const TIMEOUT = 25;
/** Timeout after the player has come back from that window. */
const TIMEOUT_AFTER_RETURN = 3;

/**
 * The payment in progress. No other order is possible meanwhile: channels don't say which payment has ended, so the
 * end of one would allow paying for the other twice.
 */
export class RunningPayment {
  private product: number | null = null;
  private timer = 0;

  constructor() {
    EventManager.AddListener(EventType.OnRechargeTicketSuccess, ([products]) => {
      for (const product of products) this.end(product);
    });
    screen.on('show', () => this.isUnderWay && this.startTimeout(TIMEOUT_AFTER_RETURN));
  }

  get isUnderWay(): boolean {
    return this.product !== null;
  }

  begin(product: number): void {
    this.product = product;
    this.startTimeout(TIMEOUT);
    APP.ShowSmallLoading();
  }

  end(product = this.product): void {
    if (!this.isUnderWay || product !== this.product) return;
    TimeUtil.cancelTimeout(this.timer);
    this.product = null;
    APP.HideSmallLoading();
  }

  private startTimeout(seconds: number): void {
    TimeUtil.cancelTimeout(this.timer);
    this.timer = TimeUtil.setTimeout(seconds, () => this.end());
  }
}
