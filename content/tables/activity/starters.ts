// What makes the limited offers appear. Their gifts: `offers.ts`; how long they stay: `activities.ts`.

import { TaskGroup } from '../../../src/core/enums/task-group.ts';
import { seed } from '../seed.ts';
import { type Goal, goals } from './goals.ts';
import { task } from './tasks.ts';

/** Goals that start the limited offers. These tasks appear on no screen and have no reward. */
const GOALS: Goal[] = [goals.passStage(3), goals.passStage(9), goals.reachLevel(20), goals.reachLevel(25)];

export const STARTERS = GOALS.map((goal, i) =>
  task(14001 + i, TaskGroup.ActivityStarts, 14001 + i, goal, []),
);

export const starters = seed('TableTask', STARTERS);
