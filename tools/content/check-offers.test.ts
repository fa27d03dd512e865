/*
 * Gives `checkOffers` small lists of offers, where a message means that the same goods cost no
 * more elsewhere.
 */
import { expect, test } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { checkOffers, type Offer } from './check-offers.ts';

const offer = (name: string, times: number, price: number, ...goods: Offer['goods']): Offer => ({
  ...{ name, times, goods },
  price: [item.diamond, price],
});
/**
 * At 200 coins for a diamond, 6000 coins are worth 30 diamonds.
 */
const shop: Offer = {
  ...{ name: 'shop', goods: [[item.pancakes, 5]], times: 90, isShop: true },
  price: [item.coin, 6000],
};

test('an offer must be cheaper than the shop', () => {
  expect(checkOffers([shop, offer('cheap', 30, 25, [item.pancakes, 5])])).toEqual([]);
  // An equal price is already too dear.
  expect(checkOffers([shop, offer('dear', 30, 30, [item.pancakes, 5])])).toEqual([
    'dear costs 30 diamonds, and elsewhere 30',
  ]);
});

test('a rare offer must be cheaper than the same goods in a frequent one', () => {
  const goods: Offer['goods'] = [
    [item.drawTicket, 1],
    [item.friedEgg, 2],
  ];
  // The weekly offer counts against one sold 3 times, as 12 is at least 2 × 3, but not against one
  // sold 30 times.
  const weekly = offer('weekly', 12, 60, ...goods);
  expect(checkOffers([weekly, offer('monthly', 3, 240, ...goods)])).toEqual([
    'monthly costs 240 diamonds, and elsewhere 60',
  ]);
  // Players who want more can only buy it here
  expect(checkOffers([weekly, offer('daily', 30, 240, ...goods)])).toEqual([]);
});

test('compares with whole packs, and with the cheapest offer for each item', () => {
  const eggs = offer('eggs', 300, 10, [item.friedEgg, 4]);
  // Five eggs take two packs of four, 20 diamonds, and the pancakes cost 30 in the shop: 50
  // together.
  expect(checkOffers([shop, eggs, offer('both', 10, 50, [item.pancakes, 5], [item.friedEgg, 5])])).toEqual([
    'both costs 50 diamonds, and elsewhere 50',
  ]);
});
