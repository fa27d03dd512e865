import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { screen } from '../../engine/platform/screen.ts';

/** Seconds for which a payment is waited for. They stand still while the channel's own window lies over the game. */
const PATIENCE = 25;
/** The same when the player has come back from that window: paid, or given up. */
const BACK = 3;

/**
 * What is being paid for, until it is paid or given up. Nothing else may be ordered meanwhile: channels don't say which
 * payment has ended, and the end of one would let the player pay for the other again.
 */
export class RunningPayment {
  private product: number | null = null;
  private timer = 0;

  constructor() {
    EventManager.AddListener(EventType.OnRechargeTicketSuccess, ([products]: number[][]) => {
      for (const product of products!) this.end(product);
    });
    screen.on('show', () => this.isUnderWay && this.waitFor(BACK));
  }

  get isUnderWay(): boolean {
    return this.product !== null;
  }

  begin(product: number): void {
    this.product = product;
    this.waitFor(PATIENCE);
    APP.ShowSmallLoading();
  }

  end(product = this.product): void {
    if (!this.isUnderWay || product !== this.product) return;
    TimeUtil.cancelTimeout(this.timer);
    this.product = null;
    APP.HideSmallLoading();
  }

  private waitFor(seconds: number): void {
    TimeUtil.cancelTimeout(this.timer);
    this.timer = TimeUtil.setTimeout(seconds, () => this.end());
  }
}
