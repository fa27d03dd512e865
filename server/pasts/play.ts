import { BattleType, GachaType } from '../../src/core/enums/game.ts';
import { progressOf } from '../features/stages.ts';
import { tables } from '../tables.ts';
import type { Player } from '../world/player.ts';
import { ask } from './ask.ts';
import { win } from './battle.ts';
import { gather } from './gather.ts';
import { grow } from './grow.ts';

/** Won once a day, where they are open. */
const OTHERS = [BattleType.FreeMode, BattleType.Mutation];

/**
 * What a player does on one day: some stages further on the main line, and sweeps with the energy that is left. Most of
 * it is simply tried: the server refuses what isn't there yet.
 */
export function play(player: Player, stages: number): void {
  collect(player);
  for (let i = 0; i < stages; i++) win(player, progressOf(player, BattleType.Main)!.stage_id);
  for (const line of OTHERS) win(player, progressOf(player, line)!.stage_id);
  while (ask(player, 'C2S_SwpStage', {}));
  develop(player);
}

/** All that waits for whoever comes. */
export function collect(player: Player): void {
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

/** Makes the most of what there is. */
export function develop(player: Player): void {
  for (const { id } of Object.values(tables.TableDrawCard)) {
    while (ask(player, 'C2S_CardLuckDraw', { id, type: GachaType.One }));
  }
  gather(player);
  grow(player);
}
