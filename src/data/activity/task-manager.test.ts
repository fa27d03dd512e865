/*
 * Checks the rules by which tasks count as finished, are sorted and are listed. The first tests
 * build tasks from bare rows, so they depend on no table. The later ones feed server messages to
 * TaskManager and read its lists back, with real table rows from the started game. Tasks of
 * activities also need ActivityManager, which decides whether their activity is open.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { startGame } from '../../start/testing.ts';
import { ActivityManager } from './activity-manager.ts';
import { ModuleTask, type TaskRow } from './module-task.ts';
import { TaskKind, TaskManager } from './task-manager.ts';
import { currentSteps, sortTasks } from './task-order.ts';
import { TaskList } from './task-set.ts';

const DAY_GIFTS = 20001;
const PERFECT_CLEAR = 10010;

beforeAll(startGame);
const manager = TaskManager.getInstance();
// Both managers are single instances shared by all tests, so data from one test would otherwise
// show up in the next.
beforeEach(() => {
  manager.clear();
  ActivityManager.getInstance().clear();
});

const ids = (tasks: ModuleTask[]) => tasks.map(({ id }) => id);
/**
 * By default a task stands alone and is finished from a count of 50 upwards.
 */
const row = (more: Partial<TaskRow>) =>
  ({ id: 1, preID: 0, comNum: 50, countType: 1, award: [], ...more }) as TaskRow;
const task = (more: Partial<TaskRow>, count: number, isTaken = false) =>
  new ModuleTask(row(more), count, isTaken);

// With countType 2 a count of 0 is excluded although it is below the target. There is no
// comparison for 4, so such a task is never finished.
test.each([
  // countType, counts at which a target of 50 is reached
  [0, [50]],
  [1, [50, 60]],
  [2, [1, 50]],
  [3, [0, 1]],
  [5, [0, 1, 50]],
  [4, []],
] as const)('tasks with countType %i are finished at %j', (countType, done) => {
  const counts = [0, 1, 50, 60];
  expect(counts.filter((count) => task({ countType } as Partial<TaskRow>, count).isFinish)).toEqual(done);
});

test('a gift can be bought again until its limit', () => {
  const gift = (count: number, isTaken: boolean) => {
    const { isFinish, showType } = task({ tarType: 32, comNum: 3 }, count, isTaken);
    return { isFinish, showType };
  };
  expect(gift(0, false)).toEqual({ isFinish: false, showType: 0 });
  // The count reaches the limit, but a gift also needs isAward to be finished.
  expect(gift(3, false)).toEqual({ isFinish: false, showType: 0 });
  // It was bought, but 2 is below the limit of 3, so it is offered again.
  expect(gift(2, true)).toEqual({ isFinish: false, showType: 1 });
  expect(gift(3, true)).toEqual({ isFinish: true, showType: 2 });
});

test('lists show claimable tasks first, and only the current step of a chain', () => {
  const tasks = [
    task({ id: 1 }, 50, true),
    task({ id: 2, preID: 1 }, 0),
    task({ id: 3, preID: 2 }, 50),
    task({ id: 4 }, 50, true),
    task({ id: 5 }, 50),
  ];
  // Claimable 3 and 5 come first, then unfinished 2, then the finished 1 and 4, each group by id.
  expect(ids(sortTasks(tasks))).toEqual([3, 5, 2, 1, 4]);
  // Task 1 is done and gives way to its successor 2. Task 3 waits for 2 although its own target is
  // reached. Task 4 is done but belongs to no chain, so it stays.
  expect(ids(currentSteps(tasks))).toEqual([2, 4, 5]);
});

test('daily tasks have their progress, and appear at their level', () => {
  const spent = { teamId: 1003, value: [{ k: 999997, v: 50 }] };
  manager.setSeverData(
    [spent, { teamId: 1001, value: [{ k: 5, v: 0 }], awarded_ids: [2002] }],
    TaskKind.Daily,
  );
  APP.DATA.Role.level = 19;
  expect(ids(manager.getDailyTasksByParam(TaskKind.Daily))).toEqual([2001, 2002]);
  // No new message is sent, so the level must be applied when the list is read.
  APP.DATA.Role.level = 20;
  expect(ids(manager.getDailyTasksByParam(TaskKind.Daily))).toEqual([2011, 2001, 2002]);
  expect(manager.getDailyTasksByParam(TaskKind.Daily, TaskList.Open, 2)[1]).toMatchObject({
    curNum: 50,
    isFinish: true,
  });
  expect(manager.getDailyTasksByParam(TaskKind.Achievements)).toEqual([]);

  // The entry for team 1001 has no awarded_ids, and 2002 is no longer listed as taken: an update
  // replaces what was known of a team.
  manager.updateTask({ achs: [{ teamId: 6001 }], tasks: [{ teamId: 1001 }] });
  expect(ids(manager.getDailyTasksByParam(TaskKind.Daily, TaskList.Taken))).toEqual([]);
  expect(manager.getDailyTasksByParam(TaskKind.Daily, TaskList.Open)).toHaveLength(3);
  expect(manager.getDailyTasksByParam(TaskKind.Achievements, TaskList.All, 6)).toHaveLength(10);
});

test('tasks of an activity are listed only while it is open, finished ones first', () => {
  const cleared = { teamId: 10010209, value: [{ k: 0, v: 3 }], awarded_ids: [100801] };
  manager.setSeverActTask([
    { act_id: PERFECT_CLEAR, tasks: [cleared] },
    { act_id: DAY_GIFTS, tasks: [] },
  ]);
  // The tasks are stored already, but stay hidden until the activity is reported as open.
  expect(manager.getActTasksByParam(PERFECT_CLEAR)).toEqual([]);
  ActivityManager.getInstance().setActInfoData({ infos: { acts: [{ actId: PERFECT_CLEAR, state: 1 }] } });
  const tasks = ids(manager.getActTasksByParam(PERFECT_CLEAR));
  expect([tasks[0], tasks.at(-1)]).toEqual([100802, 100801]);

  manager.updateSeverActTask([{ act_id: PERFECT_CLEAR, tasks: [{ ...cleared, value: [{ k: 0, v: 5 }] }] }]);
  expect(ids(manager.getActTasksByParam(PERFECT_CLEAR)).slice(0, 2)).toEqual([100802, 100803]);
  // A full message replaces everything, so activities missing in it lose their tasks.
  manager.setSeverActTask([]);
  expect(manager.getServerActTaskByActid(PERFECT_CLEAR)).toBeNull();
});

test('linked tasks are followed while their activities are open, and a circle ends', () => {
  const rows = ResTablesConfig.Ins.getTableByName('TableActivitySevendDayAct');
  const [first, second, third] = [100801, 100802, 100803].map((id) => rows[id]!);
  // Writes into the table rows themselves, which is why the links are removed at the end of the
  // test.
  const link = (row: typeof first, to: typeof first, awardId: number) =>
    Object.assign(row!, { glId: to!.id, actId: PERFECT_CLEAR, awardId });
  link(first, second, 1);
  link(second, third, 2);
  link(third, first, 1);
  const linked = () => [manager.getActGuanLianTask(100801)?.id, manager.getActGuanLianAward(100801)];
  const whileClosed = linked();
  ActivityManager.getInstance().setActInfoData({ infos: { acts: [{ actId: PERFECT_CLEAR, state: 1 }] } });
  // While closed, only the starting task counts. Once open, the path runs 100801, 100802, 100803
  // and stops on returning to 100801. The award ids 1, 2, 1 shrink to [1, 2].
  expect([whileClosed, linked()]).toEqual([
    [100801, [1]],
    [100803, [1, 2]],
  ]);
  for (const row of [first, second, third]) Object.assign(row!, { glId: undefined });
});
