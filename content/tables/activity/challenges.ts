// One-day challenges: each weekday's tasks, rewards and gift for sale. Rewards not claimed by midnight come by mail
// (`server/features/unclaimed.ts`).

import { BattleType } from '../../../src/core/enums/game.ts';
import { anyEquip, anyGem, anyOf, coins, diamonds, energy, item, things } from '../ids.ts';
import { seed } from '../seed.ts';
import { textBlock } from '../texts.ts';
import { forMoney, giftsForSale } from './gifts.ts';
import { type Goal, goals } from './goals.ts';
import { type Award, activityId, activityTask } from './tasks.ts';

/**
 * Only the gift's title takes its id from this block. Task titles get theirs in `goals.ts`, and
 * the names of the challenges in `activities.ts`.
 */
const { textId, texts } = textBlock(57);

interface Challenge {
  name: string;
  /**
   * The position of a task goes into its id, so a new one belongs at the end of its day. Ids step
   * by 10 from one day to the next, so an eleventh task would take the id of the next day's first.
   */
  tasks: [goal: Goal, award: Award][];
  /** Goods of the gift on sale that day, of the kind that the tasks need. */
  gift: Award;
}

/** One for each day of the week. Each has to work for players on their first day. */
const CHALLENGES: Challenge[] = [
  {
    name: '叮叮当当锻造日',
    tasks: [
      [goals.forge(5), [anyOf(item.anyPartMaterial, 10)]],
      [goals.forge(15), [anyOf(item.anyPartMaterial, 20)]],
      [goals.forge(30), [diamonds(50), anyOf(item.anyPartMaterial, 30)]],
    ],
    gift: [diamonds(60), anyOf(item.anyPartMaterial, 60), coins(1000)],
  },
  {
    name: '叮咚开箱日',
    tasks: [
      [goals.openGemChests(3), [things(item.gemTicket, 1)]],
      [goals.mergeGems(5), [things(item.gemTicket, 2)]],
      [goals.mergeGems(12), [diamonds(50), anyOf(anyGem(3), 1)]],
    ],
    gift: [diamonds(60), things(item.gemTicket, 4), things(item.washing, 2)],
  },
  {
    name: '机甲补习班',
    tasks: [
      [goals.raiseSkills(3), [anyOf(item.anyScroll, 60)]],
      [goals.raiseSkills(8), [anyOf(item.anyScroll, 100)]],
      [goals.raiseSkills(15), [diamonds(50), anyOf(item.anyScroll, 150)]],
    ],
    gift: [diamonds(60), anyOf(item.anyScroll, 250)],
  },
  {
    name: '大胃王挑战赛',
    tasks: [
      [goals.eat(1), [energy(10)]],
      [goals.spendEnergy(80), [coins(1500)]],
      [goals.spendEnergy(150), [diamonds(50), energy(20)]],
    ],
    gift: [diamonds(60), energy(45), coins(500)],
  },
  {
    name: '火力全开日',
    tasks: [
      [goals.fight(BattleType.Main, 2), [things(item.weaponWood, 10)]],
      [goals.fight(BattleType.Main, 5), [things(item.weaponWood, 20)]],
      [goals.spendEnergy(80), [diamonds(50), things(item.weaponWood, 30)]],
    ],
    gift: [diamonds(60), things(item.weaponWood, 50)],
  },
  {
    name: '全城大扫除',
    tasks: [
      [goals.sweep(1), [things(item.crystal, 10)]],
      [goals.sweep(3), [things(item.crystal, 15)]],
      [goals.fight(BattleType.Main, 10), [diamonds(50), things(item.crystal, 25)]],
    ],
    gift: [diamonds(60), things(item.crystal, 20)],
  },
  {
    name: '守城人狂欢夜',
    tasks: [
      [goals.fight(BattleType.Main, 5), [coins(3000)]],
      [goals.eat(2), [things(item.partnerTicket, 2)]],
      [goals.fight(BattleType.Main, 15), [diamonds(100), things(item.fineGemTicket, 1)]],
    ],
    gift: [diamonds(300), anyOf(anyEquip(5), 1), things(item.fineGemTicket, 4)],
  },
];

/**
 * Each challenge sells its gift as a product of its own, counted up from here: 2022 for the first,
 * 2028 for the seventh. An eighth would get 2029, which a weekly gift in `day-and-week-gifts.ts`
 * already uses.
 */
const FIRST_PRODUCT = 2022;

/**
 * `activities.ts` turns the position in this list into the activity's id and its `opentime`: the
 * third name gets `activityId.challenge + 2` and `opentime` 3. So the order has to stay that of
 * `CHALLENGES`.
 */
export const challengeNames = CHALLENGES.map(({ name }) => name);

export const challenges = [
  ...CHALLENGES.flatMap(({ tasks, gift }, i) => {
    // Has to match the id that `activities.ts` gives to the name at the same position, or tasks
    // and gift would belong to another day. For the seventh challenge `i` is 6: its tasks are
    // 100971 to 100973, its gift is 3007, and `giftsForSale` adds task 103007 to count the
    // purchases.
    const activity = activityId.challenge + i;
    return [
      seed(
        'TableActivitySevendDayAct',
        tasks.map(([goal, award], k) => activityTask(activity, 100911 + 10 * i + k, goal, award)),
      ),
      ...giftsForSale(activity, [
        { id: 3001 + i, title: textId('当日特供'), price: forMoney(FIRST_PRODUCT + i), award: gift },
      ]),
    ];
  }),
  texts,
];
