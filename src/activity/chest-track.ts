import { ActivityManager, type ModuleTask } from '../data/index.ts';
import {
  at,
  copies,
  type Goods,
  ImageChange,
  ItemUnit,
  Label,
  madeOf,
  ProgressBar,
  ShowItemDetail,
} from '../ui/index.ts';

export interface Chest {
  need: number;
  /** In place of the bare number. */
  name?: string;
  goods: Goods;
  isTaken: boolean;
  claim(): void;
}

/** Rewards along a bar, for so much of something that all of them count: points, days. */
export class ChestTrack extends madeOf({
  progress: ProgressBar,
  progress_0: Label,
  chests: copies({ award: at('spot/award', ItemUnit), jindu: ImageChange, need: Label }),
}) {
  /** All of them count the same. */
  Show(tasks: readonly ModuleTask[]): void {
    const chests = tasks
      .toSorted((a, b) => a.comNum - b.comNum)
      .map((task) => ({
        need: task.comNum,
        goods: task.awards[0]!,
        isTaken: task.isAward,
        claim: () => ActivityManager.getInstance().send_ID_S2C_GetAchTaskAward(task),
      }));
    this.ShowChests(tasks[0]?.curNum ?? 0, chests);
  }

  ShowChests(points: number, chests: readonly Chest[]): void {
    const goals = chests.map(({ need }) => need);
    this.ui.progress_0.text = String(points);
    this.ui.progress.progress = shareOf(points, goals);
    this.ui.chests.show(chests, ({ award, jindu, need }, chest) => {
      const [, itemId, count] = chest.goods;
      const isReached = points >= chest.need;
      const isWaiting = isReached && !chest.isTaken;
      need.text = chest.name ?? String(chest.need);
      jindu.ShowImage(isReached ? 1 : 0);
      award.Show(itemId, count, isWaiting ? chest.claim : () => ShowItemDetail(itemId, count));
      award.SetSelect(chest.isTaken);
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
