/*
 * Takes `confirmPurchase` through its dialog in a started game, with a price that changes while
 * the question is open and later disappears. `buy` is a mock, so its calls show which tap really
 * bought.
 */
import { expect, test, vi } from 'vitest';
import { item, skinOf } from '../../../content/card-game/tables/ids.ts';
import { gain } from '../../../server/card-game/goods.ts';
import { CardGame } from '../../../test/card-game/card-game.ts';
import { POPPED } from '../../../test/game/home-game.ts';
import { press, textOf } from '../../../test/game/on-screen.ts';
import { pass } from '../../engine/testing.ts';
import { APP } from '../ground/app.ts';
import type { Amount } from '../rules/goods.ts';
import { confirmPurchase } from './buying.ts';

const TEXT = 'UIDialog/Content/txtContent';
const OK = 'UIDialog/Content/btnEnsure';

test('a purchase asks for its present price, and says if nobody can wear the skin', async () => {
  const game = await CardGame.start();
  // Covers both prices, 100 and 200, as no question opens if `canPay` refuses.
  game.world.act(() => gain(game.player, [[item.diamond, 500]]));
  await game.until(() => APP.DATA.ItemBag.GetCount(item.diamond) === 500);
  const buy = vi.fn();
  let price: Amount | undefined = [item.diamond, 100];
  confirmPurchase({ goods: [{ value: skinOf(91023), size: 1 }], price: () => price, buy });
  await pass(POPPED);
  expect(textOf(TEXT)).toContain('100钻石');
  expect(textOf(TEXT)).toContain('还没来');
  // The open question was for 100, so the tap finds another count, asks anew with 200 and leaves
  // `buy` uncalled.
  price = [item.diamond, 200];
  await press(OK);
  expect([textOf(TEXT).includes('200钻石'), buy.mock.calls.length]).toEqual([true, 0]);
  await press(OK);
  expect(buy).toHaveBeenCalledOnce();
  // Without a price, a toast replaces the question, so no dialog opens and the count stays 1.
  price = undefined;
  confirmPurchase({ goods: [{ value: item.bread, size: 3 }], price: () => price, buy });
  expect([APP.GUI.Search('UIDialog'), buy.mock.calls.length]).toEqual([null, 1]);
});
