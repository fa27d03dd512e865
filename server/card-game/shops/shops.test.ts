/*
 * Plays through purchases with the requests a client sends and checks balances, goods and refusal
 * codes. Each test sets up its own guest, gives it currency directly and moves the world's clock
 * where a limit depends on days. Exact balances matter here, because they show both what a
 * purchase cost and that a refused one took nothing.
 */
import { expect, test } from 'vitest';
import { item } from '../../../content/card-game/tables/ids.ts';
import { TICKETS_FOR_MONEY } from '../../../src/card-game/rules/money.ts';
import { ItemIDEnum } from '../../../src/card-game/tables/enums/items.ts';
import type { BodyOf, NamedRequest, ReplyTo } from '../../../src/card-game/wire/messages.ts';
import { users } from '../../features/user.ts';
import { findOrCreateAccount } from '../../login/accounts.ts';
import { areas } from '../../login/areas.ts';
import { newOrder, payOrder } from '../../login/orders.ts';
import { TestPlayer } from '../../testing.ts';
import { DAY } from '../../world/clock.ts';
import { skins } from '../belongings.ts';
import { type Amount, count, gain } from '../goods.ts';
import { outings } from '../modes/coop.ts';

class Guest extends TestPlayer {
  /**
   * Only the types differ from `ask`: the reply's type follows from the name of the request.
   */
  named<Name extends NamedRequest>(name: Name, body: BodyOf<Name>): BodyOf<ReplyTo<Name>> {
    return this.ask(name as never, body as never) as BodyOf<ReplyTo<Name>>;
  }

  own(...goods: Amount[]): void {
    this.world.act(() => gain(this.player, goods));
  }

  /**
   * An arrow function in a field keeps its `this`, so that `guest.has` can be passed to `map` in
   * the test of orders.
   */
  has = (id: number) => count(this.player, id);
}

const STAMINA = 1001;

test('goods have a daily limit and rising prices', () => {
  const guest = new Guest();
  const buy = (times: number) =>
    guest.named('useract.C2S_ShopBuyItems', { productid: STAMINA, count: times });
  // Refused for lack of diamonds. The attempt doesn't use up the daily limit, as the five
  // purchases that follow all succeed.
  expect(() => buy(1)).toThrow('code 1002');
  guest.own([item.diamond, 1000]);
  buy(2);
  buy(3);
  // 50 + 50, then 80 + 80 + 120
  expect(guest.has(item.diamond)).toBe(1000 - 380);
  expect(() => buy(1)).toThrow('code 1005');
  expect(() => buy(-1)).toThrow('code 1003');
  guest.world.clock.skip(DAY);
  buy(1);
  // The next day starts at the lowest price again: 380 + 50 = 430.
  expect(guest.has(item.diamond)).toBe(1000 - 430);
});

test('the pass of an outing also gives the rewards of earlier levels, once', () => {
  const guest = new Guest();
  const [id, pass] = [8, { level: 0, id: 0, allget: true }];
  guest.own([ItemIDEnum.Ticket, 60]);
  guest.named('coopinvitation.C2S_GetCoopInvitationInfo', {});
  guest.world.act(() => outings.of(guest.player).claimed.push(1, 2));
  const claim = () => guest.named('coopinvitation.C2S_GetCoopInvitationBattlePassAward', pass).awards;
  const free = claim();
  expect(claim).toThrow('code 1004');
  guest.named('recharge.C2S_TicketBuyItem', { itemid: id });
  expect(guest.has(ItemIDEnum.Ticket)).toBe(30);
  // The pass brings the reward of the earlier level again, although the free claim was already
  // made.
  expect(claim()[0]).toEqual(free[0]);
  expect(claim).toThrow('code 1004');
  expect(() => guest.named('recharge.C2S_TicketBuyItem', { itemid: id })).toThrow('code 1017');
  // The refused second purchase leaves the balance as it was after the first: 60 - 30 = 30.
  expect(guest.has(ItemIDEnum.Ticket)).toBe(30);
});

test('packages of a series are sold one after the other', () => {
  const guest = new Guest();
  guest.own([item.diamond, 1000]);
  const buy = (id: number) => guest.named('recharge.C2S_BuyPackage', { id, isdays: true, count: 1 });
  expect(() => buy(102)).toThrow('code 1004');
  buy(101);
  expect(buy(102).award.length).toBeGreaterThan(0);
  // One purchase sells out package 101. That is also what opened 102 above.
  expect(() => buy(101)).toThrow('code 1005');
  expect(guest.has(item.diamond)).toBe(1000 - 60 - 120);
  // Weekly packages are sold again on Mondays
  buy(201);
  // Seven days pass exactly one Monday midnight, whichever weekday the test starts on.
  guest.world.clock.skip(7 * DAY);
  buy(201);
  expect(() => buy(201)).toThrow('code 1005');
});

test('a skin can be bought once, and a second one as a present turns into other goods', () => {
  const giver = new Guest();
  const taker = new Guest(giver.world, 2);
  giver.own([item.diamond, 5000], [item.payTicket, 500]);
  // Makes the server send its messages, from which the offer is read, so the test needs no fixed
  // skin id.
  giver.named('cs.C2S_Flush', {});
  const [offer] = giver.heard
    .filter(({ name }) => String(name) === 'cultivate.S2C_SkinShop')
    .map(({ body }) => (body.skin_shop as { id: number; giveval: number }[])[0]!);
  giver.named('cultivate.C2S_BuySkin', { id: offer!.id, pos: 2 });
  expect(skins.of(giver.player).buyskins).toEqual([offer!.id]);
  expect(() => giver.named('cultivate.C2S_BuySkin', { id: offer!.id, pos: 1 })).toThrow('code 1016');
  // With `pos` 2 the skin was paid for in the other currency, so no diamonds are gone.
  expect(giver.has(item.diamond)).toBe(5000);

  const send = () => giver.named('cultivate.C2S_GiveSkin', { id: offer!.id, uid: 2, content: '早' });
  send();
  send();
  expect(giver.has(item.diamond)).toBe(5000 - 2 * offer!.giveval);
  taker.named('cultivate.C2S_ReceiveSkin', { mailid: 1 });
  expect(() => taker.named('cultivate.C2S_ReceiveSkin', { mailid: 1 })).toThrow('code 1011');
  taker.named('cultivate.C2S_ReceiveSkin', { mailid: 2 });
  expect(skins.of(taker.player).buyskins).toEqual([offer!.id]);
  // The taker started without diamonds, so these can only come from the second copy of the skin.
  expect(taker.has(item.diamond)).toBeGreaterThan(0);
});

test('each order for the card game gives its tickets once, and nothing in the live game', () => {
  const guest = new Guest();
  const { world, player } = guest;
  const [area] = areas;
  // The order names a player on a server, so an account with that role has to exist first.
  world.act(() => {
    findOrCreateAccount(world, 'guest').roles.push({ server: area!.ServerId, player: player.id });
  });
  const login = { world, gamePort: 0 };
  const asking = (values: Record<string, string | number>) => (key: string) => String(values[key] ?? '');
  const order = (itemId: number) =>
    world.act(() =>
      newOrder(login, asking({ serverId: area!.Id, uId: player.id, itemId, task_id: TICKETS_FOR_MONEY })),
    );
  const { orderId } = order(200);
  const pay = () => world.act(() => payOrder(login, asking({ orderId })));
  // Forgets earlier messages, so that the check below covers just those caused by the payment.
  guest.heard = [];
  pay();
  expect(pay).toThrow('code 17');
  expect(guest.has(item.payTicket)).toBe(30);
  expect(guest.heard.map(({ name }) => name)).not.toContain('S2C_OpObject');
  // Paying 30 yuan leads to the second rank. Each rank has a present
  const take = (gift_id: number) => guest.named('cs.C2S_GetVipGift', { gift_id });
  expect(users.of(player)).toMatchObject({ vip: 2, vipExp: 30 });
  expect([take(1), take(2)].every(({ award }) => award.length > 0)).toBe(true);
  expect(() => take(2)).toThrow('code 1013');
  expect(() => take(3)).toThrow('code 1004');
  // Privileges of the live game can't be bought for the card game
  expect(() => order(1011)).toThrow('code 1003');

  const exchange = () => guest.named('recharge.C2S_TicketBuyItem', { itemid: 1 });
  exchange();
  exchange();
  // Each exchange turns 6 tickets into 90 diamonds: 30 - 2 * 6 = 18 and 2 * 90 = 180.
  expect([item.payTicket, item.diamond].map(guest.has)).toEqual([18, 180]);
});

test('a week fund gives one reward a day for seven days, and can be bought again', () => {
  const guest = new Guest();
  guest.own([item.diamond, 300]);
  const take = (day: number) => guest.named('recharge.C2S_OneWeekFundDrawReward', { day });
  expect(() => take(1)).toThrow('code 1004');
  guest.named('recharge.C2S_OneWeekFundBuy', {});
  for (let day = 1; day <= 7; day++) {
    take(day);
    // For days 1 to 6 the reward counts as taken, code 1013. The seventh closes the fund, so a
    // repeat is refused as not yet due, code 1004.
    expect(() => take(day)).toThrow(/code 10(13|04)/);
    guest.world.clock.skip(DAY);
    // Skipping the clock isn't enough: the fund counts a day only when the passing of time is
    // handled for the player.
    guest.ask('C2S_KeepAlive', {});
  }
  // The price used up all 300 diamonds, so what remains is the seven rewards of 80.
  expect(guest.has(item.diamond)).toBe(7 * 80);
});
