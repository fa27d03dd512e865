/*
 * Holds the table of events and answers whether each one runs, is unlocked and has something
 * waiting. The answers build on each other: `isRunning` looks at the event's own condition, its
 * machine and its boards, and `isOpen` adds the player's unlocked function; `hasGift` looks for
 * free draws and rewards, and `hasNews` adds new offers. All of them ask `APP` anew at each call,
 * so nothing here has to be kept up to date. Keys are shared with `taskLists`, whose entry would
 * win if both used the same key.
 */
import { APP } from '../ground/app.ts';
import { word } from '../ground/words.ts';
import { Board, type MachineBoard } from '../tables/enums/events.ts';
import { FunctionType } from '../tables/enums/functions.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import type { SceneName } from '../tables/enums/scenes.ts';
import { OperationType as Kind } from '../tables/enums/shops.ts';
import type { BoardLook } from './board-rows.ts';
import { taskLists } from './task-lists.ts';

export interface EventLook {
  /** The function that unlocks the event. Its row in the table also has the event's name and picture. */
  opensWith: FunctionType;
  /** A further condition for the event to run, besides the dates of its boards and its machine. */
  runs?: () => boolean;
  /**
   * `doors` shows this line for each event. `eventRows` shows it only if no reward is ready and no
   * task is left to name.
   */
  line: string;
  scene: SceneName;
  /**
   * The order counts: `summaryOf` names the first unfinished task it meets, going board by board.
   * An event that has only a machine still needs an empty list, because the functions below go
   * through it without a check.
   */
  boards: readonly BoardLook[];
  /** The capsule machine, if the event has one. */
  machine?: MachineBoard;
  /** A screen that replaces `BIZEvent`. */
  screen?: 'BIZFlip';
  /** Kinds by which other screens ask for an event: the list of events then shows it first. */
  kinds?: readonly Kind[];
  /** Items that the purse shows. */
  purse?: readonly number[];
}

/**
 * All events. When they run: `content/card-game/tables/events.ts`; their rewards: `event-steps.ts` beside it. How long
 * a season lasts: `server/card-game/events/season.ts`.
 */
export const events = {
  gashapon: {
    opensWith: FunctionType.Gashapon,
    line: '它吃硬币，偶尔吐一点',
    scene: 'fair',
    machine: Board.Gashapon,
    boards: [],
  },
  flop: {
    opensWith: FunctionType.Flop,
    line: '翻到什么算什么，没有闹钟',
    scene: 'draws',
    screen: 'BIZFlip',
    boards: [{ board: Board.Flop, texts: [] }],
  },
  envelopes: {
    opensWith: FunctionType.Envelopes,
    line: '红包不大，起床气很大',
    scene: 'envelopes',
    boards: [{ board: Board.RedEnvelope, texts: ['厚薄随缘', '摸着像硬币', '听着像面包'] }],
  },
  week: {
    opensWith: FunctionType.Week,
    line: '一周来一次也算，就是少点',
    scene: 'attendance',
    boards: [{ board: Board.Landing, texts: ['人来就行，眼睛可以闭着', '穿着睡衣也发'] }],
  },
  welfare: {
    opensWith: FunctionType.Welfare,
    line: '动一动，钻石就来了',
    scene: 'exercise',
    boards: [{ board: Board.AddupSign, texts: ['当天赢一关就算出操', '缺勤不扣，也不补'] }],
  },
  season: {
    opensWith: FunctionType.Season,
    // It is a function so that the answer is fetched at each call of `isRunning`; a plain value
    // would be fixed when the module loads.
    runs: () => APP.Helper.OperationHelper.IsCanShow(),
    line: '打赢一关，长出一棵',
    scene: 'clover',
    purse: [ItemIDEnum.Clover, ItemIDEnum.Gem],
    boards: [
      { board: Board.SeasonGifts, texts: ['草长得快，人起得慢', '顺路就做完了'] },
      { board: Board.SeasonExchange, texts: ['用草换，牛不同意', '今天汇率不错'] },
      { board: Board.SeasonShop, texts: ['草不够，钻石凑', '每季就这么几份'] },
      { board: Board.MonthSkin },
    ],
  },
  fort: {
    opensWith: FunctionType.Fort,
    line: '有人惦记你的煎蛋',
    scene: 'eggs',
    purse: [ItemIDEnum.Clover, ItemIDEnum.Gem],
    boards: [
      { board: Board.FortTasks, texts: ['守一顿是一顿', '盘子也要守'] },
      { board: Board.FortShop, texts: ['修门用的', '剩下的修椅子'] },
    ],
  },
  lottery: {
    opensWith: FunctionType.Lottery,
    line: '盒子摇着都一样，大奖不出声',
    scene: 'van',
    kinds: [Kind.LotteryMachine],
    machine: Board.Lottery,
    boards: [
      { board: Board.LotteryTasks, texts: ['排队也算参加'], maxRows: 3 },
      { board: Board.LotteryTimes, texts: ['老板记得你了'], maxRows: 3 },
      { board: Board.LotteryGifts, texts: ['券在盒子最底下'] },
    ],
  },
  wardrobe: {
    opensWith: FunctionType.RedEquipAct,
    line: '塞进去容易，关上门难',
    scene: 'wardrobe',
    kinds: [Kind.RedEquipActivity],
    machine: Board.RedEquip,
    boards: [
      { board: Board.RedEquipShop, texts: ['翻一次用一张'] },
      { board: Board.RedEquipTasks, texts: ['来翻一翻就有'], maxRows: 3 },
      { board: Board.RedEquipTimes, texts: ['翻到底就是胜利'], maxRows: 3 },
    ],
  },
  pets: {
    opensWith: FunctionType.PetAct,
    line: '看谁先喜欢上谁',
    scene: 'pets',
    kinds: [Kind.PetActivity],
    machine: Board.Pet,
    boards: [
      { board: Board.PetShop, texts: ['凭票靠近，一次一张'] },
      { board: Board.PetTasks, texts: ['来摸一摸就有'], maxRows: 3 },
      { board: Board.PetTimes, texts: ['它们也记得你了'], maxRows: 3 },
    ],
  },
  clones: {
    opensWith: FunctionType.CloneAct,
    line: '本人在睡，分身在岗',
    scene: 'standIns',
    kinds: [Kind.CloneActivity],
    machine: Board.Clone,
    boards: [
      { board: Board.CloneShop, texts: ['加班费预付'] },
      { board: Board.CloneTasks, texts: ['打卡可以本人来'], maxRows: 3 },
      { board: Board.CloneExchange, texts: ['班换完了，换点别的'] },
    ],
  },
  cultivate: {
    opensWith: FunctionType.Cultivate,
    line: '吃饱、睡足、升级',
    scene: 'growth',
    boards: [
      { board: Board.Cultivate, texts: ['长高了要说一声', '多吃一口是一口'] },
      { board: Board.CultivateOffer, texts: ['长到这儿才卖给你', '裤子又短了'] },
      { board: Board.MarkCount, texts: ['盖在手背上，洗不掉'] },
    ],
  },
  fund: {
    opensWith: FunctionType.Fund,
    line: '现在存一点，长大领很多',
    scene: 'savings',
    kinds: [Kind.GrowthFunds],
    purse: [ItemIDEnum.Ticket, ItemIDEnum.Gem],
    boards: [
      { board: Board.FundOffer, name: () => '存一笔', texts: ['存进去，就只管长大'] },
      { board: Board.FundForAll, texts: ['存的人多，没存的也有份', '人人都能领'], maxRows: 2 },
      { board: Board.Fund, texts: ['长到这么高就领', '量身高要脱鞋'] },
    ],
  },
  market: {
    opensWith: FunctionType.Market,
    line: '来晚了只剩吆喝',
    scene: 'market',
    kinds: [Kind.FlashSell, Kind.RedLimit, Kind.TimeMachine],
    purse: [ItemIDEnum.Gem, ItemIDEnum.Coin],
    boards: [
      { board: Board.FlashSell, texts: ['今天这个价', '老板没睡醒标错了'], maxRows: 6 },
      { board: Board.RedLimit, texts: ['来一天，多摆一样'], maxRows: 7 },
      { board: Board.TimeMachine, texts: ['昨天没买的，今天还在'] },
    ],
  },
  gifts: {
    opensWith: FunctionType.Gifts,
    line: '刚好路过，刚好打折',
    scene: 'roadside',
    kinds: [Kind.PopupChapter, Kind.PopupTower, Kind.PopupElite, Kind.PopupGiftMoney],
    boards: [{ board: Board.LimitGifts, texts: ['走到这儿才看得见', '老板说只留给你'] }],
  },
  strides: {
    opensWith: FunctionType.Strides,
    line: '先迈哪只脚都算',
    scene: 'strides',
    boards: [
      { board: Board.StarGift, texts: ['星星不用还回去', '口袋装不下就戴头上'] },
      { board: Board.DrawGift, texts: ['手气不好，礼先到', '抽到谁，谁就得起床'] },
    ],
  },
  ring: {
    opensWith: FunctionType.Ring,
    line: '赢了庆祝，输了也得吃早饭',
    scene: 'ring',
    boards: [
      { board: Board.WinGift, texts: ['对手还没睁眼', '赢得很安静，怕吵醒人'] },
      { board: Board.LossGift, texts: ['输给了枕头', '起都起了，不能白来'] },
    ],
  },
  themes: {
    opensWith: FunctionType.Themes,
    line: '窗帘换了，人也得配套',
    scene: 'curtains',
    kinds: [Kind.LimitThemeServerOpen, Kind.LimitThemeNormalOpen],
    boards: [{ board: Board.FirstTheme }, { board: Board.SeasonTheme }],
  },
  spending: {
    opensWith: FunctionType.Spending,
    line: '花出去的，回来一点点',
    scene: 'receipts',
    kinds: [Kind.TotalPayGift, Kind.DayDayRecharge, Kind.DailyRecharge],
    boards: [
      { board: Board.FirstSpent, texts: ['第一笔总要纪念'] },
      { board: Board.DaySpent, texts: ['今天的账，今天算'] },
      { board: Board.WeekSpent, texts: ['一周的账，一起算'] },
      { board: Board.AllSpent, texts: ['都记在小本子上'] },
    ],
  },
} satisfies Record<string, EventLook>;

/** Events and long task lists: all that `BIZEvent` can show. */
const all: Readonly<Record<string, EventLook>> = { ...events, ...taskLists };

/**
 * The `!` only satisfies the compiler. An unknown key gives undefined, and functions that
 * destructure the look, such as `hasNews`, would throw, so keys must come from `events` or
 * `taskLists`.
 */
export const lookOf = (key: string): EventLook => all[key]!;

/**
 * The value of `opensWith` is part of the text's key, so a new function needs a text of its own
 * under `function_name_`.
 */
export const nameOf = ({ opensWith }: EventLook): string => word(`function_name_${opensWith}`);

/**
 * Whether an event runs: one of its boards or its machine is open. Sold-out sales stay open. Paid boards count only for
 * their buyers.
 */
export function isRunning({ runs, boards, machine }: EventLook): boolean {
  const { EventBoards } = APP.DATA;
  // The event's own condition goes first: if it fails, open boards don't help. After that one open
  // machine or board is enough, but a board must also have steps, so an open board with an empty
  // list doesn't keep the event running. `machine` is compared with undefined so that a board
  // numbered 0 would count as well.
  if (runs && !runs()) return false;
  return (
    (machine !== undefined && EventBoards.isMachineOpen(machine)) ||
    boards.some(({ board }) => EventBoards.isOpen(board) && EventBoards.steps(board).length > 0)
  );
}

/**
 * Running and unlocked are separate on purpose: `nextEventRow` looks for events that run but
 * aren't open, to tell the player at which level the next one unlocks. Merging the two checks
 * would leave it without rows.
 */
export const isOpen = (look: EventLook): boolean =>
  isRunning(look) && APP.Helper.ConditionHelper.IsFunctionOpen(look.opensWith, true);

/**
 * Keeps the order of the record; sorting by news or by kind is left to the callers.
 */
export const openEvents = (looks: Readonly<Record<string, EventLook>>): EventLook[] =>
  Object.values(looks).filter(isOpen);

/**
 * The two fields that the checks below read, so a caller can ask about boards and a machine
 * without a whole `EventLook`.
 */
type Boards = Pick<EventLook, 'boards' | 'machine'>;

/** Whether there is a free draw or a reward to take. */
export function hasGift({ boards, machine }: Boards): boolean {
  // `EventBoards.hasNews` covers one board's rewards and is narrower than `hasNews` below, which
  // also counts new offers. `eventRows` relies on the difference: a gift is labelled 有礼, while an
  // event with only a new offer is labelled 上新.
  const { EventBoards } = APP.DATA;
  return (
    (machine !== undefined && EventBoards.freeDraws(machine) > 0) ||
    boards.some(({ board }) => EventBoards.hasNews(board))
  );
}

/** Whether there is a free draw, a reward to take or a new offer. */
export const hasNews = (look: Boards): boolean =>
  hasGift(look) || look.boards.some(({ board }) => APP.DATA.EventBoards.hasNewOffer(board));
