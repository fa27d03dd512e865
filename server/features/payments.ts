// Counts payments for tasks. What is for sale, and its price: `content/tables/activity/products.ts`; delivery:
// `server/login/orders.ts`.

import type { RowOf } from '../../src/config/tables/index.ts';
import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { tables } from '../tables.ts';
import { message } from '../wire/message.ts';
import { copies } from '../world/copies.ts';
import { dailyPart, part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { activityState } from './activities.ts';
import { activityTeam, progress } from './tasks.ts';

/** Number of payments for each product. */
export const payments = part<Record<number, { id: number; times: number }>>('payments', () => ({}));
/** Starts again at midnight. */
const paidToday = dailyPart('paidToday', () => ({ yuan: 0 }));

// Shops refresh their prices when this message arrives.
copies.push({
  parts: [payments],
  atSignIn(player) {
    const recharge_ids = Object.values(payments.of(player)).map(({ id }) => id);
    return message('S2C_GetRecharge', { ret: 1, recharge_ids });
  },
  pieces: payments.of,
  change({ added, changed }) {
    const paid = [...added, ...changed] as { id: number }[];
    return { recharge: { recharge_id: paid.map(({ id }) => id) } };
  },
});

/** Counts a payment for the tasks about payments. `server/login/orders.ts` delivers what was paid for. */
export function countPayment(player: Player, { id, czCost }: RowOf<'TableVipCZ'>): void {
  const times = payments.of(player)[id]?.times ?? 0;
  payments.of(player)[id] = { id, times: times + 1 };
  progress(player, TaskTarget.PayTotal, 0, czCost);

  const today = paidToday.of(player);
  const before = today.yuan;
  today.yuan += czCost;
  const reached = dayTasks.filter(({ tarNum }) => before < tarNum && today.yuan >= tarNum);
  for (const sum of new Set(reached.map(({ tarNum }) => tarNum))) progress(player, TaskTarget.PayDays, sum);
  for (const { combineIds, taskIds, tarNum, condition } of reached) {
    if (condition.some(([kind, day]) => kind === DAY && day === dayOf(player, combineIds))) {
      activityTeam(player, combineIds, taskIds).counts[tarNum] = 1;
    }
  }
}

/** Kind of a task's condition that names the activity's day on which the payment counts. */
const DAY = 3;

const dayTasks = Object.values(tables.TableActivitySevendDayAct).filter(
  ({ tarType }) => tarType === TaskTarget.PayToday,
);

/** The day of the activity's run, from 1. */
function dayOf(player: Player, activity: number): number {
  const { clock } = player.world;
  return 1 + clock.day() - clock.day(activityState(player, tables.TableActivity[activity]!).start);
}
