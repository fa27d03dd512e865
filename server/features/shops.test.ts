/*
 * Buys from shops as a client does, and checks prices, purchase limits and the moments when limits
 * start again. `bought` asks for a shop's list and reads how many purchases of one slot count
 * against its limit. The periods are tested by moving the world's clock, and goods that a player
 * already owns by giving them to him directly.
 */
import { expect, test } from 'vitest';
import { diamonds, item, things } from '../../content/tables/ids.ts';
import { DAY } from '../../src/core/time/calendar.ts';
import { TestPlayer } from '../testing.ts';
import { count } from './goods.ts';

const COINS = 1;
const MATERIALS = 2;

type Sold = { p: number; b: number }[];
const bought = (client: TestPlayer, shop_type: number, slot: number) =>
  (client.ask('C2S_GetShopInfo', { shop_type }).items as Sold).find(({ p }) => p === slot)!.b;

test('a purchase takes the price and gives the goods before the reply', () => {
  const client = new TestPlayer();
  const coins = count(client.player, item.coins);
  const buy = (num: number) => client.ask('C2S_BuyShopItem', { shop_type: COINS, pid: 3, num });
  client.give(diamonds(200));
  expect(buy(2).item).toEqual([{ type: 15, value: item.coins, size: 2000 }]);
  // The change of goods is the first message heard, so the client knows its new stock before the
  // reply arrives.
  expect(client.heard[0]!.name).toBe('S2C_OpObject');
  // Two units cost 180 of the 200 diamonds. The 20 left don't pay for a third, which the next line
  // relies on.
  expect([count(client.player, item.coins) - coins, count(client.player, item.diamonds)]).toEqual([2000, 20]);
  expect(() => buy(1)).toThrow('code 1002');
  expect(() => buy(0)).toThrow('code 1003');
  expect(() => client.ask('C2S_BuyShopItem', { shop_type: COINS, pid: 9, num: 1 })).toThrow('code 1003');
  // The three refused requests haven't been counted.
  expect(bought(client, COINS, 3)).toBe(2);
});

test('purchase limits reset after their period, and the client is informed', () => {
  const client = new TestPlayer();
  const { clock } = client.world;
  clock.set('2024-05-14T12:00');
  client.ask('C2S_Flush', {});
  // The list of all shops is a `late` copy and follows the reply.
  expect(client.heard.slice(-2).map(({ name }) => name)).toEqual(['S2C_Flush', 'S2C_GetAllShops']);
  const watch = (num: number) => client.ask('C2S_BuyShopItem', { shop_type: MATERIALS, pid: 8, num });
  watch(2);
  // A purchase alone sends no new list: that depends on the day and the number of frames, and
  // clients count purchases themselves.
  expect(client.heard.map(({ name }) => name)).not.toContain('S2C_GetAllShops');
  // The limit is 3: with 2 bought, another 2 would make 4. The refusal counts nothing, so a single
  // one can still be bought.
  expect(() => watch(2)).toThrow('code 1005');
  watch(1);
  clock.set('2024-05-15T00:01');
  client.ask('C2S_KeepAlive', {});
  expect(client.heard.map(({ name }) => name)).toContain('S2C_GetAllShops');
  expect(bought(client, MATERIALS, 8)).toBe(0);
  watch(3);
});

test('goods that are useful only once have a permanent purchase limit', () => {
  const client = new TestPlayer();
  const FRAME = { shop_type: 16, pid: 3 };
  client.give([15, item.arenaCoin, 450_000]);
  expect(() => client.ask('C2S_BuyShopItem', { ...FRAME, num: 2 })).toThrow('code 1005');
  client.ask('C2S_BuyShopItem', { ...FRAME, num: 1 });
  // Longer than a day, a week or a month, so a limit with one of these periods would have started
  // again.
  client.world.clock.skip(400 * DAY);
  expect(() => client.ask('C2S_BuyShopItem', { ...FRAME, num: 1 })).toThrow('code 1005');
  expect(bought(client, FRAME.shop_type, FRAME.pid)).toBe(1);
});

test('a head frame that came from elsewhere is sold out, and no longer costs anything', () => {
  const client = new TestPlayer();
  client.ask('C2S_Flush', {});
  client.give([15, item.arenaCoin, 150_000], things(item.frame + 2, 1));
  // One more frame changes what `pieces` returns, and so the client gets a new list although the
  // day is the same.
  expect(client.heard.map(({ name }) => name)).toContain('S2C_GetAllShops');
  expect(bought(client, 16, 3)).toBe(1);
  expect(() => client.ask('C2S_BuyShopItem', { shop_type: 16, pid: 3, num: 1 })).toThrow('code 1005');
  // The limit is checked before the price is taken, so all the coins are still there.
  expect(count(client.player, item.arenaCoin)).toBe(150_000);
});

// The purchase is made on Tuesday, 14 May. The times are the last hour of the period and the first
// hour of the next: Sunday to Monday for the week, where (19862 + 3) / 7 rounds down to 2837 and
// (19863 + 3) / 7 is 2838; May to June for the month.
test.each([
  ['a week, from Monday on', 12, 3, '2024-05-19T23:00', '2024-05-20T01:00'],
  ['a month', 11, 3, '2024-05-31T23:00', '2024-06-01T01:00'],
])('a limit can hold for %s', (_, shop_type, pid, before, after) => {
  const client = new TestPlayer();
  client.world.clock.set('2024-05-14T12:00');
  client.give([3, item.crystal, 1000], [15, item.bossCoin, 10_000]);
  client.ask('C2S_BuyShopItem', { shop_type, pid, num: 1 });
  client.world.clock.set(before);
  expect(bought(client, shop_type, pid)).toBe(1);
  client.world.clock.set(after);
  expect(bought(client, shop_type, pid)).toBe(0);
});
