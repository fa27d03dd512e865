import { expect, it } from 'vitest';
import { APP } from '../../src/core/app.ts';
import { press, textOf } from '../game/on-screen.ts';
import { CardGame, openCards } from './CardGame.ts';

it('opens in place of the live game, tells of what is to come, and leads back', async () => {
  const game = await CardGame.start();
  expect(game.asked.map(({ name }) => String(name))).toEqual(['cs.C2S_Flush']);
  expect(APP.BIZ.HOME).toBe('BIZCardGame');
  await press('UICardGame/content/places/btnNext');
  expect(textOf('UICardPanel/content/head/ribbon/title')).toBe('出征');
  await press('UICardPanel/content/shelf/btnBack');
  await press('UICardGame/content/btnLeave');
  await game.until(() => APP.GUI.Search('UIBottom'));
  expect([APP.BIZ.HOME, APP.GUI.Search('UICardGame')]).toEqual(['BIZHome', null]);
  await openCards(game);
  expect(APP.GUI.Search('UIBottom')).toBeNull();
});
