// Wheel of fortune: prices, prizes with their chances (`weight`), and milestones. One draw a day is free, others have
// no limit (`server/features/wheel.ts`). No prize is guaranteed.

import { anyEquip, anyOf, coins, currency, diamonds, energy, item, things } from '../ids.ts';
import { seed } from '../seed.ts';
import { activityId } from './tasks.ts';

const wheel = seed('TableZhuanPan', [
  {
    id: activityId.wheel,
    luckValue: 1,
    pay: ['1_15_999999_60', '5_15_999999_270'],
    luckReward: [
      '10_15_3017001_10',
      '20_3_3012012_20',
      '40_40_4000001_1',
      '60_3_3012013_10',
      '100_15_3017001_50',
    ],
  },
]);

/** Prizes in the order of the wheel's cells, rare ones between common ones. */
const CELLS: [prize: [type: number, item: number, count: number], weight: number][] = [
  [diamonds(300), 10],
  [coins(1000), 180],
  [anyOf(item.anyPartMaterial, 20), 160],
  [things(item.fineGemTicket, 1), 50],
  [anyOf(item.anyScroll, 100), 150],
  [energy(10), 100],
  [anyOf(anyEquip(5), 1), 10],
  [things(item.gemTicket, 2), 110],
  [currency(item.luckyCoin, 5), 80],
  [things(item.partnerTicket, 2), 40],
  [things(item.weaponWood, 20), 60],
  [things(item.crystal, 15), 50],
];

const cells = seed(
  'TableZhuanPanGaiLv',
  CELLS.map(([rewardId, weight], i) => ({ id: i + 1, turnTableId: activityId.wheel, weight, rewardId })),
);

export const luckyWheel = [wheel, cells];
