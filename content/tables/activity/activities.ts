// When activities start, how many days they last, and whether they run again. Days count from the one on which the
// player's account was created (`server/features/activities.ts`). Limited offers begin with a task instead
// (`starters.ts`). Tasks and goods: the files beside this one; rewards not claimed by the end:
// `server/features/unclaimed.ts`.

import type { RowSeedOf } from '../../../src/config/tables/index.ts';
import { seed } from '../seed.ts';
import { textBlock } from '../texts.ts';
import { challengeNames } from './challenges.ts';
import { STARTERS } from './starters.ts';
import { activityId } from './tasks.ts';

const { textId, texts } = textBlock(59);

type Row = RowSeedOf<'TableActivity'>;

const DAY = 86_400;
/** Text id of the lucky wheel's chances, which its help button shows. */
const WHEEL_CHANCES = 4210;

const forEver = { loop: -1 };
const once = (days: number) => ({ zTime: days * DAY });
const again = (days: number) => ({ zTime: days * DAY, loop: 1 });

/** Groups of activities, in the order of their icons on the home screen. */
const GROUPS: [bigType: number, name: string][] = [
  [11, '首充'],
  [4, '新手庆典'],
  [8, '登录有礼'],
  [7, '限时挑战'],
  [1, '福利'],
  [5, '幸运转盘'],
  [6, '翻牌'],
  [3, '特惠礼包'],
  [10, '完美通关'],
  [99, '问卷'],
];

function group(bigType: number) {
  const place = GROUPS.findIndex(([type]) => type === bigType);
  const [, name] = GROUPS[place]!;
  return {
    bigType,
    bigTypeSort: 10 * (GROUPS.length - place),
    bigName: String(textId(name)),
    bigIcon: String(bigType),
  };
}

/** `type` is the kind of the activity, by which a group's list is also sorted. */
function activity(id: number, bigType: number, type: number, name: string, more: Partial<Row>): Row {
  return { id, ...group(bigType), type, sort: type, name: String(textId(name)), ...more };
}

const activities = [
  activity(activityId.firstRecharge, 11, 1, '首充礼包', forEver),
  activity(activityId.dailyRecharge, 1, 2, '每日充值', again(7)),
  activity(activityId.totalRecharge, 1, 3, '累计充值', forEver),
  activity(activityId.levelFund, 1, 4, '等级基金', forEver),
  activity(activityId.warPlan, 1, 5, '作战计划', again(7)),
  activity(activityId.battlePass, 1, 6, '通行证', forEver),
  activity(activityId.festival, 4, 8, '新手庆典', once(7)),
  activity(activityId.wheel, 5, 7, '幸运转盘', { ...again(7), txt: WHEEL_CHANCES }),
  activity(activityId.signInGifts, 8, 9, '登录有礼', forEver),
  activity(activityId.perfectClear, 10, 10, '完美通关', forEver),
  activity(activityId.dayGifts, 3, 11, '日礼包', again(1)),
  activity(activityId.weekGifts, 3, 12, '周礼包', again(7)),
  activity(activityId.cardFlip, 6, 13, '翻牌寻宝', again(7)),
  ...challengeNames.map((name, i) =>
    activity(activityId.challenge + i, 7, 14, name, { ...again(1), opentime: i + 1 }),
  ),
  // Limited offers have no icon in the groups, but a button of their own
  ...STARTERS.map((starter, i) => ({
    id: activityId.offer + i,
    bigType: 12,
    bigTypeSort: 0,
    bigName: '',
    bigIcon: '',
    type: 15,
    sort: 15,
    name: String(textId('限时特惠')),
    condition: starter.id,
    ...once(1),
  })),
  // Closed, as the deployment hasn't set an address for the questionnaire
  activity(activityId.questionnaire, 99, 16, '问卷调查', { ...forEver, open: 0 }),
];

export const activityTable = [seed('TableActivity', activities), texts];
