/*
 * Tests buying from the order to the delivered goods, calling `newOrder` and `payOrder` directly
 * instead of over HTTP. Each test gets its own customer from `customer`, and reads the outcome
 * from the messages that the player hears or from the code of a refusal. Time passes only where a
 * test sets the world's clock, which is how daily limits, expiry and new runs of an activity are
 * reached.
 */
import { expect, test } from 'vitest';
import { activityId } from '../../content/tables/activity/tasks.ts';
import { item, mainStage } from '../../content/tables/ids.ts';
import { PrivilegeSubType } from '../../src/core/enums/game.ts';
import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { count } from '../features/goods.ts';
import { privilege } from '../features/month-cards.ts';
import { reach } from '../features/tasks.ts';
import { Code, type Refusal } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import { TestPlayer } from '../testing.ts';
import { findOrCreateAccount, takeRole } from './accounts.ts';
import { areas } from './areas.ts';
import { newOrder, payOrder } from './orders.ts';

const area = areas[0]!;

/** A player on the first server, and functions that buy as the channel's shell does. */
function customer() {
  // The first test player only supplies the world. The buyer must have the id that `takeRole`
  // hands out, since `newOrder` refuses ids that no account has on that server.
  const client = new TestPlayer();
  const { world } = client;
  const role = world.act(() => takeRole(world, findOrCreateAccount(world, 'anna'), area.ServerId));
  const owner = new TestPlayer(world, role.player);
  const ask = (values: Record<string, unknown>) => (key: string) => String(values[key] ?? '');
  const login = { world, gamePort: 0 };
  const order = (product: number) => {
    // `serverId` is the login server's `Id` (11), while the role above was taken with `ServerId`
    // (5001).
    const values = { serverId: area.Id, uId: role.player, itemId: product };
    return world.act(() => newOrder(login, ask(values))).orderId;
  };
  const pay = (orderId: string) => {
    // Emptied first, so that the returned names are only those of messages caused by this payment.
    owner.heard = [];
    world.act(() => payOrder(login, ask({ orderId })));
    return owner.heard.map(({ name }) => name);
  };
  return { owner, order, pay, buy: (product: number) => pay(order(product)) };
}

test('every product is sold on some day of the week, and the client is informed of its goods', () => {
  const { owner, buy } = customer();
  const { player, world } = owner;
  world.act(() => {
    reach(player, TaskTarget.PassStage, 0, mainStage(9));
    reach(player, TaskTarget.Level, 0, 25);
  });
  // Ids that haven't been sold yet. Deleting from a set during its own loop is allowed: the
  // remaining ids are still visited.
  const left = new Set(Object.keys(tables.TableVipCZ).map(Number));
  for (let day = 0; day < 7; day++) {
    for (const id of left) {
      try {
        buy(id);
      } catch (error) {
        // The product stays in the set and is tried again on the next day. Any other refusal fails
        // the test.
        if ((error as Refusal).code === Code.NO_ACTIVITY) continue;
        throw error;
      }
      const told = owner.heard.find(({ name }) => name === 'S2C_OpObject');
      expect(told!.body.recharge).toEqual({ recharge_id: [id] });
      left.delete(id);
    }
    // The world's clock counts seconds, but `Date` takes milliseconds.
    world.clock.set(new Date((world.clock.now() + 86_400) * 1000));
  }
  // Comparing the ids instead of the size makes a failure name the unsold products.
  expect([...left]).toEqual([]);
});

test("a gift is sold as often as its task allows, and again in the activity's next run", () => {
  const { owner, buy } = customer();
  const lunchbox = 2021;
  const { clock } = owner.world;
  expect(buy(lunchbox)).toEqual(['S2C_OpObject', 'S2C_UpdateAchTaskInfo']);
  buy(lunchbox);
  expect(() => buy(lunchbox)).toThrow('code 1005');
  // The jump below is one day long, so it reaches the next run only while the table keeps this
  // length.
  expect(tables.TableActivity[activityId.dayGifts]!.zTime).toBe(86_400);
  clock.set(new Date((clock.midnight() + 86_400 + 60) * 1000));
  expect(buy(lunchbox)).toContain('S2C_OpObject');
});

test('a card grants its privileges until it expires, and buying it again extends it', () => {
  const { owner, buy } = customer();
  const { player, world } = owner;
  // Moves the clock on from where it stands, so the days of successive calls add up.
  const isHeldAfter = (days: number) => {
    world.clock.set(new Date((world.clock.now() + days * 86_400) * 1000));
    owner.ask('C2S_KeepAlive', {});
    return privilege(player, PrivilegeSubType.NoAd) !== null;
  };
  expect(isHeldAfter(0)).toBe(false);
  buy(1002);
  buy(1002);
  // Days 59 and 61 after the purchases: the second card adds its time to the first instead of
  // replacing it.
  expect([isHeldAfter(59), isHeldAfter(2)]).toEqual([true, false]);
  expect(owner.heard[0]!.body).toMatchObject({ month_card: { update: [{ recharge_id: 2, state: 0 }] } });
  expect(count(player, item.energy)).toBeGreaterThan(30);
});

test('a first-recharge offer is sold once, and has a reward each day', () => {
  const { owner, buy } = customer();
  const offers = () => {
    owner.ask('C2S_Flush', {});
    return owner.heard.find(({ name }) => name === 'S2C_GetChargeReward')!.body.chargeRewards as object[];
  };
  buy(2011);
  expect(() => buy(2011)).toThrow('code 1016');
  expect(offers()[0]).toMatchObject({ state: 1, readyDay: [0] });
  const { clock } = owner.world;
  // One minute past the second midnight, so the purchase day and the two after it are ready: 0, 1
  // and 2.
  clock.set(new Date((clock.midnight() + 2 * 86_400 + 60) * 1000));
  expect(offers()[0]).toMatchObject({ state: 1, readyDay: [0, 1, 2] });
  expect(offers()[1]).toMatchObject({ state: 0, readyDay: [] });
});

test('a paid track is valid for one run of its activity', () => {
  const { owner, buy } = customer();
  const { clock } = owner.world;
  const bought = () => {
    owner.ask('C2S_Flush', {});
    const { item } = owner.heard.find(({ name }) => name === 'S2C_GetPrerogtiveShop')!.body;
    return (item as { l_buy: number }[]).map(({ l_buy }) => l_buy > 0);
  };
  const [levelFund, warPlan] = [1011, 1012];
  buy(levelFund);
  buy(warPlan);
  expect(bought()).toEqual([true, true]);
  // A week later the first track still counts as bought and is refused, while the second has
  // lapsed and can be bought again.
  clock.set(new Date((clock.midnight() + 7 * 86_400 + 60) * 1000));
  expect(bought()).toEqual([true, false]);
  expect(() => buy(levelFund)).toThrow('code 1016');
  buy(warPlan);
  expect(bought()).toEqual([true, true]);
});

test('of two orders for an offer that is sold once, only one is charged', () => {
  const { order, pay } = customer();
  // Both orders are made before either is paid, so both pass the check in `newOrder`. Only the
  // repeated check in `payOrder` can stop the second one.
  const orders = [order(2011), order(2011)] as const;
  pay(orders[0]);
  expect(() => pay(orders[1])).toThrow('code 1016');
});

test('payments count for their day, and each daily sum once', () => {
  const { owner, buy } = customer();
  const { clock } = owner.world;
  const claim = (id: number) => owner.ask('C2S_GetAchTaskAward', { id });
  const [dayOne, dayTwo, secondDayPaid, total] = [100011, 100012, 100018, 100032];
  buy(100);
  claim(dayOne);
  expect(() => claim(dayTwo)).toThrow('code 1004');
  // A second payment on the same day doesn't count as a second day, so the claim is still refused.
  buy(100);
  expect(() => claim(secondDayPaid)).toThrow('code 1004');
  // 86,460 seconds are a day and a minute, which lands just after the next midnight.
  clock.set(new Date((clock.midnight() + 86_460) * 1000));
  buy(100);
  claim(dayTwo);
  claim(secondDayPaid);
  // Three purchases of product 100 aren't enough for this reward; product 200 completes it.
  expect(() => claim(total)).toThrow('code 1004');
  buy(200);
  claim(total);
});
