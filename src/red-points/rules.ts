import { APP } from '../core/app.ts';
import type { FunctionType } from '../core/enums/function-type.ts';
import type { RedPointType } from '../core/enums/red-point-type.ts';
import { attempt } from '../core/utils/attempt.ts';
import { type TaskKind, TaskManager } from '../data/activity/task-manager.ts';
import { TaskList } from '../data/activity/task-set.ts';

/** A type of red points, with the number of the node where it has several. */
export type Point = RedPointType | readonly [type: RedPointType, node: number];

/** What it lights now; nothing when there is nothing to do for the player. */
export type Rule = () => readonly Point[] | false | null | undefined;

export const isOpen = (id: FunctionType): boolean => APP.Helper.ConditionHelper.IsFunctionOpenNew(id, true);

/** Whether the reward of a task waits. 0 stands for any target. */
export const hasTaskReward = (kind: TaskKind, sysType: number, tarType = 0): boolean =>
  TaskManager.getInstance()
    .getDailyTasksByParam(kind, TaskList.Open, sysType, tarType)
    .some(({ isFinish }) => isFinish);

/** Rules by their names. The group lights their points when it is called, once all that it `needs` is open. */
export function group(rules: Record<string, Rule>, ...needs: FunctionType[]): () => void {
  return () => {
    if (!needs.every(isOpen)) return;
    for (const [name, rule] of Object.entries(rules)) light(attempt(name, rule) || []);
  };
}

export function light(points: readonly Point[]): void {
  for (const point of points) {
    if (typeof point === 'number') APP.REDOT.AddTips(point);
    else APP.REDOT.AddTips(...point);
  }
}
