import { BattleType } from '../../../src/core/enums/game.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { users } from '../user.ts';
import { isMadeUp, rankOf } from './made-up.ts';

interface BossDay extends Partial<Record<BattleType, number>> {
  /** The place in the day's ranking by damage to the world boss, once the day is over. */
  place?: number;
  /** The place was rewarded. */
  isPaid?: boolean;
}

/**
 * Damage to bosses, by day and boss: each day counts from 0. Rewards are decided in `../rankings.ts` (world boss) and
 * `../guild/boss.ts`.
 */
export const bossDamage = part<Record<number, BossDay>>('bossDamage', () => ({}));

const KEPT_DAYS = 7;
/** A battle counts up to this many times the usual damage: more can't be true. */
const MAX_TIMES_USUAL = 100;

/** Counts a battle's damage. Returns how much of it counts. */
export function addDamage(player: Player, boss: BattleType, amount: number): number {
  const days = bossDamage.of(player);
  const today = player.world.clock.day();
  for (const day of Object.keys(days).map(Number)) if (day < today - KEPT_DAYS) delete days[day];
  const counted = Math.floor(Math.min(amount, MAX_TIMES_USUAL * usualDamage(player, boss)));
  days[today] ??= {};
  days[today][boss] = (days[today][boss] ?? 0) + counted;
  return counted;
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

const usualDamage = (player: Player, boss: BattleType) => USUAL_DAMAGE[boss]?.(users.of(player).level) ?? 0;

/** Varies by up to 20 percent from day to day. */
function madeUpDamage(player: Player, boss: BattleType, day: number): number {
  const { clock } = player.world;
  const rank = rankOf(player.id);
  const isOver = clock.day() > day || clock.date().getHours() >= activeHourOf(player);
  if (!isOver) return 0;
  const form = (80 + ((day * 7 + rank * 13) % 41)) / 100;
  return Math.floor(form * usualDamage(player, boss));
}
