/*
 * Compares the records of a client that keeps running with those it has after signing in anew. The
 * deeds are run by time of day and in the order written, because later ones read what earlier ones
 * have loaded; the records are then reduced to plain data and compared. One test lets a period end
 * after the deeds, another loses replies and restores the link during them. The last test keeps a
 * list of ranks open past midnight.
 */
import { isDeepStrictEqual } from 'node:util';
import { expect, test, vi } from 'vitest';
import { elites } from '../../server/card-game/refuge/elite.ts';
import { teamOf } from '../../server/card-game/teams.ts';
import type { TileRun } from '../../src/card-game/data/modes/tile-run.ts';
import { APP, type CardRecords } from '../../src/card-game/ground/app.ts';
import { askWithRetry, C2S } from '../../src/card-game/ground/requests.ts';
import { EliteBossConfig, EliteConfig } from '../../src/card-game/tables/camp.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { ActivityType } from '../../src/card-game/tables/enums/modes.ts';
import { MemoryCopyConfig, TrainingRoomConfig } from '../../src/card-game/tables/modes.ts';
import { decode } from '../../src/card-game/wire/messages.ts';
import { DAY } from '../../src/core/time/calendar.ts';
import { pass } from '../../src/engine/testing.ts';
import { closeMainLayer } from '../../src/net/feedback.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { WAITS } from '../../src/net/socket/link-state.ts';
import { find } from '../game/on-screen.ts';
import { CardGame, openCards } from './card-game.ts';

/**
 * A deed gives its caller nothing to wait for, so the tests let some time pass after each one.
 */
type Deed = (data: CardRecords) => void;

const ignore = () => {};
/** The nearest tile of a map. */
const nearest = (run: TileRun): number => [...run.paths().keys()][0]!;

/** Uses up what is limited, and loads what only some screens show: by the time of a Tuesday. */
const DEEDS: Record<string, readonly Deed[]> = {
  '08:30': [
    ({ CampExam }) => CampExam.SyncSever(),
    ({ CampExam }) => CampExam.AnswerQuestion(1, 1, ignore),
    ({ RaceBattle }) =>
      askWithRetry(C2S('cs.RaceBattleSignup'), { confirm: true }, () => RaceBattle.RaceBattleGetRace()),
  ],
  '12:30': [
    ({ CampBoss }) =>
      askWithRetry(C2S('campboss.CampBossChallenge'), { teamID: 1 }, () => CampBoss.SyncEnterInfo()),
    ({ Campsite }) => askWithRetry(C2S('camp.SendRedBag'), {}, () => Campsite.GetRedBags()),
  ],
  '22:05': [
    ({ Activity }) => Activity.TryShowCacheEndMsg(ActivityType.CampBoss),
    ({ ZombieRunaway }) => ZombieRunaway.GetZombieRunawayData(),
    ({ ZombieRunaway }) => ZombieRunaway.Support(1, 1),
    ({ RaceBattle }) => RaceBattle.RaceBattleMVP(),
    ({ MagicCube }) => MagicCube.ChallengeStage(Number(Object.keys(MagicCube.GetOpenMap())[0])),
    ({ LimitCopy }) => void LimitCopy.GetOpenStatus(),
    ({ LimitCopy }) => LimitCopy.AsyncStagesFromServer(),
    ({ LimitCopy }) => LimitCopy.GetTasksFromServer(),
    ({ LimitCopy }) => LimitCopy.Fight(LimitCopy.GetLimitCopyConfig(1)!.Stages[0]!, 1, 1, true, ignore),
    ({ GirlTrial }) => GirlTrial.SetCacheMapID(1),
    ({ GirlTrial }) => GirlTrial.GetSelectMapInfo(1),
    ({ GirlTrial }) => GirlTrial.CharacterMove(nearest(GirlTrial)),
    ({ CoopInvitation }) => CoopInvitation.SetGirl(CoopInvitation.partners()[0]!.id),
    ({ CoopInvitation }) => CoopInvitation.GetMapInfo(1),
    ({ CoopInvitation }) => CoopInvitation.CharacterMove(nearest(CoopInvitation)),
    ({ TimeTop }) => TimeTop.SyncMapInfo(1),
    ({ TimeTop }) => TimeTop.CharacterBattle(TimeTop.nextTile()!.UniqueID),
    ({ TimeTop }) => TimeTop.SyncCardInfo(),
    ({ DailyResources }) => {
      // Takes the first room that is open to the player instead of a fixed ID. If no room were
      // open, the next line would throw.
      const room = TrainingRoomConfig.rows().find(({ ID }) => APP.Helper.ConditionHelper.IsStageOpen(ID))!;
      DailyResources.Challenge(room.ID, room.Stages[0]!, ignore);
    },
    ({ DailyResources }) => DailyResources.FastChallenge(),
    ({ Tower }) => Tower.Challenge(Tower.stageNow[1]!, ignore),
    ({ GirlMember }) => GirlMember.ChallengeStage(101, ignore),
    ({ TeamArena }) => TeamArena.GetArenaRankEnemyInfo(),
    ({ TeamArena }) => TeamArena.GetEnemyLineUpServer(TeamArena.enemyRank[0]!.uid),
    ({ TeamArena }) =>
      TeamArena.ChallengeEnemy(TeamArena.enemyRank[0]!.uid, [1, 2, 3], TeamArena.team_code, true),
    ({ Elite }) => Elite.SetData(),
    ({ Elite }) => Elite.BossChallenge(EliteBossConfig.rows()[0]!.ID, [1, 2]),
    ({ Auction }) => Auction.Buy(Auction.lots[0]!, ignore),
    ({ NewCommonBattleData: train }) => train.GetKnightsData(),
    ({ NewCommonBattleData: train }) => train.GetSupportData(),
    ({ NewCommonBattleData: train }) =>
      train.Fight(train.BaseData!.cur_stage_info!.cur_stage_id, () => train.GetData()),
    ({ SanctuaryInvade }) => SanctuaryInvade.FightBoss(SanctuaryInvade.bosses[0]!.id, 1, ignore),
    ({ SanctuaryInvade }) => SanctuaryInvade.GetRanks(1),
    ({ HotSpringMemories, CardBag }) =>
      HotSpringMemories.SelectGirl(MemoryCopyConfig.rows().find(({ ID }) => CardBag.Get(ID))!.ID),
    ({ HotSpringMemories }) => {
      HotSpringMemories.CurSelectedGirlID = 0;
    },
    ({ HotSpring, CardBag }) => HotSpring.StartShower([CardBag.Array[0]!.id]),
    ({ Abysm }) => Abysm.AbysmAttack(1, 111, () => Abysm.AbysmAllNeedData()),
    ({ Abysm }) => Abysm.GetAbysmRankData(),
  ],
};

/** Records that the deeds must have changed. */
const WITH_PERIODS: (keyof CardRecords)[] = [
  ...(['Abysm', 'Auction', 'CampBoss', 'CampExam', 'Campsite', 'CoopInvitation'] as const),
  ...(['DailyResources', 'Elite'] as const),
  ...(['GirlMember', 'GirlTrial', 'HotSpring', 'LimitCopy', 'MagicCube', 'NewCommonBattleData'] as const),
  ...(['RaceBattle', 'SanctuaryInvade', 'TeamArena', 'TimeTop', 'Tower', 'ZombieRunaway'] as const),
];

/** The data in a value: without functions, and without references from a part to its whole. */
function dataOf(value: unknown, above: readonly unknown[] = []): unknown {
  // Null has to be caught here: its typeof is 'object', and Object.entries would throw on it.
  if (typeof value !== 'object' || value === null) return value;
  // Only the objects on the way down to this one count. A loop ends in '…', so that a = { b: { a }
  // } becomes { b: { a: '…' } }, while an object that is found twice side by side is written out
  // both times.
  if (above.includes(value)) return '…';
  // A Map has to be spread, because Object.entries finds nothing in it and differences between two
  // maps would go unnoticed. An array becomes an object with its indices as keys: [5, 6] turns
  // into { 0: 5, 1: 6 }.
  const [below, path] = [value instanceof Map ? [...value] : Object.entries(value), [...above, value]];
  // Dropping undefined makes a key that was never set equal to one that was set to undefined.
  // isDeepStrictEqual would tell these apart.
  const data = below.filter(([, each]) => typeof each !== 'function' && each !== undefined);
  return Object.fromEntries(data.map(([key, each]) => [key, dataOf(each, path)]));
}

/** Data of all records that exist only in the card game, by name. `live` lists the others. */
const recordsBesides = (live: readonly string[]) =>
  Object.fromEntries(
    Object.entries(APP.DATA)
      // The client's own notes in the chat have the time of its start
      .filter(([name]) => !live.includes(name) && name !== 'ChatContent')
      .map(([name, record]) => [name, dataOf(record)]),
  );

/** Starts with teams for all modes. `live` lists the records that the live game has, too. */
async function start() {
  // The order matters: the names of the live records are read before openCards. Read after it,
  // they would include the card game's own records, and nothing would be left to compare.
  const game = await CardGame.start({ past: 'grown' });
  closeMainLayer();
  const live = Object.keys(APP.DATA);
  await openCards(game);
  // Edits the server's state directly. Both types of team get teams 1 to 3 with one card each,
  // taken from the bag in order: the second card becomes the first member of team 2.
  game.world.act(() => {
    elites.of(game.player).last_sid = EliteConfig.rows().at(-1)!.ID;
    for (const type of [TeamType.ELITECOPY_TEAM, TeamType.GROUP_ARENA_TEAM])
      for (const [i, { id }] of APP.DATA.CardBag.Array.slice(0, 3).entries())
        teamOf(game.player, type, i + 1).baseids[0] = id;
  });
  await keepAlive();
  // Fights and rewards aren't shown: the new data would wait for them
  APP.BIZ.Focus?.CloseAllAddtive();
  // Both spies return null instead of calling through, so no deed can open anything by these two
  // methods until recordsAfterSignIn restores them.
  const opening = [vi.spyOn(APP.BIZ, 'Active'), vi.spyOn(APP.BIZ, 'Achieve')];
  for (const spy of opening) spy.mockReturnValue(null);
  return {
    game,
    // Each call builds a new copy, so a result that was kept doesn't change along with the
    // records.
    records: () => recordsBesides(live),
    // Can only come last in a test: it ends the mocking of the screens and opens the cards again,
    // which loads the same records anew. Whatever it is compared with has to be read before.
    async recordsAfterSignIn() {
      for (const spy of opening) spy.mockRestore();
      closeMainLayer();
      await openCards(game);
      await pass(1);
      return recordsBesides(live);
    },
  };
}

/**
 * Exchanges one message with the server and leaves a second for the reply. The tests call it after
 * each change of the clock and before they read a record, so that the client has been in touch
 * with the server at the new time.
 */
async function keepAlive(): Promise<void> {
  GameSocket.Ins.sendKeepAlive();
  await pass(1);
}

test.each([
  ['day', 1],
  ['week', 7],
  ['two-week period', 14],
  ['season', 28],
])('after a %s, all records are the same as after a new sign-in', async (_, days) => {
  const { game, records, recordsAfterSignIn } = await start();
  // Collects names over all times of the day, since a record may be changed at only one of them.
  const changed = new Set<string>();
  // The times are in ascending order in DEEDS, and Object.entries keeps that order, so the clock
  // is never set back.
  for (const [time, deeds] of Object.entries(DEEDS)) {
    game.world.clock.set(`2027-01-05T${time}`);
    await keepAlive();
    // Read after the keep-alive, so that what the new time alone changes isn't credited to the
    // deeds.
    const before = records();
    for (const deed of deeds) {
      deed(APP.DATA);
      // Leaves time for the reply that the next deed may need: TimeTop.nextTile(), for example, is
      // read after SyncMapInfo was called.
      await pass(0.1);
    }
    for (const [name, data] of Object.entries(records()))
      if (!isDeepStrictEqual(data, before[name])) changed.add(name);
  }
  // Without this check the comparison below could pass for records that no deed has touched. Other
  // records may have changed, too: arrayContaining only asks for those listed.
  expect([...changed]).toEqual(expect.arrayContaining(WITH_PERIODS));

  // The clock stands shortly after 22:05 on Tuesday, 5 January. One day leads to Wednesday
  // evening, 7 and 14 days to a Tuesday again, and 28 days to 2 February.
  game.world.clock.skip(days * DAY);
  await keepAlive();
  const now = records();
  expect(now).toEqual(await recordsAfterSignIn());
});

test('after lost replies, all records are the same as after a new sign-in', async () => {
  const { game, records, recordsAfterSignIn } = await start();
  // As during a fight: later deeds need the data that earlier ones have loaded
  const waiting = vi.spyOn(APP.DATA.Gains, 'Add').mockReturnValue();
  // Runs the callbacks that the mocked Gains.Add has held back. splice(0) empties the list of
  // calls while it hands them over, so each callback runs once, and those added meanwhile wait for
  // the next round.
  const showAll = async () => {
    for (const [show] of waiting.mock.calls.splice(0)) show();
    await pass(1);
  };
  // Screens load data again by themselves
  const isRepeated = () => 'serial' in decode(game.sent.at(-1)!.body);
  for (const [time, deeds] of Object.entries(DEEDS)) {
    game.world.clock.set(`2027-01-05T${time}`);
    await keepAlive();
    // Shows what the deeds of the previous time have gained before the next ones start.
    await showAll();
    for (const deed of deeds) {
      // A getter, so that the question is asked anew whenever the game reads the property: the
      // reply is lost only if the message sent last has a `serial`.
      Object.defineProperty(game, 'losesReplies', { get: isRepeated, configurable: true });
      deed(APP.DATA);
      await pass(0.1);
      // The property stays configurable, as redefining it without that attribute keeps the old
      // value. Otherwise the next deed couldn't put the getter back.
      Object.defineProperty(game, 'losesReplies', { value: false });
      game.loseLink();
      game.connect();
      await pass(0.5);
      // Hands the socket the whole wait for logins in one update instead of letting that time
      // pass.
      GameSocket.Ins.update(WAITS.logins);
    }
  }
  await showAll();
  // The announcements of found bosses end with a fight against one
  const now = { ...records(), SanctuaryInvade: null };
  expect(now).toEqual({ ...(await recordsAfterSignIn()), SanctuaryInvade: null });
});

test.each([
  ['BIZInvadeRank', ignore],
  ['BIZAbysmRank', () => APP.DATA.Abysm.GetAbysmRankData()],
] as const)('%s still lists players when a day ends', async (name, load) => {
  const { world } = await CardGame.start({ past: 'grown' });
  load();
  APP.BIZ.Additive(name);
  await pass(1);
  // Both screens are looked up by the same node, which is active while there are no players to
  // list.
  const isEmpty = () => find('UIAbysmRank/content/guest').active;
  // Checked before midnight as well, so that a failure below points to the change of day.
  expect(isEmpty()).toBe(false);
  world.clock.set('2027-01-06T00:01');
  await keepAlive();
  expect(isEmpty()).toBe(false);
});
