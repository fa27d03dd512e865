/*
 * Checks `gain`, `spend` and `count` on a fresh `TestPlayer`, who starts at level 1 with 1000
 * coins. Gifts through `client.give` also show the messages sent, while the other tests call the
 * functions inside `world.act`, which has to take back the changes of an action that throws.
 */
import { expect, test } from 'vitest';
import { item, shardOf } from '../../content/tables/ids.ts';
import { tables } from '../tables.ts';
import { TestPlayer } from '../testing.ts';
import { count, type Goods, gain, spend } from './goods.ts';
import { users } from './user.ts';

const PARTNER = 101010;
const WALL_SKIN = 1901001;
const SWORD = 3700111;

/** The messages that a client receives when it is given these goods. */
function toldOf(client: TestPlayer, goods: Goods[]): unknown {
  client.give(...goods);
  return client.heard.map(({ name, body }) => [name, body]);
}

// The second partner becomes 50 shards, and two of the three wall skins become items beside the
// skin itself. Ids count up from 100 in the order of receiving, so the partner gets 101 and the
// sword 102.
test('goods of each kind are stored in their place, and the client receives the new totals once', () => {
  const client = new TestPlayer();
  const told = toldOf(client, [
    [15, item.coins, 5],
    [15, item.coins, 6],
    [19, WALL_SKIN, 3],
    [24, PARTNER, 2],
    [37, SWORD, 1],
  ]);
  expect(told).toEqual([
    [
      'S2C_OpObject',
      {
        item: {
          insert: [
            { id: shardOf(PARTNER), num: 50, state: 0 },
            { id: WALL_SKIN, num: 2, state: 0 },
          ],
          update: [{ id: item.coins, num: 1011, state: 0 }],
        },
        equips: { insert: [{ id: 102, base_id: SWORD, num: 1, quality: 1, lv: 0 }] },
        pet: {
          insert: [{ id: 101, baseId: PARTNER, star: 1, level: 1, power: 0, qu: 3, quLv: 0, schPid: 1 }],
        },
        wallSkin: { update: [{ id: WALL_SKIN, star: 0, on: 0, ac: 0 }] },
      },
    ],
  ]);
  expect(toldOf(client, [])).toEqual([]);
});

test('random goods become real ones, the same ones for the same seed', () => {
  const [one, two] = [new TestPlayer(), new TestPlayer()];
  const became = one.world.act(() => gain(one.player, [[32, item.anyScroll, 20]]));
  expect(became.length).toBeGreaterThan(1);
  expect(became.reduce((sum, { size }) => sum + size!, 0)).toBe(20);
  expect(two.world.act(() => gain(two.player, [[32, item.anyScroll, 20]]))).toEqual(became);
});

test('costs are taken completely or not at all', () => {
  const { world, player } = new TestPlayer();
  const pay = (...costs: Goods[]) => world.act(() => spend(player, costs));
  // 400 of the 1000 coins are already taken when 601 meets the remaining 600, so the refusal must
  // also bring back those 400.
  expect(() => pay([15, item.coins, 400], [15, item.coins, 601])).toThrow('code 1002');
  expect(count(player, item.coins)).toBe(1000);
  pay([15, item.coins, 400], [15, item.coins, 600]);
  expect(count(player, item.coins)).toBe(0);
});

test('experience can raise several levels at once', () => {
  const { world, player } = new TestPlayer();
  const [first, second] = [1, 2].map((level) => tables.TableExp[level]!.exp);
  // Levels 1 and 2 use up `first` and `second`, which leaves 7 at level 3.
  world.act(() => gain(player, [[15, item.experience, first! + second! + 7]]));
  expect(users.of(player)).toMatchObject({ level: 3, exp: 7 });
});
