import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { VipManager } from '../../../data/shop/vip-manager.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import { TICKETS_FOR_MONEY } from '../../rules/money.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { TicketConfig } from '../../tables/shops.ts';
import { canPay } from '../../toolbox/paying.ts';
import { showAwards } from '../../toolbox/show-awards.ts';
import type { RechargeRecord } from '../../wire/shops.ts';

/**
 * Payments: money buys tickets, and tickets buy diamonds and packages. Prices: `TicketConfig` in
 * `content/card-game/tables/events.ts`; the double first purchase: `server/card-game/shops/tickets.ts`.
 */
export class CardPayments {
  private data: RechargeRecord | null = null;

  Listen(): void {
    hear(S2C('recharge.FlushRechargeShop'), (data) => this.SetData(data));
  }

  SetData(data: RechargeRecord): void {
    this.data = data;
    // Dialogs that wait for this payment allow the next order
    EventManager.TriggerListener(EventType.OnRechargeTicketSuccess, [data.lastpaid]);
  }

  /** All payments in yuan. */
  GetAllRecharge(): number {
    return this.data?.allrecharge ?? 0;
  }

  HaveBuyFirst(offer: number): boolean {
    return Boolean((this.data?.shopfirst ?? 0) & (1 << (offer - 1)));
  }

  /** Starts a payment through the channel. The game server adds the tickets afterwards. */
  BuyTickets(czId: number, yuan: number): void {
    VipManager.Ins.testChongZhi(czId, yuan, TICKETS_FOR_MONEY);
  }

  /** Buys a product for tickets. A dialog asks first unless `isSure`. */
  TicketBuyItem(itemid: number, done?: () => void, isSure = false): void {
    const { Price = 0 } = TicketConfig.Get(itemid) ?? {};
    if (!canPay([[ItemIDEnum.Ticket, Price]])) return;
    const buy = () =>
      askWithRetry(C2S('recharge.TicketBuyItem'), { itemid }, ({ award }) => {
        showAwards(award);
        done?.();
      });
    if (isSure) buy();
    else APP.BIZ.Additive('BIZExchangeDialog', ItemIDEnum.Ticket, Price, buy);
  }

  // Not called in this client

  GetAllTicket = (): number => APP.DATA.ItemBag.GetCount(ItemIDEnum.Ticket);
  GetResWarVIP = (): number => this.data?.warfareprivilege ?? 0;

  HaveBuyOnceGift = (gift: string): boolean => this.data?.buyoncegift.includes(gift) ?? false;
}

registerRecord('CardPayments', CardPayments);

declare module '../../ground/app.ts' {
  interface CardRecords {
    CardPayments: CardPayments;
  }
}
