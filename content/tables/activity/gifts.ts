// What all gifts for sale have in common. The gifts themselves: `day-and-week-gifts.ts`, `offers.ts`, `challenges.ts`
// and `card-flip.ts`. Friends' gifts: `server/features/friends.ts`.

import type { RowSeedOf } from '../../../src/config/tables/index.ts';
import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { goods, item } from '../ids.ts';
import { type Seed, seed } from '../seed.ts';
import { priceOf } from './products.ts';
import { type ActivityTask, type Award, activityTask } from './tasks.ts';

type Price = Omit<RowSeedOf<'TableActivityActGift'>, 'id'>;

export const forAdvertisement: Price = { costType: goods.free, costId: 0, costNum: '0' };
/** A price in diamonds. `tenths` is its discount label: 6 for 60 % of the full price, 0 for none. */
export const forDiamonds = (count: number, tenths = 0): Price => ({
  costType: goods.currency,
  costId: item.diamonds,
  costNum: String(count),
  zhekou: String(100 * tenths),
});
export const forMoney = (product: number): Price => ({
  costType: goods.money,
  costId: product,
  costNum: String(priceOf(product)),
});

interface Gift {
  id: number;
  title: number;
  price: Price;
  award: Award;
  /** How often it can be bought. */
  times?: number;
  /** Id of the gift that has to be sold out before this one appears. */
  after?: number;
}

const taskOf = (gift: number) => 100000 + gift;

/** Gifts for sale in an activity: their prices, and the tasks that count purchases and hold the goods. */
export function giftsForSale(activity: number, gifts: Gift[], more: Partial<ActivityTask> = {}): Seed[] {
  return [
    seed(
      'TableActivityActGift',
      gifts.map(({ id, price }) => ({ id, ...price })),
    ),
    seed(
      'TableActivitySevendDayAct',
      gifts.map(({ id, title, award, times = 1, after }) =>
        activityTask(
          activity,
          taskOf(id),
          { title, tarType: TaskTarget.Gift, key: id, comNum: times, gotoID: 0 },
          award,
          { preID: after ? taskOf(after) : 0, ...more },
        ),
      ),
    ),
  ];
}
