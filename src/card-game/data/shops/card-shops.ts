import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import { word } from '../../ground/words.ts';
import type { Amount } from '../../rules/goods.ts';
import { affordable, freeRefreshes, limitOf, priceOf, timesBought, totalPrice } from '../../rules/shops.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { ShopConfig, ShopItemConfig } from '../../tables/shops.ts';
import { GotoBuyTicket } from '../../toolbox/navigation.ts';
import { canPay } from '../../toolbox/paying.ts';
import { offerRank } from '../../toolbox/ranks.ts';
import { showAwards } from '../../toolbox/show-awards.ts';
import type { PurchaseCount } from '../../wire/shops.ts';
import { held } from '../goods/items.ts';

export type Ware = InstanceType<typeof ShopItemConfig>;
export type ShopRow = InstanceType<typeof ShopConfig>;

/** The argument with which `GotoBuyTicket` opens the ticket shop. */
const TICKETS = 2;

const byPlace = (a: { Sort: number }, b: { Sort: number }) => a.Sort - b.Sort;

/**
 * The shops' items, and how many of each the player has bought since its limit was reset. Prices and limits:
 * `src/card-game/rules/shops.ts`; when limits start again: `server/card-game/shops/wares.ts`.
 */
export class CardShops {
  private bought = new Map<number, PurchaseCount>();
  private fullAt = new Map<number, number>();

  Listen(): void {
    hear(S2C('useract.ShopInfo'), ({ bought, fullAt }) => {
      this.bought = new Map(bought.map((each) => [each.id, each]));
      this.fullAt = new Map(fullAt.map(({ key, value }) => [key, value]));
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
      EventManager.TriggerListener(EventType.OnShopBuySuccess);
    });
  }

  /** Open shops in their order. */
  shops(): ShopRow[] {
    const { ConditionHelper } = APP.Helper;
    return ShopConfig.rows()
      .filter((shop) =>
        ConditionHelper.IsCompositeConditionEnough(shop.OpenCondition, shop.OpenParam1, shop.OpenParam2),
      )
      .sort(byPlace);
  }

  waresOf(shop: number): Ware[] {
    const { ConditionHelper } = APP.Helper;
    return ShopItemConfig.rows()
      .filter(({ LibName }) => LibName === shop)
      .filter((ware) =>
        ConditionHelper.IsConditionEnough(ware.ShowLimitType, ware.ShowLimitParam1, ware.ShowLimitParam2),
      )
      .sort(byPlace);
  }

  countOf = ({ ID }: Ware): number => timesBought(this.bought.get(ID), APP.TIME.Now());

  /** How many the player can still buy; null without a limit. */
  leftOf(ware: Ware): number | null {
    const limit = limitOf(ware, APP.DATA.Role.vip);
    return limit ? Math.max(0, limit - this.countOf(ware)) : null;
  }

  isUnlocked({ BuyLimitType, BuyLimitParam1, BuyLimitParam2 }: Ware): boolean {
    return APP.Helper.ConditionHelper.IsConditionEnough(BuyLimitType, BuyLimitParam1, BuyLimitParam2);
  }

  /** Whether it is an unlocked item of limited number that the player can pay with coins. */
  isForCoins(ware: Ware): boolean {
    const [cost] = this.GetNextTimeCost(ware);
    const isLeft = (this.leftOf(ware) ?? 0) > 0 && this.isUnlocked(ware);
    return isLeft && cost?.[0] === ItemIDEnum.Coin && cost[1] <= held(ItemIDEnum.Coin);
  }

  GetNextTimeCost(ware: Ware): Amount[] {
    return totalPrice(priceOf(ware), this.countOf(ware), 1);
  }

  /** How many of the `wanted` items the player can pay, their price, and the item that he lacks for more. */
  GetUpItemTimeCostSum(
    ware: Ware,
    wanted: number,
  ): { count: number; costs: Amount[]; missing: number | null } {
    const before = this.countOf(ware);
    const found = affordable(priceOf(ware), before, wanted, held);
    return { ...found, costs: totalPrice(priceOf(ware), before, Math.max(1, found.count)) };
  }

  BuyItem(ware: Ware, count = 1, done?: () => void): void {
    if (!canPay(totalPrice(priceOf(ware), this.countOf(ware), count))) return;
    askWithRetry(C2S('useract.ShopBuyItems'), { productid: ware.ID, count }, ({ award }) => {
      showAwards(award);
      done?.();
    });
  }

  /** Shows the next VIP level that raises the item's limit. */
  ShowVipTips(ware: Ware): void {
    offerRank((vip) => limitOf(ware, vip), {
      none: word('buy_limited'),
      go: () => GotoBuyTicket(TICKETS),
    });
  }

  GetShopFreeRefreshCnt(shop: ShopRow): number {
    return freeRefreshes(shop, this.fullAt.get(shop.ShopID) ?? 0, APP.TIME.Now());
  }

  FlushShop(shopid: number): void {
    askWithRetry(C2S('useract.ShopFlush'), { shopid });
  }
}

registerRecord('CardShops', CardShops);

declare module '../../ground/app.ts' {
  interface CardRecords {
    CardShops: CardShops;
  }
}
