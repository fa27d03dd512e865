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
import { longerHasNews } from './news.ts';
import { type Counter, shelfPage, type Thing } from './shelf-page.ts';

// Small offers that come again: of the day, of the week, of the month.

const PURSE = [2, 5];

function today(): Thing[] {
  const { DailyGift } = APP.DATA;
  const { free, items } = DailyGift.DailyGiftData;
  const isFree = DailyGift.ISShowRedPoint();
  const goods = firstOf(free);
  const gift: Thing[] = goods
    ? [
        {
          goods,
          name: word('free_gift'),
          note: word('daily_buy_limit_count', Number(isFree)),
          action: isFree
            ? { text: word('take'), go: () => DailyGift.Recieve(showAwards) }
            : { text: word('getted') },
        },
      ]
    : [];
  const offers = items.map((offer): Thing => {
    const left = 1 - DailyGift.GetBuyCount(offer.id);
    const [, item, count] = offer.cost;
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

/** What has a panel of its own. */
function longer(): Thing[] {
  const { OneWeekFund, ThirtyCards, EventBoards, BetaRebate } = APP.DATA;
  const gift = EventBoards.steps(Board.Ranks).find(({ state }) => state !== 'over');
  const leading = (value: number, size: number, name: string, note: string, screen: Leading): Thing => ({
    goods: { value, size },
    name: word(name),
    note: word(note),
    action: { text: word('look'), tone: 'teal', go: () => APP.BIZ.Active(screen) },
  });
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
type Leading =
  'BIZOneWeekFund' | 'BIZThirtyCards' | 'BIZUrgentAssist' | 'BIZRechargeAward' | 'BIZRanks' | 'BIZBetaRebate';

/** 0 is of the week, 1 of the month. */
const gifts = (kind: number) => (): Thing[] =>
  ActivityWeekMonthConfig.rows()
    .filter(({ Type }) => Type === kind + 1)
    .map(({ ID, ItemGroup, Limit, Cost }) => {
      const [first] = GetAwardsByDropId(ItemGroup);
      const { WeekAndMonth } = APP.DATA;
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

const imprints = (): Thing[] =>
  APP.DATA.DNARecommendGift.activeCfg.map(({ actid, marks }) => {
    const { DNARecommendGift } = APP.DATA;
    const [mark] = marks;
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

const SECTIONS: readonly (readonly [name: string, things: () => Thing[], hasNews?: () => boolean])[] = [
  ['daily_today', today, () => APP.DATA.DailyGift.ISShowRedPoint()],
  ['daily_longer', longer, longerHasNews],
  ['daily_week', gifts(0)],
  ['daily_month', gifts(1)],
  ['daily_marks', imprints],
];

const counters = (): Counter[] =>
  SECTIONS.map(([name, things, hasNews], i) => ({
    id: i + 1,
    name: word(name),
    line: word(`${name}_line`),
    purse: PURSE,
    hasNews: hasNews?.() ?? false,
    things,
  }));

registerController('BIZShopDaily', shelfPage(counters));
