/*
 * Drives the activity pop-ups of a started game and checks what the player would see. Except for
 * the last test, which only does arithmetic on `shareOf`, a test calls `begin`, opens a controller
 * with `popUp`, taps nodes, and reads texts and active flags back from the views. Midnight is
 * crossed in two steps, `toMidnight` and then `overMidnight`, so that a test can look at both
 * sides of it. The variable `game` is shared by the helpers, so `begin` has to run before them.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { diamonds } from '../../content/tables/ids.ts';
import { beginActivity } from '../../server/features/activities.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { DAY } from '../core/time/calendar.ts';
import { ActivityManager } from '../data/activity/activity-manager.ts';
import type { Node } from '../engine/node/node.ts';
import { pass, tap } from '../engine/testing.ts';
import { SDKHandle } from '../net/login/sdk-handle.ts';
import { GameSocket } from '../net/socket/game-socket.ts';
import { APP, ItemIDEnum, Label, List } from '../ui/index.ts';
import { shareOf } from './chest-track.ts';

/**
 * The spellings have to match the child names in the rows. Order matters too: `rowsOf` reports the
 * first active one, or an empty string if none is active.
 */
const BUTTONS = ['foward_btn', 'get_btn', 'buy_btn', 'has_buy_btn', 'unfinished'];
const REFUSED = 5;
/** The group of activities behind their icon on the home screen. */
const SIGN_IN_GIFTS = 8;

let game: HomeGame;

/**
 * The `!` only quiets the compiler. The result can still be null once a view has closed, and the
 * festival test relies on that.
 */
const find = (view: string, path: string) => APP.GUI.Search(view, path)!;
const textOf = (node: Node, path = '') => node.find(path)!.getComponent(Label)!.text;

/** The visible rows, from the top. */
function rowsOf(view: string, path = 'scroll') {
  const { content } = find(view, path).getComponent(List)!;
  // `filter` returns a new array, so the sort leaves the list's own children in their order. A
  // larger `y` is higher up, hence the descending sort.
  return content!.children
    .filter(({ active }) => active)
    .sort((a, b) => b.y - a.y)
    .map((node) => {
      const [button = ''] = BUTTONS.filter((name) => node.getChild(name)!.active);
      return { title: textOf(node, 'title'), count: textOf(node, 'progress/text'), button, node };
    });
}
const rowOf = (title: string, ...list: Parameters<typeof rowsOf>) =>
  rowsOf(...list).find((row) => row.title === title)!;

/** Presses a button, then closes the pop-ups that it opens. */
async function press({ node, button }: ReturnType<typeof rowOf>): Promise<void> {
  await tap(node.getChild(button)!);
  await pass(POPPED);
  // The first wait lets the pop-up open before it is closed, the second lets the closing finish,
  // so that the next tap meets the page itself.
  APP.BIZ.Focus!.CloseBranch('BIZGetItemNew');
  await pass(POPPED);
}

/** Starts a new game: each player has a clean day. */
async function begin(...beginning: Parameters<typeof HomeGame.start>): Promise<void> {
  game = await HomeGame.start(...beginning);
}

/** Moves the clock to a minute before midnight, then to one second after it. */
async function toMidnight(): Promise<void> {
  const { clock } = game.world;
  // The game clock counts in seconds while `Date` takes milliseconds, hence the factor of 1000
  // below.
  const midnight = clock.midnight() + DAY;
  clock.set(new Date((midnight - 60) * 1000));
  GameSocket.Ins.sendKeepAlive();
  await pass(1);
}
/**
 * Works only right after `toMidnight`, which leaves about 59 seconds of the day; 61 seconds are
 * then enough to cross into the next one.
 */
async function overMidnight(): Promise<void> {
  await pass(61);
  GameSocket.Ins.sendKeepAlive();
  await pass(1);
}

// The spies sit on shared objects such as `APP.DIALOG` and `SDKHandle`, so without this they would
// carry over into the next test.
afterEach(() => {
  vi.restoreAllMocks();
});

it('claims a daily task after the reply, and resets at midnight', async () => {
  await begin({ past: 'week' });
  await toMidnight();
  await game.popUp('BIZMission');
  const tasks = () => rowsOf('UITask', 'root/list');
  await game.ask('C2S_AwardEnergyCollect', { tp: 1 });
  const eaten = { title: '在食堂用餐2次', count: '2/2', button: 'get_btn' };
  // The position is kept, not the row, because each call of `tasks()` reads the list anew and the
  // refused claim must leave the row where it was.
  const place = tasks().findIndex(({ title }) => title === eaten.title);
  expect(tasks()[place]).toMatchObject(eaten);
  const refusal = vi.spyOn(APP.DIALOG, 'ShowMsg').mockImplementation(() => {});
  game.refusing.set('C2S_GetAchTaskAward', REFUSED);
  await press(tasks()[place]!);
  // One message and an unchanged row show that a claim is not marked as done before the server has
  // accepted it.
  expect([refusal.mock.calls.length, tasks()[place]]).toMatchObject([1, eaten]);
  game.refusing.clear();
  // Hides the imported `diamonds` function within this test.
  const diamonds = APP.DATA.ItemBag.GetCount(ItemIDEnum.DIAMOND);
  await press(tasks()[place]!);
  expect(APP.DATA.ItemBag.GetCount(ItemIDEnum.DIAMOND)).toBe(diamonds + 20);
  // A claimed task moves to the end of the list, and `rowsOf` sees only active rows, so the list
  // is scrolled down before the last row is read.
  find('UITask', 'root/list').getComponent(List)!.scrollToBottom();
  expect(tasks().at(-1)).toMatchObject({ ...eaten, button: 'has_buy_btn' });
  await overMidnight();
  expect(tasks().map(({ button }) => button)).not.toContain('has_buy_btn');
});

it("shows the next day's challenge at midnight, and resets the daily gifts", async () => {
  await begin({ past: 'week' });
  await toMidnight();
  await game.popUp('BIZActivityLayer', 7);
  // Looks the label up on each call, because the hub replaces the whole page when the shown
  // challenge ends.
  const name = () => textOf(find('UIActLimitChallengPanel', 'top/name'));
  const today = name();
  expect(textOf(find('UIActLimitChallengPanel', 'top/left_time'))).toMatch(/^00:00:5\d$/);
  await overMidnight();
  expect(name()).not.toBe(today);
  expect(textOf(find('UIActLimitChallengPanel', 'top/left_time'))).toMatch(/^23:/);

  await game.popUp('BIZActivityLayer', 3);
  const free = () => rowOf('早安问候', 'UIActWeekAndDay');
  await press(free());
  expect(free().button).toBe('has_buy_btn');
  await toMidnight();
  await overMidnight();
  expect(free().button).toBe('buy_btn');
});

it.each([
  ['week', true],
  ['grown', false],
] as const)(
  'a gift for an advertisement says so unless the player is spared them: %s',
  async (past, isSign) => {
    await begin({ past });
    await game.popUp('BIZActivityLayer', 3);
    expect(rowOf('广告时间到', 'UIActWeekAndDay').node.find('buy_btn/price/ad')!.active).toBe(isSign);
  },
);

it('sells gifts for an advertisement and for diamonds, and then the gift that follows', async () => {
  await begin({ past: 'week' });
  await game.popUp('BIZActivityLayer', 3);
  const gift = (title: string) => rowOf(title, 'UIActWeekAndDay');
  // The first callback of `playAd` grants the reward and the second reports failure. A failed
  // advertisement must leave the gift for sale.
  const play = vi.spyOn(SDKHandle, 'playAd').mockImplementation((_, onFail) => onFail());
  await press(gift('广告时间到'));
  expect(gift('广告时间到').button).toBe('buy_btn');
  play.mockImplementation((onReward) => onReward());
  await press(gift('广告时间到'));
  expect(gift('广告时间到').button).toBe('has_buy_btn');

  const purse = APP.DATA.ItemBag.GetCount(ItemIDEnum.DIAMOND);
  // `rowOf` gives undefined for a row that is not shown: a gift that follows another stays hidden
  // until the earlier one is bought, which then disappears itself.
  expect(gift('再来一份')).toBeUndefined();
  await press(gift('今日半价'));
  expect([gift('今日半价'), gift('再来一份').button]).toEqual([undefined, 'buy_btn']);
  expect(APP.DATA.ItemBag.GetCount(ItemIDEnum.DIAMOND)).toBe(purse - 60);
  // With 149 diamonds the gift is too dear, so the press must open the diamond details and send
  // nothing. `Additive` is replaced to record that call without opening a screen.
  vi.spyOn(APP.DATA.Role, 'diamond', 'get').mockReturnValue(149);
  const details = vi.spyOn(APP.BIZ, 'Additive').mockReturnValue(null);
  // Drops the messages of the earlier purchases, so that the check below sees only what this press
  // sends.
  game.sent.length = 0;
  await press(gift('再来一份'));
  expect([details.mock.lastCall?.slice(0, 2), game.sent]).toEqual([
    ['BIZItemDetail', ItemIDEnum.DIAMOND],
    [],
  ]);
});

it('gives one reward for each sign-in', async () => {
  await begin({ past: 'week' });
  await game.popUp('BIZSevenDayLoginAward');
  const goal = () => textOf(find('UIActQiRiDengLu', 'root/goal'));
  const take = find('UIActQiRiDengLu', 'root/get_btn');
  // No midnight passes between the claims: rewards of earlier days wait, and after each claim the
  // page moves on to the next one.
  for (const day of [1, 2, 3, 4, 5, 6, 7]) {
    expect(ActivityManager.getInstance().checkCityActIcon(SIGN_IN_GIFTS)).toBe(true);
    expect([goal(), textOf(take, 'Label')]).toEqual([`累计登录${day}天`, '领取']);
    await tap(take);
    await pass(POPPED);
    APP.BIZ.Focus!.CloseBranch('BIZGetItemNew');
    await pass(POPPED);
  }
  // With all seven taken, neither a claimable nor a coming reward is found, so the selection falls
  // back to the first day.
  expect([goal(), textOf(take, 'Label')]).toEqual(['累计登录1天', '已领取']);
  expect(ActivityManager.getInstance().checkCityActIcon(SIGN_IN_GIFTS)).toBe(false);
});

it('shows in how many days the next sign-in reward comes', async () => {
  await begin();
  await game.popUp('BIZSevenDayLoginAward');
  const take = find('UIActQiRiDengLu', 'root/get_btn');
  const daysLeft = () => textOf(find('UIActQiRiDengLu', 'root/daysLeft'));
  expect([take.active, daysLeft()]).toEqual([true, '']);
  await tap(take);
  await pass(POPPED);
  // The second reward needs 2 sign-ins and the player has 1, so 2 - 1 = 1 day is left.
  expect([take.active, daysLeft()]).toEqual([false, '再登录1天即可领取']);
});

it('unlocks a day of the festival with its first task', async () => {
  await begin();
  await game.popUp('BIZSevenDay');
  // Tabs count from 0, so day 2 is `tap1`.
  const day = (number: number) => find('UIActSevenDay', `week_group/tap${number - 1}`);
  const titles = () => rowsOf('UIActSevenDay').map(({ title }) => title);
  expect(titles()).toContain('累计登录1天');
  await tap(day(2));
  // Day 2 is still locked, so the tap leaves the tasks of day 1 on show.
  expect(titles()).toContain('累计登录1天');
  await toMidnight();
  await overMidnight();
  await tap(day(2));
  expect(titles()).toContain('累计登录2天');
});

it("counts each claimed task for the festival's chests", async () => {
  await begin({ past: 'week' });
  await game.popUp('BIZSevenDay');
  const points = () => textOf(find('UIActSevenDay', 'track/progress_0'));
  expect(points()).toBe('0');
  const next = () => rowsOf('UIActSevenDay').find(({ button }) => button === 'get_btn');
  // Claims what the shown day offers, and steps one tab back when nothing is left there. The
  // pop-up opens on the latest day with a reward, so the walk goes backwards; its first step taps
  // `tap5`, the sixth day.
  for (let day = 6; points() !== '5'; ) {
    const task = next();
    if (task) await press(task);
    else await tap(find('UIActSevenDay', `week_group/tap${--day}`));
  }
  const chest = find('UIActSevenDay', 'track/chests/chest/spot/award');
  await tap(chest);
  await pass(POPPED);
  expect(chest.getChild('select')!.active).toBe(true);
  // The activity ends with the seventh day.
  await toMidnight();
  await overMidnight();
  expect(find('UIActSevenDay', '')).toBeNull();
});

it('sells limited offers, the cheapest first, and shows when they have ended', async () => {
  await begin({ level: 12 });
  game.give(diamonds(100));
  game.world.act(() => {
    // Started in reverse on purpose of the check below: the pop-up sorts by id, so 50001 must
    // still come first.
    for (const offer of [50002, 50001]) beginActivity(game.player, offer);
  });
  await pass(0.1);
  await game.popUp('BIZActLimit', ActivityManager.getInstance().getActInfoByBigType(12));
  const part = (path: string) => find('UIActLimit', `root/${path}`);
  const shown = () => [textOf(part('giftBg/giftName')), textOf(part('btnBuy/price/num'))];
  expect([shown(), part('btnPre').active, part('btnNext').active]).toEqual([
    ['初战补给', '￥1'],
    false,
    true,
  ]);
  // Stepping back from the first gift wraps around to the last, which is the dearest.
  await tap(part('btnGiftPre'));
  expect(shown()).toEqual(['磨刀不误守城', '60']);
  await tap(part('btnBuy'));
  await pass(POPPED);
  APP.BIZ.Focus!.CloseBranch('BIZGetItemNew');
  expect([part('btnBuy').active, textOf(part('btnGet/Label'))]).toEqual([false, '已领取']);
  await tap(part('btnNext'));
  expect(shown()).toEqual(['守墙工具包', '￥6']);
  game.world.clock.set(new Date((game.world.clock.now() + DAY) * 1000));
  GameSocket.Ins.sendKeepAlive();
  // The buttons are redrawn by a timer of one second, so slightly more than that has to pass.
  await pass(1.1);
  expect([part('btnBuy').active, textOf(part('btnGet/Label'))]).toEqual([false, '已结束']);
});

// The chests stand at equal distances, whatever their points: 35 is halfway from 20 to 50, which
// gives 1/3 + 1/2 × 1/3 = 0.5 and not 0.35. Points beyond the last chest keep the bar full.
it.each([
  [0, 0],
  [35, 0.5],
  [100, 1],
  [120, 1],
])('a bar of chests at 20, 50 and 100 shows %i points as %f', (points, share) => {
  expect(shareOf(points, [20, 50, 100])).toBeCloseTo(share);
});
