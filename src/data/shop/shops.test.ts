/*
 * Tests how shop messages are stored and when free goods raise a red point.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { startGame } from '../../start/testing.ts';
import { Shops } from './shops.ts';

/** Free coins, once a day. */
const FREE_COINS = 102;
const COINS_FOR_DIAMONDS = 103;

beforeAll(startGame);
let shops: Shops;
// A new object for each case matters: goods already known keep their table row, so a changed limit
// would not be picked up.
beforeEach(() => {
  shops = new Shops();
});

test('a message replaces a whole shop, and goods without a table row are logged and skipped', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  // Id 7 has no table row, so only the entry in slot 2 remains.
  const one = { shop_type: 1, items: [{ id: 7 }, { id: FREE_COINS, p: 2 }], free_times: 3 };
  shops.SetTapData({ infos: [one, { shop_type: 2 }] });
  expect(shops.GetShopByType(1)).toMatchObject({
    infos: [{ data: { p: 2 }, table: { buyLimit: 1, gap: 1 } }],
    leftFreeNum: 3,
    freeBegin: 0,
  });
  expect(error).toHaveBeenCalledOnce();
  expect(shops.GetShopByType(2)!.infos).toEqual([]);
  // A message without goods empties the shop and sets its free count back to 0.
  shops.RecordSinglelShop({ shop_type: 1 });
  expect(shops.GetShopByType(1)).toMatchObject({ infos: [], leftFreeNum: 0 });
  shops.Clear();
  expect(shops.GetShopByType(1)).toBeUndefined();
});

test.each([
  ['nothing bought', FREE_COINS, undefined, 1, true],
  ['bought up', FREE_COINS, 1, 1, false],
  ['some of several bought', FREE_COINS, 1, 2, true],
  ['no limit, none bought', FREE_COINS, 0, 0, true],
  ['no limit, one bought', FREE_COINS, 1, 0, false],
  ['not free', COINS_FOR_DIAMONDS, 0, 0, false],
])('red point for free goods: %s', (_, id, b, limit, waits) => {
  const places = Object.values(ResTablesConfig.Ins.getTableByName('TablePvpShop'));
  const place = places.find(({ poolID }) => poolID === id)!;
  const { buyNum } = place;
  // Set before recording, because the limit is copied into the entry then. With 1 bought, a limit
  // of 2 leaves goods waiting; a limit of 0 doesn't.
  place.buyNum = limit;
  shops.RecordSinglelShop({ shop_type: 1, items: [b === undefined ? { id } : { id, b }] });
  // The row is shared by all cases, so it gets its own limit back.
  place.buyNum = buyNum;
  expect(shops.CheckRed()).toBe(waits);
});
