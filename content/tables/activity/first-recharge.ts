// First-recharge offers: the rewards of each tier. Each can be bought once; a missed day loses nothing
// (`server/features/first-recharge.ts`). Prices: `products.ts`.

import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { seed } from '../seed.ts';
import { textBlock } from '../texts.ts';
import { activityId, activityTask } from './tasks.ts';

const { textId, texts } = textBlock(52);

/** Rewards of the first payment, by its amount: for the same day and the next two. */
const tiers = seed('TableActivityFirstCZ', [
  {
    id: 100001,
    czNum: 5,
    award1: [
      [40, 4000001, 1],
      [3, 3015001, 2],
    ],
    award2: [
      [32, 3014004, 1],
      [3, 3015001, 2],
    ],
    award3: [
      [3, 3015002, 2],
      [3, 3015001, 2],
    ],
  },
  {
    id: 100002,
    czNum: 6,
    award1: [
      [21, 2001001, 1],
      [15, 999998, 5000],
    ],
    award2: [
      [3, 3015001, 5],
      [3, 3013010, 200],
    ],
    award3: [
      [3, 3015002, 3],
      [3, 3013000, 100],
    ],
  },
  {
    id: 100003,
    czNum: 7,
    award1: [
      [25, 905020, 1],
      [3, 3013010, 200],
    ],
    award2: [
      [32, 3014005, 1],
      [3, 3013000, 100],
    ],
    award3: [
      [3, 3015002, 5],
      [3, 3013007, 100],
    ],
  },
]);

/** The screen reads the prices on its buttons from the `key` of these tasks. */
const tierTasks = [6, 98, 198].map((yuan, i) =>
  activityTask(
    activityId.firstRecharge,
    100001 + i,
    {
      title: textId(`首次充值${yuan}元`),
      tarType: TaskTarget.FirstRecharge,
      key: yuan,
      comNum: 1,
      gotoID: 0,
    },
    [],
  ),
);

export const firstRecharge = [tiers, seed('TableActivitySevendDayAct', tierTasks), texts];
