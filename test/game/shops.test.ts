/*
 * Drives the client's shops, card draws and monthly cards through a HomeGame that is started anew
 * before each test. A test calls the client's data objects or changes the server's world, then
 * waits with `game.until` until the client's state has caught up. Pop-ups are recorded in `opened`
 * rather than shown, so the tests can tell which screen a reply leads to and with which arguments.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { diamonds, item, things } from '../../content/tables/ids.ts';
import { cards } from '../../server/features/month-cards.ts';
import { ResTablesConfig } from '../../src/config/res-tables-config.ts';
import { APP } from '../../src/core/app.ts';
import { GachaType, PrivilegeSubType } from '../../src/core/enums/game.ts';
import { pass } from '../../src/engine/testing.ts';
import { HomeGame } from './home-game.ts';

const GEMS = 1;
const PARTNERS = 3;

let game: HomeGame;
/** Arguments of all screens that were opened as pop-ups. */
let opened: unknown[][];

beforeEach(async () => {
  vi.restoreAllMocks();
  game = await HomeGame.start();
  opened = [];
  // Installed after the start, so pop-ups of the sign-in itself aren't recorded. The spy reads
  // `opened` at each call, which lets a test assign a new array to forget earlier pop-ups.
  vi.spyOn(APP.BIZ, 'Additive').mockImplementation((...args) => {
    opened.push(args);
    return null;
  });
});

const pool = (id: number) => ResTablesConfig.Ins.getTableByName('TableDrawCard')[id]!;

test('a sign-in loads all shops, and each reply replaces one', async () => {
  const { Shops } = APP.DATA;
  await game.until(() => Shops.GetShopByType(1001));
  expect(Shops.CheckRed()).toBe(true);
  const before = Shops.GetShopByType(1);
  // `toBe` compares identity: when the callback runs, the shop must already be another object, not
  // the old one with new contents.
  const sync = vi.fn(() => expect(Shops.GetShopByType(1)).not.toBe(before));
  Shops.SyncShopInfo(1, sync);
  await game.until(() => sync.mock.calls.length);
  APP.DATA.Clear();
  expect([Shops.GetShopByType(1), Shops.CheckRed()]).toEqual([undefined, false]);
});

test('draws cost tickets, and the pool is updated when the cards show', async () => {
  const { DrawCard, ItemBag } = APP.DATA;
  // Resolves when the draw's callback has run. The pop-up must have opened by then, or the result
  // is undefined.
  const draw = async (id: number, type: GachaType) => {
    opened = [];
    const again = vi.fn();
    DrawCard.Gacha(pool(id), type, again);
    await game.until(() => again.mock.calls.length);
    return opened[0]!;
  };
  expect(DrawCard.cardPoolData[GEMS]).toMatchObject({ fAdNum: 1, num: [{ v: 10 }] });
  await draw(GEMS, GachaType.AdFree);
  // The one free draw is used up, and `v` falls from 10 to 9.
  expect(DrawCard.cardPoolData[GEMS]).toMatchObject({ fAdNum: 0, num: [{ v: 9 }] });

  game.give(things(item.gemTicket, 10), things(item.partnerTicket, 1));
  await game.until(() => ItemBag.GetCount(item.gemTicket) === 10);
  expect((await draw(GEMS, GachaType.Ten))[0]).toBe('BIZGetItemNew');
  expect(ItemBag.GetCount(item.gemTicket)).toBe(0);

  // Without a ticket, the screen offers to buy one and draws nothing.
  game.give(diamonds(50));
  opened = [];
  // Empties the array in place, because the game keeps adding to this same one.
  game.sent.length = 0;
  DrawCard.Gacha(pool(GEMS), GachaType.One);
  await game.until(() => opened.length);
  expect(opened[0]!.slice(0, 2)).toEqual(['BIZConfirmBuy', 2]);
  DrawCard.Gacha(pool(GEMS), GachaType.One, null, false);
  DrawCard.Gacha(pool(GEMS), 3 as GachaType);
  // None of the three calls may send C2S_CardLuckDraw.
  expect(game.sent.map(({ name }) => name)).toEqual(['C2S_GetShopInfo']);
});

test("drawn partners have their own screen, and a refused draw doesn't run its callback", async () => {
  game.give([15, item.experience, 100_000], things(item.partnerTicket, 1));
  await game.until(() => APP.DATA.Role.level >= 20 && APP.DATA.ItemBag.GetCount(item.partnerTicket) === 1);
  const again = vi.fn();
  game.refusing.set('C2S_CardLuckDraw', 1005);
  APP.DATA.DrawCard.Gacha(pool(PARTNERS), GachaType.One, again);
  await game.until(() => game.sent.at(-1)?.name === 'C2S_CardLuckDraw');
  // Before the refusal has arrived, another tap counts as a double tap.
  await pass(0.1);
  // Lets the server handle the second draw. It needs the only ticket, so the refused draw must not
  // have used it up.
  game.refusing.clear();
  opened = [];
  const second = vi.fn();
  APP.DATA.DrawCard.Gacha(pool(PARTNERS), GachaType.One, second);
  await game.until(() => second.mock.calls.length);
  expect(opened.at(-1)).toMatchObject(['BIZGachaGetNewItem', [{}], { id: PARTNERS }, GachaType.One, 2]);
  expect(again).not.toHaveBeenCalled();
});

test('a draw whose reply was lost is shown when the link is back', async () => {
  game.give(things(item.gemTicket, 10));
  await game.until(() => APP.DATA.ItemBag.GetCount(item.gemTicket) === 10);
  // The server still handles the draw, but its reply doesn't arrive.
  game.losesReplies = true;
  APP.DATA.DrawCard.Gacha(pool(GEMS), GachaType.Ten);
  await game.until(() => game.sent.at(-1)?.name === 'C2S_CardLuckDraw');
  await pass(0.1);
  game.loseLink();
  // Must come before the new connection, whose replies have to arrive.
  game.losesReplies = false;
  opened = [];
  game.connect();
  await game.until(() => opened.length);
  const [name, gems] = opened[0] as [string, { id: number; num: number }[]];
  // Adds up `num` because one entry can stand for several equal gems: entries of 3, 3 and 4 also
  // make 10.
  expect([name, gems.reduce((sum, { num }) => sum + num, 0)]).toEqual(['BIZGetItemNew', 10]);
});

test('a monthly card is active from its purchase to its end', async () => {
  const { Operation } = APP.DATA;
  const now = game.world.clock.now();
  const card = { recharge_id: 2, expired_time: now + 60, awarded: false, nextreward_time: 0, state: 1 };
  game.world.act(() => {
    cards.of(game.player)[2] = { ...card, awarded_times: 0 };
  });
  await game.until(() => Operation.CheckPrivilege(PrivilegeSubType.NoAd));
  game.world.act(() => {
    // Ends the card by deleting its record; the clock doesn't reach `expired_time`.
    delete cards.of(game.player)[2];
  });
  await game.until(() => !Operation.CheckPrivilege(PrivilegeSubType.NoAd));
});
