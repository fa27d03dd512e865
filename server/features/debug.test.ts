/*
 * Asks for items as the debug panel does, each row in a new world whose last argument allows or
 * forbids debugging. A number as outcome is the count afterwards, a string the refusal.
 */
import { expect, test } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { TestPlayer } from '../testing.ts';
import { memoryStorage } from '../world/storage.ts';
import { World } from '../world/world.ts';
import { count } from './goods.ts';

// 2 ** 60 exceeds the limit of ten digits; the billion scrolls don't, so that limit isn't what
// refuses them.
test.each([
  [true, item.diamonds, 5, 5],
  [true, item.diamonds, 0, 'code 1003'],
  [true, 123, 5, 'code 1003'],
  [true, item.diamonds, 2 ** 60, 'code 1003'],
  [true, item.anyScroll, 1_000_000_000, 'code 1003'],
  [false, item.diamonds, 5, 'code 1001'],
])('with debugging %s, %i x %i gives %s', (isAllowed, id, num, outcome) => {
  const client = new TestPlayer(new World(memoryStorage(), 1, isAllowed));
  const help = () => {
    client.ask('C2S_Gm_AddItem', { id, num });
    return count(client.player, id);
  };
  if (typeof outcome === 'string') expect(help).toThrow(outcome);
  else expect(help()).toBe(outcome);
});
