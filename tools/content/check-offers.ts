import { item } from '../../content/card-game/tables/ids.ts';
import { dailyGifts } from '../../content/card-game/tables/offers.ts';
import { boardIds, boards, type Period } from '../../src/card-game/rules/events/boards.ts';
import { stepsOf } from '../../src/card-game/rules/events/steps.ts';
import { type Amount, amountsOf } from '../../src/card-game/rules/goods.ts';
import { Board } from '../../src/card-game/tables/enums/events.ts';
import { RefreshKind } from '../../src/card-game/tables/enums/shops.ts';
import { type CardRows, fillCardTables } from '../../src/card-game/tables/fill.ts';
import { ItemGroupConfig } from '../../src/card-game/tables/goods.ts';
import {
  ActivityWeekMonthConfig,
  PackageConfig,
  SeriesDayPackageConfig,
  ShopConfig,
  ShopItemConfig,
} from '../../src/card-game/tables/shops.ts';

/** Goods that players can buy for diamonds or coins. */
export interface Offer {
  name: string;
  goods: readonly Amount[];
  price: Amount;
  /** Most purchases per month. */
  times: number;
  /** Shops may ask the full price. All other offers must be cheaper. */
  isShop?: boolean;
}

/** Coins for one diamond, about as many as in the piggy bank (`item.coinBag`) that the shop sells. */
const COINS_FOR_A_DIAMOND = 200;

const worth: Readonly<Record<number, number>> = { [item.diamond]: 1, [item.coin]: 1 / COINS_FOR_A_DIAMOND };
const inDiamonds = ([money, count]: Amount): number => (worth[money] ?? Number.NaN) * count;

/**
 * Price of an offer's goods in another offer. Only counts if the other offer can be bought at least twice as often in
 * a month; otherwise players need both.
 */
function costIn(other: Offer, goods: readonly Amount[], times: number): number {
  const packs = Math.max(
    ...goods.map(([id, count]) => {
      const [, size = 0] = other.goods.find(([item]) => item === id) ?? [];
      return Math.ceil(count / size);
    }),
  );
  return other.times >= 2 * packs * times ? packs * inDiamonds(other.price) : Number.POSITIVE_INFINITY;
}

/** The lowest price of the same goods elsewhere: all in one offer, or each item in its cheapest offer. */
function cheapest({ goods, times }: Offer, others: readonly Offer[]): number {
  const least = (some: readonly Amount[]) => Math.min(...others.map((other) => costIn(other, some, times)));
  const each = goods.map(([id, count]) => (worth[id] ? worth[id] * count : least([[id, count]])));
  return Math.min(
    least(goods),
    each.reduce((sum, price) => sum + price, 0),
  );
}

/** Finds offers outside of shops that aren't cheaper than the same goods elsewhere. */
export function checkOffers(offers: readonly Offer[]): string[] {
  const sold = offers.filter(({ price }) => inDiamonds(price) > 0);
  return sold.flatMap((offer) => {
    const price = inDiamonds(offer.price);
    const others = sold.filter((other) => other !== offer);
    const elsewhere = cheapest(offer, others);
    return offer.isShop || price < elsewhere
      ? []
      : [`${offer.name} costs ${price} diamonds, and elsewhere ${elsewhere}`];
  });
}

/** Purchases per month by reset period. Offers without a reset count once. */
const A_MONTH: Readonly<Record<Period, number>> = { day: 30, week: 4, month: 1, ever: 1 };
const REFRESHED: Partial<Record<number, number>> = {
  [RefreshKind.Daily]: 30,
  [RefreshKind.Weekly]: 4,
  // Clothes stay in the shop until they are bought
  [RefreshKind.Never]: Number.POSITIVE_INFINITY,
};

const inGroup = (id: number): Amount[] => {
  const { Items = [], Cnts = [] } = ItemGroupConfig.Get(id) ?? {};
  return amountsOf(Items, Cnts);
};

/** All offers that sell only goods. Pages of the monthly pass are left out, since they also give points. */
export function offersOf(rows: CardRows): Offer[] {
  fillCardTables(rows);
  const packages = [...PackageConfig.rows(), ...SeriesDayPackageConfig.rows()];
  return [
    ...ShopItemConfig.rows().map(
      ({ ID, LibName, ItemID, Num, CostItem, FinalCount, BuyCountLimit }): Offer => ({
        name: `Ware ${ID}`,
        goods: [[ItemID, Num]],
        price: [CostItem[0]!, FinalCount[0]!],
        times:
          (BuyCountLimit || Number.POSITIVE_INFINITY) *
          (REFRESHED[ShopConfig.Get(LibName)?.RefreshType ?? 0] ?? 1),
        isShop: true,
      }),
    ),
    ...boardIds
      .filter((board) => board !== Board.PassPages)
      .flatMap((board) =>
        stepsOf(board).flatMap(({ id, goods, price, isChance, limit = 1 }): Offer[] =>
          price && !isChance
            ? [
                {
                  name: `Step ${id} of ${Board[board]}`,
                  goods,
                  price,
                  times: (limit || Number.POSITIVE_INFINITY) * A_MONTH[boards[board].period],
                },
              ]
            : [],
        ),
      ),
    ...dailyGifts.map(
      ([name, price, goods]) => ({ name, goods, price: [item.diamond, price], times: 30 }) as const,
    ),
    ...packages.map(
      ({ PackageName, GetItemID, CostItemID, CostItemNum, LimitValue1, LimitValue2 }): Offer => ({
        name: PackageName,
        goods: inGroup(GetItemID),
        price: [CostItemID, CostItemNum],
        times: LimitValue1 ? (LimitValue2 * 30) / LimitValue1 : LimitValue2,
      }),
    ),
    ...ActivityWeekMonthConfig.rows().map(
      ({ ID, Type, ItemGroup, Cost, Limit }): Offer => ({
        name: `Gift ${ID} of the ${Type > 1 ? 'month' : 'week'}`,
        goods: inGroup(ItemGroup),
        price: [item.diamond, Cost],
        times: Limit * (Type > 1 ? 1 : 4),
      }),
    ),
  ];
}
