import { tables } from '../tables.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { dailyPart, part } from '../world/part.ts';

/** What was done for a group of tasks: counts by key, and the tasks whose rewards were taken. */
export interface TaskGroup {
  counts: Record<number, number>;
  taken: number[];
}
type TaskGroups = Record<number, TaskGroup>;

/** Kinds of tasks that last: the monster handbook and the weapon's achievements. All others begin anew each day. */
const ACHIEVEMENTS = [4, 6];

export const dailyTasks = dailyPart<TaskGroups>('dailyTasks', () => ({}));
export const achievements = part<TaskGroups>('achievements', () => ({}));
/** By activity, then by group. */
export const activityTasks = part<Record<number, TaskGroups>>('activityTasks', () => ({}));

tell([dailyTasks, achievements, activityTasks], (player) => {
  const tasks = Object.values(tables.TableTask);
  const daily = tasks.filter(({ sysType }) => !ACHIEVEMENTS.includes(sysType));
  const lasting = tasks.filter(({ sysType }) => ACHIEVEMENTS.includes(sysType));
  const done = activityTasks.of(player);
  return message('S2C_GetAchTaskInfo', {
    ret: 1,
    tasks: groups(
      daily.map(({ teamId }) => teamId),
      dailyTasks.of(player),
    ),
    achs: groups(
      lasting.map(({ teamId }) => teamId),
      achievements.of(player),
    ),
    acttasks: [...groupsByActivity()].map(([act_id, ids]) => ({
      act_id,
      tasks: groups(ids, done[act_id] ?? {}),
    })),
  });
});

function groups(ids: Iterable<number>, done: TaskGroups) {
  return [...new Set(ids)].map((teamId) => ({
    teamId,
    value: Object.entries(done[teamId]?.counts ?? {}).map(([k, v]) => ({ k: Number(k), v })),
    awarded_ids: done[teamId]?.taken ?? [],
  }));
}

function groupsByActivity(): Map<number, number[]> {
  const found = new Map<number, number[]>();
  for (const { combineIds, taskIds } of Object.values(tables.TableActivitySevendDayAct)) {
    if (combineIds) found.set(combineIds, [...(found.get(combineIds) ?? []), taskIds]);
  }
  return found;
}
