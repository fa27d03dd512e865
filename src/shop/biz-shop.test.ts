/*
 * Plays the whole shop against a simulated server: draws, items, diamonds and month cards. Taps go
 * through the client's own views, while results are checked both on screen and in the server's
 * player. Real-money orders skip the payment and are delivered straight to the server, which must
 * then inform the client. Several tests cut the connection, pass midnight or switch tabs in
 * between, because a tab has to catch up with whatever changed while it was hidden or offline.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { diamonds, item, things } from '../../content/tables/ids.ts';
import { count } from '../../server/features/goods.ts';
import { deliver } from '../../server/login/orders.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { textsOf, within } from '../../test/game/on-screen.ts';
import { APP } from '../core/app.ts';
import { FunctionType } from '../core/enums/function-type.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { DAY } from '../core/time/calendar.ts';
import { ScrollView } from '../engine/controls/scroll-view.ts';
import type { Node } from '../engine/node/node.ts';
import { pass, tap, until } from '../engine/testing.ts';
import { Label } from '../engine/text/label.ts';
import { SDKHandle } from '../net/login/sdk-handle.ts';
import { GameSocket } from '../net/socket/game-socket.ts';

const [DRAWS, ITEMS, DIAMONDS, CARDS] = [0, 1, 2, 3];
/**
 * Place among the visible cells of the coins' column.
 */
const FREE_COINS = 1;
const VALUE_CARD = 1001;
const PRIVILEGE_CARD = 1002;
const SMALLEST_PACK = 100;

let game: HomeGame;

const { find, textOf } = within('UIShop');
/** A cell of the coins' column (0) or the materials' column (1). */
const cellOf = (column: number, place: number): Node =>
  find('root/UIShopTap1/scroll/view/columeRoot')
    .children[column]!.getChild('layout')!
    .children.filter(({ active }) => active)[place]!;
/**
 * Counts what the server's player has, so a reward that is merely displayed does not pass.
 */
const owned = (id: number) => count(game.player, id);

/** The first time, the shop's views are loaded from the disk. */
async function shown(): Promise<void> {
  // Neither a missing view nor an empty root ends the wait; the root stays empty until the shop
  // has opened its first tab.
  await game.until(() => APP.GUI.Search('UIShop', 'root')?.children.length);
  await pass(POPPED);
}

async function open(tab: number): Promise<void> {
  APP.BIZ.Active('BIZShop', null, tab);
  await shown();
}

/** Closes the pop-up with the rewards. */
async function celebrate(): Promise<void> {
  await pass(2);
  await tap(APP.GUI.Search('UIGetItemNew', 'content/next')!);
  await pass(0.1);
}

/** Reads the celebration of a bought month card, and closes it. */
async function boughtCard(): Promise<string[]> {
  const view = within('UIMonthCard');
  await game.until(() => APP.GUI.Search('UIMonthCard'));
  // An earlier tap may have been meant for the shop.
  await pass(0.6);
  // The title comes first, followed by the privileges in the order shown.
  const texts = [view.textOf('content/heading/title'), ...textsOf(view.find('content/privileges'))];
  await view.press('content');
  return texts;
}

/**
 * Moves the clock to one second past the next midnight. The keep-alive lets the client learn of
 * the new day.
 */
async function sleepOver(): Promise<void> {
  const { clock } = game.world;
  clock.set(new Date((clock.midnight() + DAY + 1) * 1000));
  GameSocket.Ins.sendKeepAlive();
  await pass(0.2);
}

beforeEach(async () => {
  game = await HomeGame.start({ past: 'week' });
  await until(resourceManager.loadPrefabsInLogin());
});
afterEach(() => {
  vi.restoreAllMocks();
});

it('gives free coins once a day, and again at midnight while the screen is open', async () => {
  await open(ITEMS);
  const limit = () => cellOf(0, FREE_COINS).getChild('limit')!.getComponent(Label)!.text;
  const button = () => cellOf(0, FREE_COINS).getChild('btnBuy')!;
  const coins = owned(item.coins);
  game.refusing.set('C2S_BuyShopItem', 1005);
  await tap(button());
  await pass(POPPED);
  // A refused purchase must change neither the limit nor the coins.
  expect([limit(), owned(item.coins)]).toEqual(['每日限购0/1', coins]);
  game.refusing.clear();
  // The first tap closes the refusal's toast.
  await tap(button());
  await pass(POPPED);
  await tap(button());
  // A second tap right after the first must not buy again.
  await tap(button());
  await celebrate();
  expect([limit(), owned(item.coins)]).toEqual(['每日限购1/1', coins + 300]);
  // Four taps, two requests: the refused one and the one that succeeded. The tap that closed the
  // toast and the repeated tap sent nothing.
  expect(game.sent.filter(({ name }) => name === 'C2S_BuyShopItem').length).toBe(2);
  await sleepOver();
  expect(limit()).toBe('每日限购0/1');
});

it('scrolls to the materials, also when the shop is already open', async () => {
  const offset = () => find('root/UIShopTap1/scroll').getComponent(ScrollView)!.offsetY;
  APP.Helper.ConditionHelper.Goto(FunctionType.MaterialShop);
  await shown();
  await pass(0.5);
  expect(offset()).toBeGreaterThan(500);
  APP.Helper.ConditionHelper.Goto(FunctionType.CoinShop);
  // Back to the top, so that the offset below can only come from the second link.
  find('root/UIShopTap1/scroll').getComponent(ScrollView)!.scrollToTop();
  APP.Helper.ConditionHelper.Goto(FunctionType.MaterialShop);
  await pass(1);
  expect(offset()).toBeGreaterThan(500);
});

it('draws for an advertisement, for one ticket and for ten', async () => {
  // Grants the reward at once, without playing an advertisement.
  vi.spyOn(SDKHandle, 'playAd').mockImplementation((onReward) => onReward());
  game.give(things(item.gemTicket, 11));
  await open(DRAWS);
  const normal = 'root/UIShopTap0/normal';
  // Remembered because the button for one draw moves once the free draw is gone.
  const place = find(`${normal}/btnOne`).x;
  await tap(find(`${normal}/btnFree`));
  await celebrate();
  expect([find(`${normal}/btnFree`).active, find(`${normal}/btnOne`).x]).toEqual([false, place - 120]);
  // The free draw lowers the counter but leaves all 11 tickets.
  expect([textOf(`${normal}/sure/counter`), owned(item.gemTicket)]).toEqual(['9', 11]);
  await tap(find(`${normal}/btnOne`));
  await celebrate();
  await tap(find(`${normal}/btnTen`));
  await celebrate();
  // One draw and ten use up the 11 tickets. The counter goes from 9 to 8, and the ten draws bring
  // it round to 8 again.
  expect([owned(item.gemTicket), textOf(`${normal}/sure/counter`)]).toEqual([0, '8']);
  // Without a ticket, the draw is offered for diamonds.
  game.give(diamonds(50));
  await tap(find(`${normal}/btnOne`));
  await game.until(() => APP.GUI.Search('UIConfirmBuy'));
  // Midnight passes while the dialog is still open, and the free draw behind it must come back.
  await sleepOver();
  expect(find(`${normal}/btnFree`).active).toBe(true);
});

it('counts tickets bought through a draw button, on the tab with the goods too', async () => {
  game.give(diamonds(500));
  await open(ITEMS);
  // The ticket is the first cell of the materials' column, and its limit has to include tickets
  // bought from the draws' tab.
  const ticket = () => cellOf(1, 0).getChild('limit')!.getComponent(Label)!.text;
  const before = ticket();
  await tap(find('tapRoot').children[DRAWS]!);
  await pass(POPPED);
  await tap(find('root/UIShopTap0/normal/btnOne'));
  await game.until(() => APP.GUI.Search('UIConfirmBuy'));
  await pass(POPPED);
  await tap(within('UIConfirmBuy').find('content/btnConfirm'));
  await celebrate();
  // Returning to a tab refreshes it, which is when the purchase made elsewhere must show.
  await tap(find('tapRoot').children[ITEMS]!);
  await pass(POPPED);
  expect(owned(item.gemTicket)).toBe(1);
  expect([before, ticket()]).toEqual([expect.stringContaining('0/'), expect.stringContaining('1/')]);
});

it('promises no bonus that was paid while the connection was lost', async () => {
  await open(DIAMONDS);
  const bonus = () =>
    [...find('root/UIShopTap2').descendants()].filter(
      ({ name, activeInHierarchy }) => name === 'bonus' && activeInHierarchy,
    ).length;
  expect(bonus()).toBe(6);
  game.losesReplies = true;
  game.loseLink();
  // The order is carried out while the client is cut off. It has to find out after reconnecting
  // that one of the six bonuses is spent.
  game.world.act(() => deliver(game.player, SMALLEST_PACK));
  game.losesReplies = false;
  game.connect();
  await pass(1);
  expect(bonus()).toBe(5);
});

it('needs no advertisement for goods after the player has bought the card that spares them', async () => {
  await open(ITEMS);
  const ad = () => within('UIShop').textOf(cellOf(0, 0).getChild('btnAd')!.getChild('adTimer')!);
  expect(cellOf(0, 0).getChild('btnAd')!.getChild('adIcon')!.active).toBe(true);
  await tap(find('tapRoot').children[CARDS]!);
  await pass(POPPED);
  game.world.act(() => deliver(game.player, PRIVILEGE_CARD));
  await boughtCard();
  // The items' tab was opened before the card was bought, so its cells must be redrawn on return.
  await tap(find('tapRoot').children[ITEMS]!);
  await pass(POPPED);
  expect([cellOf(0, 0).getChild('btnAd')!.getChild('adIcon')!.active, ad()]).toEqual([false, '免费']);
});

it('celebrates month cards that were paid while the player was busy or offline, one after the other', async () => {
  await open(CARDS);
  const { Focus } = APP.BIZ;
  // Makes the client believe that a battle has the focus, which must hold the celebration back.
  const busy = vi.spyOn(APP.BIZ, 'Focus', 'get').mockReturnValue({ ...Focus, Name: 'BIZBattle' } as never);
  game.world.act(() => deliver(game.player, VALUE_CARD));
  await pass(1);
  expect(APP.GUI.Search('UIMonthCard')).toBeNull();
  busy.mockRestore();
  game.losesReplies = true;
  game.loseLink();
  game.world.act(() => deliver(game.player, PRIVILEGE_CARD));
  game.losesReplies = false;
  game.connect();
  // The array is evaluated from left to right: the first celebration is read and closed before the
  // second is awaited. The expected titles follow the order of payment.
  expect([(await boughtCard())[0], (await boughtCard())[0]]).toEqual(['超值月卡已激活', '特权月卡已激活']);
  await pass(1);
  // Each card is celebrated once, so nothing may follow the second.
  expect(APP.GUI.Search('UIMonthCard')).toBeNull();
});

it('sells month cards, and gives their daily rewards', async () => {
  await open(CARDS);
  // Reads the first card's button and status afresh on each call.
  const card = () => [textOf('root/UIShopTap3/0/btnBuy/label'), textOf('root/UIShopTap3/0/bg/active/tip')];
  expect(card()).toEqual(['点击购买', '未激活']);
  game.world.act(() => deliver(game.player, VALUE_CARD));
  expect(await boughtCard()).toEqual([
    '超值月卡已激活',
    '变异作战额外购买次数+1',
    '深渊挑战额外购买次数+1',
    '自由模式额外购买次数+2',
    '扫荡奖励+30%',
    '挂机时长+50%',
  ]);
  // The same button that sold the card now hands out its daily reward.
  expect(card()).toEqual(['点击领取', '已激活']);
  const before = owned(item.diamonds);
  await tap(find('root/UIShopTap3/0/btnBuy'));
  await celebrate();
  expect([card()[0], owned(item.diamonds)]).toEqual(['已领取', before + 100]);
  await tap(find('root/UIShopTap3/0/btnBuy'));
  await sleepOver();
  // A day later the reward can be claimed again, and the remaining term has been updated while the
  // tab stayed open.
  expect([card()[0], textOf('root/UIShopTap3/0/foot/terms/time')]).toEqual(['点击领取', '有效期持续29天']);
});
