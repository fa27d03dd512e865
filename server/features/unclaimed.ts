// Rewards that a player has earned and not claimed by midnight, or by the end of their activity: they come by mail. That
// holds for daily tasks, the guild's tasks, tasks of activities, milestones of the wheel, and chests of the card flip.
// Damage to the guild boss (`guild/boss.ts`) and month cards (`month-cards.ts`) do the same. Friends' gifts are lost
// instead; so are the guild's rewards if the player has left it.

import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { tables } from '../tables.ts';
import { onReset } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import type { Goods } from './goods.ts';
import { guildOf } from './guild/guilds.ts';
import { flips } from './lottery.ts';
import { mailUnclaimed } from './mail.ts';
import { privileges } from './privileges.ts';
import { goodsAt, goodsLeft } from './stepped-goods.ts';
import { dailyTeams, GUILD_TASKS, onActivityEnd, PRIVILEGE_CONDITION, type Team } from './tasks.ts';
import { users } from './user.ts';
import { luckTracks } from './wheel.ts';

interface Task {
  id: number;
  sysType: number;
  tarType: number;
  comNum: number;
  title: number;
  award: readonly Goods[];
}
/** A task that the player may claim once it is finished, with the progress that has ended. */
interface Ended {
  task: Task;
  team: Team | undefined;
  key: number;
}

const isDue = ({ task, team, key }: Ended) =>
  team !== undefined && (team.counts[key] ?? 0) >= task.comNum && !team.taken.includes(task.id);

function mailTasks(player: Player, all: readonly Ended[]): void {
  const claimed: Task[] = [];
  for (let due = all.find(isDue); due; due = all.find(isDue)) {
    const { task, team } = due;
    team!.taken.push(task.id);
    claimed.push(task);
    // Chests count claimed tasks
    const chests = all.filter((one) => one.task.tarType === TaskTarget.Tasks && one.key === task.sysType);
    for (const { counts } of new Set(chests.flatMap((one) => one.team ?? [])))
      counts[task.sysType] = (counts[task.sysType] ?? 0) + 1;
  }
  mailUnclaimed(
    player,
    claimed.map(({ title }) => tables.TableLanager[title]?.tp ?? ''),
    claimed.flatMap(({ award }) => award),
  );
}

onReset(dailyTeams, (player, teams) => {
  const { level } = users.of(player);
  const open = Object.values(tables.TableTask).filter(
    ({ gap, sysType }) => (gap[0] ?? 0) <= level && (!GUILD_TASKS.includes(sysType) || guildOf(player)),
  );
  mailTasks(
    player,
    open.map((task) => ({ task, team: teams[task.teamId], key: task.comNum2 })),
  );
});

onActivityEnd((player, activity, { start, teams }) => {
  const { open, opentime } = tables.TableActivity[activity]!;
  const weekday = player.world.clock.date(start).getDay() || 7;
  // Some activities are open on one weekday only, but count on all
  if (!open || (opentime && opentime !== weekday)) return;
  const isBought = (privilege: number) => (privileges.of(player)[privilege]?.l_buy ?? 0) >= start;
  const tasks = Object.values(tables.TableActivitySevendDayAct).filter(
    ({ combineIds, tarType }) => combineIds === activity && tarType !== TaskTarget.Gift,
  );
  const asEnded = (task: (typeof tasks)[number]): Ended => ({
    task,
    team: teams[task.taskIds],
    key: task.tarNum,
  });
  const isFinished = ({ task, team, key }: Ended) => (team?.counts[key] ?? 0) >= task.comNum;
  // Each day of the seven-day festival unlocks with its first task
  const isOpen = ({ daynum }: (typeof tasks)[number]) =>
    daynum === 0 || isFinished(asEnded(tasks.find((task) => task.daynum === daynum)!));
  const isPaid = ({ condition }: (typeof tasks)[number]) =>
    condition.every(([kind, value]) => kind !== PRIVILEGE_CONDITION || isBought(value));
  mailTasks(player, tasks.filter((task) => isOpen(task) && isPaid(task)).map(asEnded));
});

const activityName = (id: string) => tables.TableLanager[Number(tables.TableActivity[Number(id)]!.name)]!.tp;

onReset(luckTracks, (player, ended) => {
  for (const [id, { drawn, taken }] of Object.entries(ended)) {
    const { luckReward } = tables.TableZhuanPan[Number(id)]!;
    mailUnclaimed(player, [activityName(id)], goodsLeft(luckReward, drawn, taken));
  }
});

onReset(flips, (player, ended) => {
  for (const [id, { consume_score, open_score_box_ids, lottery_layers }] of Object.entries(ended)) {
    const { progressAward, passAward } = tables.TableFanpai[Number(id)]!;
    const full = lottery_layers.filter(({ complete, is_get_box }) => complete && !is_get_box);
    mailUnclaimed(
      player,
      [activityName(id)],
      [
        ...goodsLeft(progressAward, consume_score, open_score_box_ids),
        ...full.flatMap((layer) => goodsAt(passAward, layer.id)),
      ],
    );
  }
});
