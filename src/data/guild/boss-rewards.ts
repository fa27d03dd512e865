import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { GangManager } from './gang-manager.ts';

/** Whose damage of the day a reward asks for. */
export type DamageSource = 1 | 2;
export const OWN_DAMAGE: DamageSource = 1;
export const GUILD_DAMAGE: DamageSource = 2;

type Reward = RowOf<'TableHurtReward'>;

export function bossDamage(doer: DamageSource): number {
  const guild = GangManager.getInstance();
  return doer === OWN_DAMAGE ? guild.getUserGuildInfo().total_hurt : guild.getGuildBossInfo().totalHurt;
}

export const isBossRewardTaken = ({ id }: Reward): boolean =>
  GangManager.getInstance().getUserGuildInfo().bossrd.has(id);

export function bossRewards(doer: DamageSource): Reward[] {
  const rewards = Object.values(ResTablesConfig.Ins.getTableByName('TableHurtReward'));
  return rewards.filter(({ awardType }) => awardType === doer);
}

/** Those that can be taken now. */
export function claimableBossRewards(doer: DamageSource): Reward[] {
  const damage = bossDamage(doer);
  // Whoever has done nothing has earned nothing.
  return damage > 0
    ? bossRewards(doer).filter((reward) => reward.hurt <= damage && !isBossRewardTaken(reward))
    : [];
}
