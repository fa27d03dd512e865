/*
 * Supplies the counters of the daily page, one for each section that has goods at the moment. Each
 * section has a function that turns game data into `ShelfItem`s, and `shelfPage` shows those of
 * the chosen counter. Purchases go to the matching `APP.DATA` object, mostly with `showAwards` as
 * callback, while lasting offers just open their own panel.
 */
import { Board } from '../tables/enums/events.ts';
import { ActivityWeekMonthConfig } from '../tables/shops.ts';
import {
  APP,
  GetAwardsByDropId,
  GetItemName,
  ItemIDEnum,
  registerController,
  showAwards,
  word,
} from '../toolbox/index.ts';
import { firstOf } from './counters.ts';
import { lastingOffersHaveNews, offerNews } from './news.ts';
import { type Counter, type ShelfItem, shelfPage } from './shelf-page.ts';

// The shop's page of small offers that come again each day, week or month. Prices:
// `content/card-game/tables/offers.ts`; when they come again: `server/card-game/shops/offers.ts`.

const PURSE = [ItemIDEnum.Gem, ItemIDEnum.Ticket];

/**
 * The free gift comes first and stays visible after it was taken, without a `go`. It is left out
 * if `free` has no first item with a positive amount.
 */
function dailyOffers(): ShelfItem[] {
  const { DailyGift } = APP.DATA;
  const { free, items } = DailyGift.DailyGiftData;
  // The red point doubles as the test whether the gift can still be taken, so the count in the
  // note is 1 or 0.
  const isFree = DailyGift.ISShowRedPoint();
  const goods = firstOf(free);
  const gift: ShelfItem[] = goods
    ? [
        {
          goods,
          name: word('free_gift'),
          note: word('daily_buy_limit_count', Number(isFree)),
          hasNews: isFree,
          action: isFree
            ? { text: word('take'), go: () => DailyGift.Recieve(showAwards) }
            : { text: word('getted') },
        },
      ]
    : [];
  const offers = items.map((offer): ShelfItem => {
    // Each offer can be bought once: a count of 0 leaves 1, a count of 1 leaves 0 and shows it as
    // sold out.
    const left = 1 - DailyGift.GetBuyCount(offer.id);
    // The item and its amount are the second and third entries; the first is skipped.
    const [, item, count] = offer.cost;
    // `firstOf` gives undefined for an empty list or a zero amount, so the `!` relies on goods
    // with a positive amount.
    return {
      goods: firstOf(offer.goods)!,
      name: offer.name,
      note: word('daily_buy_limit_count', left),
      action: left
        ? { text: word('buy'), price: firstOf([[item, count]]), go: () => DailyGift.Buy(offer, showAwards) }
        : { text: word('sold_out') },
    };
  });
  return [...gift, ...offers];
}

/** Offers with a panel of their own (`biz-offers.ts`). */
function lastingOffers(): ShelfItem[] {
  const { OneWeekFund, ThirtyCards, EventBoards, BetaRebate } = APP.DATA;
  // The first step that is not over; if all are over, the ranks entry is left out.
  const gift = EventBoards.steps(Board.Ranks).find(({ state }) => state !== 'over');
  // `screen` is limited to the keys of `offerNews`, so each entry made here has a news check. A
  // new panel must be added there first.
  const leading = (
    value: number,
    size: number,
    name: string,
    note: string,
    screen: keyof typeof offerNews,
  ): ShelfItem => ({
    goods: { value, size },
    name: word(name),
    note: word(note),
    hasNews: offerNews[screen](),
    action: { text: word('look'), tone: 'teal', go: () => APP.BIZ.Active(screen) },
  });
  // The fund shows its total: 100 a day for 7 days appears as 700. Without an offer the defaults
  // give 0 diamonds, and the entry remains.
  const { daily = [ItemIDEnum.Gem, 0], days = 0 } = OneWeekFund.offer ?? {};
  return [
    leading(daily[0], daily[1] * days, 'one_week_fund', 'one_week_fund_note', 'BIZOneWeekFund'),
    leading(
      21,
      30,
      'thirty_cards',
      'thirty_cards_note',
      ThirtyCards.IsShowUrgentAssist() ? 'BIZUrgentAssist' : 'BIZThirtyCards',
    ),
    ...(BetaRebate.ShowBtnHome()
      ? [leading(ItemIDEnum.Gem, 10 * BetaRebate.money, 'beta_rebate', 'beta_rebate_note', 'BIZBetaRebate')]
      : []),
    ...(gift ? [leading(...gift.goods[0]!, 'ranks', 'ranks_note', 'BIZRanks')] : []),
    leading(73005, 1, 'recharge_award', 'recharge_award_note', 'BIZRechargeAward'),
  ];
}

/** `kind` is 0 for weekly and 1 for monthly offers. */
const periodicGifts = (kind: number) => (): ShelfItem[] =>
  ActivityWeekMonthConfig.rows()
    .filter(({ Type }) => Type === kind + 1 && APP.DATA.WeekAndMonth.isOpen)
    .map(({ ID, ItemGroup, Limit, Cost }) => {
      // The first award is the picture, while the name joins all of them with "+". The filter
      // above matches `kind` 0 to `Type` 1 and `kind` 1 to `Type` 2.
      const [first] = GetAwardsByDropId(ItemGroup);
      const { WeekAndMonth } = APP.DATA;
      // With a limit of 3 and 1 bought, 2 are left; at 0 or below the button says sold out.
      const left = Limit - WeekAndMonth.GetBuyCount(kind, ID);
      return {
        goods: first ?? { value: ItemIDEnum.Gem, size: 0 },
        name: GetAwardsByDropId(ItemGroup)
          .map(({ value }) => GetItemName(value))
          .join('+'),
        note: word(kind ? 'monthly_can_buy' : 'weekly_can_buy', left, Limit),
        action:
          left > 0
            ? {
                text: word('buy'),
                price: { value: ItemIDEnum.Gem, size: Cost },
                go: () => WeekAndMonth.Buy(kind, ID, showAwards),
              }
            : { text: word('sold_out') },
      };
    });

const imprints = (): ShelfItem[] =>
  APP.DATA.DNARecommendGift.activeCfg.map(({ actid, marks }) => {
    const { DNARecommendGift } = APP.DATA;
    const [mark] = marks;
    // `marks` holds what can still be bought. When it is empty, the imprint is looked up by
    // activity, so the sold-out item keeps its picture and name.
    const imprint = mark?.key ?? DNARecommendGift.imprintOf(actid);
    return {
      goods: { value: imprint, size: 1 },
      name: GetItemName(imprint),
      note: word('weekly_can_buy', marks.length, 1),
      action: mark
        ? {
            text: word('buy'),
            price: firstOf([DNARecommendGift.priceOf(actid)]),
            go: () => DNARecommendGift.Buy(actid, mark, showAwards),
          }
        : { text: word('sold_out') },
    };
  });

interface Section {
  /** Key of its name. */
  name: string;
  /**
   * A function, so goods are built from current data at each call.
   */
  items(): ShelfItem[];
  hasNews?(): boolean;
  markSeen?(): void;
}

/**
 * Weekly and monthly sections share one news state, so seeing either counter marks both.
 */
const gifts = {
  hasNews: () => APP.DATA.WeekAndMonth.ISShowRedPoint(),
  markSeen: () => APP.DATA.WeekAndMonth.MarkSeen(),
};
/**
 * The order sets the counter ids, which the shelf page uses to remember the choice. Moving an
 * entry changes its id.
 */
const SECTIONS: readonly Section[] = [
  { name: 'daily_today', items: dailyOffers, hasNews: () => APP.DATA.DailyGift.ISShowRedPoint() },
  { name: 'daily_longer', items: lastingOffers, hasNews: lastingOffersHaveNews },
  { name: 'daily_week', items: periodicGifts(0), ...gifts },
  { name: 'daily_month', items: periodicGifts(1), ...gifts },
  { name: 'daily_marks', items: imprints },
];

/**
 * Ids come from the position in `SECTIONS`, not in the filtered list: if the third section is
 * empty, the fourth still has id 4. `items` runs here just to test for goods, so it must have no
 * side effects.
 */
const counters = (): Counter[] =>
  SECTIONS.filter(({ items }) => items().length > 0).map((section) => ({
    ...section,
    id: 1 + SECTIONS.indexOf(section),
    name: word(section.name),
    line: word(`${section.name}_line`),
    purse: PURSE,
    hasNews: section.hasNews?.() ?? false,
  }));

registerController('BIZShopDaily', shelfPage(counters));
