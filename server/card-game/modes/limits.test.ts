import { item } from '../../../content/card-game/tables/ids.ts';
import type { TileRow } from '../../../src/card-game/rules/tiles.ts';
import { CoopMapConfig, CoopTaskConfig } from '../../../src/card-game/tables/camp.ts';
import { TileMainType as Tile } from '../../../src/card-game/tables/enums/modes.ts';
import {
  LimitCopyConfig,
  LimitCopyStageConfig,
  LimitTaskConfig,
  MagicCubeLevelConfig,
  MagicCubeRewardConfig,
} from '../../../src/card-game/tables/modes.ts';
import { ShopItemConfig } from '../../../src/card-game/tables/shops.ts';
import { HOUR } from '../../world/clock.ts';
import { goldenCast } from '../cast.ts';
import { type Limited, testLimits } from '../limits-testing.ts';
import { outings } from './coop.ts';

/** Until the next time that a clock shows it. */
const waitFor = (me: Limited, hour: number) => {
  const { clock } = me.world;
  const today = clock.midnight() + hour * HOUR;
  me.waitUntil(today > clock.now() ? today : today + 24 * HOUR);
};

/** Enters the first outing, and stands on its first tile of a kind. */
function standOn(me: Limited, kind: Tile): { map_id: number; unique_id: number } {
  me.named('coopinvitation.C2S_CoopInvitationInfo', { map_id: 1 });
  const { UniqueID } = CoopMapConfig.rows().find(
    (tile: TileRow) => tile.MapID === 1 && tile.TileMainType === kind,
  )!;
  me.set('card tiles coopinvitation.C2S_CoopInvitation', { walks: { 1: { at: UniqueID, states: {} } } });
  return { map_id: 1, unique_id: UniqueID };
}
const where = { map_id: 0, unique_id: 0 };

const copyStage = LimitCopyStageConfig.Get(LimitCopyConfig.Get(1, 1)!.Stages[0]!, 1)!;
/** Counts fights. */
const task = LimitTaskConfig.rows().find(({ Type }) => Type === 2)!;
const cookieWare = ShopItemConfig.rows().find(({ CostItem }) => CostItem[0] === item.cookie)!;
const cube = MagicCubeLevelConfig.rows()[0]!;
const cubeBox = MagicCubeRewardConfig.rows()[0]!;
const winCube = (me: Limited) => {
  me.named('magic_cube.C2S_MagicCubeInfo', {});
  const levels = MagicCubeLevelConfig.rows().map(({ LevelID }) => [LevelID, levelAt(LevelID, 1)]);
  me.set('card cube', { levels: Object.fromEntries(levels) });
};
const levelAt = (levelid: number, status: number) => ({
  ...{ levelid, status, help_cnt: 0, last_time: 0, cur_help_npc: [] },
});
const chosen = { key: cubeBox.ID, value: cubeBox.OptionalItems[0] ?? 0 };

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
    ask: (me, nth) =>
      me.named('coopinvitation.C2S_SetCoopInvitationKnight', { knightid: goldenCast()[nth]!.ID }),
  },
  'the tasks of an outing': {
    needs: [3, (me, wins) => me.change(() => Object.assign(outings.of(me.player), { counts: [wins, 2, 1] }))],
    ask: (me) =>
      me.named('coopinvitation.C2S_GetCoopInvitationTaskAward', { cubeid: CoopTaskConfig.rows()[0]!.CubeID }),
  },
  'the pass of an outing': { ask: (me) => me.named('recharge.C2S_TicketBuyItem', { itemid: 8 }) },

  'a reward of the cube': {
    prepare: (me) => me.named('magic_cube.C2S_MagicCubeInfo', {}),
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
      return me.named('cs.C2S_RaceBattleSupport', { uid: members[nth]!.uid });
    },
  },

  'victories on a stage that is open for a week': {
    times: copyStage.MaxTimes,
    isDaily: true,
    ask: (me) =>
      me.named('cs.C2S_NewGirlChallengePve', {
        ...{ stage: copyStage.ID, difficulty: 1, count: 1, ischallenge: true },
      }),
  },
  'a task of such a week': {
    prepare: (me) => me.named('cs.C2S_NewGirlPVEInfo', {}),
    needs: [task.Value1, (me, fights) => me.set('card limited copy', { fights })],
    ask: (me) => me.named('cs.C2S_NewGirlPVEGetTaskAward', { taskid: task.TaskID }),
  },
  'a ware for cookies': {
    times: cookieWare.BuyCountLimit,
    ask: (me) => me.named('cs.C2S_NewGirlPVEShopBuyItems', { id: cookieWare.ID, count: 1 }),
  },
});
