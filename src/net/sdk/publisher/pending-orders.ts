import type { PublisherApi } from './publisher-api.ts';

const KEY = '__midasOutTradeNo__';
/** Number of orders that are stored. Those of payments that were never finished stay among them. */
const MOST = 10;

/** Orders that may have been paid and haven't been delivered. They are stored, as the game may be closed meanwhile. */
export class PendingOrders {
  /** The last request for each order. */
  private readonly requests = new Map<string, Promise<void>>();

  constructor(private readonly api: PublisherApi) {}

  add(order: string): void {
    this.store([...this.all, order].slice(-MOST));
  }

  remove(order: string): void {
    this.store(this.all.filter((other) => other !== order));
  }

  /**
   * Requests the goods of a paid order, unless an earlier request has already delivered them. If that fails, the order
   * stays pending until the next call.
   */
  deliver(order: string): Promise<void> {
    const request = (this.requests.get(order) ?? Promise.resolve())
      .then(async () => {
        if (!this.all.includes(order)) return;
        await this.api.ask('h5pay/wxmini_midas_consume', { out_trade_no: order });
        this.remove(order);
      })
      .catch(() => {});
    this.requests.set(order, request);
    return request;
  }

  deliverAll(): void {
    for (const order of this.all) void this.deliver(order);
  }

  private get all(): string[] {
    const stored = this.api.stored(KEY);
    // Earlier versions stored the number of a single order.
    return stored.startsWith('[') ? JSON.parse(stored) : [stored].filter(Boolean);
  }

  private store(orders: string[]): void {
    this.api.runtime.storage.set(KEY, JSON.stringify(orders));
  }
}
