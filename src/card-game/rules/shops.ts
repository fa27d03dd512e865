import { RefreshKind, ShopTapType } from '../tables/enums/shops.ts';
import type { ShopItemConfig } from '../tables/shops.ts';
import { VIPConfig } from '../tables/shops.ts';
import type { Bought } from '../wire/shops.ts';
import { type Amount, sideBySide } from './goods.ts';

// What things cost and how many there are: shown by the client, held by the server.

/** What the first, the second … purchase costs. */
export type PriceAt = (nth: number) => readonly Amount[];
type Ware = InstanceType<typeof ShopItemConfig>;

/** The last step that a purchase has reached; -1 before the first. */
const stepAt = (steps: readonly number[], nth: number) => steps.findLastIndex((step) => step <= nth);

/** Some goods cost more with each purchase, and some an extra from so many on. */
export const priceOf =
  (ware: Ware): PriceAt =>
  (nth) => {
    const { CostItem, FinalCount, IfUp, BuyTimesUp, BuyCostsUp, AddedSpend, ASBuyTimes, ASNumber } = ware;
    const costs: Amount[] = IfUp
      ? [[CostItem[0]!, BuyCostsUp[Math.max(0, stepAt(BuyTimesUp, nth))]!]]
      : sideBySide(CostItem, FinalCount);
    const extra = AddedSpend ? (ASNumber[stepAt(ASBuyTimes, nth)] ?? 0) : 0;
    return extra ? [...costs, [AddedSpend, extra]] : costs;
  };

/** All that some purchases cost after those that were made. */
export function sumOf(price: PriceAt, before: number, count: number): Amount[] {
  const sum = new Map<number, number>();
  for (let nth = before + 1; nth <= before + count; nth++)
    for (const [item, each] of price(nth)) sum.set(item, (sum.get(item) ?? 0) + each);
  return [...sum];
}

/** How many of those that are wanted can be paid for, and what there is too little of for one more. */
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

/** Since its count has begun anew. */
export const timesBought = (bought: Bought | undefined, now: number): number =>
  bought && (!bought.flushtime || bought.flushtime > now) ? bought.count : 0;

/** How many there are of some goods until the next day or week; 0 is without end. */
export function limitOf({ ID, BuyCountLimit }: Ware, vip: number): number {
  const { ShopItemID = [], BuyTimes = [] } = VIPConfig.Get(vip) ?? {};
  return BuyTimes[ShopItemID.indexOf(ID)] || BuyCountLimit;
}

/** Whoever has one needs no second: these are sold by another counter, which looks at what is owned. */
export const isWardrobe = (tab: number): boolean => tab === ShopTapType.Skin || tab === ShopTapType.Emoji;

/** A shop whose goods can be renewed: so many times, each of which comes back after some minutes. */
export function freeRefreshes(
  { RefreshType, RefreshLimit, RefreshRecover }: Renewed,
  fullAt: number,
  now: number,
): number {
  if (RefreshType !== RefreshKind.ByHand) return 0;
  return RefreshLimit - Math.ceil(Math.max(0, fullAt - now) / (60 * RefreshRecover));
}

interface Renewed {
  RefreshType: number;
  RefreshLimit: number;
  RefreshRecover: number;
}

/** A package with this day as its last is always sold. */
const FOREVER = 9999;

/** By the days since the server opened. */
export const isOnSale = (
  { OpenTime, CloseTime }: { OpenTime: number | string; CloseTime: number | string },
  day: number,
): boolean => Number(OpenTime) <= day && (day < Number(CloseTime) || Number(CloseTime) === FOREVER);
