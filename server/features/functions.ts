import type { FunctionType } from '../../src/core/enums/function-type.ts';
import { ConditionType } from '../../src/core/enums/game.ts';
import { Code, refuse } from '../game/refusal.ts';
import { areas, openedAt } from '../login/areas.ts';
import { tables } from '../tables.ts';
import type { Player } from '../world/player.ts';
import { stagesPassed } from './stages.ts';
import { users } from './user.ts';

/**
 * Refuses a function that the player hasn't unlocked. Unlock levels and conditions are in `TableFunOpen`
 * (`content/tables/system/functions.ts`).
 */
export function checkOpen(player: Player, id: FunctionType): void {
  const row = tables.TableFunOpen[id];
  if (!row) return;
  const isOpen = users.of(player).level >= row.openLv && row.openParam.every((pair) => isMet(player, pair));
  if (!isOpen) refuse(Code.NOT_OPEN);
}

function isMet(player: Player, [kind, value]: readonly [number, number]): boolean {
  if (kind === ConditionType.OpenServerDay) return serverDay(player) >= value;
  return kind === ConditionType.StagePass && stagesPassed(player) >= value;
}

/** Days since the player's server opened; the opening day is 1. */
export function serverDay(player: Player): number {
  const { sid, create_time } = users.of(player);
  const { clock } = player.world;
  const area = areas.find(({ ServerId }) => ServerId === sid);
  return 1 + clock.day() - clock.day(area ? openedAt(player.world, area) : create_time);
}
