import { type Seed, seed } from './seed.ts';

export type Goods = [type: number, item: number, count: number, weight?: number];

const GROUP = 100;

/**
 * A group of rewards in `TableReward`. One of the entries with a weight is drawn; those without a weight are all given.
 * `levels` are the player levels at which the group applies.
 *
 *     rewardGroup(200007, [diamonds(100), energy(20)])
 */
export function rewardGroup(aid: number, goods: Goods[], levels: [number, number] = [1, 200]): Seed {
  const zqz = goods.reduce((sum, [, , , weight = 0]) => sum + weight, 0);
  const rows = goods.map(([tp, tid, tm, qz = 0], i) => ({
    id: aid * GROUP + i,
    aid,
    tp,
    tid,
    tm,
    qz,
    zqz,
    lvg: levels,
  }));
  return seed('TableReward', rows);
}
