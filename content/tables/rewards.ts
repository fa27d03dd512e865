import { type Seed, seed } from './seed.ts';

export type Goods = [type: number, item: number, count: number, weight?: number];

const GROUP = 100;

/** A reward group of `TableReward`. Goods with a weight are drawn by it, those without are all granted. */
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
