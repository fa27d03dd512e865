import { ResTablesConfig } from '../config/ResTablesConfig.ts';

/** What a group of rewards holds, the best first. */
export function rewardsByQuality(rewardId: number): { id: number; count: number }[] {
  const { Ins } = ResTablesConfig;
  const rewards = Ins.getRewardById(rewardId).map(({ tid, tm }) => ({
    id: tid,
    count: tm,
    quality: Ins.getItemData(tid)?.quality ?? 0,
  }));
  return rewards.sort((a, b) => b.quality - a.quality);
}
