import { C2S_BuyShopItem } from '../../codec/index.ts';
import { FREE } from '../../config/game-cells.ts';
import { APP } from '../../core/app.ts';
import { ask } from '../../net/messages.ts';
import { ShowUIRewards } from '../../ui/rewards/show-ui-rewards.ts';
import type { ShopEntry } from './shops.ts';

/** Told how many were bought. */
export type OnBought = ((count: number) => void) | null;

const SUCCESS = 1;
const LAYER = 2;

/** Buys what the item shops sell. */
export class Helper_Shop {
  /** At once what costs nothing or an advertisement; for anything else the player chooses how many. */
  Buy(shopType: number, entry: ShopEntry | null, onBought: OnBought = null): void {
    if (!entry) return;
    const { buyType } = entry.table;
    if (buyType === 0 || buyType === FREE) this.ConfirmBuy(shopType, entry.data.p ?? 0, 1, onBought);
    else APP.BIZ.Additive('BIZConfirmBuy', shopType, entry, onBought);
  }

  ConfirmBuy(shopType: number, slot: number, count = 1, onBought: OnBought = null): void {
    ask(C2S_BuyShopItem, { shop_type: shopType, pid: slot, num: count }, (reply) => {
      onBought?.(count);
      if (reply.ret === SUCCESS && reply.item) ShowUIRewards(reply.item, LAYER);
    });
  }
}

declare module '../../core/app.ts' {
  interface Helpers {
    ShopHelper: Helper_Shop;
  }
}
