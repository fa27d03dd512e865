// Rewards for the number of main stages won with an undamaged wall. The activity has no end, and rewards wait until
// they are claimed.

import { anyEquip, anyGem, anyOf, diamonds, goods, item, things } from '../ids.ts';
import { seed } from '../seed.ts';
import { goals } from './goals.ts';
import { type Award, activityId, activityTask } from './tasks.ts';

const REWARDS: [stages: number, award: Award][] = [
  [1, [diamonds(30)]],
  [3, [diamonds(30), things(item.gemTicket, 2)]],
  [5, [diamonds(50), anyOf(anyEquip(3), 1)]],
  [8, [diamonds(50), things(item.fineGemTicket, 1)]],
  [10, [diamonds(100), anyOf(anyGem(3), 1)]],
  [13, [diamonds(50), anyOf(item.anyPartMaterial, 100)]],
  [16, [diamonds(50), things(item.partnerTicket, 5)]],
  [20, [diamonds(200), anyOf(anyEquip(4), 1)]],
  [23, [diamonds(100), things(item.crystal, 100)]],
  [26, [diamonds(100), things(item.fineGemTicket, 5)]],
  [30, [diamonds(300), [goods.weaponSkin, item.weapon + 3, 1]]],
];

export const perfectClear = seed(
  'TableActivitySevendDayAct',
  REWARDS.map(([stages, award], i) =>
    activityTask(activityId.perfectClear, 100801 + i, goals.clearPerfectly(stages), award),
  ),
);
