/*
 * Collects the fights of the modes in one shared list and gives them common enemies, rewards and
 * opening conditions. Mode modules call `addFight` while they load, so the list is complete only
 * once they have all been imported.
 */
import { ConditionType as If } from '../../../../src/card-game/tables/enums/conditions.ts';
import { RewardGroup } from '../../../../src/card-game/tables/enums/rewards.ts';
import type { CardRows } from '../../../../src/card-game/tables/fill.ts';
import { type Fight, leaderOf } from '../battles.ts';
import type { EnemyKind } from '../enemies.ts';
import { item } from '../ids.ts';
import { group } from '../item-groups.ts';
// Fights and rewards that the modes in this folder share.

export const alwaysOpen = { OpenCondition: [If.OpenServerDay], OpenParam1: [1], OpenParam2: [0] };
/**
 * The same condition as `alwaysOpen`, for tables whose columns are called `OpenCond`, `Param1` and
 * `Param2`.
 */
export const alwaysOpenCond = { OpenCond: [If.OpenServerDay], Param1: [1], Param2: [0] };

/**
 * Ids aren't checked for duplicates here, so each mode has to keep to its own range, such as 36200
 * for the factory and 36300 for invaders.
 */
export const modeFights: Fight[] = [];
/**
 * Adds a fight to `modeFights` and returns its id, for the row that starts it: `BattleID: addFight(36501, 5, foesFor(1))`.
 */
export function addFight(id: number, level: number, foes: readonly EnemyKind[], hasBoss = false): number {
  modeFights.push({ id, level, foes, hasBoss, scene: 'alarm' });
  return id;
}
const FOES: readonly (readonly EnemyKind[])[] = [
  ['duck', 'rabbit', 'hamster'],
  ['crab', 'frog', 'mosquito'],
  ['turtle', 'goat', 'coffee', 'hedgehog'],
  ['guard', 'lobster', 'squid', 'koala'],
  ['goat', 'detective', 'rabbit', 'teacher', 'bear'],
];
/**
 * Wraps around after five teams: 1 gives the crab's team, 5 the duck's. `n` must be a whole number
 * from 0 up, as a negative one finds no team. The array is shared, so copy it before adding
 * enemies.
 */
export const foesFor = (n: number) => FOES[n % FOES.length]!;

export const REWARD = { small: RewardGroup.Small, good: RewardGroup.Good, great: RewardGroup.Great };
/**
 * Starts at index 0, so callers that count from 1 and don't subtract 1 skip the small reward.
 */
export const rewards = [REWARD.small, REWARD.good, REWARD.great];

export const leaderOfFight = (battle: number): number => leaderOf({ id: battle });

export const rewardRows: CardRows = {
  ItemGroupConfig: [
    group(REWARD.small, [
      [item.coin, 1000],
      [item.bread, 3],
    ]),
    group(
      REWARD.good,
      [
        [item.coin, 3000],
        [item.pancakes, 3],
      ],
      [[item.alarmClock, 1, 3000]],
    ),
    group(
      REWARD.great,
      [
        [item.diamond, 30],
        [item.friedEgg, 2],
      ],
      [[item.drawTicket, 1, 5000]],
    ),
  ],
  parameters: {
    the_activity_will_close_hours: [24],
    FastTimes: [1800],
  },
};
