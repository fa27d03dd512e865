/*
 * Plays card-game events through a test player's requests, checking what boards of rewards and
 * capsule machines give, refuse and charge. Facts such as a level, a stage or a payment are
 * written straight into the world with `world.act`, then rewards are claimed by request and the
 * goods are counted. Refusals are recognised by the code in the thrown message. The tests share
 * one player, replaced before each of them, and move a simulated clock to cross midnights and
 * months.
 */
import { beforeEach, expect, test } from 'vitest';
import { item } from '../../../content/card-game/tables/ids.ts';
import { boardIds, boards, request } from '../../../src/card-game/rules/events/boards.ts';
import { boxOf, machineIds, machines } from '../../../src/card-game/rules/events/machines.ts';
import { type Step, stepsOf } from '../../../src/card-game/rules/events/steps.ts';
import { DrawCardType, DrawType } from '../../../src/card-game/tables/enums/cards.ts';
import {
  Board,
  Deed,
  type MachineBoard,
  type RewardBoard,
} from '../../../src/card-game/tables/enums/events.ts';
import type { Gained } from '../../../src/card-game/wire/records.ts';
import { users } from '../../features/user.ts';
import { TestPlayer } from '../../testing.ts';
import { items } from '../belongings.ts';
import { type Amount, count, gain } from '../goods.ts';
import { chapters } from '../map/progress.ts';
import { profiles } from '../player.ts';
import { elites } from '../refuge/elite.ts';
import { climbs } from '../refuge/tower.ts';
import { countDeed, doneIn, events } from './deeds.ts';
import { noteFundBuyer } from './fund.ts';

let one: TestPlayer;
/**
 * The casts let tests send any request name and body. The reply is typed as if it carried an
 * award, so read `award` only where the request gives one.
 */
const ask = (name: string, body: object) => one.ask(name as never, body as never) as { award: Gained[] };
/**
 * Claims a reward or buys an offer, and returns what was gained. With the default serial of 0,
 * equal requests are handled anew, which the tests of limits rely on; a repeat needs the same
 * serial other than 0.
 */
const take = (board: RewardBoard, id: number, times = 1, serial = 0) => {
  const [name, body] = request(board, id, times);
  return ask(name, { ...body, serial }).award;
};
const own = (...goods: Amount[]) => one.world.act(() => gain(one.player, goods));
/**
 * Adds to the count of a deed. A negative number takes back what a test added before.
 */
const does = (deed: Deed, times: number) => one.world.act(() => countDeed(one.player, deed, times));
const has = (id: number) => count(one.player, id);

beforeEach(() => {
  one = new TestPlayer();
  // The clock is set before the first request, so that the player signs in on the first day of a
  // month. The boards for days and months are tested from that day.
  one.world.clock.set('2027-03-01T12:00');
  ask('cs.C2S_Flush', {});
  // All events are open
  one.world.act(() => Object.assign(profiles.of(one.player), { level: 20 }));
});

const empty = (id: number) =>
  one.world.act(() => Object.assign(items.of(one.player), { [id]: { id, num: 0 } }));

/** Whether a deed can be counted here. Levels, stars, cards and draws can't. */
const isCounted = (deed?: Deed) => !deed || (deed < Deed.Level && deed !== Deed.OwnDraw);

test.each(boardIds.map((board) => [Board[board]!, board] as const))(
  '%s gives nothing for nothing, and nothing twice',
  (_, board) => {
    // Steps with other deeds are left out, as `does` couldn't bring them to their goal.
    const steps = stepsOf(board).filter(({ deed }) => isCounted(deed));
    const { opensAfter } = boards[board];
    if (opensAfter) {
      // The points rule out a lack of points as the reason for the refusal: only the other board
      // is still missing. They are taken back below, because the loop counts up from nothing.
      does(Deed.Point, 1_000_000);
      expect(() => take(board, 1)).toThrow('code 1004');
      const [door] = stepsOf(opensAfter);
      users.of(one.player).vip = 1;
      own(door!.price!);
      take(opensAfter, 1);
      does(Deed.Point, -1_000_000);
    }
    // Signing in counts as the first day
    const done = new Map([[Deed.Day, 1]]);
    // Deeds add up over the steps of a board, so `done` remembers how far each has been counted.
    for (const { id, goods, isChance, deed, needs = 0, price, limit = 1 } of steps) {
      // If a step needs 3 and 1 is done, 2 are missing: one is added and the claim must still
      // fail, then the last one is added and it must succeed.
      const missing = deed ? needs - (done.get(deed) ?? 0) : 0;
      if (missing > 0) {
        does(deed!, missing - 1);
        expect(() => take(board, id)).toThrow('code 1004');
        does(deed!, 1);
        done.set(deed!, needs);
      }
      // A limit of 0 stands for no limit here: the step is taken once, and no refusal is expected
      // afterwards.
      const times = Math.max(1, limit);
      if (price) {
        // Earlier steps may have given the goods that this one costs, so they are removed before
        // the refusal is tested. Then exactly enough for all purchases is added.
        empty(price[0]);
        expect(() => take(board, id)).toThrow('code 1002');
        own([price[0], price[1] * times]);
      }
      for (let i = 0; i < times; i++) expect(take(board, id)).toHaveLength(isChance ? 1 : goods.length);
      // Having paid the exact sum, the player must have nothing left. This can't be told if the
      // offer gives the same goods back or draws them by chance.
      if (price && !goods.some(([item]) => item === price[0]) && !isChance) expect(has(price[0])).toBe(0);
      // The price is added once more, so that the next refusal comes from the limit and not from
      // empty pockets. Offers with a price and free rewards are refused with different codes.
      if (price) own(price);
      if (limit > 0) expect(() => take(board, id)).toThrow(price ? 'code 1005' : 'code 1013');
    }
  },
);

test('no offer is paid with the goods that it gives', () => {
  // Offers by chance are left out. A step without a price never matches, since no id equals
  // undefined.
  const odd = boardIds.flatMap((board) =>
    stepsOf(board)
      .filter(({ goods, price, isChance }) => !isChance && goods.some(([id]) => id === price?.[0]))
      .map(({ id }) => `${Board[board]} ${id}`),
  );
  expect(odd).toEqual([]);
});

test('a repeated request gets the same reply and pays once', () => {
  own([item.diamond, 100]);
  // Both requests carry serial 7. The offer costs 30 diamonds, so 70 of the 100 remain; paying
  // twice would leave 40.
  const first = take(Board.MonthShop, 2, 1, 7);
  expect(take(Board.MonthShop, 2, 1, 7)).toEqual(first);
  expect(has(item.diamond)).toBe(70);
  expect(has(item.friedEgg)).toBe(3);
});

test('a repeated request is counted once', () => {
  // Both draws send the same serial, so the deed must stand at 10 and not at 20.
  const draw = { drawtype: DrawType.card, gachaid: DrawCardType.Normal, drawid: 1, count: 10, serial: 5 };
  ask('cultivate.C2S_DrawCard', draw);
  ask('cultivate.C2S_DrawCard', draw);
  expect(doneIn(one.player, Deed.CardDraw, 'day')).toBe(10);
  expect(has(item.drawTicket)).toBe(10);
});

test("skins that the player has can't be bought again", () => {
  const [{ id, goods, price }] = stepsOf(Board.SeasonTheme) as [Step];
  // The player gets the skin and also the full price, so only owning the skin can cause the
  // refusal. The price must be untouched afterwards.
  own([goods[0]![0], 1], price!);
  expect(() => take(Board.SeasonTheme, id)).toThrow('code 1016');
  expect(has(price![0])).toBe(price![1]);
});

test('an unlocked gift is for sale for a day', () => {
  const [first, second] = stepsOf(Board.LimitGifts).filter(({ deed }) => deed === Deed.MapStage) as [
    Step,
    Step,
  ];
  own([item.diamond, 1000]);
  // The stage that the second gift needs must unlock the first one too, so the first may not need
  // a later stage.
  one.world.act(() => reachStage(second.needs!));
  one.ask('C2S_KeepAlive', {});
  // The first gift is bought one second before the day ends. One second later, 86,400 seconds have
  // passed and the second is refused, so only the first price is missing from the 1000 diamonds.
  one.world.clock.skip(86_399);
  take(Board.LimitGifts, first.id);
  one.world.clock.skip(1);
  expect(() => take(Board.LimitGifts, second.id)).toThrow('code 1024');
  expect(has(item.diamond)).toBe(1000 - first.price![1]);
});

test('refuses invalid counts', () => {
  own([item.coin, 1_000_000]);
  // Zero, a negative number, a fraction and a number that is too high must all be refused, with
  // whatever code. The coins expected below are the million plus 20,000 that the player had
  // before.
  for (const times of [0, -1, 0.5, 6]) expect(() => take(Board.MonthShop, 3, times)).toThrow('code');
  expect(has(item.coin)).toBe(1_020_000);
});

test('boards reset at midnight and at the end of a month for players who are online', () => {
  take(Board.MonthSign, 1);
  // The second day can't be claimed on the first. After midnight it can, and the daily task is
  // open again.
  expect(() => take(Board.MonthSign, 2)).toThrow('code 1004');
  take(Board.DailyTasks, 1);
  one.world.clock.set('2027-03-02T00:01');
  one.ask('C2S_KeepAlive', {});
  const told = one.heard.find(({ name }) => String(name) === 'gmact.S2C_EventBoards');
  expect(told).toBeDefined();
  take(Board.MonthSign, 2);
  take(Board.DailyTasks, 1);
  // In the new month the board begins with its first day again, though two days were claimed in
  // March.
  one.world.clock.set('2027-04-01T08:00');
  ask('cs.C2S_Flush', {});
  take(Board.MonthSign, 1);
  expect(() => take(Board.MonthSign, 2)).toThrow('code 1004');
  // The rewards of all days since the account was created
  take(Board.SevenLogin, 3);
});

test.each(machineIds.map((id) => [Board[id]!, id] as const))(
  'a box of %s holds what it shows, and is followed by a new one',
  (_, id) => {
    const { id: awardid, capsules, ticket, cost, free } = boxOf(id);
    const drawn = new Map<number, number>();
    // Sums up what was drawn by goods, because several capsules may hold the same ones.
    const draw = (times: number) => {
      for (const { value, size } of ask(machines[id].ask, { count: times, awardid }).award)
        drawn.set(value, (drawn.get(value) ?? 0) + size);
    };
    draw(1);
    // Without tickets and diamonds the next draw must fail, so the first one has to use up any
    // free draw of the day.
    empty(ticket);
    empty(item.diamond);
    expect(() => draw(1)).toThrow('code 1002');
    own([ticket, cost * (capsules.length - free)], [item.diamond, 10_000]);
    // One capsule is out already, so the loop draws the rest. The day changes at 10, 20 and so on,
    // which makes exactly ten draws a day, counting the first.
    for (let i = 1; i < capsules.length; i++) {
      // Some machines have a daily limit
      if (i % 10 === 0) one.world.clock.skip(86_400);
      draw(1);
    }
    // The box is summed up in the same way, so the comparison doesn't depend on the order of the
    // capsules.
    const all = new Map<number, number>();
    for (const [item, count] of capsules) all.set(item, (all.get(item) ?? 0) + count);
    expect(drawn).toEqual(all);
    own([ticket, 10 * cost]);
    // A new day clears the daily count. The ten draws can then only come from a new box, since the
    // old one is empty.
    one.world.clock.skip(86_400);
    draw(10);
  },
);

const draw = (machine: MachineBoard, times: number) =>
  ask(machines[machine].ask, { count: times, awardid: boxOf(machine).id });

test('a new month resets the rewards for draws and their count', () => {
  own([item.redEquipTicket, 100]);
  draw(Board.RedEquip, 10);
  take(Board.RedEquipTimes, 10);
  one.world.clock.set('2027-04-01T08:00');
  expect(() => take(Board.RedEquipTimes, 10)).toThrow('code 1004');
  // A draw from another machine mustn't count for this board. With nine of its own draws the
  // reward is still refused, and the tenth unlocks it.
  draw(Board.Pet, 1);
  draw(Board.RedEquip, 9);
  expect(() => take(Board.RedEquipTimes, 10)).toThrow('code 1004');
  draw(Board.RedEquip, 1);
  take(Board.RedEquipTimes, 10);
});

test('boards that reset reward no lasting facts', () => {
  // Deeds from `Deed.Level` on aren't counted per period but read from what the player has
  // reached. A free reward for one could be claimed again in each new period, so these boards may
  // ask for such deeds only along with a price.
  const odd = boardIds
    .filter((board) => boards[board].period !== 'ever')
    .flatMap((board) =>
      stepsOf(board)
        .filter(({ deed = 0, price }) => deed >= Deed.Level && !price)
        .map(({ id }) => `${Board[board]} ${id}`),
    );
  expect(odd).toEqual([]);
});

test('the first draws of a lottery cost diamonds, later ones tickets, and a new box starts again', () => {
  // The diamonds pay for 20 draws at 30 each.
  own([item.diamond, 30 * 20], [item.lotteryTicket, 100]);
  // Returns the diamonds and tickets that the draws cost. Diamonds won are added back: whoever
  // pays 300 and wins 50 has 250 less, but the cost is 300.
  const cost = (times: number) => {
    const before = [has(item.diamond), has(item.lotteryTicket)];
    // Diamonds may be among the prizes
    const won = draw(Board.Lottery, times)
      .award.filter(({ value }) => value === item.diamond)
      .reduce((sum, { size }) => sum + size, 0);
    return [before[0]! - has(item.diamond) + won, before[1]! - has(item.lotteryTicket)];
  };
  // The draws run from left to right and each builds on those before it: the first is free, the
  // next costs 30 and ten more cost 300.
  expect([cost(1), cost(1), cost(10)]).toEqual([
    [0, 0],
    [30, 0],
    [300, 0],
  ]);
  // Eleven draws cost diamonds so far: ten more would exceed the limit, one doesn't
  expect([cost(10), cost(1)]).toEqual([
    [0, 10],
    [30, 0],
  ]);
});

test('the capsule machine takes coins ten times a day', () => {
  own([item.coin, 1_000_000]);
  // After nine draws, two more would make eleven, so the request is refused as a whole. It uses
  // nothing up, which is why a single draw still works.
  draw(Board.Gashapon, 9);
  expect(() => draw(Board.Gashapon, 2)).toThrow('code 1005');
  draw(Board.Gashapon, 1);
  expect(() => draw(Board.Gashapon, 1)).toThrow('code 1005');
  one.world.clock.skip(86_400);
  draw(Board.Gashapon, 10);
});

test('the gifts of the first week count all days since the account was created', () => {
  // The account is made as old as the test, so today is its first day. Four days later is the
  // fifth, and the sixth gift is still closed.
  users.of(one.player).create_time = one.world.clock.now();
  take(Board.SevenLogin, 1);
  expect(() => take(Board.SevenLogin, 2)).toThrow('code 1004');
  one.world.clock.skip(4 * 86_400);
  take(Board.SevenLogin, 5);
  expect(() => take(Board.SevenLogin, 6)).toThrow('code 1004');
});

test('once enough players have bought the fund, everybody is rewarded', () => {
  // The last step stands for the whole board. The first refusal also shows that the computer
  // players alone don't reach its goal yet.
  const { id, needs } = stepsOf(Board.FundForAll).at(-1)!;
  expect(() => take(Board.FundForAll, id)).toThrow('code 1004');
  one.world.act(() => {
    for (let i = 0; i < needs!; i++) noteFundBuyer(one.world);
  });
  take(Board.FundForAll, id);
});

test('a stage, an overtime stage, a floor, a level and a payment each unlock their gifts', () => {
  const gifts = stepsOf(Board.LimitGifts);
  // Lets time pass and sends a request, so that the server notices what has changed. Then it lists
  // the gifts that have been given an end of sale.
  const open = () => {
    one.world.clock.skip(2);
    ask('C2S_KeepAlive', {});
    return gifts.filter(({ id }) => events.of(one.player).ends?.[id]).map(({ id }) => id);
  };
  const by = (deed: Deed) => gifts.filter((gift) => gift.deed === deed).map(({ id }) => id);
  const reach: [Deed, () => void][] = [
    [Deed.MapStage, () => reachStage(999)],
    [Deed.EliteStage, () => Object.assign(elites.of(one.player), { last_sid: 999 })],
    [Deed.TowerStage, () => Object.assign(climbs.of(one.player).towers, { 1: { lastsid: 1999, boxes: [] } })],
    [Deed.Level, () => Object.assign(profiles.of(one.player), { level: 60 })],
    [Deed.Payment, () => countDeed(one.player, Deed.Payment, 6)],
  ];
  // The level of 20 from the set-up could open gifts for levels too early.
  one.world.act(() => Object.assign(profiles.of(one.player), { level: 1 }));
  expect(open()).toEqual([]);
  const opened: number[] = [];
  for (const [deed, go] of reach) {
    // Without this check, a deed that no gift uses would pass unnoticed.
    expect(by(deed)).not.toEqual([]);
    one.world.act(go);
    opened.push(...by(deed));
    // Gifts opened earlier stay in the list, so each deed must add its own gifts and no others.
    // Both sides are sorted the same way, so order doesn't matter.
    expect(open().sort()).toEqual(opened.toSorted());
  }
});

/**
 * Writes the chapter's record directly instead of winning fights. Call it inside `world.act`, as
 * it changes the player's data.
 */
function reachStage(maxsid: number): void {
  const chapter = { chid: 9, star: 0, maxsid, reward: 0 };
  Object.assign(chapters.of(one.player), { 1009: { type: 1, chapter, stage: [] } });
}

test('a reward that was paid for is given at any level, others from the level of their page on', () => {
  one.world.act(() => Object.assign(profiles.of(one.player), { level: 1 }));
  // Enough is spent for the first reward before the level is tested. The daily task can be claimed
  // at level 20 without any preparation, so its refusal here is due to the level.
  does(Deed.PayTickets, 1000);
  take(Board.FirstSpent, 1);
  expect(() => take(Board.DailyTasks, 1)).toThrow('code 1004');
});
