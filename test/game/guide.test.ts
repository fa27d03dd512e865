/*
 * Plays the tutorial on the real home screen and in battles, mostly with taps where its hand
 * points. Where a lesson needs it, a test first changes the account on the server, and then signs
 * in again with `enter`. It follows the lesson by the place of the hand, the text in the speech
 * bubble and the lesson numbers that the client reports to the server. A lesson must be reported
 * when it ends, and not before. Screens and the tutorial are shared by all tests, so `leave`
 * closes them after each one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { equipOf, gemOf, runeOf, scrollOf } from '../../content/tables/ids.ts';
import { resultOf } from '../../server/features/battle/results.ts';
import { character } from '../../server/features/pets.ts';
import { progressOf } from '../../server/features/stages.ts';
import { users } from '../../server/features/user.ts';
import { Random } from '../../server/world/random.ts';
import { EventString, GameEvent } from '../../src/battle/core/game-event.ts';
import { MyTS } from '../../src/battle/core/my-ts.ts';
import { AnimalManager } from '../../src/battle/enemies/animal-manager.ts';
import { decodeC2S_UpdateGuideId } from '../../src/codec/index.ts';
import { ResTablesConfig } from '../../src/config/res-tables-config.ts';
import { APP } from '../../src/core/app.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { EventManager } from '../../src/core/events/event-manager.ts';
import { EventType } from '../../src/core/events/event-type.ts';
import { resourceManager } from '../../src/core/resources/resource-manager.ts';
import { touches } from '../../src/engine/input/touches.ts';
import { pass, tap, until } from '../../src/engine/testing.ts';
import { RichText } from '../../src/engine/text/rich-text.ts';
import { shownControls } from '../../src/guide/controls.ts';
import { BIZHome } from '../../src/home/biz-home.ts';
import { replaceController } from '../../src/ui/controller/registry.ts';
import { EnterBattle } from '../../src/ui/index.ts';
import { HomeGame } from './home-game.ts';
import { shown } from './in-battle.ts';
import { find } from './on-screen.ts';

// Importing `HomeGame` registers an empty home screen. This runs after the imports and puts the
// real one back, whose buttons the lessons need.
replaceController('BIZHome', BIZHome);

const TAB = 'UIBottom/bottom_area/btn_role';
/** The only equipment slot whose part can be forged. */
const SLOT = 'UIBag/up/equipRoot/rightRoot/EquipSlot4';
const FORGE = 'UIGemInlay/content/down/btnForge';
const BOOST = 'UIEquipForge/down/btnQuickBoost';

let game: HomeGame;

/** Signs in with the tutorial, as the page does. */
async function enter(): Promise<void> {
  // `HomeGame.start` has already signed the player in. Signing in again loads what the test has
  // changed on the server since then, and empties `game.sent`.
  await game.signIn(game.player);
  APP.GUIDE.StartUp();
  APP.MainLayer = APP.BIZ.Achieve('BIZMainLayer') as typeof APP.MainLayer;
  await pass(1);
}

/**
 * Closes the screens before it clears the data they show. Some tests call it halfway, and it runs
 * once more after each test, so it accepts that nothing is open.
 */
async function leave(): Promise<void> {
  APP.BIZ.Focus?.Passive();
  APP.MainLayer?.Passive();
  APP.MainLayer = null;
  APP.DATA.Clear();
  await pass(0.5);
}

/**
 * Numbers of the lessons reported since the last sign-in, in order. `signIn` empties the list, so
 * a lesson from before it doesn't appear.
 */
const finished = () =>
  game.sent
    .filter(({ name }) => name === 'C2S_UpdateGuideId')
    .map(({ body }) => decodeC2S_UpdateGuideId(body).guide_id);

/**
 * The hand must be less than one unit from the node's position plus the offset. For a node at
 * (100, 50) with offset (20, 0), that is around (120, 50). Without a hand the result is false.
 */
const isPointingAt = (path: string, offset = [0, 0, 0] as readonly number[]) => {
  const hand = APP.GUI.Search('UIGuideClick');
  const { x, y } = APP.GUI.GetNodePosInUISpace(find(path));
  return !!hand && Math.hypot(hand.x - x - offset[0]!, hand.y - y - offset[1]!) < 1;
};
const isMasked = () => APP.GUI.Search('UIGuideMask') !== null;
/** Text in the tutorial's speech bubble. */
const words = () => {
  // Hidden texts don't count. Without a bubble the result is undefined, so `words` can also serve
  // as a condition for `until`.
  const texts = [...(APP.GUI.Search('UIGuideDialogue')?.descendants() ?? [])];
  return texts.find((node) => node.activeInHierarchy && node.getComponent(RichText))?.getComponent(RichText)
    ?.text;
};
/**
 * Taps the bubble to get to the next text, or to end the lesson after the last one.
 */
const goOn = async () => {
  await tap(find('UIGuideDialogue/btn'));
  await pass(0.5);
};

/** Closes the pop-ups that the home screen opens by itself. */
async function putAwayOffers(): Promise<void> {
  // Closing one pop-up can let the next one open, so it waits a second and looks again. It stops
  // as soon as another screen has the focus.
  while (APP.BIZ.Focus?.Name === 'BIZHome' && APP.BIZ.Focus.activeBranches().length) {
    APP.BIZ.Focus.CloseAllAddtive();
    await pass(1);
  }
}

function leaveBattle(): void {
  // Outside a battle it does nothing, so tests can call it after any tap that may have started
  // one.
  if (APP.BIZ.Focus?.Name !== 'BIZBattle') return;
  EventManager.TriggerListener(EventType.OnBattleEnd);
  APP.BIZ.FallBack();
}

/** Adds enough energy for a super bullet. */
const fill = () => GameEvent.dispathEvent(EventString.KillAnimal, 0, 10010, 1000, false, false);

beforeEach(async () => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  game = await HomeGame.start();
  // The tutorial and the screens are built from these prefabs, so they must be there before a test
  // signs in.
  await until(resourceManager.loadPrefabsInLogin());
});
afterEach(async () => {
  // The screens close while the mocks are still in place, so the console stays quiet until the
  // end.
  await leave();
  vi.restoreAllMocks();
});

test('leads once to each unfinished step, also after the player has opened other screens', async () => {
  game.world.act(() => {
    users.of(game.player).level = 2;
  });
  // What the next level of slot 4 costs. With it the part can be forged, which calls for lesson
  // 1002.
  game.give(...ResTablesConfig.Ins.getEquipNextStrenData(4)!.intensify_consume);
  await enter();
  const next = async (path: string) => {
    await tap(find(path));
    await pass(1);
  };
  expect([isPointingAt(TAB), finished()]).toEqual([true, []]);
  await next(TAB);
  expect(isPointingAt(SLOT)).toBe(true);

  // While a tip is on the screen, the hand is hidden. This one lasts 0.5 seconds: it is still
  // there after 0.3 seconds, and gone one second later.
  APP.Tips.Show_AutoClose('背包已满', 0.5);
  await pass(0.3);
  expect(isPointingAt(SLOT)).toBe(false);
  await pass(1);
  expect(isPointingAt(SLOT)).toBe(true);
  // The player goes elsewhere in the middle of the lesson. The hand then starts again from the tab
  // instead of waiting at a slot that is out of sight.
  await next('UIBottom/bottom_area/btn_battle');
  expect(isPointingAt(TAB)).toBe(true);

  await next(TAB);
  expect(words()).toContain('锻造');
  await next(SLOT);
  expect(isPointingAt(FORGE)).toBe(true);
  await next(FORGE);
  // Reaching the last button isn't enough. Only the tap on it ends the lesson and reports 1002.
  expect([isPointingAt(BOOST), finished()]).toEqual([true, []]);
  await next(BOOST);
  expect([APP.GUIDE.IsGuiding, finished()]).toEqual([false, [1002]]);

  // The client has lost its data by now, so only the server can know that the lesson is finished.
  await leave();
  await enter();
  expect([APP.GUIDE.IsGuiding, APP.BIZ.Focus!.Name]).toEqual([false, 'BIZHome']);
});

test.each([
  ['gem', 1001, gemOf(1, 1, 1)],
  ['rune', 1006, runeOf(1, 1, 1)],
  ['piece of equipment', 992, equipOf(1, 1, 1)],
  ['higher level of a skill', 993, scrollOf(10110), 75],
])('leads once to the first %s', async (_, entry, first, count = 1) => {
  // A rune can't be equipped until `wpStren` is high enough, so its lesson needs this value. The
  // other rows just ignore it.
  game.world.act(() => {
    users.of(game.player).level = 5;
    character(game.player).wpStren = 5;
  });
  game.give([0, first, count]);
  await enter();
  // Reads the steps from the game's own table, so the test follows changes in it. The first path
  // of a step is the button that the hand shows.
  for (const { paths, offset } of Object.values(ResTablesConfig.Ins.getTableByName('TableGuide')).filter(
    (step) => step.entry === entry,
  )) {
    // The path is part of the comparison only to tell in a failure which step went wrong.
    expect([paths[0], isPointingAt(paths[0]!, offset)]).toEqual([paths[0], true]);
    await tap(find(paths[0]!));
    await pass(1.5);
  }
  expect([APP.GUIDE.IsGuiding, finished()]).toEqual([false, [entry]]);
});

test('leads back to the chest of the first win, and then forward to the next stage', async () => {
  game.world.act(() => {
    users.of(game.player).level = 2;
    // The player has won stage 1010 and now stands at 1020. The chest of 1010 is still unopened,
    // so the hand has to lead back one chapter first.
    Object.assign(progressOf(game.player, BattleType.Main)!, { stage_id: 1020, lst_stage: 1020 });
    resultOf(game.player, 1010).hpRate = 100;
  });
  // Also allows the lesson about forging, which comes later.
  game.give(...ResTablesConfig.Ins.getEquipNextStrenData(4)!.intensify_consume);
  await enter();
  for (const path of ['btnPreChapter', 'passInfo/box_1', 'btnNextChapter']) {
    await putAwayOffers();
    expect([path, isPointingAt(`UIHomeNewNew/main_game_area/${path}`)]).toEqual([path, true]);
    // Checked before each of the three taps: opening the chest doesn't end the lesson, only the
    // return to stage 1020 does.
    expect(finished()).toEqual([]);
    await tap(find(`UIHomeNewNew/main_game_area/${path}`));
    await pass(1.5);
  }
  expect([finished(), (APP.BIZ.Focus as BIZHome).SelectChapterData?.id]).toEqual([[991], 1020]);
});

test('ends when the player has inserted the gem in another way', async () => {
  game.world.act(() => {
    users.of(game.player).level = 2;
  });
  game.give([0, gemOf(1, 1, 1), 2]);
  await enter();
  for (const path of [TAB, 'UIBag/down/Items/itemList/view/items/BagUnit']) {
    await tap(find(path));
    await pass(1.5);
  }
  // The reply takes some frames. Meanwhile, the tutorial checks the player's progress.
  game.refusing.set('C2S_JewellOn', 0);
  // Index 4 is the fifth slot. The request is sent, but with code 0 the server drops it without a
  // reply, so the gem isn't inserted yet.
  await tap(find('UIBag/down/Items/RootDetailInfo/UIGemDetail/right/slotRoot').children[4]!);
  await pass(0.3);
  game.refusing.clear();
  // Inserts the gem into the same slot, this time without the button. The lesson must notice the
  // result and end, although its own request was lost.
  APP.Helper.GemHelper.SendGemOn(gemOf(1, 1, 1), 4);
  await pass(1.5);
  expect([APP.GUIDE.IsGuiding, finished()]).toEqual([false, [1001]]);
});

test('leads to each new battle mode, one after the other', async () => {
  game.world.act(() => {
    users.of(game.player).level = 25;
  });
  // The abyss opens some days after the server.
  game.world.clock.set('2027-01-20T10:00');
  await enter();
  while (finished().length < 3) {
    await putAwayOffers();
    // Asks the tutorial for its current button, because each of the three lessons leads to a
    // different mode.
    const path = APP.GUIDE.STEP!.controls[0]!.fullName;
    expect([path, isPointingAt(path)]).toEqual([path, true]);
    await tap(find(path));
    await pass(1.5);
    // The last tap of a lesson can start a battle. The next lesson begins only on the home screen.
    leaveBattle();
    await pass(1);
  }
  expect([finished(), APP.GUIDE.IsGuiding]).toEqual([[1003, 1004, 1005], false]);
});

// With seed 11, the last random tap leaves the screen in the frame in which the next step begins.
test.each([1, 2, 11])('finishes even after random taps (%i)', async (seed) => {
  // The seed fixes places and pauses, so a failure can be repeated with the same number.
  const random = new Random(seed);
  game.world.act(() => {
    users.of(game.player).level = 25;
    character(game.player).wpStren = 5;
  });
  game.world.clock.set('2027-01-20T10:00');
  const { intensify_consume } = ResTablesConfig.Ins.getEquipNextStrenData(0)!;
  game.give([0, gemOf(1, 1, 1), 1], [0, runeOf(1, 1, 1), 1], ...intensify_consume);
  await enter();
  // A hundred taps anywhere on the screen, with pauses of 0.1 to 1 second. Some hit the tutorial's
  // buttons, others open screens that it doesn't expect.
  for (let i = 0; i < 100; i++) {
    const [x, y] = [random.from(0, 750), random.from(0, 1334)];
    touches.start(1, x, y);
    touches.end(1, x, y);
    await pass(random.from(1, 10) / 10);
    leaveBattle();
  }
  // Then the player follows the hand, or returns home if there is none.
  for (let i = 0; i < 40; i++) {
    // Forty rounds are a limit, not a plan: once all lessons are finished, the remaining ones only
    // return home.
    if (APP.GUI.Search('UIGuideClick')) {
      await tap(shownControls(APP.GUIDE.STEP!)[0]!);
    } else {
      // An open dialog is cancelled first, and then the pop-ups over the home screen are closed,
      // so that the next lesson finds its button uncovered.
      if (APP.GUI.Search('UIDialog')) await tap(find('UIDialog/btnCancel'));
      APP.BIZ.FallBack('BIZHome');
      APP.BIZ.Focus!.CloseAllAddtive();
    }
    await pass(1.5);
    leaveBattle();
  }
  expect(APP.GUIDE.IsGuiding).toBe(false);
});

test('the first battle waits until the player has read all texts', async () => {
  // Kept before the spy replaces it, because the replacement still has to call it. Only the first
  // call is held back, until the test calls `bringEnemies`.
  const { loadConfig } = AnimalManager.prototype;
  let bringEnemies = () => {};
  vi.spyOn(AnimalManager.prototype, 'loadConfig').mockImplementationOnce(async function (
    this: AnimalManager,
  ) {
    await new Promise<void>((come) => {
      bringEnemies = come;
    });
    return loadConfig.call(this);
  });
  await enter();
  await pass(2);
  // The loading screen still covers the battle, and isn't darkened.
  expect([words(), isMasked()]).toEqual([undefined, false]);
  bringEnemies();
  await game.until(words);
  // Read at the first text, and compared at the end: it must be 0, as the battle may not advance
  // before the texts are read.
  const { frame } = MyTS;
  for (let line = 1; line <= 6; line++) {
    expect([words()?.length, isMasked(), finished()]).toEqual([expect.any(Number), true, []]);
    await goOn();
  }
  expect([words(), isMasked(), finished()]).toEqual([undefined, false, [2001]]);
  // A hurried tap that was meant for one more text picks no card.
  await tap(shown('skillSelect1')!);
  await pass(1);
  // The tap came right after the last text and was ignored. One second later, the same tap picks
  // the card and the battle runs.
  expect(MyTS.mainBulletUpCounts).toBe(0);
  await tap(shown('skillSelect1')!);
  await pass(1.5);
  expect([frame, MyTS.frame > 0]).toEqual([0, true]);
});

test('shows a text between the end of a battle and its result', async () => {
  await enter();
  await game.until(words);
  for (let line = 1; line <= 6; line++) await goOn();
  // Ends the battle at once. The result must stay hidden as long as the text is shown, and appear
  // after the tap that closes it.
  GameEvent.dispathEvent(EventString.GameOver, 1);
  await pass(3);
  expect([words(), shown('gain')]).toEqual([expect.stringContaining('辛苦啦'), undefined]);
  await goOn();
  await game.until(() => shown('gain'));
  expect([words(), finished()]).toEqual([undefined, [2001, 2004]]);
});

test('shows no text to a player who gives up', async () => {
  await enter();
  await game.until(words);
  for (let line = 1; line <= 6; line++) await goOn();
  await pass(1);
  await tap(shown('skillSelect1')!);
  await pass(1);
  await tap(shown('pauseBtn')!);
  await game.until(() => shown('quick'));
  await pass(1);
  await tap(shown('quick')!);
  // Long enough for a closing text to show up. Lesson 2004, which follows a finished battle in the
  // test above, must not be reported here.
  await pass(6);
  expect([words(), finished()]).toEqual([undefined, [2001]]);
});

test("doesn't point at buttons that a panel covers", async () => {
  await enter();
  await game.until(words);
  for (let line = 1; line <= 6; line++) await goOn();
  await tap(shown('skillSelect1')!);
  await pass(1);
  fill();
  await pass(0.5);
  await goOn();
  const BUTTON = 'TDStart/uiNode/uiBattle/power/plusWidget/plusBtn2';
  expect([isPointingAt(BUTTON), words()]).toEqual([true, '点这里，发射超威弹！']);
  await tap(shown('pauseBtn')!);
  await game.until(() => shown('confirm'));
  await pass(1);
  // The pause panel covers the button, so hand and text disappear together. They return after the
  // panel is closed, and the lesson goes on where it was.
  expect([isPointingAt(BUTTON), words()]).toEqual([false, undefined]);
  await tap(shown('confirm')!);
  await pass(0.5);
  expect(isPointingAt(BUTTON)).toBe(true);
  await tap(find(BUTTON));
  expect([APP.GUIDE.IsGuiding, finished()]).toEqual([false, [2001, 2002]]);
});

test('lets a battle continue if the expected button never shows', async () => {
  await enter();
  await game.until(words);
  for (let line = 1; line <= 6; line++) await goOn();
  // Hides the button before the lesson starts, so that the hand has nothing to point at.
  shown('plusBtn2')!.active = false;
  fill();
  await pass(0.5);
  await goOn();
  await pass(2);
  // The lesson still waits for the button after these two seconds, and gives up within the next
  // one and a half. It then counts as finished, so filling up the energy again doesn't restart it.
  expect(APP.GUIDE.IsGuiding).toBe(true);
  await pass(1);
  fill();
  await pass(0.5);
  expect([APP.GUIDE.IsGuiding, words(), finished()]).toEqual([false, undefined, [2001, 2002]]);
});

test('disappears when a battle is interrupted, and begins again in the next one', async () => {
  game.world.act(() => {
    users.of(game.player).level = 2;
  });
  await enter();
  EnterBattle(1010);
  await game.until(words);
  const first = words();
  await goOn();
  // The lesson is now past its first text. After the interruption it must begin with that text
  // again, not with the second one.
  expect(words()).not.toBe(first);
  APP.BIZ.FallBack();
  await pass(1);
  expect([APP.BIZ.Focus!.Name, APP.GUIDE.IsGuiding, words(), isMasked()]).toEqual([
    'BIZHome',
    false,
    undefined,
    false,
  ]);
  EnterBattle(1010);
  await game.until(words);
  expect(words()).toBe(first);

  // Signing out in the middle of a text must also remove the bubble and the mask.
  await leave();
  expect([APP.GUIDE.IsGuiding, words(), isMasked()]).toEqual([false, undefined, false]);
});

test('pauses the bottle shooting until the player has dragged a finger', async () => {
  game.world.act(() => {
    users.of(game.player).level = 20;
  });
  await enter();
  const battles = Object.values(ResTablesConfig.Ins.getTableByName('battleInfoTable'));
  EnterBattle(battles.find(({ functionId }) => functionId === BattleType.FreeMode)!.id);
  await game.until(words);
  const { frame } = MyTS;
  // A drag of 10 units is too short: at the start of the second round, the lesson is still there
  // and no frame has passed. A drag of 30 ends it.
  for (const way of [10, 30]) {
    expect([APP.GUIDE.IsGuiding, MyTS.frame]).toEqual([true, frame]);
    touches.start(1, 300, 600);
    touches.move(1, 300 + way, 600);
    touches.end(1, 300 + way, 600);
    await pass(0.5);
  }
  expect([APP.GUIDE.IsGuiding, words(), finished()]).toEqual([false, undefined, [2003]]);
});
