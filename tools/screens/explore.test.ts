import { expect, test } from 'vitest';
import { HomeGame } from '../../test/game/home-game.ts';
import { explore } from './explore.ts';

test('every button that a player can reach in the first week does something', async () => {
  const { screens, tapped, dead } = await explore(await HomeGame.start({ past: 'week' }));
  expect(dead).toEqual([]);
  // Proves that it has found most screens and buttons.
  expect([screens.length > 70, tapped > 450]).toEqual([true, true]);
});
