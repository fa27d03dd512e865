import { expect, it } from 'vitest';
import { APP } from '../../src/core/app.ts';
import { press } from '../game/on-screen.ts';
import { CardGame, openCards } from './CardGame.ts';

it('opens in place of the live game, and leads back to it', async () => {
  const game = await CardGame.start();
  expect(game.asked.map(({ name }) => String(name))).toEqual(['cs.C2S_Flush']);
  expect(APP.BIZ.HOME).toBe('BIZCardGame');
  await press('UICardGame/content/btnLeave');
  await game.until(() => APP.GUI.Search('UIBottom'));
  expect(APP.BIZ.HOME).toBe('BIZHome');
  await openCards(game);
  expect(APP.GUI.Search('UIBottom')).toBeNull();
});
