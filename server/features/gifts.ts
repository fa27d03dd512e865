// Gifts for sale in activities. Prices (`TableActivityActGift`) and purchases allowed (`comNum` of their tasks) are in
// `content/tables/activity`: `gifts.ts` and the files that call it. Purchases count again from 0 when the activity's
// next run begins, for daily gifts at midnight (`activities.ts`). Friends' gifts: `friends.ts`; gift codes:
// `gift-codes.ts`.

import { goods } from '../../content/tables/ids.ts';
import type { RowOf } from '../../src/config/tables/index.ts';
import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { Code, refuse } from '../game/refusal.ts';
import { type Product, sell } from '../login/orders.ts';
import { tables } from '../tables.ts';
import type { Player } from '../world/player.ts';
import { checkActivity } from './activities.ts';
import { gain, spend } from './goods.ts';
import { activityTeam } from './tasks.ts';

/** The task behind a gift for sale: it holds the goods and the number of purchases allowed. */
type GiftTask = RowOf<'TableActivitySevendDayAct'>;

const GIFT = 2;

/**
 * Sells a gift for diamonds, for an advertisement or for free. Gifts for money are ordered through the login server.
 */
export function buyGift(player: Player, task: GiftTask) {
  const { costType, costId, costNum } = tables.TableActivityActGift[task.tarNum]!;
  if (costType === goods.money) refuse(Code.NOT_YET);
  checkSale(player, task);
  const price = Number(costNum);
  if (costType === goods.currency && price > 0) spend(player, [[costType, costId, price]]);
  return handOut(player, task);
}

sell(GIFT, {
  check: (player, product) => checkSale(player, taskOf(product)),
  deliver(player, product) {
    handOut(player, taskOf(product));
  },
});

function taskOf(product: Product): GiftTask {
  const gift = Object.values(tables.TableActivityActGift).find(
    ({ costType, costId }) => costType === goods.money && costId === product.id,
  );
  const task = Object.values(tables.TableActivitySevendDayAct).find(
    ({ tarType, tarNum }) => tarType === TaskTarget.Gift && tarNum === gift?.id,
  );
  return task ?? refuse(Code.NOT_FOUND);
}

function checkSale(player: Player, task: GiftTask): void {
  checkActivity(player, task.combineIds);
  if (isSoldOut(player, task)) refuse(Code.USED_UP);
  const before = tables.TableActivitySevendDayAct[task.preID];
  if (before && !isSoldOut(player, before)) refuse(Code.NOT_YET);
}

function isSoldOut(player: Player, { combineIds, taskIds, tarNum, comNum }: GiftTask): boolean {
  return (activityTeam(player, combineIds, taskIds).counts[tarNum] ?? 0) >= comNum;
}

function handOut(player: Player, { id, combineIds, taskIds, tarNum, award }: GiftTask) {
  const { counts, taken } = activityTeam(player, combineIds, taskIds);
  counts[tarNum] = (counts[tarNum] ?? 0) + 1;
  if (!taken.includes(id)) taken.push(id);
  return gain(player, award);
}
