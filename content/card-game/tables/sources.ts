import { PIECES } from '../../../src/card-game/tables/enums/cards.ts';
import { Board } from '../../../src/card-game/tables/enums/events.ts';
import { FunctionType as Here } from '../../../src/card-game/tables/enums/functions.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { chipOf, frame, item } from './ids.ts';
import { festivalGoods } from './offers.ts';

/**
 * A source of an item: the function that leads there and its parameters, such as a stage and its difficulty, or a
 * shop.
 */
export type Way = readonly [kind: number, first: number, second: number];
export const STAGE_WAY = 1;

type TableName = Exclude<keyof CardRows, 'parameters'>;
type Row<Table extends TableName> = NonNullable<CardRows[Table]>[number];

/** How the rows of a table give items: the columns with items, and where the player finds them. */
interface SourceColumns<Table extends TableName> {
  items?: readonly (keyof Row<Table>)[];
  /** Columns that refer to item groups. */
  groups?: readonly (keyof Row<Table>)[];
  /**
   * The function that leads to the items, also by row. Without it, the items have a source, but the client lists no
   * way there.
   */
  at?: Here | ((row: Row<Table>) => Way | Here | undefined);
}

/** VIP rewards belong to no function: they are always open. */
type PagedBoard = Exclude<Board, Board.Ranks>;

/**
 * The function whose page shows each board: it unlocks the board, item sources lead there, and the home screen names
 * it beside unclaimed rewards.
 */
export const PAGE_OF_BOARD: Readonly<Record<PagedBoard, Here> & { [Board.Ranks]?: never }> = {
  [Board.SevenLogin]: Here.SignIn,
  [Board.MonthSign]: Here.SignIn,
  [Board.MonthShop]: Here.SignIn,
  [Board.MonthMystery]: Here.SignIn,
  [Board.Landing]: Here.Week,
  [Board.AddupSign]: Here.Welfare,
  [Board.DailyTasks]: Here.Tasks,
  [Board.DayPoints]: Here.Tasks,
  [Board.WeekTasks]: Here.WeekTasks,
  [Board.Achievements]: Here.Achievement,
  [Board.Pass]: Here.BattlePass,
  [Board.PassPaid]: Here.BattlePass,
  [Board.PassVip]: Here.BattlePass,
  [Board.PassOffer]: Here.BattlePass,
  [Board.PassVipOffer]: Here.BattlePass,
  [Board.PassPages]: Here.BattlePass,
  [Board.RedEquip]: Here.RedEquipAct,
  [Board.RedEquipShop]: Here.RedEquipAct,
  [Board.RedEquipTimes]: Here.RedEquipAct,
  [Board.RedEquipTasks]: Here.RedEquipAct,
  [Board.Pet]: Here.PetAct,
  [Board.PetShop]: Here.PetAct,
  [Board.PetTimes]: Here.PetAct,
  [Board.PetTasks]: Here.PetAct,
  [Board.Clone]: Here.CloneAct,
  [Board.CloneShop]: Here.CloneAct,
  [Board.CloneTasks]: Here.CloneAct,
  [Board.CloneExchange]: Here.CloneAct,
  [Board.Lottery]: Here.Lottery,
  [Board.LotteryTimes]: Here.Lottery,
  [Board.LotteryTasks]: Here.Lottery,
  [Board.LotteryGifts]: Here.Lottery,
  [Board.Gashapon]: Here.Gashapon,
  [Board.Flop]: Here.Flop,
  [Board.RedEnvelope]: Here.Envelopes,
  [Board.Cultivate]: Here.Cultivate,
  [Board.CultivateOffer]: Here.Cultivate,
  [Board.MarkCount]: Here.Cultivate,
  [Board.FortTasks]: Here.Fort,
  [Board.FortShop]: Here.Fort,
  [Board.SeasonGifts]: Here.Season,
  [Board.SeasonExchange]: Here.Season,
  [Board.SeasonShop]: Here.Season,
  [Board.MonthSkin]: Here.Season,
  [Board.FlashSell]: Here.Market,
  [Board.RedLimit]: Here.Market,
  [Board.TimeMachine]: Here.Market,
  [Board.FirstSpent]: Here.Spending,
  [Board.DaySpent]: Here.Spending,
  [Board.WeekSpent]: Here.Spending,
  [Board.AllSpent]: Here.Spending,
  [Board.FundOffer]: Here.Fund,
  [Board.Fund]: Here.Fund,
  [Board.FundForAll]: Here.Fund,
  [Board.LimitGifts]: Here.Gifts,
  [Board.StarGift]: Here.Strides,
  [Board.DrawGift]: Here.Strides,
  [Board.WinGift]: Here.Ring,
  [Board.LossGift]: Here.Ring,
  [Board.FirstTheme]: Here.Themes,
  [Board.SeasonTheme]: Here.Themes,
};

/** Functions of the events' machines, by `RaffleID` from 1. */
const MACHINES = [Here.RedEquipAct, Here.PetAct, Here.CloneAct, Here.Lottery, Here.Gashapon];

/**
 * All tables that give items. The client's list of sources ("哪里有") keeps this order: permanent sources come first,
 * single ones last.
 */
const sourceTables: { readonly [Table in TableName]?: SourceColumns<Table> } = {
  ShopItemConfig: {
    items: ['ItemID'],
    // The snack stall isn't part of the shop
    at: ({ LibName }) => (LibName ? [FunctionType.Shop, LibName, 0] : Here.Outings),
  },
  TrainingRoomStageConfig: { groups: ['Drop'], at: Here.Training },
  WorkShopConfig: { items: ['Product'], at: Here.WorkShop },
  EquipmentConfig: { items: ['ID'], at: Here.Equipment },
  LotteryConfig: { items: ['ItemID'], at: Here.Gacha },
  LuckDrawConfig: { items: ['Item'], at: Here.Gacha },
  ExclusiveWeaponConfig: { items: ['ItemID'], at: Here.DrawCore },
  OnlyWeaponConfig: { items: ['Item'], at: Here.DrawCore },
  CampsiteWantedConfig: { groups: ['RankReward', 'DamgeReward'], at: Here.CampBoss },
  CampsiteAnswerConfig: { groups: ['RightReward', 'LoseReward'], at: Here.CampAnswer },
  VIPConfig: { groups: ['BossReward'], at: Here.CampBoss },
  AbyssMonsterConfig: { groups: ['RewardID', 'FirstWinReward', 'BoxReward'], at: Here.Abysm },
  AbyssScoreRewardConfig: { groups: ['ItemGroup'], at: Here.Abysm },
  TeamArenaDailyTaskRewardConfig: { groups: ['Reward'], at: Here.TeamArena },
  TeamArenaRankIntegrRewardConfig: { groups: ['RewardGroup'], at: Here.TeamArena },
  EliteConfig: { groups: ['Drop', 'BoxDrop'], at: Here.EliteCopy },
  EliteBossConfig: { groups: ['DropGroup'], at: Here.EliteCopy },
  PartsFactoryConfig: { items: ['ItemID'], groups: ['FirstPass', 'DropId'], at: Here.Factory },
  FactoryStageConfig: { groups: ['Dropid'], at: Here.Factory },
  FactoryItemLabConfig: { items: ['Item'], at: Here.Factory },
  TowerStageConfig: { groups: ['Drop', 'BoxDrop'], at: Here.Tower },
  TowerBattlePassConfig: { items: ['FreeReward', 'PaidReward'], at: Here.Tower },
  TimeTopMapConfig: { groups: ['RewardDrop'], at: Here.TimeTop },
  LimitCopyStageConfig: { groups: ['FirstBonus'], at: Here.Outings },
  LimitTaskConfig: { items: ['Rewards'], at: Here.Outings },
  CoopMapConfig: { groups: ['RewardDrop'], at: Here.Outings },
  CoopSpecialDropConfig: { items: ['Fragment', 'Exclusive'], at: Here.Outings },
  CoopLevelDropConfig: { groups: ['CommonDrop'], at: Here.Outings },
  CoopTaskConfig: { groups: ['CommonDrop'], at: Here.Outings },
  GirlTrialMapConfig: { groups: ['RewardDrop'], at: Here.Outings },
  MagicCubeLevelConfig: { groups: ['Reward'], at: Here.Outings },
  MagicCubeRewardConfig: { items: ['OptionalItems'], groups: ['RewardGroup'], at: Here.Outings },
  CreamDungeonBattleConfig: { groups: ['CompleteDropID'] },
  DamageRewardTimesConfig: { groups: ['Drop'], at: Here.Intrusion },
  RailwayStageConfig: { groups: ['BattleDrop'], at: Here.Expedition },

  EventStepConfig: {
    items: ['Items'],
    // Limited gifts disappear after some hours
    at: (row) => (row.Board === Board.LimitGifts ? undefined : PAGE_OF_BOARD[row.Board as Board]),
  },
  RandomRewardConfig: { groups: ['ItemGroup'], at: ({ RaffleID }) => MACHINES[RaffleID! - 1] },
  ActivityTimesRewardConfig: { groups: ['ItemGroup'] },
  ActivityLotteryTaskConfig: { groups: ['ItemGroup'], at: Here.Lottery },
  ActivityLotteryGiftConfig: { groups: ['ItemGroup'] },
  ActivityRedLimitedConfig: { items: ['Item'], at: Here.Market },
  FlashSellConfig: { groups: ['ItemGroup'], at: Here.Market },
  LimitThemeConfig: { items: ['ItemID'], at: Here.Themes },
  SevenLoginConfig: { items: ['ItemID'], at: Here.SignIn },
  TaskDailyPointRewardConfig: { groups: ['RewardItems'], at: Here.Tasks },
  TaskAchievementConfig: { groups: ['RewardGroup'], at: Here.Achievement },
  BattlePassConfig: { groups: ['FreeReward', 'Reward1', 'Reward2'], at: Here.BattlePass },
  GrowthFundConfig: { items: ['itemID'], at: Here.Fund },
  GrowthFundAllConfig: { items: ['itemID'], at: Here.Fund },

  // Found while playing
  StageConfig: { groups: ['FirstBonus', 'TreasureBox'] },
  ChapterConfig: { groups: ['DropGroup', 'TreasureBox', 'KeyBox'] },
  ShelterStageConfig: { groups: ['DropGroup'] },
  MemoryStageConfig: { groups: ['FirstAward', 'FirstBonus'] },
  GirlInviteConfig: { groups: ['NormalAward'] },
  GirlLoveUnlockConfig: { items: ['Items'] },
  PackageConfig: { groups: ['GetItemID'] },
  SeriesDayPackageConfig: { groups: ['GetItemID'] },
  ActivityWeekMonthConfig: { groups: ['ItemGroup'] },
  ItemDecomposeConfig: { items: ['AcquiredItemID'] },
  ItemRetrieveConfig: { items: ['Item'] },
};

/** Whether the items of this column's groups count as given. `stageDrops` adds those of stages. */
export const givesGroups = (table: TableName, column: string): boolean =>
  (table === 'StageConfig' && column === 'DropGroup') ||
  Boolean((sourceTables[table]?.groups as readonly string[] | undefined)?.includes(column));

/** Items that the server gives without a table. */
const serverGifts: readonly (readonly [at: Here, items: readonly number[]])[] = [
  [Here.HotSpring, [item.friendCoin]],
  [Here.PayTickets, [item.payTicket]],
  [Here.RaceBattle, [frame.champion]],
  [Here.Lottery, [item.lotteryTicket]],
  ...Object.values(festivalGoods).map((goods) => [Here.DrawFestival, goods.map(([, id]) => id)] as const),
];

/** All items that the rows give, with the ways to get them. An item can have a source without any way to it. */
export function sourcesOf(rows: CardRows): ReadonlyMap<number, readonly Way[]> {
  const sources = new Map<number, Way[]>();
  const addSource = (id: number, way?: Way) => {
    if (!id) return;
    const ways = sources.get(id) ?? [];
    if (way && !ways.some((known) => known.every((part, i) => part === way[i]))) ways.push(way);
    sources.set(id, ways);
  };
  const groups = new Map((rows.ItemGroupConfig ?? []).map((group) => [group.ID, group]));
  const itemsIn = (group: number) => {
    const { Items = [], RandomItems = [] } = groups.get(group) ?? {};
    return [...Items, ...RandomItems];
  };

  for (const [table, { items = [], groups = [], at }] of Object.entries(sourceTables) as [
    TableName,
    AnySourceColumns,
  ][]) {
    for (const row of (rows[table] ?? []) as Cells[]) {
      const way = asWay(typeof at === 'function' ? at(row) : at);
      for (const id of items.flatMap((column) => row[column] ?? [])) addSource(id, way);
      for (const id of groups.flatMap((column) => row[column] ?? []).flatMap(itemsIn)) addSource(id, way);
    }
  }
  for (const [at, items] of serverGifts) for (const id of items) addSource(id, asWay(at));
  // A card that the player has comes as pieces
  for (const { ItemID } of rows.LotteryConfig ?? []) addSource(chipOf(ItemID!), asWay(Here.Gacha));
  for (const { id, way } of stageDrops(rows)) addSource(id, way);
  for (const { ID = 0, MinorType = 0, ItemEffect = 0 } of rows.ItemConfig ?? []) {
    if (!PIECES.includes(MinorType) || sources.get(ItemEffect)?.length) continue;
    for (const way of sources.get(ID) ?? []) addSource(ItemEffect, way);
  }
  return sources;
}

type Cells = Readonly<Record<string, number | readonly number[]>>;
interface AnySourceColumns {
  items?: readonly string[];
  groups?: readonly string[];
  at?: Here | ((row: Cells) => Way | Here | undefined);
}

const asWay = (at: Way | Here | undefined): Way | undefined => (typeof at === 'number' ? [at, 0, 0] : at);

const SURE = 10_000;

/** The items that stages drop. Stages that give the most for their stamina come last. */
function stageDrops(rows: CardRows): { id: number; way: Way }[] {
  const groups = new Map((rows.ItemGroupConfig ?? []).map((group) => [group.ID, group]));
  return (rows.StageConfig ?? [])
    .flatMap(({ ID = 0, Difficulty = 0, DropGroup, CostCnt = 1 }) => {
      const {
        Items = [],
        Cnts = [],
        RandomItems = [],
        RandomCnts = [],
        RandomRates = [],
      } = groups.get(DropGroup) ?? {};
      const drops = [
        // The season's clover, for each victory
        [item.clover, 1],
        ...Items.map((id, i) => [id, Cnts[i]!]),
        ...RandomItems.map((id, i) => [id, (RandomCnts[i]! * RandomRates[i]!) / SURE]),
      ] as const;
      return drops.map(([id, count]) => ({
        id: id!,
        way: [STAGE_WAY, ID, Difficulty] as const,
        yield: count! / CostCnt,
      }));
    })
    .sort((a, b) => a.yield - b.yield);
}

/** Adds its sources to each item's row. The client lists them, and the server sweeps these stages. */
export function withSources(rows: CardRows): CardRows {
  const sources = sourcesOf(rows);
  const ItemConfig = rows.ItemConfig?.map((row) => {
    const ways = sources.get(row.ID!) ?? [];
    if (!ways.length) return row;
    const column = (i: 0 | 1 | 2) => ways.map((way) => way[i]);
    return { ...row, GetWayTypes: column(0), GetWayParam1s: column(1), GetWayParam2s: column(2) };
  });
  return { ...rows, ItemConfig };
}
