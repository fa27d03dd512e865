import type { BattleReport, MemberRecord } from '../../../src/card-game/rules/report.ts';
import { isMadeUp, rankOf } from '../../features/people/made-up.ts';
import { users } from '../../features/user.ts';
import { HOUR } from '../../world/clock.ts';
import type { Player } from '../../world/player.ts';

const lifeOf = (members: readonly MemberRecord[]) => members.reduce((sum, { hp }) => sum + hp, 0);

/** The life that the defending side has lost in a fight. */
export const damageDone = ({ defense_members, defense_members_final }: BattleReport): number =>
  lifeOf(defense_members) - lifeOf(defense_members_final);

/**
 * How well a computer player does in an event that begins at `start`, from 0 to 1. Higher-ranked ones usually do
 * better.
 */
export function formOf({ id }: Player, start: number): number {
  if (!isMadeUp(id)) return 0;
  const luck = ((Math.floor(start / HOUR) * 7 + rankOf(id) * 13) % 41) / 100;
  return Math.max(0.05, (1 - rankOf(id) / 26) * (0.7 + luck));
}

/** The fields that rankings have for each player. */
export function rankingFields(player: Player) {
  const { name, head, frame, vip = 0 } = users.of(player);
  return { uid: player.id, name, vip, head_id: head, head_frame: frame };
}
