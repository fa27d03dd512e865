/*
 * Builds two festival panels that reward players for the number of draws they have made. Both look
 * up the open festival and its tasks, fall back to `festivalOver` if either is missing, and turn
 * steps into rows with `stepRows`. The panel for cards shows a single round at a time and adds
 * rows for chosen cards; the one for cores lists its steps together. Counts and states are read
 * from `DrawFestivals` whenever a panel is built.
 */
import { DAY } from '../../core/time/calendar.ts';
import { type Panel, type PanelRecord, type PanelRow, withPanel } from '../panels/panel.ts';
import type { DrawFestival } from '../rules/draws.ts';
import { BiweeklyCardConfig } from '../tables/draws.ts';
import { ShopType } from '../tables/enums/shops.ts';
import { ItemConfig } from '../tables/goods.ts';
import {
  APP,
  askWithRetry,
  C2S,
  faceOf,
  itemPath,
  plainName,
  registerController,
  word,
} from '../toolbox/index.ts';

/** The state of a step whose reward the player has taken. */
const TAKEN = 2;

/** A festival that lasts longer shows no remaining time. */
const LONGEST_COUNTDOWN = 60 * DAY;

const timeLeft = (festival: DrawFestival): string => {
  const left = APP.DATA.DrawFestivals.timeLeft(festival);
  // The empty text stands for a long festival; exactly 60 days left still gives a countdown.
  return left > LONGEST_COUNTDOWN ? '' : APP.TIME.S2DH(left);
};

/** The pools whose draws count for a festival: "全员、同乡都算数" */
const poolsOf = ({ GirlEffect, WeaponEffect }: DrawFestival): string => {
  // Cards and cores have separate word keys: a `GirlEffect` of [1, 3] and a `WeaponEffect` of [2]
  // read `draw_card_type_1_1`, `draw_card_type_1_3` and `draw_card_type_2_2`.
  const names = [
    ...GirlEffect.map((kind) => word(`draw_card_type_1_${kind}`)),
    ...WeaponEffect.map((kind) => word(`draw_card_type_2_${kind}`)),
  ];
  return word('draw_activity_tips', names.join('、'));
};

/** Rows for the steps at `places`. A step needs a number of draws, and has a reward. */
function stepRows(panel: Panel, actid: number, places: readonly number[]): PanelRow[] {
  const { DrawFestivals } = APP.DATA;
  // Both panels check that the tasks exist before they call this, which the `!` relies on. The
  // three lists run in parallel: one place gives a step's draws, reward and amount.
  const { DrawTimes, RewardItemID, RewardItemNumber } = DrawFestivals.tasksOf(actid)!;
  const now = DrawFestivals.GetDrawActivityNum(actid);
  return places.map((place) => {
    const [num, value, size] = [DrawTimes[place]!, RewardItemID[place]!, RewardItemNumber[place]!];
    // The step is identified by its number of draws, not by its place, both here and in the
    // request.
    const state = DrawFestivals.stateOf(actid, num);
    const get = () =>
      askWithRetry(C2S('gmact.GetDrawActivityActTask'), { actid, num }, ({ award }) =>
        panel.ShowTaken(award),
      );
    // Progress stops at the step's own goal: 25 draws show as 20 of 20 on a step for 20. Only
    // state 1 gets a button.
    return {
      picture: itemPath(value),
      rarity: ItemConfig.Get(value)?.Rare ?? 2,
      name: word('draw_festival_step', num),
      text: word(`draw_festival_state_${state}`),
      progress: { now: Math.min(now, num), all: num },
      goods: [{ value, size }],
      action: state === 1 ? { text: word('draw_festival_get'), go: get } : undefined,
    };
  });
}

/** A reward for many draws: a card that the player chooses himself. */
function chosenCardRows(panel: Panel, row: number): PanelRow[] {
  const { SecondWeekCardPool, CardDraws } = APP.DATA;
  // An empty list makes the row vanish, as the caller joins the lists with `flatMap`.
  if (SecondWeekCardPool.isTaken(row)) return [];
  const girl = SecondWeekCardPool.chosen(row);
  const all = SecondWeekCardPool.drawsFor(row);
  const refresh = () => panel.Refresh();
  const choose = () => APP.BIZ.Additive('BIZSelectSecondWeekWishCard', row, girl, refresh);
  const take = () => SecondWeekCardPool.PostDrawCardAward(row, panel.ShowTaken);
  // Enough draws alone don't offer the reward: without a chosen card the button still leads to the
  // choice. Until the card is earned, the choice can be changed.
  const isReady = girl > 0 && SecondWeekCardPool.isEarned(row);
  return [
    {
      picture: girl ? faceOf(girl) : 'item/love-letter',
      rarity: row + 2,
      name: girl ? plainName(girl) : word(`own_choice_${row}`),
      text: word('own_choice_text', all),
      progress: { now: Math.min(all, CardDraws.allDraws), all },
      action: isReady
        ? { text: '带走', go: take }
        : { text: girl ? '换人' : '挑人', tone: 'blue', go: choose },
    },
  ];
}

const festivalOver: PanelRecord = {
  title: '抽卡节',
  line: '气球已经收起来了',
  scene: 'draws',
  state: { text: '这一届办完了', hint: '下一届的海报还没画' },
  rows: [],
};

/**
 * The festival for draws of cards: its steps come in rounds. A round starts when all rewards of the one before are
 * taken. Steps and goods: `festivalGoods` in `content/card-game/tables/offers.ts`. Each is given once; the festival
 * doesn't end. Unlock level: `DrawFestival` in `content/card-game/tables/functions.ts`.
 */
export class BIZDrawActivity extends withPanel((panel) => {
  const { DrawFestivals } = APP.DATA;
  const festival = DrawFestivals.IsDrawCardActOpen(1);
  const tasks = festival && DrawFestivals.tasksOf(festival.ActivityID);
  if (!festival || !tasks) return festivalOver;
  const { ActivityID: id } = festival;
  const { DrawTimes, TimesPerTesk } = tasks;
  // Running start of the next round, moved on inside `map`, so rounds must be handled in order.
  // Rounds of 3 and 2 steps get the places [0, 1, 2] and [3, 4].
  let first = 0;
  const rounds = TimesPerTesk.map((steps) => {
    const places = Array.from({ length: steps }, (_, i) => first + i);
    first += steps;
    return places;
  });
  // A reward that is ready but not yet taken keeps its round open.
  const isWon = (places: readonly number[]) =>
    places.every((place) => DrawFestivals.stateOf(id, DrawTimes[place]!) === TAKEN);
  const open = rounds.findIndex((places) => !isWon(places));
  // `findIndex` gives -1 once every round is won. The last round then stays on screen with its
  // taken rewards, instead of an index outside the list.
  const round = open < 0 ? rounds.length - 1 : open;
  // The festival for cores only adds a row that leads to its own panel; its draws aren't counted
  // here.
  const cores = DrawFestivals.IsDrawCardActOpen(2);
  return {
    title: '抽卡节',
    line: poolsOf(festival),
    scene: 'draws',
    state: {
      text: word('draw_activity_curRound', round + 1, rounds.length),
      note: timeLeft(festival),
      progress: { now: rounds.filter(isWon).length, all: rounds.length },
    },
    rows: [
      ...stepRows(panel, id, rounds[round]!),
      ...BiweeklyCardConfig.rows().flatMap(({ ID }) => chosenCardRows(panel, ID)),
      ...(cores
        ? [
            {
              picture: 'item/key',
              name: '开箱节',
              text: '开箱子也算数，另有一本账',
              action: { text: '看看', tone: 'teal', go: () => APP.BIZ.Active('BIZNewDrawActivity') } as const,
            },
          ]
        : []),
    ],
    next: { text: '去抽卡', go: () => APP.BIZ.Active('BIZGachaMain', 0) },
  };
}) {}

const toPackages: PanelRow = {
  picture: 'item/wrapped-gift',
  name: '每周特价的礼包',
  text: '里面说不定有钥匙',
  action: { text: '看看', tone: 'teal', go: () => APP.BIZ.Active('BIZCardShop', ShopType.GiftBox) },
};

/** The festival for draws of cores: one step after the other, without rounds. */
export class BIZNewDrawActivity extends withPanel((panel) => {
  const { DrawFestivals } = APP.DATA;
  const festival = DrawFestivals.IsDrawCardActOpen(2);
  const tasks = festival && DrawFestivals.tasksOf(festival.ActivityID);
  if (!festival || !tasks) return festivalOver;
  const { ActivityID: id } = festival;
  const now = DrawFestivals.GetDrawActivityNum(id);
  // The last step serves as the goal of the whole festival, so the progress bar fits only if the
  // steps are listed in ascending order.
  const all = tasks.DrawTimes.at(-1)!;
  return {
    title: '开箱节',
    line: poolsOf(festival),
    scene: 'boxes',
    state: {
      text: word('draw_festival_all', now),
      note: timeLeft(festival),
      progress: { now: Math.min(now, all), all },
    },
    rows: [
      ...stepRows(panel, id, [...tasks.DrawTimes.keys()]),
      ...(APP.DATA.CardPackages.IsActPackageSell() ? [toPackages] : []),
    ],
    next: { text: '去开箱', go: () => APP.BIZ.Active('BIZGachaMain', 1) },
  };
}) {}

registerController('BIZDrawActivity', BIZDrawActivity);
registerController('BIZNewDrawActivity', BIZNewDrawActivity);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZDrawActivity: BIZDrawActivity;
    BIZNewDrawActivity: BIZNewDrawActivity;
  }
}
