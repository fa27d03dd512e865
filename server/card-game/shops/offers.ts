/*
 * Handles the offers that are sold or given outside the shop's counters, each section with its own
 * stored part, messages to the client and requests. A request first checks the offer and what the
 * player has already taken, then notes the purchase or claim, and at last gives the goods. Gifts
 * and imprints share the counting of `purchases.ts`, while the fund, the payment rewards and the
 * parcels keep their own state. That state also moves on without requests: days of the fund are
 * counted as time passes, and paid goods left over at a reset or an expiry go to `giveUnclaimed`.
 */
import {
  dailyFree,
  dailyGifts,
  imprintOffers,
  parcels,
  weekFund,
} from '../../../content/card-game/tables/offers.ts';
import { doesRun } from '../../../src/card-game/rules/events/dates.ts';
import { amountsOf } from '../../../src/card-game/rules/goods.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { ItemIDEnum } from '../../../src/card-game/tables/enums/items.ts';
import { GMActivityType, OperationType, TicketProduct } from '../../../src/card-game/tables/enums/shops.ts';
import {
  ActivityWeekMonthConfig,
  BaseActivityTaskConfig,
  DNARechargeConfig,
} from '../../../src/card-game/tables/shops.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { dailyPart, onReset, part } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { setUpActivity } from '../activities.ts';
import { factsOf } from '../conditions.ts';
import { eventTime } from '../events/deeds.ts';
import { gain, goodsOf, spend } from '../goods.ts';
import { chapters } from '../map/progress.ts';
import { answerNamed, tellNamed } from '../named.ts';
import { profiles } from '../player.ts';
import { giveUnclaimed } from '../unclaimed.ts';
import { countOf, countPurchase, endOfCycle, purchasesOf } from './purchases.ts';
import { onPayment, sellForTickets } from './tickets.ts';

// Offers beside the shop's counters. Prices are in `content/card-game/tables/offers.ts`, those of weekly and monthly
// gifts and of payments in `events.ts`. How often each can be bought stands at its section.

// --- Weekly and monthly gifts: `ActivityWeekMonthConfig`. Weekly limits start again on Monday, monthly ones 30 days
// after the first purchase

const gifts = purchasesOf('card week gifts');
/** Days until the gifts are sold again: weekly and monthly ones. */
const CYCLES = [7, 30];

// Counts fall to zero when a cycle ends, without a write to `gifts`. `profiles` is listed too
// because it is checked for changes with every keep-alive.
tellNamed([gifts, profiles], 'cs.S2C_WeekMonthGiftGetInfo', (player) => ({
  info: CYCLES.map((_, kind) => ({
    has_buy: ActivityWeekMonthConfig.rows()
      .filter(({ Type }) => Type === kind + 1)
      .map(({ ID }) => ({ buy_id: ID, buy_num: countOf(player, gifts, ID) })),
  })),
}));

answerNamed('cs.C2S_WeekMonthBuy', (player, { ct, id }) => {
  const row = ActivityWeekMonthConfig.Get(id) ?? refuse(Code.NOT_FOUND);
  // `ct` counts from 0, `Type` from 1: weekly gifts have `ct` 0 and type 1. The check also ties
  // the row to its cycle, since `ct` picks the 7 or 30 days below.
  if (row.Type !== ct + 1) refuse(Code.NOT_FOUND);
  if (!doesRun(OperationType.WeekAndMonth, eventTime(player))) refuse(Code.NO_ACTIVITY);
  // The first purchase fixes when the count resets, and later ones keep that time. A monthly gift
  // bought on days 1 and 20 is thus sold anew 30 days after day 1.
  countPurchase(player, gifts, { id, count: 1, limit: row.Limit, cycle: CYCLES[ct]! });
  spend(player, [[ItemIDEnum.Gem, row.Cost]]);
  return { award: gain(player, goodsOf(player, row.ItemGroup)) };
});

// --- Week fund: paid once, returned over seven days. Its parts wait for the player; after the last he can buy it again

const fund = part<{ buy: boolean; has_reward: number[]; logindays: number; day: number }>(
  'card week fund',
  () => ({ buy: false, has_reward: [], logindays: 0, day: 0 }),
);
tellNamed([fund], 'recharge.S2C_OneWeekFundInfo', (player) => fund.of(player));
setUpActivity(GMActivityType.OneWeekFund, { st: 0, et: 4e9, rt: 4e9, ...weekFund });

/** Counts the days on which the player signs in. They needn't be consecutive. */
function countMorning(player: Player): void {
  const kept = fund.of(player);
  const today = player.world.clock.day();
  // `day` is the last day counted, so repeated calls on one day add nothing. A day without a
  // sign-in only delays the next reward. Counting stops at `weekFund.days`.
  if (!kept.buy || kept.day === today || kept.logindays >= weekFund.days) return;
  kept.day = today;
  kept.logindays++;
}
asTimePasses((player) => {
  if (player.has(fund.name)) countMorning(player);
});

answerNamed('recharge.C2S_OneWeekFundBuy', (player) => {
  if (fund.of(player).buy) refuse(Code.OWNED);
  spend(player, [weekFund.price]);
  // Starts a new round in the same stored object. With `day` back at 0, the call below counts
  // today at once, so the first reward can be drawn right after the purchase.
  Object.assign(fund.of(player), { buy: true, has_reward: [], logindays: 0, day: 0 });
  countMorning(player);
});

answerNamed('recharge.C2S_OneWeekFundDrawReward', (player, { day }) => {
  const kept = fund.of(player);
  // The negated range also refuses a `day` that is missing or NaN, since comparisons with these
  // are false.
  if (!kept.buy || !(day >= 1 && day <= kept.logindays)) refuse(Code.NOT_YET);
  if (kept.has_reward.includes(day)) refuse(Code.TAKEN);
  // Rewards may be drawn late and in any order up to `logindays`. It is therefore the length of
  // this list, not the number of the day, that shows when the round is over.
  kept.has_reward.push(day);
  // After the last reward the fund can be bought again
  if (kept.has_reward.length === weekFund.days) kept.buy = false;
  return { award: gain(player, [weekFund.daily]) };
});

// --- Imprints as rewards, once for stars, and each day for payments since midnight

const marks = part<{ taken: number[] }>('card mark tasks', () => ({ taken: [] }));
const paidToday = dailyPart('card paid today', () => ({ cents: 0, taken: 0 }));
// Payments come in yuan, but `TaskValue` is in cents: 30 yuan add 3000.
onPayment((player, yuan) => {
  paidToday.of(player).cents += 100 * yuan;
});

/**
 * Task 1 has the value 1, task 2 has 2, task 3 has 4. Ids must stay within 1 to 32: shifts wrap
 * around, so 33 would share the bit of 1.
 */
const bit = (id: number) => 1 << (id - 1);
/**
 * The mask of all tasks that today's payments reach, including those already taken. With tasks 1
 * and 2 reached it is 1 | 2 = 3.
 */
const earned = (player: Player) =>
  DNARechargeConfig.rows()
    .filter(({ TaskValue }) => paidToday.of(player).cents >= TaskValue)
    .reduce((mask, { ID }) => mask | bit(ID), 0);
const goodsFor = ({ FirstRechargeGive, Diamonds }: DNARechargeConfig) =>
  [FirstRechargeGive, Diamonds].map(([id, size]) => [id!, size!] as const);

// Works on the values of the day that has ended, which come as an argument, whereas `earned` reads
// the stored part. If tasks 1 and 2 were reached and `taken` is 1, just the goods of task 2 are
// handed over.
onReset(paidToday, (player, { cents, taken }) => {
  const due = DNARechargeConfig.rows().filter(
    ({ ID, TaskValue }) => cents >= TaskValue && !(taken & bit(ID)),
  );
  giveUnclaimed(player, FunctionType.DNAImprint, due.flatMap(goodsFor), { isPaid: true });
});

/**
 * 1 means taken, 2 ready to be claimed, 0 not reached. Taken comes first, because the stars still
 * suffice after the claim.
 */
const taskState = (player: Player, { ID, Value1 }: { ID: number; Value1: number }) =>
  marks.of(player).taken.includes(ID) ? 1 : (factsOf(player).stars ?? 0) >= Value1 ? 2 : 0;

// `chapters` is listed because the stars earned there decide the status of a task.
tellNamed([marks, paidToday, chapters, profiles], 'cs.S2C_GetActiveMarkInfo', (player) => ({
  tasks: BaseActivityTaskConfig.rows().map((row) => ({ taskid: row.ID, status: taskState(player, row) })),
  rechargetaskcanget: earned(player),
  rechargetaskgeted: paidToday.of(player).taken,
}));

answerNamed('cs.C2S_GetActiveMarkAward', (player, { taskid }) => {
  const row = BaseActivityTaskConfig.Get(taskid) ?? refuse(Code.NOT_FOUND);
  if (taskState(player, row) !== 2) refuse(Code.NOT_YET);
  marks.of(player).taken.push(taskid);
  const goods = amountsOf(row.Rewards, row.RewardCnts);
  return { tasks: { taskid, status: 1 }, award: gain(player, goods) };
});

answerNamed('cs.C2S_GetActiveMarkRechargeAward', (player, { taskid }) => {
  const row = DNARechargeConfig.Get(taskid) ?? refuse(Code.NOT_FOUND);
  const today = paidToday.of(player);
  // `earned` is computed anew from the day's sum, so nothing has to be stored when a payment
  // reaches a further task.
  if (!(earned(player) & bit(taskid))) refuse(Code.NOT_YET);
  if (today.taken & bit(taskid)) refuse(Code.TAKEN);
  today.taken |= bit(taskid);
  return {
    rechargetaskcanget: earned(player),
    rechargetaskgeted: today.taken,
    award: gain(player, goodsFor(row)),
  };
});

// --- Recommended imprints, each once a week

const imprints = purchasesOf('card imprint offers');
setUpActivity(GMActivityType.DNARecommendGift, {
  DNARec: imprintOffers.map(([mark, price]) => ({ mark, price: [ItemIDEnum.Gem, price] })),
  Rec: [],
});

/**
 * A sold imprint is shown as an empty list. The end is the next Monday at midnight, and on a
 * Monday the one a week later.
 */
const actOf = (player: Player, i: number) => {
  const [imprint] = imprintOffers[i]!;
  const isSold = countOf(player, imprints, imprint) > 0;
  const end = endOfCycle(player.world.clock, 7);
  return { actid: i + 1, marks: isSold ? [] : [{ key: imprint, value: end }] };
};

tellNamed([imprints, profiles], 'gmact.S2C_GetDNARecActInfo', (player) => ({
  acts: imprintOffers.map((_, i) => actOf(player, i)),
}));

answerNamed('gmact.C2S_BuyDNARecActMarks', (player, { actid, composeid }) => {
  const [imprint, price] = imprintOffers[actid - 1] ?? refuse(Code.NOT_FOUND);
  // Position and imprint must agree, so that a client with an outdated list doesn't pay for a
  // different imprint.
  if (imprint !== composeid) refuse(Code.NOT_FOUND);
  countPurchase(player, imprints, { id: imprint, count: 1, limit: 1, cycle: 7 });
  spend(player, [[ItemIDEnum.Gem, price]]);
  // `actOf` runs after the purchase is counted, so the reply already shows the imprint as sold.
  return { act: actOf(player, actid - 1), award: gain(player, [[imprint, 1]]) };
});

// --- Small offers of the day: each once, until midnight

const today = dailyPart('card daily gifts', () => ({ hasdraw: false, bought: {} as Record<number, number> }));
tellNamed([], 'cs.S2C_DailyGiftConfig', () => ({
  free: dailyFree,
  items: dailyGifts.map(([name, price, goods], i) => ({
    id: i + 1,
    name,
    cost: [1, ItemIDEnum.Gem, price],
    goods,
  })),
}));

tellNamed([today, profiles], 'cs.S2C_DailyGiftBuyInfo', (player) => {
  const { hasdraw, bought } = today.of(player);
  // Keys of an object are strings, but the client needs the ids as numbers.
  return { hasdraw, items: Object.entries(bought).map(([id, num]) => ({ id: Number(id), num })) };
});

answerNamed('cs.C2S_DailyGiftBuyItem', (player, { id }) => {
  const [, price, goods] = dailyGifts[id - 1] ?? refuse(Code.NOT_FOUND);
  const { bought } = today.of(player);
  if (bought[id]) refuse(Code.USED_UP);
  bought[id] = 1;
  spend(player, [[ItemIDEnum.Gem, price]]);
  return { award: gain(player, goods) };
});

answerNamed('cs.C2S_DailyGiftDraw', (player) => {
  if (today.of(player).hasdraw) refuse(Code.TAKEN);
  today.of(player).hasdraw = true;
  return { award: gain(player, dailyFree) };
});

// --- Three parcels of ten draws on three days. Free ones expire after `FREE_DAYS`. Players get bought ones that they
// haven't taken after `ASSIST_DAYS`

interface Parcels {
  /** 1 while the parcels are free, 2 when they can be bought. */
  period: number;
  /**
   * Midnight of the day on which this round began, in seconds. Opening and expiry are both counted
   * from it.
   */
  since: number;
  /**
   * Ids of the parcels taken in this round, counted from 1.
   */
  taken: number[];
  /**
   * 1 once the parcels of period 2 are paid for. It stays 0 while they are free.
   */
  isbuy: number;
}

const FREE_DAYS = 7;
const ASSIST_DAYS = 3;

const parcelsOf = part<Parcels>('card parcels', ({ world }) => ({
  period: 1,
  since: world.clock.midnight(),
  taken: [],
  isbuy: 0,
}));

const daysOf = ({ period }: Parcels) => (period === 1 ? FREE_DAYS : ASSIST_DAYS);
/**
 * The first moment at which the round is over. Free parcels from a Monday end at midnight on the
 * next Monday, bought ones on Thursday.
 */
const endOf = ({ clock }: World, kept: Parcels) => clock.daysLater(daysOf(kept), kept.since);

tellNamed([parcelsOf], 'useract.S2C_SendCardsTimesNotify', (player) => {
  const kept = parcelsOf.of(player);
  const { clock } = player.world;
  const isOpen = kept.period === 1 || kept.isbuy === 1;
  const cards = parcels.ids.map((_, i) => {
    const isLeft = isOpen && !kept.taken.includes(i + 1);
    // Parcel `i + 1` opens `i` days after the start, so the third one opens after two days. For
    // bought parcels that is the last day of the three.
    const isReady = isLeft && clock.now() >= clock.daysLater(i, kept.since);
    return {
      id: i + 1,
      time: isLeft ? endOf(player.world, kept) : 0,
      cards: isReady ? [parcels.ticket] : [],
    };
  });
  return { period: kept.period, cards, overbuytime: endOf(player.world, kept), isbuy: kept.isbuy };
});

// Once the free parcels are claimed or expired, the player can buy three more
asTimePasses((player) => {
  if (!player.has(parcelsOf.name)) return;
  const kept = parcelsOf.of(player);
  const now = player.world.clock.now();
  // A round ends when its time is up or when all parcels are taken. In period 2 this also renews
  // an offer that nobody bought.
  if (now < endOf(player.world, kept) && kept.taken.length < parcels.ids.length) return;
  // Free parcels that expire are lost, since `isbuy` is 0 for them. Of three bought parcels with
  // one taken, two are left, which makes 20 tickets at ten each.
  const left = kept.isbuy ? parcels.ids.length - kept.taken.length : 0;
  const goods = [[parcels.ticket, left * parcels.size]] as const;
  if (left) giveUnclaimed(player, FunctionType.Gacha, goods, { isPaid: true });
  Object.assign(kept, { period: 2, since: player.world.clock.midnight(), taken: [], isbuy: 0 });
});

answerNamed('useract.C2S_GetCardsAward', (player, { period, id }) => {
  const kept = parcelsOf.of(player);
  const isOpen = kept.period === 1 || kept.isbuy === 1;
  const { clock } = player.world;
  const now = clock.now();
  // The period in the request must be the current one, so a late claim for a free parcel can't
  // take a bought one.
  if (period !== kept.period || !isOpen || !(id >= 1 && id <= parcels.ids.length)) refuse(Code.NOT_FOUND);
  if (kept.taken.includes(id)) refuse(Code.TAKEN);
  if (now < clock.daysLater(id - 1, kept.since) || now >= endOf(player.world, kept)) refuse(Code.NOT_YET);
  kept.taken.push(id);
  return { award: gain(player, [[parcels.ticket, parcels.size]]) };
});

sellForTickets(TicketProduct.UrgentAssist, (player) => {
  const kept = parcelsOf.of(player);
  if (kept.period === 1 || kept.isbuy) refuse(Code.OWNED);
  // The round starts on the day of purchase, not when the offer appeared. The first parcel is
  // therefore ready at once, and the full three days remain.
  Object.assign(kept, { isbuy: 1, since: player.world.clock.midnight(), taken: [] });
});

// There is no bonus data yet
answerNamed('cs.C2S_GetBonusData', () => ({ items: [] }));
