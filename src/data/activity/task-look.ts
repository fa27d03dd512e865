import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { TaskTarget } from '../../core/enums/task-target.ts';
import { textOf } from '../../ui/toolbox/texts.ts';
import type { TaskLook } from '../../ui/widgets/task-row.ts';
import { VipManager } from '../shop/vip-manager.ts';
import { ActivityManager } from './activity-manager.ts';
import type { ModuleTask } from './module-task.ts';

/** Target types that are shown as done or not, without numbers. */
const DONE_OR_NOT: readonly number[] = [TaskTarget.Days, 11, 366, 10303, 10701];

/** Target types that count payments. */
const PAYMENTS: readonly number[] = [33, TaskTarget.PayTotal];

/** Payments are shown in the player's currency. */
const shownAmount = (tarType: number, amount: number) =>
  PAYMENTS.includes(tarType) ? VipManager.Ins.getDollar(amount) : amount;

const STATES = ['go', 'claim', 'done'] as const;

/** A task's progress and target in the numbers that players see, for example stage numbers instead of ids. */
export function taskProgress({ tarType, curNum, comNum, isFinish, showType }: ModuleTask): [number, number] {
  if (tarType === TaskTarget.Gift) return [showType === 2 ? 1 : 0, 1];
  if (DONE_OR_NOT.includes(tarType)) return [isFinish ? 1 : 0, 1];
  if (tarType !== TaskTarget.PassStage)
    return [shownAmount(tarType, Math.min(curNum, comNum)), shownAmount(tarType, comNum)];
  const stages = ResTablesConfig.Ins.getTableByName('battleInfoTable');
  const target = stages[comNum]?.levId ?? 1;
  return [Math.min(stages[curNum]?.levId ?? 0, target), target];
}

/** The task's title with the target filled in. */
export function taskTitle({ title, tarType, comNum }: ModuleTask): string {
  const target = shownAmount(tarType, comNum);
  return textOf(title, target).replace('X', `${target}  `);
}

/** Opens the screen where the task can be done, and closes the task list. Does nothing while the function is locked. */
function goTo(functionId: number): void {
  const { ConditionHelper } = APP.Helper;
  if (!ConditionHelper.IsFunctionOpenNew(functionId)) return;
  APP.BIZ.Focus?.CloseAllAddtive();
  ConditionHelper.Goto(functionId);
}

/**
 * What a `TaskRow` shows of a task. Screens can override parts of it: `row.Show({ ...taskLook(task), press: … })`.
 * The button claims the reward or leads to the screen where the task can be done.
 */
export function taskLook(task: ModuleTask): TaskLook {
  const { gotoID, awards, showType } = task;
  const [now, target] = taskProgress(task);
  const state = STATES[showType];
  const claim = () => ActivityManager.getInstance().send_ID_S2C_GetAchTaskAward(task);
  return {
    title: taskTitle(task),
    awards,
    progress: now / target,
    count: `${now}/${target}`,
    state: state === 'go' && !gotoID ? 'unfinished' : state,
    press: state === 'claim' ? claim : () => goTo(gotoID),
  };
}
