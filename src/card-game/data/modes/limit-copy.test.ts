/*
 * Checks the opening status, the order in which stages unlock and the limit on repeats. Each test
 * starts with fresh records, two stages in two difficulties, and the clock at `NOON`. `set`
 * supplies the activity and `win` stores a stage record as a server reply would. Tests that depend
 * on the activity must refresh the status after `set`.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { APP } from '../../ground/app.ts';
import { GMActivityType } from '../../tables/enums/shops.ts';
import { beginRecords, setNow } from '../testing.ts';
import type { CopyEntry } from './limit-copy.ts';
import './limit-copy.ts';

const HOUR = 3600;
const NOON = Date.UTC(2027, 0, 6, 12) / 1000;
/**
 * Local time without leading zeros, the month counted from 0: in UTC, `NOON` becomes
 * 2027-0-6-12-0-0.
 */
const dateOf = (time: number) => {
  const date = new Date(time * 1000);
  return [
    date.getFullYear(),
    date.getMonth(),
    date.getDate(),
    date.getHours(),
    date.getMinutes(),
    date.getSeconds(),
  ].join('-');
};
/**
 * Open from one hour before `NOON` to one hour after it, unless `more` says otherwise.
 */
const entry = (more: Partial<CopyEntry>): CopyEntry => ({
  CopyID: 1,
  UpGirlID: [91001],
  TimeType: 2,
  OpenTime: dateOf(NOON - HOUR),
  CloseTime: dateOf(NOON + HOUR),
  FubenAddition: 50,
  ...more,
});
const set = (copy: CopyEntry[]) =>
  APP.DATA.GMActivityManager.SetGMActivityData(GMActivityType.LimitCopy, {
    act_id: 1,
    act_info: { copy },
    is_close: false,
  });
const win = (stage: number, difficulty: number, star: number, todaycount = 1) =>
  APP.DATA.LimitCopy.UpdateStageInfo({
    ...{ stage, difficulty, star, todaycount },
    firstusername: '',
    militaryrank: 0,
  });

let end: () => void;
beforeEach(() => {
  end = beginRecords({
    parameters: { the_activity_will_close_hours: [6] },
    LimitCopyConfig: [1, 2].map((Difficulty) => ({ ID: 1, Difficulty, Stages: [301, 302] })),
    LimitCopyStageConfig: [1, 2].flatMap((Difficulty) => [
      { ID: 301, Difficulty, PostStage: [302], MaxTimes: 15 },
      { ID: 302, Difficulty, PreStage: [301], MaxTimes: 15 },
    ]),
  });
  setNow(NOON);
});
afterEach(() => end());

// The setting is 6 hours, so 5 falls within it and 7 doesn't; -1 is a copy that closed an hour
// ago.
test.each([
  [5, 'WillClose'],
  [7, 'Opening'],
  [-1, 'NoOpen'],
] as const)('with %s hours left it is %s', (hours, status) => {
  set([entry({ CloseTime: dateOf(NOON + hours * HOUR) })]);
  const { LimitCopy } = APP.DATA;
  // Has to come before `IsUpGirl`, because the refresh loads the cards.
  expect(LimitCopy.GetOpenStatus()).toBe(LimitCopy.OpenStatus[status]);
  expect(LimitCopy.IsUpGirl(91001)).toBe(hours > 0);
});

test('stages open one after the other, and hard ones after the last normal stage', () => {
  set([entry({})]);
  const { LimitCopy } = APP.DATA;
  // Sets the activity, through which the last normal stage is found.
  LimitCopy.RefreshOpenStatus();
  // Multiplying by the difficulty keeps hard stages apart: 301 becomes 602, and 302 becomes 604.
  const open = () =>
    [1, 2].flatMap((difficulty) =>
      [301, 302].filter((id) => LimitCopy.IsStageUnlocked(id, difficulty)).map((id) => id * difficulty),
    );
  expect(open()).toEqual([301]);
  win(301, 1, 1);
  expect(open()).toEqual([301, 302]);
  win(302, 1, 1);
  // 604 is still missing, as hard stage 301 has no star yet.
  expect(open()).toEqual([301, 302, 602]);
});

test('a stage with all stars can be repeated ten times at once, within the limit of the day', () => {
  const { LimitCopy } = APP.DATA;
  win(301, 1, 3, 2);
  win(302, 1, 2, 12);
  const told = [301, 302].map((id) => [
    LimitCopy.IsCanSweep(id, 1),
    LimitCopy.GetSurplusFightCount(id, 1),
    LimitCopy.GetSweepCount(id, 1),
  ]);
  // 15 - 2 leaves 13 attempts, cut to 10 per sweep; 15 - 12 leaves 3, below that cap.
  expect(told).toEqual([
    [true, 13, 10],
    [false, 3, 3],
  ]);
});
