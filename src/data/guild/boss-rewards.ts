import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { GangManager } from './gang-manager.ts';

/** Whose damage of the day counts for a reward: the player's or the whole guild's. */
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

/** Rewards that can be claimed now. */
export function claimableBossRewards(doer: DamageSource): Reward[] {
  const damage = bossDamage(doer);
  // Without any damage, nothing can be claimed, not even rewards that ask for 0.
  return damage > 0
    ? bossRewards(doer).filter((reward) => reward.hurt <= damage && !isBossRewardTaken(reward))
    : [];
}
