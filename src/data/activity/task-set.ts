import type { AchTask, Plain } from '../../codec/index.ts';
import { ModuleTask, type TaskRow } from './module-task.ts';

/** Selects tasks by whether their reward was claimed. */
export enum TaskList {
  All = 0,
  /** Not claimed yet. */
  Open = 1,
  Taken = 2,
}

const keyOf = (row: TaskRow) => ('comNum2' in row ? row.comNum2 : row.tarNum);

/** The tasks of one type or one activity. They are grouped into teams that share their progress counters. */
export class TaskSet {
  private teams: Record<number, Plain<AchTask>> = {};
  private tasks: ModuleTask[] | null = null;

  constructor(
    private readonly rowsOf: (team: number) => TaskRow[],
    /** Sorts finished tasks before unfinished ones. Otherwise the order of the tables applies. */
    private readonly isFinishedFirst: boolean,
  ) {}

  /** Teams that are missing in the message keep their progress. */
  refresh(teams: Plain<AchTask>[] = []): void {
    for (const team of teams) this.teams[team.teamId ?? 0] = team;
    this.tasks = null;
  }

  /** Unclaimed tasks, then claimed ones. 0 stands for any `sysType` and any `tarType`. */
  getTaskList(list: TaskList = TaskList.All, sysType = 0, tarType = 0): ModuleTask[] {
    this.tasks ??= this.build();
    return this.tasks.filter(
      (task) =>
        (list === TaskList.All || task.isAward === (list === TaskList.Taken)) &&
        (sysType === 0 || task.sysType === sysType) &&
        (tarType === 0 || task.tarType === tarType),
    );
  }

  private build(): ModuleTask[] {
    const tasks = Object.values(this.teams).flatMap((team) => this.tasksOf(team));
    const open = tasks.filter(({ isAward }) => !isAward);
    if (this.isFinishedFirst) open.sort((a, b) => Number(b.isFinish) - Number(a.isFinish) || a.id - b.id);
    return [...open, ...tasks.filter(({ isAward }) => isAward)];
  }

  private tasksOf({ teamId = 0, value = [], awarded_ids = [] }: Plain<AchTask>): ModuleTask[] {
    const counts = new Map(value.map(({ k = 0, v = 0 }) => [k, v]));
    return this.rowsOf(teamId).map(
      (row) => new ModuleTask(row, counts.get(keyOf(row)) ?? 0, awarded_ids.includes(row.id)),
    );
  }
}
