import { settingOf } from '../../../config/legacy/system-config.ts';
import { ConditionType } from '../../tables/enums/conditions.ts';
import { Board, Deed } from '../../tables/enums/events.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { PowerSprintGiftType as Gift, OperationType } from '../../tables/enums/shops.ts';
import { EventStepConfig } from '../../tables/events.ts';
import { ItemGroupConfig } from '../../tables/goods.ts';
import {
  ActivityLotteryGiftConfig,
  ActivityLotteryTaskConfig,
  ActivityRedLimitedConfig,
  ActivityTimesRewardConfig,
  BattlePassConfig,
  EjectGiftConfig,
  FlashSellConfig,
  GrowthFundAllConfig,
  GrowthFundConfig,
  LimitThemeConfig,
  SevenLoginConfig,
  TaskAchievementConfig,
  TaskDailyPointRewardConfig,
} from '../../tables/shops.ts';
import { type Amount, amountsOf } from '../goods.ts';

// What each reward or offer of an event's board needs, costs and gives. Most are in
// `content/card-game/tables/event-steps.ts`, those in `special` have other tables, in `events.ts` beside it. When their
// limits start again: `boards.ts`.

/** A reward or an offer of a board: it needs a deed, costs a price, or both. */
export interface Step {
  id: number;
  goods: readonly Amount[];
  /** The player gets one of the goods, by chance. */
  isChance?: boolean;
  deed?: Deed;
  needs?: number;
  price?: Amount;
  /** Number of times that it can be taken until the board starts again: 1 if left out, 0 for no limit. */
  limit?: number;
  /** The event with whose dates it is offered, if it isn't that of the board. */
  event?: OperationType;
  /** Number of hours for which it is offered after the deed. */
  hours?: number;
}

const inGroup = (id: number): Amount[] => {
  const { Items = [], Cnts = [] } = ItemGroupConfig.Get(id) ?? {};
  return amountsOf(Items, Cnts);
};
/** The goods of a group without diamonds, for offers that cost diamonds. */
const soldIn = (id: number): Amount[] => inGroup(id).filter(([item]) => item !== ItemIDEnum.Gem);
const diamonds = (count: number): Amount => [ItemIDEnum.Gem, count];

/** The deed behind a row's condition. */
const deedOf: Partial<Record<ConditionType, Deed>> = {
  [ConditionType.OpenServerDay]: Deed.Level,
  [ConditionType.StageStarCount]: Deed.Stars,
  [ConditionType.RarityGirlNum]: Deed.GoldenCards,
};

const forDraws = (raffle: number) => (): Step[] =>
  ActivityTimesRewardConfig.rows()
    .filter(({ ID }) => ID === raffle)
    .map(({ Times, ItemGroup }) => ({
      id: Times,
      goods: inGroup(ItemGroup),
      deed: Deed.OwnDraw,
      needs: Times,
    }));

const forDays = (): Step[] =>
  ActivityLotteryTaskConfig.rows().map(({ TaskID, Param1, ItemGroup }) => ({
    id: TaskID,
    goods: inGroup(ItemGroup),
    deed: Deed.Day,
    needs: Param1,
  }));

const themesOf = (kind: OperationType) => (): Step[] =>
  LimitThemeConfig.rows()
    .filter(({ ActivityTimeConfigID }) => ActivityTimeConfigID === kind)
    .map(({ ID, Itemtype, Price, ItemID }) => ({ id: ID, goods: [[ItemID, 1]], price: [Itemtype, Price] }));

/** The pages of the month's book, in one of its three editions. */
const pagesOf = (reward: 'FreeReward' | 'Reward1' | 'Reward2') => (): Step[] =>
  BattlePassConfig.rows().map((row) => ({
    id: row.Level,
    goods: inGroup(row[reward]),
    deed: Deed.Point,
    needs: row.Exp,
  }));

/** The deed that unlocks a gift, by the gift's kind. */
const unlocks: Readonly<Record<number, (row: EjectGiftConfig) => Pick<Step, 'deed' | 'needs' | 'event'>>> = {
  [Gift.EjectGift_Stage]: ({ StageID }) => ({
    deed: Deed.MapStage,
    needs: StageID,
    event: OperationType.PopupChapter,
  }),
  [Gift.EjectGift_Elite]: ({ StageID }) => ({
    deed: Deed.EliteStage,
    needs: StageID,
    event: OperationType.PopupElite,
  }),
  [Gift.EjectGift_Tower]: ({ StageID }) => ({
    deed: Deed.TowerStage,
    needs: StageID,
    event: OperationType.PopupTower,
  }),
  [Gift.LevelBox]: ({ Level }) => ({ deed: Deed.Level, needs: Level, event: OperationType.PopupChapter }),
  [Gift.EjectGift_Money]: () => ({ deed: Deed.Payment, needs: 1, event: OperationType.PopupGiftMoney }),
};

/** Boards that have tables of their own. All others are in `EventStepConfig`. */
const special: Partial<Record<Board, () => Step[]>> = {
  [Board.SevenLogin]: () =>
    SevenLoginConfig.rows().map(({ ID, ItemID, ItemCnt }) => ({
      id: ID,
      goods: [[ItemID, ItemCnt]],
      deed: Deed.RoleDay,
      needs: ID,
    })),
  [Board.DayPoints]: () =>
    TaskDailyPointRewardConfig.rows().map(({ Gear, Point, RewardItems }) => ({
      id: Gear,
      goods: inGroup(RewardItems),
      deed: Deed.Point,
      needs: Point,
    })),
  [Board.Achievements]: () =>
    TaskAchievementConfig.rows().map(({ TaskID, RewardGroup, Condition, Param1, Param2 }) => ({
      id: TaskID,
      goods: inGroup(RewardGroup),
      deed: deedOf[Condition as ConditionType],
      needs: Param2 || Param1,
    })),
  [Board.Pass]: pagesOf('FreeReward'),
  [Board.PassPaid]: pagesOf('Reward1'),
  [Board.PassVip]: pagesOf('Reward2'),
  [Board.Fund]: () =>
    GrowthFundConfig.rows().map(({ ID, Level, itemID, itemNum }) => ({
      id: ID,
      goods: [[itemID, itemNum]],
      deed: Deed.Level,
      needs: Level,
    })),
  [Board.FundForAll]: () =>
    GrowthFundAllConfig.rows().map(({ ID, Number: buyers, itemID, itemNum }) => ({
      id: ID,
      goods: [[itemID, itemNum]],
      deed: Deed.FundBuyers,
      needs: buyers,
    })),
  [Board.LimitGifts]: () =>
    listed(Board.LimitGifts).map((step) => {
      const row = EjectGiftConfig.Get(step.id)!;
      return { ...step, ...unlocks[row.Type[0]!]!(row), hours: row.Time };
    }),
  [Board.PassVipOffer]: () =>
    listed(Board.PassVipOffer).map((step) => ({
      ...step,
      deed: Deed.Vip,
      needs: settingOf('BattlePassOpenVip'),
    })),
  [Board.FirstTheme]: themesOf(OperationType.LimitThemeServerOpen),
  [Board.SeasonTheme]: themesOf(OperationType.LimitThemeNormalOpen),
  [Board.RedEquipTimes]: forDraws(1),
  [Board.PetTimes]: forDraws(2),
  [Board.LotteryTimes]: forDraws(4),
  [Board.RedEquipTasks]: forDays,
  [Board.PetTasks]: forDays,
  [Board.CloneTasks]: forDays,
  [Board.LotteryTasks]: forDays,
  [Board.LotteryGifts]: () =>
    ActivityLotteryGiftConfig.rows().map(({ ID, ItemGroup, Cost, Limit }) => ({
      id: ID,
      goods: [[ItemIDEnum.LotteryTicket, 2 * ID], ...soldIn(ItemGroup)],
      price: diamonds(Cost),
      limit: Limit,
    })),
  [Board.FlashSell]: () =>
    FlashSellConfig.rows().map(({ ID, ItemGroup, Cost, Limit }) => ({
      id: ID,
      goods: inGroup(ItemGroup),
      price: diamonds(Cost),
      limit: Limit,
    })),
  [Board.RedLimit]: () =>
    ActivityRedLimitedConfig.rows().map(({ ID, PurchaseDay, Item, ItemNum, Limit }) => ({
      id: ID,
      goods: [[Item, ItemNum]],
      deed: Deed.Weekday,
      needs: PurchaseDay,
      price: Item === ItemIDEnum.Gem ? [ItemIDEnum.Coin, 20_000] : diamonds(30 * ID),
      limit: Limit,
    })),
};

export const stepsOf = (board: Board): Step[] => special[board]?.() ?? listed(board);

function listed(board: Board): Step[] {
  return EventStepConfig.rows()
    .filter(({ Board }) => Board === board)
    .map(({ ID, Deed, Needs, Items, Counts, Chance, CostItem, CostNum, Limit }) => ({
      id: ID,
      goods: amountsOf(Items, Counts),
      isChance: Chance > 0,
      deed: Deed || undefined,
      needs: Needs,
      price: CostItem ? [CostItem, CostNum] : undefined,
      limit: CostItem ? Limit : 1,
    }));
}
