import { APP } from '../core/app.ts';
import type { FunctionType } from '../core/enums/function-type.ts';
import type { RedPointType } from '../core/enums/red-point-type.ts';
import type { TaskGroup } from '../core/enums/task-group.ts';
import { attempt } from '../core/utils/attempt.ts';
import { type TaskKind, TaskManager } from '../data/activity/task-manager.ts';
import { TaskList } from '../data/activity/task-set.ts';

/** A type of red points. Types with several nodes also need the node's number. */
export type Point = RedPointType | readonly [type: RedPointType, node: number];

/** Returns the points to light, or nothing. */
export type Rule = () => readonly Point[] | false | null | undefined;

export const isOpen = (id: FunctionType): boolean => APP.Helper.ConditionHelper.IsFunctionOpenNew(id, true);

/** Whether a finished task waits for its reward. `tarType` 0 means any. */
export const hasTaskReward = (kind: TaskKind, sysType: TaskGroup, tarType = 0): boolean =>
  TaskManager.getInstance()
    .getDailyTasksByParam(kind, TaskList.Open, sysType, tarType)
    .some(({ isFinish }) => isFinish);

/**
 * Combines rules by name. The result lights their points when called, if all functions in `needs` are unlocked.
 *
 *     const social = ruleGroup({ gift: () => APP.DATA.Friends.HavePresent() && [Type.Friend_Present] });
 */
export function ruleGroup(rules: Record<string, Rule>, ...needs: FunctionType[]): () => void {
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
