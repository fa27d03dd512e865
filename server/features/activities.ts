// When activities start, end and run again: `zTime` (seconds), `loop`, `opentime` (weekday) and `condition` in
// `content/tables/activity/activities.ts`. Runs begin at midnight and are counted from the day on which the account was
// created. Limited offers begin with a task and come once. Rewards of tasks that are left at the end: `unclaimed.ts`.
// Coins of an activity stay in the bag.

import type { RowOf } from '../../src/config/tables/index.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import { message } from '../wire/message.ts';
import { DAY } from '../world/clock.ts';
import { tell } from '../world/copies.ts';
import { notifyReset, type Part, part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { keepInPast } from '../world/stored-times.ts';
import { users } from './user.ts';

/** Duration of activities that never end. */
const FOR_EVER = 3650 * DAY;

const activities = Object.values(tables.TableActivity);

/**
 * `begun`: when activities started that wait for a task of the player. `over`: activities that ended for this player
 * alone.
 */
const runs = part('activities', () => ({ begun: {} as Record<number, number>, over: [] as number[] }));

keepInPast(runs, ({ begun }, latest) => {
  for (const [id, moment] of Object.entries(begun)) begun[Number(id)] = latest(moment);
});

export function beginActivity(player: Player, id: number): void {
  runs.of(player).begun[id] ??= player.world.clock.now();
}

export function endActivity(player: Player, id: number): void {
  const { over } = runs.of(player);
  if (!over.includes(id)) over.push(id);
}

for (const big_type of new Set(activities.map(({ bigType }) => bigType))) {
  const rows = activities.filter(({ bigType }) => bigType === big_type);
  tell([users, runs], (player) => {
    const acts = rows.map((row) => ({ actId: row.id, actType: row.type, ...activityState(player, row) }));
    return message('S2C_GetActInfo', { ret: 1, infos: { acts }, big_type });
  });
}

/**
 * An activity's start and end for this player, and whether it is open. It starts on the player's first day, or once
 * he has done the task `condition`. `loop` says whether it lasts for ever, runs once or repeats.
 */
export function activityState(player: Player, row: RowOf<'TableActivity'>) {
  const { id, open, loop, zTime, opentime, condition } = row;
  const { clock } = player.world;
  const now = clock.now();
  const days = zTime / DAY;
  const { begun, over } = runs.of(player);
  let start = condition ? (begun[id] ?? 0) : clock.midnight(users.of(player).create_time);
  if (loop > 0) {
    const past = Math.floor((clock.day() - clock.day(start)) / days);
    start = clock.daysLater(past * days, start);
  }
  const end = loop < 0 ? start + FOR_EVER : clock.daysLater(days, start);
  // Activities for a single weekday (`opentime`) take turns through the week.
  const isItsDay = opentime === 0 || opentime === (new Date(now * 1000).getDay() || 7);
  const isOpen = open === 1 && isItsDay && now < end && !over.includes(id);
  return { start, end, state: isOpen ? 1 : 0 };
}

/**
 * Like `dailyPart`, but resets with each run of an activity: `begin` creates the player's record for each of the
 * activities `ids` afresh. Rewards that weren't claimed go to `onReset`, with the records that have ended.
 */
export function activityPart<T extends object>(
  name: string,
  ids: readonly number[],
  begin: (id: number) => T,
): Part<Record<number, T & { start: number }>> {
  const kept = part<Record<number, T & { start: number }>>(name, () => ({}));
  const inRuns: typeof kept = {
    name,
    of(player) {
      const all = kept.of(player);
      for (const id of ids) {
        const { start } = activityState(player, tables.TableActivity[id]!);
        const ended = all[id];
        if (ended?.start === start) continue;
        all[id] = { ...begin(id), start };
        // A clock that was set back ends nothing
        if (ended && ended.start < start) notifyReset(inRuns, player, { [id]: ended }, ended.start);
      }
      return all;
    },
  };
  return inRuns;
}

/** Refuses a request that belongs to an activity which isn't open. */
export function checkActivity(player: Player, id: number): void {
  const row = tables.TableActivity[id];
  if (!row || activityState(player, row).state !== 1) refuse(Code.NO_ACTIVITY);
}
