/*
 * Keeps the server's latest word on imprint rewards and recommended imprints, and sends the
 * player's claims and purchases. In both classes `Listen` must run first; each message then
 * replaces the stored state and triggers a red point check. Claims and purchases only hand the
 * award to `done`, so a status here changes with the next message, not with the reply.
 */
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import type { Amount } from '../../rules/goods.ts';
import { GMActivityType } from '../../tables/enums/shops.ts';
import { confirmPurchase } from '../../toolbox/buying.ts';
import type { Gained, Pair } from '../../wire/records.ts';

type Taken = (award: Gained[]) => void;

/** Status of a task. */
export enum MarkTask {
  /**
   * The numbers aren't in order of progress, as `Ready` is above `Taken`. Compare them for
   * equality only.
   */
  Open = 0,
  Taken = 1,
  Ready = 2,
}

/**
 * Ids start at 1 and take one bit each: mask 5 (binary 101) holds ids 1 and 3, but not 2. Shifts
 * wrap at 32 bits, so id 33 would read the bit of id 1.
 */
const has = (mask: number, id: number) => Boolean(mask & (1 << (id - 1)));

/**
 * Rewards for collected stars, and imprints for a day's payments. Limits: `server/card-game/shops/offers.ts`.
 */
export class DNAShop {
  private dna_mark_info = {
    tasks: [] as { taskid: number; status: MarkTask }[],
    rechargetaskcanget: 0,
    rechargetaskgeted: 0,
  };

  Listen(): void {
    hear(S2C('cs.GetActiveMarkInfo'), ({ tasks, rechargetaskcanget, rechargetaskgeted }) => {
      this.dna_mark_info = { tasks, rechargetaskcanget, rechargetaskgeted };
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    });
  }

  GetActiveMarkAward(taskid: number, done: Taken): void {
    askWithRetry(C2S('cs.GetActiveMarkAward'), { taskid }, ({ award }) => done(award));
  }

  GetActiveMarkRechargeAward(taskid: number, done: Taken): void {
    askWithRetry(C2S('cs.GetActiveMarkRechargeAward'), { taskid }, ({ award }) => done(award));
  }

  GetActiveTaskStatus(id: number): MarkTask {
    // A task that the server didn't list, or any task before the first message, counts as `Open`.
    return this.dna_mark_info.tasks.find(({ taskid }) => taskid === id)?.status ?? MarkTask.Open;
  }

  /** Whether today's payments are high enough for the reward. */
  HasDnaRechargeBuy(id: number): boolean {
    return has(this.dna_mark_info.rechargetaskcanget, id);
  }

  /**
   * Read from a separate mask, so a reward is waiting only if `HasDnaRechargeBuy` is true and this
   * is false.
   */
  HasDnaRechargeGet(id: number): boolean {
    return has(this.dna_mark_info.rechargetaskgeted, id);
  }
}

interface Act {
  actid: number;
  /** Offered imprints, each with the end of its offer. */
  marks: Pair[];
}

/** Imprints that the shop recommends to the player. Limits: `server/card-game/shops/offers.ts`. */
export class DNARecommendGift {
  activeCfg: readonly Act[] = [];

  Listen(): void {
    hear(S2C('gmact.GetDNARecActInfo'), ({ acts }) => {
      this.activeCfg = acts;
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    });
  }

  private offerOf(actid: number): { mark: number; price: Amount } {
    const { DNARec = [] } =
      APP.DATA.GMActivityManager.GetGMActivityData(GMActivityType.DNARecommendGift) ?? {};
    // `actid` counts from 1, so offer 1 is at index 0. Without a configured offer, the imprint and
    // the price are zeros and callers needn't check for `undefined`.
    return DNARec[actid - 1] ?? { mark: 0, price: [0, 0] };
  }

  priceOf(actid: number): Amount {
    return this.offerOf(actid).price;
  }

  /** The imprint of an offer, also after it is sold. */
  imprintOf(actid: number): number {
    // Comes from the event's configuration, not from `activeCfg`, so it doesn't depend on the
    // marks still listed there.
    return this.offerOf(actid).mark;
  }

  Buy(actid: number, { key, value }: Pair, done: Taken): void {
    // The pair's `key` is the imprint and its `value` the end of the offer, sent back as
    // `lasttime`.
    const body = { actid, composeid: key, lasttime: value, buykey: 1 };
    confirmPurchase({
      goods: [{ value: key, size: 1 }],
      price: () => this.priceOf(actid),
      buy: () => askWithRetry(C2S('gmact.BuyDNARecActMarks'), body, ({ award }) => done(award)),
    });
  }

  // Not called in this client

  GetActivedData = (): Act[] => this.activeCfg.filter(({ marks }) => marks.length > 0);

  /** When the last imprint of an offer ends. */
  GetBtnTime(id: number): number {
    const marks = this.activeCfg.find(({ actid }) => actid === id)?.marks ?? [];
    // Ends of 100 and 250 give 250. The leading 0 is the answer for no marks, where `Math.max`
    // alone would give `-Infinity`.
    return Math.max(0, ...marks.map(({ value }) => value));
  }
}

registerRecord('DNAShop', DNAShop);
registerRecord('DNARecommendGift', DNARecommendGift);

declare module '../../ground/app.ts' {
  interface CardRecords {
    DNAShop: DNAShop;
    DNARecommendGift: DNARecommendGift;
  }
}
