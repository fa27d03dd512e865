// Level fund, war plan and battle pass: goals and rewards of each level. Who buys a paid track later also gets its
// rewards for levels already reached. Prices: `products.ts`; which of them start again: `activities.ts`.

import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { anyEquip, anyGem, anyOf, coins, diamonds, energy, item, things } from '../ids.ts';
import { levels, seed } from '../seed.ts';
import { textBlock } from '../texts.ts';
import { type ActivityTask, type Award, activityId, activityTask, teamOf } from './tasks.ts';

const { textId, texts } = textBlock(53);

interface Track {
  /** Id of the first task. The progress bar of each level begins at the previous task's target. */
  first: number;
  sysType: number;
  /** Privilege that the player has to buy for these rewards. */
  privilege?: number;
  award: (level: number) => Award[number];
}

interface Goals {
  activity: number;
  tarType: TaskTarget;
  key?: number;
  targets: number[];
  title: (target: number) => string;
}

/**
 * Tasks of tracks with a reward for each level, such as a battle pass: one free track and some paid ones. All tracks
 * of an activity share one counter.
 */
function trackTasks({ activity, tarType, key = 0, targets, title }: Goals, tracks: Track[]): ActivityTask[] {
  return tracks.flatMap(({ first, sysType, privilege, award }) =>
    targets.map((comNum, i) =>
      activityTask(
        activity,
        first + i,
        { title: textId(title(comNum)), tarType, key, comNum, gotoID: 0 },
        [award(i + 1)],
        { sysType, taskIds: teamOf(activity, 1), condition: privilege ? [[1, privilege]] : [] },
      ),
    ),
  );
}

const levelFund = trackTasks(
  {
    activity: activityId.levelFund,
    tarType: TaskTarget.Level,
    targets: levels(1, 50, (level) => level),
    title: (level) => `等级达到${level}级`,
  },
  [
    {
      first: 100101,
      sysType: 8002006,
      award: (level) =>
        [3, 6, 9].includes(level % 10) ? things(item.gemTicket, 1) : coins(50 * Math.ceil((6 * level) / 50)),
    },
    {
      first: 100151,
      sysType: 8002007,
      privilege: 1,
      award(level) {
        if (level === 1) return diamonds(680);
        if (level % 5 === 0) return things(item.fineGemTicket, 1);
        return level % 5 === 3 ? things(item.washing, 3) : coins(1000);
      },
    },
  ],
);

const PLAN: [free: Award[number], paid: Award[number]][] = [
  [energy(20), diamonds(120)],
  [coins(1000), things(item.fineGemTicket, 1)],
  [anyOf(item.anyPartMaterial, 30), things(item.crystal, 30)],
  [things(item.gemTicket, 1), things(item.partnerTicket, 2)],
  [anyOf(item.anyScroll, 100), anyOf(item.anyScroll, 400)],
  [things(item.weaponWood, 20), things(item.weaponWood, 80)],
  [things(item.partnerTicket, 1), anyOf(anyEquip(5), 1)],
];

const warPlan = trackTasks(
  {
    activity: activityId.warPlan,
    tarType: TaskTarget.Days,
    targets: levels(1, PLAN.length, (day) => day),
    title: (days) => `累计登录${days}天`,
  },
  [
    { first: 100301, sysType: 8002008, award: (day) => PLAN[day - 1]![0] },
    { first: 100311, sysType: 8002009, privilege: 2, award: (day) => PLAN[day - 1]![1] },
  ],
);

/** Rewards by level: `feasts` in turn on every fifth level, `between` in turn on the others. */
function everyFifthLevel(feasts: Award, between: Award) {
  return (level: number) =>
    level % 5 === 0
      ? feasts[(level / 5 - 1) % feasts.length]!
      : between[(level - Math.ceil(level / 5)) % between.length]!;
}

const freePass = everyFifthLevel(
  [things(item.gemTicket, 2), things(item.partnerTicket, 1)],
  [coins(300), anyOf(item.anyPartMaterial, 15), anyOf(item.anyScroll, 50), things(item.weaponWood, 5)],
);
const paidPass = everyFifthLevel(
  [things(item.fineGemTicket, 2), things(item.partnerTicket, 2), anyOf(anyGem(4), 1)],
  [coins(800), things(item.crystal, 8), anyOf(item.anyScroll, 100), things(item.weaponWood, 15)],
);

/** Battle pass: a level for every 50 energy spent, and after 40 levels for every 100. */
const battlePass = trackTasks(
  {
    activity: activityId.battlePass,
    tarType: TaskTarget.Spend,
    key: item.energy,
    targets: [...levels(1, 40, (level) => 50 * level), ...levels(1, 10, (level) => 2000 + 100 * level)],
    title: (count) => `消耗体力${count}点`,
  },
  [
    { first: 100351, sysType: 8002211, award: (level) => (level === 1 ? coins(300) : freePass(level)) },
    {
      first: 100401,
      sysType: 8002212,
      privilege: 3,
      award: (level) => (level === 1 ? diamonds(300) : paidPass(level)),
    },
    {
      first: 100451,
      sysType: 8002213,
      privilege: 4,
      award: (level) => (level === 1 ? diamonds(980) : things(item.fineGemTicket, 2)),
    },
  ],
);

export const tracks = [seed('TableActivitySevendDayAct', [...levelFund, ...warPlan, ...battlePass]), texts];
