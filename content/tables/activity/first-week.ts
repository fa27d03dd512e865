// The seven-day festival, and the login rewards of the first seven days. How long both last: `activities.ts`. Of the
// login rewards, a missed day loses nothing.

import { BattleType } from '../../../src/core/enums/game.ts';
import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { anyEquip, anyGem, anyOf, coins, diamonds, energy, goods, item, things } from '../ids.ts';
import { seed } from '../seed.ts';
import { textBlock } from '../texts.ts';
import { type Goal, goals } from './goals.ts';
import { type Award, activityId, activityTask } from './tasks.ts';

/**
 * Only the titles of the chests take ids from this block. Those of the daily tasks and login
 * rewards are made by `goals`.
 */
const { textId, texts } = textBlock(54);

/** Tasks of each day. A day opens with its first task, which is to sign in on that many days. */
const FESTIVAL: [goal: Goal, award: Award][][] = [
  [
    [goals.signIn(1), [diamonds(50), energy(20)]],
    [goals.reachLevel(5), [coins(1000)]],
    [goals.passStage(3), [things(item.gemTicket, 2)]],
    [goals.forge(5), [anyOf(item.anyPartMaterial, 30)]],
    [goals.openGemChests(2), [anyOf(anyGem(2), 1)]],
  ],
  [
    [goals.signIn(2), [diamonds(50), anyOf(anyEquip(3), 1)]],
    [goals.passStage(6), [coins(1500)]],
    [goals.raiseSkills(5), [anyOf(item.anyScroll, 150)]],
    [goals.mergeGems(3), [things(item.gemTicket, 2)]],
    [goals.reachWeaponLevel(3), [things(item.weaponWood, 20)]],
  ],
  [
    [goals.signIn(3), [diamonds(50), things(item.fineGemTicket, 1)]],
    [goals.passStage(9), [coins(2000)]],
    [goals.reachLevel(15), [anyOf(item.anyScroll, 100)]],
    [goals.forge(30), [anyOf(item.anyPartMaterial, 60)]],
    [goals.fight(BattleType.FreeMode, 2), [things(item.weaponWood, 20)]],
  ],
  [
    [goals.signIn(4), [diamonds(50), things(item.crystal, 30)]],
    [goals.passStage(12), [coins(2500)]],
    [goals.spendEnergy(300), [anyOf(item.anyPartMaterial, 50)]],
    [goals.openFineGemChests(3), [things(item.washing, 5)]],
    [goals.raiseSkills(20), [anyOf(item.anyScroll, 250)]],
  ],
  [
    [goals.signIn(5), [diamonds(50), things(item.partnerTicket, 3)]],
    [goals.passStage(15), [coins(3000)]],
    [goals.reachLevel(20), [things(item.partnerTicket, 2)]],
    [goals.fight(BattleType.WorldBoss, 1), [things(item.brick, 20)]],
    [goals.mergeGems(15), [anyOf(anyGem(3), 1)]],
  ],
  [
    [goals.signIn(6), [diamonds(50), anyOf(anyEquip(4), 1)]],
    [goals.passStage(18), [coins(4000)]],
    [goals.recruit(5), [things(item.partnerFood, 30)]],
    [goals.fight(BattleType.Mutation, 3), [things(item.crystal, 40)]],
    [goals.reachWeaponLevel(10), [things(item.weaponWood, 60)]],
  ],
  [
    [goals.signIn(7), [diamonds(100), things(item.fineGemTicket, 3)]],
    [goals.passStage(20), [coins(5000)]],
    [goals.reachLevel(28), [things(item.partnerFood, 60)]],
    [goals.forge(100), [things(item.crystal, 60)]],
    [goals.spendEnergy(600), [anyOf(item.anyScroll, 300)]],
  ],
];

/**
 * `day` counts from 0, but `daynum` from 1. The fourth task of the third day has `day` 2 and `i`
 * 3, so its id is 100611 + 20 + 3 = 100634 and its `daynum` is 3. A day has room for ten tasks
 * before its ids run into those of the next. Moving a task within its day changes its id.
 */
const days = FESTIVAL.flatMap((tasks, day) =>
  tasks.map(([goal, award], i) =>
    activityTask(activityId.festival, 100611 + 10 * day + i, goal, award, {
      sysType: activityId.festival,
      daynum: day + 1,
    }),
  ),
);

/** Each task reward taken gives one point; 35 points can be reached. */
const CHESTS: [points: number, award: Award[number]][] = [
  [5, things(item.gemTicket, 5)],
  [10, things(item.fineGemTicket, 3)],
  [16, diamonds(300)],
  [23, things(item.partnerTicket, 10)],
  [30, [goods.wallSkin, item.wall + 1, 1]],
];

/**
 * A chest is itself a task of the festival, with the festival's id as `key` and the points as the
 * number to reach. Ids run from 100601 to 100605; from the eleventh chest on they would run into
 * the daily tasks, which begin at 100611. The last chest needs 30 points, so a player can leave
 * out five of the 35 tasks and still get it.
 */
const chests = CHESTS.map(([points, award], i) =>
  activityTask(
    activityId.festival,
    100601 + i,
    {
      title: textId(`庆典积分达到${points}`),
      tarType: TaskTarget.Tasks,
      key: activityId.festival,
      comNum: points,
      gotoID: 0,
    },
    [award],
  ),
);

/**
 * One entry for each day of signing in, beginning with the first. An entry is a whole award, so
 * several goods on one day go into the same inner list.
 */
const SIGN_IN: Award[] = [
  [things(item.gemTicket, 3), coins(1000)],
  [anyOf(anyEquip(3), 1), anyOf(item.anyPartMaterial, 25)],
  [things(item.fineGemTicket, 2), coins(2000)],
  [anyOf(item.anyScroll, 400)],
  [things(item.partnerTicket, 3), coins(3000)],
  [anyOf(anyGem(4), 1), things(item.crystal, 15)],
  // On the day by which players reach the level that unlocks partners
  [[goods.pet, 101040, 1], diamonds(200)],
];

/**
 * The goal counts days signed in, not days passed, so the third reward waits for the third sign-in
 * whenever that is. The festival's first tasks use the same goal, but these rewards belong to
 * another activity, which `activities.ts` sets up with `forEver` instead of seven days. Ids run
 * from 100701 to 100707.
 */
const signIn = SIGN_IN.map((award, i) =>
  activityTask(activityId.signInGifts, 100701 + i, goals.signIn(i + 1), award),
);

/**
 * All three lists go into one table, so their id ranges must stay apart: chests from 100601, daily
 * tasks from 100611, login rewards from 100701.
 */
export const firstWeek = [seed('TableActivitySevendDayAct', [...chests, ...days, ...signIn]), texts];
