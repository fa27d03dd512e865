// How tasks count, and when they start again: daily ones at midnight, those of activities with the next run,
// achievements never. Goals and goods: `content/tables/activity`. Claiming: `task-rewards.ts`; rewards not claimed in
// time: `unclaimed.ts`.

import { TaskGroup } from '../../src/core/enums/task-group.ts';
import type { TaskTarget } from '../../src/core/enums/task-target.ts';
import { tables } from '../tables.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { dailyPart, part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { activityState, beginActivity } from './activities.ts';

/** Progress of a group of tasks: counts by key, and the tasks whose rewards were claimed. */
export interface Team {
  counts: Record<number, number>;
  taken: number[];
}
export type Teams = Record<number, Team>;

export interface ActivityRun {
  start: number;
  teams: Teams;
  isOver?: boolean;
}

/** Only members of a guild can claim these. */
export const GUILD_TASKS: readonly number[] = [TaskGroup.Guild, TaskGroup.GuildChests];
/** Kind of a task's condition that names a privilege to buy. */
export const PRIVILEGE_CONDITION = 1;

/**
 * Tasks that never reset. All others are daily: they start again at midnight. Rewards not claimed by then:
 * `unclaimed.ts`.
 */
const ACHIEVEMENTS: number[] = [TaskGroup.Handbook, TaskGroup.Weapon, TaskGroup.ActivityStarts];

export const dailyTeams = dailyPart<Teams>('dailyTasks', () => ({}));
const lastingTeams = part<Teams>('achievements', () => ({}));
/** By activity, with the start of the run that the counts belong to. */
export const activityTeams = part<Record<number, ActivityRun>>('activityTasks', () => ({}));

function teamIn(teams: Teams, id: number): Team {
  teams[id] ??= { counts: {}, taken: [] };
  return teams[id];
}

export function taskTeam(player: Player, id: number): Team {
  return teamIn((lastingIds.includes(id) ? lastingTeams : dailyTeams).of(player), id);
}

/** An activity's group of tasks. It resets when the activity runs again (`activities.ts`). */
export function activityTeam(player: Player, activity: number, id: number): Team {
  const row = tables.TableActivity[activity];
  const start = row ? activityState(player, row).start : 0;
  const all = activityTeams.of(player);
  const run = all[activity];
  if (run?.start !== start) {
    // A clock that was set back ends nothing
    if (run && run.start < start) endRun(player, activity);
    all[activity] = { start, teams: {} };
  }
  return teamIn(all[activity]!.teams, id);
}

const onEnd: ((player: Player, activity: number, run: ActivityRun) => void)[] = [];

/** Calls `listener` once when a run of an activity is over, with the progress of its tasks. */
export function onActivityEnd(listener: (typeof onEnd)[number]): void {
  onEnd.push(listener);
}

function endRun(player: Player, activity: number): void {
  const run = activityTeams.of(player)[activity];
  if (!run || run.isOver) return;
  run.isOver = true;
  for (const listener of onEnd) listener(player, activity, run);
}

/** Ends the runs of activities whose time is over. */
export function endActivityRuns(player: Player): void {
  const now = player.world.clock.now();
  for (const [id, { start }] of Object.entries(activityTeams.of(player))) {
    const row = tables.TableActivity[Number(id)];
    if (!row) continue;
    const current = activityState(player, row);
    if (current.start > start || current.end <= now) endRun(player, row.id);
  }
}

const unique = (ids: number[]) => [...new Set(ids)];
const tasks = Object.values(tables.TableTask);
const isLasting = ({ sysType }: { sysType: number }) => ACHIEVEMENTS.includes(sysType);
const lastingIds = unique(tasks.filter(isLasting).map(({ teamId }) => teamId));
const dailyIds = unique(tasks.filter((task) => !isLasting(task)).map(({ teamId }) => teamId));

const activityTasks = Object.values(tables.TableActivitySevendDayAct);
const activityIds = unique(activityTasks.map(({ combineIds }) => combineIds));

/** Activities that start when the player has done a task. */
const offers = Object.values(tables.TableActivity).filter(({ condition }) => condition > 0);

/** All groups with a task for this target and key. */
function teamsFor(player: Player, target: TaskTarget, key: number): Team[] {
  const outside = tasks.filter(({ tarType, comNum2 }) => tarType === target && comNum2 === key);
  const inside = activityTasks.filter(({ tarType, tarNum }) => tarType === target && tarNum === key);
  const teams = [
    ...outside.map(({ teamId }) => taskTeam(player, teamId)),
    ...inside.map(({ combineIds, taskIds }) => activityTeam(player, combineIds, taskIds)),
  ];
  return [...new Set(teams)];
}

/** Counts an action for all tasks that ask for it. */
export function progress(player: Player, target: TaskTarget, key: number, amount = 1): void {
  for (const { counts } of teamsFor(player, target, key)) counts[key] = (counts[key] ?? 0) + amount;
}

/** Raises a count to a value reached, such as a level, for all tasks that ask for it. */
export function reach(player: Player, target: TaskTarget, key: number, value: number): void {
  for (const { counts } of teamsFor(player, target, key)) counts[key] = Math.max(counts[key] ?? 0, value);
  for (const { id, condition } of offers) {
    const { tarType, comNum, comNum2 } = tables.TableTask[condition]!;
    if (tarType === target && comNum2 === key && value >= comNum) beginActivity(player, id);
  }
}

function teamRecord(teamId: number, { counts, taken }: Team) {
  const value = Object.entries(counts).map(([k, v]) => ({ k: Number(k), v }));
  return { teamId, value, awarded_ids: taken };
}

function everything(player: Player) {
  const teams = (ids: number[]) => ids.map((id) => teamRecord(id, taskTeam(player, id)));
  const ofActivities = activityIds.map((act_id) => {
    const ids = activityTasks.filter(({ combineIds }) => combineIds === act_id).map(({ taskIds }) => taskIds);
    return { act_id, tasks: unique(ids).map((id) => teamRecord(id, activityTeam(player, act_id, id))) };
  });
  return { tasks: teams(dailyIds), achs: teams(lastingIds), ofActivities };
}

tell(
  [dailyTeams, lastingTeams, activityTeams],
  (player) => {
    const { tasks, achs, ofActivities } = everything(player);
    return message('S2C_GetAchTaskInfo', { ret: 1, tasks, achs, acttasks: ofActivities });
  },
  // Open screens refresh only with this message.
  (player) => {
    const { tasks, achs, ofActivities } = everything(player);
    return message('S2C_UpdateAchTaskInfo', { tasks, achs, act_tasks: ofActivities });
  },
);
