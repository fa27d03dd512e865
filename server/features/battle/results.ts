// The best result on each stage, and its chests. The wall's life that each chest needs: `CHEST_PERCENTS` in
// `src/config/limits.ts`; goods: `boxAward` in `content/tables/battle/stages`. Each can be claimed once, at any time
// later.

import { CHEST_PERCENTS } from '../../../src/config/limits.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { gain, goodsOfGroup } from '../goods.ts';
import { progressOf } from '../stages.ts';

interface Result {
  /** The best result: the wall's remaining life in percent. 0 if never won. */
  hpRate: number;
  losses: number;
  /** Claimed chests, from 0. */
  boxes: number[];
}

export const results = part<Record<number, Result>>('results', () => ({}));

export function resultOf(player: Player, stage: number): Result {
  const all = results.of(player);
  all[stage] ??= { hpRate: 0, losses: 0, boxes: [] };
  return all[stage];
}

/**
 * The highest main stage that the player has won; 0 before his first victory. Rankings and profiles show it. Made-up
 * players have no results, only progress.
 */
export function lastMainStageWon(player: Player): number {
  const open = progressOf(player, BattleType.Main)!.stage_id;
  // The last stage of all stays open after its victory
  if (results.of(player)[open]?.hpRate) return open;
  const before = Object.values(tables.battleInfoTable).find(
    ({ functionId, nextId }) => functionId === BattleType.Main && nextId === open,
  );
  return before?.id ?? 0;
}

const taken = ({ boxes }: Result) => boxes.map((k) => ({ k, v: 1 }));

answer('C2S_GetStageInfo', (player, { stage_id }) => {
  const found = results.of(player)[stage_id];
  // Without `hpRate`, the client takes the stage as never won.
  const best = found?.hpRate ? { hpRate: found.hpRate } : {};
  return { stage_id, times: 0, reset_times: 0, rd: found ? taken(found) : [], ...best };
});

answer('C2S_GetAllPassedStage', (player) => {
  const passed = Object.entries(results.of(player)).filter(([, { hpRate }]) => hpRate > 0);
  return {
    data: passed.map(([id, result]) => ({
      stage_id: Number(id),
      hpRate: result.hpRate,
      rd: taken(result),
    })),
  };
});

/** Claims all ready chests: the request names none. */
answer('C2S_StageBoxAward', (player, { stage_id }) => {
  const { hpRate, boxes } = results.of(player)[stage_id] ?? refuse(Code.NOT_YET);
  const { boxAward } = tables.battleInfoTable[stage_id]!;
  const idx = CHEST_PERCENTS.flatMap((least, k) =>
    hpRate >= least && boxAward[k] && !boxes.includes(k) ? [k] : [],
  );
  if (idx.length === 0) refuse(boxes.length > 0 ? Code.TAKEN : Code.NOT_YET);
  boxes.push(...idx);
  return {
    stage_id,
    idx,
    awards: gain(
      player,
      idx.flatMap((k) => goodsOfGroup(player, boxAward[k]!)),
    ),
  };
});
