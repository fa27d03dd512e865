/*
 * Plays the stage map of the card game the way a player does, with a game world and its client in
 * one process. A test prepares state by writing server records inside `game.world.act` or by
 * sending requests, opens a screen through `APP.BIZ.Active`, waits for it with `game.until` and
 * `pass(POPPED)`, and then presses nodes by path. Results are read from the client's `APP.DATA` or
 * from text on screen, so a change on the server counts only once it has reached the client. The
 * shared `game` is new for each test, and a few tests replace it with an older or higher player.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { levelOf } from '../../content/card-game/tables/functions.ts';
import { item } from '../../content/card-game/tables/ids.ts';
import { cards } from '../../server/card-game/belongings.ts';
import { count, gain, spend } from '../../server/card-game/goods.ts';
import { chapterAt, resetAttempts } from '../../server/card-game/map/progress.ts';
import { profiles } from '../../server/card-game/player.ts';
import { passTime } from '../../server/world/passing.ts';
import { StageBoxes } from '../../src/card-game/data/map/dungeons.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { ask, C2S } from '../../src/card-game/ground/requests.ts';
import { word } from '../../src/card-game/ground/words.ts';
import { challenge } from '../../src/card-game/map/challenge.ts';
import type { BIZReplay } from '../../src/card-game/replay/screens/biz-replay.ts';
import { chaptersOf, HARD, lastStageOf, NORMAL } from '../../src/card-game/rules/chapters.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { ItemGroupConfig } from '../../src/card-game/tables/goods.ts';
import type { VIPConfig } from '../../src/card-game/tables/shops.ts';
import { ChapterConfig, SceneConfig, StageConfig } from '../../src/card-game/tables/stages.ts';
import { touches } from '../../src/engine/input/touches.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { pass } from '../../src/engine/testing.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, press, textOf } from '../game/on-screen.ts';
import { CardGame, endFight, formStrongTeam, seeResult, watchFight } from './card-game.ts';

const MAP = 'UIDungeons/content';
/** The row of the next stage, or of the first one in a finished chapter. */
function nextStage(): Node {
  // Hidden rows stay among the children, so they have to be filtered out before a title is
  // compared.
  const rows = find(`${MAP}/chapter/stages/view/content`).children.filter(({ active }) => active);
  const { Dungeons } = APP.DATA;
  // A finished chapter has no next stage. The defaults keep the name lookup going then, and when
  // no row fits the resulting name the function falls back to the first visible row.
  const { ID = 0, Difficulty = 1 } = Dungeons.nextStage(Dungeons.currentDifficult) ?? {};
  const name = APP.Helper.ConditionHelper.GetStageShowName(ID, Difficulty);
  return rows.find((row) => textOf(row.find('title')!).startsWith(name)) ?? rows[0]!;
}

/**
 * Helpers read this variable when they are called, so a test may assign another game in its first
 * line and still use them.
 */
let game: HomeGame;
beforeEach(async () => {
  game = await CardGame.start();
});

/**
 * Serves both as a condition for `game.until` and as a check of the moment: it gives the node
 * while the story is shown and null afterwards.
 */
const story = () => APP.GUI.Search('UICardStory');

test('after the first stage a new player returns to the map at the next one', async () => {
  await press('UICardGame/content/places/btnNext');
  await game.until(() => APP.GUI.Search('UIDungeons'));
  await pass(POPPED);
  expect(textOf(nextStage().find('title')!)).toContain('1-1');
  // The opening story covers the screen before anything else can be tapped
  expect(story()).not.toBeNull();
  await pass(POPPED);
  // A set counts different texts, so a tap that fails to turn the sheet adds nothing. The final
  // size equals the number of lines only if each line was shown and no two are alike.
  const told = new Set<string>();
  while (story()) {
    told.add(textOf('UICardStory/content/sheet/words'));
    await press('UICardStory/content/tap');
  }
  expect(told.size).toBe(SceneConfig.Get('Guide/Guide-24-0')!.Lines.length);
  game.world.act(() =>
    gain(
      game.player,
      [91001, 91003, 91009].map((card) => [card, 1]),
    ),
  );
  const { Dungeons, ItemBag, Team } = APP.DATA;
  // `entries()` supplies the index as the place, so the three cards go to places 0, 1 and 2. Each
  // change is awaited before the next one is sent.
  for (const [place, card] of [91001, 91003, 91009].entries())
    await game.done((done) => Team.SetLineUp(place, { id: card }, done));

  await press(nextStage().find('action')!);
  await press('UIStageInfo/content/ways/btnChallenge');
  await watchFight(game);
  expect(textOf('UICardResult/content/spoils/player/level')).toBe('升到2级！');
  await press('UICardResult/content/ways/btnBack');
  await pass(POPPED);
  expect([Dungeons.IsStageClear(101, 1), ItemBag.GetCount(item.stamina)]).toEqual([true, 129]);
  expect(textOf(nextStage().find('title')!)).toContain('1-2');
});

test('a stage with a condition says so, and leads to the screen where the player can meet it', async () => {
  // A new player stands at stage 101, so the condition of stage 405 is borrowed for it. That saves
  // playing through all the stages between.
  const { OpenCondition, OpenParam1, OpenParam2, JumpTo } = StageConfig.Get(405, NORMAL)!;
  const first = StageConfig.Get(101, NORMAL)!;
  // The table row is changed in place and other tests read the same object. This copy holds the
  // old values for the `finally` block, which also runs when an expectation fails.
  const before = { ...first };
  Object.assign(first, { OpenCondition, OpenParam1, OpenParam2, JumpTo });
  try {
    APP.BIZ.Active('BIZDungeon');
    await game.until(story);
    await pass(POPPED);
    await press('UICardStory/content/btnSkip');
    expect(textOf(nextStage().find('need')!)).toBe('拥有紫色卡牌5张');
    await press(nextStage().find('title')!);
    // Tapping the row of a stage that isn't open yet must not show its details. The action button
    // is what leads to the screen named by the borrowed `JumpTo`.
    expect(APP.GUI.Search('UIStageInfo')).toBeNull();
    await press(nextStage().find('action')!);
    await game.until(() => APP.GUI.Search('UIGachaMain'));
  } finally {
    Object.assign(first, before);
  }
});

test('after a special stage, the home screen shows the reward for the first payment once', async () => {
  game.world.act(() => {
    profiles.of(game.player).level = 12;
  });
  await pass(3);
  // Goes to the team first, so that the home screen is entered again and decides anew what to
  // show. The names are collected before the pop-ups are closed, which also leaves nothing behind
  // for the next round.
  const comeHome = async () => {
    APP.BIZ.Active('BIZTeam');
    await pass(POPPED);
    APP.BIZ.Active('BIZCardGame');
    await pass(POPPED);
    const { Focus } = APP.BIZ;
    const names = Focus!.activeBranches().map(({ Name }) => Name);
    Focus!.CloseAllAddtive();
    return names;
  };
  const seen: string[][] = [];
  // Stage 304 isn't special and shows nothing, 305 brings the offer, and the second 305 shows
  // nothing because the offer has been seen.
  for (const stage of [304, 305, 305]) {
    APP.DATA.FirstPayment.IsSpecialStage(stage);
    seen.push(await comeHome());
  }
  expect(seen).toEqual([[], ['BIZFirstPayment'], []]);
});

test('a finished chapter offers its boxes, and the map moves on to the next one', async () => {
  const { Dungeons } = APP.DATA;
  await formStrongTeam(game);
  // The first four stages are won by plain requests, without screens, and repeated until the
  // client knows them as cleared. Stage 105 is left for the screens, because finishing it is what
  // starts the chain of pop-ups tested below.
  for (const sid of [101, 102, 103, 104])
    while (!Dungeons.IsStageClear(sid, 1))
      await game.done((done) => ask(C2S('mainchapter.ChallengeStage'), { type: 1, sid }, () => done()));

  APP.BIZ.Active('BIZDungeon');
  await game.until(() => APP.GUI.Search('UIDungeons'));
  await pass(POPPED);
  // The next stage is still in view after a look at the team
  await press(find(`${MAP}/shelf/ways`).children.find(({ active }) => active)!);
  await game.until(() => APP.GUI.Search('UITeam'));
  await pass(POPPED);
  await press('UITeam/content/shelf/btnBack');
  await game.until(() => APP.GUI.Search('UIDungeons'));
  await pass(POPPED);
  // A lost fight returns to the map as well, so the way through the screens is repeated until the
  // stage is cleared.
  while (!Dungeons.IsStageClear(105, 1)) {
    await press(nextStage().find('action')!);
    await press('UIStageInfo/content/ways/btnChallenge');
    // The boss speaks only at the first fight
    const isFighting = () => APP.GUI.Search('UIReplay')?.find('field/Area')?.children.length;
    // The story appears at the first attempt and not at later ones, so waiting for the story alone
    // would hang on a second round. `isFighting` gives the number of figures on the field, and 0
    // or undefined keeps the wait going.
    await game.until(() => story() ?? isFighting());
    await pass(POPPED);
    if (story()) await press('UICardStory/content/btnSkip');
    await game.until(isFighting);
    // Lowers the round from which skipping is allowed, so the test needn't sit through the fight.
    // The button still takes a moment to become active, hence the wait after it.
    (APP.BIZ.Focus as BIZReplay).SetSkipRound(0);
    await game.until(() => find('UIReplay/content/btnSkip').active);
    await press('UIReplay/content/btnSkip');
    await game.until(() => APP.GUI.Search('UICardResult'));
    await pass(POPPED);
    await press('UICardResult/content/ways/btnBack');
  }
  await game.until(() => APP.GUI.Search('UIGetGeneTemplate'));
  await pass(2);
  await press('UIGetGeneTemplate/content/btnQuit');
  // The pop-up ignores its quit button while it is still new: the press after `pass(2)` has no
  // effect, and the one after a further `pass(1)` leads on to the boxes.
  expect(APP.GUI.Search('UIGetGeneTemplate')).not.toBeNull();
  await pass(1);
  await press('UIGetGeneTemplate/content/btnQuit');
  await game.until(() => APP.GUI.Search('UIBoxTip'));
  // A hurried tap beside the pop-up
  touches.start(1, 10, 10);
  // The touch lands near the corner, away from the pop-up. It must not close the box, or the
  // button pressed next would be gone and the reward with it.
  touches.end(1, 10, 10);
  await pass(POPPED);
  await press('UIBoxTip/content/btnGet');
  await game.until(() => APP.GUI.Search('UIGetItemNew'));
  await pass(4);
  await press('UIGetItemNew/content/next');
  // The next city rises
  await game.until(() => find(`${MAP}/island/city1`).scaleX < 1);
  await pass(4);
  expect(textOf(`${MAP}/chapter/title/chapterName`)).toContain('早饭港');
  // Taking the reward must also clear the red dot of the chapter, in addition to marking the box
  // as taken.
  expect([Dungeons.IsREDOT(1, 1), Dungeons.StageRootBoxState(1, 1)]).toEqual([false, StageBoxes.Taken]);
});

test('a city that needs a higher level rises as soon as the player has reached it', async () => {
  const TEAM = [91001, 91003, 91004, 91007, 91009, 91012];
  // Chapter 3 is the one to be finished during the test, and chapter 4 is the one that has to wait
  // for the level.
  const [finished, next] = [3, 4].map((id) => ChapterConfig.Get(id, NORMAL)!);
  const setLevel = (level: number) =>
    game.world.act(() => Object.assign(profiles.of(game.player), { level, exp: 0 }));
  game.world.act(() => {
    // Each card must be gained before it is strengthened, since its record doesn't exist in
    // `cards` until then.
    for (const id of TEAM) {
      gain(game.player, [[id, 1]]);
      Object.assign(cards.of(game.player)[id]!, { level: 80, awake: 5 });
    }
    // With `finished` at ID 3 this takes the first three chapters and marks them as complete. The
    // statement after the loop then sets the third one back to its second to last stage, so
    // exactly one fight is missing.
    for (const chapter of chaptersOf(NORMAL).slice(0, finished!.ID))
      chapterAt(game.player, chapter).chapter.maxsid = lastStageOf(chapter);
    chapterAt(game.player, finished!).chapter.maxsid = finished!.Stages.at(-2)!;
  });
  // Two levels below the limit, so that even a level gained in the coming fight leaves the next
  // city closed: with a limit of 20 the player starts at 18 and could reach 19.
  setLevel(next!.UnlockLevel - 2);
  // The best team is chosen from the cards known to the client, so all six must have arrived
  // before it is asked for.
  await game.until(() => APP.DATA.CardBag.GetTotalCount() === TEAM.length);
  await game.done((done) => APP.DATA.Team.SetBestLineUp(done));
  const open = async () => {
    APP.BIZ.Active('BIZDungeon');
    await game.until(() => APP.GUI.Search('UIDungeons'));
    await pass(POPPED);
  };
  const skipStory = async () => {
    await game.until(story);
    await pass(POPPED);
    await press('UICardStory/content/btnSkip');
  };
  const chapter = () => textOf(`${MAP}/chapter/title/chapterName`);
  await open();
  await press(nextStage().find('action')!);
  await press('UIStageInfo/content/ways/btnChallenge');
  // The boss speaks before and after the fight
  await skipStory();
  (APP.BIZ.Focus as BIZReplay).SetSkipRound(0);
  await game.until(() => find('UIReplay/content/btnSkip').active);
  await press('UIReplay/content/btnSkip');
  await skipStory();
  await seeResult(game);
  await press('UICardResult/content/ways/btnBack');
  await game.until(() => APP.GUI.Search('UIGetGeneTemplate'));
  await pass(3);
  await press('UIGetGeneTemplate/content/btnQuit');
  // The chapter is complete but the level is too low, so the map must still show the old chapter.
  expect(chapter()).toContain(finished!.name);

  setLevel(next!.UnlockLevel);
  await pass(POPPED);
  APP.BIZ.Active('BIZCardGame');
  await pass(POPPED);
  await open();
  // The map was left and opened again with the level reached, and the rise must now happen by
  // itself, without another fight.
  await game.until(() => find(`${MAP}/island/city0`).scaleX < 1);
  await pass(4);
  expect(chapter()).toContain(next!.name);
});

test('a new card from a stage introduces itself first', async () => {
  game.world.act(() => gain(game.player, [[91001, 1]]));
  await game.until(() => APP.DATA.CardBag.GetTotalCount() === 1);
  await game.done((done) => APP.DATA.Team.SetBestLineUp(done));
  // `Items` is a getter, hence the spy with `'get'`. It makes the drop of stage 101 certain: card
  // 91007, which this player doesn't own yet.
  vi.spyOn(ItemGroupConfig.Get(StageConfig.Get(101, 1)!.DropGroup)!, 'Items', 'get').mockReturnValue([91007]);
  APP.BIZ.Active('BIZDungeon');
  await game.until(story);
  await pass(POPPED);
  await press('UICardStory/content/btnSkip');
  // Starts the fight directly, past the map and the stage's details. The map was opened before so
  // that there is a screen to return to.
  challenge(StageConfig.Get(101, 1)!, () => {});
  await endFight(game);
  const display = () => APP.GUI.Search('UIDrawCardShow');
  // The order matters here: the card is presented while the replay still has the focus, and the
  // map comes back only after the presentation is skipped.
  expect([display() !== null, APP.BIZ.Focus?.Name]).toEqual([true, 'BIZReplay']);
  await press('UIDrawCardShow/content/btnSkip');
  await game.until(() => APP.BIZ.Focus?.Name === 'BIZDungeon');
});

test('without the privilege of fast fights, a new stage can be skipped only later', async () => {
  game.world.act(() => gain(game.player, [[91001, 1]]));
  await game.until(() => APP.DATA.CardBag.GetTotalCount() === 1);
  await game.done((done) => APP.DATA.Team.SetBestLineUp(done));
  const roundsBefore = async (OneRoundCombat: number) => {
    // Spying again on the same method replaces the value, so the second call of this helper runs
    // under the other privilege.
    vi.spyOn(APP.Helper.VIPHelper, 'GetCfg').mockReturnValue({ OneRoundCombat } as VIPConfig);
    // Takes the first stage that isn't cleared, because the rule is about new stages. The fight of
    // the first call may already have cleared 101, and then the second call uses 102.
    const next = [101, 102].find((id) => !APP.DATA.Dungeons.IsStageClear(id, 1))!;
    challenge(StageConfig.Get(next, 1)!, () => {});
    await game.until(() => APP.GUI.Search('UIReplay'));
    // `Reflect.get` reads the field by name, past the type of the focused screen. It must be read
    // before `FallBack`, which leaves the replay.
    const rounds = Reflect.get(APP.BIZ.Focus!, 'skipRound') as number;
    await APP.BIZ.FallBack();
    await pass(POPPED);
    return rounds;
  };
  // The array is evaluated from left to right, so the two fights run one after the other. With the
  // privilege skipping starts at round 1, without it at round 2.
  expect([await roundsBefore(1), await roundsBefore(0)]).toEqual([1, 2]);
});

test('without stamina, a fight offers a meal, then a drink, then the shop', async () => {
  game = await CardGame.start({ past: 'grown' });
  const stamina = () => count(game.player, item.stamina);
  const drinks = count(game.player, item.staminaDrink);
  // Leaves exactly one drink, however many the grown player had: of 5 drinks, 4 are spent. The
  // second offer can then use it up, and the third finds none.
  game.world.act(() => spend(game.player, [[item.staminaDrink, drinks - 1]]));
  APP.BIZ.Active('BIZDungeon');
  await game.until(() => APP.GUI.Search('UIDungeons'));
  await pass(POPPED);
  await press('UIDialogCanSkip/content/btnCancel');
  await press(nextStage().find('action')!);
  const fight = async () => {
    // Spends whatever is there, so stamina is 0 before each challenge. The count after accepting
    // an offer is therefore the amount of that offer alone.
    game.world.act(() => spend(game.player, [[item.stamina, stamina()]]));
    await pass(POPPED);
    await press('UIStageInfo/content/ways/btnChallenge');
  };
  // The meal gives 40 and the drink 60. The pop-up with the gained goods is closed each time, so
  // that the next challenge can be pressed.
  for (const offered of [40, 60]) {
    await fight();
    await press('UIDialog/Content/btnEnsure');
    expect(stamina()).toBe(offered);
    APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
    await pass(POPPED);
  }
  await fight();
  expect(APP.BIZ.Focus!.activeBranches().map(({ Name }) => Name)).toContain('BIZBuyItemDetails');
});

test('a stage with all stars can be swept up to its daily limit', async () => {
  const { Dungeons, ItemBag } = APP.DATA;
  game.world.act(() => {
    gain(game.player, [
      [91001, 1],
      [item.stamina, 500],
      [item.diamond, 500],
    ]);
    const known = chapterAt(game.player, ChapterConfig.Get(1, 1)!);
    // A record written by hand stands for an earlier fight: three stars allow sweeping, and `cnt`
    // says that two attempts are left today.
    known.stage.push({ sid: 101, star: 3, cnt: 2, reset_cnt: 0, reward: 0 });
    known.chapter.maxsid = 101;
  });
  // `done` is passed a second time for a refusal. Without it the first sweep, which the server
  // turns down, would never finish the wait.
  const sweep = (cnt: number) =>
    game.done((done) =>
      ask(C2S('mainchapter.FastChallengeStage'), { type: 1, sid: 101, cnt }, () => done(), done),
    );
  // Three sweeps are more than the two attempts left, and the request is refused as a whole
  // instead of being cut down to two.
  await sweep(3);
  expect(Dungeons.GetStageInfo(101, 1)?.cnt).toBe(2);
  await sweep(2);
  expect([Dungeons.GetStageInfo(101, 1)?.cnt, ItemBag.GetCount(item.stamina)]).toEqual([0, 623]);
  await game.done((done) => ask(C2S('mainchapter.ResetStageCnt'), { type: 1, sid: 101 }, () => done()));
  expect([Dungeons.GetStageInfo(101, 1)?.cnt, ItemBag.GetCount(item.diamond)]).toEqual([10, 450]);
  game.world.clock.set('2027-01-06T10:00');
  game.world.act(() => resetAttempts(game.player));
  await pass(0.2);
  expect(Dungeons.GetStageInfo(101, 1)).toMatchObject({ cnt: 10, reset_cnt: 0 });
});

test('an invasion appears in a finished chapter on the next day, until it is defeated', async () => {
  const { Dungeons, Team } = APP.DATA;
  game.world.act(() => {
    Object.assign(profiles.of(game.player), { level: levelOf(FunctionType.RandomBoss) });
    gain(game.player, [[91001, 1]]);
    profiles.of(game.player).level = 9;
    // The second argument is the difficulty, so this is the first chapter on hard. Its last stage
    // is entered as reached, which makes the chapter count as finished.
    const monday = ChapterConfig.Get(1, 2)!;
    chapterAt(game.player, monday).chapter.maxsid = monday.Stages.at(-1)!;
  });
  await game.until(() => APP.DATA.CardBag.GetTotalCount() === 1);
  await game.done((done) => Team.SetBestLineUp(done));
  // Finishing the chapter alone brings no invasion. It takes the change of the day, made below by
  // moving the clock and letting `passTime` run for the player.
  expect(Dungeons.IsHaveInvading()).toBe(false);
  game.world.clock.set('2027-01-06T10:00');
  game.world.act(() => passTime(game.player));
  await game.until(() => Dungeons.IsHaveInvading());
  const drive = () =>
    game.done((done) =>
      ask(C2S('mainchapter.DungeonInvadeBattle'), { type: 2, chid: 1 }, ({ suc }) => {
        // The reply must agree with the client's own state at that moment: success means the
        // invasion is gone, failure means it is still there.
        expect(suc).toBe(!Dungeons.IsHaveInvading());
        done();
      }),
    );
  await drive();
  expect(Dungeons.IsHaveInvading()).toBe(true);
  // The same card that just lost is strengthened, so the different outcome comes from the strength
  // of the team alone.
  game.world.act(() => Object.assign(cards.of(game.player)[91001]!, { level: 60, awake: 5 }));
  await drive();
  expect(Dungeons.IsHaveInvading()).toBe(false);
});

test("a selected stage that is locked in the other difficulty isn't opened there", async () => {
  game = await CardGame.start({ past: 'grown' });
  // Stage 403 is within reach for the grown player on normal, but not on hard. The map must ignore
  // the selection there and begin at 1-1.
  APP.DATA.Dungeons.SelectedStageID = 403;
  APP.BIZ.Active('BIZDungeon', 2);
  await game.until(() => APP.GUI.Search('UIDungeons'));
  await pass(POPPED);
  expect(textOf(nextStage().find('title')!)).toContain('1-1');
});

test('the map stays on the difficulty of the link that opened it', async () => {
  game = await CardGame.start({ past: 'grown' });
  const open = async (...difficulty: number[]) => {
    APP.BIZ.Active('BIZDungeon', ...difficulty);
    await game.until(() => APP.GUI.Search('UIDungeons'));
    await pass(POPPED);
  };
  await open(HARD);
  APP.BIZ.Active('BIZCardList');
  await pass(POPPED);
  await APP.BIZ.FallBack();
  await pass(POPPED);
  // The button names the difficulty it would switch to. Reading "normal" on it means that the map
  // is still on hard after the way to the card list and back.
  expect(textOf(`${MAP}/chapter/tapDifficulty/difficulty`)).toBe(word('map_normal'));
});

test('the map shows unlocked cities only, and locks those above the level of the player', async () => {
  game.world.act(() => {
    profiles.of(game.player).level = 12;
    // Only `maxsid` is written and no stage records, so the chapters count as finished without a
    // single star.
    for (const chapter of chaptersOf(NORMAL).slice(0, 4))
      chapterAt(game.player, chapter).chapter.maxsid = lastStageOf(chapter);
  });
  await pass(POPPED);
  APP.BIZ.Active('BIZDungeon');
  await game.until(() => APP.GUI.Search('UIDungeons'));
  await pass(POPPED);
  const cities = [0, 1, 2].map((i) => find(`${MAP}/island/city${i}`)).filter(({ active }) => active);
  // Two of the three places are visible. An open city shows its count, while a closed one shows
  // the level it needs, here 13 for a player of level 12.
  expect(cities.map((city) => textOf(city.find('sign/facts/count')!))).toEqual(['0/15', '13级']);
});

test('an unfinished city follows the last chapter as soon as that is open', async () => {
  game = await CardGame.start({ level: 30 });
  game.world.act(() => {
    // `slice(0, -1)` leaves out the last chapter, which is thereby open but not finished. That
    // must be enough for the city behind it to be reachable.
    for (const chapter of chaptersOf(NORMAL).slice(0, -1))
      chapterAt(game.player, chapter).chapter.maxsid = lastStageOf(chapter);
  });
  await pass(POPPED);
  APP.BIZ.Active('BIZDungeon');
  await game.until(() => APP.GUI.Search('UIDungeons'));
  await pass(POPPED);
  await press(`${MAP}/head/btn_right`);
  await pass(POPPED);
  expect(textOf(`${MAP}/island/city0/sign/name`)).toBe(word('the_finised_chapter'));
});

test('after a fight with another team the player returns to the map', async () => {
  game = await CardGame.start({ past: 'grown' });
  APP.BIZ.Active('BIZDungeon');
  await game.until(() => APP.GUI.Search('UIDungeons'));
  await pass(POPPED);
  // A lodger has appeared; the player postpones it
  await press('UIDialogCanSkip/content/btnCancel');
  await pass(POPPED);
  await press(nextStage().find('action')!);
  await game.until(() => APP.GUI.Search('UIStageInfo'));
  await pass(POPPED);
  await press('UIStageInfo/content/ways/btn_team_adjust');
  await game.until(() => APP.GUI.Search('UICardLineUp'));
  await pass(POPPED);
  await press('UICardLineUp/content/shelf/btnGo');
  await endFight(game);
  // The fight was started from the line-up screen, yet the way back must lead to the map and not
  // to that screen.
  expect(APP.BIZ.Focus?.Name).toBe('BIZDungeon');
});
