import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { GangManager } from './gang-manager.ts';

/** Whose damage of the day a reward asks for. */
export type Doer = 1 | 2;
export const OWN: Doer = 1;
export const GUILD: Doer = 2;

type Reward = RowOf<'TableHurtReward'>;

export function damageOf(doer: Doer): number {
  const guild = GangManager.getInstance();
  return doer === OWN ? guild.getUserGuildInfo().total_hurt : guild.getGuildBossInfo().totalHurt;
}

export const isTaken = ({ id }: Reward): boolean =>
  GangManager.getInstance().getUserGuildInfo().bossrd.has(id);

export function rewardsFor(doer: Doer): Reward[] {
  const rewards = Object.values(ResTablesConfig.Ins.getTableByName('TableHurtReward'));
  return rewards.filter(({ awardType }) => awardType === doer);
}

/** Those that can be taken now. */
export function readyFor(doer: Doer): Reward[] {
  const damage = damageOf(doer);
  // Whoever has done nothing has earned nothing.
  return damage > 0 ? rewardsFor(doer).filter((reward) => reward.hurt <= damage && !isTaken(reward)) : [];
}
