/*
 * Translates calls that identify an event by the id in its request into calls of `EventBoards`.
 * Functions for one fixed event name their `Board` directly, while those that get an event id go
 * through `boardBy`, which searches `boards` for the request with that id. Steps are read and
 * handed over within the call; claims, purchases and draws pass on a callback that receives the
 * award. No state is kept here, and the finished object is added to the `Operation` record at the
 * end.
 */
import { APP } from '../../ground/app.ts';
import { addToRecord, callsOf } from '../../ground/records.ts';
import { boardIds, boards } from '../../rules/events/boards.ts';
import { Board } from '../../tables/enums/events.ts';
import { showAwards } from '../../toolbox/show-awards.ts';
import type { RewardReply } from '../../wire/events.ts';
import type { NamedRequest } from '../../wire/messages.ts';
import type { Gained } from '../../wire/records.ts';
import type { EventBoards, StepState } from './event-boards.ts';

/** Gets the server's reply. */
export type Done = (reply: RewardReply) => void;
type TakeAward = (award: Gained[]) => void;
type TakeBox = (box: ReturnType<EventBoards['box']>) => void;

/**
 * Adapts a callback that expects a reply object to `EventBoards`, which hands over the bare list
 * of awards. Without `done` the result is still a function, so it can be passed on unchecked.
 */
export const asReply =
  (done?: Done): TakeAward =>
  (award) =>
    done?.({ award });

/** Steps of the board that is asked by a request with this value in one of its fixed fields. */
function boardBy(name: NamedRequest, field: string, value: number) {
  const found = boardIds.find((board) => {
    const { ask } = boards[board];
    // A board whose request has no `with` gives undefined here, which never equals a number.
    // `GrowthFundGetAward(2, 5)` looks for the growth fund request with `typeid` 2 and then takes
    // step 5 of that board.
    return ask.name === name && ask.with?.[field] === value;
  });
  return {
    steps: (): StepState[] => (found ? APP.DATA.EventBoards.steps(found) : []),
    take: (step: number, done: TakeAward): void => {
      // The amount is fixed at 1. If no board matches, nothing is asked and `done` is never
      // called, so a caller must not wait for it.
      if (found) APP.DATA.EventBoards.Take(found, step, 1, done);
    },
  };
}

/**
 * Rewards, draws and offers of events by the events' ids in requests, as functions of `APP.DATA.Operation`. Screens use
 * `EventBoards`, which these call.
 */
const operation = {
  ...callsOf('CardWardrobe', 'BuyRecommendSkin', 'GetSkinRecommendInfo'),

  GetTimeMachineData(): StepState[] {
    return APP.DATA.EventBoards.steps(Board.TimeMachine);
  },

  // Unlike the claims through `boardBy`, this passes the caller's `count` on as the amount.
  BuyTimeMachineItem(id: number, count: number, done?: Done): void {
    APP.DATA.EventBoards.Take(Board.TimeMachine, id, count, asReply(done));
  },

  GetAllRechargeTask(done?: (tasks: StepState[]) => void): void {
    done?.(APP.DATA.EventBoards.steps(Board.AllSpent));
  },

  GetDayDayRechargeAwardConfig(id: number, day: number, done?: Done): void {
    boardBy('recharge.C2S_RechargeDayDayGetAward', 'id', id).take(day, asReply(done));
  },

  AllRechargeTaskGetAward(task: number, done?: Done): void {
    APP.DATA.EventBoards.Take(Board.AllSpent, task, 1, asReply(done));
  },

  WeekLimitGetAward(id: number, done?: Done): void {
    APP.DATA.EventBoards.Take(Board.WeekSpent, id, 1, asReply(done));
  },

  FirstRechargeGetAward(id: number, day: number, done?: Done): void {
    boardBy('recharge.C2S_FirstRechargeGetAward', 'id', id).take(day, asReply(done));
  },

  /** `kind`: 1 for the player's level, 2 for the number of buyers. */
  GrowthFundGetAward(kind: number, id: number, done?: Done): void {
    boardBy('recharge.C2S_GrowthFundGetAward', 'typeid', kind).take(id, asReply(done));
  },

  // --- Draws. The machine's present box is used, whatever `_box` is

  GetRedActivityInfo(done: TakeBox): void {
    done(APP.DATA.EventBoards.box(Board.RedEquip));
  },

  GetCloneActivityInfo(done: TakeBox): void {
    done(APP.DATA.EventBoards.box(Board.Clone));
  },

  GetPetActivityInfo(done: TakeBox): void {
    done(APP.DATA.EventBoards.box(Board.Pet));
  },

  RedActivityDrawCard(count: number, _box: number, done?: Done): void {
    APP.DATA.EventBoards.Draw(Board.RedEquip, count, asReply(done));
  },

  CloneActivityDrawCard(count: number, _box: number, done?: Done): void {
    APP.DATA.EventBoards.Draw(Board.Clone, count, asReply(done));
  },

  PetActivityDrawCard(count: number, _box: number, done?: Done): void {
    APP.DATA.EventBoards.Draw(Board.Pet, count, asReply(done));
  },

  /** Rewards for a number of draws. `event`: 1 for equipment, 2 for pets, 4 for the lottery. */
  RedActivityGetAllCountReward(count: number, event: number, done?: Done): void {
    // The number of draws serves as the step's id, not as an amount.
    boardBy('cs.C2S_GetAllCountReward', 'actid', event).take(count, asReply(done));
  },

  // --- Tasks and shops

  /** `event`: 1 for equipment, 2 for pets, 3 for clones. */
  ActivityTaskGetAward(event: number, task: number, done?: TakeAward): void {
    // `done` gets the bare list here, not a reply object. The arrow is needed because `take`
    // requires a callback and `done` may be missing.
    boardBy('cs.C2S_ActivityTaskGetAward', 'activityid', event).take(task, (award) => done?.(award));
  },

  ExchangeCloneItem(id: number, done?: TakeAward): void {
    APP.DATA.EventBoards.Take(Board.CloneExchange, id, 1, (award) => done?.(award));
  },

  GetFlashSellInfo(shop: number, done: (offers: StepState[]) => void): void {
    // Calls back before it returns, with an empty list for an unknown shop.
    done(boardBy('cs.C2S_BuyActivityShopItem', 'activitytype', shop).steps());
  },

  FlashSellBuyShopItem(shop: number, id: number, done?: TakeAward): void {
    boardBy('cs.C2S_BuyActivityShopItem', 'activitytype', shop).take(id, (award) => done?.(award));
  },

  BuyTheTheme(item: number, theme: number, done?: () => void): void {
    // The awards are shown here, so `done` gets no argument and runs after `showAwards` has been
    // called.
    boardBy('recharge.C2S_BuyLimitGirlRoomThemeGift', 'themeid', theme).take(item, (award) => {
      showAwards(award);
      done?.();
    });
  },
};

addToRecord('Operation', operation);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Operation: typeof operation;
  }
}
