/*
 * Checks prices, purchase limits and sale times of shops against goods and moments made up here.
 * The functions take the time, the purse and earlier purchases as arguments, so no clock or stored
 * state has to be faked.
 */
import { expect, test } from 'vitest';
import { ShopItemConfig } from '../tables/shops.ts';
import { affordable, endOfSale, freeRefreshes, isOnSale, priceOf, timesBought, totalPrice } from './shops.ts';

const [GEM, STAMP] = [2, 26];
const rising = new ShopItemConfig({
  CostItem: [GEM],
  IfUp: 1,
  BuyTimesUp: [1, 5, 10],
  BuyCostsUp: [10, 20, 30],
});
const withExtra = new ShopItemConfig({
  CostItem: [GEM],
  FinalCount: [7],
  AddedSpend: STAMP,
  ASBuyTimes: [3],
  ASNumber: [2],
});

test.each([
  ['the first of rising goods', rising, 1, [[GEM, 10]]],
  ['the fifth', rising, 5, [[GEM, 20]]],
  ['the twelfth', rising, 12, [[GEM, 30]]],
  ['before the extra', withExtra, 2, [[GEM, 7]]],
  [
    'from the third on',
    withExtra,
    3,
    [
      [GEM, 7],
      [STAMP, 2],
    ],
  ],
])('%s costs what its step says', (_, ware, nth, costs) => {
  expect(priceOf(ware)(nth)).toEqual(costs);
});

test('several are paid step by step, up to what the purse holds', () => {
  // Purchases 4, 5 and 6: 10 + 20 + 20.
  expect(totalPrice(priceOf(rising), 3, 3)).toEqual([[GEM, 50]]);
  const purse = (gems: number) => (item: number) => (item === GEM ? gems : 0);
  // Five cost 4 × 10 + 20 = 60, and the sixth would make 80.
  expect(affordable(priceOf(rising), 0, 10, purse(65))).toEqual({ count: 5, missing: GEM });
  expect(affordable(priceOf(withExtra), 0, 10, purse(1000))).toEqual({ count: 2, missing: STAMP });
  // A purse that holds exactly the price is enough.
  expect(affordable(priceOf(rising), 0, 3, purse(30))).toEqual({ count: 3, missing: null });
});

test('a count ends with its cycle, and free renewals come back one by one', () => {
  const bought = { id: 1, count: 2, flushtime: 100 };
  expect([99, 100].map((now) => timesBought(bought, now))).toEqual([2, 0]);
  // A `flushtime` of 0 means that the count never ends.
  expect(timesBought({ ...bought, flushtime: 0 }, 1e9)).toBe(2);
  const shop = { RefreshType: 2, RefreshLimit: 3, RefreshRecover: 10 };
  // One refresh takes 600 seconds, and a started one still counts as missing: 601 seconds leave 1
  // of 3.
  expect([0, 600, 601, 1800].map((fullAt) => freeRefreshes(shop, fullAt, 0))).toEqual([3, 2, 1, 0]);
});

test('packages are on sale on some days of the server, or between two dates', () => {
  // Texts without a time zone are read as local time, as `startOf` reckons days, so the results
  // hold in any zone.
  const on = (day: number, date: string) => ({ day, now: Date.parse(date) / 1000 });
  const [days, lasting] = [
    { OpenTime: 3, CloseTime: 5 },
    { OpenTime: 1, CloseTime: 9999 },
  ];
  // Months count from 0, so this is 5 January until noon on the 7th.
  const dates = { OpenTime: '2027|0|5', CloseTime: '2027|0|7|12' };
  const daysAsText = { OpenTimeType: 1, OpenTime: '3', CloseTime: '5' };
  const moments = [on(2, '2027-01-04T23:59'), on(3, '2027-01-05T00:00'), on(5, '2027-01-07T11:59')];
  const sales = [days, daysAsText, lasting, dates, { ...dates, OpenTimeType: 2 }];
  // The opening moment belongs to the sale, the closing one doesn't: `CloseTime` 5 ends it at the
  // midnight when day 5 begins.
  expect(sales.map((sale) => moments.map((moment) => isOnSale(sale, moment)))).toEqual([
    [false, true, false],
    [false, true, false],
    [true, true, true],
    [false, true, true],
    [false, true, true],
  ]);
  const end = (sale: typeof days) => endOfSale(sale, moments[1]!);
  expect([end(days), end(lasting)]).toEqual([Date.parse('2027-01-07T00:00') / 1000, 0]);
});
