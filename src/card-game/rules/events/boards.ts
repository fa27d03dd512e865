import { Board, type MachineBoard, type RewardBoard } from '../../tables/enums/events.ts';
import { OperationType as Kind } from '../../tables/enums/shops.ts';
import type { NamedRequest } from '../../wire/messages.ts';

// When each event board starts again; what it gives, and for what: `steps.ts`. Gifts for signing in don't need
// consecutive days.

/**
 * How often a board starts again: each day at midnight, each week on Monday, each month on its first day, or never.
 * Both the player's deeds and what he has taken or bought count within this period, and rewards that were not taken by
 * its end wait for the player at home. Reward lasting facts, such as the player's level, only on a board with 'ever'.
 */
export type Period = 'ever' | 'day' | 'week' | 'month';

export interface BoardForm {
  period: Period;
  /** The request that takes a reward from the board. */
  ask: {
    name: NamedRequest;
    /** The request's fields for the step's id and for the number of purchases. */
    step?: string;
    times?: string;
    /** Further fixed fields. They tell apart the boards that share a request. */
    with?: Readonly<Record<string, number | boolean>>;
  };
  /** The event with whose dates the board opens and closes (`dates.ts`). Without one, it is always open. */
  event?: Kind;
  /** The machine whose draws the board counts. */
  machine?: MachineBoard;
  /** The board opens once the player has taken something from that one. */
  opensAfter?: RewardBoard;
}

/** Points for the month's book: for a task of the day, and for a page that the player buys. */
export const POINTS_OF_A_TASK = 20;
export const POINTS_OF_A_PAGE = 100;

/** When each board starts again. Its rewards, prices and limits: `steps.ts`. */
export const boards: Readonly<Record<RewardBoard, BoardForm>> = {
  [Board.SevenLogin]: { period: 'ever', ask: { name: 'useract.C2S_GetSevenDayLoginAward', step: 'day' } },
  [Board.MonthSign]: {
    period: 'month',
    ask: { name: 'gmact.C2S_MonthSignInActSignIn', step: 'day', with: { actid: 1 } },
  },
  [Board.MonthShop]: {
    period: 'month',
    ask: {
      name: 'gmact.C2S_MonthSignInActBuyItems',
      step: 'id',
      times: 'count',
      with: { actid: 1, isdisshop: false },
    },
  },
  [Board.MonthMystery]: {
    period: 'week',
    ask: {
      name: 'gmact.C2S_MonthSignInActBuyItems',
      step: 'id',
      times: 'count',
      with: { actid: 1, isdisshop: true },
    },
  },
  [Board.Landing]: { period: 'week', ask: { name: 'gmact.C2S_GetLoginActAward', step: 'day' } },
  [Board.AddupSign]: { period: 'month', ask: { name: 'cs.C2S_GetSevenDayAward', step: 'day' } },

  [Board.DailyTasks]: { period: 'day', ask: { name: 'task.C2S_DailyTaskGetAward', step: 'taskid' } },
  [Board.DayPoints]: { period: 'day', ask: { name: 'task.C2S_DailyTaskGetPointAward', step: 'id' } },
  [Board.WeekTasks]: { period: 'week', ask: { name: 'task.C2S_WeekTaskGetAward', step: 'taskid' } },
  [Board.Achievements]: {
    period: 'ever',
    ask: { name: 'task.C2S_AchievementTaskGetAward', step: 'taskid' },
  },
  [Board.Pass]: {
    period: 'month',
    ask: { name: 'task.C2S_RechargeBattlePassGetAward', step: 'level', with: { id: 2, allget: false } },
  },

  [Board.RedEquipTimes]: {
    period: 'month',
    event: Kind.RedEquipActivity,
    machine: Board.RedEquip,
    ask: { name: 'cs.C2S_GetAllCountReward', step: 'count', with: { actid: 1 } },
  },
  [Board.RedEquipTasks]: {
    period: 'week',
    event: Kind.RedEquipActivity,
    ask: { name: 'cs.C2S_ActivityTaskGetAward', step: 'taskid', with: { activityid: 1 } },
  },
  [Board.PetTimes]: {
    period: 'month',
    event: Kind.PetActivity,
    machine: Board.Pet,
    ask: { name: 'cs.C2S_GetAllCountReward', step: 'count', with: { actid: 2 } },
  },
  [Board.PetTasks]: {
    period: 'week',
    event: Kind.PetActivity,
    ask: { name: 'cs.C2S_ActivityTaskGetAward', step: 'taskid', with: { activityid: 2 } },
  },
  [Board.CloneTasks]: {
    period: 'week',
    event: Kind.CloneActivity,
    ask: { name: 'cs.C2S_ActivityTaskGetAward', step: 'taskid', with: { activityid: 3 } },
  },
  [Board.CloneExchange]: {
    period: 'month',
    event: Kind.CloneActivity,
    ask: { name: 'cs.C2S_ExchangeCloneItem', step: 'id', with: { isgmact: true } },
  },
  [Board.LotteryTimes]: {
    period: 'month',
    event: Kind.LotteryMachine,
    machine: Board.Lottery,
    ask: { name: 'cs.C2S_GetAllCountReward', step: 'count', with: { actid: 4 } },
  },
  [Board.LotteryTasks]: {
    period: 'week',
    event: Kind.LotteryMachine,
    ask: { name: 'cs.C2S_Red2ActivityTaskGetAward', step: 'taskid' },
  },
  [Board.LotteryGifts]: {
    period: 'week',
    event: Kind.LotteryMachine,
    ask: { name: 'cs.C2S_Red2ActivityBuyItems', step: 'id' },
  },

  [Board.Flop]: { period: 'day', ask: { name: 'gmact.C2S_PanastheniaActGetAward', step: 'id' } },
  [Board.RedEnvelope]: { period: 'day', ask: { name: 'gmact.C2S_RedEnvelopActGetAward', step: 'id' } },
  [Board.Cultivate]: {
    period: 'month',
    ask: { name: 'gmact.C2S_GetGirlUPActAward', step: 'packageID', with: { actid: 1, isFree: true } },
  },
  [Board.CultivateOffer]: {
    period: 'month',
    ask: { name: 'gmact.C2S_GetGirlUPActAward', step: 'packageID', with: { actid: 1, isFree: false } },
  },
  [Board.FortTasks]: { period: 'week', ask: { name: 'gmact.C2S_FortTask', step: 'taskid' } },
  [Board.FortShop]: { period: 'week', ask: { name: 'gmact.C2S_FortBuyItems', step: 'id', times: 'num' } },
  [Board.SeasonGifts]: {
    period: 'month',
    ask: { name: 'gmact.C2S_CommonActivityDrawReward', step: 'taskid' },
  },
  [Board.SeasonExchange]: {
    period: 'month',
    ask: { name: 'gmact.C2S_CommonActivityExchange', step: 'taskid', times: 'num' },
  },
  [Board.SeasonShop]: {
    period: 'month',
    ask: { name: 'gmact.C2S_CommonActivityBuyItem', step: 'taskid', times: 'num' },
  },
  [Board.MonthSkin]: { period: 'month', ask: { name: 'gmact.C2S_BuySkinSaleActPush' } },

  [Board.FlashSell]: {
    period: 'day',
    event: Kind.FlashSell,
    ask: { name: 'cs.C2S_BuyActivityShopItem', step: 'id', with: { activitytype: 107 } },
  },
  [Board.RedLimit]: {
    period: 'week',
    event: Kind.RedLimit,
    ask: { name: 'cs.C2S_BuyActivityShopItem', step: 'id', with: { activitytype: 106 } },
  },
  [Board.RedEquipShop]: {
    period: 'week',
    event: Kind.RedEquipActivity,
    ask: { name: 'cs.C2S_BuyActivityShopItem', step: 'id', with: { activitytype: 102 } },
  },
  [Board.CloneShop]: {
    period: 'week',
    event: Kind.CloneActivity,
    ask: { name: 'cs.C2S_BuyActivityShopItem', step: 'id', with: { activitytype: 103 } },
  },
  [Board.PetShop]: {
    period: 'week',
    event: Kind.PetActivity,
    ask: { name: 'cs.C2S_BuyActivityShopItem', step: 'id', with: { activitytype: 104 } },
  },
  [Board.TimeMachine]: {
    period: 'week',
    event: Kind.TimeMachine,
    ask: { name: 'useract.C2S_GetTimeMachineAward', step: 'id', times: 'count' },
  },

  [Board.AllSpent]: {
    period: 'ever',
    event: Kind.TotalPayGift,
    ask: { name: 'recharge.C2S_AllRechargeTaskGetAward', step: 'taskid' },
  },
  [Board.DaySpent]: {
    period: 'day',
    event: Kind.DailyRecharge,
    ask: { name: 'recharge.C2S_RechargeDayDayGetAward', step: 'day', with: { id: 1 } },
  },
  [Board.FirstSpent]: {
    period: 'ever',
    event: Kind.TotalPayGift,
    ask: { name: 'recharge.C2S_FirstRechargeGetAward', step: 'day', with: { id: 1 } },
  },
  [Board.WeekSpent]: {
    period: 'week',
    event: Kind.DayDayRecharge,
    ask: { name: 'recharge.C2S_WeekLimitGetAward', step: 'id' },
  },

  [Board.PassOffer]: {
    period: 'month',
    ask: { name: 'recharge.C2S_ExchangeBuyItem', step: 'id', with: { typeid: 1 } },
  },
  [Board.PassPaid]: {
    period: 'month',
    opensAfter: Board.PassOffer,
    ask: { name: 'task.C2S_RechargeBattlePassGetAward', step: 'level', with: { id: 1, allget: false } },
  },
  [Board.PassVipOffer]: {
    period: 'month',
    ask: { name: 'recharge.C2S_ExchangeBuyItem', step: 'id', with: { typeid: 3 } },
  },
  [Board.PassVip]: {
    period: 'month',
    opensAfter: Board.PassVipOffer,
    ask: { name: 'task.C2S_RechargeBattlePassGetAward', step: 'level', with: { id: 3, allget: false } },
  },
  [Board.PassPages]: { period: 'month', ask: { name: 'task.C2S_BuyBattlePassExp', times: 'count' } },
  [Board.MarkCount]: {
    period: 'ever',
    ask: { name: 'cultivate.C2S_MarkCountGetAward', step: 'taskid', with: { chooseitemid: 0 } },
  },
  [Board.LimitGifts]: {
    period: 'ever',
    ask: { name: 'cs.C2S_BuyActivityShopItem', step: 'id', with: { activitytype: 18 } },
  },
  [Board.StarGift]: {
    period: 'ever',
    ask: { name: 'cs.C2S_ActivityTaskGetAward', step: 'taskid', with: { activityid: 24 } },
  },
  [Board.DrawGift]: {
    period: 'month',
    ask: { name: 'cs.C2S_ActivityTaskGetAward', step: 'taskid', with: { activityid: 74 } },
  },
  [Board.WinGift]: {
    period: 'week',
    ask: { name: 'cs.C2S_ActivityTaskGetAward', step: 'taskid', with: { activityid: 72 } },
  },
  [Board.LossGift]: {
    period: 'week',
    ask: { name: 'cs.C2S_ActivityTaskGetAward', step: 'taskid', with: { activityid: 73 } },
  },
  [Board.FirstTheme]: {
    period: 'ever',
    event: Kind.LimitThemeServerOpen,
    ask: { name: 'recharge.C2S_BuyLimitGirlRoomThemeGift', step: 'itemid', with: { themeid: 46 } },
  },
  [Board.SeasonTheme]: {
    period: 'ever',
    event: Kind.LimitThemeNormalOpen,
    ask: { name: 'recharge.C2S_BuyLimitGirlRoomThemeGift', step: 'itemid', with: { themeid: 47 } },
  },
  [Board.Ranks]: { period: 'ever', ask: { name: 'cs.C2S_GetVipGift', step: 'gift_id' } },
  [Board.FundOffer]: {
    period: 'ever',
    event: Kind.GrowthFunds,
    ask: { name: 'recharge.C2S_ExchangeBuyItem', step: 'id', with: { typeid: 2 } },
  },
  [Board.Fund]: {
    period: 'ever',
    opensAfter: Board.FundOffer,
    ask: { name: 'recharge.C2S_GrowthFundGetAward', step: 'id', with: { typeid: 1 } },
  },
  [Board.FundForAll]: {
    period: 'ever',
    event: Kind.GrowthFunds,
    ask: { name: 'recharge.C2S_GrowthFundGetAward', step: 'id', with: { typeid: 2 } },
  },
};

export const boardIds = Object.keys(boards).map(Number) as RewardBoard[];

/** The request that takes a step of a board, with its body. */
export function request(board: RewardBoard, id: number, count = 1): [name: NamedRequest, body: object] {
  const { name, step, times, with: more } = boards[board].ask;
  return [name, { ...more, ...(step && { [step]: id }), ...(times && { [times]: count }) }];
}
