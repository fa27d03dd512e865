import { BattleType, GachaType } from '../../src/core/enums/game.ts';
import { progressOf } from '../features/stages.ts';
import { tables } from '../tables.ts';
import type { Player } from '../world/player.ts';
import { ask } from './ask.ts';
import { winStage } from './battle.ts';
import { developCompanions } from './gather.ts';
import { strengthenCharacter } from './grow.ts';

/** Modes fought once a day if they are open. */
const OTHERS = [BattleType.FreeMode, BattleType.Mutation];

/**
 * Plays one day: some further main stages, then sweeps with the remaining energy. It simply tries most requests,
 * since the server refuses what isn't available.
 */
export function playDay(player: Player, stages: number): void {
  claimRewards(player);
  for (let i = 0; i < stages; i++) winStage(player, progressOf(player, BattleType.Main)!.stage_id);
  for (const line of OTHERS) winStage(player, progressOf(player, line)!.stage_id);
  while (ask(player, 'C2S_SwpStage', {}));
  spendGoods(player);
}

/** Claims all waiting rewards. */
export function claimRewards(player: Player): void {
  ask(player, 'C2S_KeepAlive', {});
  ask(player, 'C2S_AwardEnergyCollect', { tp: 1 });
  ask(player, 'C2S_GetOfflineAward', {});
  ask(player, 'C2S_GetStageServerReward', {});
  ask(player, 'C2S_OneKeyMail', {});
  for (const { id } of Object.values(tables.battleInfoTable)) {
    ask(player, 'C2S_StageBoxAward', { stage_id: id });
  }
  for (const { id } of Object.values(tables.TableTask)) ask(player, 'C2S_GetAchTaskAward', { id });
}

/** Draws, then spends everything on upgrades. */
export function spendGoods(player: Player): void {
  for (const { id } of Object.values(tables.TableDrawCard)) {
    while (ask(player, 'C2S_CardLuckDraw', { id, type: GachaType.One }));
  }
  developCompanions(player);
  strengthenCharacter(player);
}
