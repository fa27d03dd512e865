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
  /** Shown instead of the number `need`. */
  name?: string;
  goods: Goods;
  isTaken: boolean;
  claim(): void;
}

/** Reward chests along a progress bar, for one shared count such as points or days. */
export class ChestTrack extends madeOf({
  progress: ProgressBar,
  progress_0: Label,
  chests: copies({ award: at('spot/award', ItemUnit), jindu: ImageChange, need: Label }),
}) {
  /** Shows tasks that all count the same thing, as a chest each. */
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

/** Fill of the bar: the goals lie at equal distances, the last one at its end. */
export function shareOf(points: number, goals: readonly number[]): number {
  const reached = goals.filter((goal) => goal <= points).length;
  if (reached === goals.length) return reached ? 1 : 0;
  const before = goals[reached - 1] ?? 0;
  return (reached + (points - before) / (goals[reached]! - before)) / goals.length;
}
