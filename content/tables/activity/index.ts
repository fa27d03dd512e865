import type { TableFolder } from '../seed.ts';
import { achievements } from './achievements.ts';
import { activityTable } from './activities.ts';
import { cardFlip } from './card-flip.ts';
import { challenges } from './challenges.ts';
import { dailyTasks } from './daily-tasks.ts';
import { dayAndWeekGifts } from './day-and-week-gifts.ts';
import { firstRecharge } from './first-recharge.ts';
import { firstWeek } from './first-week.ts';
import { goalTexts } from './goals.ts';
import { guildTasks } from './guild-tasks.ts';
import { offers } from './offers.ts';
import { perfectClear } from './perfect-clear.ts';
import { paidPrivileges } from './privileges.ts';
import { sold } from './products.ts';
import { recharges } from './recharges.ts';
import { activityRules } from './rules.ts';
import { starters } from './starters.ts';
import { tracks } from './tracks.ts';
import { luckyWheel } from './wheel.ts';

/** Activities, tasks, payments and privileges. */
export const activity: TableFolder = {
  seeds: [
    ...activityTable,
    ...sold,
    ...paidPrivileges,
    ...firstRecharge,
    ...recharges,
    ...tracks,
    ...firstWeek,
    perfectClear,
    ...dayAndWeekGifts,
    ...challenges,
    ...offers,
    starters,
    ...luckyWheel,
    ...cardFlip,
    ...dailyTasks,
    ...guildTasks,
    ...achievements,
    goalTexts,
  ],
  rules: activityRules,
};
