import { BattleType } from '../../../src/core/enums/game.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { users } from '../user.ts';
import { isMadeUp, rankOf } from './made-up.ts';

/**
 * Damage to bosses, by day and boss: each day counts from 0. `isPaid`: the day's ranking was rewarded. Rewards are
 * decided in `../rankings.ts` (world boss) and `../guild/boss.ts`.
 */
export const bossDamage = part<Record<number, Partial<Record<BattleType, number>> & { isPaid?: boolean }>>(
  'bossDamage',
  () => ({}),
);

const KEPT_DAYS = 7;

export function addDamage(player: Player, boss: BattleType, amount: number): void {
  const days = bossDamage.of(player);
  const today = player.world.clock.day();
  for (const day of Object.keys(days).map(Number)) if (day < today - KEPT_DAYS) delete days[day];
  days[today] ??= {};
  days[today][boss] = (days[today][boss] ?? 0) + Math.floor(amount);
}

export function damageOf(player: Player, boss: BattleType, day = player.world.clock.day()): number {
  return isMadeUp(player.id) ? madeUpDamage(player, boss, day) : (bossDamage.of(player)[day]?.[boss] ?? 0);
}

/** The hour of the day from which a made-up player has fought. */
export const activeHourOf = ({ id }: Player) => 10 + (rankOf(id) % 12);

/** Damage of a made-up player in a day, by level: about as much as real players do. */
const USUAL_DAMAGE: Partial<Record<BattleType, (level: number) => number>> = {
  [BattleType.WorldBoss]: (level) => 40 * level ** 3,
  [BattleType.GuildBoss]: (level) => 30 * level ** 2,
};

/** Varies by up to 20 percent from day to day. */
function madeUpDamage(player: Player, boss: BattleType, day: number): number {
  const { clock } = player.world;
  const rank = rankOf(player.id);
  const isOver = clock.day() > day || clock.date().getHours() >= activeHourOf(player);
  if (!isOver) return 0;
  const form = (80 + ((day * 7 + rank * 13) % 41)) / 100;
  return Math.floor(form * (USUAL_DAMAGE[boss]?.(users.of(player).level) ?? 0));
}
