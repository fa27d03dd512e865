/*
 * Moves the world's clock and checks how energy recovers and how meals gather in the canteen.
 * After each move a keep-alive request is sent, and the counts and messages are read after it.
 * Times build on each other within a test, so its steps can't be reordered.
 */
import { expect, test } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { TestPlayer } from '../testing.ts';
import type { Body } from '../wire/bodies.ts';
import { memoryStorage } from '../world/storage.ts';
import { World } from '../world/world.ts';
import { spendEnergy } from './energy.ts';
import { count } from './goods.ts';

test('energy recovers one by one up to the cap, and the client is informed', () => {
  const client = new TestPlayer();
  const { world, player } = client;
  // At other hours, made-up players would come online, and friends' records would be sent as well.
  world.clock.set('2024-05-14T12:10');
  const after = (minutes: number) => {
    world.clock.set(new Date(world.clock.now() * 1000 + minutes * 60_000));
    client.ask('C2S_KeepAlive', {});
    return count(player, item.energy);
  };
  expect(after(60)).toBe(30);
  world.act(() => spendEnergy(player, 5));
  // The time that has passed towards the next energy isn't lost.
  expect([after(9), after(10), after(2)]).toEqual([25, 26, 27]);
  expect(client.heard.map(({ name }) => name)).toEqual(['S2C_OpObject', 'S2C_GetEnergy', 'S2C_KeepAlive']);
  expect(after(24 * 60)).toBe(30);
});

test('meals wait in the canteen from fixed hours on, until it is full', () => {
  const world = new World(memoryStorage(), 1, true);
  world.clock.set('2024-05-14T11:59');
  const client = new TestPlayer(world);
  const at = (time: string) => {
    world.clock.set(time);
    client.ask('C2S_KeepAlive', {});
    // No message means that no meal has arrived, which counts as an empty list.
    const { collect = [] } = (client.heard.find(({ name }) => name === 'S2C_UpdateEnergyCollect')?.body ??
      {}) as Body<'S2C_UpdateEnergyCollect'>;
    return collect;
  };
  expect(at('2024-05-14T11:59:30')).toEqual([]);
  const [noon] = at('2024-05-14T12:00');
  expect(at('2024-05-15T06:00').map(({ num }) => num)).toEqual([15, 15]);
  expect(at('2024-05-15T06:10')).toEqual([]);

  // Taken before both collections, so the 90 covers the single meal and the rest: six meals of 15,
  // of which three arrived above.
  const before = count(client.player, item.energy);
  expect(client.ask('C2S_AwardEnergyCollect', { tp: 0, id: noon!.id })).toMatchObject({ id: noon!.id });
  expect(() => client.ask('C2S_AwardEnergyCollect', { tp: 0, id: noon!.id })).toThrow('code 1014');
  client.ask('C2S_AwardEnergyCollect', { tp: 1, id: '' });
  // Includes the meals of the day before the player's first
  expect(count(client.player, item.energy) - before).toBe(90);
  expect(() => client.ask('C2S_AwardEnergyCollect', { tp: 1, id: '' })).toThrow('code 1014');

  // Seven weeks would bring far more meals, but the canteen holds 60. As nobody collects them, the
  // next day adds none.
  expect(at('2024-07-01T00:00')).toHaveLength(60);
  expect(at('2024-07-02T00:00')).toHaveLength(0);
});
