/*
 * Tests the item pop-up in a running game: when the use button shows, how boxes open one by one,
 * and where the links to sources lead. Each test starts a new HomeGame and reads the nodes of
 * UIItemDetail. A spy stands in for navigation, so no other screen opens.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { item, supplies, things } from '../../content/tables/ids.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { within } from '../../test/game/on-screen.ts';
import { APP } from '../core/app.ts';
import { FunctionType } from '../core/enums/function-type.ts';
import { pass, tap } from '../engine/testing.ts';
import { Label } from '../engine/text/label.ts';

const box = supplies(1);

let game: HomeGame;

/**
 * Null once the pop-up has closed.
 */
const view = () => APP.GUI.Search('UIItemDetail');
const { find, textOf } = within('UIItemDetail');
const ways = () => find('content/getWay/ways').children;
const owned = () => APP.DATA.ItemBag.GetCount(box);

beforeEach(async () => {
  game = await HomeGame.start();
});
afterEach(() => {
  vi.restoreAllMocks();
});

// The count is just passed to the pop-up and nothing is put into the bag, so the box in the last
// row can't be opened although use is allowed.
it.each([
  ['a material that the player has', item.crystal, 2, true, true],
  ['none of it', item.crystal, 0, true, false],
  ['a screen that offers no use', item.crystal, 2, false, false],
  ['a box that the player hasn’t got', box, 0, true, false],
])('can be used or not: %s', async (_, id, count, withUse, isOffered) => {
  await game.popUp('BIZItemDetail', id, count, true, withUse);
  expect([find('content/btnUse').active, find('content/up/numNode').active]).toEqual([isOffered, count > 0]);
});

it('opens one box per tap, and closes after the last', async () => {
  game.give(things(box, 2));
  await game.popUp('BIZItemDetail', box, 2);
  await tap(find('content/btnUse'));
  await pass(0.1);
  // One of two boxes is left, so the pop-up stays open and shows the new count.
  expect([owned(), textOf('content/up/numNode/num')]).toEqual([1, '1']);
  expect(APP.GUI.Search('UIGetItemNew')).not.toBeNull();
  APP.GUI.Search('UIGetItemNew')!.active = false;
  await tap(find('content/btnUse'));
  await pass(POPPED);
  expect([owned(), view()]).toEqual([0, null]);
});

it("links to an item's sources, and passes the item to the shop", async () => {
  const goto = vi.spyOn(APP.Helper.ConditionHelper, 'Goto').mockImplementation(async () => null);
  const left = vi.fn();
  await game.popUp('BIZItemDetail', item.coins, 0, true, false, left);
  expect(ways().map((way) => way.getChild('text')!.getComponent(Label)!.text)).toEqual([
    '主线副本',
    '金币商店',
  ]);
  await tap(ways()[1]!);
  await game.popUp('BIZItemDetail', item.crystal);
  // The material shop is the link that receives the item's id. This pop-up got no `onLeave`, so
  // `left` keeps its single call.
  await tap(ways().at(-1)!);
  expect([goto.mock.calls, left.mock.calls.length]).toEqual([
    [[FunctionType.CoinShop], [FunctionType.MaterialShop, item.crystal]],
    1,
  ]);
});
