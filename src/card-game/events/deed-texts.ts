/*
 * Turns a deed and its number into the phrase a player reads, and finds the screen where the deed
 * can be done. Both are tables keyed by `Deed`: the texts must cover every deed, as their type is
 * a full record, while the screens may leave some out. `boardRows` and `summaryOf` read the texts.
 * `actionOf` and `takeAll` get their buttons from `screenFor`, and `takeAll` falls back on `MAP`.
 */
import type { Screens } from '../../core/screens.ts';
import { isOpen } from '../ground/places.ts';
import { NORMAL } from '../rules/chapters.ts';
import { floorOf } from '../rules/tower.ts';
import { Deed } from '../tables/enums/events.ts';
import { FunctionType } from '../tables/enums/functions.ts';
import { APP, GetMilitaryName } from '../toolbox/index.ts';

/** What a task asks for. `count` is how often; for `UNCOUNTED` deeds it is a stage's id or a day. */
export const deedTexts: Readonly<Record<Deed, (count: number) => string>> = {
  [Deed.Day]: (count) => `来报到${count}天`,
  [Deed.BusyDay]: (count) => `有${count}天打赢过一关`,
  [Deed.Stage]: (count) => `打赢${count}关`,
  [Deed.CardDraw]: (count) => `抽${count}张卡`,
  [Deed.CoreDraw]: (count) => `开出${count}枚核心`,
  [Deed.Growth]: (count) => `升级${count}次`,
  [Deed.Talent]: (count) => `学会${count}项天赋`,
  [Deed.Meal]: (count) => `吃${count}顿饭`,
  [Deed.Talk]: (count) => `道${count}声早安`,
  [Deed.Point]: (count) => `攒${count}点早起值`,
  [Deed.OwnDraw]: (count) => `在这儿抽${count}次`,
  [Deed.Diamonds]: (count) => `花掉${count}钻石`,
  [Deed.PayTickets]: (count) => `花掉${count}张礼包券`,
  [Deed.ArenaWin]: (count) => `擂台赢${count}场`,
  [Deed.ArenaLoss]: (count) => `擂台输${count}场`,
  [Deed.Payment]: (count) => `一共付过${count}元`,
  [Deed.Level]: (count) => `升到${count}级`,
  [Deed.Stars]: (count) => `攒${count}颗星`,
  [Deed.Imprints]: (count) => `收下${count}枚印记`,
  [Deed.GoldenCards]: (count) => `叫醒${count}位金卡`,
  [Deed.RoleDay]: (count) => `住到第${count}天`,
  // The name is looked up one higher than the task's number: a task that needs 3 shows the name
  // for 4.
  [Deed.Vip]: (vip) => `军衔升到${GetMilitaryName(vip + 1)}`,
  [Deed.FundBuyers]: (count) => `全岛${count}人存过钱`,
  [Deed.MapStage]: (stage) => `打赢${APP.Helper.ConditionHelper.GetStageShowName(stage, NORMAL)}`,
  [Deed.EliteStage]: (stage) => {
    // `index` counts from zero and is shown one higher, so index 0 reads as 1号. The chapter is
    // shown as it comes.
    const [index, chapter] = APP.DATA.Elite.GetIndexOfChapter(stage);
    return `劝走加班名单第${chapter}层${index + 1}号`;
  },
  [Deed.TowerStage]: (stage) => `爬到云梯塔第${floorOf(stage)}层`,
  // Days run from 1 to 7: 1 picks 一 and 7 picks 日. Any other number would print "undefined" in the
  // text.
  [Deed.Weekday]: (day) => `周${'一二三四五六日'[day - 1]}上架`,
};

/** Deeds whose number isn't an amount, such as a stage's id. They have no progress bar. */
export const UNCOUNTED: readonly Deed[] = [Deed.MapStage, Deed.EliteStage, Deed.TowerStage, Deed.Weekday];

interface DeedScreen {
  text: string;
  screen: keyof Screens;
  opensWith?: FunctionType;
}

/** The fallback: most tasks advance by playing the map. */
export const MAP: DeedScreen = { text: '去打一关', screen: 'BIZDungeon' };
const DRAWS: DeedScreen = { text: '去抽卡', screen: 'BIZGachaMain' };
const CARDS: DeedScreen = { text: '去升级', screen: 'BIZCardList' };
const SHOP: DeedScreen = { text: '去逛逛', screen: 'BIZCardShop' };
const RING: DeedScreen = { text: '去擂台', screen: 'BIZTeamArenaMain', opensWith: FunctionType.TeamArena };

/**
 * Deeds without an entry, such as `Deed.Day` or `Deed.Weekday`, have no screen to go to. Their
 * unfinished rows then say 还早 instead of 去做.
 */
const screens: Readonly<Partial<Record<Deed, DeedScreen>>> = {
  [Deed.BusyDay]: MAP,
  [Deed.Stage]: MAP,
  [Deed.Stars]: MAP,
  [Deed.Level]: MAP,
  [Deed.CardDraw]: DRAWS,
  [Deed.GoldenCards]: DRAWS,
  [Deed.Growth]: CARDS,
  [Deed.Talent]: { ...CARDS, text: '去学天赋' },
  [Deed.Imprints]: { text: '去找印记', screen: 'BIZCardBag' },
  [Deed.Meal]: { text: '去吃饭', screen: 'BIZRecovery', opensWith: FunctionType.Recovery },
  [Deed.Talk]: { text: '去道早安', screen: 'BIZChatArea' },
  [Deed.Diamonds]: SHOP,
  [Deed.PayTickets]: SHOP,
  [Deed.Payment]: { text: '去买礼包券', screen: 'BIZShopTicket' },
  [Deed.Vip]: { text: '去升军衔', screen: 'BIZRanks' },
  [Deed.MapStage]: MAP,
  [Deed.EliteStage]: { text: '去劝下班', screen: 'BIZDungeon_Elite', opensWith: FunctionType.EliteCopy },
  [Deed.TowerStage]: { text: '去爬塔', screen: 'BIZTower', opensWith: FunctionType.Tower },
  [Deed.ArenaWin]: RING,
  [Deed.ArenaLoss]: RING,
};

/** The screen where a task is done, if it is open. */
export function screenFor(deed: Deed | undefined): DeedScreen | undefined {
  const way = deed && screens[deed];
  // A closed screen gives the same result as a missing one, so no button leads to a locked place.
  // `takeAll` then goes on to the next task's screen.
  return way && isOpen(way) ? way : undefined;
}
