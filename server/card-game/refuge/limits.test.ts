/*
 * Describes the limits of the refuge's requests as a table for testLimits: how often something can
 * be done, what it costs, and which value a player must have reached first. The helpers above the
 * table put a player into a state or send a request, and several entries share them. An entry that
 * tests one condition first fulfils the others in prepare, so that a refusal can come only from
 * the condition in question. Numbers are mostly read from the game's tables, so the entries follow
 * when a table changes.
 */
import { DAY_START_HOUR, lastFightTime } from '../../../src/card-game/rules/arena-season.ts';
import { AREAS } from '../../../src/card-game/rules/patrol.ts';
import { teamFightsFor } from '../../../src/card-game/rules/ranks.ts';
import { BATH_SECONDS, SEATS } from '../../../src/card-game/rules/spring.ts';
import { FIRST_TOWER, TOWER_LIMITS, towerStages, victoryLimit } from '../../../src/card-game/rules/tower.ts';
import { EliteBossConfig, EliteConfig, PartsFactoryConfig } from '../../../src/card-game/tables/camp.ts';
import {
  TeamArenaDailyTaskRewardConfig,
  TeamArenaRankIntegrRewardConfig,
} from '../../../src/card-game/tables/draws.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import {
  DamageRewardTimesConfig,
  GirlInviteConfig,
  MemoryCopyConfig,
  MemoryStageConfig,
  ShelterStageConfig,
  TowerRaceConfig,
  TrainingRoomConfig,
  TrainingRoomStageConfig,
} from '../../../src/card-game/tables/modes.ts';
import { RailwayStageConfig } from '../../../src/card-game/tables/stages.ts';
import { settingOf } from '../../../src/config/legacy/system-config.ts';
import { dayStart } from '../../../src/core/time/calendar.ts';
import { cards } from '../belongings.ts';
import { cast, goldenCast } from '../cast.ts';
import { ENDLESS, type Limited, testLimits } from '../limits-testing.ts';
import { elites } from './elite.ts';
import { lodgersOnServer } from './lodgers.ts';

/**
 * Keeps the order of the cast, so the same slice names the same cards when a team is armed and
 * when a later request sends them.
 */
const ids = () => cast().map(({ ID }) => ID);

/**
 * Takes the player and a value, which is the shape that needs expects, so entries can pass it on
 * directly. The empty boxes mean that no floor's box has been opened.
 */
const climbTo = (me: Limited, lastsid: number) =>
  me.set('card tower', { towers: { 1: { lastsid, boxes: [] } } });

/** Fights for the next floor, or for one above it. */
const climb = (me: Limited, further: number) => {
  // Asks the server for the last floor each time, so repeated calls go up floor by floor. Index 0
  // of the floors above it is the next one, index 1 skips one. At the top nothing is left, and
  // reading ID fails.
  const { lastsid } = me.named('mainchapter.C2S_GetTowerInfo', {}).tower[0]!;
  const { ID } = towerStages(FIRST_TOWER).filter((stage) => stage.ID > lastsid)[further]!;
  return me.named('mainchapter.C2S_ChallengeTower', { difficult: FIRST_TOWER, sid: ID });
};

const elite = EliteConfig.rows();
/**
 * Cards 0 to 2 form team 1 and cards 3 to 5 team 2, so no card stands in both. The elite requests
 * send team_ids 1 and 2 and rely on this.
 */
const armElite = (me: Limited) => {
  me.team(TeamType.ELITECOPY_TEAM, 1, ...ids().slice(0, 3));
  me.team(TeamType.ELITECOPY_TEAM, 2, ...ids().slice(3, 6));
};
const fightEliteBoss = (me: Limited) =>
  me.named('mainchapter.C2S_EliteCopyBossChallenge', {
    sid: EliteBossConfig.rows()[0]!.ID,
    team_ids: [1, 2],
  });

/**
 * Three teams of one card each: the first card goes to team 1, the third to team 3. fightInArena
 * sends exactly these three ids.
 */
const armTeams = (me: Limited) => {
  for (const [i, id] of ids().slice(0, 3).entries()) me.team(TeamType.GROUP_ARENA_TEAM, i + 1, id);
};
const fightInArena = (me: Limited) => {
  // A challenge needs the uid of an opponent, so the list is fetched anew before each fight and
  // its first entry taken.
  const [first] = me.named('group_arena.C2S_GroupArenaRankFresh', {}).rank;
  const body = { uid: first!.uid, team_ids: [1, 2, 3], team_code: 0, is_ignore: true };
  return me.named('group_arena.C2S_GroupArenaChallenge', body);
};

/** The lodger in the player's own home. */
const lodgerOf = (me: Limited) => {
  // The reply isn't used. The lodger is taken from the server's own state instead, because
  // giveLife has to change that object and not the copy in a reply.
  me.named('refuge.C2S_InvasionInfo', {});
  return lodgersOnServer(me.player).findLast(({ host }) => host === me.player.id)!;
};
/**
 * A lefthp of 0 makes the lodger beaten, 1 is enough for one more strike, and 1e9 outlasts the
 * strikes of these tests.
 */
const giveLife = (me: Limited, lefthp: number) =>
  me.change(() => Object.assign(lodgerOf(me), { lefthp, totalhp: 1e9 }));
const strike = (me: Limited) =>
  me.named('cs.C2S_InfectionInvasionBattle', { id: lodgerOf(me).id, battletype: 1 });

const date = GirlInviteConfig.rows()[0]!;
/**
 * The first floor of the tower that has a box at all; floors without a BoxDrop are passed over.
 */
const boxFloor = towerStages(FIRST_TOWER).find(({ BoxDrop }) => BoxDrop)!.ID;
/**
 * Entries below use the first two Stages of this row, so the first golden card needs at least two
 * memories.
 */
const memory = () => MemoryCopyConfig.Get(goldenCast()[0]!.ID)!;

/**
 * The player must own the card: for a missing one, Object.assign gets undefined as its target and
 * throws.
 */
const love = (me: Limited, lovelevel: number) =>
  me.change(() => Object.assign(cards.of(me.player)[memory().ID]!, { lovelevel }));

testLimits(['refuge'], {
  'victories over a boss of the elite stages': {
    costs: ['stamina'],
    times: EliteBossConfig.rows()[0]!.MaxTimes,
    isDaily: true,
    // A last_sid of 999 puts the stage condition out of the way, which a later entry tests by
    // itself. Here only the number of victories should end the series.
    prepare(me) {
      armElite(me);
      me.change(() => Object.assign(elites.of(me.player), { last_sid: 999 }));
    },
    ask: fightEliteBoss,
  },

  'steps of a machine in the factory': {
    costs: ['stamina'],
    times: PartsFactoryConfig.Get(1)!.TotalStep,
    // One step per request, without isfast, so that the number of requests equals the number of
    // steps.
    ask: (me) => me.named('factory.C2S_RefugeMachining', { id: 1, num: 1, isfast: false }),
  },
  'the goods of a finished machine': {
    needs: [
      PartsFactoryConfig.Get(1)!.TotalStep,
      (me, steps) => me.set('card factory', { steps: { 1: steps } }),
    ],
    ask: (me) => me.named('factory.C2S_RefugeGetAward', { id: 1 }),
  },
  'a ware of the factory at half its price': {
    costs: ['diamond'],
    // The event list is replaced after the info request and holds just the event 9 that ask names.
    // Its status is empty, so ware 1 hasn't been bought yet.
    prepare(me) {
      me.named('factory.C2S_RefugeFactoryGetInfo', {});
      const overtime = me.world.clock.now() + 60;
      const halfshop = { items: [1, 2], status: [] };
      me.set('card factory', { events: [{ id: 9, type: 4, overtime, finish: false, halfshop }] });
    },
    // Has to be the same moment as overtime in prepare; change both together.
    until: (me) => me.world.clock.now() + 60,
    ask: (me) => me.named('factory.C2S_RefugeEvent', { id: 9, param: 1 }),
  },

  'strikes at lodgers': {
    times: 5,
    isDaily: true,
    // With a normal life the lodger might be beaten before the strikes are used up, and the
    // refusal would then have another cause.
    prepare: (me) => giveLife(me, 1e9),
    ask: strike,
  },
  'a lodger who has some life left': { needs: [1, giveLife], ask: strike },
  'a call to the neighbours, while the lodger is there': {
    needs: [1, giveLife],
    ask: (me) => me.named('cs.C2S_InfectionInvasionShare', { id: lodgerOf(me).id }),
    // A second call for a living lodger isn't refused, because callNeighbours just returns when it
    // was called before. Only a beaten lodger makes the server refuse.
    between: (me) => giveLife(me, 0),
  },
  'a reward for the damage of a day': {
    needs: [1000, (me, hurt) => me.set('card infection', { hurt })],
    // Mission 1 needs a damage of 1,000: 10 * 1 ** 1.5 is 10, times 100. This is the threshold in
    // needs.
    ask: (me) => me.named('cs.C2S_InfectionInvasionRankAward', { taskid: 1 }),
  },
  'a reward for so many rewards of a day': {
    needs: [
      DamageRewardTimesConfig.rows()[0]!.Times,
      (me, count) => me.set('card infection', { claimed: Array(count).fill(1) }),
    ],
    // The handler compares only the length of claimed with Times, so needs may fill the list with
    // the same id. Times also serves as the awardid here.
    ask: (me) =>
      me.named('cs.C2S_InfectionInvasionRankCountAward', {
        awardid: DamageRewardTimesConfig.rows()[0]!.Times,
      }),
  },

  "a card's memories": {
    times: 3,
    isDaily: true,
    ask: (me) =>
      me.named('mainchapter.C2S_GirlStageChallenge', { baseid: memory().ID, sid: memory().Stages[0]! }),
  },
  'a patrol area that is cleared': {
    ask: (me) => me.named('useract.C2S_ChallengePatrol', { areaid: AREAS[0]!.id }),
  },
  'stations of the railway': {
    times: RailwayStageConfig.rows().length,
    isDaily: true,
    // Each victory changes the current station, so it is read again before every request; a fixed
    // id would fit only once.
    ask(me) {
      const { cur_stage_id } = me.named('railway.C2S_RailwayInfo', {}).cur_stage_info;
      return me.named('railway.C2S_RailwayStage', { stage_id: cur_stage_id });
    },
  },
  'stages of the shelter': {
    costs: ['stamina'],
    times: settingOf('ShelterChallengeTimes'),
    isDaily: true,
    ask: (me) => me.named('useract.C2S_ShelterChallenge', { stageid: ShelterStageConfig.rows()[0]!.ID }),
  },
  'a chapter of the shelter': {
    needs: [
      ShelterStageConfig.rows().findLast(({ ChapterID }) => ChapterID === 1)!.ID,
      (me, last) => me.set('card shelter', { last }),
    ],
    // needs takes the last row of chapter 1, so the whole chapter has to be behind the player.
    ask: (me) => me.named('useract.C2S_ShelterGetChapterAward', { chapterid: 1 }),
  },
  'baths in the hot spring': {
    times: settingOf('DailyShowerNum'),
    isDaily: true,
    ask: (me) => me.named('girlrooms.C2S_GirlIntoHotSpring', { kids: [ids()[0]!], showeritemid: 0 }),
    // The same card bathes each time. Its bath has to end and be paid before the next request, or
    // that one would meet a bath still going on.
    between(me) {
      me.wait(BATH_SECONDS);
      me.named('girlrooms.C2S_HotSpringGetAward', {});
    },
  },
  'a story on a date': {
    needs: [
      date.Param1[0]!,
      (me, lovelevel) => me.change(() => Object.assign(cards.of(me.player)[date.GirlID]!, { lovelevel })),
    ],
    // The first story belongs to the first level in Param1, and needs sets the love of the very
    // card that the request names.
    ask: (me) =>
      me.named('girlrooms.C2S_HotSpringPlotGetAward', { baseid: date.GirlID, playid: date.PlayID[0]! }),
  },

  'fights in the arena of teams': { times: 5, isDaily: true, prepare: armTeams, ask: fightInArena },
  'more fights in the arena of teams': {
    costs: ['diamond'],
    times: teamFightsFor(0),
    isDaily: true,
    ask: (me, count) => me.named('group_arena.C2S_GroupArenaBuyCount', { count }),
  },
  'a reward for a score in the arena': {
    needs: [
      TeamArenaRankIntegrRewardConfig.Get(1)!.AchieventIegral,
      (me, score) => me.set('card arena', { score }),
    ],
    ask: (me) => me.named('group_arena.C2S_GroupArenaGetScoreReward', { sel_id: 1 }),
  },
  'a reward for victories in the arena': {
    needs: [TeamArenaDailyTaskRewardConfig.Get(2)!.Param, (me, wins) => me.set('card arena today', { wins })],
    // win_id is the key of the row from which needs reads Param, so the two 2s have to change
    // together.
    ask: (me) => me.named('group_arena.C2S_GroupArenaGetWinNumReward', { win_id: 2 }),
  },

  'floors of all towers': {
    // A Tuesday
    times: victoryLimit(2),
    isDaily: true,
    // climb reads the last floor anew, so each request is for the next floor and only the limit of
    // the day can stop it.
    ask: (me) => climb(me, 0),
  },
  'the box of a floor': {
    needs: [boxFloor, climbTo],
    ask: (me) => me.named('mainchapter.C2S_GetBoxAward', { difficult: FIRST_TOWER, sid: boxFloor }),
  },
  'sweeps of a tower': {
    costs: ['diamond'],
    times: TOWER_LIMITS.sweep,
    isDaily: true,
    needs: [towerStages(FIRST_TOWER)[0]!.ID, climbTo],
    ask: (me) => me.named('refuge.C2S_TowerSweep', { difficult: FIRST_TOWER }),
  },
  'more floors of a day': {
    costs: ['diamond'],
    times: TOWER_LIMITS.moreTimes,
    isDaily: true,
    ask: (me) => me.named('refuge.C2S_TowerMoreTimes', {}),
  },
  "the tower's pass": {
    costs: ['diamond'],
    ask: (me) => me.named('refuge.C2S_TowerBuyPass', { battleid: 1 }),
  },

  'lessons of a room': {
    costs: ['stamina'],
    times: TrainingRoomConfig.Get(3)!.TrainingTimes,
    isDaily: true,
    // Room 3 gives lessons on the weekday of these tests, unlike room 1, which a later entry
    // expects to be closed.
    ask: (me) => me.named('mainchapter.C2S_TrainingRoomChallenge', { id: 3, sid: 10 }),
  },
  'all lessons of a day at once': {
    costs: ['stamina'],
    isDaily: true,
    prepare: (me) => me.named('mainchapter.C2S_TrainingRoomChallenge', { id: 3, sid: 10 }),
    ask: (me) => me.named('mainchapter.C2S_TrainingRoomFastChallenge', { id: 0, sid: 0 }),
  },
  'the next of the elite stages': {
    costs: ['stamina'],
    times: ENDLESS,
    prepare: armElite,
    needs: [
      elite[0]!.ID,
      (me, last_sid) => me.change(() => Object.assign(elites.of(me.player), { last_sid })),
    ],
    // The request is for the second elite stage, and needs sets the first one as the last stage
    // won.
    ask: (me) => me.named('mainchapter.C2S_EliteCopyChallenge', { sid: elite[1]!.ID, team_ids: [1, 2] }),
  },
  'a boss of the elite stages': {
    costs: ['stamina'],
    times: ENDLESS,
    prepare: armElite,
    needs: [
      EliteBossConfig.rows()[0]!.OpenParam1,
      (me, last_sid) => me.change(() => Object.assign(elites.of(me.player), { last_sid })),
    ],
    ask: fightEliteBoss,
  },
  'a machine that comes with a level': {
    costs: ['stamina'],
    times: ENDLESS,
    // Level 30 is written into the table row itself, so that needs has a known threshold. Machine
    // 1 counts as passed, which leaves the level as the only open condition.
    prepare(me) {
      me.set('card factory', { passed: [1] });
      Object.assign(PartsFactoryConfig.Get(2)!, { OpenParam1: [30] });
    },
    needs: [30, (me, level) => me.reachCardLevel(level)],
    ask: (me) => me.named('factory.C2S_RefugeMachining', { id: 2, num: 1, isfast: false }),
  },
  'a machine after the one before it': {
    costs: ['stamina'],
    times: ENDLESS,
    needs: [1, (me, passed) => me.set('card factory', { passed: [passed] })],
    ask: (me) => me.named('factory.C2S_RefugeMachining', { id: 2, num: 1, isfast: false }),
  },
  'many steps of a machine at once': {
    costs: ['stamina'],
    times: ENDLESS,
    needs: [1, (me, passed) => me.set('card factory', { passed: [passed] })],
    // Machine 1 itself has to be in passed for several steps at once, whereas single steps above
    // need no such state.
    ask: (me) => me.named('factory.C2S_RefugeMachining', { id: 1, num: 5, isfast: true }),
  },
  "a lodger's box": {
    times: 0,
    // A lodger who is still alive has no open box: isBeaten is false, so the server refuses from
    // the first request on.
    ask: (me) => me.named('cs.C2S_InfectionInvasionGetAward', { id: lodgerOf(me).id }),
  },
  'a memory that a card has at a level of love': {
    times: ENDLESS,
    // The first memory is already done, so only the level of love decides about the second.
    prepare: (me) => me.set('card memories', { 0: memory().Stages[0]! }),
    needs: [MemoryStageConfig.Get(memory().Stages[1]!)!.Param1[0]!, love],
    ask: (me) =>
      me.named('mainchapter.C2S_GirlStageChallenge', { baseid: memory().ID, sid: memory().Stages[1]! }),
  },
  'a memory after the one before it': {
    times: ENDLESS,
    // The other way round from the entry before: love is high enough, and the memory before it
    // decides.
    prepare: (me) => love(me, 9),
    needs: [memory().Stages[0]!, (me, sid) => me.set('card memories', { 0: sid })],
    ask: (me) =>
      me.named('mainchapter.C2S_GirlStageChallenge', { baseid: memory().ID, sid: memory().Stages[1]! }),
  },
  'a memory without a fight': {
    times: ENDLESS,
    needs: [memory().Stages[0]!, (me, sid) => me.set('card memories', { 0: sid })],
    ask: (me) =>
      me.named('mainchapter.C2S_GirlStageFastChallenge', {
        baseid: memory().ID,
        sid: memory().Stages[0]!,
        num: 1,
      }),
  },
  'a patrol area that comes with a level': {
    times: ENDLESS,
    // AREAS counts from 0, so AREAS[1] is the area with id 2 that ask names. Area 1 is already
    // free, which leaves level 30 as the only condition.
    prepare(me) {
      me.set('card patrol', { free: [1] });
      Object.assign(AREAS[1]!, { level: 30 });
    },
    needs: [30, (me, level) => me.reachCardLevel(level)],
    ask: (me) => me.named('useract.C2S_ChallengePatrol', { areaid: 2 }),
  },
  'a patrol area behind another': {
    times: ENDLESS,
    needs: [1, (me, free) => me.set('card patrol', { free: [free] })],
    ask: (me) => me.named('useract.C2S_ChallengePatrol', { areaid: 2 }),
  },
  'a walk through a patrol area': {
    times: ENDLESS,
    needs: [1, (me, free) => me.set('card patrol', { free: [free] })],
    // uid is the ID of a card here, not of a player.
    ask: (me) => me.named('useract.C2S_OccuPatrol', { areaid: 1, uid: ids()[0]! }),
  },
  'the end of such a walk': {
    times: ENDLESS,
    // The walk has to begin before the wait does, since needs measures patrolTime from me.since.
    prepare(me) {
      me.set('card patrol', { free: [1] });
      me.named('useract.C2S_OccuPatrol', { areaid: 1, uid: ids()[0]! });
    },
    needs: [AREAS[0]!.patrolTime, (me, seconds) => me.waitUntil(me.since + seconds)],
    ask: (me) => me.named('useract.C2S_DrawPatrol', { areaid: 1 }),
  },
  'a station of the railway': {
    times: ENDLESS,
    needs: [3, (me, won) => me.set('card railway', { won })],
    // Index 3 is the fourth station, so three must be won before it.
    ask: (me) => me.named('railway.C2S_RailwayStage', { stage_id: RailwayStageConfig.rows()[3]!.StageID }),
  },
  'a stage of the shelter': {
    costs: ['stamina'],
    times: ENDLESS,
    needs: [ShelterStageConfig.rows()[0]!.ID, (me, last) => me.set('card shelter', { last })],
    ask: (me) => me.named('useract.C2S_ShelterChallenge', { stageid: ShelterStageConfig.rows()[1]!.ID }),
  },
  'the end of a bath': {
    times: ENDLESS,
    prepare: (me) => me.named('girlrooms.C2S_GirlIntoHotSpring', { kids: [ids()[0]!], showeritemid: 0 }),
    needs: [BATH_SECONDS, (me, seconds) => me.waitUntil(me.since + seconds)],
    ask: (me) => me.named('girlrooms.C2S_HotSpringGetAward', {}),
  },
  'the end of a season of the arena': {
    times: ENDLESS,
    prepare: armTeams,
    // Fights are possible up to and including that second
    until: (me) => 1 + lastFightTime(dayStart(me.since, DAY_START_HOUR)),
    ask: fightInArena,
  },
  'a tower that comes with a level': {
    times: ENDLESS,
    prepare: () => Object.assign(TowerRaceConfig.Get(FIRST_TOWER)!, { OpenParam1: [30] }),
    needs: [30, (me, level) => me.reachCardLevel(level)],
    ask: (me) => climb(me, 0),
  },
  'more floors of a day at the top of all towers': {
    times: 0,
    // Puts the player on the last floor of every tower in the table. With no floor left to climb,
    // buying more of them is refused.
    prepare: (me) =>
      me.set('card tower', {
        towers: Object.fromEntries(
          TowerRaceConfig.rows().map(({ ID }) => [ID, { lastsid: towerStages(ID).at(-1)!.ID, boxes: [] }]),
        ),
      }),
    ask: (me) => me.named('refuge.C2S_TowerMoreTimes', {}),
  },
  'a floor above the next one': { times: 0, ask: (me) => climb(me, 1) },
  'a room on its days of the week': {
    // A Tuesday
    times: 0,
    ask: (me) => me.named('mainchapter.C2S_TrainingRoomChallenge', { id: 1, sid: 10 }),
  },
  'a lesson after the one before it': {
    costs: ['stamina'],
    times: ENDLESS,
    needs: [10, (me, sid) => me.set('card training', { 3: sid })],
    // Lesson 20 follows lesson 10 in room 3, so needs sets 10 as the last one done.
    ask: (me) => me.named('mainchapter.C2S_TrainingRoomChallenge', { id: 3, sid: 20 }),
  },
  'a lesson that comes with a level': {
    costs: ['stamina'],
    times: ENDLESS,
    // Lesson 10 is set as done, so that only the level of 30, written into the row of lesson 20,
    // can hold the player back.
    prepare(me) {
      me.named('mainchapter.C2S_TrainingRoomGetInfo', {});
      me.set('card training', { 3: 10 });
      Object.assign(TrainingRoomStageConfig.Get(3, 20)!, { OpenParam1: [30] });
    },
    needs: [30, (me, level) => me.reachCardLevel(level)],
    ask: (me) => me.named('mainchapter.C2S_TrainingRoomChallenge', { id: 3, sid: 20 }),
  },
  'more cards than fit into the hot spring': {
    times: 0,
    // One card more than there are seats, as long as the cast is that large; with fewer cards the
    // slice would be shorter and might fit.
    ask: (me) =>
      me.named('girlrooms.C2S_GirlIntoHotSpring', { kids: ids().slice(0, SEATS + 1), showeritemid: 0 }),
  },
});
