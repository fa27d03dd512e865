import { ActivityManager, type ModuleTask } from '../../data/index.ts';
import { at, ImageChange, Label, madeOf, Node, onClick, ShowItemDetail } from '../../ui/index.ts';

/** A reward chest for a number of finished guild tasks. */
export class GuildChest extends madeOf({ picture: at('', ImageChange), effect: Node, need: Label }) {
  Show(task: ModuleTask): void {
    const { picture, effect, need } = this.ui;
    const { isWaiting } = task;
    need.text = String(task.comNum);
    picture.ShowImage(task.isAward ? 1 : 0);
    effect.active = isWaiting;
    const [, itemId, count] = task.awards[0]!;
    onClick(this.node, () => {
      if (isWaiting) ActivityManager.getInstance().send_ID_S2C_GetAchTaskAward(task);
      else ShowItemDetail(itemId, count);
    });
  }
}

/** Fill of the bar where each chest begins and ends. The bar is hidden behind the chests. */
const STOPS = [0, 0.18, 0.35, 0.54, 0.72, 0.9, 1] as const;

/** Fill of the bar for a number of finished tasks. */
export function shareOf(done: number, goals: readonly number[]): number {
  const reached = goals.filter((goal) => goal <= done).length;
  if (reached === goals.length) return 1;
  const [from = 0, to = 0] = STOPS.slice(2 * reached);
  const before = goals[reached - 1] ?? 0;
  return from + ((to - from) * (done - before)) / (goals[reached]! - before);
}
