/*
 * Runs the gameplay store against a simulated home game: a test opens the pop-up, taps its nodes,
 * and then reads labels, the dialog or the bag. Opening with 0 shows tabs, while opening with a
 * shop number and a title shows that shop alone. Purchases go through the separate confirm dialog,
 * so these tests cover how the store, the dialog and the server's replies agree on the number
 * bought. Several tests change when a reply arrives or when a day ends, so the waits between their
 * steps matter.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { item, things } from '../../content/tables/ids.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { within } from '../../test/game/on-screen.ts';
import { APP } from '../core/app.ts';
import { DAY } from '../core/time/calendar.ts';
import { pass, tap } from '../engine/testing.ts';
import { Label } from '../engine/text/label.ts';
import { GameSocket } from '../net/socket/game-socket.ts';

/**
 * None of the store's tabs has this number, so the store shows the title it is opened with.
 */
const BOSS_SHOP = 11;
/** Seconds until a toast has gone: it catches taps. */
const TOLD = 3;

let game: HomeGame;

const { find } = within('UIGameplayStore/content');
/**
 * Looks inside the first row of goods, and throws if the list is empty.
 */
const first = (path: string) => find('list/view/content').children[0]!.find(path)!;
const textOf = (path: string) => first(path).getComponent(Label)!.text;
const title = () => find('boarder/title').getComponent(Label)!.text;
/**
 * Leaves out inactive children, so that an index counts visible tabs only.
 */
const tabs = () => find('scroll/tapGroup').children.filter(({ active }) => active);

beforeEach(async () => {
  game = await HomeGame.start({ level: 45 });
});
// The spies sit on the shared APP object and would otherwise reach into the next test.
afterEach(() => {
  vi.restoreAllMocks();
});

it('has a tab for each unlocked mode; a refusal keeps the known goods, and unlocks the tabs', async () => {
  await game.popUp('BIZGameplayStore', 0);
  const names = tabs().map((tab) => tab.getChild('Label')!.getComponent(Label)!.text);
  expect(names.length).toBeGreaterThan(1);
  expect([title(), textOf('title')]).toEqual([names[0], expect.any(String)]);
  // The first round refuses both requests, the second answers them. A refusal must release the
  // tabs too, or the next tap would jump back to the old tab and leave the title unchanged.
  for (const code of [1003, undefined]) {
    if (code) game.refusing.set('C2S_GetShopInfo', code);
    else game.refusing.clear();
    // Visits the second tab and then returns: i = 0 taps tab 1 and expects names[1], i = 1 taps
    // tab 0 and expects names[0].
    for (const [i, name] of [names[1], names[0]].entries()) {
      await tap(tabs()[1 - i]!);
      await pass(TOLD);
      expect(title()).toBe(name);
    }
  }
  // While a shop is loading, the previous shop's goods must not be for sale.
  const before = textOf('title');
  // The callback never runs now, so the tab shows just what the store draws before a reply: the
  // goods it knows from the earlier visits.
  vi.spyOn(APP.DATA.Shops, 'SyncShopInfo').mockImplementation(() => {});
  await tap(tabs()[1]!);
  expect(textOf('title')).not.toBe(before);
});

it('sells up to the purchase limit', async () => {
  game.give(things(item.bossCoin, 4500));
  await game.popUp('BIZGameplayStore', BOSS_SHOP, '声望商店');
  const star = (path: string) => find('list/view/content').children[2]!.find(path)!;
  await tap(star('btnBuy'));
  await game.until(() => APP.GUI.Search('UIConfirmBuy'));
  await pass(POPPED);
  const dialog = within('UIConfirmBuy/content');
  // The dialog starts at 1, so two presses would ask for 3. The limit of 2 has to stop the count,
  // as the label and the bag show below.
  for (let i = 0; i < 2; i++) await dialog.press('amount/btnAddOne');
  await dialog.press('btnConfirm');
  expect([star('limitLabel').getComponent(Label)!.text, APP.DATA.ItemBag.GetCount(item.wallStar)]).toEqual([
    '每月限购: 2/2',
    2,
  ]);
  expect([star('soldOut').active, star('btnBuy').active]).toEqual([true, false]);
});

it.each([
  ['the client hears of', true],
  ['the first purchase brings to light', false],
])('counts anew after a midnight that %s', async (_, isHeard) => {
  const { clock } = game.world;
  game.give(things(item.bossCoin, 600));
  await game.popUp('BIZGameplayStore', BOSS_SHOP, '声望商店');
  const open = async () => {
    await tap(first('btnBuy'));
    await game.until(() => APP.GUI.Search('UIConfirmBuy'));
    await pass(POPPED);
  };
  const dialog = within('UIConfirmBuy/content');
  await open();
  await dialog.press('btnConfirm');
  await pass(2);
  await tap(APP.GUI.Search('UIGetItemNew', 'content/next')!);
  await pass(POPPED);
  await open();
  const before = dialog.textOf('totalNum');
  // One second past the next midnight, converted from seconds to the milliseconds of a Date.
  clock.set(new Date((clock.midnight() + DAY + 1) * 1000));
  if (isHeard) GameSocket.Ins.sendKeepAlive();
  await pass(0.2);
  const left = [before, dialog.textOf('totalNum')].map((text) => text.match(/\d+/)![0]);
  // One of five was bought, which leaves 4. Only a client that has heard of the new day shows 5
  // again.
  expect(left).toEqual(['4', isHeard ? '5' : '4']);
  await dialog.press('btnConfirm');
  // In both cases yesterday's purchase no longer counts; otherwise this would read 2/5.
  expect(textOf('limitLabel')).toBe('每日限购: 1/5');
});

it('the dialog counts a purchase whose reply comes while it is open again', async () => {
  game.give(things(item.bossCoin, 600));
  await game.popUp('BIZGameplayStore', BOSS_SHOP, '声望商店');
  const dialog = within('UIConfirmBuy/content');
  const open = async () => {
    await tap(first('btnBuy'));
    await game.until(() => APP.GUI.Search('UIConfirmBuy'));
    await pass(POPPED);
  };
  await open();
  for (let i = 0; i < 3; i++) await dialog.press('amount/btnAddOne');
  // Holds the reply back long enough for the dialog to be closed and opened again before it
  // arrives.
  game.delay = 2;
  await tap(dialog.find('btnConfirm'));
  await pass(POPPED);
  await open();
  await dialog.press('amount/btnAddOne');
  // The four just bought are not counted yet: 5 are left, and one press has raised the amount from
  // 1 to 2.
  expect([dialog.textOf('totalNum'), dialog.textOf('amount/curNum')]).toEqual(['剩余次数: 5', '2']);
  await pass(2);
  // The reply leaves 5 - 4 = 1, so the chosen amount must also drop from 2 to 1.
  expect([dialog.textOf('totalNum'), dialog.textOf('amount/curNum')]).toEqual(['剩余次数: 1', '1']);
});

it('counts purchases made before the shop has loaded', async () => {
  game.give(things(item.bossCoin, 600));
  await game.popUp('BIZGameplayStore', BOSS_SHOP, '声望商店');
  // The first visit makes the goods known, so the second can offer them while its own request is
  // still under way.
  APP.BIZ.Focus!.CloseAllAddtive();
  await pass(POPPED);
  game.delay = 1.5;
  await game.popUp('BIZGameplayStore', BOSS_SHOP, '声望商店');
  await tap(first('btnBuy'));
  await pass(POPPED);
  await within('UIConfirmBuy/content').press('btnConfirm');
  await pass(4);
  // With both replies in, the purchase must be neither lost to the shop's answer nor counted
  // twice.
  expect(textOf('limitLabel')).toBe('每日限购: 1/5');
});

it("sells for the mode's own currency, and names it if the player has too little", async () => {
  await game.popUp('BIZGameplayStore', BOSS_SHOP, '声望商店');
  expect([title(), textOf('limitLabel')]).toEqual(['声望商店', '每日限购: 0/5']);
  const told = vi.spyOn(APP.Tips, 'ShowItemNotEnough');
  await tap(first('btnBuy'));
  expect(told).toHaveBeenCalledWith(item.bossCoin);
  // Exactly the price of one, so the bag ends at 0.
  game.give(things(item.bossCoin, 60));
  await pass(TOLD);
  await tap(first('btnBuy'));
  await game.until(() => APP.GUI.Search('UIConfirmBuy'));
  await pass(POPPED);
  await tap(APP.GUI.Search('UIConfirmBuy', 'content/btnConfirm')!);
  await pass(POPPED);
  expect([textOf('limitLabel'), APP.DATA.ItemBag.GetCount(item.bossCoin)]).toEqual(['每日限购: 1/5', 0]);
});
