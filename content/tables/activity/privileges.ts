// Month cards: duration, daily reward and privileges; and the paid tracks of activities. Prices: `products.ts`. Buying
// a card again extends it, and rewards of missed days come by mail (`server/features/month-cards.ts`).

import { Parameter } from '../../../src/config/parameter-ids.ts';
import { PrivilegeSubType as Privilege } from '../../../src/core/enums/game.ts';
import { diamonds, energy, goods } from '../ids.ts';
import { rewardGroup } from '../rewards.ts';
import { seed } from '../seed.ts';
import { parameterValue } from '../system/parameters.ts';
import { textsById } from '../texts.ts';
import { activityId } from './tasks.ts';

/** Ids of products. */
const VALUE_CARD = 1001;
const PRIVILEGE_CARD = 1002;

/** Days that a month card lasts. */
const CARD_DAYS = 30;
const DAILY_REWARD = 200007;

const cards = seed('TableVipYK', [
  { id: 1, czId: VALUE_CARD, ykName: '1115001', desc: '1115003', dayGet: DAILY_REWARD, allDay: CARD_DAYS },
  { id: 2, czId: PRIVILEGE_CARD, ykName: '1115002', desc: '1115004', dayGet: 0, allDay: CARD_DAYS },
]);

/** Over thirty days, the card gives ten times the diamonds that its price buys otherwise. */
const dailyReward = rewardGroup(DAILY_REWARD, [diamonds(100), energy(20)]);

/** The prices of further daily challenges, with one more challenge at the last price. */
const oneMore = (parameter: number) =>
  parameterValue(parameter).replace(/\d+(?=_\d+_\d+_\d+$)/, (limit) => String(Number(limit) + 1));

const ENERGY_CAP = 50;
const DONATIONS = 1;
/** Thousandths of a sweep's reward that are added. */
const SWEEP_MORE = 300;
const IDLE_HOURS = 12;

const descriptions = textsById({
  1115003: [
    '变异作战额外购买次数+1',
    '深渊挑战额外购买次数+1',
    '自由模式额外购买次数+2',
    `扫荡奖励+${SWEEP_MORE / 10}%`,
    `挂机时长+${100 * (IDLE_HOURS / Number(parameterValue(Parameter.IdleRewardHours)) - 1)}%`,
  ].join('\\n'),
  1115004: [
    '免除所有广告',
    `体力上限+${ENERGY_CAP - Number(parameterValue(Parameter.EnergyCap))}`,
    '无限次扫荡',
    `公会捐献次数+${DONATIONS}`,
    '战斗中自动选择技能卡',
  ].join('\\n'),
});

const privileges = seed('TablePrivilege', [
  { id: Privilege.NoAd, czId: PRIVILEGE_CARD, param: '' },
  { id: Privilege.AddMaxEnergy, czId: PRIVILEGE_CARD, param: String(ENERGY_CAP) },
  { id: Privilege.AutoSelect, czId: PRIVILEGE_CARD, param: '' },
  { id: Privilege.InfiniteRaid, czId: PRIVILEGE_CARD, param: '999999_5' },
  { id: Privilege.AddGuildContributionCount, czId: PRIVILEGE_CARD, param: String(DONATIONS) },
  {
    id: Privilege.MutationAdditionalBuyCount,
    czId: VALUE_CARD,
    param: oneMore(Parameter.MutationChallengePrices),
  },
  { id: Privilege.AFKAdditionalAward, czId: VALUE_CARD, param: String(SWEEP_MORE) },
  { id: Privilege.AFKMaxTime, czId: VALUE_CARD, param: String(IDLE_HOURS) },
  { id: Privilege.FreeModeAdditionalBuyCount, czId: VALUE_CARD, param: '1_15_999999_50;4_15_999999_100' },
  { id: Privilege.AbyssAdditionalBuyCount, czId: VALUE_CARD, param: oneMore(Parameter.AbyssChallengePrices) },
]);

/** `product` decides what a track costs; `price` isn't shown anywhere. */
const track = (id: number, refreActId: number, product: number, price: number) => ({
  id,
  refreActId,
  pay: [goods.money, product, price] as [number, number, number],
});

const tracks = seed('TableTqShop', [
  track(1, activityId.levelFund, 1011, 68),
  track(2, activityId.warPlan, 1012, 68),
  track(3, activityId.battlePass, 1013, 30),
  track(4, activityId.battlePass, 1014, 98),
  track(5, activityId.firstRecharge, 2011, 6),
  track(6, activityId.firstRecharge, 2012, 98),
  track(7, activityId.firstRecharge, 2013, 198),
]);

export const paidPrivileges = [cards, descriptions, dailyReward, privileges, tracks];
