import { facts } from '../data/player/facts.ts';
import { MarkTask } from '../data/shops/imprint-offers.ts';
import { type PanelRow, withPanel } from '../panels/panel.ts';
import { amountsOf, asGained } from '../rules/goods.ts';
import { TicketProduct } from '../tables/enums/shops.ts';
import { BaseActivityTaskConfig, DNARechargeConfig, TicketConfig } from '../tables/shops.ts';
import {
  APP,
  ItemIDEnum,
  ifShown,
  itemPath,
  registerController,
  roughTime,
  showAwards,
  word,
} from '../toolbox/index.ts';

// Offers that last several days, each with a panel of its own. Prices and days: `content/card-game/tables/offers.ts`.

/**
 * A fund: the player pays once, and it pays out on each day with a sign-in. Its parts wait for the player. After the
 * last one he can buy it again.
 */
class BIZOneWeekFund extends withPanel((panel) => {
  const { OneWeekFund } = APP.DATA;
  const { price = [2, 0], daily = [2, 0], days = 0 } = OneWeekFund.offer ?? {};
  const goods = { value: daily[0], size: daily[1] };
  const { buy, logindays, has_reward } = OneWeekFund;
  return {
    title: word('one_week_fund'),
    line: word('one_week_fund_line'),
    scene: 'piggy',
    state: {
      text: word(buy ? 'fund_runs' : 'fund_waits'),
      progress: { now: buy ? logindays : 0, all: days },
      next: { text: word('fund_all'), goods: [{ ...goods, size: goods.size * days }] },
    },
    rows: Array.from({ length: days }, (_, i): PanelRow => {
      const day = i + 1;
      const isTaken = buy && has_reward.includes(day);
      const isReady = buy && !isTaken && day <= logindays;
      return {
        picture: 'item/alarm-clock',
        rarity: isReady ? 4 : 2,
        name: word('fund_day', day),
        text: word(isTaken ? 'fund_day_taken' : isReady ? 'fund_day_ready' : 'fund_day_later'),
        goods: [goods],
        action: isReady
          ? { text: word('take'), go: () => OneWeekFund.GetAward(day, showAwards) }
          : { text: word(isTaken ? 'getted' : 'not_yet') },
      };
    }),
    next: buy
      ? undefined
      : { text: word('fund_buy', price[1]), go: () => OneWeekFund.Buy(() => panel.Refresh()) },
  };
}) {
  override OnOpen(): void {
    APP.DATA.OneWeekFund.MarkSeen();
  }
}

const DRAWS_IN_PARCEL = 10;

/** The three parcels with ten draw tickets each. */
const parcels = (): PanelRow[] =>
  APP.DATA.ThirtyCards.datas.map((parcel) => {
    const { id, cards } = parcel;
    const { ThirtyCards } = APP.DATA;
    return {
      picture: 'item/package',
      rarity: cards.length ? 4 : 2,
      name: word('parcel', id),
      text: word(`parcel_line_${id}`),
      goods: [{ value: ItemIDEnum.DrawTicket, size: DRAWS_IN_PARCEL }],
      action: cards.length
        ? { text: word('take'), go: () => ThirtyCards.Take(id, showAwards) }
        : { text: word(ThirtyCards.isTaken(parcel) ? 'getted' : 'not_yet') },
    };
  });

/** The number of parcels to take. `endsWith` is the text for what happens at their end. */
function parcelState(endsWith: 'parcels_end' | 'parcels_come') {
  const { datas } = APP.DATA.ThirtyCards;
  const ready = datas.filter(({ cards }) => cards.length > 0).length;
  const [isValid, until] = APP.DATA.ThirtyCards.IsValid();
  return {
    text: word('parcels_ready', ready),
    note: isValid ? word(endsWith, roughTime(until - APP.TIME.Now())) : '',
    progress: { now: ready, all: datas.length },
  };
}

/** The large button: claims a parcel that is ready, or else opens the draws. */
function nextStep() {
  const { ThirtyCards } = APP.DATA;
  const ready = ThirtyCards.datas.find(({ cards }) => cards.length > 0);
  return ready
    ? { text: word('take'), go: () => ThirtyCards.Take(ready.id, showAwards) }
    : { text: word('go_drawing'), go: () => APP.BIZ.Active('BIZGachaMain', 0) };
}

/**
 * Thirty free draws for new players, on three days. What they haven't taken after `FREE_DAYS` is lost
 * (`server/card-game/shops/offers.ts`).
 */
class BIZThirtyCards extends withPanel(() => ({
  title: word('thirty_cards'),
  line: word('thirty_cards_line'),
  scene: 'parcels',
  state: parcelState('parcels_end'),
  rows: parcels(),
  next: nextStep(),
})) {}

/**
 * Sells thirty more draws once the free ones are over, again and again. After `ASSIST_DAYS`
 * (`server/card-game/shops/offers.ts`), the player gets those that he hasn't taken.
 */
class BIZUrgentAssist extends withPanel((panel) => {
  const { ThirtyCards } = APP.DATA;
  const offer = TicketConfig.rows().find(({ Producttype }) => Producttype === TicketProduct.UrgentAssist);
  const isOffered = ThirtyCards.IsShowUrgentAssist() && offer !== undefined;
  const buy = () => ThirtyCards.GetUrgentAssistFromServer(offer!.Productid, () => panel.Refresh());
  return {
    title: word('urgent_assist'),
    line: word('urgent_assist_line'),
    scene: 'reheated',
    purse: [ItemIDEnum.Ticket, ItemIDEnum.DrawTicket],
    state: parcelState('parcels_come'),
    rows: parcels(),
    next: isOffered ? { text: word('urgent_assist_buy', offer.Price), go: buy } : nextStep(),
  };
}) {}

/** Order of rows: rewards to take first, taken ones last. */
const ORDER = { ready: 0, open: 1, taken: 2 } as const;

function paidRow({ ID, TaskValue, FirstRechargeGive, Diamonds }: InstanceType<typeof DNARechargeConfig>) {
  const { DNAShop } = APP.DATA;
  const isTaken = DNAShop.HasDnaRechargeGet(ID);
  const isReady = !isTaken && DNAShop.HasDnaRechargeBuy(ID);
  const [imprint = 0] = FirstRechargeGive;
  const row: PanelRow = {
    picture: itemPath(imprint),
    rarity: isReady ? 4 : 3,
    name: word('dna_daily_recharge', APP.Helper.OperationHelper.GetPriceWithSymbol(TaskValue)),
    text: word('dna_recharge_tip'),
    progress: { now: Number(isReady || isTaken), all: 1 },
    goods: [FirstRechargeGive, Diamonds].map(([value = 0, size = 0]) => ({ value, size })),
    action: isReady
      ? { text: word('take'), go: () => DNAShop.GetActiveMarkRechargeAward(ID, showAwards) }
      : isTaken
        ? { text: word('getted') }
        : { text: word('go_to_recharge'), tone: 'blue', go: () => APP.BIZ.Active('BIZShopTicket') },
  };
  return { row, weight: isReady ? ORDER.ready : isTaken ? ORDER.taken : ORDER.open };
}

function starRow({ ID, Value1, Rewards, RewardCnts }: InstanceType<typeof BaseActivityTaskConfig>) {
  const { DNAShop } = APP.DATA;
  const status = DNAShop.GetActiveTaskStatus(ID);
  const row: PanelRow = {
    picture: 'item/star',
    rarity: status === MarkTask.Ready ? 4 : 2,
    name: word('mark_task', Value1),
    text: word('mark_task_line'),
    progress: { now: Math.min(Value1, facts.stars ?? 0), all: Value1 },
    goods: asGained(amountsOf(Rewards, RewardCnts)),
    action:
      status === MarkTask.Ready
        ? { text: word('take'), go: () => DNAShop.GetActiveMarkAward(ID, showAwards) }
        : status === MarkTask.Taken
          ? { text: word('getted') }
          : { text: word('to_map'), tone: 'teal', go: () => APP.BIZ.Active('BIZDungeon') },
  };
  const weight =
    status === MarkTask.Ready ? ORDER.ready : status === MarkTask.Taken ? ORDER.taken : ORDER.open;
  return { row, weight };
}

/**
 * Rewards for the day's payments, until midnight (`DNARechargeConfig`), and once for stars won on the map
 * (`BaseActivityTaskConfig`): `content/card-game/tables/events.ts`.
 */
class BIZRechargeAward extends withPanel(() => {
  const entries = [
    ...BaseActivityTaskConfig.rows().map(starRow),
    ...DNARechargeConfig.rows().map(paidRow),
  ].sort((a, b) => a.weight - b.weight);
  const ready = entries.filter(({ weight }) => weight === ORDER.ready).length;
  return {
    title: word('recharge_award'),
    line: word('recharge_award_line'),
    scene: 'imprints',
    state: {
      text: word('awards_ready', ready),
      progress: {
        now: entries.filter(({ weight }) => weight === ORDER.taken).length,
        all: entries.length,
      },
    },
    rows: entries.map(({ row }) => row),
  };
}) {}

/** Refunds in diamonds what the player paid during the beta test. The amount: `server/login/rebates.ts`. */
class BIZBetaRebate extends withPanel((panel) => {
  const { BetaRebate } = APP.DATA;
  const { money, isGet } = BetaRebate;
  const take = () => void BetaRebate.GetReward().then(ifShown(() => panel.Refresh()));
  return {
    title: word('beta_rebate'),
    line: word('beta_rebate_line'),
    scene: 'guestbook',
    state: {
      text: word('beta_rebate_paid', money),
      hint: word(isGet ? 'beta_rebate_taken' : 'beta_rebate_waits'),
      picture: 'item/love-letter',
    },
    rows: [],
    next: BetaRebate.ShowBtnHome() ? { text: word('take'), go: take } : undefined,
  };
}) {}

registerController('BIZBetaRebate', BIZBetaRebate);
registerController('BIZOneWeekFund', BIZOneWeekFund);
registerController('BIZThirtyCards', BIZThirtyCards);
registerController('BIZUrgentAssist', BIZUrgentAssist);
registerController('BIZRechargeAward', BIZRechargeAward);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZBetaRebate: BIZBetaRebate;
    BIZOneWeekFund: BIZOneWeekFund;
    BIZThirtyCards: BIZThirtyCards;
    BIZUrgentAssist: BIZUrgentAssist;
    BIZRechargeAward: BIZRechargeAward;
  }
}
