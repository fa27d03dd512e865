/*
 * Starts a fight on a stage: the request is checked against the player's progress, then the
 * fighter is built and handed to `beginBattle` as the running battle. The reply gives the client
 * that fighter and the player's earlier result on the stage.
 */
import { BattleType } from '../../../src/core/enums/game.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import { applyGuildBoost } from '../guild/boss.ts';
import { ownGuild } from '../guild/guilds.ts';
import { progressOf } from '../stages.ts';
import { checkChallenge } from './challenges.ts';
import { fightUser, wallOf } from './fight-user.ts';
import { results } from './results.ts';
import { beginBattle } from './running.ts';

answer('C2S_StageStartFight', (player, { stageId }) => {
  const stage = tables.battleInfoTable[stageId] ?? refuse(Code.NOT_FOUND);
  const line: BattleType = stage.functionId;
  const progress = progressOf(player, line);
  if (!progress || line === BattleType.Arena) refuse(Code.NOT_FOUND);
  // `stage_id` is the furthest open stage of the mode, so earlier ones can be replayed: with 1300
  // open, 1010 passes.
  if (stageId > progress.stage_id) refuse(Code.NOT_YET);
  checkChallenge(player, line);
  progress.lst_stage = stageId;

  const fighter = fightUser(player);
  const isForGuild = line === BattleType.GuildBoss;
  // Changes `fighter` in place, so it must run before `wallOf` reads the wall.
  if (isForGuild) applyGuildBoost(player, fighter);
  const guild = isForGuild ? { guild: ownGuild(player).id } : {};
  beginBattle(player, { stage: stageId, wall: wallOf(fighter), ...guild });
  const before = results.of(player)[stageId];
  return {
    stageId,
    fightUser: fighter,
    pass: !!before?.hpRate,
    lostCount: before?.losses ?? 0,
    needDetail: false,
    tp: stage.battleType,
    maxStage: progressOf(player, BattleType.Main)!.stage_id,
    lftm: progress.lftTm,
  };
});
