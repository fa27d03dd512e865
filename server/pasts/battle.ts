import { witnessOf } from '../features/battle/running.ts';
import { wavesOf } from '../features/battle/waves.ts';
import { tables } from '../tables.ts';
import type { Player } from '../world/player.ts';
import { ask } from './ask.ts';

/** More damage than any enemy has life. */
const ALL = 1e9;

/** Wins a stage with an undamaged wall, by reports alone. Returns false if the player may not fight it. */
export function winStage(player: Player, stageId: number): boolean {
  if (!ask(player, 'C2S_StageStartFight', { stageId })) return false;
  const witness = witnessOf(player)!;
  let unitId = 0;
  for (const wave of wavesOf(stageId)) {
    for (const entry of wave.animals.split('_')) {
      const [kinds = '', count] = entry.split(':');
      for (let i = 0; i < Number(count); i++) {
        unitId++;
        witness.enemyCame({ unitId, animalId: Number.parseInt(kinds, 10), stageAniamlId: wave.id });
        witness.enemyHit({ unitId, damage: -ALL });
        witness.enemyDied({ unitId });
      }
    }
  }
  return ask(player, 'C2S_StageFinished', { win: 1, hp: 1, tp: tables.battleInfoTable[stageId]!.functionId });
}
