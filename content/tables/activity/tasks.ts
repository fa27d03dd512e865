// What all tasks have in common. The tasks themselves are in the files beside this one, such as `daily-tasks.ts`; when
// they start again: `server/features/tasks.ts`.

import type { RowSeedOf } from '../../../src/config/tables/index.ts';
import type { TaskGroup } from '../../../src/core/enums/task-group.ts';
import type { Goal } from './goals.ts';

type Task = RowSeedOf<'TableTask'>;
export type ActivityTask = RowSeedOf<'TableActivitySevendDayAct'>;
export type Award = Task['award'];

/** A task outside of activities. Tasks of one team share their counters. */
export function task(
  id: number,
  sysType: TaskGroup,
  teamId: number,
  { key, ...goal }: Goal,
  award: Award,
  more: Partial<Task> = {},
): Task {
  return { id, sysType, teamId, comNum2: key, award, ...goal, ...more };
}

/** Ids of activities that screens refer to. */
export const activityId = {
  firstRecharge: 10001,
  dailyRecharge: 10002,
  totalRecharge: 10003,
  levelFund: 10004,
  warPlan: 10005,
  battlePass: 10006,
  festival: 10007,
  wheel: 10008,
  signInGifts: 10009,
  perfectClear: 10010,
  dayGifts: 20001,
  weekGifts: 20002,
  cardFlip: 30001,
  /** The first of seven, one for each day of the week. */
  challenge: 40001,
  /** The first of four limited offers. */
  offer: 50001,
  questionnaire: 99999,
} as const;

/** Team of an activity's tasks that share a counter. */
export const teamOf = (activity: number, number: number) => activity * 1000 + number;

export function activityTask(
  activity: number,
  id: number,
  { key, ...goal }: Goal,
  award: Award,
  more: Partial<ActivityTask> = {},
): ActivityTask {
  const taskIds = teamOf(activity, goal.tarType);
  return { id, sysType: 0, combineIds: activity, taskIds, tarNum: key, award, ...goal, ...more };
}
