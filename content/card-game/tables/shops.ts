/*
 * Turns short lists of goods into the rows of the counters, packages and VIP levels. `shops` is
 * flattened into `entries`, and from these `shopRows` makes one row for each shop and one for each
 * ware. Packages and VIP boxes hold no goods themselves: their rows name an item group, and
 * `ItemGroupConfig` must define that group under the same number. Most ids come from positions in
 * the lists, so the order of the lists is part of the data. Everything is computed while the
 * module loads, from the cards, skins and medals that it imports.
 */
import { Rarity } from '../../../src/card-game/tables/enums/cards.ts';
import { ConditionType } from '../../../src/card-game/tables/enums/conditions.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import {
  ShopType as Id,
  RefreshKind as Refresh,
  ShopProductID,
  ShopTapType as Tab,
} from '../../../src/card-game/tables/enums/shops.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import type { ShopItemConfig } from '../../../src/card-game/tables/shops.ts';
import { medalPieces } from './bonds.ts';
import { allCards, goldCards } from './cast.ts';
import { levelOf } from './functions.ts';
import { range, vipPrice } from './growth.ts';
import { chipOf, corePieceOf, type Goods, item } from './ids.ts';
import { group } from './item-groups.ts';
import { skinRows } from './skins.ts';

// Counters of the shop, packages, and the privileges of VIP ranks. When limits start again:
// `src/card-game/rules/shops.ts`.

/** Goods with their price. `limit`: how many can be bought until the shop is refreshed; 0 for no limit. */
type Ware = readonly [
  goods: number,
  count: number,
  money: number,
  price: number,
  limit: number,
  more?: Partial<InstanceType<typeof ShopItemConfig>>,
];

/** A discount, in tenths of the price that remain. */
const discounted = (price: number, Discount: number) => ({ Discount, FinalCount: [(price * Discount) / 10] });

/**
 * A counter before it is split into table rows. The key in `shops` gives its number, which also
 * serves as the name of its library of wares, so that `Lib` and `LibName` match.
 */
interface Shop {
  name: string;
  /**
   * Shops can share a tab: the four race shops all use `Tab.Exclusive`.
   */
  tab: Tab;
  /**
   * `Refresh.ByHand` also adds `RefreshLimit` and `RefreshRecover` to the shop's row; other kinds
   * leave both out.
   */
  refresh: Refresh;
  /**
   * A ware's position gives its id and its place on the counter, so inserting one renumbers those
   * behind it. An id is the shop's number times 1000, plus the position from 1; a list of more
   * than 1000 wares would run into the ids of the next shop number. `Costs` lists the first three
   * different currencies found here, without those in `AddedSpend`.
   */
  wares: readonly Ware[];
}

/**
 * Makes one ware of a single piece for each card of exactly this rarity, leaving out cards marked
 * `isRare`. `pieces(Rarity.Blue, item.stamp, 4, 5)` sells up to five pieces of each blue card, at
 * 4 stamps apiece. The list grows with the cast, so a new card moves the ids of the wares listed
 * after it.
 */
const pieces = (rarity: Rarity, money: number, price: number, limit: number): Ware[] =>
  allCards
    .filter((member) => member.rarity === rarity && !member.isRare)
    .map(({ id }) => [chipOf(id), 1, money, price, limit]);

/** Pieces of a certificate. They are on sale once cards can be honoured. */
const forHonors = (certificate: number, money: number, price: number): Ware => [
  medalPieces[certificate]!,
  1,
  money,
  price,
  15,
  { ShowLimitType: ConditionType.OpenServerDay, ShowLimitParam1: levelOf(FunctionType.Honor) },
];

/**
 * Currency and price are taken from the skin's own row, so a change of price belongs in
 * `skins.ts`. The limit of 1, in a shop that is never refreshed, lets each skin be bought once.
 * The list is read at load time, so `skins.ts` must not import this module.
 */
const skinWares = (skinRows.SkinConfig ?? []).map(
  ({ SkinID, BuyCost, BuyPrice }): Ware => [SkinID!, 1, BuyCost!, BuyPrice!, 1],
);

/**
 * The first three wares of `Id.Item` must stay stamina, draw ticket and core ticket, because
 * `FastGetConfig` finds them by their distance from `ShopProductID.Stamina`. The race shops count
 * up from `Id.Exclusive_Race_1`, which needs four consecutive numbers in the enum, in the order of
 * the races. `discounted(2500, 8)` keeps 2500 as the original price and replaces the final one
 * with 2000.
 */
const shops: Partial<Record<Id, Shop>> = {
  [Id.Item]: {
    name: '早市',
    tab: Tab.Item,
    refresh: Refresh.Daily,
    wares: [
      [item.stamina, 60, item.diamond, 50, 5, { IfUp: 1, BuyTimesUp: [1, 3, 5], BuyCostsUp: [50, 80, 120] }],
      [item.drawTicket, 1, item.diamond, 90, 10],
      [item.coreTicket, 1, item.diamond, 70, 5],
      [item.bread, 10, item.coin, 2500, 5, discounted(2500, 8)],
      [item.pancakes, 5, item.coin, 6000, 3],
      [item.toothbrush, 5, item.coin, 4000, 3],
      [item.screw, 10, item.coin, 3000, 5],
      [item.coinBag, 1, item.diamond, 40, 5],
      // The third purchase also costs stamps
      [item.alarmClock, 2, item.diamond, 60, 3, { AddedSpend: item.stamp, ASBuyTimes: [3], ASNumber: [2] }],
    ],
  },
  [Id.Girl]: {
    name: '失物招领',
    tab: Tab.Girl,
    refresh: Refresh.ByHand,
    wares: [...pieces(Rarity.Blue, item.stamp, 4, 5), ...pieces(Rarity.Purple, item.stamp, 10, 3)],
  },
  [Id.PVP_Award]: {
    name: '奖牌柜台',
    tab: Tab.PVP,
    refresh: Refresh.Weekly,
    wares: [
      ...pieces(Rarity.Gold, item.arenaCoin, 60, 5),
      [item.shineTicket, 1, item.arenaCoin, 150, 3],
      [item.coin, 5000, item.arenaCoin, 20, 10],
      forHonors(0, item.arenaCoin, 20),
    ],
  },
  [Id.FirendShip]: {
    name: '人情摊',
    tab: Tab.Item,
    refresh: Refresh.Daily,
    wares: [
      [item.drawTicket, 1, item.friendCoin, 100, 1],
      [item.staminaDrink, 1, item.friendCoin, 60, 2],
      [item.tulip, 1, item.friendCoin, 20, 5],
      [item.lollipop, 1, item.friendCoin, 20, 5],
      [item.teddyBear, 1, item.friendCoin, 60, 2],
    ],
  },
  [Id.Camp_Normal]: {
    name: '营地小卖部',
    tab: Tab.Camp,
    refresh: Refresh.Weekly,
    wares: [
      [item.sunbeam, 1, item.campCoin, 120, 5],
      [item.thankYouCard, 2, item.campCoin, 80, 5],
      [item.magnet, 5, item.campCoin, 60, 5],
      [item.honey, 1, item.campCoin, 90, 3],
      [item.breakfastBox, 1, item.campCoin, 150, 2],
      forHonors(1, item.campCoin, 20),
      // The abyss has no shop of its own
      [item.spareCore, 1, item.abyssCoin, 60, 3],
      [item.goldenCore, 1, item.abyssCoin, 150, 2],
      [item.anyArmsPiece, 5, item.abyssCoin, 50, 5],
      [item.frosting, 10, item.abyssCoin, 20, 10],
      forHonors(2, item.abyssCoin, 15),
    ],
  },
  ...Object.fromEntries(
    range(4).map((race) => [
      Id.Exclusive_Race_1 + race - 1,
      {
        name: ['青草族零件', '星夜族零件', '齿轮族零件', '海浪族零件'][race - 1]!,
        tab: Tab.Exclusive,
        refresh: Refresh.Weekly,
        wares: allCards
          .filter((member) => member.race === race)
          .map(({ id, rarity }): Ware => [corePieceOf(id), 1, item.stamp, 5 * rarity, 5]),
      } satisfies Shop,
    ]),
  ),
  [Id.SkinShop]: { name: '换季柜', tab: Tab.Skin, refresh: Refresh.Never, wares: skinWares },
  [Id.EmojiShop]: {
    name: '表情摊',
    tab: Tab.Emoji,
    refresh: Refresh.Never,
    wares: (skinRows.EmojiConfig ?? []).map(({ EmojiID }) => [EmojiID!, 1, item.diamond, 60, 1]),
  },
};

/**
 * `Object.entries` returns the keys as strings, and they must become numbers again: `ShopID` needs
 * them, and the comparison with `Id.Item` would otherwise fail. Numeric keys come out in ascending
 * order, however `shops` is written, so `Sort` follows the shop numbers.
 */
const entries = Object.entries(shops).map(([id, shop]) => [Number(id), shop] as const);

/** Packages of goods: name, price in diamonds, contents, purchases per week. */
const packages: readonly (readonly [name: string, price: number, goods: Goods, limit: number])[] = [
  ['免费的早安', 0, [[item.bread, 35]], 1],
  [
    '起床套餐',
    180,
    [
      [item.drawTicket, 3],
      [item.pancakes, 10],
    ],
    3,
  ],
  [
    '闹钟三件套',
    480,
    [
      [item.alarmClock, 15],
      [item.coin, 60000],
    ],
    2,
  ],
  [
    '豪华自助',
    980,
    [
      [item.shineTicket, 6],
      [item.honey, 3],
    ],
    1,
  ],
];
/**
 * Takes the position from 0: the first package has group 500001. The series of three mornings
 * passes its day, 1 to 3, and so shares the contents of the second to fourth packages; the first
 * morning sells group 500002 for 60 diamonds instead of 180. Reordering `packages` therefore
 * changes the series too.
 */
const packageGroup = (i: number) => 500001 + i;

/** VIP levels. Each adds attempts, speed and rewards. */
const VIP_LEVELS = range(7, 0);

/**
 * In `ShopItemConfig`, `more` is spread last so that it can override the defaults. The series
 * chains its packages by `PreCondition`: 101 needs none, 102 needs 101, and 103 needs 102. The ids
 * of VIP boxes are computed twice, in `BossReward` and in `ItemGroupConfig`, and both formulas
 * must agree: box 3 of level 2 is group 510023, with 5 * 3 * 3 = 45 camp coins. Only a package
 * that costs nothing gets a red point.
 */
export const shopRows: CardRows = {
  ShopConfig: entries.map(([ShopID, { name, tab, refresh, wares }], i) => ({
    ShopID,
    TapIndex: tab,
    Sort: i + 1,
    Costs: [...new Set(wares.map(([, , money]) => money))].slice(0, 3),
    RefreshType: refresh,
    ...(refresh === Refresh.ByHand && { RefreshLimit: 3, RefreshRecover: 480 }),
    Lib: ShopID,
    name,
  })),
  ShopItemConfig: entries.flatMap(([shop, { wares }]) =>
    wares.map(([ItemID, Num, money, price, BuyCountLimit, more], i) => ({
      // The client asks for the stamina by its product id
      ID: shop === Id.Item ? ShopProductID.Stamina + i : shop * 1000 + i + 1,
      LibName: shop,
      ItemID,
      Num,
      CostItem: [money],
      OriginCount: [price],
      FinalCount: [price],
      BuyCountLimit,
      Sort: i + 1,
      ...more,
    })),
  ),
  // How to get an item that the player lacks. `src/card-game/toolbox/navigation.ts` explains `JumpType`
  FastGetConfig: [
    { ItemID: item.stamina, JumpType: 2, Param1: Id.Item, Param2: ShopProductID.Stamina },
    { ItemID: item.drawTicket, JumpType: 2, Param1: Id.Item, Param2: ShopProductID.Stamina + 1 },
    { ItemID: item.coreTicket, JumpType: 2, Param1: Id.Item, Param2: ShopProductID.Stamina + 2 },
    { ItemID: item.diamond, JumpType: 3 },
    { ItemID: item.coin, JumpType: 4, Param1: item.coinBag },
    { ItemID: item.payTicket, JumpType: 6 },
  ],
  PackageConfig: packages.map(([PackageName, CostItemNum, , LimitValue2], i) => ({
    PackageID: i + 1,
    IconID: 'item/wrapped-gift',
    PackageName,
    PackagePage: 1,
    OpenTime: 1,
    CloseTime: 9999,
    GetItemID: packageGroup(i),
    GetItemNum: 1,
    PurchaseLimit: 1,
    LimitValue1: 7,
    LimitValue2,
    CostItemID: item.diamond,
    CostItemNum,
    RedPoint: CostItemNum ? 0 : 1,
    IsShow: 1,
  })),
  SeriesDayPackageConfig: range(3).map((SeriesDay) => ({
    PackageID: 100 + SeriesDay,
    SeriesID: 1,
    PreCondition: SeriesDay > 1 ? 99 + SeriesDay : 0,
    IconID: 'item/wrapped-gift',
    PackageName: `第${'一二三'[SeriesDay - 1]}个早晨`,
    PackagePage: 2,
    OpenTime: 1,
    CloseTime: 9999,
    SeriesDay,
    GetItemID: packageGroup(SeriesDay),
    GetItemNum: 1,
    PurchaseLimit: 2,
    LimitValue2: 1,
    CostItemID: item.diamond,
    CostItemNum: 60 * SeriesDay,
    IsShow: 1,
  })),
  SkinRecommendConfig: (skinRows.SkinConfig ?? []).map(({ SkinID, GirlID, BuyPrice = 0 }) => ({
    ID: GirlID!,
    ItemID: SkinID!,
    BuyCost: [item.diamond],
    BuyPrice: [BuyPrice],
    Time: 72,
    DiscountCost: [item.diamond],
    DiscountPrice: [Math.round(BuyPrice * 0.7)],
    DiscountDisplay: 7,
    spine: [0, 0, 1],
    Qspine: [0, 0, 1],
  })),
  VIPConfig: VIP_LEVELS.map((Level) => ({
    Level,
    VIPlevel: Level,
    RechargeAmount: vipPrice(Level),
    MainChapterResetTimes: 1 + Level,
    ShopItemRefreshTimes: [Id.Item, 1 + Level],
    ShopItemID: [ShopProductID.Stamina],
    BuyTimes: [5 + Level],
    LineGoldBonus: 50 * Level,
    TrainGoldBonus: 50 * Level,
    OneRoundCombat: Level >= 2 ? 1 : 0,
    SkipLevel: Level >= 1 ? 1 : 0,
    Speedup: Math.min(4, 1 + Level),
    DailyTrainingSweeps: Level >= 1 ? 1 : 0,
    OneKeySweeps: Level >= 3 ? 1 : 0,
    PVPBuyTimes: 2 + Level,
    TeamPVPBuyTimes: 2 + Level,
    BossReward: range(3).map((box) => 510000 + Level * 10 + box),
    GirlMemoryTime: 3 + Level,
  })),
  ItemGroupConfig: [
    ...packages.map(([, , goods], i) => group(packageGroup(i), goods)),
    ...VIP_LEVELS.flatMap((level) =>
      range(3).map((box) => group(510000 + level * 10 + box, [[item.campCoin, 5 * box * (level + 1)]])),
    ),
    // Contents of the boxes in the bag
    group(901, [[item.coin, 8000]]),
    group(
      902,
      [[item.coin, 2000]],
      [
        [item.friedEgg, 2, 5000],
        [item.drawTicket, 1, 3000],
        [item.honey, 1, 1000],
      ],
    ),
    group(
      903,
      goldCards.map(({ id }) => [chipOf(id), 10] as const),
    ),
  ],
  ItemRetrieveConfig: [Rarity.Plain, Rarity.Blue, Rarity.Purple, Rarity.Gold].map((Rare) => ({
    // Coins for surplus pieces of a card, by rarity. Not stamps: they would pay for further draws.
    ID: 3,
    Rare,
    character: 0,
    Item: [item.coin],
    Number: [50 * Rare ** 2],
  })),
};
