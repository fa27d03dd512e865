import type { AchTask, ActTask, Plain, S2C_UpdateAchTaskInfo } from '../../codec/index.ts';

export class TaskManager {
  private static instance: TaskManager | undefined;

  static getInstance(): TaskManager {
    TaskManager.instance ??= new TaskManager();
    return TaskManager.instance;
  }

  /** `kind` 0: daily tasks, 1: achievements. */
  setSeverData(_tasks: Plain<AchTask>[] | undefined, _kind: number): void {}
  setSeverActTask(_tasks: Plain<ActTask>[]): void {}
  updateTask(_: Plain<S2C_UpdateAchTaskInfo>): void {}
  updateSeverActTask(_tasks: Plain<ActTask>[] | undefined): void {}
  clear(): void {}
}
