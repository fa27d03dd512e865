import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import { doesRun } from '../../rules/events/dates.ts';
import type { Amount } from '../../rules/goods.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { GMActivityType, OperationType } from '../../tables/enums/shops.ts';
import { ActivityWeekMonthConfig } from '../../tables/shops.ts';
import { confirmPurchase } from '../../toolbox/buying.ts';
import { GetAwardsByDropId } from '../../toolbox/item-groups.ts';
import type { Gained } from '../../wire/records.ts';
import { eventTime } from '../events/event-time.ts';
import { markSeenToday, wasSeenToday } from '../player/seen.ts';

/** Storage keys of the time at which the player last looked at the offers. */
const GIFTS_SEEN = 'WeekAndMonthCheck';
const FUND_SEEN = 'oneweekFundCheck';

type Taken = (award: Gained[]) => void;

/**
 * Gift packages with a weekly (kind 0) or monthly (kind 1) limit. When it can be bought again:
 * `server/card-game/shops/offers.ts`.
 */
export class WeekAndMonth {
  private info: { has_buy: { buy_id: number; buy_num: number }[] }[] = [];

  Listen(): void {
    hear(S2C('cs.WeekMonthGiftGetInfo'), ({ info }) => {
      this.info = info;
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    });
  }

  get isOpen(): boolean {
    return doesRun(OperationType.WeekAndMonth, eventTime());
  }

  GetBuyCount(kind: number, id: number): number {
    return this.info[kind]?.has_buy.find(({ buy_id }) => buy_id === id)?.buy_num ?? 0;
  }

  Buy(ct: number, id: number, done: Taken): void {
    const { Cost = 0, ItemGroup = 0 } = ActivityWeekMonthConfig.Get(id) ?? {};
    confirmPurchase({
      goods: GetAwardsByDropId(ItemGroup),
      price: () => (this.isOpen ? [ItemIDEnum.Gem, Cost] : undefined),
      buy: () => askWithRetry(C2S('cs.WeekMonthBuy'), { ct, id }, ({ award }) => done(award)),
    });
  }

  CanBuy(kind: number, id: number): boolean {
    return this.GetBuyCount(kind, id) < (ActivityWeekMonthConfig.Get(id)?.Limit ?? 0);
  }

  /** On until the player looks at the gifts, once a day, while one can be bought. */
  ISShowRedPoint(): boolean {
    const canBuyAny = ActivityWeekMonthConfig.rows().some(({ ID, Type }) => this.CanBuy(Type - 1, ID));
    return this.isOpen && canBuyAny && !wasSeenToday(GIFTS_SEEN);
  }

  MarkSeen(): void {
    markSeenToday(GIFTS_SEEN);
  }
}

interface Fund {
  price: Amount;
  daily: Amount;
  days: number;
}

type FundInfo = Pick<OneWeekFund, 'buy' | 'has_reward' | 'logindays'>;

/**
 * A fund: bought once, it gives a reward for each of seven days. When it can be bought again:
 * `server/card-game/shops/offers.ts`.
 */
export class OneWeekFund {
  buy = false;
  has_reward: number[] = [];
  logindays = 0;

  Listen(): void {
    hear(S2C('recharge.OneWeekFundInfo'), ({ buy, has_reward, logindays }) =>
      this.OWFundInfoListenAlways({ buy, has_reward, logindays }),
    );
  }

  OWFundInfoListenAlways({ buy, has_reward, logindays }: FundInfo): void {
    Object.assign(this, { buy, has_reward, logindays });
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  get offer(): Fund | undefined {
    return APP.DATA.GMActivityManager.GetGMActivityData(GMActivityType.OneWeekFund);
  }

  Buy(done: () => void): void {
    const { daily = [0, 0], days = 0 } = this.offer ?? {};
    confirmPurchase({
      goods: [{ value: daily[0], size: daily[1] * days }],
      price: () => this.offer?.price,
      buy: () => askWithRetry(C2S('recharge.OneWeekFundBuy'), {}, done),
    });
  }

  GetAward(day: number, done: Taken): void {
    askWithRetry(C2S('recharge.OneWeekFundDrawReward'), { day }, ({ award }) => done(award));
  }

  /** On while a reward waits. Before the purchase: until the player looks at the fund, once a day. */
  ISShowRedPoint(): boolean {
    if (this.buy) return this.has_reward.length < this.logindays;
    return this.offer !== undefined && !wasSeenToday(FUND_SEEN);
  }

  MarkSeen(): void {
    markSeenToday(FUND_SEEN);
  }
}

registerRecord('WeekAndMonth', WeekAndMonth);
registerRecord('OneWeekFund', OneWeekFund);

declare module '../../ground/app.ts' {
  interface CardRecords {
    WeekAndMonth: WeekAndMonth;
    OneWeekFund: OneWeekFund;
  }
}
