/*
 * Answers questions about the player's VIP level, the current season and whether an event is open,
 * and opens an event's screen. Answers are worked out anew on each call from config tables and
 * `APP.DATA`; the one thing stored from a server reply is the bonus list, which stays empty until
 * `InitBonusReward` gets its answer. `IsFuncOpen` and `Goto` read the tables below the class,
 * which are complete once the module has loaded.
 */
import { SystemConfig } from '../../../config/legacy/system-config.ts';
import { DAY } from '../../../core/time/calendar.ts';
import { APP } from '../../ground/app.ts';
import { registerHelper } from '../../ground/records.ts';
import { ask, C2S } from '../../ground/requests.ts';
import { toast } from '../../ground/toast.ts';
import { word } from '../../ground/words.ts';
import { doesRun } from '../../rules/events/dates.ts';
import { nextRank } from '../../rules/ranks.ts';
import { ConditionType } from '../../tables/enums/conditions.ts';
import { Board, type RewardBoard } from '../../tables/enums/events.ts';
import { GMActivityType, OperationType as Kind } from '../../tables/enums/shops.ts';
import { ActivityTimeConfig, DayDayRechargeConfig, VIPConfig } from '../../tables/shops.ts';
import { eventTime } from '../events/event-time.ts';
import { isIn } from '../schedule/time-windows.ts';

interface Season {
  act_id: number;
  st: string;
  dt: string;
  /**
   * The three lists run in parallel: index `i` of each belongs to the same condition.
   */
  open_condition: number[];
  open_param1: number[];
  open_param2: number[];
}

/** Queries about events and VIP privileges. */
export class Helper_Operation {
  /**
   * Values for the `privilege` argument below. Those without a branch in `GetCurVIPPrivilegeTimes`
   * give 0.
   */
  readonly VIPPrivilegeType = {
    MainChapter: 0,
    PVP: 1,
    BaseHelp: 2,
    ShopRefresh: 3,
    ShopItem: 4,
    AccelarateTimes: 5,
    Max: 6,
  } as const;

  GetVipLevel(): number {
    return APP.DATA.Role.vip;
  }

  GetPriceWithSymbol(cents: number): string {
    return `¥${(cents / 100).toFixed(2)}`;
  }

  /** Whether all rewards for the first payment are taken. */
  HasFirstRechargeAllGet(): boolean {
    // Also true while the board has no steps, since `every` holds for an empty list.
    return APP.DATA.EventBoards.steps(Board.FirstSpent).every(({ state }) => state === 'over');
  }

  // --- VIP privileges

  GetCurVIPPrivilegeTimes(level: number, privilege: number, id?: number): number | undefined {
    const row = VIPConfig.Get(level) ?? new VIPConfig();
    const { MainChapter, PVP, ShopRefresh, ShopItem } = this.VIPPrivilegeType;
    if (privilege === MainChapter) return row.MainChapterResetTimes;
    if (privilege === PVP) return row.PVPBuyTimes;
    if (privilege === ShopRefresh) {
      // Without an id the answer is 0, but a shop that the level's row doesn't list gives
      // `undefined`.
      if (!id) return 0;
      // The list alternates shop ids and counts
      const place = row.ShopItemRefreshTimes.findIndex((each, i) => i % 2 === 0 && each === id);
      // For `[3, 2, 5, 4]` and id 5, `place` is 2 and the result is 4. Id 2 finds nothing, because
      // the 2 stands at an odd index and is a count.
      return place < 0 ? undefined : row.ShopItemRefreshTimes[place + 1];
    }
    // `ShopItemID` and `BuyTimes` are parallel lists. An unlisted item has index -1, which reads
    // `undefined` and ends as 0.
    if (privilege === ShopItem) return (id && row.BuyTimes[row.ShopItemID.indexOf(id)]) || 0;
    return 0;
  }

  // --- The season's event

  private get season(): Season | undefined {
    const { GMActivityManager } = APP.DATA;
    if (GMActivityManager.GetGMActivityIsClose(GMActivityType.SeasonAct)) return undefined;
    const seasons: Season[] =
      GMActivityManager.GetGMActivityData(GMActivityType.SeasonAct)?.season_act_time ?? [];
    // The first match wins, and an entry whose `act_id` is 0 is skipped.
    return seasons.find(({ act_id, st, dt }) => act_id && isIn({ byDay: false, from: st, to: dt }));
  }

  IsCanShow(): boolean {
    const { season } = this;
    if (!season) return false;
    const { open_condition, open_param1, open_param2, st } = season;
    // A server that was too new when the season began doesn't take part in it
    const isTooYoung = open_condition.some(
      (kind, i) =>
        kind === ConditionType.OpenTakeDays &&
        APP.TIME.FormatTimeToTimeStamp(String(st)) - open_param1[i]! * DAY < APP.DATA.serverOpenTime,
    );
    // With `open_param1` at 7, a server opened 5 days before `st` is left out, while one opened
    // exactly 7 days before takes part. The age is measured at `st`, not now, so a server doesn't
    // grow into a running season.
    if (isTooYoung) return false;
    return APP.Helper.ConditionHelper.IsCompositeConditionEnough(open_condition, open_param1, open_param2);
  }

  // Not called in this client

  MiniGameOpen = (): [isOpen: false, from: 0, to: 0] => [false, 0, 0];
  HasBuyGrowthFund = (): boolean => APP.DATA.EventBoards.isOpen(Board.Fund);
  GetListLimitGift = (): undefined => undefined;
  /**
   * Stays true until the rewards are taken and the package is bought; one of the two isn't enough.
   */
  ShowFirstRecharge = (): boolean =>
    !this.HasFirstRechargeAllGet() || !APP.DATA.CardPayments.HaveBuyOnceGift('product_firstpackage_1');

  Goto(kind: Kind, argument?: number): void {
    // A kind with its own screen opens at once, without asking `IsFuncOpen`. Only the other kinds
    // can end in the toast.
    const own = SCREENS[kind];
    if (own) APP.BIZ.Active(own as string);
    else if (!this.IsFuncOpen(kind, argument)) toast(word('activity_not_opening'), 1);
    else if (ActivityTimeConfig.Get(kind)?.IsLimitedTime === PAYMENTS) APP.BIZ.Active('BIZRecharge');
    else APP.BIZ.Active('BIZOperation', kind, argument);
  }

  GetNextChangeCountVipLevel(
    level: number,
    privilege: number,
    id?: number,
  ): [isTop: boolean, level: number, count: number] {
    // Binds the privilege and id, so that `nextRank` can compare levels by number alone. An
    // `undefined` count becomes 0 here.
    const timesAt = (at: number) => this.GetCurVIPPrivilegeTimes(at, privilege, id) ?? 0;
    const next = nextRank(level, timesAt);
    return next ? [false, next.level, timesAt(next.level)] : [true, level, timesAt(level)];
  }

  /**
   * Looks only at the season's dates, whereas `IsCanShow` also checks the server's age and the
   * open conditions.
   */
  IsCommonActivityOpen = (): boolean => this.season !== undefined;
  GetCommonActivityID = (): number | undefined => this.season?.act_id;

  private bonus: readonly { key: number }[] = [];

  InitBonusReward(done?: () => void): void {
    ask(C2S('cs.GetBonusData'), {}, ({ items }) => {
      // Stored before `done` runs, so the callback can already ask `isGetedCommonBonusReward`.
      this.bonus = items;
      done?.();
    });
  }

  isGetedCommonBonusReward = (key: number): boolean => this.bonus.some((item) => item.key === key);

  IsFuncOpen(kind: Kind, argument?: number): boolean {
    const { OpenCondition, OpenParam1, OpenParam2 } =
      ActivityTimeConfig.Get(kind) ?? new ActivityTimeConfig();
    // All three checks must pass. A kind without an entry in `rules` passes the last one through
    // `?? true`, while a rule's own `false` is kept. `argument` matters only to that rule.
    return (
      doesRun(kind, eventTime()) &&
      APP.Helper.ConditionHelper.IsCompositeConditionEnough(OpenCondition, OpenParam1, OpenParam2) &&
      (rules.get(kind)?.(argument) ?? true)
    );
  }

  /** Ids of the events that reward each day of payments and run today. */
  GetDayDayRechargeIds(): number[] {
    const [days = 7] = SystemConfig.Get('DayDayRewardTime') ?? [];
    const day = APP.TIME.GetServerOpenDay();
    const running = DayDayRechargeConfig.rows().filter(({ OpenTime }) => {
      // The first day counts and the end doesn't: with `from` 8 and 7 days, the row runs on days 8
      // to 14 and is over on day 15.
      const from = Number(OpenTime);
      return from <= day && day < from + days;
    });
    // Several running rows can share an event, so each id is kept once, in order of first
    // appearance.
    return [...new Set(running.map(({ ActivityID }) => ActivityID))];
  }
}

// Tables for `IsFuncOpen` and `Goto`, which aren't called

type Rule = (argument?: number) => boolean;

/** Further conditions for an event to be open, besides those in its row. */
const rules = new Map<Kind, Rule>([
  [Kind.SkinLimit, () => APP.DATA.CardWardrobe.skin_shop.length > 0],
  [Kind.EmojiLimit, () => APP.DATA.CardWardrobe.emoji_shop.length > 0],
  [
    Kind.SkinRecommend,
    (card) => APP.DATA.CardWardrobe.runningSales().some(({ baseid }) => !card || baseid === card),
  ],
  [Kind.OneWeekFund, () => APP.DATA.OneWeekFund.offer !== undefined],
  [Kind.DayDayRecharge, () => APP.Helper.OperationHelper.GetDayDayRechargeIds().length > 0],
]);

/** Sales close when everything is sold. */
const sales: readonly (readonly [kind: Kind, board: RewardBoard])[] = [
  [Kind.FlashSell, Board.FlashSell],
  [Kind.RedLimit, Board.RedLimit],
  [Kind.TimeMachine, Board.TimeMachine],
  [Kind.LimitThemeServerOpen, Board.FirstTheme],
  [Kind.LimitThemeNormalOpen, Board.SeasonTheme],
];
// Adds to the same map that `IsFuncOpen` reads. One unfinished step keeps a sale open; a board
// without steps counts as closed.
for (const [kind, board] of sales)
  rules.set(kind, () => APP.DATA.EventBoards.steps(board).some(({ state }) => state !== 'over'));

/** Events with a screen of their own. Others are a page of `BIZOperation`. */
const SCREENS: Partial<Record<Kind, string>> = {
  [Kind.VIPPrivilege]: 'BIZRanks',
  [Kind.LotteryMachine]: 'BIZLotteryMachine',
  [Kind.TotalPayGift]: 'BIZOperation_TotalPayGift',
  [Kind.DailyRecharge]: 'BIZOperation_DailyRecharge',
  [Kind.RedEquipActivity]: 'BIZRedEquipExchange',
  [Kind.CloneActivity]: 'BIZCloneActShop',
  [Kind.PetActivity]: 'BIZPetActExchange',
};
/** `IsLimitedTime` of events on the recharge screen. */
const PAYMENTS = 3;

// The name must match the key in `CardHelpers` below, through which `APP.Helper.OperationHelper`
// is typed.
registerHelper('OperationHelper', Helper_Operation);

declare module '../../ground/app.ts' {
  interface CardHelpers {
    OperationHelper: Helper_Operation;
  }
}
