import { BattleType } from '../../src/core/enums/game.ts';
import { tables } from '../tables.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { dailyPart, part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import type { World } from '../world/world.ts';
import { users } from './user.ts';

/** How far a player has come in one kind of battle. */
export interface Progress {
  /** On the main line the highest stage that may be fought; see the client's `Stage` for the other kinds. */
  stage_id: number;
  /** The stage fought last, and when. */
  lst_stage: number;
  lftTm: number;
}

const LINES = [
  BattleType.Main,
  BattleType.Abyss,
  BattleType.WorldBoss,
  BattleType.GuildBoss,
  BattleType.FreeMode,
  BattleType.Mutation,
];

const begun = part<Record<number, Progress>>('stages', () => ({}));

/** The day's battles, battles bought, sweeps and doubled rewards, by kind of battle. */
const tries = dailyPart<Record<number, { num: number; buy_num: number; swpNum: number; dbTm: number }>>(
  'stageTries',
  () => ({}),
);

/** The progress itself; null while the world has no stage of that kind. */
export function progressOf(player: Player, line: BattleType): Progress | null {
  const first = Object.values(tables.battleInfoTable).find(({ functionId }) => functionId === line);
  if (!first) return null;
  const all = begun.of(player);
  all[line] ??= { stage_id: first.id, lst_stage: first.id, lftTm: 0 };
  return all[line];
}

export function triesOf(player: Player, line: BattleType) {
  const today = tries.of(player);
  today[line] ??= { num: 0, buy_num: 0, swpNum: 0, dbTm: 0 };
  return today[line];
}

tell([begun, tries], (player) => {
  const stage = LINES.flatMap((tp) => {
    const progress = progressOf(player, tp);
    return progress ? [{ tp, ...progress, ...triesOf(player, tp) }] : [];
  });
  return message('S2C_GetStage', { stage });
});

/** Who was the first of a server to pass a stage. */
export const firstPassers = part<{ server: number; stage: number; line: number; player: number }[], World>(
  'firstPassers',
  () => [],
);

/** When the player took the reward that a first passer has opened for all, by stage. */
export const firstPassRewards = part<Record<number, number>>('firstPassRewards', () => ({}));

function passersOn(player: Player) {
  return firstPassers.of(player.world).filter(({ server }) => server === users.of(player).sid);
}

// A client forgets about rewards for stages whose first passer it doesn't know.
tell([], (player) => {
  const infos = passersOn(player).map(({ stage, line, player: uid }) => {
    const { name, head, level, frame } = users.of(player.world.player(uid));
    return { id: stage, funId: line, uid, name, head, lv: level, frame };
  });
  return message('S2C_UpdateStageServerInfo', { infos });
});
tell([firstPassRewards], (player) => {
  const taken = firstPassRewards.of(player);
  const infos = passersOn(player).map(({ stage, line }) => ({
    id: stage,
    funId: line,
    tm: taken[stage] ?? 0,
  }));
  return message('S2C_GetStageServerRewardInfo', { infos });
});
