import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { screen } from '../../engine/platform/screen.ts';

/** Seconds for which a payment is waited for. They stand still while the channel's own window lies over the game. */
const PATIENCE = 25;
/** The same when the player has come back from that window: paid, or given up. */
const BACK = 3;

/** The products that are being paid for, until each is paid or given up: none may be ordered a second time. */
export class RunningPayments {
  /** By product. */
  private readonly timers = new Map<number, number>();

  constructor() {
    EventManager.AddListener(EventType.OnRechargeTicketSuccess, ([products]: number[][]) => {
      for (const product of products!) this.end(product);
    });
    screen.on('show', () => {
      for (const product of this.timers.keys()) this.waitFor(product, BACK);
    });
  }

  has(product: number): boolean {
    return this.timers.has(product);
  }

  begin(product: number): void {
    this.waitFor(product, PATIENCE);
    APP.ShowSmallLoading();
  }

  end(product: number): void {
    if (!this.has(product)) return;
    TimeUtil.cancelTimeout(this.timers.get(product)!);
    this.timers.delete(product);
    if (this.timers.size === 0) APP.HideSmallLoading();
  }

  endAll(): void {
    for (const product of [...this.timers.keys()]) this.end(product);
  }

  private waitFor(product: number, seconds: number): void {
    TimeUtil.cancelTimeout(this.timers.get(product) ?? 0);
    const timer = TimeUtil.setTimeout(seconds, () => this.end(product));
    this.timers.set(product, timer);
  }
}
