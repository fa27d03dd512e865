/*
 * Plays the other modes of the card game through their screens: maps of tiles, the cube, the
 * morning run and the race cup. `follow` strengthens the cards, opens a mode and keeps tapping its
 * main button, while `WAYS` tells from the client's data whether the end is reached. The tests
 * after that call the data objects directly where a single rule matters, and press nodes where the
 * screen matters. Modes that depend on the time of day are moved by the world's clock, mostly
 * through `at`, which also signs in again so that the client loads the new state.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { cards } from '../../server/card-game/belongings.ts';
import { profiles } from '../../server/card-game/player.ts';
import { teamOf } from '../../server/card-game/teams.ts';
import { users } from '../../server/features/user.ts';
import { TestPlayer } from '../../server/testing.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { Race_Step, type RaceMatch } from '../../src/card-game/rules/race-battle.ts';
import { DONE } from '../../src/card-game/rules/tiles.ts';
import { CoopLevelConfig, EliteConfig } from '../../src/card-game/tables/camp.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { TileMainType as TileType } from '../../src/card-game/tables/enums/modes.ts';
import {
  GirlTrialLevelConfig,
  MagicCubeRewardConfig,
  TimeTopOpenConfig,
} from '../../src/card-game/tables/modes.ts';
import { RailwayStageConfig } from '../../src/card-game/tables/stages.ts';
import { EventManager } from '../../src/core/events/event-manager.ts';
import { EventType } from '../../src/core/events/event-type.ts';
import type { Screens } from '../../src/core/screens.ts';
import { DAY } from '../../src/core/time/calendar.ts';
import { pass, tap } from '../../src/engine/testing.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, press, textOf, textsOf } from '../game/on-screen.ts';
import { CardGame, endFight, watchFight } from './card-game.ts';

let game: HomeGame;
beforeEach(async () => {
  // A grown player has the modes unlocked and owns cards, so no test has to earn them first.
  game = await CardGame.start({ past: 'grown' });
});

/** Panels that lead through a mode, and what is true of the player at its end. */
const WAYS = {
  // Each entry reads the client's data anew and gives one boolean per map or reward. `satisfies`
  // checks the names against the known screens but keeps the exact keys, which `follow` uses as
  // the type of its argument.
  BIZCoopStageMapManger: () =>
    CoopLevelConfig.rows().map(({ MapID }) => APP.DATA.CoopInvitation.IsStageFinish(MapID)),
  BIZGirlTrial: () => GirlTrialLevelConfig.rows().map(({ MapID }) => APP.DATA.GirlTrial.stageClear(MapID)),
  BIZMapBattleSelect: () =>
    TimeTopOpenConfig.rows().map(({ MapID }) => APP.DATA.TimeTop.GetPassMap().includes(MapID)),
  BIZMagicCubeWorld: () =>
    MagicCubeRewardConfig.rows().map(({ ID }) => APP.DATA.MagicCube.IsGetNormalBox(ID)),
  // Progress is a single number here, and all stages up to it are done: with `last_sid` at 3, the
  // rows with ID 1 to 3 give true.
  BIZDungeon_EliteStage: () => EliteConfig.rows().map(({ ID }) => ID <= APP.DATA.Elite.last_sid),
  // One number tells the whole progress, so the list has a single entry. It is false as long as
  // the base data haven't been loaded.
  BIZExpedition: () => [APP.DATA.NewCommonBattleData.BaseData?.cur_num === RailwayStageConfig.rows().length],
} satisfies Partial<Record<keyof Screens, () => unknown[]>>;

/** Modes that are shown as a scene instead of a panel. */
const VIEWS: Readonly<Record<string, string>> = {
  BIZMagicCubeWorld: 'UICube',
  BIZExpedition: 'UIExpedition',
};

/** Taps the panel's main button until `isThere`, or until it does nothing. Afterwards all maps are open. */
async function follow(name: keyof typeof WAYS, isThere: () => boolean): Promise<void> {
  // The clock moves before the mode is opened, so its data are loaded with the later date already
  // in force.
  game.world.clock.skip(2 * DAY);
  game.world.act(() => {
    // Cards this strong are meant to win the fights on the way, so that a failing test points to
    // the guidance of the button and not to a lost fight.
    for (const card of Object.values(cards.of(game.player))) Object.assign(card, { level: 80, awake: 5 });
  });
  await pass(1);
  APP.BIZ.Active(name);
  // Picks the view to wait for. Scenes are listed in `VIEWS`; otherwise a name with "Map" or
  // "Trial" uses tiles, such as `BIZMapBattleSelect`, and the rest, such as
  // `BIZDungeon_EliteStage`, uses the plain panel.
  const view = VIEWS[name] ?? (name.match(/Map|Trial/) ? 'UICardTiles' : 'UICardPanel');
  await game.until(() => APP.GUI.Search(view));
  await pass(POPPED);
  // The goal is checked before each tap, so nothing is pressed if it is already reached. After 80
  // steps the loop ends without an error, and the caller has to check the result itself.
  for (let step = 0; step < 80 && !isThere(); step++) {
    await press(`${view}/content/shelf/btnNext`);
    await pass(2);
    // The order follows the screens: starting from the rounds can open a replay, and a finished
    // replay can leave a pop-up with goods, which would cover the main button.
    if (APP.GUI.Search('UICardRounds')) await press('UICardRounds/content/shelf/btnGo');
    if (APP.GUI.Search('UIReplay')) await endFight(game);
    if (APP.GUI.Search('UIGetItemNew')) APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
  }
}

test.each(Object.entries(WAYS))(
  'the golden button leads to the end of each map of %s',
  async (name, ways) => {
    await follow(name as keyof typeof WAYS, () => ways().every(Boolean));
    // Comparing whole lists instead of a single boolean shows in a failure which map was left
    // unfinished.
    expect(ways()).toEqual(ways().map(() => true));
  },
);

test('a look back at a finished map leaves the next one as it is', async () => {
  const { GirlTrial } = APP.DATA;
  // Finishing the first map gives the two maps different numbers of finished tiles, so a mix-up
  // between them can be noticed.
  await follow('BIZGirlTrial', () => GirlTrial.stageClear(1));
  const finishedTiles = async (map: number) => {
    // The selected map is set before its data are requested, as the tile states are kept for one
    // map at a time in `unique_state`.
    GirlTrial.SetCacheMapID(map);
    await game.done((done) => GirlTrial.GetSelectMapInfo(map, done));
    return Object.values(GirlTrial.unique_state).filter((state) => state === DONE).length;
  };
  const before = await finishedTiles(2);
  expect(await finishedTiles(1)).toBeGreaterThan(before);
  // Loading map 1 must not leave its finished tiles behind in the states of map 2.
  expect(await finishedTiles(2)).toBe(before);
  // By taps, faster than the replies
  game.delay = 1;
  // The second tap comes while the reply to the first is still on its way. The late answer for map
  // 1 must not overwrite map 2, which is why both the selection and the tiles are checked after
  // `pass(2)`.
  for (const way of ['btnLeft', 'btnRight']) await press(`UICardTiles/content/head/${way}`);
  await pass(2);
  expect(GirlTrial.selectMapID).toBe(2);
  expect(Object.values(GirlTrial.unique_state).filter((state) => state === DONE)).toHaveLength(before);
});

test("the player can change his choice from the cube's box until he opens it", async () => {
  const { MagicCube } = APP.DATA;
  // Stops as soon as the box is ready but not yet opened. `GetBoxRewardShow` is then already above
  // 0, so there is a choice made in advance that the player can change.
  await follow('BIZMagicCubeWorld', () => MagicCube.GetBigReward(2) && MagicCube.GetBoxRewardShow(1) > 0);
  const first = MagicCube.GetBoxRewardShow(1);
  await press('UICube/scene/offer/extra2');
  const chosen = MagicCube.GetBoxRewardShow(1);
  // Both parts are needed: a choice must still exist, and it must differ from the first one.
  expect([chosen > 0, chosen === first]).toEqual([true, false]);
  const before = APP.DATA.ItemBag.GetCount(chosen);
  await press('UICube/content/shelf/btnNext');
  // Opening the box must hand out the changed choice, so the count is taken for `chosen` and not
  // for `first`.
  expect(APP.DATA.ItemBag.GetCount(chosen)).toBeGreaterThan(before);
});

test('the cube turns to its other side, and back to that of the next fight', async () => {
  const side = () => textOf('UICube/scene/big/amount');
  // The goal is met at once, so `follow` only prepares the cards and opens the cube, without
  // tapping the main button.
  await follow('BIZMagicCubeWorld', () => true);
  expect(side()).toBe('正面 0/3');
  await press('UICube/scene/turn');
  expect(side()).toBe('背面 0/3');
  // The main button leads to the next fight even while the back is shown. Afterwards the cube must
  // have turned to the front by itself, with the count gone from 0/3 to 1/3.
  await press('UICube/content/shelf/btnNext');
  await pass(1);
  await endFight(game);
  await pass(1);
  expect(side()).toBe('正面 1/3');
  // The reward lies where the enemy stood
  const coins = () => APP.DATA.ItemBag.GetCount(item.coin);
  const before = coins();
  await press('UICube/scene/cube/face1/who/leftBed');
  expect(coins()).toBeGreaterThan(before);
});

test('a partner adds its own goods to boxes, and the map lists them before', async () => {
  const { CoopInvitation, ItemBag } = APP.DATA;
  // The list of partners is filled by this request, so it has to be finished before `partners()`
  // is read.
  await game.done((done) => CoopInvitation.GetUserData(done));
  const [partner] = CoopInvitation.partners();
  const piece = CoopInvitation.RestructureData(partner!.id, 1)!;
  // The goods are keyed by item, and keys of an object are strings, hence the conversion. This
  // check before the choice proves that the piece comes from the partner.
  expect(CoopInvitation.GetDropAwards(1)).not.toHaveProperty(String(piece));
  await game.done((done) => CoopInvitation.SetGirl(partner!.id, done));
  expect(CoopInvitation.GetDropAwards(1)).toHaveProperty(String(piece));

  await game.done((done) => CoopInvitation.GetMapInfo(1, done));
  // Holds the IDs of the tiles that can be reached now. A box outside of it couldn't be collected
  // at this point, so the search below requires both the type and the membership.
  const near = CoopInvitation.paths();
  const box = CoopInvitation.tilesOf(1).find(
    ({ TileMainType, UniqueID }) => TileMainType === TileType.Reward && near.has(UniqueID),
  )!;
  const before = ItemBag.GetCount(piece);
  await game.done((done) => CoopInvitation.CharacterGetReward(box.UniqueID, done));
  // The box must contain exactly one more piece, which shows that the list on the map and the
  // goods given by the server agree.
  expect(ItemBag.GetCount(piece)).toBe(before + 1);
});

test('an outing waits at the map that opens next, instead of repeating the first one', async () => {
  const { CoopInvitation } = APP.DATA;
  // Pretends that maps 1 and 2 are finished. The clock isn't moved in this test, so map 3 is still
  // closed by time and the outing has to wait there.
  vi.spyOn(CoopInvitation, 'IsStageFinish').mockImplementation((map) => map <= 2);
  APP.BIZ.Active('BIZCoopStageMapManger');
  await game.until(() => APP.GUI.Search('UICardTiles'));
  await pass(POPPED);
  expect(textOf('UICardTiles/content/next/words/name')).toBe('第3张图');
  // The number of days is left open, as long as it has one digit.
  expect(textOf('UICardTiles/content/next/words/text')).toMatch(/^再睡\d天才开$/);
});

test('a second tap while the card walks to a box is ignored', async () => {
  const { CoopInvitation } = APP.DATA;
  APP.BIZ.Active('BIZCoopStageMapManger');
  await game.until(() => APP.GUI.Search('UICardTiles'));
  await pass(POPPED);
  const near = CoopInvitation.paths();
  const box = CoopInvitation.tilesOf().findIndex(
    ({ TileMainType, UniqueID }) => TileMainType === TileType.Reward && near.has(UniqueID),
  );
  // Uses the index of the tile's data for the visible nodes, which relies on both being in the
  // same order. Hidden nodes must be filtered out first, or the index would point to another tile.
  await press(find('UICardTiles/content/island/field/tiles').children.filter(({ active }) => active)[box]!);
  // Selecting the tile may have sent something already. Emptying the list in place leaves just the
  // requests caused by the two taps.
  game.sent.length = 0;
  const open = find('UICardTiles/content/shelf/btnNext');
  await tap(open);
  // A short moment, so that the second tap falls into the walk. With a longer pause the card would
  // have arrived and the test would no longer cover this case.
  await pass(0.05);
  await tap(open);
  await pass(2);
  const sent = game.sent.map(({ name }) => name as string);
  // One move followed by one collection. A second pair, or the reverse order, would mean that the
  // second tap got through.
  expect(sent.filter((name) => /Move|GetAwards/.test(name))).toEqual([
    'coopinvitation.C2S_CoopInvitationMove',
    'coopinvitation.C2S_CoopInvitationGetAwards',
  ]);
});

test("lost fights raise the partner's pressure, tea and a new map lower it, on client and server", async () => {
  game.world.act(() => {
    const { baseids } = teamOf(game.player, TeamType.MAIN_TEAM, 1);
    const own = cards.of(game.player);
    // Cards without equipment
    const weak = Object.keys(own)
      .map(Number)
      .find((id) => !baseids.includes(id))!;
    // The card is made as weak as possible because the test needs certain defeats.
    Object.assign(own[weak]!, { level: 1, awake: 0 });
    // Empties all places and then puts the weak card in the first one, without changing the
    // length: three places become [weak, 0, 0]. The array is changed in place because it belongs
    // to the server's record.
    baseids.fill(0).splice(0, 1, weak);
  });
  const { CoopInvitation } = APP.DATA;
  const told: number[] = [];
  EventManager.AddListener(EventType.OnCoopPressureChange, () => {
    told.push(CoopInvitation.GetPlayerPressure());
  });
  await game.done((done) => CoopInvitation.GetMapInfo(1, done));
  // Hides the imported `find` inside this test. It gives the ID of the first tile of a type on map
  // 1, so both fights are against the same enemy.
  const find = (type: TileType) =>
    CoopInvitation.tilesOf(1).find((one) => one.TileMainType === type)!.UniqueID;
  // Loads the map again before reading, so the value is the server's and not the one the client
  // worked out for itself.
  const fromServer = async () => {
    await game.done((done) => CoopInvitation.GetMapInfo(1, done));
    return CoopInvitation.GetPlayerPressure();
  };
  // Each defeat adds 15. The fight is lost both times, so the enemy stays on its tile and can be
  // challenged again.
  for (const pressure of [15, 30]) {
    await game.done((done) => CoopInvitation.CharacterBattle(find(TileType.Enemy), done));
    expect(await fromServer()).toBe(pressure);
  }
  await game.done((done) => CoopInvitation.Rest(find(TileType.HP), done));
  expect(await fromServer()).toBe(0);
  await game.done((done) => CoopInvitation.CharacterBattle(find(TileType.Enemy), done));
  await game.done((done) => CoopInvitation.ResetMap(1, done));
  expect(await fromServer()).toBe(0);
  // One entry for each real change: two defeats, tea, another defeat, the new map. The reloads in
  // between add none, which shows that client and server had reached the same value.
  expect(told).toEqual([15, 30, 0, 15, 0]);
});

test('a defeated team in the maze is led to tea, or to a new start if none is left', async () => {
  game.world.act(() => {
    const { baseids } = teamOf(game.player, TeamType.MAIN_TEAM, 1);
    // Clears all places but the first, so the team consists of one card, which is then weakened to
    // make it lose.
    baseids.fill(0, 1);
    Object.assign(cards.of(game.player)[baseids[0]!]!, { level: 1, awake: 0 });
  });
  APP.BIZ.Active('BIZMapBattleSelect');
  await game.until(() => APP.GUI.Search('UICardTiles'));
  await pass(POPPED);
  const next = 'UICardTiles/content/shelf/btnNext';
  const seen = new Set<string>();
  // The label is noted before the press, and the loop condition is checked after it. When "从头走"
  // ends the loop, that button has therefore already been pressed and the new start has happened.
  for (let step = 0; step < 80 && !seen.has('从头走'); step++) {
    seen.add(textOf(`${next}/label`));
    await press(next);
    await pass(2);
    if (APP.GUI.Search('UIReplay')) await endFight(game);
    if (APP.GUI.Search('UIGetItemNew')) APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
  }
  expect([...seen]).toEqual(expect.arrayContaining(['开打', '喝茶', '从头走']));
  expect(APP.DATA.TimeTop.unique_state).not.toContain(1);
});

test("supporters of the morning run's winner get a prize after the run", async () => {
  const { ZombieRunaway } = APP.DATA;
  APP.BIZ.Active('BIZZombieRunawayTrackView', 1);
  await game.until(() => APP.GUI.Search('UIMorningRun'));
  await pass(POPPED);
  // This index starts at 0, like the lanes on the screen, whereas `favourite` starts at 1. For the
  // runner in lane 2, `favourite` must be 3.
  const winner = ZombieRunaway.FirstPlayerIndex;
  await press(`UIMorningRun/scene/lane${winner}/cheer${winner}`);
  // The main button supports the same runner again
  await press('UIMorningRun/content/shelf/btnNext');
  expect([ZombieRunaway.todaysupportcount, ZombieRunaway.favourite]).toEqual([2, winner + 1]);
  // The runner is still marked after all data were loaded again
  APP.DATA.Periods.Reload();
  await pass(1);
  expect(ZombieRunaway.favourite).toBe(winner + 1);
  const diamonds = APP.DATA.ItemBag.GetCount(item.diamond);
  // Moves the clock past the end of the run. The prize is credited when the data are requested
  // afterwards, so the diamonds are counted before both steps.
  game.world.clock.skip(1200);
  await game.done((done) => ZombieRunaway.GetZombieRunawayData(done));
  expect(APP.DATA.ItemBag.GetCount(item.diamond)).toBe(diamonds + 20);
});

/** Sets the server's clock and signs in again. */
async function at(time: string): Promise<void> {
  game.world.clock.set(time);
  // The clock is set first, so that everything loaded at the new sign-in belongs to the new time.
  // Waiting for `isRestoring` keeps a test from reading data that are still being replaced.
  game.loseLink();
  game.connect();
  await game.until(() => !GameSocket.Ins.isRestoring);
  await pass(1);
}

test('a team signs up for the race cup, and gets its reward on the next day', async () => {
  const { RaceBattle, ItemBag } = APP.DATA;
  RaceBattle.TryOpenRaceBattleUI();
  await game.until(() => APP.GUI.Search('UICup'));
  await pass(POPPED);
  await press('UICup/content/shelf/btnNext');
  await press('UIDialog/Content/btnEnsure');
  expect(RaceBattle.is_sign_up).toBe(true);

  // Same day, in the evening: sign-up is over and the eight teams are paired into four matches.
  await at('2027-01-05T18:10');
  expect(RaceBattle.race_step).toBe(Race_Step.Eight2Four);
  expect(RaceBattle.matches.map(({ id }) => id)).toEqual([1, 2, 3, 4]);
  expect(RaceBattle.is_in_rise).toBe(true);
  // The player can stand on either side of a match, so both IDs are compared. For the same reason
  // the strength is looked for in both values below.
  const own = RaceBattle.matches.find((match) => [match.uid, match.match_uid].includes(APP.DATA.Role.id))!;
  expect([own.fv, own.match_fv]).toContain(APP.DATA.Team.GetCE());

  // Counted before the clock moves, since the reward may arrive with the sign-in or with the
  // request after it.
  const coins = ItemBag.GetCount(item.coin);
  await at('2027-01-06T10:00');
  await game.done((done) => RaceBattle.RaceBattleGetRace(done));
  // A lower bound, because a new day can bring other coins too.
  expect(ItemBag.GetCount(item.coin)).toBeGreaterThanOrEqual(coins + 10_000);
});

test('a running match shows both teams and can be supported; its fight can be watched afterwards', async () => {
  const { RaceBattle } = APP.DATA;
  // Another player signs up for the same people's tournament
  const friend = new TestPlayer(game.world, 4711);
  // The casts let the plain name of the request pass the typed parameters. It is sent before the
  // friend's records are changed.
  friend.ask('cs.C2S_Flush' as never, {} as never);
  game.world.act(() => {
    Object.assign(users.of(friend.player), { name: '隔壁阿九', sid: users.of(game.player).sid });
    Object.assign(profiles.of(friend.player), { level: 30 });
    // A deep copy is needed: the loop below lowers the level of the friend's cards, and shared
    // records would weaken the player's own team as well.
    Object.assign(cards.of(friend.player), structuredClone(cards.of(game.player)));
    // Only the eight strongest teams take part
    for (const card of Object.values(cards.of(friend.player))) card.level = 60;
    const { baseids } = teamOf(game.player, TeamType.MAIN_TEAM, 1);
    // Replaces the contents of the friend's array with the same card IDs, so both players field
    // the same team but at different levels.
    teamOf(friend.player, TeamType.MAIN_TEAM, 1).baseids.splice(0, baseids.length, ...baseids);
  });
  await at('2027-01-05T10:00');
  // Only the friend signs up here. The player himself stays a spectator, which the last checks of
  // this test depend on.
  friend.ask('cs.C2S_RaceBattleSignup' as never, { confirm: true } as never);
  await at('2027-01-05T18:10');
  RaceBattle.TryOpenRaceBattleUI();
  await game.until(() => APP.GUI.Search('UICup'));
  await pass(POPPED);
  APP.BIZ.Focus?.CloseBranch('BIZRaceBattle_FirstShowUI');
  await pass(POPPED);

  const isFriends = ({ uid, match_uid }: RaceMatch) => [uid, match_uid].includes(friend.player.id);
  const { id } = RaceBattle.matches.find(isFriends)!;
  // The IDs of matches start at 1 and their nodes at 0, so match 3 is found at `match2`.
  await press(`UICup/scene/bracket/match${id - 1}`);
  await game.until(() => APP.GUI.Search('UIRaceMatch'));
  await pass(POPPED);
  const match = 'UIRaceMatch/content';
  const sides = () => find(`${match}/sides`).children.filter(({ active }) => active);
  // This is the friend's side, not the player's. It is kept in a variable and looked at again
  // after the round has ended.
  const own = sides().find((side) => textOf(side.find('name')!) === '隔壁阿九')!;
  expect(own.find('members')!.children.filter(({ active }) => active)).toHaveLength(6);
  expect(find(`${match}/btnWatch`).active).toBe(false);
  // The report of a running match is refused by the server too, so hiding the button isn't the
  // only barrier.
  expect(() =>
    friend.ask('cs.C2S_RaceBattleReport' as never, { id, race: RaceBattle.race } as never),
  ).toThrow('code 1004');
  await press(own.find('btnCheer')!);
  expect(RaceBattle.support_id).toBe(friend.player.id);
  expect(textOf('UICup/content/shelf/btnNext/nextPrice/nextNote')).toBe('你在给隔壁阿九加油');

  // The tournament's round ends while its page is open
  game.world.clock.set('2027-01-05T19:01');
  // No new sign-in this time: the open page has to notice the end of the round by itself, offer
  // the replay and take back the cheering.
  await game.until(() => find(`${match}/btnWatch`).active);
  expect(own.find('btnCheer')!.active).toBe(false);
  await press(`${match}/btnWatch`);
  await watchFight(game);
  // Nobody tells a spectator that he has lost
  expect(textsOf(find('UICardResult'))).toContain('看完了');
  await press('UICardResult/content/ways/btnBack');
  await pass(POPPED);
  expect(APP.BIZ.Focus?.Name).toBe('BIZRaceBattle_EightBattle');
});

test('the cup says how a final has ended, and when the next sign-up begins', async () => {
  const { RaceBattle, Role } = APP.DATA;
  await at('2027-01-05T20:10');
  RaceBattle.TryOpenRaceBattleUI();
  await game.until(() => APP.GUI.Search('UICup'));
  await pass(POPPED);
  APP.BIZ.Focus?.CloseBranch('BIZRaceBattle_FirstShowUI');
  // Builds a final by hand with the player on the first side, puts it in place of the current
  // race's matches and redraws the page. It returns the first text that begins with "你", the
  // sentence addressed to the player.
  const line = (win_num: number, match_win_num: number) => {
    const final = { id: 7, uid: Role.id, match_uid: 0, win_num, match_win_num, fv: 1, match_fv: 1 };
    RaceBattle.race_step_data[RaceBattle.race] = [final];
    (APP.BIZ.Focus as unknown as { Show(): void }).Show();
    return textsOf(find('UICup')).find((text) => /^你/.test(text));
  };
  // 0:0 is still undecided, 0:2 means the player has lost, and 2:0 means he has won the cup.
  expect([line(0, 0), line(0, 2), line(2, 0)]).toEqual([
    '你还在！今晚先别睡',
    '你可以回去睡了',
    '你醒到了最后！',
  ]);

  APP.BIZ.Active('BIZRaceBattle_Champion');
  // The page of the champion was opened the evening before and stays open over the new sign-in.
  // Its main button must change to the next sign-up without the page being opened again.
  await at('2027-01-06T04:01');
  const next = 'UICup/content/shelf/btnNext';
  expect(textOf(`${next}/label`)).toBe('去报名');
  await press(next);
  await game.until(() => APP.BIZ.Focus?.Name === 'BIZRaceBattle_SignUp');
});
