import { goods } from '../../content/tables/ids.ts';
import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { Code, refuse } from '../game/refusal.ts';
import { type Product, sell } from '../login/orders.ts';
import { tables } from '../tables.ts';
import { gain } from './goods.ts';
import { activityTeam } from './tasks.ts';

const GIFT = 2;

/** The gift's task: it holds the goods and how often they are sold. */
function taskOf(product: Product) {
  const gift = Object.values(tables.TableActivityActGift).find(
    ({ costType, costId }) => costType === goods.money && costId === product.id,
  );
  const task = Object.values(tables.TableActivitySevendDayAct).find(
    ({ tarType, tarNum }) => tarType === TaskTarget.Gift && tarNum === gift?.id,
  );
  return task ?? refuse(Code.NOT_FOUND);
}

sell(GIFT, {
  check(player, product) {
    const { combineIds, taskIds, tarNum, comNum } = taskOf(product);
    if ((activityTeam(player, combineIds, taskIds).counts[tarNum] ?? 0) >= comNum) refuse(Code.USED_UP);
  },
  deliver(player, product) {
    const { id, combineIds, taskIds, tarNum, award } = taskOf(product);
    const { counts, taken } = activityTeam(player, combineIds, taskIds);
    counts[tarNum] = (counts[tarNum] ?? 0) + 1;
    if (!taken.includes(id)) taken.push(id);
    gain(player, award);
  },
});
