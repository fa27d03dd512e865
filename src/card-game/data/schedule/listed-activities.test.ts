/*
 * Checks the queries on listed activities against the one shared `ActivityManager`, which is
 * filled directly with small records and cleared before each test.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { ActivityManager } from '../../../data/activity/activity-manager.ts';
import { startGame } from '../../../start/testing.ts';
import {
  checkTimeActIsOpenByActId,
  getIsFirstPay,
  getTimeActivityArr,
  updateActivityInfo,
} from './listed-activities-uncalled.ts';

const act = (actId: number, actType: number, state: number) => ({ actId, actType, state });
const manager = ActivityManager.getInstance();
beforeAll(startGame);
beforeEach(() => manager.clear());

test('lists closed activities only of the older kinds, and an update changes the list', () => {
  manager.setActivityInfo(2, { acts: [act(1, 22, 2), act(2, 23, 2), act(3, 23, 1)] });
  const ids = () => getTimeActivityArr().map(({ info }) => info.actId);
  expect(ids()).toEqual([1, 3]);
  // Activity 2 opens and keeps its place, 4 joins but stays hidden because it is closed, and 1
  // remains although the update doesn't mention it.
  updateActivityInfo(2, { acts: [act(2, 23, 1), act(4, 24, 2)] });
  expect([ids(), checkTimeActIsOpenByActId(2), checkTimeActIsOpenByActId(4)]).toEqual([
    [1, 2, 3],
    true,
    false,
  ]);
});

// The smallest tier may come second. A waiting day numbered 0 counts too, as only the length of
// `readyDay` matters.
test.each([
  ['the second tier has days that wait', [{ cr_id: 2 }, { cr_id: 1, cr_type: 1, readyDay: [0] }], true],
  ['they were taken', [{ cr_id: 1, readyDay: [] }], false],
])('the first payment shows when %s', (_, tiers, isShown) => {
  manager.setFirstPayData(tiers);
  expect(getIsFirstPay()).toBe(isShown);
});
