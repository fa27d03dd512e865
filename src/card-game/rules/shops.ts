import { RefreshKind, ShopTapType } from '../tables/enums/shops.ts';
import type { ShopItemConfig } from '../tables/shops.ts';
import { VIPConfig } from '../tables/shops.ts';
import type { PurchaseCount } from '../wire/shops.ts';
import { type Moment, secondsOf } from './events/dates.ts';
import { type Amount, amountsOf } from './goods.ts';

// Prices and limits of shops. The client shows them, and the server checks them. The numbers are in
// `content/card-game/tables/shops.ts`. A limit starts again as the shop's `refresh` there says: each midnight, each
// Monday, when the player refreshes the shop, or never (`server/card-game/shops/wares.ts`).

/** The price of the nth purchase. */
export type PriceAt = (nth: number) => readonly Amount[];
type Ware = InstanceType<typeof ShopItemConfig>;

/** The index of the last step that the nth purchase has reached; -1 before the first. */
const stepAt = (steps: readonly number[], nth: number) => steps.findLastIndex((step) => step <= nth);

/** Some goods get more expensive with each purchase, and some cost a second item from a certain purchase on. */
export const priceOf =
  (ware: Ware): PriceAt =>
  (nth) => {
    const { CostItem, FinalCount, IfUp, BuyTimesUp, BuyCostsUp, AddedSpend, ASBuyTimes, ASNumber } = ware;
    const costs: Amount[] = IfUp
      ? [[CostItem[0]!, BuyCostsUp[Math.max(0, stepAt(BuyTimesUp, nth))]!]]
      : amountsOf(CostItem, FinalCount);
    const extra = AddedSpend ? (ASNumber[stepAt(ASBuyTimes, nth)] ?? 0) : 0;
    return extra ? [...costs, [AddedSpend, extra]] : costs;
  };

/** The total price of `count` purchases after `before` earlier ones. */
export function totalPrice(price: PriceAt, before: number, count: number): Amount[] {
  const sum = new Map<number, number>();
  for (let nth = before + 1; nth <= before + count; nth++)
    for (const [item, each] of price(nth)) sum.set(item, (sum.get(item) ?? 0) + each);
  return [...sum];
}

/** How many of the wanted purchases the player can pay for, and the item that he lacks for the next one. */
export function affordable(
  price: PriceAt,
  before: number,
  wanted: number,
  held: (item: number) => number,
): { count: number; missing: number | null } {
  const paid = new Map<number, number>();
  for (let count = 0; count < wanted; count++) {
    for (const [item, each] of price(before + count + 1)) {
      const sum = (paid.get(item) ?? 0) + each;
      if (sum > held(item)) return { count, missing: item };
      paid.set(item, sum);
    }
  }
  return { count: wanted, missing: null };
}

/** Number of purchases since the goods' limit was last reset. */
export const timesBought = (bought: PurchaseCount | undefined, now: number): number =>
  bought && (!bought.flushtime || bought.flushtime > now) ? bought.count : 0;

/** How often the goods can be bought until the limit resets; 0 for no limit. VIP ranks raise it. */
export function limitOf({ ID, BuyCountLimit }: Ware, vip: number): number {
  const { ShopItemID = [], BuyTimes = [] } = VIPConfig.Get(vip) ?? {};
  return BuyTimes[ShopItemID.indexOf(ID)] || BuyCountLimit;
}

/** Skins and emojis can be owned only once. A shop of their own sells them. */
export const isWardrobe = (tab: number): boolean => tab === ShopTapType.Skin || tab === ShopTapType.Emoji;

/** Number of free refreshes that are left in a shop. Each one comes back after `RefreshRecover` minutes. */
export function freeRefreshes(
  { RefreshType, RefreshLimit, RefreshRecover }: RefreshRule,
  fullAt: number,
  now: number,
): number {
  if (RefreshType !== RefreshKind.ByHand) return 0;
  return RefreshLimit - Math.ceil(Math.max(0, fullAt - now) / (60 * RefreshRecover));
}

interface RefreshRule {
  RefreshType: number;
  RefreshLimit: number;
  RefreshRecover: number;
}

/** The `CloseTime` of a package that is always on sale. */
const FOREVER = 9999;

interface Sale {
  /** 1: the times are days since the server opened. 2: they are dates such as "2027|0|31". Without it, texts are dates. */
  OpenTimeType?: number;
  OpenTime: number | string;
  CloseTime: number | string;
}
type SaleMoment = Pick<Moment, 'day' | 'now'>;

/** In seconds since 1970. */
function startOf(time: number | string, { OpenTimeType, OpenTime }: Sale, { day, now }: SaleMoment): number {
  const isByDay = OpenTimeType ? OpenTimeType === 1 : typeof OpenTime === 'number';
  if (!isByDay) return secondsOf(time);
  const date = new Date(now * 1000);
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + Number(time) - day).getTime() / 1000;
}

/** When a package's sale ends, in seconds since 1970; 0 for never. */
export const endOfSale = (sale: Sale, moment: SaleMoment): number =>
  Number(sale.CloseTime) === FOREVER ? 0 : startOf(sale.CloseTime, sale, moment);

export function isOnSale(sale: Sale, moment: SaleMoment): boolean {
  const end = endOfSale(sale, moment);
  return startOf(sale.OpenTime, sale, moment) <= moment.now && (!end || moment.now < end);
}
