import { TicketProduct } from '../../../src/card-game/tables/enums/shops.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { FunctionType as LiveFunction } from '../../../src/core/enums/function-type.ts';
import { type Goods, item } from './ids.ts';
import { group } from './item-groups.ts';

// Goods and prices of offers. How often each can be bought: `offers.ts`, `packages.ts` and `event-packages.ts` in
// `server/card-game/shops`.

/** Daily gifts: name, price in diamonds, goods. */
export const dailyGifts: readonly (readonly [name: string, price: number, goods: Goods])[] = [
  ['半份早餐', 20, [[item.pancakes, 4]]],
  ['一份早餐', 40, [[item.friedEgg, 2]]],
  ['替人带的早餐', 60, [[item.drawTicket, 1]]],
];
/** The free gift of each day. */
export const dailyFree: Goods = [[item.diamond, 10]];

/** Costs diamonds once, and returns more of them in daily parts. */
export const weekFund = { price: [item.diamond, 300], daily: [item.diamond, 80], days: 7 } as const;

/** Recommended imprints with their prices in diamonds. */
export const imprintOffers: readonly (readonly [imprint: number, price: number])[] = [
  [73003, 240],
  [73004, 240],
  [73005, 360],
];

/** Three free parcels of ten draw tickets for new players. Later, the ticket offer `offer` sells them again. */
export const parcels = { ticket: item.drawTicket, size: 10, ids: [3, 4, 5], offer: 7, price: 60 } as const;

/** Packages that the server renews each week. */
export const weekPackages: NonNullable<CardRows['PackageConfig']> = [
  { PackageID: 201, PackageName: '这周的早餐篮', GetItemID: 549001, CostItemNum: 120, DiscountTag1: 3 },
  { PackageID: 202, PackageName: '这周的工具箱', GetItemID: 549002, CostItemNum: 240, DiscountTag2: 6 },
].map((row) => ({
  ...row,
  IconID: 'item/wrapped-gift',
  PackagePage: 4,
  Tag: 4,
  GetItemNum: 1,
  PurchaseLimit: 1,
  LimitValue1: 7,
  LimitValue2: 1,
  CostItemID: item.diamond,
  RedPoint: 1,
  IsShow: 1,
}));

/** Goods that the camp's auction sells after a boss: item, count, price in camp coins. */
export const auctionLots: readonly (readonly [goods: number, count: number, price: number])[] = [
  [item.drawTicket, 2, 120],
  [item.coreTicket, 2, 120],
  [item.honey, 3, 160],
  [item.shineTicket, 1, 240],
  [item.goldenPieces, 1, 600],
];

/** Rewards of the draw festival for a number of draws: draws, item, count. Each is given once. */
export const festivalGoods: Readonly<
  Record<'cards' | 'cores', readonly (readonly [draws: number, item: number, count: number])[]>
> = {
  cards: [
    [10, item.bread, 20],
    [20, item.drawTicket, 3],
    [40, item.pancakes, 20],
    [60, item.raceTicket, 5],
    [90, item.diamond, 300],
    [120, item.shineTicket, 5],
    [160, item.honey, 5],
    [200, item.shineTicket, 10],
  ],
  cores: [
    [10, item.screw, 50],
    [20, item.coreTicket, 3],
    [40, item.magnet, 20],
    [70, item.shineCoreTicket, 3],
    [100, item.shineCoreTicket, 10],
  ],
};

export const offerRows: CardRows = {
  ItemGroupConfig: [
    group(549001, [
      [item.drawTicket, 4],
      [item.pancakes, 10],
    ]),
    group(549002, [
      [item.alarmClock, 10],
      [item.screw, 60],
    ]),
  ],
  // Sources of items refer to the shop by the live game's function number
  FunctionOpenConfig: [{ ID: LiveFunction.Shop, JumpTo: 'BIZCardShop', name: '商店' }],
  TicketConfig: [
    {
      Productid: parcels.offer,
      ID: parcels.offer,
      Producttype: TicketProduct.UrgentAssist,
      Price: parcels.price,
    },
    { Productid: 8, ID: 8, Producttype: TicketProduct.CoopPass, Price: 30 },
  ],
};
