import { RedPointType } from '../core/enums/red-point-type.ts';
import { attempt } from '../core/utils/attempt.ts';
import { Act_BigType } from '../data/activity/activity-ids.ts';
import { ActivityManager } from '../data/activity/activity-manager.ts';
import { judgeOf } from './activity-judges.ts';
import { light } from './rules.ts';

/** Groups that light the way to the battle tab, too. */
const IMPORTANT = [Act_BigType.Act_FuLiHuoDong, Act_BigType.Act_QiRiShengDian];

/** In which activities something waits: icons and tabs ask here. What isn't judged any more keeps its last answer. */
export class ActivityPoints {
  private readonly lists = new Map<number, { bigType: number; list: number[] }>();

  /** Judges all activities whose groups have an icon. */
  InitActivity(): void {
    const manager = ActivityManager.getInstance();
    let isImportant = false;
    for (const bigType of manager.validTopBigTypes) {
      for (const actId of Object.keys(manager.getActInfoByBigType(bigType) ?? {}).map(Number)) {
        const judge = judgeOf(bigType, actId);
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

  /** Whether something waits in a group of activities. */
  ckActRedBigType(bigType: number): boolean {
    return [...this.lists.values()].some((each) => each.bigType === bigType && each.list.length > 0);
  }

  /** Empty when nothing waits; for a seven-day event the days on which something does. */
  getActIdRedData(actId: number): readonly number[] {
    return this.lists.get(actId)?.list ?? [];
  }

  /** For another account. */
  Clear(): void {
    this.lists.clear();
  }
}
