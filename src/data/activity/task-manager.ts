import type { AchTask, ActTask, Plain, S2C_UpdateAchTaskInfo } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { ActivityManager } from './activity-manager.ts';
import type { ModuleTask } from './module-task.ts';
import { TaskList, TaskSet } from './task-set.ts';

/** Types of tasks that don't belong to activities. */
export enum TaskKind {
  Daily = 0,
  Achievements = 1,
  Weekly = 2,
  Further = 3,
}

/** The player's tasks, as the server last sent them. */
export class TaskManager {
  private static instance: TaskManager | undefined;

  static getInstance(): TaskManager {
    TaskManager.instance ??= new TaskManager();
    return TaskManager.instance;
  }

  private kinds: Partial<Record<TaskKind, TaskSet>> = {};

  /** Called when another account signs in. */
  clear(): void {
    this.kinds = {};
    ActivityManager.getInstance().tasks = {};
  }

  /** Teams of tasks that are missing in the message keep their progress. */
  setSeverData(teams: Plain<AchTask>[] | undefined, kind: TaskKind): void {
    this.kinds[kind] ??= new TaskSet((team) => ResTablesConfig.Ins.getTableTaskByTarType(team), false);
    this.kinds[kind].refresh(teams);
  }

  updateTask({ tasks, achs, weekTask, sup_achs }: Plain<S2C_UpdateAchTaskInfo>): void {
    if (tasks) this.setSeverData(tasks, TaskKind.Daily);
    if (achs) this.setSeverData(achs, TaskKind.Achievements);
    if (weekTask) this.setSeverData(weekTask, TaskKind.Weekly);
    if (sup_achs) this.setSeverData(sup_achs, TaskKind.Further);
  }

  /** Replaces the tasks of all activities. */
  setSeverActTask(activities: Plain<ActTask>[]): void {
    ActivityManager.getInstance().tasks = {};
    this.updateSeverActTask(activities);
  }

  updateSeverActTask(activities: Plain<ActTask>[] = []): void {
    const { tasks } = ActivityManager.getInstance();
    for (const { act_id = 0, tasks: teams } of activities) {
      tasks[act_id] ??= new TaskSet(
        (team) => ResTablesConfig.Ins.getTableActivitySevendDayActByTeamIds(team),
        true,
      );
      tasks[act_id].refresh(teams);
    }
  }

  /** The tasks of an activity, or null if the server has sent none. */
  getServerActTaskByActid(actId: number): TaskSet | null {
    return ActivityManager.getInstance().tasks[actId] ?? null;
  }

  /** Tasks for the player's level. 0 stands for any `sysType` and any `tarType`. */
  getDailyTasksByParam(kind: TaskKind, list = TaskList.All, sysType = 0, tarType = 0): ModuleTask[] {
    const tasks = this.kinds[kind]?.getTaskList(list, sysType, tarType) ?? [];
    return tasks.filter(({ gap: [lowest = 0] }) => lowest <= APP.DATA.Role.level);
  }

  /** Tasks of an open activity; none if it is closed. 0 stands for any `sysType` and any `tarType`. */
  getActTasksByParam(actId: number, list = TaskList.All, sysType = 0, tarType = 0): ModuleTask[] {
    if (!ActivityManager.getInstance().checkOneActIdIsOpen(actId)) return [];
    return this.getServerActTaskByActid(actId)?.getTaskList(list, sysType, tarType) ?? [];
  }

  /** Whether the first-payment offer is still available. */
  checkCanShowFirstPay(): boolean {
    return ActivityManager.getInstance().canShowFirstPay();
  }

  // Not called in this client

  getNormalSeverVoById(kind: TaskKind): TaskSet | undefined {
    return this.kinds[kind];
  }

  getSeverActVoById(actId: number): TaskSet | undefined {
    return ActivityManager.getInstance().tasks[actId];
  }
}
