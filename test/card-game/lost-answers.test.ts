/*
 * Loses replies between server and client and checks that nothing is paid or used twice and that
 * no award goes missing. The usual course is to set game.losesReplies, act, wait until the
 * server's own count shows that the request was carried out, and then drop and renew the link. The
 * server's truth comes from count, while callbacks show what the client has learnt. Repeating a
 * request is harmless only as long as the server remembers its reply, and one test goes beyond
 * that limit.
 */
import { expect, test, vi } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { countDeed } from '../../server/card-game/events/deeds.ts';
import { count, gain } from '../../server/card-game/goods.ts';
import { handleRequest } from '../../server/game/answers.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { leave } from '../../src/card-game/ground/main-layer.ts';
import { ItemMinorType } from '../../src/card-game/tables/enums/cards.ts';
import { Board } from '../../src/card-game/tables/enums/events.ts';
import { ItemConfig } from '../../src/card-game/tables/goods.ts';
import { ShopItemConfig } from '../../src/card-game/tables/shops.ts';
import { encode, REMEMBERED_REPLIES, REQUESTS_AT_ONCE } from '../../src/card-game/wire/messages.ts';
import { pass } from '../../src/engine/testing.ts';
import { textOf } from '../game/on-screen.ts';
import { CardGame, openCards } from './card-game.ts';

/** The first two cost 50 diamonds each. */
const STAMINA = ShopItemConfig.Get(1001)!;
/**
 * Any item that restores stamina will do, so the first in the table is taken.
 */
const DRINK = ItemConfig.rows().find(({ MinorType }) => MinorType === ItemMinorType.StaminaRecover)!.ID;

test('after a reply to a purchase is lost, the awards still show, and it is paid once', async () => {
  const game = await CardGame.start();
  const left = () => count(game.player, item.diamond);
  game.world.act(() => gain(game.player, [[item.diamond, 1000]]));
  // Waits until the client knows about its diamonds before it tries to spend them.
  await game.until(() => APP.DATA.ItemBag.GetCount(item.diamond) === 1000);
  let shown = 0;
  const buy = () => APP.DATA.CardShops.BuyItem(STAMINA, 1, () => shown++);

  game.losesReplies = true;
  buy();
  // The server has taken 50 of the 1000 diamonds, but the reply that says so is lost.
  await game.until(() => left() === 950);
  // Replies have to pass again before the link returns, or the repeated one would be lost as well.
  game.losesReplies = false;
  game.loseLink();
  game.connect();
  // Nothing has changed on the screen, so the player taps again
  buy();
  await game.until(() => shown > 0);
  // The second tap has not bought anything more: its awards are those of the first purchase, and
  // 950 diamonds remain.
  expect(left()).toBe(950);
  // With the lost purchase settled, this is a new one and costs another 50, which leaves 900.
  buy();
  await game.until(() => shown > 1);
  expect(left()).toBe(900);
});

test('a lost purchase is paid once, and all rewards claimed after it show, whatever the screen loads meanwhile', async () => {
  const game = await CardGame.start({ level: 40 });
  const { CardShops, EventBoards, ItemBag } = APP.DATA;
  const boards = [Board.DailyTasks, Board.WeekTasks] as const;
  const ready = () =>
    boards.flatMap((board) => EventBoards.steps(board)).filter(({ state }) => state === 'ready');
  game.world.act(() => {
    gain(game.player, [[item.diamond, 1000]]);
    // Counts every deed up by 100 to make many steps ready. Steps without a deed are passed over.
    for (const { deed } of boards.flatMap((board) => EventBoards.steps(board)))
      if (deed) countDeed(game.player, deed, 100);
  });
  // More steps than REQUESTS_AT_ONCE have to be ready, so that the claims reach beyond that limit.
  await game.until(() => ready().length > REQUESTS_AT_ONCE && ItemBag.GetCount(item.diamond) === 1000);
  // Counted now, because claimed steps are no longer ready.
  const all = ready().length;
  // It loads data whenever the link is back
  APP.BIZ.Active('BIZTeamArenaMain');
  await pass(1);
  const [bought, taken] = [vi.fn(), vi.fn()];
  const told = vi.spyOn(APP.Tips, 'Show_AutoClose');

  game.losesReplies = true;
  // The purchase goes first and the claims follow while its reply is still missing, so all of them
  // depend on the link being renewed.
  CardShops.BuyItem(STAMINA, 1, bought);
  EventBoards.TakeAll(boards, taken);
  await pass(0.5);
  game.losesReplies = false;
  game.loseLink();
  game.connect();
  await game.until(() => bought.mock.calls.length && taken.mock.calls.length);
  await pass(1);
  expect(CardShops.countOf(STAMINA)).toBe(1);
  // Every step that was ready has to appear among the rewards, and the player must not have been
  // shown any tip about the trouble.
  expect([taken.mock.calls[0]![0].length >= all, told.mock.calls]).toEqual([true, []]);
  told.mockRestore();
});

test('an item is used once, whichever way the reply is lost', async () => {
  const game = await CardGame.start();
  const left = () => count(game.player, DRINK);
  game.world.act(() => gain(game.player, [[DRINK, 3]]));
  // Compares with the server's count and not with 3, as the player may have owned some before.
  await game.until(() => APP.DATA.ItemBag.GetCount(DRINK) === left());
  const before = left();
  let drunk = 0;
  const drink = () => APP.Helper.BagHelper.SendUseNormalItem(DRINK, 1, () => drunk++);

  game.losesReplies = true;
  drink();
  await game.until(() => left() === before - 1);
  game.losesReplies = false;
  game.loseLink();
  game.connect();
  // The second attempt comes right after the link is back. It must end in the callback without
  // using another item.
  drink();
  await game.until(() => drunk > 0);
  expect(left()).toBe(before - 1);
});

test('a purchase with a lost reply is not repeated after a long absence', async () => {
  const game = await CardGame.start();
  game.world.act(() => gain(game.player, [[item.diamond, 1000]]));
  await game.until(() => APP.DATA.ItemBag.GetCount(item.diamond) === 1000);
  let isEnded = false;
  game.losesReplies = true;
  APP.DATA.CardShops.BuyItem(STAMINA, 1);
  await game.until(() => count(game.player, item.diamond) === 950);
  game.losesReplies = false;
  game.loseLink();
  // The server keeps only the last replies
  for (let serial = 1; serial <= REMEMBERED_REPLIES; serial++)
    handleRequest(game.player, 'cs.C2S_ClientSetData' as never, encode({ data: '', serial }));
  // The loop above has pushed the purchase out of the replies that the server remembers, so the
  // client can no longer learn how it ended.
  await pass(600);
  // Set before connecting, to catch the refresh that brings the screen up to date with the server.
  const refresh = vi.spyOn(APP.BIZ.Focus!, 'Refresh');
  game.connect();
  await game.until(() => APP.GUI.Search('UITips'));
  expect(textOf('UITips/Content/BG/MSGContent')).toContain('未必算数');
  expect(refresh).toHaveBeenCalled();
  // Leaves time for a late repetition, which would bring the diamonds down to 900.
  await pass(60);
  expect(count(game.player, item.diamond)).toBe(950);
  // The shop still works afterwards
  APP.DATA.CardShops.BuyItem(STAMINA, 1, () => {
    isEnded = true;
  });
  await game.until(() => isEnded);
  expect(count(game.player, item.diamond)).toBe(900);
});

test('a reply that arrives after leaving the card game is ignored', async () => {
  const game = await CardGame.start();
  const done = vi.fn();
  const buy = () => APP.DATA.CardShops.BuyItem(STAMINA, 1, done);
  game.world.act(() => gain(game.player, [[item.diamond, 1000]]));
  await game.until(() => APP.DATA.ItemBag.GetCount(item.diamond) === 1000);
  // Long enough for leave() to run while the reply is still on its way.
  game.delay = 0.3;
  buy();
  leave();
  await pass(1);
  // The server has done its part and taken 50 diamonds, but the callback belongs to a game that
  // has ended and must stay silent.
  expect([count(game.player, item.diamond), done.mock.calls]).toEqual([950, []]);
  await openCards(game);
  buy();
  // The same callback runs for a purchase in the game that was opened again.
  await game.until(() => done.mock.calls.length);
});

test.each(['BIZCampFire', 'BIZAuction', 'BIZAbysm', 'BIZTeamArenaMain', 'BIZMapBattleSelect'])(
  '%s opens again after replies without their fields',
  async (screen) => {
    const game = await CardGame.start({ past: 'grown' });
    // Taken before the spy replaces it. The mock calls this original, as calling game.send would
    // lead back into the mock.
    const { send } = game;
    const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
    // Messages with a dot in their name lose all their fields, and the others pass unchanged.
    const empty = vi
      .spyOn(game, 'send')
      .mockImplementation((name, body) => send.call(game, name, name.includes('.') ? encode({}) : body));
    const open = async (name: string) => {
      APP.BIZ.Active(name);
      await pass(1);
    };
    await open(screen);
    await open('BIZCardGame');
    // Shows that the empty replies really caused trouble. Otherwise the clean second opening would
    // prove nothing.
    expect(errors.mock.calls.length).toBeGreaterThan(0);
    empty.mockRestore();
    // Forgets the errors of the first opening, so that the last check counts only those of the
    // second.
    errors.mockClear();
    await open(screen);
    expect(errors.mock.calls).toEqual([]);
    errors.mockRestore();
  },
);
