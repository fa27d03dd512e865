import {
  C2S_BuyShopItem,
  C2S_GetMonthCardAward,
  type Plain,
  type S2C_GetMonthCardAward,
} from '../../codec/index.ts';
import { FREE } from '../../config/game-cells.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { ask, askOnce, isAsking } from '../../net/messages.ts';
import { showAwards } from '../../ui/rewards/show-ui-rewards.ts';
import type { ShopEntry } from './shops.ts';
import { VipManager } from './vip-manager.ts';

/** Called after a purchase, with the number of bought items that the shop's record doesn't include yet. */
export type OnBought = ((count: number) => void) | null;

const SUCCESS = 1;

/** Purchases in the item shops, and of products for real money. */
export class Helper_Shop {
  /** Buys at once if it is free or costs an advertisement. Otherwise the player chooses how many. */
  Buy(shopType: number, entry: ShopEntry | null, onBought: OnBought = null): void {
    if (!entry) return;
    const { buyType } = entry.table;
    if (buyType === 0 && isAsking(C2S_BuyShopItem)) return;
    if (buyType === 0 || buyType === FREE) this.ConfirmBuy(shopType, entry.data.p ?? 0, 1, onBought);
    else APP.BIZ.Additive('BIZConfirmBuy', shopType, entry, onBought);
  }

  ConfirmBuy(shopType: number, slot: number, count = 1, onBought: OnBought = null): void {
    const record = () => {
      const { infos = [] } = APP.DATA.Shops.GetShopByType(shopType) ?? {};
      return infos.find(({ data }) => data.p === slot)?.data;
    };
    const before = record();
    const bought = before?.b;
    ask(C2S_BuyShopItem, { shop_type: shopType, pid: slot, num: count }, (reply) => {
      if (reply.ret !== SUCCESS) return;
      const isUnchanged = record() === before;
      onBought?.(isUnchanged ? count : 0);
      EventManager.TriggerListener(EventType.OnShopsChange);
      // If the record has changed since the request, it may or may not include this purchase: load it again. The same
      // if the callback hasn't counted it.
      if (!isUnchanged || before?.b === bought) APP.DATA.Shops.SyncShopInfo(shopType);
      showAwards(reply.item);
    });
  }

  /** Orders a product for real money, by its id in `TableVipCZ`. */
  GenerateOrder({ id }: { id: number }): void {
    const product = ResTablesConfig.Ins.getTableVipCZByCzId(id);
    if (product) VipManager.Ins.testChongZhi(product.id, product.czCost);
  }

  /** Claims the daily reward of a month card. */
  GetMonthCardAward(
    cardId: number,
    onReply: ((reply: Plain<S2C_GetMonthCardAward>) => void) | null = null,
  ): void {
    askOnce(C2S_GetMonthCardAward, { recharge_id: cardId }, (reply) => onReply?.(reply));
  }
}

declare module '../../core/app.ts' {
  interface Helpers {
    ShopHelper: Helper_Shop;
  }
}
