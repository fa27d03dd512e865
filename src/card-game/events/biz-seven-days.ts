/*
 * Shows the month's sign-in calendar and two panels that open from it, one for a newcomer's first
 * days and one for offers. All of them read their steps from `EventBoards` and keep no copy of the
 * progress. In the calendar, `makeRecord` supplies texts and actions, while `UpdateScene` fills
 * the day tiles and the large page. Taking rewards goes through `takeAll`, after which
 * `RaiseAwards` moves the page and a tile that changes from ready to taken gets its stamp.
 */
import type { StepState } from '../data/events/event-boards.ts';
import { withPanel } from '../panels/panel.ts';
import { withPlace } from '../panels/place.ts';
import type { PanelRow, PlaceRecord } from '../panels/record.ts';
import { Board } from '../tables/enums/events.ts';
import {
  APP,
  at,
  type Goods,
  ImageChange,
  itemPath,
  Label,
  madeOf,
  Node,
  onClick,
  put,
  registerController,
  ShowItemDetails,
  Sprite,
  Thing,
  tween,
  word,
} from '../toolbox/index.ts';
import { type BoardLook, boardRows, takeAll, timeLeft } from './board-rows.ts';

const sign: BoardLook = { board: Board.MonthSign, texts: [] };
const first: BoardLook = {
  board: Board.SevenLogin,
  // `day` is the number that the step asks for.
  name: (day) => `新来的第${day}天`,
  texts: ['前七天，特别照顾', '住下就是自己人'],
};
const monthShop: BoardLook = {
  board: Board.MonthShop,
  texts: ['来都来了', '篮子还空着半边', '顺路，不算专程'],
};
const weekShop: BoardLook = { board: Board.MonthMystery, texts: ['每周一补货，别问来路'] };
/**
 * The calendar's main button takes the rewards of both boards together.
 */
export const signBoards = [sign, first];

/**
 * Sign-in rewards for a new player's first seven days: `SevenLoginConfig` in `content/card-game/tables/events.ts`. Each
 * is given once, without a time limit.
 */
class BIZFirstDays extends withPanel((panel) => {
  // Progress is the number of steps in the state 'over', so a reward that is ready but not taken
  // doesn't count. The panel is done when this number reaches the number of steps.
  const steps = APP.DATA.EventBoards.steps(Board.SevenLogin);
  const taken = steps.filter(({ state }) => state === 'over').length;
  return {
    title: '新人七天',
    line: '七天早起，第八天随意',
    scene: 'newcomers',
    state: { text: `领了${taken}天`, progress: { now: taken, all: steps.length } },
    rows: boardRows(panel, first),
    next: takeAll(panel, [first]),
    isDone: taken === steps.length,
  };
}) {}

/**
 * The sign-in's offers. Limits start again each month, or for some goods each Monday. Prices:
 * `content/card-game/tables/event-steps.ts`.
 */
class BIZMonthShop extends withPanel((panel) => ({
  title: '顺手带一份',
  line: '签到的顺手带一份',
  scene: 'basket',
  state: {
    text: '这个月的货',
    note: timeLeft([monthShop], (time) => word('refresh_day_hour_min', time)),
    hint: '老板还没睁眼',
    picture: 'item/basket',
  },
  rows: [monthShop, weekShop].flatMap((board) => boardRows(panel, board)),
})) {}

/**
 * Indices of the tile's pictures; 0 stands for a day that is neither taken nor ready.
 */
const TAKEN = 1;
const READY = 2;

/** A day of the calendar, stamped when its reward is taken. */
class Day extends madeOf({ tile: at('', ImageChange), icon: Sprite, count: Label, stamp: Node }) {
  /**
   * The state at the last `Show`, empty before the first one. It lets a tile tell a reward taken
   * just now from one that was taken before the calendar opened.
   */
  private was = '';

  Show({ goods, state }: StepState): void {
    // Shows the first goods of the step and ignores further ones, so each step needs at least one.
    const [[item, count]] = goods as [readonly [number, number]];
    const { tile, icon, count: label, stamp } = this.ui;
    const isTaken = state === 'over';
    tile.ShowImage(isTaken ? TAKEN : state === 'ready' ? READY : 0);
    put(icon, itemPath(item));
    icon.node.opacity = isTaken ? 70 : 255;
    label.text = isTaken ? '' : String(count);
    stamp.active = isTaken;
    // The stamp falls only on the change from 'ready' to 'over'. A day that is already taken at
    // the first `Show` appears stamped without motion, and later redraws don't repeat it.
    if (isTaken && this.was === 'ready') {
      // Set large at once, then held for 0.3 seconds and pressed down to normal size in 0.2.
      stamp.setScale(2.4);
      tween(stamp).delay(0.3).to(0.2, { scaleX: 1, scaleY: 1 }, 'quadIn').start();
    }
    this.was = state;
    onClick(this.node, () => ShowItemDetails(item));
  }
}

/**
 * The month's sign-in calendar. Objects below it open the first seven days and the monthly offers. Rewards:
 * `content/card-game/tables/event-steps.ts`. The calendar begins anew on the first of each month. Rewards are for
 * numbers of days with a sign-in, which needn't be consecutive. Missed days can't be made up.
 */
export class BIZSevenDays extends withPlace({
  name: 'UICalendar',
  ui: {
    page: Thing,
    first: Thing,
    alarm: Thing,
    shop: Thing,
    day: [Day],
    sheet: Node,
    month: Label,
    when: Label,
    dayNumber: Label,
    prize: Sprite,
    prizeCount: Label,
  },
}) {
  protected override makeRecord(): PlaceRecord {
    const { EventBoards } = APP.DATA;
    const month = EventBoards.steps(Board.MonthSign);
    // The highest progress among the steps is the number of days signed in. The board must have
    // steps, since `Math.max` of nothing is -Infinity.
    const days = Math.max(...month.map(({ now }) => now));
    // Asks about the month's board alone, whereas `next` covers both boards. If just a newcomer's
    // reward is ready, the main button still works, but the page gets no action and the button
    // keeps the text from `takeAll`.
    const isReady = EventBoards.hasNews(Board.MonthSign);
    const firstDays = EventBoards.steps(Board.SevenLogin);
    const taken = firstDays.filter(({ state }) => state === 'over').length;
    const next = takeAll(this, signBoards);
    const rows: PanelRow[] = [
      {
        thing: 'page',
        name: '今天的撕过了',
        text: '明天睁眼再来撕下一张',
        ...(isReady && next && { action: { text: '', go: next.go } }),
      },
      { thing: 'alarm', name: `早起${days}天`, text: '它每天都比你先醒' },
      {
        thing: 'shop',
        name: '顺手带一份',
        text: '',
        action: { text: '', go: () => APP.BIZ.Active('BIZMonthShop') },
      },
    ];
    // The newcomers' object gets no row once all its rewards are taken.
    if (taken < firstDays.length) {
      rows.push({
        thing: 'first',
        name: `新人七天 ${taken}/${firstDays.length}`,
        text: '',
        hasNews: EventBoards.hasNews(Board.SevenLogin),
        action: { text: '', go: () => APP.BIZ.Active('BIZFirstDays') },
      });
    }
    return {
      title: '签到',
      line: '本月模特还没醒',
      state: { text: `本月来了${days}天`, progress: { now: days, all: month.length } },
      rows,
      next: next && { ...next, text: isReady ? '撕下今天' : next.text, thing: 'page' },
    };
  }

  protected override UpdateScene(): void {
    const { ui } = this;
    const month = APP.DATA.EventBoards.steps(Board.MonthSign);
    // Tiles and steps are matched by position, so the board needs at least as many steps as the
    // view has day tiles.
    for (const [i, day] of ui.day.entries()) day.Show(month[i]!);
    const isReady = APP.DATA.EventBoards.hasNews(Board.MonthSign);
    // `Now` counts in seconds and `Date` in milliseconds.
    const date = new Date(APP.TIME.Now() * 1000);
    // `setDate` carries over into the next month: 31 January plus one day gives 1 February, so the
    // label below shows month 2.
    if (!isReady) date.setDate(date.getDate() + 1);
    // On the month's last day, tomorrow's page is the first one of the next month
    const isNewMonth = !isReady && date.getDate() === 1;
    // Normally the first step that isn't taken, or the last one if all are. On 31 January with
    // nothing ready, `isNewMonth` holds, so the page is `month[0]` and the number on it is 1.
    const page = (isNewMonth ? month[0] : month.find(({ state }) => state !== 'over')) ?? month.at(-1)!;
    const [[item, count]] = page.goods as [readonly [number, number]];
    ui.month.text = `${date.getMonth() + 1}月`;
    ui.when.text = isReady ? '今天' : '明天';
    // Counts sign-ins and isn't the date: with four rewards taken, the page shows 5 even on the
    // 20th.
    ui.dayNumber.text = String(month.indexOf(page) + 1);
    put(ui.prize, itemPath(item));
    ui.prizeCount.text = `×${count}`;
  }

  /** Tears the day's page off; then its reward appears. */
  override RaiseAwards(awards: readonly Goods[] | undefined, show: () => void): void {
    // The sheet flies off while it fades, jumps back in a step of zero seconds while it is still
    // invisible, and then fades in again. Without that order the player would see it jump.
    const { sheet } = this.ui;
    tween(sheet)
      .to(0.45, { x: -160, y: -420, angle: 40, opacity: 0 }, 'quadIn')
      .to(0, { x: 0, y: 0, angle: 0 })
      .to(0.2, { opacity: 255 })
      .start();
    super.RaiseAwards(awards, show);
  }
}

// `APP.BIZ.Active` opens the two panels by these names, so a change here must also be made in the
// calendar's rows.
registerController('BIZSevenDays', BIZSevenDays);
registerController('BIZFirstDays', BIZFirstDays);
registerController('BIZMonthShop', BIZMonthShop);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZSevenDays: BIZSevenDays;
    BIZFirstDays: BIZFirstDays;
    BIZMonthShop: BIZMonthShop;
  }
}
