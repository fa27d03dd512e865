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

/** Something that the player can buy again and again. */
export interface Offer {
  name: string;
  goods: readonly Amount[];
  price: Amount;
  /** How often it can be bought in a month. */
  times: number;
  /** Shops ask the full price; all others are bargains. */
  isShop?: boolean;
}

/** As the shop sells them. */
const COINS_FOR_A_DIAMOND = 200;

const worth: Readonly<Record<number, number>> = { [item.diamond]: 1, [item.coin]: 1 / COINS_FOR_A_DIAMOND };
const inDiamonds = ([money, count]: Amount): number => (worth[money] ?? Number.NaN) * count;

/** What the goods of an offer cost in another one. Only what gives twice as much a month is still there afterwards. */
function costIn(other: Offer, goods: readonly Amount[], times: number): number {
  const packs = Math.max(
    ...goods.map(([id, count]) => {
      const [, size = 0] = other.goods.find(([item]) => item === id) ?? [];
      return Math.ceil(count / size);
    }),
  );
  return other.times >= 2 * packs * times ? packs * inDiamonds(other.price) : Number.POSITIVE_INFINITY;
}

/** All at one place, or each of the goods where it is cheapest. */
function cheapest({ goods, times }: Offer, others: readonly Offer[]): number {
  const least = (some: readonly Amount[]) => Math.min(...others.map((other) => costIn(other, some, times)));
  const each = goods.map(([id, count]) => (worth[id] ? worth[id] * count : least([[id, count]])));
  return Math.min(
    least(goods),
    each.reduce((sum, price) => sum + price, 0),
  );
}

/** Reports each bargain that costs as much as the same goods in a shop or another offer. */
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

/** What is there once is compared with what the same month brings. */
const A_MONTH: Readonly<Record<Period, number>> = { day: 30, week: 4, month: 1, ever: 1 };
const REFRESHED: Partial<Record<number, number>> = {
  [RefreshKind.Daily]: 30,
  [RefreshKind.Weekly]: 4,
  // Clothes wait until somebody takes them
  [RefreshKind.Never]: Number.POSITIVE_INFINITY,
};

const inGroup = (id: number): Amount[] => {
  const { Items = [], Cnts = [] } = ItemGroupConfig.Get(id) ?? {};
  return amountsOf(Items, Cnts);
};

/** All that is sold for goods alone. Pages of the month's book also bring points. */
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
