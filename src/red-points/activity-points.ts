import { RedPointType } from '../core/enums/red-point-type.ts';
import { attempt } from '../core/utils/attempt.ts';
import { Act_BigType } from '../data/activity/activity-ids.ts';
import { ActivityManager } from '../data/activity/activity-manager.ts';
import { activityRuleOf } from './activity-rules.ts';
import { light } from './rules.ts';

/** Groups of activities that also light the battle tab. */
const IMPORTANT = [Act_BigType.Act_FuLiHuoDong, Act_BigType.Act_QiRiShengDian];

/**
 * Which activities have a red point. Icons and tabs read it here. An activity that is no longer checked keeps its
 * last result.
 */
export class ActivityPoints {
  private readonly lists = new Map<number, { bigType: number; list: number[] }>();

  /** Checks all activities whose groups have an icon. */
  InitActivity(): void {
    const manager = ActivityManager.getInstance();
    let isImportant = false;
    for (const bigType of manager.validTopBigTypes) {
      for (const actId of Object.keys(manager.getActInfoByBigType(bigType) ?? {}).map(Number)) {
        const judge = activityRuleOf(bigType, actId);
        if (!judge) continue;
        const found = attempt(`activity ${actId}`, () => judge(actId)) || [];
        const list = found === true ? [1] : found;
        this.addActRedParams(actId, bigType, list);
        isImportant ||= list.length > 0 && IMPORTANT.includes(bigType);
      }
    }
    if (isImportant) light([RedPointType.Home_Bottom_Battle]);
  }

  addActRedParams(actId: number, bigType: number, list: number[]): void {
    this.lists.set(actId, { bigType, list });
  }

  /** Whether any activity of a group has a red point. */
  ckActRedBigType(bigType: number): boolean {
    return [...this.lists.values()].some((each) => each.bigType === bigType && each.list.length > 0);
  }

  /** Empty without a red point. For the seven-day festival, the days that have one. */
  getActIdRedData(actId: number): readonly number[] {
    return this.lists.get(actId)?.list ?? [];
  }

  /** Resets the points for another account. */
  Clear(): void {
    this.lists.clear();
  }
}
