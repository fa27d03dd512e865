/*
 * Lists the limits of the game modes as cases for `testLimits`: rewards that can be taken a set
 * number of times, prices, conditions and opening hours. A case brings the player into a state, by
 * waiting, by real requests or by writing stored state directly, and then names the request whose
 * limit is tested. Rows are looked up in the tables by their properties, so most cases follow
 * changes of content. Tile cases pass their target from `prepare` to `ask` through the shared
 * object `where`.
 */
import { item } from '../../../content/card-game/tables/ids.ts';
import { CoopMapConfig, CoopTaskConfig } from '../../../src/card-game/tables/camp.ts';
import { TileMainType as Tile } from '../../../src/card-game/tables/enums/modes.ts';
import {
  LimitCopyConfig,
  LimitCopyStageConfig,
  LimitTaskConfig,
  MagicCubeLevelConfig,
  MagicCubeRewardConfig,
  TimeTopOpenConfig,
} from '../../../src/card-game/tables/modes.ts';
import { ShopItemConfig } from '../../../src/card-game/tables/shops.ts';
import { SystemConfig } from '../../../src/config/legacy/system-config.ts';
import { HOUR } from '../../world/clock.ts';
import { goldenCast } from '../cast.ts';
import { ENDLESS, type Limited, testLimits } from '../limits-testing.ts';
import { outings } from './coop.ts';

/** Waits until the next time of this hour. */
const waitFor = (me: Limited, hour: number) => {
  const { clock } = me.world;
  const today = clock.midnight() + hour * HOUR;
  // If the hour has come or passed today, the wait goes on to tomorrow: at 14:00, hour 13 means
  // 13:00 of the next day. Hours may have fractions, so 18.5 is 18:30.
  me.waitUntil(today > clock.now() ? today : today + 24 * HOUR);
};

/** Puts the player on the first tile of a kind on a map. */
function standOn(me: Limited, kind: Tile, map_id = 1, minor?: number): { map_id: number; unique_id: number } {
  // The request comes before `set`, so that the position written below is the one that stays.
  me.named('coopinvitation.C2S_CoopInvitationInfo', { map_id: 1 });
  const { UniqueID } = CoopMapConfig.rows().find(
    ({ MapID, TileMainType, TileMinType }) =>
      MapID === map_id && TileMainType === kind && (!minor || TileMinType === minor),
  )!;
  // Empty `states` mean that nothing on the map has been fought or opened yet.
  const walks = { [map_id]: { at: UniqueID, states: {} } };
  me.set('card tiles coopinvitation.C2S_CoopInvitation', { map: map_id, walks });
  return { map_id, unique_id: UniqueID };
}
/**
 * Changed in place with `Object.assign`, because the `ask` functions hold on to this very object.
 * Each case that uses it must fill it in its own `prepare`, or it would get the tile of an earlier
 * case.
 */
const where = { map_id: 0, unique_id: 0 };

const copyStage = LimitCopyStageConfig.Get(LimitCopyConfig.Get(1, 1)!.Stages[0]!, 1)!;
/** A task that counts fights. */
const task = LimitTaskConfig.rows().find(({ Type }) => Type === 2)!;
const cookieWare = ShopItemConfig.rows().find(({ CostItem }) => CostItem[0] === item.cookie)!;
const cube = MagicCubeLevelConfig.rows()[0]!;
const cubeBox = MagicCubeRewardConfig.rows()[0]!;
/**
 * The first level that has another level as its condition; `PreDegree` is that level's id.
 */
const hardCube = MagicCubeLevelConfig.rows().find(({ PreDegree }) => PreDegree)!;
const winCube = (me: Limited) => {
  me.named('magic_cube.C2S_MagicCubeInfo', {});
  me.set('card cube', { levels: cubeLevels(1) });
};
const levelAt = (levelid: number, status: number) => ({
  ...{ levelid, status, help_cnt: 0, last_time: 0, cur_help_npc: [] },
});
/**
 * Without ids, all levels of the table get the status; with ids, the result holds just those.
 */
const cubeLevels = (status: number, ...ids: number[]) =>
  Object.fromEntries(
    (ids.length ? ids : MagicCubeLevelConfig.rows().map(({ LevelID }) => LevelID)).map((id) => [
      id,
      levelAt(id, status),
    ]),
  );
const chosen = { key: cubeBox.ID, value: cubeBox.OptionalItems[0] ?? 0 };

// `ask` makes the request and may use the number of the attempt. `needs` pairs the required amount
// with a function that gives the player some amount, so that the same request can be tried with
// less than enough.
testLimits(['modes'], {
  'a fight on a tile': {
    prepare: (me) => Object.assign(where, standOn(me, Tile.Enemy)),
    ask: (me) => me.named('coopinvitation.C2S_CoopInvitationBattle', where),
  },
  'a box on a tile': {
    prepare: (me) => Object.assign(where, standOn(me, Tile.Reward)),
    ask: (me) => me.named('coopinvitation.C2S_CoopInvitationGetAwards', where),
  },
  'a partner for an outing': {
    // Each attempt names another card, so a refusal shows that the partner can't be changed, not
    // merely that the same card was sent twice.
    ask: (me, nth) =>
      me.named('coopinvitation.C2S_SetCoopInvitationKnight', { knightid: goldenCast()[nth]!.ID }),
  },
  'the tasks of an outing': {
    needs: [3, (me, wins) => me.change(() => Object.assign(outings.of(me.player), { counts: [wins, 2, 1] }))],
    // Boxes and finished maps are preset to 2 and 1, the base targets in `coop.ts`, which leaves
    // victories alone to decide: 3 are needed.
    ask: (me) =>
      me.named('coopinvitation.C2S_GetCoopInvitationTaskAward', { cubeid: CoopTaskConfig.rows()[0]!.CubeID }),
  },
  'the pass of an outing': {
    costs: ['payTicket'],
    ask: (me) => me.named('recharge.C2S_TicketBuyItem', { itemid: 8 }),
  },

  'a reward of the cube': {
    needs: [
      1,
      (me, status) => me.set('card cube', { levels: { [cube.LevelID]: levelAt(cube.LevelID, status) } }),
    ],
    ask: (me) => me.named('magic_cube.C2S_GetMagicLevelAward', { levelid: cube.LevelID }),
  },
  'a box of the cube': {
    prepare: winCube,
    ask: (me) => me.named('magic_cube.C2S_GetMagicBoxAward', { boxs: [chosen] }),
  },
  'the same box of the cube twice in one request': {
    times: 0,
    prepare: winCube,
    // The box could be taken by itself, but a request that names it twice must not succeed at all.
    ask: (me) => me.named('magic_cube.C2S_GetMagicBoxAward', { boxs: [chosen, chosen] }),
  },

  'cheers for a run': {
    times: 5,
    prepare: (me) => waitFor(me, 13),
    ask: (me) => me.named('useract.C2S_ZombieRunawaySupport', { index: 1, count: 1 }),
  },
  'a sign-up for a tournament': {
    prepare: (me) => waitFor(me, 5),
    ask: (me) => me.named('cs.C2S_RaceBattleSignup', { confirm: true }),
  },
  'a favourite in a match': {
    prepare: (me) => waitFor(me, 18.5),
    ask(me, nth) {
      const { members } = me.named('cs.C2S_RaceBattlePreMatchMember', {});
      // A different member each time, so that the limit is on favourites in total and not on one
      // member.
      return me.named('cs.C2S_RaceBattleSupport', { uid: members[nth]!.uid });
    },
  },

  'victories on a stage that is open for a week': {
    costs: ['stamina'],
    times: copyStage.MaxTimes,
    isDaily: true,
    ask: (me) =>
      me.named('cs.C2S_NewGirlChallengePve', {
        ...{ stage: copyStage.ID, difficulty: 1, count: 1, ischallenge: true },
      }),
  },
  'a task of such a week': {
    needs: [task.Value1, (me, fights) => me.set('card limited copy', { fights })],
    // `Value1` is the target of a task that counts fights, so writing `fights` alone is enough to
    // finish it.
    ask: (me) => me.named('cs.C2S_NewGirlPVEGetTaskAward', { taskid: task.TaskID }),
  },
  'a ware for cookies': {
    costs: ['cookie'],
    times: cookieWare.BuyCountLimit,
    ask: (me) => me.named('cs.C2S_NewGirlPVEShopBuyItems', { id: cookieWare.ID, count: 1 }),
  },
  'a later map of an outing': {
    times: ENDLESS,
    // The amount in `needs` doubles as the number of a finished map: 1 puts map 1 on the list,
    // which map 2 asks for, while 0 names no such map.
    prepare: (me) => me.named('coopinvitation.C2S_CoopInvitationInfo', { map_id: 1 }),
    needs: [1, (me, passed) => me.set('card tiles coopinvitation.C2S_CoopInvitation', { passed: [passed] })],
    ask: (me) => me.named('coopinvitation.C2S_CoopInvitationInfo', { map_id: 2 }),
  },
  'a later map of a trial': {
    times: ENDLESS,
    prepare: (me) => me.named('girltrial.C2S_GirlTrialInfo', { map_id: 1 }),
    needs: [1, (me, passed) => me.set('card tiles girltrial.C2S_GirlTrial', { passed: [passed] })],
    ask: (me) => me.named('girltrial.C2S_GirlTrialInfo', { map_id: 2 }),
  },
  'a later map of the maze': {
    times: ENDLESS,
    prepare: (me) => me.named('toptime.C2S_TopTimeInfo', { map_id: 1 }),
    needs: [1, (me, passed) => me.set('card tiles toptime.C2S_TopTime', { passed: [passed] })],
    ask: (me) => me.named('toptime.C2S_TopTimeInfo', { map_id: 2 }),
  },
  'a map with a condition of its own': {
    times: ENDLESS,
    // The condition is written into the table, not into the player, and this case doesn't put the
    // old value back. Keep that in mind when adding cases that open this map.
    prepare: () => Object.assign(TimeTopOpenConfig.Get(1)!, { Param1: [30] }),
    needs: [30, (me, level) => me.reachCardLevel(level)],
    ask: (me) => me.named('toptime.C2S_TopTimeInfo', { map_id: 1 }),
  },
  'a tile behind an enemy': {
    times: 0,
    prepare(me) {
      // The first call only serves to find the enemy's tile. The second must come after it,
      // because the last call decides where the player stands.
      const { unique_id } = standOn(me, Tile.Enemy);
      standOn(me, Tile.Destination);
      Object.assign(where, { map_id: 1, unique_id });
    },
    ask: (me) => me.named('coopinvitation.C2S_CoopInvitationMove', where),
  },
  'rewards of a level of the pass': {
    needs: [2, (me, count) => me.set('card coop', { claimed: Array(count).fill(0) })],
    // The level of the pass is the length of `claimed`, so the zeros in it don't matter: two
    // entries open level 2.
    ask: (me) =>
      me.named('coopinvitation.C2S_GetCoopInvitationBattlePassAward', { level: 2, id: 0, allget: false }),
  },
  'a box of the cube before all of its levels are won': {
    prepare: winCube,
    needs: [
      1,
      (me, status) =>
        me.set('card cube', { levels: { ...cubeLevels(1), ...cubeLevels(status, cube.LevelID) } }),
    ],
    // In `needs`, the later spread replaces one level of the full set. With status 0, that single
    // level is enough to keep the box closed.
    ask: (me) => me.named('magic_cube.C2S_GetMagicBoxAward', { boxs: [chosen] }),
  },
  'a harder level of the cube': {
    times: ENDLESS,
    needs: [1, (me, status) => me.set('card cube', { levels: cubeLevels(status, hardCube.PreDegree) })],
    ask: (me) =>
      me.named('magic_cube.C2S_ChallengeMagicLevel', { levelid: hardCube.LevelID, cur_help_npc: [] }),
  },
  'cheers before the next run': {
    times: 0,
    // A quarter of an hour after the time at which the same cheer is accepted above.
    prepare: (me) => waitFor(me, 13.25),
    ask: (me) => me.named('useract.C2S_ZombieRunawaySupport', { index: 1, count: 1 }),
  },
  'the hours of a sign-up': {
    times: ENDLESS,
    // The limit is a time of day here: the second number of the setting is the hour at which
    // sign-up closes.
    until: (me) => me.world.clock.midnight() + SystemConfig.Get('RaceSportsOpenTime')![1]! * HOUR,
    ask: (me) => me.named('cs.C2S_RaceBattleSignup', { confirm: true }),
  },
  'the report of a match': {
    times: ENDLESS,
    prepare: (me) => waitFor(me, 18),
    needs: [HOUR, (me, seconds) => me.waitUntil(me.world.clock.midnight() + 18 * HOUR + seconds)],
    // The report becomes available an hour after 18:00, so the wait in `needs` has to reach 19:00.
    ask: (me) => me.named('cs.C2S_RaceBattleReport', { id: 1, race: 1 }),
  },
  'a later stage that is open for a week': {
    costs: ['stamina'],
    times: ENDLESS,
    needs: [
      1,
      (me, star) => me.set('card limited copy', { stages: { [`1-${copyStage.ID}`]: { star, today: 0 } } }),
    ],
    // The key "1-" and the stage's id stand for normal difficulty. One star there opens the next
    // stage, while the sweep below needs three.
    ask: (me) =>
      me.named('cs.C2S_NewGirlChallengePve', {
        ...{ stage: copyStage.PostStage[0]!, difficulty: 1, count: 1, ischallenge: true },
      }),
  },
  'a sweep of a stage that is open for a week': {
    costs: ['stamina'],
    times: ENDLESS,
    needs: [
      3,
      (me, star) => me.set('card limited copy', { stages: { [`1-${copyStage.ID}`]: { star, today: 0 } } }),
    ],
    ask: (me) =>
      me.named('cs.C2S_NewGirlChallengePve', {
        ...{ stage: copyStage.ID, difficulty: 1, count: 1, ischallenge: false },
      }),
  },
  'the place of an enemy': {
    times: 0,
    prepare: (me) => Object.assign(where, standOn(me, Tile.Enemy)),
    // The player already stands on the enemy's tile, still unbeaten, and asks to move to that same
    // tile.
    ask: (me) => me.named('coopinvitation.C2S_CoopInvitationMove', where),
  },
  'a large box before all small ones are open': {
    times: 0,
    // Takes the first reward tile of map 3 whose minor type is 2. No box on the map has been
    // opened, since `standOn` leaves `states` empty.
    prepare: (me) => Object.assign(where, standOn(me, Tile.Reward, 3, 2)),
    ask: (me) => me.named('coopinvitation.C2S_CoopInvitationGetAwards', where),
  },
});
