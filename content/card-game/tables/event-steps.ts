/*
 * Builds a single table with the steps of all event boards, whether a step rewards a deed, sells
 * goods or does both. Each step passes through `row`, which splits its goods into columns and adds
 * the fields that differ between boards. `rewardsFor` and `goodsFor` call it for plain lists and
 * number the steps by position, and `tickets` is a ready list of two offers for `goodsFor`. Boards
 * with computed prices, random prizes or ids of their own call `row` directly. The lists above
 * `eventStepRows` must be defined before it, as the whole table is computed when the module loads.
 */
import { Board, Deed } from '../../../src/card-game/tables/enums/events.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { range, vipPrice } from './growth.ts';
import { chipOf, cloneOf, frame, type Goods, item, skinOf, splitGoods } from './ids.ts';

// Steps of the events' boards: rewards for deeds, and goods for a price. When their limits start again:
// `src/card-game/rules/events/boards.ts`.

type StepRow = NonNullable<CardRows['EventStepConfig']>[number];

/**
 * Builds one step. `Board` and `ID` identify it together, because ids start at 1 again on most
 * boards. Where the id comes from the position in a list, an offer inserted in the middle
 * renumbers all later ones of that board, so new ones are best added at the end. `more` holds what
 * the kind of step needs: `Deed` and `Needs` for a reward, `CostItem`, `CostNum` and `Limit` for a
 * sale, and both sets for `Board.CultivateOffer`.
 */
const row = (board: Board, ID: number, goods: Goods, more: Partial<StepRow>): StepRow => {
  // Turns pairs into two parallel lists. The first offer of `Board.CultivateOffer`, ten alarm
  // clocks and four jars of honey, gets both items in `Items` and [10, 4] in `Counts`, so a count
  // belongs to the item at the same position.
  const { items, counts } = splitGoods(goods);
  // `more` is spread last, so a field in it would replace one of the same name set before it.
  // Fields that it leaves out are absent from the row, not zero: a pure reward has no `CostItem`,
  // and a pure sale has no `Deed`.
  return { Board: board, ID, Items: items, Counts: counts, ...more };
};

/** Steps that reward deeds: which deed, how often, and the goods. */
const rewardsFor = (
  board: Board,
  deeds: readonly (readonly [deed: Deed, needs: number, ...goods: Goods])[],
) => deeds.map(([Deed, Needs, ...goods], i) => row(board, i + 1, goods, { Deed, Needs }));

/** Yuan that a player must pay for a VIP rank. */
const yuanFor = (rank: number): number => vipPrice(rank) / 100;

/** Steps that sell goods: price item, price, how many times (0: no limit), and the goods. */
const goodsFor = (
  board: Board,
  offers: readonly (readonly [cost: number, count: number, limit: number, ...goods: Goods])[],
) =>
  offers.map(([CostItem, CostNum, Limit, ...goods], i) =>
    row(board, i + 1, goods, { CostItem, CostNum, Limit }),
  );

/** Rewards for signing in. They repeat each week of the month; the seventh is the best. */
const eachWeek: Goods = [
  [item.coin, 3000],
  [item.bread, 10],
  [item.pancakes, 5],
  [item.screw, 10],
  [item.friedEgg, 2],
  [item.raceTicket, 3],
  [item.drawTicket, 5],
];

/**
 * Short names for the three items that serve most often as prices or rewards below. They must be
 * defined before `randomPrizes` and `limitGifts`, which read them at once; `eachWeek` stands above
 * this line and therefore uses `item.coin`.
 */
const { coin, diamond, clover } = item;

/** Tickets for an event's machine: one, or twelve for the price of ten. */
const tickets = (board: Board, ticket: number) =>
  goodsFor(board, [
    [diamond, 60, 10, [ticket, 1]],
    [diamond, 600, 2, [ticket, 12]],
  ]);

/** Possible prizes behind each card and in each envelope, one of which the player gets. */
const randomPrizes: Goods = [
  [coin, 888],
  [coin, 2888],
  [item.bread, 8],
  [diamond, 18],
  [item.alarmClock, 2],
  [item.drawTicket, 1],
];

/** Limited gifts: id in `EjectGiftConfig`, which says when they appear, price in diamonds, and goods. */
const limitGifts: readonly (readonly [id: number, price: number, ...goods: Goods])[] = [
  [620, 45, [item.drawTicket, 1], [item.pancakes, 5]],
  [621, 65, [item.drawTicket, 2], [item.alarmClock, 3]],
  [640, 120, [item.alarmClock, 6], [coin, 10_000]],
  [660, 150, [item.drawTicket, 5], [item.screw, 20]],
  [680, 100, [item.coreTicket, 2], [item.toothbrush, 10]],
  [700, 90, [item.drawTicket, 3], [coin, 10_000]],
];

/**
 * Each board is filled in one place. A second `goodsFor` or `rewardsFor` for the same board would
 * start at 1 again and repeat its ids. `Board.MonthSign` finds its goods by (day - 1) % 7: day 7
 * gives the five draw tickets, day 8 starts over with 3000 coins, and day 31 gives the pancakes.
 * On `Board.Flop`, spreading `false` adds nothing, so card 1 has no price, card 2 costs 10
 * diamonds and card 6 costs 50. `Board.LimitGifts` keeps the ids from its list, as
 * `EjectGiftConfig` refers to them.
 */
export const eventStepRows: CardRows = {
  EventStepConfig: [
    ...range(31).map((day) =>
      row(Board.MonthSign, day, [eachWeek[(day - 1) % 7]!], { Deed: Deed.Day, Needs: day }),
    ),
    ...goodsFor(Board.MonthMystery, [
      [diamond, 30, 1, [item.drawTicket, 1]],
      [coin, 2000, 1, [item.honey, 1]],
    ]),
    ...goodsFor(Board.MonthShop, [
      [diamond, 45, 3, [item.drawTicket, 1]],
      [diamond, 30, 5, [item.friedEgg, 3]],
      [coin, 2500, 5, [item.toothbrush, 5]],
    ]),
    ...rewardsFor(Board.Landing, [
      [Deed.Day, 1, [coin, 2000]],
      [Deed.Day, 2, [item.honey, 2]],
      [Deed.Day, 3, [diamond, 30]],
      [Deed.Day, 5, [item.coreTicket, 1]],
      [Deed.Day, 7, [item.shineTicket, 2]],
    ]),
    ...rewardsFor(
      Board.AddupSign,
      range(7).map((day) => [Deed.BusyDay, day, [diamond, 10 * day]] as const),
    ),

    ...rewardsFor(Board.DailyTasks, [
      [Deed.Day, 1, [coin, 1000]],
      [Deed.Stage, 3, [item.bread, 10]],
      [Deed.Growth, 3, [coin, 2000]],
      [Deed.CardDraw, 1, [item.pancakes, 2]],
      [Deed.Meal, 1, [item.toothbrush, 2]],
      [Deed.Talk, 1, [diamond, 5]],
    ]),
    ...rewardsFor(Board.WeekTasks, [
      [Deed.Stage, 20, [diamond, 60]],
      [Deed.Growth, 20, [item.friedEgg, 5]],
      [Deed.CardDraw, 20, [item.drawTicket, 2]],
      [Deed.BusyDay, 5, [item.shineTicket, 3]],
      [Deed.Diamonds, 300, [item.coreTicket, 2]],
    ]),

    ...tickets(Board.RedEquipShop, item.redEquipTicket),
    ...tickets(Board.PetShop, item.petTicket),
    ...tickets(Board.CloneShop, item.cloneTicket),
    ...goodsFor(Board.CloneExchange, [
      [item.cloneTicket, 3, 5, [chipOf(91013), 5]],
      [item.cloneTicket, 2, 10, [item.honey, 2]],
      ...[91006, 91008, 91009, 91010, 91013, 91016].map(
        (card) => [item.cloneTicket, 3, 1, [cloneOf(card), 1]] as const,
      ),
    ]),

    // The first card is free, each further one costs more
    ...range(6).map((ID) =>
      row(Board.Flop, ID, randomPrizes, {
        Chance: 1,
        Limit: 1,
        ...(ID > 1 && { CostItem: diamond, CostNum: 10 * (ID - 1) }),
      }),
    ),
    ...[1, 3, 6, 10].map((Needs, i) =>
      row(Board.RedEnvelope, i + 1, randomPrizes, { Chance: 1, Deed: Deed.Stage, Needs }),
    ),
    ...rewardsFor(Board.Cultivate, [
      [Deed.Growth, 10, [item.pancakes, 10]],
      [Deed.Growth, 30, [item.friedEgg, 5]],
      [Deed.Talent, 1, [item.thankYouCard, 5]],
      [Deed.Talent, 5, [item.shineTicket, 2]],
    ]),

    ...[5, 15].map((needs, i) =>
      row(
        Board.CultivateOffer,
        i + 1,
        [
          [item.alarmClock, 10 * (i + 1)],
          [item.honey, 4 * (i + 1)],
        ],
        { Deed: Deed.Talent, Needs: needs, CostItem: diamond, CostNum: 80 * (i + 1), Limit: 1 },
      ),
    ),
    ...limitGifts.map(([ID, CostNum, ...goods]) =>
      row(Board.LimitGifts, ID, goods, { CostItem: diamond, CostNum, Limit: 1 }),
    ),
    ...rewardsFor(Board.MarkCount, [
      [Deed.Imprints, 1, [item.thankYouCard, 3]],
      [Deed.Imprints, 3, [item.coreTicket, 2]],
      [Deed.Imprints, 6, [item.goldenPieces, 1]],
    ]),

    ...rewardsFor(Board.StarGift, [
      [Deed.Stars, 5, [item.pancakes, 5]],
      [Deed.Stars, 30, [diamond, 50]],
      [Deed.Stars, 90, [item.drawTicket, 3]],
      [Deed.Stars, 180, [item.goldenPieces, 1]],
    ]),
    ...rewardsFor(Board.DrawGift, [
      [Deed.CardDraw, 10, [item.honey, 3]],
      [Deed.CardDraw, 50, [item.drawTicket, 3]],
      [Deed.CardDraw, 100, [item.shineTicket, 3]],
    ]),
    ...rewardsFor(Board.WinGift, [
      [Deed.ArenaWin, 1, [coin, 3000]],
      [Deed.ArenaWin, 5, [diamond, 50]],
      [Deed.ArenaWin, 15, [item.coreTicket, 2]],
    ]),
    ...rewardsFor(Board.LossGift, [
      [Deed.ArenaLoss, 1, [item.bread, 10]],
      [Deed.ArenaLoss, 3, [item.friedEgg, 2]],
    ]),
    ...rewardsFor(Board.FortTasks, [
      [Deed.Stage, 5, [clover, 10]],
      [Deed.Stage, 15, [clover, 20]],
      [Deed.Stage, 30, [clover, 30]],
      [Deed.Meal, 5, [clover, 10]],
    ]),
    ...goodsFor(Board.FortShop, [
      [clover, 5, 10, [item.screw, 10]],
      [clover, 20, 3, [item.magnet, 10]],
      [clover, 40, 1, [frame.bagel, 1]],
    ]),
    ...rewardsFor(Board.SeasonGifts, [
      [Deed.Day, 3, [clover, 10]],
      [Deed.Stage, 30, [clover, 20]],
      [Deed.CardDraw, 30, [item.shineTicket, 3]],
      [Deed.BusyDay, 15, [diamond, 200]],
    ]),
    ...goodsFor(Board.SeasonExchange, [
      [clover, 10, 10, [item.drawTicket, 1]],
      [clover, 5, 0, [item.bread, 10]],
      [clover, 40, 1, [chipOf(91022), 10]],
      [clover, 60, 1, [frame.sunflower, 1]],
    ]),
    ...goodsFor(Board.SeasonShop, [
      [diamond, 200, 2, [item.shineTicket, 3]],
      [diamond, 220, 1, [skinOf(91006), 1]],
    ]),
    ...goodsFor(Board.MonthSkin, [[diamond, 200, 1, [skinOf(91005), 1]]]),
    ...goodsFor(Board.TimeMachine, [
      [diamond, 50, 2, [item.drawTicket, 1]],
      [coin, 5000, 5, [item.alarmClock, 2]],
      [diamond, 20, 3, [item.staminaDrink, 1]],
    ]),

    ...rewardsFor(Board.Ranks, [
      [Deed.Payment, yuanFor(1), [item.drawTicket, 5]],
      [Deed.Payment, yuanFor(2), [item.raceTicket, 10]],
      [Deed.Payment, yuanFor(3), [item.shineTicket, 5]],
      [Deed.Payment, yuanFor(4), [item.goldenPieces, 1]],
      [Deed.Payment, yuanFor(5), [item.shineTicket, 10]],
      [Deed.Payment, yuanFor(6), [item.goldenPieces, 3]],
    ]),
    ...rewardsFor(Board.AllSpent, [
      [Deed.PayTickets, 60, [item.drawTicket, 5]],
      [Deed.PayTickets, 300, [item.shineTicket, 10]],
      [Deed.PayTickets, 980, [item.goldenPieces, 3]],
    ]),
    ...rewardsFor(Board.DaySpent, [
      [Deed.Diamonds, 50, [coin, 5000]],
      [Deed.Diamonds, 200, [item.honey, 5]],
    ]),
    ...rewardsFor(Board.FirstSpent, [[Deed.PayTickets, 1, [item.shineTicket, 5], [item.goldenPieces, 1]]]),
    ...goodsFor(Board.PassOffer, [[item.payTicket, 68, 1, [item.drawTicket, 5]]]),
    // The parameter `BattlePassOpenVip` limits this offer to a VIP rank
    ...goodsFor(Board.PassVipOffer, [[item.payTicket, 128, 1, [item.shineTicket, 5]]]),
    ...goodsFor(Board.PassPages, [[diamond, 100, 30, [coin, 1000]]]),
    ...goodsFor(Board.FundOffer, [[item.payTicket, 98, 1, [diamond, 100]]]),
    ...rewardsFor(Board.WeekSpent, [
      [Deed.Diamonds, 500, [item.drawTicket, 3]],
      [Deed.Diamonds, 1500, [item.shineTicket, 5]],
    ]),
  ],
};
