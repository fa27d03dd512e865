/*
 * Plays through the card game's shops from the player's side and checks the outcome on the screen
 * and on the server. Each test starts its own game, gives the player goods, opens a shop or a
 * pop-up and presses its buttons. Results come from two sides: `has` counts goods on the server's
 * player, while `textOf` and `APP.GUI.Search` read what is shown. The usual order is to wait with
 * `game.until` for a screen, then to let `pass(POPPED)` run, and only then to press something in
 * it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { item, skinOf } from '../../../content/card-game/tables/ids.ts';
import { skins } from '../../../server/card-game/belongings.ts';
import { type Amount, count, gain } from '../../../server/card-game/goods.ts';
import { CardGame } from '../../../test/card-game/card-game.ts';
import { pathOf } from '../../../test/game/buttons.ts';
import { type HomeGame, POPPED } from '../../../test/game/home-game.ts';
import { find, press, textOf } from '../../../test/game/on-screen.ts';
import { CONFIG } from '../../core/config.ts';
import { Platform } from '../../core/platform/platform.ts';
import { DAY } from '../../core/time/calendar.ts';
import { EditBox } from '../../engine/controls/edit-box.ts';
import { topmostAt } from '../../engine/input/hit-test.ts';
import { takesTouches } from '../../engine/input/touches.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass, tap } from '../../engine/testing.ts';
import { APP } from '../ground/app.ts';
import { SkinConfig } from '../tables/goods.ts';
import { showAwards } from '../toolbox/index.ts';

const PURCHASE = 'UIBuyItemDetails/content';
/**
 * A function, not a kept list, because a purchase changes the shelf and nodes from before it could
 * be outdated.
 */
const wares = () => find('UIShopShelf/content/wares/view/content').children;
/**
 * The whole name must match. An unknown name gives undefined in spite of the `!`, so a test then
 * fails where it uses the ware, not here.
 */
const wareCalled = (name: string) => wares().find((ware) => textOf(ware.find('name')!) === name)!;

let game: HomeGame;
/**
 * Takes pairs of item id and amount, and adds them on the server's side inside `world.act`.
 * Amounts come on top of what a new player already has.
 */
const own = (...goods: Amount[]) => game.world.act(() => gain(game.player, goods));
const has = (id: number) => count(game.player, id);

/**
 * Opens the shop with the given number, or its default page without one. Number 26 leads to
 * `UIShopSkins`, while 98 and 99 lead to `UIShopShelf`, so the wait accepts either screen.
 */
async function open(shop?: number): Promise<void> {
  APP.BIZ.Active('BIZCardShop', shop);
  await game.until(() => APP.GUI.Search('UIShopShelf') ?? APP.GUI.Search('UIShopSkins'));
  await pass(POPPED);
}

beforeEach(async () => {
  game = await CardGame.start();
});

test('buying several costs their total price, and uses up the limit', async () => {
  own([item.diamond, 1000]);
  await open();
  await press(wareCalled('体力'));
  await press(`${PURCHASE}/amount/btnMost`);
  expect(textOf(find(`${PURCHASE}/btnOK`).find('lines/price/count')!)).toBe('380');
  // A new player may already have stamina, so the test compares the difference and not the total.
  const stamina = has(item.stamina);
  // An impatient player taps twice
  await tap(find(`${PURCHASE}/btnOK`));
  await tap(find(`${PURCHASE}/btnOK`));
  await pass(POPPED);
  // 1000 - 380 = 620. Had the second tap bought again, 240 diamonds would be left and the stamina
  // would have grown by 600.
  expect([has(item.diamond), has(item.stamina) - stamina]).toEqual([620, 300]);
  expect(textOf(wareCalled('体力').find('action/lines/text')!)).toBe('卖完了');
});

test('without diamonds, a purchase opens the shop for diamonds, and that the one for tickets', async () => {
  await open();
  await press(wareCalled('早餐券'));
  await press(`${PURCHASE}/btnOK`);
  // Still the 20 tickets of a new player, so nothing was handed over before the question about
  // diamonds.
  expect(has(item.drawTicket)).toBe(20);
  await press('UIDialog/Content/btnEnsure');
  await game.until(() => APP.GUI.Search('UICardPanel'));
  await pass(POPPED);
  const [pack] = find('UICardPanel/content/rows/view/content').children;
  await press(pack!.find('action')!);
  await press('UIDialog/Content/btnEnsure');
  // The shops for diamonds and for tickets share `UICardPanel`, so finding the panel proves
  // nothing here. Only the changed title shows that the second shop has opened.
  await game.until(() => textOf('UICardPanel/content/rows/view/head/banner/ribbon/title') === '礼包券');
});

test('a skin is bought with tickets, and the question says if its card is missing', async () => {
  own([item.payTicket, 500]);
  // The shop of skins
  await open(26);
  await press('UIShopSkins/content/btnBuy');
  const [, tickets] = find('UIBuyChoice/content/prices').children;
  // The price is read from the screen before the press, so the test holds for any price that 500
  // tickets can cover.
  const price = Number(textOf(tickets!.find('lines/price/count')!));
  await press(tickets!);
  expect(textOf('UIDialog/Content/txtContent')).toContain('还没来');
  await press('UIDialog/Content/btnEnsure');
  await game.until(() => APP.GUI.Search('UIGetSkin'));
  const { buyskins } = skins.of(game.player);
  expect([buyskins.length, has(item.payTicket)]).toEqual([1, 500 - price]);
  // Checks that the id lies in the range of skins, without fixing which skin the shop offers
  // first.
  expect(buyskins[0]).toBeGreaterThanOrEqual(skinOf(91000));
});

test('the way back from another screen leads to the same page of the shop, a new visit to the first', async () => {
  await open();
  await press('UICardShop/shelf/tabs/tab2');
  await game.until(() => APP.GUI.Search('UIShopSkins'));
  APP.BIZ.Active('BIZCardBag');
  await pass(POPPED);
  // The promise is dropped on purpose: the next line waits for the screen itself.
  void APP.BIZ.FallBack();
  await game.until(() => APP.GUI.Search('UIShopSkins'));
  await pass(POPPED);
  await press('UICardShop/shelf/btnBack');
  await pass(POPPED);
  APP.BIZ.Active('BIZCardShop');
  await pass(POPPED);
  // `expect.anything()` matches everything but null and undefined, so the shelf must be open and
  // the page of skins closed.
  expect([APP.GUI.Search('UIShopShelf'), APP.GUI.Search('UIShopSkins')]).toEqual([expect.anything(), null]);
});

test('a new skin can be shared where sharing is allowed', async () => {
  // `CONFIG` is shared by all tests in this file, so the flag is set before the screen opens and
  // put back at the end.
  CONFIG.IsAllowShare = true;
  // The mock returns nothing and keeps the call from reaching the real platform.
  const share = vi.spyOn(Platform.platform, 'shareAppMessage').mockReturnValue();
  APP.BIZ.Additive('BIZGetSkin', skinOf(91000));
  await game.until(() => APP.GUI.Search('UIGetSkin'));
  await pass(POPPED);
  const name = textOf('UIGetSkin/content/ribbon/name');
  await press('UIGetSkin/content/btnShare');
  expect(share.mock.lastCall).toEqual([`我有新衣服了：${name}`]);
  expect(APP.GUI.Search('UIGetSkin')).not.toBeNull();
  CONFIG.IsAllowShare = false;
  share.mockRestore();
});

test('each of several new skins is shown', async () => {
  const skins = SkinConfig.rows().slice(-2);
  showAwards(skins.map(({ SkinID }) => ({ value: SkinID, size: 1 })));
  const names: string[] = [];
  for (const _ of skins) {
    await game.until(() => APP.GUI.Search('UIGetSkin'));
    await pass(POPPED);
    names.push(textOf('UIGetSkin/content/ribbon/name'));
    APP.BIZ.Focus!.CloseBranch('BIZGetSkin');
    // Lets the closed screen go before the next search, which could otherwise find the same skin
    // twice.
    await pass(POPPED);
  }
  expect(names).toEqual(skins.map(({ name }) => name));
});

test('a package gives its contents once, even if the reply is late', async () => {
  own([item.diamond, 500]);
  await open(99);
  // Set after the shop has opened, so that only the replies to the purchases are late.
  game.delay = 1;
  await press(wareCalled('豪华自助'));
  await press('UIGiftDetail/content/btnBuy');
  // It costs more than the player has
  expect(APP.GUI.Search('UIDialog')).not.toBeNull();
  await press('UIDialog/Content/btnCancel');
  await press('UIGiftDetail/content/btnClose');
  await press(wareCalled('起床套餐'));
  await press('UIGiftDetail/content/btnBuy');
  await press('UIBuyItemDetails/content/btnOK');
  // Diamonds leave only after a question
  expect([has(item.diamond), textOf('UIDialog/Content/txtContent')]).toEqual([
    500,
    expect.stringContaining('180'),
  ]);
  await press('UIDialog/Content/btnEnsure');
  // Longer than the delay of 1, so the reply has arrived by now.
  await pass(1.5);
  // The rewards must lie above the package's pop-up
  expect(pathOf(topmostAt(stage, 375, 667, takesTouches)!)).toContain('UIGetItemNew');
  // 500 - 180 = 320 diamonds, and 20 + 3 = 23 tickets. Contents given twice would make 26.
  expect([has(item.diamond), has(item.drawTicket)]).toEqual([320, 23]);
});

test('the search finds a friend by a part of his name', async () => {
  const friends = ['阿狐', '老墙根的猫'].map((name, i) => ({ id: 5 + i, name, level: 3 }));
  // The rows have just an id, a name and a level; `as never` lets them stand in for complete
  // friends.
  const known = vi.spyOn(APP.DATA.Friends, 'getMyFriends').mockReturnValue(friends as never);
  APP.BIZ.Additive('BIZSelectFriend');
  await game.until(() => APP.GUI.Search('UICardPanel'));
  await pass(POPPED);
  await press('UICardPanel/content/shelf/btnNext');
  await game.until(() => APP.GUI.Search('UICommonRename'));
  await pass(POPPED);
  find('UICommonRename/content/inputName').getComponent(EditBox)!.text = '猫';
  await press('UICommonRename/content/btnOK');
  await pass(POPPED);
  // Rows that do not match can stay among the children while inactive, so only active ones count.
  const rows = find('UICardPanel/content/rows/view/content').children.filter(({ active }) => active);
  expect(rows.map((row) => textOf(row.find('words/name')!))).toEqual(['老墙根的猫']);
  known.mockRestore();
});

test('a series sells one package after the other, and then shows the first one as sold out', async () => {
  own([item.diamond, 1000]);
  await open(99);
  const { CardPackages } = APP.DATA;
  const series = () => CardPackages.GetAllPackageCfg().filter(({ SeriesID }) => SeriesID);
  const shown = [];
  // The series is read anew each round, because a purchase brings up the next package. The rounds
  // see 101, 102 and 103; then 101 returns with nothing left, which ends the loop.
  for (let [row] = series(); row && CardPackages.leftOf(row); [row] = series()) {
    shown.push(row.PackageID);
    CardPackages.BuyPackage(row.PackageID, true, () => {});
    await pass(POPPED);
    await press('UIDialog/Content/btnEnsure');
  }
  expect([shown, series().map(({ PackageID }) => PackageID)]).toEqual([[101, 102, 103], [101]]);
});

// The label fills `%s` and is otherwise ignored. The pattern for the weekly package wants a single
// digit of days at the start, and the other one wants no text at all.
test.each([
  ['a package that is sold again each week', 201, /^\d天.*后重新上架$/],
  ['one that is always on sale', 2, /^$/],
])('%s shows how long its sale lasts', async (_, id, time) => {
  APP.BIZ.Additive('BIZGiftDetail', id);
  await game.until(() => APP.GUI.Search('UIGiftDetail'));
  expect(textOf('UIGiftDetail/content/time')).toMatch(time);
});

test('a new skin is shown by itself, after the other awards', async () => {
  // The skin is put first on purpose: the coins must still be shown before it.
  showAwards([SkinConfig.rows()[0]!.SkinID, item.coin].map((value) => ({ value, size: 1 })));
  await pass(POPPED);
  const shown = () => ['UIGetItemNew', 'UIGetSkin'].map((name) => APP.GUI.Search(name) !== null);
  expect(shown()).toEqual([true, false]);
  APP.BIZ.Focus!.CloseBranch('BIZGetItemNew');
  await game.until(() => APP.GUI.Search('UIGetSkin'));
  expect(shown()).toEqual([false, true]);
});

test('the offers of the week and the fund have a red point until the player has looked, once a day', async () => {
  const { OneWeekFund, WeekAndMonth } = APP.DATA;
  // The pair is always in the order offers of the week, fund. It goes from both lit to the fund
  // alone, then to none, and a day later both are lit again.
  const lit = () => [WeekAndMonth.ISShowRedPoint(), OneWeekFund.ISShowRedPoint()];
  expect(lit()).toEqual([true, true]);
  // The counter of daily offers; its third chip has those of the week
  await open(98);
  await press(find('UIShopShelf/content/chips/view/content').children[2]!);
  expect(lit()).toEqual([false, true]);
  APP.BIZ.Active('BIZOneWeekFund');
  await pass(POPPED);
  expect(lit()).toEqual([false, false]);
  game.world.clock.skip(DAY);
  // Waits instead of checking at once, since the points need not light up at the moment the clock
  // jumps.
  await game.until(() => lit().every(Boolean));
});
