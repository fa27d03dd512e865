/*
 * Tests the activities that a server configures, with the clock held at noon of server day 3. Each
 * test passes a setup through `SetGMActivityData`, as a server notice would, and then reads times
 * or prices back. The expected numbers depend on that noon: 12 hours remain today.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { APP } from '../../ground/app.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { GMActivityType } from '../../tables/enums/shops.ts';
import { beginRecords, setNow } from '../testing.ts';

const HOUR = 3600;
const give = (kind: GMActivityType, act_info: object) =>
  APP.DATA.GMActivityManager.SetGMActivityData(kind, { act_id: kind, act_info, is_close: false });
/**
 * The month is 0 here and in the date strings below, so server day 1 is the 4th and day 3 the 6th.
 */
const at = (day: number, hour: number) => APP.TIME.GetTimeManyParams(2027, 0, day, hour);

let end: () => void;
beforeEach(() => {
  end = beginRecords({ FunctionOpenConfig: [{ ID: FunctionType.Skin }] });
  // Day 3 of the server, at noon
  APP.DATA.serverOpenTime = at(4, 9);
  setNow(at(6, 12));
});
afterEach(() => end());

test('packages are on sale by server days or by dates, and the one that ends first is found', () => {
  give(GMActivityType.SkinPackage, {
    skinpackageact: {
      a: { id: 3, timefunction: 1, openday: 2, lastday: 2 },
      b: { id: 1, timefunction: 1, openday: 4, lastday: 9 },
      c: { id: 2, timefunction: 2, openday: '2027|0|5|18', lastday: 1 },
    },
  });
  const { GMActivityManager } = APP.DATA;
  // Positions follow the ids, not the keys: b (id 1) starts tomorrow, c (id 2) ends today at
  // 18:00, and a (id 3) is on its last day.
  const left = [0, 1, 2].map((position) => GMActivityManager.GetSkinPackageLeftTime(position));
  // The last second of a day belongs to no other
  expect(left).toEqual([0, 6 * HOUR, 12 * HOUR - 1]);
  expect(GMActivityManager.MaxSkinPackageTime()).toEqual([6 * HOUR, 2]);
});

// The first two end at the same midnight, yet days count whole, 24 * (5 - 3) = 48, while dates
// give the real 36 hours. Under an hour the fraction stays. The closing day itself is outside, so
// 3 to 3 no longer runs.
test.each([
  ['by days', { TimeType: 1, OpenTime: 3, CloseTime: 5 }, 48],
  ['by dates', { TimeType: 2, OpenTime: '2027-0-6', CloseTime: '2027-0-8' }, 36],
  ['in its last hour', { TimeType: 2, OpenTime: '2027-0-6', CloseTime: '2027-0-6-12-30' }, 0.5],
  ['not any more', { TimeType: 1, OpenTime: 1, CloseTime: 3 }, undefined],
])('an activity runs %s', (_, copy, hours) => {
  give(GMActivityType.GirlTrial, { copy: [copy] });
  expect(APP.DATA.GMActivityManager.GetTheActivityInfo(GMActivityType.GirlTrial)?.[1]).toBe(hours);
});

test('an activity by days closes at midnight, not after 24 hours', () => {
  give(GMActivityType.LimitCopy, { copy: [{ TimeType: 1, OpenTime: 1, CloseTime: 4 }] });
  expect(APP.DATA.GMActivityManager.endOf(GMActivityType.LimitCopy) - APP.TIME.Now()).toBe(12 * HOUR - 1);
});

test('the discount ends after its number of skins, and only purchases with tickets count', () => {
  const { GMActivityManager } = APP.DATA;
  give(GMActivityType.SkinDiscount, {
    SkinSale: [{ OpenTimeType: 1, StartTime: 3, EndTime: 4, Sale: 333, Time: 2 }],
  });
  // Stands in for the server's count; while that is null, the full price applies. One of two
  // discounted skins is left, at 100 * 333 / 1000 = 33.3, rounded up to 34.
  Object.assign(GMActivityManager, { discounted: 1 });
  expect(GMActivityManager.GetSkinPrice(100)).toBe(34);
  GMActivityManager.BuySkinSuccess(ItemIDEnum.Gem);
  expect(GMActivityManager.GetSkinPrice(100)).toBe(34);
  GMActivityManager.BuySkinSuccess(ItemIDEnum.Ticket);
  expect(GMActivityManager.GetSkinPrice(100)).toBe(100);
});
