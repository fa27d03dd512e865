/*
 * Describes the bounds of the shops' offers as data for `testLimits`: the request that buys or
 * claims an offer, its price, how often it works and what the player must have reached. The
 * constants take rows from the content tables, so that ids and limits follow these tables. Some
 * cases write the player's stored parts directly to reach a state that play would need days for,
 * and three change table rows in place.
 */
import { item } from '../../../content/card-game/tables/ids.ts';
import { dailyGifts, imprintOffers, weekFund } from '../../../content/card-game/tables/offers.ts';
import { ConditionType as If } from '../../../src/card-game/tables/enums/conditions.ts';
import { RefreshKind, ShopProductID, TicketProduct } from '../../../src/card-game/tables/enums/shops.ts';
import { EmojiConfig } from '../../../src/card-game/tables/goods.ts';
import {
  ActivityWeekMonthConfig,
  BaseActivityTaskConfig,
  DNARechargeConfig,
  PackageConfig,
  ShopConfig,
  ShopItemConfig,
  SkinRecommendConfig,
  TicketConfig,
} from '../../../src/card-game/tables/shops.ts';
import { DAY, HOUR } from '../../world/clock.ts';
import { cards } from '../belongings.ts';
import { gain } from '../goods.ts';
import { ENDLESS, Limited, testLimits } from '../limits-testing.ts';
import { chapterAt, chapterRow, chapters } from '../map/progress.ts';

const stamina = ShopItemConfig.Get(ShopProductID.Stamina)!;
const renewed = ShopConfig.rows().find(({ RefreshType }) => RefreshType === RefreshKind.ByHand)!;
const weekGift = ActivityWeekMonthConfig.rows()[0]!;
const paid = DNARechargeConfig.rows()[0]!;
const starTask = BaseActivityTaskConfig.rows()[0]!;
const skinSale = SkinRecommendConfig.rows()[0]!;
const parcelOffer = TicketConfig.rows().find(
  ({ Producttype }) => Producttype === TicketProduct.UrgentAssist,
)!;
const offered = PackageConfig.rows()[1]!;

/**
 * The shop is looked up from the goods, so the condition set on it below applies to the request in
 * `buyStamina`.
 */
const shop = ShopConfig.Get(stamina.LibName)!;
const buyStamina = (me: Limited) => me.named('useract.C2S_ShopBuyItems', { productid: stamina.ID, count: 1 });
const buyPackage = (me: Limited) =>
  me.named('recharge.C2S_BuyPackage', { id: offered.PackageID, isdays: false, count: 1 });

testLimits(['shops'], {
  'goods of a day': {
    costs: ['diamond'],
    times: stamina.BuyCountLimit,
    isDaily: true,
    ask: buyStamina,
  },
  'new goods for a shop': {
    times: renewed.RefreshLimit,
    pause: 60 * renewed.RefreshRecover,
    ask: (me) => me.named('useract.C2S_ShopFlush', { shopid: renewed.ShopID }),
  },
  'a package of a week': {
    costs: ['diamond'],
    times: offered.LimitValue2,
    ask: buyPackage,
  },
  'gifts of a week': {
    costs: ['diamond'],
    times: weekGift.Limit,
    // `ct` counts from 0 and `Type` from 1. The handler compares `ct + 1` with the row's type, so
    // a gift of type 1 needs `ct` 0.
    ask: (me) => me.named('cs.C2S_WeekMonthBuy', { ct: weekGift.Type - 1, id: weekGift.ID }),
  },
  'a recommended imprint': {
    costs: ['diamond'],
    // `actid` is the offer's position counted from 1, and `composeid` must name the imprint at
    // that position, or the request is refused as not found.
    ask: (me) =>
      me.named('gmact.C2S_BuyDNARecActMarks', {
        ...{ actid: 1, composeid: imprintOffers[0]![0], lasttime: 0, buykey: 0 },
      }),
  },
  'a small offer of a day': {
    costs: ['diamond'],
    isDaily: true,
    // Ids of the small offers count from 1, so the length of the list is the id of the last one.
    ask: (me) => me.named('cs.C2S_DailyGiftBuyItem', { id: dailyGifts.length }),
  },
  'a gift of a day': { isDaily: true, ask: (me) => me.named('cs.C2S_DailyGiftDraw', {}) },

  'a week fund': { costs: ['diamond'], ask: (me) => me.named('recharge.C2S_OneWeekFundBuy', {}) },
  'mornings of a week fund': {
    prepare: (me) => me.named('recharge.C2S_OneWeekFundBuy', {}),
    needs: [weekFund.days - 1, (me, logindays) => me.set('card week fund', { logindays })],
    ask: (me) => me.named('recharge.C2S_OneWeekFundDrawReward', { day: weekFund.days - 1 }),
  },

  'an imprint for stars': {
    // Opens the chapter first, since the stars below are written into its record.
    prepare: (me) => me.change(() => chapterAt(me.player, chapterRow(9, 1))),
    needs: [
      starTask.Value1,
      (me, star) =>
        me.change(() => {
          // Stars of the other chapters are cleared, so that the one chapter set next holds the
          // whole amount.
          for (const { chapter } of Object.values(chapters.of(me.player))) chapter.star = 0;
          chapterAt(me.player, chapterRow(9, 1)).chapter.star = star;
        }),
    ],
    ask: (me) => me.named('cs.C2S_GetActiveMarkAward', { taskid: starTask.ID }),
  },
  'an imprint for payments of a day': {
    isDaily: true,
    needs: [
      paid.TaskValue,
      (me, cents) => {
        me.ask('C2S_KeepAlive', {});
        // Sets the day's sum directly instead of paying. It is in cents, the unit of `TaskValue`.
        me.set('card paid today', { cents });
      },
    ],
    ask: (me) => me.named('cs.C2S_GetActiveMarkRechargeAward', { taskid: paid.ID }),
  },

  'a parcel of draws': {
    // The second parcel opens one day after `since`, so `DAY` seconds after that midnight is the
    // first moment at which it can be taken.
    prepare: (me) => me.set('card parcels', { period: 1, since: me.world.clock.midnight(), taken: [] }),
    needs: [DAY, (me, seconds) => me.waitUntil(me.world.clock.midnight(me.since) + seconds)],
    ask: (me) => me.named('useract.C2S_GetCardsAward', { period: 1, id: 2 }),
  },
  'parcels for money': {
    costs: ['payTicket'],
    // Parcels are sold only in period 2. In period 1 the purchase is refused as owned.
    prepare: (me) => me.set('card parcels', { period: 2 }),
    ask: (me) => me.named('recharge.C2S_TicketBuyItem', { itemid: parcelOffer.ID }),
  },

  'an emoji': {
    costs: ['diamond'],
    ask: (me) => me.named('cultivate.C2S_BuySkin', { id: EmojiConfig.rows()[0]!.EmojiID, pos: 1 }),
  },
  'clothes for a card that has just come': {
    costs: ['diamond'],
    prepare: (me) =>
      me.change(() => {
        // The offer runs from the card's arrival. A card that the player already has is removed
        // first, so that `gain` brings it as a new one.
        delete cards.of(me.player)[skinSale.ID];
        gain(me.player, [[skinSale.ID, 1]]);
      }),
    until: (me) => me.since + skinSale.Time * HOUR,
    ask: (me) => me.named('recharge.C2S_BuyRedCardSkin', { baseid: skinSale.ID }),
  },
  'a present': {
    // A second player pays for the present, which leaves the balance of the tested one alone. It
    // is the first present to arrive, hence `mailid` 1 below.
    prepare(me) {
      const friend = new Limited(me.world, 2);
      friend.own([item.diamond, 10_000]);
      friend.named('cultivate.C2S_GiveSkin', { id: skinSale.ItemID, uid: me.player.id, content: '早' });
    },
    ask: (me) => me.named('cultivate.C2S_ReceiveSkin', { mailid: 1 }),
  },
  'a package with a condition': {
    costs: ['diamond'],
    times: ENDLESS,
    // Changes the row itself, because the handler reads its conditions from the table with each
    // purchase. The required 30 is met here by the card level.
    prepare: () =>
      Object.assign(offered, { ShowType: [If.OpenServerDay], ShowParam1: [30], ShowParam2: [0] }),
    needs: [30, (me, level) => me.reachCardLevel(level)],
    ask: buyPackage,
  },
  'a package after the one before it': {
    costs: ['diamond'],
    needs: [1, (me, count) => me.set('card packages', { 101: { id: 101, count, flushtime: 0 } })],
    // Package 102 has 101 as its precondition, so it is refused until the stored count of 101
    // reaches that package's limit, which is 1.
    ask: (me) => me.named('recharge.C2S_BuyPackage', { id: 102, isdays: true, count: 1 }),
  },
  'a shop with a condition': {
    costs: ['diamond'],
    times: ENDLESS,
    prepare: () =>
      Object.assign(shop, { OpenCondition: [If.OpenServerDay], OpenParam1: [20], OpenParam2: [0] }),
    needs: [20, (me, level) => me.reachCardLevel(level)],
    ask: buyStamina,
  },
  'goods with a condition': {
    costs: ['diamond'],
    times: ENDLESS,
    // Should the shop's condition of 20 from the case above still hold, levels 29 and 30 both meet
    // it, so only the condition of the goods decides.
    prepare: () => Object.assign(stamina, { BuyLimitType: If.OpenServerDay, BuyLimitParam1: 30 }),
    needs: [30, (me, level) => me.reachCardLevel(level)],
    ask: buyStamina,
  },
});
