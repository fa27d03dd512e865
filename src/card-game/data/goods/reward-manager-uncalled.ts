/*
 * Looks up the rows of a reward group, keeps those whose level range includes the given level, and
 * can turn them into `AwardVo` objects.
 */
import { ResTablesConfig } from '../../../config/res-tables-config.ts';
import { AwardVo } from '../../../data/account/award-vo.ts';
import { APP } from '../../ground/app.ts';
import { toast } from '../../ground/toast.ts';

/**
 * Not called in this client: reward groups of `TableReward`. The player's level decides which rows of a group count.
 */
export class RewardManager {
  private static instance: RewardManager | null = null;

  static getInstance(): RewardManager {
    RewardManager.instance ??= new RewardManager();
    return RewardManager.instance;
  }

  private rows(id: number) {
    return Object.values(ResTablesConfig.Ins.getTableByName('TableReward')).filter(({ aid }) => aid === id);
  }

  getIsRewardById(id: number): boolean {
    return this.rows(id).length > 0;
  }

  getRewardsById(id: number, level = APP.DATA.Role.level) {
    if (!this.getIsRewardById(id)) {
      toast('奖励ID不存在!', 2);
      return undefined;
    }
    // Both bounds count: a range of 10 to 20 includes 20 but not 21. A known group without a
    // fitting row gives an empty list and no toast.
    return this.rows(id).filter(({ lvg: [low, high] }) => level >= low && level <= high);
  }

  getRewardsModuleById(id: number, level?: number): AwardVo[] {
    // An unknown id shows the toast and gives an empty list here, not undefined.
    return (this.getRewardsById(id, level) ?? []).map(({ tp, tid, tm }) => AwardVo.creatVo(tp, tid, tm));
  }
}
