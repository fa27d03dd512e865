import { expect, test } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { TestPlayer } from '../testing.ts';
import { spendEnergy } from './energy.ts';
import { count } from './goods.ts';

test('energy comes back one by one, up to the limit, and the client hears of it', () => {
  const client = new TestPlayer();
  const { world, player } = client;
  const after = (minutes: number) => {
    world.clock.set(new Date(world.clock.now() * 1000 + minutes * 60_000));
    client.ask('C2S_KeepAlive', {});
    return count(player, item.energy);
  };
  expect(after(60)).toBe(30);
  world.act(() => spendEnergy(player, 5));
  expect([after(9), after(1.1), after(25)]).toEqual([25, 26, 28]);
  expect(client.heard.map(({ name }) => name)).toEqual(['S2C_OpObject', 'S2C_GetEnergy', 'S2C_KeepAlive']);
  expect(after(24 * 60)).toBe(30);
});
