/*
 * Drives the home screen as a player would, with taps, swipes and waits, against a game server
 * that runs inside the test. `enter` first shapes the player's progress on the server and then
 * signs in, so the client learns its state through its usual messages. Real controllers run for
 * the home screen, while many of the screens it opens are replaced by stubs that write their name
 * and arguments to `opened`. The tests then compare that list, the captured `toasts`, the requests
 * in `game.sent` and the nodes on screen. `beforeEach` renews the game and both lists, and
 * `afterEach` closes what is open, because `APP` outlives a single test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { energy } from '../../content/tables/ids.ts';
import { resultOf } from '../../server/features/battle/results.ts';
import { spend } from '../../server/features/goods.ts';
import { progressOf } from '../../server/features/stages.ts';
import { reach } from '../../server/features/tasks.ts';
import { users } from '../../server/features/user.ts';
import { tables } from '../../server/tables.ts';
import { ResTablesConfig } from '../../src/config/res-tables-config.ts';
import { APP } from '../../src/core/app.ts';
import { FunctionType } from '../../src/core/enums/function-type.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { NotifyType } from '../../src/core/enums/social.ts';
import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { ResLoadBase } from '../../src/core/resources/res-load-base.ts';
import { resourceManager } from '../../src/core/resources/resource-manager.ts';
import { DAY } from '../../src/core/time/calendar.ts';
import { Act_BigType } from '../../src/data/activity/activity-ids.ts';
import { RecordType } from '../../src/data/stages/records.ts';
import { touches } from '../../src/engine/input/touches.ts';
import { pass, tap, tapTwice, until } from '../../src/engine/testing.ts';
import { Label } from '../../src/engine/text/label.ts';
import { BIZHome } from '../../src/home/biz-home.ts';
import type { BIZMainLayer } from '../../src/home/biz-main-layer.ts';
import { SDKHandle } from '../../src/net/login/sdk-handle.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { BIZBase } from '../../src/ui/controller/biz-base.ts';
import { replaceController } from '../../src/ui/controller/registry.ts';
import { shared } from '../../src/ui/toolbox/shared.ts';
import { textOf } from '../../src/ui/toolbox/texts.ts';
import { captionsOutsideButtons } from './captions.ts';
import { HomeGame } from './home-game.ts';
import { find, isThere } from './on-screen.ts';

replaceController('BIZHome', BIZHome);

/** Screens that were opened, with their arguments. */
let opened: unknown[][] = [];
/** The screen whose files don't arrive. */
let loading = '';
/**
 * Stub for a screen: it draws nothing of its own and only records the call, so `opened` keeps the
 * order of openings as well as their arguments.
 */
class Place extends BIZBase {
  override OnActive(...args: unknown[]): void | Promise<void> {
    opened.push([this.Name, ...args]);
    // A promise that never settles keeps this screen in its loading state for as long as the test
    // runs.
    if (this.Name === loading) return new Promise(() => {});
  }
}
const PLACES = [
  'BIZSetting',
  'BIZMail',
  'BIZMission',
  'BIZFriend',
  'BIZChat',
  'BIZFanpai',
  'BIZBattle',
  'BIZShop',
  'BIZBases',
  'BIZEnergyQuickBuy',
  'BIZLevelUp',
  'BIZFirstPay',
];
// The class expression is evaluated anew in each round, so every name gets a class of its own
// instead of sharing `Place`.
for (const name of [...PLACES, 'BIZActPerfectClear', 'BIZCapChange', 'BIZGetItemNew'])
  replaceController(name, class extends Place {});

/**
 * Replaced before each test; the helpers below read it at call time, so they work with the current
 * game.
 */
let game: HomeGame;

/** Signs in a player with this progress. `wins`: by stage, the best remaining life of the wall in percent. */
async function enter({
  level = 12,
  frontier = 1010,
  wins = {} as Record<number, number>,
  energyLeft = 30,
} = {}) {
  // These changes must come before the sign-in, since they are made on the server's side and the
  // client's own data isn't touched here.
  game.world.act(() => {
    users.of(game.player).level = level;
    const way = progressOf(game.player, BattleType.Main)!;
    way.stage_id = way.lst_stage = frontier;
    for (const [id, rate] of Object.entries(wins)) resultOf(game.player, Number(id)).hpRate = rate;
    // The amount to spend assumes a start with 30: `energyLeft` 4 spends 26, and the default
    // spends 0.
    spend(game.player, [energy(30 - energyLeft)]);
  });
  // The prefabs have to be there before the sign-in, which leads straight to a screen.
  await until(resourceManager.loadPrefabsInLogin());
  await game.signIn(game.player);
  APP.MainLayer = APP.BIZ.Achieve('BIZMainLayer') as typeof APP.MainLayer;
  await pass(0.5);
  // Empties the log in place, so `asked` counts only what is sent after `enter`, without the
  // requests of the sign-in and the first half second.
  game.sent.length = 0;
}

/**
 * The cast isn't checked at run time. If another screen has the focus, this returns that one,
 * which is why tests compare `home().Name`.
 */
const home = () => APP.BIZ.Focus as BIZHome;
const layer = () => APP.MainLayer as BIZMainLayer;
const at = (path: string) => find(`UIHomeNewNew/main_game_area/${path}`);
const textAt = (path: string) => at(path).getComponent(Label)!.text;
/**
 * Counts requests since `enter` emptied the log; for a single step, take the difference of two
 * calls.
 */
const asked = (name: string) => game.sent.filter((each) => each.name === name).length;
const isBarShown = () => isThere('UIBottom');
/**
 * Returns a list rather than one name, so that two highlighted tabs, or none, make a comparison
 * fail.
 */
const selected = () =>
  ['btn_shop', 'btn_role', 'btn_battle', 'btn_core', 'btn_family'].filter(
    (name) => find(`UIBottom/bottom_area/${name}/select`).active,
  );

/**
 * Drags from the centre of the chapter picture, with one move halfway. A `dx` of -200 goes to the
 * next chapter and 200 to the previous one, while 0 amounts to a tap on the picture, which opens
 * the chapter list if the chapter is unlocked.
 */
async function swipe(dx: number, dy = 0): Promise<void> {
  const { x, y } = at('build').worldPosition;
  touches.start(1, x, y);
  touches.move(1, x + dx / 2, y + dy / 2);
  touches.end(1, x + dx, y + dy);
  await pass(0.1);
}

let toasts: string[];
// The console is silenced before the game starts, so messages from the start are swallowed, too.
// Tests that need their own spies add them afterwards.
beforeEach(async () => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  opened = [];
  toasts = [];
  game = await HomeGame.start();
  // `void` drops the new length that `push` returns, as the replaced method is expected to return
  // nothing.
  vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation((text) => void toasts.push(text));
});
// Closes the focused screen before the main layer. Either may be missing if a test failed early,
// hence the optional calls.
afterEach(() => {
  APP.BIZ.Focus?.Passive();
  APP.MainLayer?.Passive();
  APP.MainLayer = null;
  vi.restoreAllMocks();
});

// No tab is tapped here, so the four views can only be present if they were loaded in the
// background within these seconds.
test('the views of the main tabs load while the player is on the home screen', async () => {
  await enter();
  await pass(2);
  const missing = ['UIBag', 'UICore', 'UIShop', 'UIBases'].filter((name) => !ResLoadBase.getPrefab(name));
  expect(missing).toEqual([]);
});

// Signing in at level 1 is enough to open battle 1010. Falling back from it leads home without
// another attempt, so `opened` stays at one entry, but a fresh activation of the home screen tries
// again and adds the second.
test("a new player starts in the first battle, or at home if it can't start", async () => {
  await enter({ level: 1 });
  expect([opened, isBarShown()]).toEqual([[['BIZBattle', 1010]], false]);
  await until(APP.BIZ.FallBack());
  await pass(0.1);
  expect([home().Name, opened.length]).toEqual(['BIZHome', 1]);

  APP.BIZ.Active('BIZHome');
  await pass(0.1);
  expect(opened.length).toBe(2);
});

// The victory is reported to the client's data only, and the home screen is activated in the same
// tick. The one entry in `opened` is the battle from the sign-in; a second would mean that the
// player was sent back into it.
test('after the first victory a new player comes home, even before its reply has arrived', async () => {
  await enter({ level: 1 });
  APP.DATA.Stage.ClearStage(1010, 1, 1);
  APP.BIZ.Active('BIZHome');
  await pass(0.1);
  expect([home().Name, opened.length]).toEqual(['BIZHome', 1]);
});

// With 4 energy left the first battle can't be paid for, so it isn't opened at sign-in, and the
// start button offers energy instead.
test('a new player without energy starts on the home screen', async () => {
  await enter({ level: 1, energyLeft: 4 });
  expect([home().Name, opened, isBarShown()]).toEqual(['BIZHome', [], true]);
  await tap(at('btnStart'));
  expect(opened).toEqual([['BIZEnergyQuickBuy']]);
});

// Covers a locked tab, a repeated tap, a jump from elsewhere in the game, and the way back to the
// home tab.
test('the bottom bar opens the main screens and highlights the current one', async () => {
  await enter();
  expect([selected(), layer().FocusBIZName]).toEqual([['btn_battle'], 'BIZHome']);
  const bases = ResTablesConfig.Ins.getTableFunOpen()[FunctionType.Base]!;
  // The player has level 12, so 50 locks the tab and 1 unlocks it again. The row belongs to the
  // shared table, so the change would otherwise reach later steps.
  bases.openLv = 50;
  await tap(find('UIBottom/bottom_area/btn_family'));
  bases.openLv = 1;
  expect([toasts, selected()]).toEqual([['等级达到50级后开启'], ['btn_battle']]);

  // Two taps on the same tab, yet `opened` holds a single entry: tapping the current tab doesn't
  // open its screen again.
  await tap(find('UIBottom/bottom_area/btn_family'));
  await tap(find('UIBottom/bottom_area/btn_family'));
  expect([opened, selected()]).toEqual([[['BIZBases']], ['btn_family']]);
  // The highlight follows the jump to the shop, although the main layer still names the bases as
  // its focus.
  APP.Helper.ConditionHelper.Goto(FunctionType.CoinShop);
  await pass(0.1);
  expect([selected(), layer().FocusBIZName]).toEqual([['btn_shop'], 'BIZBases']);
  // Screens without a tab leave the selected tab as it is, and a tap on it returns to its screen.
  for (const away of [() => {}, () => APP.BIZ.Active('BIZFanpai')]) {
    // The first round goes nowhere and starts from the shop; the second starts from a screen
    // without a tab.
    away();
    await pass(0.1);
    await tap(find('UIBottom/bottom_area/btn_battle'));
    await pass(0.5);
    expect([home().Name, selected(), isBarShown()]).toEqual(['BIZHome', ['btn_battle'], true]);
  }
});

// Order matters here: the bases are requested, the player goes back home, and only then do the
// bases finish loading. That late finish must move neither the focus nor the highlight.
test('the bar marks the screen that the player has chosen last, though the one before was still loading', async () => {
  await enter();
  // Replaced by the promise's own resolver once the stub opens; until then, calling it does
  // nothing.
  let finish = () => {};
  const restore = replaceController(
    'BIZBases',
    class extends Place {
      override OnActive(): Promise<void> {
        return new Promise((resolve) => (finish = resolve));
      }
    },
  );
  await tap(find('UIBottom/bottom_area/btn_family'));
  await tap(find('UIBottom/bottom_area/btn_battle'));
  finish();
  await pass(0.5);
  // Comes before the assertion, so that the plain stub is back for later tests even if this one
  // fails.
  restore();
  expect([home().Name, selected()]).toEqual(['BIZHome', ['btn_battle']]);
});

test('each button on the home screen opens its screen once, even after fast taps', async () => {
  await enter();
  // Each entry is a path below the home view, followed by the exact record that its button must
  // leave in `opened`.
  const ways: [string, ...unknown[]][] = [
    ['right_area/content/setting', 'BIZSetting'],
    ['right_area/content/email', 'BIZMail'],
    ['right_area/content/mission', 'BIZMission'],
    ['right_area/content/friend', 'BIZFriend'],
    ['main_game_area/chat_btn', 'BIZChat', NotifyType.BenFu],
  ];
  for (const [path, ...way] of ways) {
    opened = [];
    const button = find(`UIHomeNewNew/${path}`);
    // Both taps start without waiting for each other, so the second arrives while the first is
    // still being handled.
    await Promise.all([tap(button), tap(button)]);
    await pass(0.5);
    expect(opened).toEqual([way]);
    // Closes the branch so that the next button is tapped on a bare home screen.
    APP.BIZ.BranchClose(home().GetBranch(String(way[0]))!);
  }
});

test("a button's caption can be tapped, too", async () => {
  await enter();
  expect(captionsOutsideButtons()).toEqual([]);
});

// The announcement carries the new and the previous power. After 100, 90 and 120 it must read 120
// and 90, which shows that the silent decrease has still become the base for the next comparison.
test("an increase in power is announced, a decrease isn't", async () => {
  await enter();
  const character = APP.DATA.PetData.GetCharacter()!;
  character.power = 100;
  const tell = async (power: number) => {
    game.world.act(() => game.player.push('S2C_UpdateUserPower', { power }));
    await pass(0.1);
  };
  await tell(90);
  expect([character.power, opened]).toEqual([90, []]);
  await tell(120);
  expect(opened).toEqual([['BIZCapChange', 120, 90]]);
});

// With the frontier at 1030, the list ends at 1040, the one locked chapter that can be looked at.
// The steps go to this upper end, then to the lower end, and try to pass both.
test('the player can scroll up to the first locked chapter', async () => {
  await enter({ frontier: 1030, wins: { 1010: 100, 1020: 49 } });
  expect(home().chapterDatas.map(({ id }) => id)).toEqual([1010, 1020, 1030, 1040]);
  expect([textAt('chapter_title'), at('build/content/lock').active]).toEqual(['第3关', false]);
  await swipe(-200);
  expect([textAt('chapter_title'), at('build/content/lock').active]).toEqual(['第4关', true]);
  expect(at('btnNextChapter').active).toBe(false);
  // A tap on the picture of a locked chapter opens no chapter list, so the home screen has no
  // branch.
  await swipe(0);
  expect(home().BranchDic.size).toBe(0);
  await tap(at('btnStart'));
  expect([toasts, opened]).toEqual([['请先通过上一关卡'], []]);
  // Three swipes lead from index 3 to index 0.
  for (let i = 0; i < 3; i++) await swipe(200);
  // Four requests so far, as many as there are chapters to visit: returning to one doesn't ask for
  // its details again.
  const before = asked('C2S_GetStageInfo');
  await swipe(200);
  // Mostly vertical, with only 30 sideways, so it mustn't count as a change of chapter. Neither
  // this nor the swipe past the first chapter may send a request.
  await swipe(30, 200);
  expect([home().SelectChapter, asked('C2S_GetStageInfo') - before, before]).toEqual([0, 0, 4]);
  await tap(at('btnStart'));
  expect([opened, isBarShown()]).toEqual([[['BIZBattle', 1010]], false]);
});

// The second chapter was won with 100 percent, so all three chests glow; the first with 60, which
// is enough for two chests but not for the third.
test("each chest needs a share of the wall's life, and all available ones are claimed together", async () => {
  await enter({ frontier: 1030, wins: { 1010: 60, 1020: 100 } });
  const states = () => [1, 2, 3].map((place) => at(`passInfo/box_${place}/effect`).active);
  await swipe(200);
  expect(states()).toEqual([true, true, true]);
  await swipe(200);
  expect([states(), textAt('passInfo/hpLeft')]).toEqual([[true, true, false], '剩余血量60%']);
  // A chest that can't be claimed yet shows a preview of its content and sends nothing.
  await tap(at('passInfo/box_3'));
  expect([at('awardPreview').active, asked('C2S_StageBoxAward')]).toEqual([true, 0]);
  // The first tap closes the pop-up and isn't passed on to the button below.
  await tap(find('UIHomeNewNew/right_area/content/friend'));
  expect([at('awardPreview').active, asked('C2S_GetFriendList')]).toEqual([false, 0]);

  // Not awaited on purpose: the swipe below has to happen while the claim is still under way.
  const taking = tap(at('passInfo/box_1'));
  // The reply arrives after the player has scrolled to another chapter.
  await swipe(-200);
  await taking;
  expect([asked('C2S_StageBoxAward'), opened[0]?.[0]]).toEqual([1, 'BIZGetItemNew']);
  // The second chapter is on screen now and its chests are unclaimed, so the reply for the first
  // one mustn't switch off their glow.
  expect(states()).toEqual([true, true, true]);
  // Back at the first chapter, both chests have gone dark after a single request.
  await swipe(200);
  expect(states()).toEqual([false, false, false]);
});

test('chests claimed without a reply no longer glow when the connection is back', async () => {
  await enter({ frontier: 1030, wins: { 1020: 100 } });
  await swipe(200);
  const isGlowing = () => at('passInfo/box_1/effect').active;
  expect(isGlowing()).toBe(true);
  // Set before the tap, so the claim goes out but its answer is lost, and cleared before
  // `connect`, so the client hears the server again. The glow can only vanish if the new
  // connection brings the chest's state along.
  game.losesReplies = true;
  await tap(at('passInfo/box_1'));
  game.loseLink();
  game.losesReplies = false;
  game.connect();
  await pass(1);
  expect(isGlowing()).toBe(false);
});

// The frontier is two chapters further on, so a refresh that selected the newest chapter again
// would show up as index 2.
test('after claiming the chests of an earlier chapter, the screen still shows it', async () => {
  await enter({ frontier: 1030, wins: { 1010: 60, 1020: 100 } });
  await swipe(200);
  await swipe(200);
  expect(home().SelectChapter).toBe(0);
  await tap(at('passInfo/box_1'));
  expect([opened[0]?.[0], home().SelectChapter]).toEqual(['BIZGetItemNew', 0]);
});

test('the last chapter is open once the one before is won', async () => {
  const stages = Object.values(tables.battleInfoTable);
  // Looks up the last main stage by its missing successor instead of a fixed id, so the test still
  // holds when stages are added to the table.
  const { id } = stages.find(({ functionId, nextId }) => functionId === BattleType.Main && !nextId)!;
  await enter({ frontier: id, wins: {} });
  expect([home().SelectChapterData?.id, at('build/content/lock').active]).toEqual([id, false]);
});

// Follows one win through three phases: the old chapter with input blocked, the pop-up for the new
// level, and the next chapter with its lock open.
test('after a win, the next chapter shows and its lock opens', async () => {
  await enter({ frontier: 1020, wins: { 1010: 100 } });
  await tap(at('btnStart'));
  APP.DATA.Stage.ClearStage(1020, 1, 0.7);
  expect(APP.DATA.Stage.HomeSelectRecord).toEqual({ type: RecordType.New, stageId: 1030 });
  shared.recordLevelUp = 13;
  // Drops the record of the battle that the start button opened, leaving only pop-ups to be
  // counted.
  opened = [];
  APP.BIZ.Active('BIZHome');
  await pass(0.5);
  const blocker = () => find('UIHomeNewNew/inputBlock').active;
  // Half a second in, the transition is still running: the title is the old one, taps are blocked,
  // and the waiting level-up hasn't opened.
  expect([textAt('chapter_title'), blocker(), opened]).toEqual(['第2关', true, []]);
  await pass(3);
  expect(opened).toEqual([['BIZLevelUp', 13]]);
  await APP.BIZ.BranchClose(home().GetBranch('BIZLevelUp')!);
  expect([textAt('chapter_title'), blocker(), at('build/content/lock').active]).toEqual([
    '第3关',
    false,
    false,
  ]);
});

test('the selected chapter stays after visits to other screens and a win, with an arrow to the next one', async () => {
  await enter({ frontier: 1030, wins: { 1010: 60, 1020: 100 } });
  // Tells whether the arrow is animated by comparing its position 0.2 seconds apart. It rests at
  // the newest chapter and moves at an earlier one.
  const arrow = async () => {
    const { x } = at('btnNextChapter/arrow');
    await pass(0.2);
    return at('btnNextChapter/arrow').x !== x;
  };
  expect([textAt('chapter_title'), await arrow()]).toEqual(['第3关', false]);
  await swipe(200);
  for (const name of ['BIZShop', 'BIZBattle']) {
    APP.BIZ.Active(name);
    await pass(0.1);
    // Stage 1020 was won before and 1030 is already open, so this repeated win unlocks nothing and
    // the selection must stay at the second chapter.
    if (name === 'BIZBattle') APP.DATA.Stage.ClearStage(1020, 1, 1);
    APP.BIZ.Active('BIZHome');
    await pass(0.5);
    expect([textAt('chapter_title'), await arrow()]).toEqual(['第2关', true]);
  }
});

test('pop-ups on the home screen open one after the other, the new level first and once', async () => {
  await enter();
  APP.BIZ.Active('BIZShop');
  await pass(0.1);
  opened = [];
  // Three pop-ups are due at once: the new level, the first payment offer and the full idle
  // rewards. Closing one must bring up the next, in this order.
  shared.recordLevelUp = 11;
  shared.FirstPayPopUp = true;
  vi.spyOn(APP.DATA.Stage, 'CheckIsMaxAfkTime').mockReturnValue(true);
  const close = async (name: string) => {
    const branch = home().GetBranch(name)!;
    APP.BIZ.BranchClose(branch);
    await pass(0.5);
  };
  APP.BIZ.Active('BIZHome');
  await pass(0.5);
  // Opened directly, so it doesn't wait for its turn. Closing it mustn't advance the queue either,
  // as the level-up below is still open.
  APP.BIZ.Additive('BIZCapChange', 2, 1);
  await close('BIZCapChange');
  expect(opened).toEqual([
    ['BIZLevelUp', 11],
    ['BIZCapChange', 2, 1],
  ]);
  await close('BIZLevelUp');
  expect(opened.at(-1)).toEqual(['BIZFirstPay']);
  await close('BIZFirstPay');
  // This screen has its real controller and leaves no trace in `opened`, so its presence is asked
  // for directly. The count of three below also proves that the level-up wasn't repeated.
  expect(APP.BIZ.IsAdditived('BIZChapterAfk')).toBe(true);
  await close('BIZChapterAfk');
  expect([opened.length, APP.BIZ.IsAdditived('BIZChapterAfk')]).toEqual([3, false]);

  // An offer counts as shown only if the player has stayed until it was visible.
  shared.FirstPayPopUp = true;
  APP.PlayerPrefsManager.SetInt('FirstFailPopUp', 0, true);
  const isDue = () => [shared.FirstPayPopUp, APP.PlayerPrefsManager.GetInt('FirstFailPopUp', 0, true) === 0];
  // In the first round the offer never finishes loading, so both marks stay due; in the second it
  // loads, and both are used up. The last round leaves `loading` empty for the tests that follow.
  for (const isShown of [false, true]) {
    loading = isShown ? '' : 'BIZFirstPay';
    APP.BIZ.Active('BIZShop');
    await pass(0.1);
    APP.BIZ.Active('BIZHome');
    await pass(0.5);
    expect([opened.at(-1), isDue()]).toEqual([['BIZFirstPay'], [!isShown, !isShown]]);
  }

  // The player leaves before all pop-ups have shown.
  APP.BIZ.Active('BIZShop');
  await pass(0.1);
  shared.recordLevelUp = 12;
  APP.BIZ.Active('BIZHome');
  await pass(0.5);
  // Leaves while the level-up is open. The idle rewards are still due because of the mocked check,
  // but mustn't open over the bases.
  APP.BIZ.Active('BIZBases');
  await pass(0.5);
  expect([opened.at(-1), isThere('UIChapterAfk')]).toEqual([['BIZBases'], false]);
});

test('the chapter list opens each unlocked chapter', async () => {
  await enter({ frontier: 1030, wins: { 1010: 100, 1020: 50 } });
  // A swipe without distance is a tap on the picture and opens the list.
  await swipe(0);
  await pass(0.5);
  expect(isBarShown()).toBe(false);
  // Rows count from 0, so `row(3)` is stage 1040, the locked one.
  const row = (index: number) => find('UIChapterSelect/chapterList/view/content').children[index]!;
  const shown = (index: number, ...names: string[]) =>
    names.map((name) => row(index).find(`passInfo/${name}`)!.active);
  // Stage 1010 with 100 percent has all chests and the perfect mark, 1020 with 50 reaches the
  // second chest but not the third, and 1030 hasn't been won and shows no result.
  expect(shown(0, 'perfectClear', 'effect_1', 'effect_3')).toEqual([true, true, true]);
  expect(shown(1, 'perfectClear', 'effect_2', 'effect_3')).toEqual([false, true, false]);
  expect(shown(2, 'hpLeft', 'effect_1')).toEqual([false, false]);
  await tap(row(3));
  expect([toasts, textAt('chapter_title')]).toEqual([['请先通过上一关卡'], '第3关']);
  await tap(row(0));
  expect([textAt('chapter_title'), isBarShown()]).toEqual(['第1关', true]);
});

test('a column of activities that needs scrolling shows an arrow, with a red point for hidden ones', async () => {
  const { Act_PerfectClear } = Act_BigType;
  // Only this one activity reports a red point, and its icon lies at the hidden end of the column,
  // so the red on the arrow depends on the scroll position alone.
  vi.spyOn(APP.Helper.RedPointHelper, 'ckActRedBigType').mockImplementation(
    (type) => type === Act_PerfectClear,
  );
  await enter();
  const sign = find('UIHomeNewNew/left/more');
  const isRed = () => sign.find('red')!.active;
  expect([sign.active, isRed()]).toEqual([true, true]);
  // Scrolls to the end. The arrow remains, but its red point goes out, as the marked icon is now
  // visible.
  await tap(sign);
  await pass(0.5);
  expect([sign.active, isRed()]).toEqual([true, false]);
  const last = find('UIHomeNewNew/left/left_area/view/content').children.at(-1)!;
  // The button's caption belongs to its touch area.
  const { x, y } = last.find('btn/Text')!.worldPosition;
  touches.start(1, x, y - 8);
  touches.end(1, x, y - 8);
  await pass(0);
  expect(opened).toEqual([['BIZActPerfectClear', Act_PerfectClear]]);
  await pass(0.3);
  // The second tap scrolls back and hides the marked icon again.
  await tap(sign);
  await pass(0.5);
  expect(isRed()).toBe(true);
});

test('activity icons and the limited offer appear and disappear while the home screen is open', async () => {
  // Finds an activity by its translated name among the labels, so it detects what the player would
  // read, wherever the icon sits.
  const icon = (bigType: number) => {
    const [row] = ResTablesConfig.Ins.getTableActivityByBigType(bigType)!;
    return [...find('UIHomeNewNew').descendants()].some(
      (node) => node.name === 'Text' && node.getComponent(Label)?.text === textOf(row!.bigName),
    );
  };
  await enter();
  const offer = [...find('UIHomeNewNew').descendants()].find(({ name }) => name === 'btnLimitAct')!;
  expect([icon(Act_BigType.Act_QiRiShengDian), offer.active]).toEqual([true, false]);
  // Progress in a server task makes the offer appear, without the home screen being opened again.
  game.world.act(() => reach(game.player, TaskTarget.PassStage, 0, 1030));
  await pass(0.2);
  expect(offer.active).toBe(true);
  game.world.clock.skip(8 * DAY);
  // Sent by hand after the clock's jump, so the client exchanges a message with the server at
  // once.
  GameSocket.Ins.sendKeepAlive();
  await pass(0.2);
  expect([icon(Act_BigType.Act_QiRiShengDian), offer.active]).toEqual([false, false]);
});

/**
 * Searches the whole idle view at any depth; if nothing has that name, the result is undefined in
 * spite of the assertion.
 */
const idleNode = (name: string) =>
  [...find('UIChapterAfk').descendants()].find((node) => node.name === name)!;
const idleLabel = (name: string) => idleNode(name).getComponent(Label)!.text;

async function openIdle(): Promise<void> {
  await tap(at('btnAfk'));
  await pass(0.5);
}

test('idle rewards have a time limit, and depend on the best stage won with an undamaged wall', async () => {
  // Stages 1030 and 1050 were won with a damaged wall, so the best undamaged win is 1040, the
  // fourth stage, though a later one has been won and an earlier one fell short.
  const wins = { 1010: 100, 1020: 100, 1030: 80, 1040: 100, 1050: 60 };
  // 3720 seconds are 62 minutes, hence 01:02. The seconds are cut off below, since time runs on
  // while the screen opens.
  game.world.clock.skip(3720);
  await enter({ frontier: 1060, wins });
  await openIdle();
  expect([idleLabel('chapterName'), idleLabel('raidTimer').slice(0, 5)]).toEqual([
    '第4关.牧场保卫战',
    '01:02',
  ]);
  const coins = APP.DATA.ItemBag.GetCount(999998);
  await tap(idleNode('btnGet'));
  await pass(0.5);
  expect(APP.DATA.ItemBag.GetCount(999998)).toBeGreaterThan(coins);
  expect([opened.at(-1)?.[0], idleLabel('raidTimer')]).toEqual(['BIZGetItemNew', '00:00:00']);
  // The timer has just been reset, so a second claim yields nothing but the message.
  await tap(idleNode('btnGet'));
  expect(toasts).toEqual(['没有可领取的奖励']);
});

test('idle rewards that open before the won stages have arrived show and sweep the right stage', async () => {
  await enter({ frontier: 1030, wins: { 1010: 100, 1020: 100 } });
  // Discards what the client knows of won stages. The replies are delayed before they are
  // requested again, so the idle screen opens with nothing to show.
  APP.DATA.Stage.StageClearData.clear();
  APP.DATA.Stage.forgetDetails();
  // The home screen has requested them already.
  game.delay = 1;
  APP.DATA.Stage.GetProgressRewardAvailableStages();
  await openIdle();
  await tap(idleNode('btnRaid'));
  // While the stages are unknown, a tap must neither sweep a wrong stage nor claim that there is
  // none: the list of toasts is still empty at the end.
  expect([idleLabel('chapterName'), asked('C2S_SwpStage')]).toEqual(['', 0]);
  await pass(1);
  await tap(idleNode('btnRaid'));
  expect([idleLabel('chapterName'), asked('C2S_SwpStage'), toasts]).toEqual(['第2关.这次狼真的来了', 1, []]);
});

test('a double tap claims a reward once', async () => {
  // An hour of idle time, so that there is a reward to claim later on.
  game.world.clock.skip(3600);
  await enter({ frontier: 1020, wins: { 1010: 100 } });
  await swipe(200);
  game.delay = 0.1;
  // The delayed reply leaves the chest unclaimed at the second tap. That tap may neither send
  // another request nor open the preview.
  await tapTwice(at('passInfo/box_1'));
  await pass(0.5);
  expect([asked('C2S_StageBoxAward'), at('awardPreview').active]).toEqual([1, false]);
  await openIdle();
  // With the delay, no reward pop-up covers the button at the second tap.
  game.delay = 0.2;
  await tapTwice(idleNode('btnGet'));
  await pass(0.5);
  expect([asked('C2S_GetOfflineAward'), toasts]).toEqual([1, []]);
});

test('stages won with an undamaged wall can be swept, further sweeps cost an advertisement', async () => {
  // Grants the reward at once, as if the advertisement had been watched to the end.
  const ads = vi.spyOn(SDKHandle, 'playAd').mockImplementation((onReward) => onReward());
  await enter({ frontier: 1020, wins: { 1010: 100 } });
  await openIdle();
  const sweep = async (button: string) => {
    await tap(idleNode(button));
    await pass(0.3);
  };
  // Three sweeps without an advertisement bring the counter from 8 to 5, and the button then
  // disappears. The fourth goes through the other button and costs one advertisement.
  for (let i = 0; i < 3; i++) await sweep('btnRaid');
  expect([idleLabel('raidCounter'), idleNode('btnRaid').active]).toEqual(['5/8', false]);
  await sweep('btnRaidByAd');
  expect([idleLabel('raidCounter'), ads.mock.calls.length, asked('C2S_SwpStage')]).toEqual(['4/8', 1, 4]);
  // More than the limit, on the day on which a month card has ended
  APP.DATA.Stage.RaidTime = 11;
  await pass(1);
  // 11 sweeps against a limit of 8 would give -3; the display stops at 0.
  expect(idleLabel('raidCounter')).toBe('0/8');
  await sweep('btnRaidByAd');
  expect(opened.at(-1)).toEqual(['BIZShop', undefined, 3]);
});

// 99 percent isn't enough. The first stage is named, but sweeping it is refused.
test('no stage can be swept before one was won with an undamaged wall', async () => {
  await enter({ frontier: 1030, wins: { 1010: 99, 1020: 60 } });
  await openIdle();
  await tap(idleNode('btnRaid'));
  expect([idleLabel('chapterName'), toasts]).toEqual(['第1关.迷路的小羊', ['还没有完美通关关卡']]);
});

// The stage data is cleared while the shop is open, so the home screen has to build itself from
// nothing; swipes and the start button must then do nothing at all.
test('the home screen opens without a stage, and starts no battle', async () => {
  await enter({ frontier: 1030 });
  APP.BIZ.Active('BIZShop');
  APP.DATA.Stage.Clear();
  APP.BIZ.Active('BIZHome');
  await pass(0.5);
  opened = [];
  await swipe(-200);
  await swipe(0);
  await tap(at('btnStart'));
  expect([home().Name, opened, toasts]).toEqual(['BIZHome', [], []]);
});
