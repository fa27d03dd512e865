/*
 * Ends battles in ways other than playing on: they fail to load, the link breaks, the player
 * leaves or gives up, or the session ends. Each test starts with battle 1010 being entered in
 * `beforeEach`; those that need another battle or screen call `FallBack` first. The server runs in
 * the same process, so tests can change its state through `game.world.act` and compare its records
 * with what the client shows. `told` gathers the messages that the player has seen.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { resultOf } from '../../server/features/battle/results.ts';
import { battles, beginBattle } from '../../server/features/battle/running.ts';
import { count } from '../../server/features/goods.ts';
import { progressOf } from '../../server/features/stages.ts';
import { users } from '../../server/features/user.ts';
import { EventString, GameEvent } from '../../src/battle/core/game-event.ts';
import { MyTS } from '../../src/battle/core/my-ts.ts';
import { AnimalManager } from '../../src/battle/enemies/animal-manager.ts';
import { numberToLong } from '../../src/codec/index.ts';
import { ResTablesConfig } from '../../src/config/res-tables-config.ts';
import { APP } from '../../src/core/app.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { EventManager } from '../../src/core/events/event-manager.ts';
import { EventType } from '../../src/core/events/event-type.ts';
import { Platform } from '../../src/core/platform/platform.ts';
import { assetLoader } from '../../src/core/resources/asset-loader.ts';
import { resourceLoader } from '../../src/core/resources/resource-loader.ts';
import { resourceManager } from '../../src/core/resources/resource-manager.ts';
import { platform } from '../../src/engine/platform/services.ts';
import { pass, tap, until } from '../../src/engine/testing.ts';
import { closeMainLayer, openMainLayer } from '../../src/net/feedback.ts';
import { SDKHandle } from '../../src/net/login/sdk-handle.ts';
import { tryRestart } from '../../src/net/restart.ts';
import { QuenSdk } from '../../src/net/sdk/quen-sdk.ts';
import { SDKEVENT } from '../../src/net/sdk/sdk-event.ts';
import { PhoneShell } from '../../src/net/shell/phone-shell.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { BIZBase } from '../../src/ui/controller/biz-base.ts';
import { registerController } from '../../src/ui/controller/registry.ts';
import { showAwards } from '../../src/ui/rewards/show-ui-rewards.ts';
import { HomeGame } from './home-game.ts';
import { enterBattle, isInBattle, shown } from './in-battle.ts';
import { find, textsOf } from './on-screen.ts';

// An empty screen is enough for the test that opens another screen on top of a battle.
registerController('BIZTown', class extends BIZBase {});

let game: HomeGame;
/** Texts of toasts and dialogs. */
let told: string[];

beforeEach(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  game = await HomeGame.start();
  told = [];
  // Taken before the spy replaces it, so that the mock can note the text and still open the real
  // dialog, whose buttons some tests tap. Toasts, in contrast, are only noted.
  const { ShowMsg } = APP.DIALOG;
  vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation((text) => void told.push(String(text)));
  vi.spyOn(APP.DIALOG, 'ShowMsg').mockImplementation((...args) => {
    told.push(args[1]);
    return ShowMsg.apply(APP.DIALOG, args);
  });
  APP.PlayerPrefsManager.SetInt('isAutoSelect', 1);
  // Nothing waits for the battle here. It is still loading when a test begins, so a failure that
  // the test sets up first can still hit the start.
  enterBattle(1010);
});

afterEach(async () => {
  // Otherwise the screen that followed the battle would also receive the events of the next one.
  APP.BIZ.Focus?.Passive();
  // Loading that fails after the test still shows its toast.
  await pass(1);
  // Comes after the wait, so that late toasts and errors still meet the mocks.
  vi.restoreAllMocks();
});

const NOT_LOADED = '战斗加载失败，请检查网络后重试';

test.each<[string, string, () => void]>([
  ['the server refuses', '道具不足', () => game.refusing.set('C2S_StageStartFight', 1002)],
  ['the link is lost before the server answers', NOT_LOADED, () => game.loseLink()],
  [
    "the battle's screen can't be loaded",
    NOT_LOADED,
    () => vi.spyOn(assetLoader, 'loadRes').mockRejectedValue(new Error('no network')),
  ],
  [
    "the enemies can't be loaded",
    NOT_LOADED,
    () => vi.spyOn(AnimalManager.prototype, 'loadConfig').mockRejectedValue(new Error('nobody')),
  ],
])("a battle that can't start leads back with a message when %s", async (_, message, fail) => {
  const onBattleEnd = vi.fn();
  EventManager.AddListener(EventType.OnBattleEnd, onBattleEnd);
  // Must run before any time passes, while the battle is still starting.
  fail();
  await game.until(() => !isInBattle(), 200);
  await pass(1);
  // Comparing the whole of `told` also rules out a second message about the same failure.
  expect([told, APP.GUI.Search('TDStart'), APP.BIZ.Focus!.Name]).toEqual([[message], null, 'BIZCamp']);
  expect(onBattleEnd).toHaveBeenCalledOnce();
});

test("the game restarts after the second battle in a row that can't be loaded", async () => {
  const restart = vi.spyOn(platform, 'restart');
  // This battle loads properly, so it doesn't count towards the two failures.
  await game.until(() => MyTS.frame > 0);
  expect(await tryRestart(), 'other downloads end no battle').toBe(false);
  APP.BIZ.FallBack();
  // Set only after the first battle has loaded, or that one would fail too.
  vi.spyOn(AnimalManager.prototype, 'loadConfig').mockRejectedValue(new Error('404'));
  const restarts: number[] = [];
  for (let i = 0; i < 2; i++) {
    await pass(1);
    enterBattle(1010);
    await game.until(() => !isInBattle(), 200);
    await pass(0.1);
    // Notes the running total after each failed battle: 0 after the first, 1 after the second.
    restarts.push(restart.mock.calls.length);
  }
  expect(restarts).toEqual([0, 1]);
});

/** Battles that the client counts before they begin, with the request that starts each. */
const COUNTED = [
  [BattleType.WorldBoss, 'C2S_StageStartFight'],
  [BattleType.Arena, 'C2S_ArenaFight'],
] as const;

/**
 * Starts a challenge as the client's screens do. The arena has its own entry. For the others,
 * `SetChallenged` raises the count before the battle is entered, so a failed start has something
 * to give back.
 */
function challenge(kind: BattleType): void {
  if (kind === BattleType.Arena) {
    APP.DATA.Arena.Challenge(2, 0);
    return;
  }
  APP.DATA.Stage.SetChallenged(kind);
  enterBattle(20001);
}

/**
 * Reads the client's own count, not the server's. A kind without an entry makes it throw.
 */
function used(kind: BattleType): number {
  const { Stage, Arena } = APP.DATA;
  return kind === BattleType.Arena ? Arena.Info!.dayNum : Stage.Stage.get(kind)!.num;
}

describe.each(COUNTED)("a challenge isn't used up: %i", (kind, start) => {
  beforeEach(() => {
    // Runs after the outer setup, so battle 1010 has to be left before a challenge can start.
    APP.BIZ.FallBack();
    game.world.act(() => Object.assign(users.of(game.player), { level: 40 }));
  });

  test.each<[string, () => void]>([
    ['the server refuses', () => game.refusing.set(start, 1024)],
    ['the reply is lost', () => game.refusing.set(start, 0)],
    [
      "the enemies can't be loaded",
      () => vi.spyOn(AnimalManager.prototype, 'loadConfig').mockRejectedValue(new Error('nobody')),
    ],
  ])('when %s', async (_, fail) => {
    fail();
    challenge(kind);
    // Counted at once, before any reply can have arrived.
    expect(used(kind)).toBe(1);
    await pass(1);
    // The code 0 leaves the request without an answer, so here only the loss of the link ends the
    // waiting.
    if (game.refusing.get(start) === 0) game.loseLink();
    await game.until(() => !isInBattle(), 200);
    // Otherwise the request would still be refused after the next sign-in.
    game.refusing.clear();
    expect(used(kind)).toBe(0);
    await game.signIn(game.player);
    // Signing in again shows that the count also stays at 0 with the data of a new session.
    expect(used(kind)).toBe(0);
  });

  test("when the battle's own files can't be loaded", async () => {
    vi.spyOn(resourceManager.resPrefabHome, 'loadTDStart').mockRejectedValue(new Error('no network'));
    challenge(kind);
    expect(used(kind)).toBe(1);
    // The setup has already replaced `ShowMsg` by a mock, so its calls can be read here to wait
    // for the dialog.
    const { mock } = vi.mocked(APP.DIALOG.ShowMsg);
    await game.until(() => mock.lastCall, 200);
    // The fourth argument is the dialog's callback. Calling it directly stands for the player's
    // tap, and the challenge must be given back immediately, without further waiting.
    const [, , , goBack] = mock.lastCall!;
    goBack!();
    expect([isInBattle(), used(kind)]).toEqual([false, 0]);
  });
});

test('a lost link during a challenge leaves it counted once, also before the result has arrived', async () => {
  APP.BIZ.FallBack();
  game.world.act(() => Object.assign(users.of(game.player), { level: 40 }));
  enterBattle(22001);
  await game.until(() => MyTS.frame >= 100);
  game.loseLink();
  game.connect();
  await pass(1);
  expect(used(BattleType.FreeMode)).toBe(1);
  // Slows the replies, so the last check runs while the result is still on its way. The count must
  // not rise to 2 in between.
  game.delay = 2;
  APP.DATA.Stage.ClearStage(22001, 2);
  expect(used(BattleType.FreeMode)).toBe(1);
});

test('a challenge that the player gives up counts once', async () => {
  APP.BIZ.FallBack();
  game.world.act(() => Object.assign(users.of(game.player), { level: 30 }));
  enterBattle(22001);
  await game.until(() => MyTS.frame >= 100);
  // Already counted while the battle runs. Giving up below must leave this number as it is.
  expect(used(BattleType.FreeMode)).toBe(1);
  await tap(shown('pauseBtn')!);
  await game.until(() => shown('quick'), 100);
  await pass(1);
  await tap(shown('quick')!);
  await pass(1);
  expect(used(BattleType.FreeMode)).toBe(1);
});

test.each<[string, () => void]>([
  ['the account signs in elsewhere', () => APP.DATA.kickOut(APP.DATA.Role.id)],
  [
    "a lost link can't be restored",
    () => {
      game.loseLink();
      // `game.connect` is never called here, so each of the four attempts finds the link still
      // down, until the client gives up and shows the sign-in.
      for (let i = 0; i < 4; i++) {
        GameSocket.Ins.enterState('choosing');
        GameSocket.Ins.tryAgain();
      }
    },
  ],
])('a battle ends at the sign-in when %s', async (_, leave) => {
  // The battle has to be well under way, since leaving while it loads takes the path of the tests
  // above.
  await game.until(() => MyTS.frame >= 200);
  leave();
  await game.until(() => APP.GUI.Search('UILogin'), 200);
  await pass(1);
  expect([APP.BIZ.Focus!.Name, APP.GUI.Search('TDStart')]).toEqual(['BIZLogin', null]);
});

test('the background behind the screens is visible again after a battle', async () => {
  await until(resourceManager.loadPrefabsInLogin());
  openMainLayer();
  const isBackgroundDrawn = () => APP.GUI.Search('UIBackground') !== null;
  enterBattle(1010);
  // The background stays while the battle loads and goes only once its frames run, so the player
  // doesn't look at an empty screen.
  expect(isBackgroundDrawn()).toBe(true);
  await game.until(() => MyTS.frame > 0);
  expect(isBackgroundDrawn()).toBe(false);
  APP.BIZ.FallBack();
  await pass(0.1);
  expect(isBackgroundDrawn()).toBe(true);
  // `afterEach` doesn't close the main layer, so a test that opens it has to do so itself.
  closeMainLayer();
});

test('rewards that came during a battle show above the page that opens again after it', async () => {
  APP.BIZ.FallBack();
  await until(resourceManager.loadPrefabsInLogin());
  game.world.act(() => Object.assign(users.of(game.player), { level: 40 }));
  openMainLayer();
  APP.BIZ.Active('BIZBases');
  await pass(1);
  // Opens a second page on top of the first, so going back from the battle has to restore both,
  // not just the one below.
  APP.BIZ.Focus!.AdditiveFallBack('BIZCompetition');
  await pass(1);
  APP.BIZ.Active('BIZBattle', 1010);
  await game.until(() => MyTS.frame > 0);
  // Called while the battle is still on. Both the page and the pop-up then appear after
  // `FallBack`, and the pop-up must end up in front.
  showAwards([{ value: item.coins, size: 5 }]);
  APP.BIZ.FallBack();
  await pass(1);
  expect([APP.GUI.Search('UICompetition') !== null, APP.GUI.CheckIsOnTop('UIGetItemNew')]).toEqual([
    true,
    true,
  ]);
  closeMainLayer();
});

test('the notice of a lost connection also covers pop-ups that open after it', async () => {
  // The link breaks while the battle is loading, so the battle ends by itself and the notice
  // remains.
  game.loseLink();
  await game.until(() => !isInBattle(), 200);
  await game.popUp('BIZChapterAfk');
  expect([APP.GUI.Search('UIChapterAfk')?.active, APP.GUI.CheckIsOnTop('UILostLink')]).toEqual([true, true]);
});

test('leaving during a lost connection counts as a defeat, with its reward at the next sign-in', async () => {
  await game.until(() => MyTS.frame >= 200);
  game.loseLink();
  await pass(1);
  await tap(APP.GUI.Search('UILostLink', 'Content/btnLeave')!);
  await game.until(() => APP.GUI.Search('UILogin'), 200);
  // No result could leave the client, so the defeat counted below can't come from a message sent
  // before the sign-in.
  expect(game.sent.some(({ name }) => name === 'C2S_StageFinished')).toBe(false);
  game.connect();
  EventManager.TriggerListener(EventType.OnBeforeAccount, { uid: numberToLong(game.player.id) });
  await game.signIn(game.player);
  await pass(1);
  expect(resultOf(game.player, 1010).losses).toBe(1);
});

// The number is the defeats expected on the server. Being replaced by a sign-in elsewhere costs
// none, while the other two ways of leaving cost one.
test.each<[string, number, () => void]>([
  ['a refusal ends the session', 1, () => GameSocket.Ins.ErrorHandler(13)],
  ['the channel changes the account', 1, changeAccount],
  ['the account signs in elsewhere', 0, () => APP.DATA.kickOut(APP.DATA.Role.id)],
])('when %s during a battle, the next sign-in counts %i defeats', async (_, losses, leave) => {
  await game.until(() => MyTS.frame >= 200);
  leave();
  await game.until(() => APP.GUI.Search('UILogin'), 200);
  game.connect();
  EventManager.TriggerListener(EventType.OnBeforeAccount, { uid: numberToLong(game.player.id) });
  await game.signIn(game.player);
  await pass(1);
  expect(resultOf(game.player, 1010).losses).toBe(losses);
});

/**
 * Raises the channel's event for a changed account. The shell is in place only while `init` runs,
 * and is removed again so that the rest of the test goes on without one. The event then goes
 * through `onNative`, which has to be set by that time.
 */
function changeAccount(): void {
  const shell = new PhoneShell(new URLSearchParams());
  Platform.platform.shell = shell;
  new QuenSdk(SDKHandle).init();
  Platform.platform.shell = null;
  shell.onNative!(SDKEVENT.CHANGE_ACCOUNT_SUCESS, '');
}

test('a result lost with the connection is sent again later, even if the player has left the battle', async () => {
  // Raises the damage to win quickly. The value is shared by all battles, so it goes back to 1 as
  // soon as this one is over.
  MyTS.damageUp = 5;
  await game.until(() => MyTS.isBattleOver);
  MyTS.damageUp = 1;
  // Leaves the result without an answer. It has been sent once when the player leaves, and a
  // second time after the link returns.
  game.refusing.set('C2S_StageFinished', 0);
  await game.until(() => shown('confirm'));
  await pass(2);
  await tap(shown('confirm')!);
  await pass(1);
  const results = () => game.sent.filter(({ name }) => name === 'C2S_StageFinished').length;
  expect([isInBattle(), results()]).toEqual([false, 1]);
  game.refusing.clear();
  game.loseLink();
  game.connect();
  await pass(1);
  // Winning 1010 moves the server's progress to 1020, which proves that the repeated result was
  // accepted.
  expect([results(), progressOf(game.player, BattleType.Main)!.stage_id]).toEqual([2, 1020]);
  expect(textsOf(find('UIGetItemNew'))).toContainEqual(expect.stringMatching(/^\d+$/));
});

/**
 * Wins the battle, waits for the result panel and lets ads pay out at once. It doesn't tap the
 * button for doubling, so that a test can first disturb the connection.
 */
async function winAndDouble(): Promise<void> {
  MyTS.damageUp = 5;
  await game.until(() => MyTS.isBattleOver);
  MyTS.damageUp = 1;
  await game.until(() => shown('confirm'));
  await pass(2);
  vi.spyOn(SDKHandle, 'playAd').mockImplementation((onRewarded) => onRewarded());
}

test('a doubling whose reply was lost counts once', async () => {
  await winAndDouble();
  // Replies are dropped only around the tap. After the reconnection they arrive again, and the
  // count must still be 1.
  game.losesReplies = true;
  await tap(shown('getDouble')!);
  await pass(0.5);
  game.losesReplies = false;
  game.loseLink();
  game.connect();
  await pass(2);
  expect(APP.DATA.Stage.Stage.get(BattleType.Main)!.dbTm).toBe(1);
});

test('doubled rewards show even if the player has left before the reply', async () => {
  await winAndDouble();
  // The reply takes longer than the two taps, so the player is out of the battle when it comes.
  // The wait of 2 below outlasts the delay.
  game.delay = 1;
  await tap(shown('getDouble')!);
  await tap(shown('confirm')!);
  expect(isInBattle()).toBe(false);
  await pass(2);
  expect(textsOf(find('UIGetItemNew'))).toContainEqual(expect.stringMatching(/^\d+$/));
});

test("a victory doesn't count for a battle that has begun on another device during a lost connection", async () => {
  await game.until(() => MyTS.frame >= 200);
  game.loseLink();
  await pass(1);
  // Stands for the other device: the server now has 1020 as the player's running battle, while
  // this client still plays 1010.
  game.world.act(() => beginBattle(game.player, { stage: 1020, wall: 1000 }));
  game.connect();
  await pass(1);
  // The argument 1 means a victory, 0 a defeat.
  GameEvent.dispathEvent(EventString.GameOver, 1);
  await game.until(() => game.sent.some(({ name }) => name === 'C2S_StageFinished'));
  await pass(1);
  // The late victory must neither end the other battle on the server nor move the client's own
  // progress, which stays at 1010 with nothing cleared.
  expect(battles.of(game.player).now?.stage).toBe(1020);
  const { highestStage, homeStage, StageClearData } = APP.DATA.Stage;
  expect([highestStage!.id, homeStage, [...StageClearData.keys()]]).toEqual([1010, 1010, []]);
  expect(told).toContain(APP.moreLanguageMgr.getMoreStr(ResTablesConfig.Ins.getServerByRecId(1029)!.tipId));
});

test('giving up brings the coins of all levels passed, as the pause has shown', async () => {
  await game.until(() => MyTS.mainBulletUpCounts >= 4);
  const passed = [1010, 1020];
  // The list is set on both sides because the client shows the reward from its own and the server
  // pays from the other. If they differed, the amounts below wouldn't match.
  MyTS.passedLevels = passed;
  game.world.act(() => Object.assign(battles.of(game.player).now!, { passed }));
  // The cards close
  await pass(1);
  await tap(shown('pauseBtn')!);
  await game.until(() => shown('quick'));
  await pass(1);
  const coins = () => count(game.player, item.coins);
  // Read before giving up, like the promised texts, since the payment changes it.
  const before = coins();
  // Others come by chance
  const promised = textsOf(shown('rewards')!);
  await tap(shown('quick')!);
  await pass(2);
  expect(coins()).toBeGreaterThan(before);
  // If the coins go from 300 to 420, one of the texts in the pause must have been 120.
  expect(promised).toContain(String(coins() - before));
});

test('a result panel that fails to load can be retried', async () => {
  const { loadRes } = resourceLoader;
  const load = vi.spyOn(resourceLoader, 'loadRes').mockImplementation((path, ...rest) => {
    // Null makes just this one resource fail. The others go through the original function, so the
    // battle itself can start.
    if (path === 'battle/uiBattleResuld') return Promise.resolve(null);
    return loadRes.call(resourceLoader, path, ...rest);
  });
  await game.until(() => MyTS.frame > 0);
  // The panel has failed during the start, so the real loader can return now: the first tap on
  // pause still reports the failure, and closing the dialog loads the panel anew.
  load.mockRestore();
  await tap(shown('pauseBtn')!);
  await pass(1);
  expect(told).toEqual(['网络不稳定，请重试']);
  await tap(APP.GUI.Search('UIDialog', 'Content/btnClose')!);
  await game.until(() => shown('quick'), 100);
});

test('going back from the next screen skips the battle', async () => {
  await game.until(() => MyTS.frame > 0);
  // The other screen opens on top of the battle. Going back must then lead to the camp, not into
  // the battle that has ended.
  APP.BIZ.Active('BIZTown');
  await APP.BIZ.FallBack();
  await pass(1);
  expect([APP.BIZ.Focus?.Name, APP.GUI.Search('TDStart')]).toEqual(['BIZCamp', null]);
});

test('after a long wait, the player is asked whether to leave, and can stay', async () => {
  // Without random numbers the battle can't begin, so the waiting lasts as long as the test needs.
  game.refusing.set('C2S_GetRandom', 0);
  await pass(21);
  await tap(APP.GUI.Search('UIDialog', 'Content/btnCancel')!);
  // The choice to stay starts a new wait. The question isn't answered again until 21 seconds
  // later, 19 here and 2 below.
  await pass(19);
  expect(isInBattle()).toBe(true);
  await pass(2);
  await tap(APP.GUI.Search('UIDialog', 'Content/btnEnsure')!);
  expect(isInBattle()).toBe(false);
});

test('the question closes when the battle begins', async () => {
  game.refusing.set('C2S_GetRandom', 0);
  await pass(21);
  // Comes before the reconnection, or the repeated request would go unanswered too.
  game.refusing.clear();
  // The restored connection repeats the lost request.
  game.loseLink();
  game.connect();
  await game.until(() => MyTS.frame > 0);
  await pass(1);
  expect([isInBattle(), APP.GUI.Search('UIDialog')]).toEqual([true, null]);
});
