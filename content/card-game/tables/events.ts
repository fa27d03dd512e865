import { Rarity } from '../../../src/card-game/tables/enums/cards.ts';
import { ConditionType as If } from '../../../src/card-game/tables/enums/conditions.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import {
  PowerSprintGiftType as Gift,
  OperationType as Kind,
  TicketProduct,
} from '../../../src/card-game/tables/enums/shops.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import type { ActivityTimeConfig } from '../../../src/card-game/tables/shops.ts';
import { goldCards } from './cast.ts';
import { range } from './growth.ts';
import { chipOf, type Goods, item, skinOf, splitGoods } from './ids.ts';
import { group } from './item-groups.ts';

// Names, dates and goods of events. When the rewards and limits of each start again, and what belongs to it:
// `src/card-game/rules/events/boards.ts`.

type Dates = Pick<ActivityTimeConfig, 'OpenType' | 'StartTime'> & Partial<ActivityTimeConfig>;

/**
 * Dates of events; all others always run. Type 1 is by days since the server opened, and includes the last one. Type 2
 * is by dates, in which months count from 0:
 *
 *     [Kind.PetActivity]: { OpenType: 1, StartTime: 8, RewardTime: 21 },
 *     [Kind.FlashSell]: { OpenType: 2, StartTime: '2027|1|1', EndTime: '2027|1|15' },
 *
 * Capsule machines also have rounds: `Round` in `ActivityEquipmentConfig` below lists their first days.
 */
const eventDates: Readonly<Partial<Record<Kind, Dates>>> = {};

/** Length of rounds that never end, in days. */
const FOREVER = 99_999;

const eventNames: Readonly<Partial<Record<Kind, string>>> = {
  [Kind.TotalPayGift]: '累计早起',
  [Kind.GrowthFunds]: '长大基金',
  [Kind.TimeMachine]: '时光闹钟',
  [Kind.DayDayRecharge]: '天天有早餐',
  [Kind.PopupTower]: '爬塔礼包',
  [Kind.PopupElite]: '加班礼包',
  [Kind.PopupChapter]: '通关礼包',
  [Kind.PopupGiftMoney]: '零钱礼包',
  [Kind.LimitThemeServerOpen]: '新房布置',
  [Kind.LimitThemeNormalOpen]: '换季布置',
  [Kind.LotteryMachine]: '早餐车',
  [Kind.RedEquipActivity]: '衣柜大开',
  [Kind.CloneActivity]: '分身代班',
  [Kind.PetActivity]: '宠物市集',
  [Kind.DailyRecharge]: '每日补给',
  [Kind.RedLimit]: '七天特供',
  [Kind.FlashSell]: '半价早市',
  [Kind.WeekAndMonth]: '周月礼包',
};

/** Functions that unlock an event's page. All other events need only the draws. */
const unlockedBy: Readonly<Partial<Record<Kind, FunctionType>>> = {
  [Kind.GrowthFunds]: FunctionType.Fund,
  [Kind.TimeMachine]: FunctionType.Market,
  [Kind.RedLimit]: FunctionType.Market,
  [Kind.FlashSell]: FunctionType.Market,
  [Kind.PopupTower]: FunctionType.Gifts,
  [Kind.PopupElite]: FunctionType.Gifts,
  [Kind.PopupChapter]: FunctionType.Gifts,
  [Kind.PopupGiftMoney]: FunctionType.Gifts,
  [Kind.LimitThemeServerOpen]: FunctionType.Themes,
  [Kind.LimitThemeNormalOpen]: FunctionType.Themes,
  [Kind.LotteryMachine]: FunctionType.Lottery,
  [Kind.RedEquipActivity]: FunctionType.RedEquipAct,
  [Kind.CloneActivity]: FunctionType.CloneAct,
  [Kind.PetActivity]: FunctionType.PetAct,
  [Kind.TotalPayGift]: FunctionType.Spending,
  [Kind.DayDayRecharge]: FunctionType.Spending,
  [Kind.DailyRecharge]: FunctionType.Spending,
};

/** Events with a machine to draw from: ids, the ticket for a draw, and the main prize. */
const machines = [
  { raffle: 1, pool: 1001, ticket: item.redEquipTicket, prize: [item.magnet, 50] },
  { raffle: 2, pool: 2001, ticket: item.petTicket, prize: [item.honey, 10] },
  { raffle: 3, pool: 3001, ticket: item.cloneTicket, prize: [chipOf(91022), 20] },
  { raffle: 4, pool: 4001, ticket: item.lotteryTicket, prize: [chipOf(91024), 20] },
  { raffle: 5, pool: 5001, ticket: item.coin, cost: 2000, prize: [item.drawTicket, 3] },
] as const;

const smallRewards: Goods = [
  [item.coin, 2000],
  [item.bread, 5],
  [item.screw, 5],
  [item.toothbrush, 3],
  [item.pancakes, 2],
  [item.diamond, 10],
];

/** Rewards for the first seven days. */
const firstWeek: Goods = [
  [item.drawTicket, 2],
  [item.coin, 10000],
  [item.pancakes, 10],
  [item.goldenPieces, 1],
  [item.alarmClock, 10],
  [item.goldenPieces, 1],
  [item.shineTicket, 5],
];

/** Additional offers, one for each day of a week. */
const dailySpecials: Goods = [
  [item.drawTicket, 2],
  [item.coin, 25000],
  [item.friedEgg, 10],
  [item.diamond, 120],
  [item.alarmClock, 10],
  [item.coreTicket, 4],
  [item.shineTicket, 5],
];

/** Offers at half the shop's price: cost in diamonds, goods. */
const halfPrice: readonly (readonly [cost: number, ...goods: Goods])[] = [
  [20, [item.coin, 8000]],
  [10, [item.bread, 20]],
  [15, [item.screw, 20]],
  [20, [item.toothbrush, 10]],
  [30, [item.pancakes, 10]],
];

/** Weekly gifts (1) and monthly gifts (2): price in diamonds, goods. */
const weekAndMonth: readonly (readonly [type: 1 | 2, cost: number, ...goods: Goods])[] = [
  [1, 30, [item.pancakes, 10], [item.bread, 20]],
  [1, 90, [item.alarmClock, 6], [item.toothbrush, 10]],
  [2, 200, [item.drawTicket, 5], [item.friedEgg, 10]],
  [2, 240, [item.shineTicket, 3], [item.honey, 5]],
];

/** Skins that match a decorated room: event, card, price in diamonds. */
const themes = [
  [Kind.LimitThemeServerOpen, 91009, 280],
  [Kind.LimitThemeServerOpen, 91018, 280],
  [Kind.LimitThemeNormalOpen, 91023, 880],
  [Kind.LimitThemeNormalOpen, 91024, 880],
] as const;

/** Achievements: condition, and its value for each step. */
const achievements = [
  // In spite of its name, this condition asks for the player's level
  { series: 1, kind: If.OpenServerDay, steps: [3, 5, 8, 12, 16, 20] },
  { series: 2, kind: If.StageStarCount, steps: [15, 45, 90, 135, 200, 270] },
  { series: 3, kind: If.RarityGirlNum, steps: [1, 2, 3, 4, 6, goldCards.length] },
] as const;

const PASS_LEVELS = range(30);

export const eventRows: CardRows = {
  ActivityTimeConfig: Object.entries(eventNames).map(([id, Name], Rank) => ({
    ID: Number(id),
    Rank,
    Name,
    ...eventDates[Number(id) as Kind],
    OpenCondition: [If.ByFunctype],
    OpenParam1: [unlockedBy[Number(id) as Kind] ?? FunctionType.Gacha],
    OpenParam2: [0],
    IsActive: 1,
  })),

  // Machines
  ActivityEquipmentConfig: machines.map(({ raffle, ticket, ...more }) => ({
    RaffleID: raffle,
    OpenCondition: [If.OpenServerDay],
    OpenParam1: [1],
    OpenParam2: [0],
    Round: [1],
    ShopID: [1],
    ActivityDay: FOREVER,
    FreeTimes: 1,
    ConsumeItem: ticket,
    ConsumeItemNum: ['cost' in more ? more.cost : 1],
  })),
  RandomRewardConfig: machines.map(({ raffle, pool, prize: [thing] }) => ({
    ID: pool,
    RaffleID: raffle,
    Round: 1,
    ItemGroup: 520000 + raffle,
    BigReward: [thing],
  })),
  ActivityTimesRewardConfig: machines.flatMap(({ raffle }) =>
    range(3).map((Round) => ({ ID: raffle, Round, Times: 10 * Round, ItemGroup: 521000 + Round })),
  ),
  ActivityLotteryTaskConfig: range(3).map((TaskID) => ({
    TaskID,
    Condition: 1,
    Param1: TaskID,
    ItemGroup: 521000 + TaskID,
  })),
  ActivityLotteryGiftConfig: range(2).map((ID) => ({
    ID,
    Type: 1,
    Round: 1,
    ItemGroup: 521000 + ID,
    Limit: 3,
    Cost: 60 * ID,
    Name: ['小份', '大份'][ID - 1]!,
    Order: ID,
  })),
  ActivityRedLimitedConfig: dailySpecials.map(([Item, ItemNum], i) => ({
    ID: i + 1,
    Round: 1,
    PurchaseDay: i + 1,
    ShowDay: i + 1,
    Item,
    ItemNum,
    Limit: 1,
    Name: `第${i + 1}天`,
  })),
  FlashSellConfig: halfPrice.map(([Cost], i) => ({
    ID: i + 1,
    ActivityID: Kind.FlashSell,
    Round: 1,
    ItemGroup: 522001 + i,
    Limit: 2,
    Cost,
    Name: '半价',
  })),

  // Gifts that are limited in time, or come with a deed or a level
  ActivityWeekMonthConfig: weekAndMonth.map(([Type, Cost], i) => ({
    ID: i + 1,
    Type,
    Round: 1,
    ItemGroup: 523001 + i,
    Limit: 3,
    Cost,
    PackageID: 1 + ((i + 1) % 3),
  })),
  DayDayRechargeConfig: range(5).map((ID) => ({
    ActivityID: 1,
    ID,
    OpenTime: 1,
    Money: 60,
    ...sideBySide('Rewards', 'RewardsNum', firstWeek.slice(ID - 1, ID)),
    ...sideBySide('BigRewards', 'BigRewardsNum', [[item.shineTicket, 1]]),
  })),
  // Goods and prices of these ids are in `event-steps.ts`, in `limitGifts`
  EjectGiftConfig: [
    { productID: 620, Type: [Gift.EjectGift_Stage], StageID: 203 },
    { productID: 621, Type: [Gift.EjectGift_Stage], StageID: 503 },
    { productID: 640, Type: [Gift.EjectGift_Elite], StageID: 102 },
    { productID: 660, Type: [Gift.EjectGift_Tower], StageID: 1005 },
    { productID: 680, Type: [Gift.LevelBox], Level: 10 },
    { productID: 700, Type: [Gift.EjectGift_Money] },
  ].map((row, i) => ({ ...row, Time: 24, Order: i + 1 })),
  DNARechargeConfig: range(5).map((ID) => ({
    ID,
    // In hundredths of a yuan
    TaskValue: 100 * [6, 30, 68, 128, 328][ID - 1]!,
    Diamonds: [item.diamond, 20 * ID],
    FirstRechargeGive: [73000 + ID, 1],
  })),
  GrowthFundConfig: range(10).map((ID) => ({
    ID,
    Stage: 1,
    Level: 2 * ID,
    itemID: item.diamond,
    itemNum: 50 + 10 * ID,
    AllDiamonds: 1050,
  })),
  GrowthFundAllConfig: range(5).map((ID) => ({
    ID,
    Number: 20 * ID ** 2,
    itemID: item.drawTicket,
    itemNum: ID,
  })),
  SevenLoginConfig: firstWeek.map(([ItemID, ItemCnt], i) => ({ ID: i + 1, ItemID, ItemCnt })),
  LimitThemeConfig: themes.map(([kind, card, OriginalCost], i) => ({
    ID: i + 1,
    ActivityTimeConfigID: kind,
    Itemtype: item.diamond,
    Price: (OriginalCost / 10) * 8,
    ItemID: skinOf(card),
    Discount: 8,
    OriginalCost,
  })),
  TicketConfig: range(6).map((ID) => ({
    Productid: ID,
    Producttype: TicketProduct.Diamonds,
    Price: [6, 30, 68, 128, 328, 648][ID - 1]!,
    Diamond: [60, 300, 680, 1280, 3280, 6480][ID - 1]!,
    ID,
  })),

  // Achievements
  TaskAchievementConfig: achievements.flatMap(({ series, kind, steps }) =>
    steps.map((step, i) => ({
      TaskID: series * 100 + i + 1,
      BackTaskID: i + 1 < steps.length ? series * 100 + i + 2 : 0,
      TaskIcon: 'item/trophy',
      SeriesID: series,
      RewardGroup: 521000 + Math.min(3, 1 + Math.floor(i / 2)),
      TaskPoint: 10 * (i + 1),
      Condition: kind,
      // For cards, `Param1` is the rarity and `Param2` the number
      Param1: kind === If.RarityGirlNum ? Rarity.Gold : step,
      Param2: kind === If.RarityGirlNum ? step : 0,
      FunctionID: FunctionType.CardLevelUp,
    })),
  ),
  TaskDailyPointRewardConfig: range(5).map((Gear) => ({
    Gear,
    Point: 20 * Gear,
    Level: 1,
    RewardItems: 521000 + Math.min(3, Gear),
  })),
  BaseActivityTaskConfig: range(5).map((ID) => ({
    ID,
    Type: 1,
    Value1: 10 * ID,
    ...sideBySide('Rewards', 'RewardCnts', smallRewards.slice(ID - 1, ID)),
    ...sideBySide('Rewards1', 'RewardCnts1', [[item.diamond, 10 * ID]]),
  })),
  BattlePassConfig: PASS_LEVELS.map((Level) => ({
    Level,
    Exp: 100 * Level,
    FreeReward: 521001,
    Reward1: 521002,
    Reward2: 521003,
    IfBigReward: Level % 10 ? 0 : 1,
  })),

  ItemGroupConfig: [
    // A machine's box: twenty prizes, two of them main prizes
    ...machines.map(({ raffle, prize }) =>
      group(
        520000 + raffle,
        [...smallRewards, ...smallRewards, ...smallRewards],
        [
          [...prize, 10000],
          [...prize, 10000],
        ],
      ),
    ),
    group(521001, [
      [item.coin, 3000],
      [item.bread, 5],
    ]),
    group(521002, [
      [item.diamond, 30],
      [item.pancakes, 5],
    ]),
    group(521003, [
      [item.drawTicket, 2],
      [item.friedEgg, 2],
    ]),
    ...halfPrice.map(([, ...goods], i) => group(522001 + i, goods)),
    ...weekAndMonth.map(([, , ...goods], i) => group(523001 + i, goods)),
  ],
};

/** Puts goods into two columns: `sideBySide('Rewards', 'RewardsNum', goods)`. */
function sideBySide<Items extends string, Counts extends string>(items: Items, counts: Counts, goods: Goods) {
  const columns = splitGoods(goods);
  return { [items]: columns.items, [counts]: columns.counts } as Record<Items | Counts, number[]>;
}
