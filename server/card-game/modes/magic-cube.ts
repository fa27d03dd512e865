/*
 * Runs the magic cube: players win fights on levels, take a reward for a won level and open boxes
 * once a whole degree is won. Requests about one level go through `levelOf`, which checks that it
 * can be played and creates its record, while box requests read the records of the run directly. A
 * level's status goes from 0 (not won) to 1 (won) to 2 (reward taken). When a new run begins, the
 * reset handler pays out what the ended run still owed.
 */
import { type CubeLevel, helperPrice, helpersOf } from '../../../src/card-game/rules/magic-cube.ts';
import { ConditionType } from '../../../src/card-game/tables/enums/conditions.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { GMActivityType } from '../../../src/card-game/tables/enums/shops.ts';
import { MagicCubeLevelConfig, MagicCubeRewardConfig } from '../../../src/card-game/tables/modes.ts';
import { EnemyConfig } from '../../../src/card-game/tables/stages.ts';
import { serverDay } from '../../features/functions.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { onReset } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { setUpActivity } from '../activities.ts';
import { PLACES } from '../belongings.ts';
import { checkFunction, holds } from '../conditions.ts';
import { fight } from '../fights.ts';
import { firstTeam } from '../first-team.ts';
import { type Amount, gain, goodsOf, spend } from '../goods.ts';
import { answerNamed } from '../named.ts';
import { battleLineUp, enemyFighter } from '../report/line-up.ts';
import { giveUnclaimed } from '../unclaimed.ts';
import { partOfRun, runOf, runsFrom } from './runs.ts';

// The magic cube. A new one begins every `DAYS` days of the server, and players then get the rewards that they haven't
// taken. Fights have no price and no daily limit. The numbers are in `content/card-game/tables/modes/walks.ts`, prices
// of helpers in `src/card-game/rules/magic-cube.ts`.

const DAYS = 14;

// Announces the current run and the next one. On server day 20 these go from 15 to 29 and from 29
// to 43.
setUpActivity(GMActivityType.MagicCubeWorld, (player: Player) => ({
  MagicCubeOpen: runsFrom(player, DAYS).map(({ from, to }) => ({
    Type: 1,
    OpenTime: String(from),
    EndTime: String(to),
    OpenCond: [ConditionType.OpenServerDay],
    Para1: [1],
    Para2: [0],
    // A map opens on each of the first three days; -1 stands for the first day
    Stage: [1, 2, 3],
    StageOpenTime: [-1, 0, 1],
    Level: 0,
    AwakeLevel: 0,
  })),
}));

const cubes = partOfRun(
  'card cube',
  (player) => runOf(player, DAYS),
  () => ({
    levels: {} as Record<number, CubeLevel>,
    /** Opened boxes, with the item that the player chose from each. */
    boxes: {} as Record<number, number>,
  }),
);
function levelOf(player: Player, levelid: number): CubeLevel {
  const { levels } = cubes.of(player);
  const row = MagicCubeLevelConfig.Get(levelid) ?? refuse(Code.NOT_FOUND);
  // The day within the run, from 1 to 14. Server day 17 gives 1 + 16 % 14 = 3, the first day on
  // which levels with `MapID` 3 can be played.
  const day = 1 + ((serverDay(player) - 1) % DAYS);
  const isReached = !row.PreDegree || (levels[row.PreDegree]?.status ?? 0) > 0;
  if (day < row.MapID || !isReached) refuse(Code.NOT_YET);
  levels[levelid] ??= { levelid, status: 0, help_cnt: 0, last_time: 0, cur_help_npc: [] };
  return levels[levelid];
}

answerNamed('magic_cube.C2S_MagicCubeInfo', (player) => {
  const { levels, boxes } = cubes.of(player);
  return {
    level_info: Object.values(levels),
    magic_boxs: Object.entries(boxes).map(([boxid, option_item]) => ({
      boxid: Number(boxid),
      isget: true,
      option_item,
    })),
  };
});

answerNamed('magic_cube.C2S_SetMagicLevelHelpGirl', (player, { levelid, cur_help_npc }) => {
  const level = levelOf(player, levelid);
  const pool = helpersOf(MagicCubeLevelConfig.Get(levelid)!.SupportPool);
  if (cur_help_npc.length !== 1 || !pool.includes(cur_help_npc[0]!)) refuse(Code.NOT_FOUND);
  const { clock } = player.world;
  // The first choice of a day is free, but `help_cnt` goes on counting through the whole run.
  // After two choices yesterday, today's first costs nothing and raises it to 3; the second then
  // costs `helperPrice(3)`.
  if (level.help_cnt && clock.day(level.last_time) === clock.day())
    spend(player, [helperPrice(level.help_cnt)]);
  level.cur_help_npc = [...cur_help_npc];
  level.last_time = clock.now();
  level.help_cnt++;
});

answerNamed('magic_cube.C2S_ChallengeMagicLevel', (player, { levelid, cur_help_npc }) => {
  checkFunction(player, FunctionType.Outings);
  const level = levelOf(player, levelid);
  const own = firstTeam(player).fighters;
  const helpers = cur_help_npc.map(({ key, value }) => {
    const isThere = level.cur_help_npc.includes(key) && value >= 1 && value <= PLACES.length;
    return isThere ? enemyFighter(key, EnemyConfig.Get(key)!.Level, value) : refuse(Code.NOT_FOUND);
  });
  // Helpers replace the cards at their places
  const left = own.filter(({ pos }) => !helpers.some((helper) => helper.pos === pos));
  // With own cards at 1, 2 and 3 and a helper at 2, the cards at 1 and 3 stay. Helpers are
  // appended last, so sorting restores the order of places.
  const fighters = [...left, ...helpers].sort((a, b) => a.pos - b.pos);
  const defense = battleLineUp(MagicCubeLevelConfig.Get(levelid)!.BattleID);
  const report = fight(player, { attack: { fighters }, defense });
  // Levels can be fought again. The maximum keeps a status of 2, so another win doesn't bring the
  // reward back.
  if (report.is_win) level.status = Math.max(1, level.status);
  return { is_win: report.is_win, report, cur_level_info: level };
});

answerNamed('magic_cube.C2S_GetMagicLevelAward', (player, { levelid }) => {
  checkFunction(player, FunctionType.Outings);
  const level = levelOf(player, levelid);
  if (level.status !== 1) refuse(level.status ? Code.TAKEN : Code.NOT_YET);
  level.status = 2;
  return { awards: gain(player, goodsOf(player, MagicCubeLevelConfig.Get(levelid)!.Reward)) };
});

/**
 * A level without a record counts as not won, so a level that was never tried keeps the boxes of
 * its degree shut.
 */
const isWon = (levels: Readonly<Record<number, CubeLevel>>, degree: number): boolean =>
  MagicCubeLevelConfig.rows()
    .filter(({ Degree }) => Degree === degree)
    .every(({ LevelID }) => levels[LevelID]?.status);

answerNamed('magic_cube.C2S_GetMagicBoxAward', (player, { boxs }) => {
  checkFunction(player, FunctionType.Outings);
  const { levels, boxes } = cubes.of(player);
  // Boxes are marked as opened only after all of them passed the checks, so that a refusal opens
  // none. The loop therefore can't notice a box that is named twice, and this line must.
  if (new Set(boxs.map(({ key }) => key)).size < boxs.length) refuse(Code.TAKEN);
  for (const { key, value } of boxs) {
    const row = MagicCubeRewardConfig.Get(key) ?? refuse(Code.NOT_FOUND);
    if (boxes[key] !== undefined) refuse(Code.TAKEN);
    if (!isWon(levels, row.Degree) || !holds(player, row.Condition, row.Param1, row.Param2))
      refuse(Code.NOT_YET);
    // A `value` of 0 means that no item was chosen. Boxes of degree 1 are checked even then.
    if (value !== 0 || row.Degree === 1) if (!row.OptionalItems.includes(value)) refuse(Code.NOT_FOUND);
  }
  const goods = boxs.flatMap(({ key, value }): Amount[] => {
    // A box without a choice is kept as 0, which is why the checks for opened boxes compare with
    // `undefined`.
    boxes[key] = value;
    const chosen: Amount[] = value ? [[value, 1]] : [];
    return [...goodsOf(player, MagicCubeRewardConfig.Get(key)!.RewardGroup), ...chosen];
  });
  return { awards: gain(player, goods) };
});

// Gets the records of the ended run, after `cubes.of` has put empty ones in their place.
// Conditions are checked at this moment, not as they were on the last day of the run.
onReset(cubes, (player, { levels, boxes }) => {
  const won = Object.values(levels).filter(({ status }) => status === 1);
  const left = MagicCubeRewardConfig.rows().filter(
    ({ ID, Degree, Condition, Param1, Param2 }) =>
      boxes[ID] === undefined && isWon(levels, Degree) && holds(player, Condition, Param1, Param2),
  );
  giveUnclaimed(player, FunctionType.Outings, [
    ...won.flatMap(({ levelid }) => goodsOf(player, MagicCubeLevelConfig.Get(levelid)!.Reward)),
    // Boxes with a choice give their first item
    ...left.flatMap(({ RewardGroup, OptionalItems }): Amount[] => [
      ...goodsOf(player, RewardGroup),
      ...OptionalItems.slice(0, 1).map((item) => [item, 1] as const),
    ]),
  ]);
});
