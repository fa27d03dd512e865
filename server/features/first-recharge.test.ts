/*
 * Plays through first-recharge offers and month cards as a client would, with a fresh player for
 * each test. Purchases are written straight into the player's parts inside `world.act`, and days
 * pass by setting the world's clock. Refusals are recognised by the code in the error.
 */
import { expect, test } from 'vitest';
import { tables } from '../tables.ts';
import { TestPlayer } from '../testing.ts';
import { DAY } from '../world/clock.ts';
import { cards } from './month-cards.ts';
import { privileges } from './privileges.ts';

test('a first-recharge offer has rewards on three days, and the last reward ends the activity', () => {
  const client = new TestPlayer();
  const { player, world } = client;
  const take = (cr_id: number, ...day: number[]) =>
    client.ask('C2S_ReceiveDayChargeReward', { cr_id, day }).awards;
  expect(() => take(100001, 0)).toThrow('code 1004');
  world.act(() => {
    for (const id of [5, 6, 7]) privileges.of(player)[id] = { id, l_buy: world.clock.now(), b_num: 1 };
  });
  // Day 0 is asked for twice but paid once, since the answer turns the days into a set.
  expect(take(100001, 0, 0)).toHaveLength(2);
  expect(client.heard.map(({ name }) => name).slice(-2)).toEqual([
    'S2C_GetChargeReward',
    'S2C_ReceiveDayChargeReward',
  ]);
  expect(() => take(100001, 0)).toThrow('code 1004');
  expect(() => take(100001, 1)).toThrow('code 1004');
  // A minute past midnight two days later, `passed` is 2, so days 1 and 2 are both ready.
  world.clock.set(new Date((world.clock.midnight() + 2 * DAY + 60) * 1000));
  take(100001, 1, 2);
  take(100002, 0, 1, 2);
  expect(client.heard.some(({ body }) => body.big_type === 11)).toBe(false);
  // The activity must stay until all tiers have their three days claimed; this claim completes the
  // last one.
  take(100003, 0, 1, 2);
  const ended = client.heard.find(({ body }) => body.big_type === 11);
  expect(ended!.body.infos).toMatchObject({ acts: [{ state: 0 }] });
});

test('a month card has a reward to claim each day', () => {
  const client = new TestPlayer();
  const { player, world } = client;
  const take = (recharge_id: number) => client.ask('C2S_GetMonthCardAward', { recharge_id });
  expect(() => take(1)).toThrow('code 1003');
  const expired_time = world.clock.now() + 30 * DAY;
  world.act(() => {
    for (const { id, dayGet } of Object.values(tables.TableVipYK)) {
      const card = { recharge_id: id, expired_time, state: 1, nextreward_time: 0, awarded_times: 0 };
      // `awarded` is true while a reward waits, and claiming turns it to false.
      cards.of(player)[id] = { ...card, awarded: dayGet > 0 };
    }
  });
  expect(take(1).awards).toHaveLength(2);
  expect(client.heard[0]!.body.month_card).toMatchObject({ update: [{ awarded: false, awarded_times: 1 }] });
  expect(() => take(1)).toThrow('code 1013');
  expect(() => take(2)).toThrow('code 1013');
  world.clock.set(new Date((world.clock.midnight() + DAY + 60) * 1000));
  client.ask('C2S_KeepAlive', {});
  take(1);
  expect(() => take(2)).toThrow('code 1013');
});
