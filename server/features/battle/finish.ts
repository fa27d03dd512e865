// What a battle brings. A victory pays the reward group `award` of its stage, each time; a defeat those of
// `loseAward`, by the cards picked: `content/tables/battle/stages`. Energy and challenges limit the number of
// battles a day (`challenges.ts`); rewards have no limit of their own.

import { battleRewardGroups } from '../../../src/config/battle-rewards.ts';
import type { RowOf } from '../../../src/config/tables/index.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { Parameter, parameter, tables } from '../../tables.ts';
import type { Asked, Body } from '../../wire/bodies.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { type Goods, gain, goodsOfGroup } from '../goods.ts';
import { endBossFight } from '../guild/boss.ts';
import { addDamage } from '../people/boss-damage.ts';
import { battlesToday, battlesTodayIn, type Progress, progressOf } from '../stages.ts';
import { progress, reach } from '../tasks.ts';
import { endChallenge, useChallenge } from './challenges.ts';
import { recordFirstPass } from './first-pass.ts';
import { catchUp } from './reports.ts';
import { resultOf } from './results.ts';
import { answerOnce, checkSameBattle, endBattle, isLongEnough } from './running.ts';
import type { Witness } from './witness.ts';

type Stage = RowOf<'battleInfoTable'>;

/** `battleType` of boss fights, which end after a fixed time. */
const BOSS_FIGHT = 3;

answerOnce('C2S_StageFinished', finish, (player, request) => {
  catchUp(player, request.stage);
  checkSameBattle(player, request);
});

function finish(player: Player, { win, hp }: Pick<Asked<Body<'C2S_StageFinished'>>, 'win' | 'hp'>) {
  const { battle, witness } = endBattle(player) ?? refuse(Code.NO_BATTLE);
  if (battle.opponent) refuse(Code.NOT_FOUND);
  const stage = tables.battleInfoTable[battle.stage]!;
  const line: BattleType = stage.functionId;
  const won = win === 1;
  if (won && stage.battleType === BOSS_FIGHT) witness.bossOutlasted(isLongEnough(player, battle));
  else if (won) witness.levelWon(isLongEnough(player, battle));
  refuseImpossible(player, witness);

  const groups = battleRewardGroups(tables.battleInfoTable, battle.passed, stage, won, witness.picks);
  const goods = groups.flatMap((group) => goodsOfGroup(player, group));
  const awards = gain(player, goods);
  countForTasks(player, line, witness);
  const way = progressOf(player, line)!;
  const share = witness.wall / battle.wall;
  // The client sends 1 only for an undamaged wall.
  if (won) recordVictory(player, stage, hp < 1 ? Math.min(share, 0.99) : share);
  else resultOf(player, battle.stage).losses++;
  if (stage.battleType === BOSS_FIGHT) {
    way.dmgVal = addDamage(player, line, witness.bossDamage);
    if (line === BattleType.GuildBoss) endBossFight(player, way.dmgVal, battle.guild);
  }
  advanceProgress(way, stage, won);
  useChallenge(player, battle);
  endChallenge(player, line);
  if (line !== BattleType.Main) return { lastStage: battle.stage, awards };
  lastAwards.of(player).goods = awards.map(({ type = 0, value = 0, size = 0 }) => [type, value, size]);
  return { lastStage: battle.stage, awards, maxStage: way.stage_id };
}

/** Refuses a result that contradicts the battle's reports. */
export function refuseImpossible(player: Player, { fault }: Witness): void {
  if (!fault) return;
  console.log(`game server: refuses the battle result of player ${player.id}:`, fault);
  refuse(Code.NOT_BELIEVED);
}

/** Moves a mode on to its next stage. The client does the same. */
function advanceProgress(way: Progress, { id, levId, nextId, functionId }: Stage, won: boolean): void {
  if (functionId === BattleType.Abyss) {
    // The run ended on this level, so the one before counts as reached. The next run starts a few levels earlier:
    // `ABYSS_LEVELS_BACK` in `src/bases/adventure/modes.ts`.
    const reached = Object.values(tables.battleInfoTable).find(
      (other) => other.functionId === functionId && other.levId === Math.max(1, levId - 1),
    );
    way.stage_id = Math.max(way.stage_id, reached!.id);
  } else if (won && id === way.stage_id) {
    way.stage_id = nextId || id;
    // The home screen opens at `lst_stage` after the next sign-in.
    if (functionId === BattleType.Main) way.lst_stage = way.stage_id;
  }
}

function recordVictory(player: Player, stage: Stage, share: number): void {
  const rate = Math.max(1, Math.floor(100 * share));
  const result = resultOf(player, stage.id);
  if (stage.functionId === BattleType.Main) {
    reach(player, TaskTarget.PassStage, 0, stage.id);
    if (rate === 100 && result.hpRate < 100) progress(player, TaskTarget.PerfectClear, 0);
  }
  result.hpRate = Math.max(result.hpRate, rate);
  recordFirstPass(player, stage);
}

const MONSTER = 1;
const figureOf = (enemy: number) => tables.animalTable[enemy]!.prefabName;
/** Handbook ids by the monster's figure. The arena's formation table lists all monsters. */
const pages = new Map(
  Object.values(tables.TableArenaFormation)
    .filter(({ majorType }) => majorType === MONSTER)
    .map(({ id, monsterId }) => [figureOf(monsterId), id]),
);

/**
 * Counts a battle for tasks, won or lost: the fight itself and each monster killed. Weaker and stronger kinds with the
 * same figure count as the same monster.
 */
export function countForTasks(player: Player, line: BattleType, { kills }: Witness): void {
  progress(player, TaskTarget.Fight, line);
  for (const [kind, count] of kills) {
    const monster = pages.get(figureOf(kind));
    if (monster) progress(player, TaskTarget.Kill, monster, count);
  }
}

/**
 * The rewards of the latest main stage, which the player may double once, until he ends another one. Doublings a day:
 * `Parameter.RewardDoublingsPerDay`, again from midnight on. The client shows an advertisement for each.
 */
const lastAwards = part<{ goods: Goods[] }>('lastAwards', () => ({ goods: [] }));
const DOUBLINGS = parameter(Parameter.RewardDoublingsPerDay);

answerOnce('C2S_StageDoubleReward', (player) => {
  const last = lastAwards.of(player);
  const today = battlesTodayIn(player, BattleType.Main);
  if (last.goods.length === 0) refuse(Code.NOT_YET);
  if (today.dbTm >= DOUBLINGS) refuse(Code.USED_UP);
  today.dbTm++;
  // Sent after the reply, since the client counts the doubling itself when it arrives.
  player.tellLast(battlesToday);
  const awards = gain(player, last.goods);
  last.goods = [];
  progress(player, TaskTarget.DoubleReward, 0);
  return { awards };
});
