import { expect, test } from 'vitest';
import { HomeGame } from '../../test/game/home-game.ts';
import { explore } from './explore.ts';

test('every button answers that a player reaches in the first week', async () => {
  const { ways, tapped, dead } = await explore(await HomeGame.start({ past: 'week' }));
  expect(dead).toEqual([]);
  // It has got around.
  expect([ways.length > 70, tapped > 450]).toEqual([true, true]);
});
