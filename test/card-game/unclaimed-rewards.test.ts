/*
 * Checks that rewards given on the player's behalf reach the bag at once but are announced only on
 * the home screen, and a single time. The test gives the reward while another screen is active,
 * then goes home twice: the first visit shows a dialog and, after it, the reward window, the
 * second visit shows no reward window.
 */
import { expect, test } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { count } from '../../server/card-game/goods.ts';
import { giveUnclaimed } from '../../server/card-game/unclaimed.ts';
import { passTime } from '../../server/world/passing.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { pass } from '../../src/engine/testing.ts';
import { POPPED } from '../game/home-game.ts';
import { press, textOf } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

test('the home screen shows unclaimed rewards once', async () => {
  const game = await CardGame.start({ level: 20 });
  const shown = () => APP.GUI.Search('UIGetItemNew');
  const goTo = async (screen: 'BIZDungeon' | 'BIZCardGame') => {
    APP.BIZ.Active(screen);
    await pass(POPPED);
  };
  await goTo('BIZDungeon');
  const before = count(game.player, item.drawTicket);
  game.world.act(() => {
    giveUnclaimed(game.player, FunctionType.Camp, [[item.drawTicket, 3]]);
    passTime(game.player);
  });
  await pass(POPPED);
  expect([count(game.player, item.drawTicket), shown()]).toEqual([before + 3, null]);
  await goTo('BIZCardGame');
  expect(textOf('UIDialog/Content/txtContent')).toBe('没领的奖励，都替你收着：营地');
  await press('UIDialog/Content/btnClose');
  expect(APP.GUI.Search('UIDialog')).toBeFalsy();
  expect(shown()).toBeTruthy();
  // Closes the reward window of the first visit, since the last check would otherwise find it
  // still open.
  APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
  await goTo('BIZDungeon');
  await goTo('BIZCardGame');
  expect(shown()).toBeFalsy();
});
