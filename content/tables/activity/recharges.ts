// Rewards for paying real money: on single days of a week, and in total. The total never starts again; the week does
// (`activities.ts`). Which payments count: `server/features/payments.ts`.

import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { anyEquip, anyGem, anyOf, coins, diamonds, energy, gemOf, goods, item, things } from '../ids.ts';
import { seed } from '../seed.ts';
import type { Goal } from './goals.ts';
import { type ActivityTask, type Award, activityId, activityTask, teamOf } from './tasks.ts';

/** Text id of a task's title. */
const titleOf = (id: number) => 7902000 + id;

function payment(
  activity: number,
  id: number,
  goal: Pick<Goal, 'tarType' | 'key' | 'comNum'>,
  award: Award,
  more: Partial<ActivityTask>,
) {
  return activityTask(activity, id, { title: titleOf(id), gotoID: 0, ...goal }, award, more);
}

interface Plan {
  yuan: number;
  /** Id of the task before the first. */
  base: number;
  team: number;
  days: { sysType: number; awards: Award[] };
  chests: { sysType: number; awards: Award };
}

/** Rewards for each day of the week on which the player paid enough, and three chests for paying on 2, 4 and 6 days. */
function dailyPlan({ yuan, base, team, days, chests }: Plan) {
  const daily = days.awards.map((award, i) =>
    payment(
      activityId.dailyRecharge,
      base + 1 + i,
      { tarType: TaskTarget.PayToday, key: yuan, comNum: 1 },
      award,
      {
        sysType: days.sysType,
        taskIds: teamOf(activityId.dailyRecharge, team + i),
        condition: [[3, i + 1]],
      },
    ),
  );
  const rows = chests.awards.map((award, i) =>
    payment(
      activityId.dailyRecharge,
      base + 8 + i,
      { tarType: TaskTarget.PayDays, key: yuan, comNum: 2 * (i + 1) },
      [award],
      {
        sysType: chests.sysType,
        taskIds: teamOf(activityId.dailyRecharge, team + 7),
      },
    ),
  );
  return [...daily, ...rows];
}

const smallPlan = dailyPlan({
  yuan: 6,
  base: 100010,
  team: 1,
  days: {
    sysType: 8002004,
    awards: [
      [energy(10), coins(500)],
      [energy(10), things(item.gemTicket, 2)],
      [energy(10), anyOf(item.anyPartMaterial, 50)],
      [energy(10), anyOf(item.anyScroll, 100)],
      [energy(10), things(item.partnerTicket, 1)],
      [energy(10), things(item.weaponWood, 30)],
      [energy(20), things(item.fineGemTicket, 2)],
    ],
  },
  chests: {
    sysType: 8002011,
    awards: [things(item.gemTicket, 5), things(item.partnerTicket, 3), things(item.fineGemTicket, 3)],
  },
});

const largePlan = dailyPlan({
  yuan: 30,
  base: 100020,
  team: 9,
  days: {
    sysType: 8002005,
    awards: [
      [energy(20), coins(3000)],
      [energy(20), things(item.fineGemTicket, 3)],
      [energy(20), things(item.crystal, 50)],
      [energy(20), anyOf(item.anyScroll, 400)],
      [energy(20), things(item.partnerTicket, 3)],
      [energy(20), things(item.weaponWood, 120)],
      [energy(40), anyOf(anyGem(5), 1)],
    ],
  },
  chests: {
    sysType: 8002012,
    awards: [things(item.fineGemTicket, 5), things(item.partnerTicket, 8), anyOf(anyEquip(6), 1)],
  },
});

const TOTALS: [yuan: number, award: Award[number]][] = [
  // A gem with attack, as most who pay this little are beginners
  [6, [goods.gem, gemOf(1, 1, 7), 1]],
  [30, things(item.fineGemTicket, 3)],
  [68, things(item.partnerTicket, 5)],
  [128, diamonds(500)],
  [328, things(item.weaponStar, 5)],
  [888, [goods.weaponSkin, item.weapon + 2, 1]],
];

const totals = TOTALS.map(([yuan, award], i) =>
  payment(
    activityId.totalRecharge,
    100031 + i,
    { tarType: TaskTarget.PayTotal, key: 0, comNum: yuan },
    [award],
    {
      taskIds: teamOf(activityId.totalRecharge, 1),
    },
  ),
);

export const recharges = [seed('TableActivitySevendDayAct', [...smallPlan, ...largePlan, ...totals])];
