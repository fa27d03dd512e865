import { ActivityManager } from '../data/activity/activity-manager.ts';
import type { ModuleTask } from '../data/activity/module-task.ts';
import {
  at,
  type Bound,
  bindParts,
  copies,
  ImageChange,
  ItemUnit,
  Label,
  type Node,
  ProgressBar,
  type Report,
  ShowItemDetail,
} from '../ui/index.ts';

const PARTS = {
  progress: ProgressBar,
  progress_0: Label,
  chests: copies({ award: at('spot/award', ItemUnit), jindu: ImageChange, need: Label }),
};

/** Rewards along a bar, for so much of something that all of them count: points, days. */
export class ChestTrack {
  static make(node: Node, report: Report): ChestTrack {
    return new ChestTrack(bindParts(node, PARTS, report));
  }

  private constructor(private readonly ui: Bound<typeof PARTS>) {}

  Show(tasks: readonly ModuleTask[]): void {
    const chests = tasks.toSorted((a, b) => a.comNum - b.comNum);
    const points = chests.at(-1)?.curNum ?? 0;
    const goals = chests.map(({ comNum }) => comNum);
    this.ui.progress_0.text = String(points);
    this.ui.progress.progress = shareOf(points, goals);
    this.ui.chests.show(chests, ({ award, jindu, need }, task) => {
      const [, itemId = 0, count = 0] = task.awards[0] ?? [];
      const isWaiting = task.isFinish && !task.isAward;
      need.text = String(task.comNum);
      jindu.ShowImage(task.isFinish ? 1 : 0);
      award.Show(itemId, count, () => {
        if (isWaiting) ActivityManager.getInstance().send_ID_S2C_GetAchTaskAward(task);
        else ShowItemDetail(itemId, count);
      });
      award.SetSelect(task.isAward);
      award.SetRedShow(isWaiting);
      award.ShowEffect(isWaiting);
    });
  }
}

/** The goals lie at equal distances, the last one at the end of the bar. */
export function shareOf(points: number, goals: readonly number[]): number {
  const reached = goals.filter((goal) => goal <= points).length;
  if (reached === goals.length) return reached ? 1 : 0;
  const before = goals[reached - 1] ?? 0;
  return (reached + (points - before) / (goals[reached]! - before)) / goals.length;
}
