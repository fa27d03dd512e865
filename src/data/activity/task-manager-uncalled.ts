import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { ActivityManager } from './activity-manager.ts';
import { ModuleTask } from './module-task.ts';
import { TaskKind, TaskManager } from './task-manager.ts';
import { TaskList } from './task-set.ts';

type ActivityTask = RowOf<'TableActivitySevendDayAct'>;

const manager = () => TaskManager.getInstance();

/** A task of an activity and those to which it leads. A chain that leads back ends there. */
function linkedTasks(id: number): ActivityTask[] {
  const rows = ResTablesConfig.Ins.getTableByName('TableActivitySevendDayAct');
  const found = new Set<ActivityTask>();
  for (let row = rows[id]; row && !found.has(row); ) {
    found.add(row);
    const next = rows[row.glId ?? 0];
    row = next && ActivityManager.getInstance().checkOneActIdIsOpen(next.actId ?? 0) ? next : undefined;
  }
  return [...found];
}

const methods = {
  /** Tasks for any level, by their ids, or by the keys of their progress counters. */
  getDailyTasksByParam2(
    kind: TaskKind,
    list = TaskList.All,
    sysType = 0,
    tarType = 0,
    isByCounter = false,
  ): Map<number, ModuleTask> {
    const tasks = manager().getNormalSeverVoById(kind)?.getTaskList(list, sysType, tarType) ?? [];
    return new Map(tasks.map((task) => [isByCounter ? (task.comNum2 ?? 0) : task.id, task]));
  },

  getActTasksByParam2(actId: number, list = TaskList.All, sysType = 0, tarType = 0): Map<number, ModuleTask> {
    const tasks = manager().getActTasksByParam(actId, list, sysType, tarType);
    return new Map(tasks.map((task) => [task.id, task]));
  },

  getTaskModule(id: number, count: number, _state: unknown, isClaimed: boolean): ModuleTask | null {
    const row = ResTablesConfig.Ins.getTableByName('TableTask')[id];
    return row ? new ModuleTask(row, count, isClaimed) : null;
  },

  /** Whether the first-payment offer may open by itself: the smallest tier is for sale, or a reward is ready. */
  checkCanTanFirstPay(): boolean {
    const tiers = ActivityManager.getInstance().getFirstPayDataArr();
    return (
      manager().checkCanShowFirstPay() &&
      tiers.some(({ cr_id, state, readyDay, rewardDay }) =>
        state === 1 ? readyDay.some((day) => !rewardDay.includes(day)) : cr_id === 1 && state === 0,
      )
    );
  },

  /** The task that an activity's task leads to, over open activities; itself without a link. */
  getActGuanLianTask(id: number): ActivityTask | undefined {
    return linkedTasks(id).at(-1);
  },

  /** The rewards of these linked tasks, each once. */
  getActGuanLianAward(id: number): number[] {
    return [...new Set(linkedTasks(id).flatMap(({ awardId }) => awardId ?? []))];
  },

  /** Whether the reward of the task before this one was claimed, if there is one. */
  checkTaskPreId({ preID }: RowOf<'TableTask'>): boolean {
    if (!ResTablesConfig.Ins.getTableByName('TableTask')[preID]) return true;
    const claimed = manager().getNormalSeverVoById(TaskKind.Achievements)?.getTaskList(TaskList.Taken) ?? [];
    return claimed.some(({ id }) => id === preID);
  },

  getRankTaskIds(): number[] {
    return [340003, 340013, 340014];
  },

  /** The red points of tasks: `src/red-points/home-rules.ts`. */
  checkNormalTaskRedType(_kind: TaskKind, _team: number): void {},
  refushNormalRedType(): void {},
};

Object.assign(TaskManager.prototype, methods);

type Methods = typeof methods;

declare module './task-manager.ts' {
  interface TaskManager extends Methods {}
}
