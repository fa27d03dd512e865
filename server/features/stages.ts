// How far a player has come in each battle mode. What a battle costs and brings: `battle/challenges.ts` and
// `battle/finish.ts`.

import { BattleType } from '../../src/core/enums/game.ts';
import { tables } from '../tables.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { dailyPart, part } from '../world/part.ts';
import type { Player } from '../world/player.ts';

/** A player's progress in one battle mode. */
export interface Progress {
  /** On the main line, the highest stage that may be fought. The client's `Stage` describes the other modes. */
  stage_id: number;
  /** The latest stage fought, and when. */
  lst_stage: number;
  lftTm: number;
  /** Damage to the latest boss. */
  dmgVal: number;
}

const LINES = [
  BattleType.Main,
  BattleType.Abyss,
  BattleType.WorldBoss,
  BattleType.GuildBoss,
  BattleType.FreeMode,
  BattleType.Mutation,
];

export const stageRecords = part<Record<number, Progress>>('stages', () => ({}));

/**
 * Today's battles, bought battles, sweeps and doubled rewards, by battle mode. Their limits are decided in
 * `battle/challenges.ts`, `battle/idle.ts` and `battle/finish.ts`.
 */
export const battlesToday = dailyPart<
  Record<number, { num: number; buy_num: number; swpNum: number; dbTm: number }>
>('stageTries', () => ({}));

/** The progress record, to be changed in place. Null if the content has no stage of this mode. */
export function progressOf(player: Player, line: BattleType): Progress | null {
  const first = Object.values(tables.battleInfoTable).find(({ functionId }) => functionId === line);
  if (!first) return null;
  const all = stageRecords.of(player);
  all[line] ??= { stage_id: first.id, lst_stage: first.id, lftTm: 0, dmgVal: 0 };
  return all[line];
}

/** Number of main stages that the player has passed. */
export function stagesPassed(player: Player): number {
  const { levId = 1 } = tables.battleInfoTable[progressOf(player, BattleType.Main)?.stage_id ?? 0] ?? {};
  return levId - 1;
}

export function battlesTodayIn(player: Player, line: BattleType) {
  const today = battlesToday.of(player);
  today[line] ??= { num: 0, buy_num: 0, swpNum: 0, dbTm: 0 };
  return today[line];
}

tell([stageRecords, battlesToday], (player) => {
  const stage = LINES.flatMap((tp) => {
    const progress = progressOf(player, tp);
    return progress ? [{ tp, ...progress, ...battlesTodayIn(player, tp) }] : [];
  });
  return message('S2C_GetStage', { stage });
});
