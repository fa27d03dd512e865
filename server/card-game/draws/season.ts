/*
 * Defines the season's card and core pools and the two draw festivals, and registers both as
 * activities. `season` holds the pools without dates, for the code that draws, while the activity
 * gets copies with the dates of each month. Festivals are plain data: one list says which kinds of
 * pools count, the other which numbers of draws bring which goods, and both are joined by
 * ActivityID. festivalsOf answers the question that the counting of draws asks.
 */
import { coreOf, item } from '../../../content/card-game/tables/ids.ts';
import { festivalGoods } from '../../../content/card-game/tables/offers.ts';
import type { DrawFestivals, SeasonDraws, SeasonPool } from '../../../src/card-game/rules/draws.ts';
import { ExclusiveWeaponConfig, LotteryConfig } from '../../../src/card-game/tables/draws.ts';
import {
  DrawCardType,
  type DrawType,
  DrawCardProbabilityType as Rate,
} from '../../../src/card-game/tables/enums/cards.ts';
import { ConditionType as If } from '../../../src/card-game/tables/enums/conditions.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { ItemIDEnum } from '../../../src/card-game/tables/enums/items.ts';
import { GMActivityType } from '../../../src/card-game/tables/enums/shops.ts';
import type { World } from '../../world/world.ts';
import { months, setUpActivity } from '../activities.ts';
import '../tables.ts';

// Pools of the month, with their prices, chances and guarantees. They use the libraries of the permanent pools. A new
// month begins with the same pools, and counts for the guarantee go on. Also says which draws count for the festivals.

const librariesOf = (rows: readonly { LibName: number }[]) => [
  ...new Set(rows.map(({ LibName }) => LibName)),
];

/**
 * Fields that both pools share. The opening times here are placeholders for the undated pools;
 * runsOf replaces them with the days of a month.
 */
const ALWAYS = {
  PoolType: DrawCardType.ActPool,
  OpenCondition: [If.ByFunctype],
  OpenParam2: [0],
  OpenTimeType: 1,
  OpenTime: 1,
  CloseTime: 9999,
  Item: item.stamp,
  ItemNumber: 1,
  Displaypro: 1,
  PV: '',
};

/**
 * Each draw costs either one ticket or 200 gems, as the two cost lists belong together by index.
 * CardPool takes its libraries from the permanent lottery rows, without duplicates.
 */
const cards: SeasonPool = {
  ...ALWAYS,
  OpenParam1: [FunctionType.SeasonDraw],
  ID: 601,
  CostItemID: [item.shineTicket, ItemIDEnum.Gem],
  CostItemNum: [1, 200],
  CardPool: librariesOf(LotteryConfig.rows()),
  UpGirlID: [91001, 91023, 91024, 91025],
  HopeNum: 1,
  Guaranteed: 60,
  // Golden cards of the first people
  GoalRarity: 15,
  SpecialPool: 0,
  name: '本月特供',
};

/**
 * Favourites are written as card ids and turned into the ids of their cores by coreOf.
 */
const cores: SeasonPool = {
  ...ALWAYS,
  OpenParam1: [FunctionType.DrawCore],
  ID: 701,
  CostItemID: [item.shineCoreTicket, ItemIDEnum.Gem],
  CostItemNum: [1, 160],
  CardPool: librariesOf(ExclusiveWeaponConfig.rows()),
  UpGirlID: [91001, 91023, 91003, 91012].map(coreOf),
  HopeNum: 2,
  Guaranteed: 50,
  GoalRarity: 105,
  SpecialPool: 0,
  Autoresolutonrarity: 2,
  name: '本月寄存处',
};

/**
 * Chances of one pool should add up to 1000: the cards below have 16 + 4 + 0 + 40 + 300 + 640, so
 * 16 means 1.6 %.
 */
const inThousandths = (ID: number, chances: readonly (readonly [rate: number, chance: number])[]) =>
  chances.map(([Rare, Probability]) => ({ ID, Rare, Probability }));

/**
 * The rates for cores are numbered from 1 by their place in the list, so inserting a chance in the
 * middle shifts the later ones. They add up to 1000 too.
 */
export const season: SeasonDraws = {
  OnlyDraw: [cards],
  OnlyLottery: LotteryConfig.rows(),
  Probabili: inThousandths(cards.ID, [
    [Rate.HopeRareEpicCard, 16],
    [Rate.RareEpicCard, 4],
    [Rate.HopeNormalEpicCard, 0],
    [Rate.NormalEpicCard, 40],
    [Rate.EliteCard, 300],
    [Rate.RareCard, 640],
  ]),
  SkinPo: [cards, cores].map(({ ID, PoolType }) => ({
    ID,
    PoolType,
    GirlPositon: [0, 0, 0],
    GirlScale: [1, 1, 1],
    LogoPositon: [0, 0],
  })),
  OnlyWeapon: [cores],
  ExclusiveWeapon: ExclusiveWeaponConfig.rows(),
  Weap: inThousandths(
    cores.ID,
    [20, 10, 35, 20, 35, 340, 240, 300].map((chance, i) => [i + 1, chance] as const),
  ),
};

/** The pools with their dates: they run from the first day of a month to its last. */
const runsOf = (world: World, pools: readonly SeasonPool[]): SeasonPool[] =>
  months(world).flatMap(({ from, to }) =>
    pools.map((pool) => ({ ...pool, OpenTimeType: 2, OpenTime: from, CloseTime: to })),
  );

// A function, because the dates depend on the world. Only the pools get dates; chances and
// libraries are passed on unchanged.
setUpActivity(GMActivityType.DrawCard, ({ world }) => ({
  ...season,
  OnlyDraw: runsOf(world, season.OnlyDraw),
  OnlyWeapon: runsOf(world, season.OnlyWeapon),
}));

const lasting = {
  OpenCondition: [If.OpenServerDay],
  OpenParam1: [1],
  OpenParam2: [0],
  TimeType: 1,
  OpenTime: 1,
  EndTime: 9999,
  GirlSkinID: 91002,
  SpineLocation: [0, 0, 0],
};

/**
 * Splits rows into three lists of equal length and order: [[10, 7, 1], [20, 8, 2]] gives times
 * [10, 20], items [7, 8] and numbers [1, 2]. Claims find their reward by the same index.
 */
const steps = (goods: readonly (readonly [draws: number, item: number, count: number])[]) => ({
  DrawTimes: goods.map(([draws]) => draws),
  RewardItemID: goods.map(([, id]) => id),
  RewardItemNumber: goods.map(([, , count]) => count),
});

/**
 * Every ActivityID in the first list needs a row in the second, because the record of a festival
 * is built from both.
 */
export const festivals: DrawFestivals = {
  DrawActivity: [
    {
      ...lasting,
      ActivityID: 1,
      ActivityType: 1,
      GirlEffect: [
        DrawCardType.Normal,
        DrawCardType.RacePool,
        DrawCardType.ShiningPool,
        DrawCardType.ActPool,
      ],
      WeaponEffect: [],
    },
    {
      ...lasting,
      ActivityID: 2,
      ActivityType: 2,
      GirlEffect: [],
      WeaponEffect: [1, 2, DrawCardType.ActPool],
    },
  ],
  DrawActivityTesk: [
    {
      ActivityID: 1,
      ...steps(festivalGoods.cards),
      TimesPerTesk: [3, 3, 2],
      JumpTo: 'BIZGachaMain',
      JumpParm1: 0,
      JumpParm2: 0,
    },
    {
      ActivityID: 2,
      ...steps(festivalGoods.cores),
      TimesPerTesk: [5],
      JumpTo: 'BIZGachaMain',
      JumpParm1: 1,
      JumpParm2: 0,
    },
  ],
};

setUpActivity(GMActivityType.DrawActivity, festivals);

/** The festivals in which draws from this pool count. */
export const festivalsOf = (type: DrawType, gachaid: number) =>
  festivals.DrawActivity.filter(({ GirlEffect, WeaponEffect }) =>
    (type === 1 ? GirlEffect : WeaponEffect).includes(gachaid),
  );
