import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import { type Amount, asGained } from '../../rules/goods.ts';
import { confirmPurchase } from '../../toolbox/buying.ts';
import type { Gained } from '../../wire/records.ts';

type Taken = (award: Gained[]) => void;

export interface DailyOffer {
  id: number;
  name: string;
  cost: [kind: number, item: number, count: number];
  goods: Amount[];
}

/**
 * The daily gift shop: one gift a day is free, others are cheap. Prices: `content/card-game/tables/offers.ts`; limits:
 * `server/card-game/shops/offers.ts`.
 */
export class Daliygift {
  DailyGiftData: { free: Amount[]; items: DailyOffer[] } = { free: [], items: [] };
  GiftInfo: { hasdraw: boolean; items: { id: number; num: number }[] } | null = null;

  Listen(): void {
    hear(S2C('cs.DailyGiftConfig'), ({ free, items }) => {
      this.DailyGiftData = { free, items };
    });
    hear(S2C('cs.DailyGiftBuyInfo'), ({ hasdraw, items }) => {
      this.GiftInfo = { hasdraw, items };
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    });
  }

  GetBuyCount(offer: number): number {
    return this.GiftInfo?.items.find(({ id }) => id === offer)?.num ?? 0;
  }

  Buy({ id, goods, cost: [, item, count] }: DailyOffer, done: Taken): void {
    confirmPurchase({
      goods: asGained(goods),
      price: () => [item, count],
      buy: () => askWithRetry(C2S('cs.DailyGiftBuyItem'), { id }, ({ award }) => done(award)),
    });
  }

  /** Takes the day's free gift. */
  Recieve(done: Taken): void {
    askWithRetry(C2S('cs.DailyGiftDraw'), {}, ({ award }) => done(award));
  }

  ISShowRedPoint(): boolean {
    return this.GiftInfo?.hasdraw === false;
  }
}

interface Parcel {
  id: number;
  /** Time until which the parcel can be taken; 0 if it is taken, or not bought. */
  time: number;
  /** Cards that can be taken now. */
  cards: number[];
}

/** `period` of the free parcels. */
const FREE_PERIOD = 1;

/**
 * Thirty free draws in three parcels for new players, then three more parcels for tickets. Prices:
 * `content/card-game/tables/offers.ts`; limits: `server/card-game/shops/offers.ts`.
 */
export class ThirtyCards {
  datas: readonly Parcel[] = [];
  private period = FREE_PERIOD;
  private overbuytime = 0;
  private isbuy = 0;

  Listen(): void {
    hear(S2C('useract.SendCardsTimesNotify'), ({ period, cards, overbuytime, isbuy }) => {
      Object.assign(this, { datas: cards, period, overbuytime, isbuy });
      EventManager.TriggerListener(EventType.OnSendCardsTimesNotify);
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    });
  }

  IsRed(): boolean {
    return this.datas.some(({ cards }) => cards.length > 0);
  }

  /** Whether the three parcels for tickets are offered. */
  IsShowUrgentAssist(): boolean {
    return this.period !== FREE_PERIOD && !this.IsUrgentAssistBuyed();
  }

  isTaken({ time }: Parcel): boolean {
    return !time && !this.IsShowUrgentAssist();
  }

  IsUrgentAssistBuyed(): boolean {
    return this.isbuy === 1;
  }

  Take(id: number, done: Taken): void {
    askWithRetry(C2S('useract.GetCardsAward'), { period: this.period, id }, ({ award }) => done(award));
  }

  GetUrgentAssistFromServer(offer: number, done?: () => void): void {
    APP.DATA.CardPayments.TicketBuyItem(offer, done);
  }

  /** Whether a parcel can still be taken, and until when. */
  IsValid(): [isValid: boolean, until: number] {
    const until = Math.max(0, ...this.datas.map(({ time }) => time));
    return [until > APP.TIME.Now(), until];
  }

  // Not called in this client

  GetUrgentAssistLeaveTime = (): number =>
    this.IsUrgentAssistBuyed() ? this.IsValid()[1] : this.overbuytime;
}

registerRecord('DailyGift', Daliygift);
registerRecord('ThirtyCards', ThirtyCards);

declare module '../../ground/app.ts' {
  interface CardRecords {
    DailyGift: Daliygift;
    ThirtyCards: ThirtyCards;
  }
}
