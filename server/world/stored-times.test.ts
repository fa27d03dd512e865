/*
 * The clock runs ten days ahead while rewards are claimed, then returns, and the keep-alives after
 * that must let energy, idle rewards and the month card's award go on from the present.
 */
import { expect, test } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { spendEnergy } from '../features/energy.ts';
import { count } from '../features/goods.ts';
import { cards } from '../features/month-cards.ts';
import { deliver } from '../login/orders.ts';
import { tables } from '../tables.ts';
import { TestPlayer } from '../testing.ts';
import { DAY, HOUR } from './clock.ts';
import { memoryStorage } from './storage.ts';
import { World } from './world.ts';

test('idle rewards continue after a clock that was days ahead is set back', () => {
  const world = new World(memoryStorage(), 1, true);
  world.clock.set('2024-05-14T11:00');
  const client = new TestPlayer(world);
  const { player } = client;
  const card = Object.values(tables.TableVipYK).find(({ dayGet }) => dayGet)!;
  const pass = (seconds: number) => {
    world.clock.skip(seconds);
    client.ask('C2S_KeepAlive', {});
  };
  const energy = () => count(player, item.energy);
  world.act(() => deliver(player, card.czId));
  pass(10 * DAY);
  client.ask('C2S_GetOfflineAward', {});
  client.ask('C2S_GetMonthCardAward', { recharge_id: card.id });
  client.ask('C2S_AwardEnergyCollect', { tp: 1 });
  // Spent down to 0, so that anything above 0 later was gained after the clock had returned.
  world.act(() => spendEnergy(player, energy()));

  pass(-10 * DAY);
  expect(energy()).toBe(0);
  pass(2 * HOUR);
  expect(energy()).toBeGreaterThan(0);
  expect(client.heard.map(({ name }) => name)).toContain('S2C_UpdateEnergyCollect');
  expect(client.ask('C2S_GetOfflineInfo', {}).awards1).not.toEqual([]);
  // The clock now shows 13:00 on 15 May: the day after the purchase, but still before 24 May, when
  // the award was claimed.
  pass(DAY);
  expect(cards.of(player)[card.id]!.awarded).toBe(true);
});
