/*
 * Plays the refuge and its rooms (towers, shelter, hot spring, factory, patrol, railway, lodgers,
 * arena) from the player's side and checks screens, client data and server state against each
 * other. Each test starts a new `game`, reaches a room through `enter` or `APP.BIZ.Active`, and
 * then alternates between `press` and waiting with `pass` or `game.until`. The client is read
 * through `APP.DATA` and texts on the screen; the server's records are changed inside
 * `game.world.act`. The two sides keep separate clocks, so tests that skip waiting time usually
 * move both.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { cards } from '../../server/card-game/belongings.ts';
import { count, gain, spend } from '../../server/card-game/goods.ts';
import { chapterAt, chapterRow } from '../../server/card-game/map/progress.ts';
import { profiles } from '../../server/card-game/player.ts';
import { users } from '../../server/features/user.ts';
import { TestPlayer } from '../../server/testing.ts';
import { EventKind } from '../../src/card-game/data/refuge/factory-events.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { word } from '../../src/card-game/ground/words.ts';
import type { InfectionBoss } from '../../src/card-game/rules/refuge-replies.ts';
import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { PATROLSTATUS } from '../../src/card-game/tables/enums/modes.ts';
import { ExpConfig } from '../../src/card-game/tables/stages.ts';
import { Crew } from '../../src/card-game/toolbox/widgets/index.ts';
import { Platform } from '../../src/core/platform/platform.ts';
import { ScrollView } from '../../src/engine/controls/scroll-view.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { screen } from '../../src/engine/platform/screen.ts';
import { pass } from '../../src/engine/testing.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { Label } from '../../src/ui/index.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, press, textOf, textsOf } from '../game/on-screen.ts';
import { CardGame, endFight, watchFight } from './card-game.ts';

let game: HomeGame;
beforeEach(async () => {
  game = await CardGame.start({ past: 'grown' });
});

/** Opens a room from the home screen, through the sanctuary. */
async function enter(button: string, tab = 0, view = 'UICardPanel'): Promise<void> {
  // `tab` selects both the button to press and the list to search: 0 stands for `snsPanel`, 1 for
  // `chaPanel`. A room with a screen of its own needs its name as `view`, because the function
  // returns only once that screen is found.
  APP.BIZ.Active('BIZSanctuaryNew');
  await game.until(() => APP.GUI.Search('UISanctuary'));
  await pass(POPPED);
  await press(find('UISanctuary/content/btnRoot').children[tab]!);
  const list = tab ? 'chaPanel/loopcha' : 'snsPanel/loopsns';
  const scroller = find(`UISanctuary/content/${list}`);
  const entry = scroller.find(`view/content/${button}`)!;
  // The entry may lie outside the visible part of the list, so it is scrolled into view before the
  // press. Entries further down have a lower y, which is why the sign is turned: y = -500 with a
  // height of 200 gives an offset of 300.
  scroller.getComponent(ScrollView)!.scrollToOffset(0, -entry.y - entry.height);
  await press(entry);
  await game.until(() => APP.GUI.Search(view));
  await pass(POPPED);
}

/**
 * The main button of the card panel, which several rooms share. Tests of rooms with their own
 * screen shadow this constant or use `step`, since their button has another path.
 */
const next = 'UICardPanel/content/shelf/btnNext';

test("the tower's first chest must be opened before the next floor", async () => {
  await enter('btnTower', 0, 'UITower');
  const step = 'UITower/content/shelf/btnNext';
  // The label is checked before each fight, so a victory that does not advance the tower fails at
  // its own floor. After floor 3 the same button offers the chest, and floor 4 is offered only
  // once that is opened.
  for (let floor = 1; floor <= 3; floor++) {
    expect(textOf(`${step}/label`)).toBe(`挑战第${floor}层`);
    await press(step);
    await endFight(game);
  }
  expect(textOf(`${step}/label`)).toBe('打开楼层宝箱');
  await press(step);
  await game.until(() => APP.GUI.Search('UIGetItemNew'));
  APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
  expect(textOf(`${step}/label`)).toBe('挑战第4层');
});

test("the tower still shows the ground floor's objects after the phone was turned", async () => {
  const { width, height } = screen;
  // The tower is built while the screen is 1.2 times as high and then gets the usual height back,
  // so its scroll position has to be worked out again.
  screen.resize({ width, height: 1.2 * height });
  await enter('btnTower', 0, 'UITower');
  screen.resize({ width, height });
  await pass(0.1);
  // The largest offset is the height of the content minus the visible height, for example 3000 -
  // 1000 = 2000. That is the bottom end, where the ground floor stands; an offset kept from the
  // taller screen need not match it.
  const { node, content, offsetY } = find('UITower/scene/climb').getComponent(ScrollView)!;
  expect(offsetY).toBeCloseTo(content!.height - node.height);
});

test('in the shelter only fights of stages won before can be skipped at once', async () => {
  await enter('btnShelter');
  const isSkippable = async (button: string | Node) => {
    await press(button);
    await game.until(() => APP.GUI.Search('UIReplay'));
    // The state of the button is read before the fight ends, because it describes the running
    // replay and that screen does not outlast the fight.
    const { active } = find('UIReplay/content/btnSkip');
    await endFight(game);
    return active;
  };
  const first = await isSkippable(next);
  // The panel may hold inactive rows, so only active ones count. The first of them is fought
  // again: the fight through `next` must give false, the repetition true.
  const [again] = find('UICardPanel/content/rows/view/content').children.filter(({ active }) => active);
  expect([first, await isSkippable(again!.find('action')!)]).toEqual([false, true]);
});

test("a tower's floor shows how others have won it", async () => {
  const { Tower } = APP.DATA;
  // Only one people can enter the second tower
  const [stage] = Tower.GetStage(100);
  let climbers: { flag: number; level: number }[] = [];
  // `game.done` passes in a callback and waits until it is called. The climbers are stored before
  // `done`, so the code after the `await` sees them.
  await game.done((done) =>
    Tower.GetHistoryInfo(stage!.id, (info) => {
      climbers = info.climbers;
      done();
    }),
  );
  expect(climbers.map(({ flag }) => flag)).toEqual([1, 2]);
  let team: number[] = [];
  let isWon = false;
  await game.done((done) =>
    Tower.GetTowerOnBattle(stage!.id, 1, ({ baseids }) => {
      team = baseids;
      // The second request is nested in the first because its check needs `team`. It holds only if
      // the attack was won and each attacker in the report belongs to the team that was listed.
      Tower.GetTowerStageBattleInfo(stage!.id, 1, ({ report }) => {
        isWon = report.is_win && report.attack_members.every(({ base_id }) => team.includes(base_id));
        done();
      });
    }),
  );
  expect(isWon).toBe(true);
  // From here on the server refuses this request with code 1003. `failed` is passed as the error
  // callback, so the wait ends only if the refusal gets through to the caller.
  game.refusing.set('mainchapter.C2S_GetRaceTowerStageBattleInfo', 1003);
  await game.done((failed) => Tower.GetTowerStageBattleInfo(stage!.id, 1, () => {}, failed));
  // A set of the races of all team members has size 1 only if they share one. An empty team would
  // give 0 and fail as well.
  expect(new Set(team.map((id) => CharacterConfig.Get(id)!.Race)).size).toBe(1);
});

test("a floor's climbers are listed once after the player has watched one of them", async () => {
  // A function rather than a fixed list, since the rows are counted again after the player has
  // come back.
  const rows = () => find('UICardPanel/content/rows/view/content').children.filter(({ active }) => active);
  APP.BIZ.Active('BIZTowerClimbers', APP.DATA.Tower.GetStage(100)[0]!.id);
  // The panel can be there before its rows are. `rows` looks inside the panel, so it may be called
  // only after the search has found it; a length of 0 keeps the wait going.
  await game.until(() => APP.GUI.Search('UICardPanel') && rows().length);
  await pass(POPPED);
  const [first, ...others] = rows();
  const name = textOf(first!.find('words/name')!);
  await press(first!.find('action')!);
  await watchFight(game);
  expect(name).toContain(textOf('UICardResult/content/spoils/player/level'));
  await press('UICardResult/content/ways/btnBack');
  await pass(POPPED);
  // One other row besides the first makes two. If the return from the fight added the climbers
  // again instead of replacing them, there would be more.
  expect([others.length, rows().length]).toEqual([1, 2]);
});

test('the tower of a people opens at a level of its own', async () => {
  const { Tower } = APP.DATA;
  // Sets the level on the server, tries to challenge a stage and reports two things: whether the
  // tower counts as open, and whether the challenge reached its callback. A refused challenge
  // never calls back, so a fixed second passes instead of a wait for the callback.
  const climb = async (level: number) => {
    game.world.act(() => Object.assign(profiles.of(game.player), { level }));
    const [, stage] = Tower.GetNext(100);
    let isFought = false;
    Tower.Challenge(stage!, () => {
      isFought = true;
    });
    await pass(1);
    return [Tower.isOpenTower(100), isFought];
  };
  // Levels 8 and 9 are the two sides of the limit. The display and the challenge must agree on
  // both.
  expect(await climb(8)).toEqual([false, false]);
  expect(await climb(9)).toEqual([true, true]);
});

test('a bath of half an hour raises the love of the cards', async () => {
  await enter('btnHotSpring', 0, 'UIHotSpring');
  const step = 'UIHotSpring/content/shelf/btnNext';
  await press(step);
  // The bathing cards are noted while the bath lasts, so that the same cards are compared after it
  // has been ended.
  const { kids } = APP.DATA.HotSpring.GirlHotSpringInfo!;
  // Level and experience are joined into one number, because the experience alone may drop when a
  // level is gained. Level 2 with 950 gives 2950 and level 3 with 10 gives 3010, which is still
  // more. This works while the experience within a level stays below 1000.
  const love = () =>
    kids.map((id) => APP.DATA.CardBag.Get(id)!).map(({ loveLevel, loveExp }) => 1000 * loveLevel + loveExp);
  const before = love();
  // Both clocks move by 1800 seconds, the server's here and the client's in the next line. With
  // only one moved, the two sides would disagree on whether the half hour is over.
  game.world.clock.skip(1800);
  APP.TIME.startTime += 1800;
  await pass(2);
  expect(textOf('UIHotSpring/scene/sign/today')).toBe('泡好了，一起上来');
  await press(step);
  expect(love().map((now, i) => now > before[i]!)).toEqual(kids.map(() => true));
});

test('cards tell scenes in the spring by their love level, each rewarded once', async () => {
  const { id } = APP.DATA.CardBag.Array[0]!;
  game.world.act(() => Object.assign(cards.of(game.player)[id]!, { lovelevel: 5 }));
  APP.BIZ.Active('BIZHotSpring');
  await game.until(() => APP.GUI.Search('UIHotSpring'));
  await pass(POPPED);
  const teller = find('UIHotSpring/scene/teller');
  const heard: string[] = [];
  // The teller disappears when there is nothing left to tell. The limit of five only keeps the
  // loop from running on if that does not happen.
  for (let told = 0; told < 5 && teller.active; told++) {
    await press(teller);
    await pass(POPPED);
    heard.push(textOf('UICardStory/content/sheet/words'));
    await press('UICardStory/content/btnSkip');
    await pass(1);
    // Each story must be recorded on the card exactly once, so the list grows by one per round: 1
    // after the first, 2 after the second.
    expect(APP.DATA.CardBag.Get(id)!.girlinvite).toHaveLength(told + 1);
    APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
    await pass(POPPED);
  }
  // The set removes repeated texts, so this counts different scenes. A card of love level 5 has
  // two of them.
  expect(new Set(heard).size).toBe(2);
});

test.each(['btnTraining', 'btnShelter'])(
  'a victory behind %s costs stamina, turns it into experience, and leads back',
  async (button) => {
    await enter(button);
    const stamina = () => APP.DATA.ItemBag.GetCount(3);
    const [before, { exp }] = [stamina(), { ...APP.DATA.Player }];
    await press(next);
    await endFight(game);
    expect(find('UICardPanel').active).toBe(true);
    // Each point of stamina spent brings ten of experience: a drop from 60 to 54 would give 60.
    expect(APP.DATA.Player.exp - exp).toBe(10 * (before - stamina()));
    // Without this line, a fight that costs nothing and brings nothing would pass the check above
    // with 0 = 0.
    expect(stamina()).toBeLessThan(before);
  },
);

test('without stamina, the repetition of all lessons leads to its source', async () => {
  await enter('btnTraining');
  // One lesson is won first, since the repetition of all lessons is what the button has to offer
  // afterwards.
  await press(next);
  await endFight(game);
  // Spends exactly what the server counts, which leaves zero.
  game.world.act(() => spend(game.player, [[item.stamina, count(game.player, item.stamina)]]));
  await pass(1);
  expect(textOf(`${next}/label`)).toBe('一键上完');
  await press(next);
  // The client has to notice the lack of stamina by itself: the request must not even be sent, and
  // the page for getting more opens instead.
  expect(game.sent.map(({ name }) => name)).not.toContain('mainchapter.C2S_TrainingRoomFastChallenge');
  expect(APP.BIZ.Focus!.activeBranches().map(({ Name }) => Name)).toEqual(['BIZBuyItemDetails']);
});

test('a machine of the factory is built in steps, and unlocks the next one', async () => {
  await enter('btnPartsFactory', 0, 'UIFactory');
  const next = 'UIFactory/content/shelf/btnNext';
  // Building costs stamina, which is item 3 here. The extra 500 keep the steps from stopping
  // halfway.
  game.world.act(() => gain(game.player, [[3, 500]]));
  const { Factory } = APP.DATA;
  for (let step = 0; step < 20; step++) {
    await press(next);
    await pass(0.5);
  }
  expect(textOf(`${next}/label`)).toBe('验收开箱');
  // Acceptance is a press of its own after the last step. It marks the machine as passed and sets
  // its progress back to 0, and only then is the second machine unlocked.
  await press(next);
  expect(Factory.GetParts(1)).toMatchObject({ passed: true, value: 0 });
  expect(Factory.CheckLockStateNEW(Factory.GetParts(2)!, 1)).toEqual([true, '']);
});

test('a cleared area can be patrolled by a card, which may find a secret task', async () => {
  await enter('btnPatrol', 0, 'UIPatrol');
  const next = 'UIPatrol/content/shelf/btnNext';
  await press(next);
  await endFight(game);
  expect(textOf(`${next}/label`)).toBe('院子：派人');
  const { Patrol, CardBag, ItemBag } = APP.DATA;
  const [card] = CardBag.Array;
  const status = () => Patrol.CheckStatus(Patrol.GetArea(1)!);
  /** The open screen updates itself. */
  const comeBack = async (seconds: number) => {
    game.world.clock.skip(seconds);
    APP.TIME.startTime += seconds;
    await pass(2);
    expect(textOf(`${next}/label`)).toBe('院子：接回来');
    // The amounts are noted before the press, so that the result is the gain of this one return:
    // first of item 1, the coins, then of item 2, the diamonds.
    const before = [1, 2].map((id) => ItemBag.GetCount(id));
    await press(next);
    // The goods fly out of the cards that have returned
    await pass(1);
    APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
    return [1, 2].map((id, i) => ItemBag.GetCount(id) - before[i]!);
  };
  // Chance decides whether a walk ends with a secret task, so ordinary walks of 1800 seconds are
  // repeated until one does. After 20 walks without it the loop gives up, and the status check
  // behind it fails.
  for (let walks = 0; walks < 20 && status() !== PATROLSTATUS.SPECIALDOING; walks++) {
    Patrol.Occupy(1, card!.id);
    await pass(1);
    expect(status()).toBe(PATROLSTATUS.DOING);
    const [coins] = await comeBack(1800);
    expect(coins).toBeGreaterThanOrEqual(2000);
  }
  expect(status()).toBe(PATROLSTATUS.SPECIALDOING);
  // The secret task started with the last return and needs no new `Occupy`. It takes 600 seconds
  // and pays in diamonds, and afterwards the area is free again.
  const [, diamonds] = await comeBack(600);
  expect(diamonds).toBeGreaterThanOrEqual(10);
  expect(status()).toBe(PATROLSTATUS.FREE);
});

test('a machine runs as many steps at once as the stamina allows', async () => {
  await enter('btnPartsFactory', 0, 'UIFactory');
  const next = 'UIFactory/content/shelf/btnNext';
  const { Factory, ItemBag } = APP.DATA;
  const stamina = () => ItemBag.GetCount(item.stamina);
  const { max } = Factory.GetParts(1)!;
  // While a machine is being built, one press is one step. `max` presses fill it and one more
  // accepts it; a `max` of 20 would need 21. Several steps at once are offered only after that.
  for (let step = 0; step < max + 1; step++) await press(next);
  await game.until(() => APP.GUI.Search('UIGetItemNew'));
  APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
  // Leaves stamina for exactly two steps. At a cost of 5 and a stock of 93, 83 would be spent and
  // 10 kept. The label must then name two steps, and the press must use up all that is left.
  game.world.act(() => spend(game.player, [[item.stamina, stamina() - 2 * Factory.MachiningCost]]));
  await pass(1);
  expect(textOf(`${next}/label`)).toBe('连拧2步');
  await press(next);
  expect([Factory.GetParts(1)!.value, stamina()]).toEqual([2, 0]);
  await pass(1);
  // Experience for both steps
  expect(textsOf(find('UIGetItemNew'))).toContain(String(2 * Factory.MachiningCost * Factory.FactoryAddEXP));
});

test('a new level is announced once: by the result of a fight, otherwise by a message', async () => {
  const told = vi.spyOn(APP.Tips, 'Show_AutoClose');
  // Keeps only messages that begin with a new level. Other messages give null, which becomes an
  // empty list and vanishes in `flatMap`; a text such as 升到12级！ is shortened to 升到12级.
  const levels = () => told.mock.calls.flatMap(([text]) => String(text).match(/^升到\d+级/) ?? []);
  // Puts the experience one point below what the current level needs, so that the next gain raises
  // it. The level is read at each call, so the second use starts from the level reached by then.
  const almostRise = () => {
    const profile = profiles.of(game.player);
    game.world.act(() => Object.assign(profile, { exp: ExpConfig.Get(profile.level)!.Exp - 1 }));
  };
  const { level } = APP.DATA.Player;
  almostRise();
  await enter('btnTraining');
  await press(next);
  await watchFight(game);
  expect(textOf('UICardResult/content/spoils/player/level')).toBe(`升到${level + 1}级！`);
  await press('UICardResult/content/ways/btnBack');
  await pass(1);
  // The result screen has already named the new level, so no message may follow when the player
  // returns.
  expect(levels()).toEqual([]);
  almostRise();
  APP.BIZ.Active('BIZRelicMain');
  await game.until(() => APP.GUI.Search('UIFactory'));
  await press('UIFactory/content/shelf/btnNext');
  await pass(1);
  // The list holds the messages since the start of the test. A single entry with the second rise
  // shows that the first was not announced late either.
  expect(levels()).toEqual([`升到${level + 2}级`]);
});

test('a fight against the boss of the factory has his music, and can be skipped at once', async () => {
  await enter('btnPartsFactory', 0, 'UIFactory');
  const { random } = game.world;
  // The first two draws and the next pick are fixed, so that this one step brings the boss. Each
  // value is used once, after which the real functions answer again. They are set after `enter`,
  // or opening the room could use them up.
  vi.spyOn(random, 'from').mockReturnValueOnce(100).mockReturnValueOnce(1);
  vi.spyOn(random, 'pick').mockImplementationOnce(
    (kinds) => kinds.find((kind) => (kind as { EventType: number }).EventType === EventKind.Boss)!,
  );
  await press('UIFactory/content/shelf/btnNext');
  // The spy starts only now, so music played while entering the factory does not count and the
  // list holds just what the fight starts.
  const play = vi.spyOn(Platform.bgmAudio, 'play');
  await press('UIFactory/scene/deal');
  await game.until(() => APP.GUI.Search('UIReplay'));
  await pass(0.1);
  expect(play.mock.calls.map(([name]) => name)).toEqual(['bgm_boss']);
  expect(find('UIReplay/content/btnSkip').active).toBe(true);
});

test('a guest of the factory sells at half price until his time is over', async () => {
  await enter('btnPartsFactory', 0, 'UIFactory');
  const { random, clock } = game.world;
  vi.spyOn(random, 'from').mockReturnValueOnce(100).mockReturnValueOnce(1);
  vi.spyOn(random, 'pick').mockImplementationOnce(
    (kinds) => kinds.find((kind) => (kind as { EventType: number }).EventType === EventKind.HalfShop)!,
  );
  const isThere = () => find('UIFactory/scene/guest').active;
  expect(isThere()).toBe(false);
  await press('UIFactory/content/shelf/btnNext');
  expect(isThere()).toBe(true);
  const amounts = () => [item.pancakes, item.diamond].map((id) => count(game.player, id));
  const [pancakes = 0, diamonds = 0] = amounts();
  await press('UIFactory/scene/offer0');
  // Pressing the offer only asks a question. Nothing changes hands until the dialog is confirmed,
  // and then 20 diamonds are exchanged for 5 pancakes.
  expect(amounts()).toEqual([pancakes, diamonds]);
  await press('UIDialog/Content/btnEnsure');
  expect(amounts()).toEqual([pancakes + 5, diamonds - 20]);
  APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
  // The guest's time is skipped on both clocks; the two seconds that pass afterwards let the open
  // screen remove him without being reopened.
  clock.skip(3600);
  APP.TIME.startTime += 3600;
  await pass(2);
  expect(isThere()).toBe(false);
});

test.each([
  [10, 'toast', 'the_relic_cost_not_enough'],
  [105004, 'question', 'no_diamond_goto_recharge'],
  [1005, 'toast', '次数用完了'],
])('an event of the factory that is refused with %i shows one %s', async (code, kind, text) => {
  const { Factory } = APP.DATA;
  // Both kinds of message go into one list instead of onto the screen. Comparing the whole list
  // rules out a second message as well as one of the wrong kind.
  const told: unknown[] = [];
  vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation((line) => told.push(['toast', line]));
  vi.spyOn(APP.DIALOG, 'ShowMsg').mockImplementation((_, line) => told.push(['question', line]));
  // The guest is made by hand, since the server refuses the request anyway and only the client's
  // reaction matters.
  const guest = { id: 1, type: EventKind.Recruit, overtime: 0, finish: false, employ: { cardid: 91001 } };
  game.refusing.set('factory.C2S_RefugeEvent', code);
  await game.done((failed) => Factory.RequestExecute(Factory.BuildEvn(guest), 0, () => {}, failed));
  await pass(0.1);
  expect(told).toEqual([[kind, word(text)]]);
});

test('the workshop leads to the sources of missing materials', async () => {
  const materials = [item.screw, item.toothbrush, item.alarmClock];
  game.world.act(() => {
    // Spends the full stock of each material, so the workshop's button can only lead to where they
    // are found.
    for (const id of materials) spend(game.player, [[id, APP.DATA.ItemBag.GetCount(id)]]);
  });
  APP.BIZ.Active('BIZWorkshop');
  await game.until(() => APP.GUI.Search('UICardPanel'));
  await pass(POPPED);
  await press(next);
  expect(APP.BIZ.Focus?.GetBranch('BIZDialogItemDetail')?.IsActive).toBe(true);
});

test('a panel says that all is done only if nothing is left to wait for', async () => {
  const rest = () => textOf('UICardPanel/content/shelf/rest');
  await enter('btnShelter');
  for (let fights = 0; fights < 3; fights++) {
    expect(rest()).toBe('');
    await press(next);
    await endFight(game);
  }
  // Two different texts are possible when nothing is left to do. In the shelter three fights
  // finish the work, while the recovery page still has something to wait for after its button was
  // used, so it only says that nothing is due now.
  expect(rest()).toBe('忙完了，可以躺平');
  APP.BIZ.Active('BIZRecovery');
  await pass(1);
  await press(next);
  expect(rest()).toBe('现在没什么要忙的');
});

test('the railway leads from station to station, with a helper', async () => {
  await enter('btnExpedition', 0, 'UIExpedition');
  const { NewCommonBattleData } = APP.DATA;
  // Takes the first helper on offer. Half a second passes before the fight, so the choice can
  // reach the server first.
  NewCommonBattleData.TakeAlong(NewCommonBattleData.SupportData!.Support_knights[0]!.support_id);
  await pass(0.5);
  await press('UIExpedition/content/shelf/btnNext');
  await endFight(game);
  expect([NewCommonBattleData.BaseData?.cur_num, textOf('UIExpedition/scene/herePlace/here/name')]).toEqual([
    1,
    '牙刷站',
  ]);
});

test('the main team travels on the railway until the player changes it there', async () => {
  await enter('btnExpedition', 0, 'UIExpedition');
  const { NewCommonBattleData, Team, CardBag } = APP.DATA;
  expect(NewCommonBattleData.KnightsData?.knights).toEqual(Team.validArrangement);
  // The card must come from outside the main team, otherwise the change would only move a member
  // and the two teams could not be told apart.
  const card = CardBag.Array.find(({ id }) => !Team.CardIsLineUp(id))!;
  await game.done((done) => Team.SetLineUp(0, card, done, TeamType.RAILWAY_TEAM, 1));
  await pass(1);
  // Only place 0 was changed, so the rest of the expected crew is still the main team, which
  // itself must stay as it was.
  const crew = [card.id, ...Team.validArrangement.slice(1)];
  expect(NewCommonBattleData.KnightsData?.knights).toEqual(crew);
  const fighters: number[] = [];
  await game.done((done) =>
    NewCommonBattleData.Fight(1, ({ report }) => {
      fighters.push(...report!.attack_members.map(({ base_id }) => base_id));
      done();
    }),
  );
  // The report may list the fighters in another order, so both sides are sorted. `sort` changes
  // the arrays in place, which does no harm here because the order of `crew` was checked before.
  expect(fighters.sort()).toEqual(crew.sort());
});

test('a lodger loses life with each attack, until no attacks are left', async () => {
  await enter('btnInvade', 1);
  const { SanctuaryInvade, Player } = APP.DATA;
  // Adds up the remaining life of all lodgers, so the test need not know which of them was
  // attacked.
  const life = () => SanctuaryInvade.bosses.reduce((sum, { lefthp }) => sum + lefthp, 0);
  const before = life();
  await press(next);
  await endFight(game);
  expect(life()).toBeLessThan(before);
  expect(Player.infectioncount).toBe(3);
  await press(next);
  await endFight(game);
  expect(find(next).active).toBe(false);
  expect(SanctuaryInvade.IsHaveDamageReward()).toBe(true);
});

test('an attack on a lodger that has left is refused and updates the list', async () => {
  const { SanctuaryInvade } = APP.DATA;
  const before = SanctuaryInvade.DicInfectionBoss;
  let isGone = false;
  const onFail = () => {
    isGone = true;
  };
  SanctuaryInvade.FightBoss(999, 1, () => {}, onFail);
  await game.until(() => isGone, 300);
  // `toBe` compares the object itself: the refusal must lead to a new list being loaded, even if
  // its entries are equal.
  expect(SanctuaryInvade.DicInfectionBoss).not.toBe(before);
});

test('a call to the neighbours shows at once, and both rankings open', async () => {
  await enter('btnInvade', 1);
  const { SanctuaryInvade } = APP.DATA;
  const friend = new TestPlayer(game.world, 4711);
  friend.ask('cs.C2S_Flush' as never, {} as never);
  game.world.act(() => {
    // The friend gets the player's `sid`, which makes the two neighbours, and a name by which the
    // row can be found.
    Object.assign(users.of(friend.player), { name: '隔壁阿九', sid: users.of(game.player).sid });
    const city = chapterRow(1, 1);
    // Sets the friend's progress to the last stage of the first chapter, before he asks for his
    // lodgers. The answer must then contain one of his own, which he shares.
    chapterAt(friend.player, city).chapter.maxsid = city.Stages.at(-1)!;
  });
  const { bosses } = friend.ask('refuge.C2S_InvasionInfo' as never, {} as never) as {
    bosses: InfectionBoss[];
  };
  const { id } = bosses.find(({ uid }) => uid === friend.player.id)!;
  friend.ask('cs.C2S_InfectionInvasionShare' as never, { id } as never);
  await pass(POPPED);
  const scroller = find('UICardPanel/content/rows');
  // Finds a visible row by its exact name and gives undefined if there is none, so it serves both
  // for the check and for the press.
  const rowCalled = (name: string) =>
    scroller
      .find('view/content')!
      .children.find((row) => row.active && row.find('words/name')!.getComponent(Label)!.text === name);
  expect(rowCalled('住进隔壁阿九家的')).toBeDefined();
  expect(SanctuaryInvade.TableFindInvadeBoss.at(-1)).toMatchObject({ id });

  // The attack comes before the ranking is opened, since the player's own score there must not be
  // 0.
  await game.done((done) => SanctuaryInvade.FightBoss(id, 1, () => done()));
  scroller.getComponent(ScrollView)!.scrollToBottom();
  await pass(POPPED);
  await press(rowCalled('拍蚊榜')!.find('action')!);
  await game.until(() => APP.GUI.Search('UIAbysmRank'));
  await pass(POPPED);
  expect(textOf('UIAbysmRank/content/title')).toBe('拍蚊榜');
  expect(textOf('UIAbysmRank/content/MemberUnit_Mine/txt_name')).toBe(APP.DATA.Role.name);
  expect(textOf('UIAbysmRank/content/MemberUnit_Mine/txt_Score')).not.toBe('0');
  await press('UIAbysmRank/content/tab2');
  expect(SanctuaryInvade.CampRanks.length).toBeGreaterThan(0);
  expect(textOf('UIAbysmRank/content/members/view/content/MemberUnit/txt_name')).toBe(
    SanctuaryInvade.CampRanks[0]!.name,
  );
});

// Nothing is awaited, so no answer can arrive between asking for the notice and leaving. The other
// page must keep the focus.
test('the player can leave before the notice of a new lodger arrives', () => {
  const { SanctuaryInvade } = APP.DATA;
  expect(SanctuaryInvade.TriggerInvadeBossFind()).not.toBeNull();
  APP.BIZ.Active('BIZCardList');
  expect(APP.BIZ.Focus?.Name).toBe('BIZCardList');
});

test('only lodgers who are still there are announced', async () => {
  const { SanctuaryInvade } = APP.DATA;
  const announced = () => SanctuaryInvade.TableFindInvadeBoss.map(({ id }) => id);
  const notice = SanctuaryInvade.TriggerInvadeBossFind()!;
  const yesterday = announced();
  game.world.clock.skip(86_400);
  // Only the server's clock was moved by a day. The keep-alive brings the two sides into contact,
  // so that the client learns of the new day.
  GameSocket.Ins.sendKeepAlive();
  await pass(1);
  const today = announced();
  expect(today.filter((id) => yesterday.includes(id))).toEqual([]);
  // Closing the notice from the day before must neither remove new lodgers from the list nor bring
  // old ones back.
  notice.Leave();
  expect(announced()).toEqual(today);
  // An empty list would pass the comparisons above, so there must be at least one lodger.
  expect(today.length).toBeGreaterThan(0);
});

/** Chooses a team for each round and returns the cards of both sides. */
async function sendTeams(): Promise<(readonly number[])[]> {
  await game.until(() => APP.GUI.Search('UICardRounds'));
  await pass(POPPED);
  const rows = find('UICardRounds/content/rounds/view/content').children.filter(({ active }) => active);
  // The number of rounds tells the kind of fight: three belong to the arena, any other number to
  // an elite stage.
  const type = rows.length === 3 ? TeamType.GROUP_ARENA_TEAM : TeamType.ELITECOPY_TEAM;
  // Teams are numbered from 1, hence `i + 1`. Empty places are dropped, so the lists hold only
  // cards that fight.
  const teams = rows.map((_, i) => APP.DATA.Team.GetTeamInfo(type, i + 1)!.baseids.filter(Boolean));
  await press('UICardRounds/content/shelf/btnGo');
  return teams;
}

test('both teams of an elite stage fight one after the other, and the player returns to the list', async () => {
  await enter('btnElite', 1);
  await press(find('UICardPanel/content/rows/view/content').children[0]!.find('action')!);
  await pass(POPPED);
  await press(next);
  const teams = await sendTeams();
  await game.until(() => APP.GUI.Search('UIReplay'));
  const rounds = new Set<string>();
  // Each round has a replay of its own. The loop presses its skip button whenever it is active and
  // goes on until the result appears; between two rounds there may be no replay at all, which the
  // optional access allows for.
  while (!APP.GUI.Search('UICardResult')) {
    const skip = APP.GUI.Search('UIReplay')?.find('content/btnSkip');
    if (skip?.active) {
      rounds.add(String(APP.BIZ.RecordArray.length));
      await press(skip);
    }
    await pass(0.3);
  }
  await pass(POPPED);
  await press('UICardResult/content/ways/btnBack');
  await pass(POPPED);
  expect(APP.BIZ.Focus?.Name).toBe('BIZDungeon_EliteStage');
  const reports = Object.values(APP.DATA.Elite.GetAllBattleReport());
  const fought = reports.map(({ attack_members }) => attack_members.map(({ base_id }) => base_id).sort());
  // Cards are sorted within a team, but the order of the teams is kept, so the first report must
  // belong to the first team.
  expect(fought).toEqual(teams.map((team) => team.toSorted()));
  // The fight may end either way. Only the link is checked: a stage is recorded as the last one
  // exactly when the fight was won.
  expect(APP.DATA.Elite.last_sid > 0).toBe(APP.DATA.Elite.is_win);
});

test.each([
  ['btnElite', true],
  ['btnEnterRaceBattle', false],
])(
  'a player who has left the fight behind %s sees the result of its rounds where he is',
  async (room, isElite) => {
    await enter(room, 1);
    if (isElite) {
      await press(find('UICardPanel/content/rows/view/content').children[0]!.find('action')!);
      await pass(POPPED);
    }
    await press(next);
    // Answers are slowed down only now, after the room was opened, so that the player is back in
    // the refuge before the result arrives.
    game.delay = 2;
    await sendTeams();
    await APP.BIZ.FallBack('BIZSanctuaryNew');
    await game.until(() => APP.GUI.Search('UICardResult'));
    await pass(1);
    await press('UICardResult/content/ways/btnDetail');
    expect(APP.GUI.Search('UIBattleStatistics')).not.toBeNull();
    await press('UIBattleStatistics/content/btnClose');
    await press('UICardResult/content/ways/btnBack');
    // Closing the result must leave the player in the refuge and not take him to the room where
    // the fight began.
    expect([APP.GUI.Search('UICardResult'), APP.BIZ.Focus?.Name]).toEqual([null, 'BIZSanctuaryNew']);
  },
);

test('three rounds in the arena change the score', async () => {
  await enter('btnEnterRaceBattle', 1);
  const { score } = APP.DATA.TeamArena;
  await press(next);
  // All cards fight, up to six in a team. None is in two teams, and the teams are about equally large
  const teams = await sendTeams();
  const sizes = teams.map(({ length }) => length);
  expect(new Set(teams.flat()).size).toBe(teams.flat().length);
  // With 14 cards all of them fight, with 25 only 18. Together with the check below, 14 cards mean
  // teams of 5, 5 and 4.
  expect(teams.flat()).toHaveLength(Math.min(APP.DATA.CardBag.GetTotalCount(), 3 * 6));
  expect(Math.max(...sizes) - Math.min(...sizes)).toBeLessThanOrEqual(1);
  // The spy sits on the prototype, so it records each crew shown during the fight. The last call
  // belongs to the result.
  const shown = vi.spyOn(Crew.prototype, 'Show');
  await watchFight(game);
  // The result shows a team that fought, not the main team
  const result = shown.mock.lastCall![0].filter(Boolean);
  shown.mockRestore();
  expect(teams.map((team) => team.toSorted())).toContainEqual(result.toSorted());
  await press('UICardResult/content/ways/btnBack');
  await pass(POPPED);
  expect(APP.BIZ.Focus?.Name).toBe('BIZTeamArenaMain');
  expect(APP.DATA.TeamArena.score).not.toBe(score);
});

test('changed opponents of the arena need a confirmation', async () => {
  await enter('btnEnterRaceBattle', 1);
  const { TeamArena } = APP.DATA;
  const { uid } = TeamArena.enemyRank[0]!;
  const { last_count } = TeamArena;
  await game.done((done) => APP.DATA.Team.SetBestRounds(TeamType.GROUP_ARENA_TEAM, done));
  // The other arena test passes 0 and true in the last two places and fights at once. With -1 and
  // false the question comes first, and no attempt is used up until it is confirmed.
  TeamArena.ChallengeEnemy(uid, [1, 2, 3], -1, false);
  await game.until(() => APP.GUI.Search('UIDialog')?.active);
  await pass(POPPED);
  expect(TeamArena.last_count).toBe(last_count);
  await press('UIDialog/Content/btnEnsure');
  await game.until(() => TeamArena.last_uid === uid);
  expect(TeamArena.last_count).toBe(last_count - 1);
});

test("a victory in the arena counts for the day's rewards at once", async () => {
  const { TeamArena, Team } = APP.DATA;
  await game.done((done) => Team.SetBestRounds(TeamType.GROUP_ARENA_TEAM, done));
  while (!TeamArena.last_is_win) {
    expect(TeamArena.GetDailyWinNum()).toBe(0);
    // The opponents are loaded again before each attempt, because a fight may change who is
    // listed. Defeats must leave the daily count at 0, so only the victory that ends the loop may
    // raise it.
    await game.done((done) => TeamArena.GetArenaRankEnemyInfo(() => done()));
    const { uid } = TeamArena.enemyRank[0]!;
    await game.done((done) => TeamArena.ChallengeEnemy(uid, [1, 2, 3], 0, true, done));
  }
  expect(TeamArena.GetDailyWinNum()).toBe(1);
});

test('a higher rank can buy more fights in the arena', async () => {
  await enter('btnEnterRaceBattle', 1);
  const { TeamArena, Role } = APP.DATA;
  game.world.act(() => gain(game.player, [[item.diamond, 1000]]));
  const diamonds = () => APP.DATA.ItemBag.GetCount(item.diamond);
  const buy = async () => {
    TeamArena.BuyChallengCount(TeamArena.GetBuyCount());
    await pass(POPPED);
    await press('UIDialog/Content/btnEnsure');
    return [TeamArena.buy_count, diamonds()];
  };
  for (let i = 0; i < 3; i++) await buy();
  const left = diamonds();
  // The rank is raised on the server's record and on the client's, as both take part in the
  // purchase.
  users.of(game.player).vip = Role.vip = 2;
  // The fourth purchase costs 80 diamonds, and the refused one after it must change neither the
  // count nor the stock.
  expect(await buy()).toEqual([4, left - 80]);
  // The next purchase needs a higher rank
  expect(await buy()).toEqual([4, left - 80]);
});

test('the way back skips a fight of several rounds, also after a look into the bag', async () => {
  await enter('btnEnterRaceBattle', 1);
  APP.BIZ.Active('BIZTeamArenaBattleLoading', true);
  await pass(POPPED);
  APP.BIZ.Active('BIZCardBag');
  await pass(POPPED);
  // Without a name, `FallBack` goes back from the bag by itself. It must pass over the loading
  // page of the fight beneath, since returning there could start the fight again.
  await APP.BIZ.FallBack();
  await pass(POPPED);
  expect(APP.BIZ.Focus?.Name).toBe('BIZTeamArenaMain');
});

test('a meal appears on the open page when its hour begins', async () => {
  APP.BIZ.Active('BIZRecovery');
  await game.until(() => APP.GUI.Search('UICardPanel'));
  // Takes the meal that is on offer now, so the button disappears and can only return with the
  // next one. The page stays open until noon and has to notice the hour by itself.
  await press(next);
  APP.BIZ.Focus!.CloseBranch('BIZGetItemNew');
  expect(find(next).active).toBe(false);
  await game.until(() => APP.TIME.Date().getHours() === 12, 1e6);
  await pass(2);
  expect(find(next).active).toBe(true);
});

test('the refuge leads to rewards on its other page, and has no next step while all are locked', async () => {
  const { SanctuaryInvade } = APP.DATA;
  // Pretends that a reward is waiting on the second page, while the first is open. Both the dot on
  // the tab and the button have to point to it.
  vi.spyOn(SanctuaryInvade, 'IsHaveDamageReward').mockReturnValue(true);
  APP.BIZ.Active('BIZSanctuaryNew');
  await game.until(() => APP.GUI.Search('UISanctuary'));
  await pass(POPPED);
  const isActive = (...paths: string[]) => paths.map((path) => find(`UISanctuary/content/${path}`).active);
  expect(isActive('btnRoot/tap1/dot', 'shelf/btnNext')).toEqual([true, true]);
  APP.DATA.Player.level = 1;
  // The level was set directly on the client's data, so the page is told to draw itself again.
  APP.BIZ.Focus!.Refresh();
  expect(isActive('snsPanel/loopsns/view/content/btnHotSpring/lock', 'shelf/btnNext')).toEqual([true, false]);
  const locks = () =>
    ['snsPanel/loopsns/view/content/btnHotSpring', 'btnLeft/btn_gzc'].map((path) =>
      textOf(`UISanctuary/content/${path}/lock/text`),
    );
  expect(locks()).toEqual(['5级', '8级']);
  // From then on, the resonance only waits for cards
  APP.DATA.Player.level = 8;
  // An empty collection makes the count start at 0. The pattern leaves open how many cards are
  // needed.
  vi.spyOn(APP.DATA.CardBag, 'Array', 'get').mockReturnValue([]);
  APP.BIZ.Focus!.Refresh();
  expect(locks()[1]).toMatch(/^0\/\d+$/);
});
