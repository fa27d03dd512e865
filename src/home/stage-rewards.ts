import { ResTablesConfig, rarestFirst } from '../ui/index.ts';

/** The content of a reward group, the best quality first. */
export function rewardsByQuality(rewardId: number): { id: number; count: number }[] {
  const rewards = ResTablesConfig.Ins.getRewardById(rewardId);
  return rarestFirst(rewards.map(({ tid, tm }) => ({ id: tid, count: tm })));
}
