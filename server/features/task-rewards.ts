// Claims rewards of finished tasks, each once. Goals and goods: `content/tables/activity`. When tasks start again:
// `tasks.ts`; what happens to rewards not claimed by then: `unclaimed.ts`.

import type { RowOf } from '../../src/config/tables/index.ts';
import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import type { Player } from '../world/player.ts';
import { checkActivity } from './activities.ts';
import { buyGift } from './gifts.ts';
import { gain } from './goods.ts';
import { ownGuild } from './guild/guilds.ts';
import { boughtAt } from './privileges.ts';
import { activityTeam, GUILD_TASKS, PRIVILEGE_CONDITION, progress, type Team, taskTeam } from './tasks.ts';
import { users } from './user.ts';

type ActivityTask = RowOf<'TableActivitySevendDayAct'>;

answer('C2S_GetAchTaskAward', (player, { id, ach_task, type }) => ({
  id,
  ach_task,
  type,
  awards: claim(player, id),
}));

// Claims run in list order, and each one counts towards chests, so a chest listed after its tasks
// can open in the same request.
answer('C2S_OneKeyGetAchTaskAward', (player, { achs }) => ({
  achs,
  awards: achs.flatMap(({ id = 0 }) => claim(player, id)),
}));

function claim(player: Player, id: number) {
  const task = tables.TableTask[id];
  if (task) {
    if (GUILD_TASKS.includes(task.sysType)) ownGuild(player);
    // A task with an empty `gap` is open from the first level.
    if ((task.gap[0] ?? 0) > users.of(player).level) refuse(Code.LOW_LEVEL);
    return take(player, task, taskTeam(player, task.teamId), task.comNum2);
  }
  const activityTask = tables.TableActivitySevendDayAct[id] ?? refuse(Code.NOT_FOUND);
  // Gifts leave here, before the checks of day and condition, and never reach `take`.
  if (activityTask.tarType === TaskTarget.Gift) return buyGift(player, activityTask);
  checkActivity(player, activityTask.combineIds);
  checkDay(player, activityTask);
  for (const [kind, value] of activityTask.condition) {
    if (kind === PRIVILEGE_CONDITION && !boughtAt(player, value)) refuse(Code.NOT_YET);
  }
  return take(player, activityTask, teamOf(player, activityTask), activityTask.tarNum);
}

/**
 * Both refusals come before the first change, so a refused claim leaves `taken` and the counts as
 * they were.
 */
function take(player: Player, task: RowOf<'TableTask'> | ActivityTask, team: Team, key: number) {
  if ((team.counts[key] ?? 0) < task.comNum) refuse(Code.NOT_YET);
  if (team.taken.includes(task.id)) refuse(Code.TAKEN);
  team.taken.push(task.id);
  // Chests are tasks too: their target is `Tasks` and their key the `sysType` of the tasks they
  // count. A chest with `comNum` 3 can be claimed after three claims of that `sysType`.
  progress(player, TaskTarget.Tasks, task.sysType);
  return gain(player, task.award);
}

function teamOf(player: Player, { combineIds, taskIds }: ActivityTask): Team {
  return activityTeam(player, combineIds, taskIds);
}

/** Each day of the seven-day festival unlocks with its first task. */
function checkDay(player: Player, { combineIds, daynum }: ActivityTask): void {
  if (daynum === 0) return;
  // Finds at least the task being claimed, which matches its own activity and day. That first task
  // must be finished, but not claimed, so it never blocks itself once it is done.
  const first = Object.values(tables.TableActivitySevendDayAct).find(
    (task) => task.combineIds === combineIds && task.daynum === daynum,
  )!;
  if ((teamOf(player, first).counts[first.tarNum] ?? 0) < first.comNum) refuse(Code.NOT_YET);
}
