import { PrivilegeSubType as Privilege } from '../../../src/core/enums/game.ts';
import { diamonds, energy, goods } from '../ids.ts';
import { rewardGroup } from '../rewards.ts';
import { rowsOf, seed } from '../seed.ts';
import { parameters } from '../system/parameters.ts';
import { activityId } from './tasks.ts';

/** Products. */
const VALUE_CARD = 1001;
const PRIVILEGE_CARD = 1002;

const DAILY_REWARD = 200007;

const cards = seed('TableVipYK', [
  { id: 1, czId: VALUE_CARD, ykName: '1115001', desc: '1115003', dayGet: DAILY_REWARD },
  { id: 2, czId: PRIVILEGE_CARD, ykName: '1115002', desc: '1115004', dayGet: 0 },
]);

/** Over its thirty days the card gives ten times the diamonds that its price buys. */
const dailyReward = rewardGroup(DAILY_REWARD, [diamonds(100), energy(20)]);

/** What further challenges cost everybody, and one more of them. */
function oneMore(parameter: number): string {
  const { value } = rowsOf('TablePara', [parameters]).find(({ id }) => id === parameter)!;
  return value.replace(/\d+(?=_\d+_\d+_\d+$)/, (limit) => String(Number(limit) + 1));
}

const privileges = seed('TablePrivilege', [
  { id: Privilege.NoAd, czId: PRIVILEGE_CARD, param: '' },
  { id: Privilege.AddMaxEnergy, czId: PRIVILEGE_CARD, param: '50' },
  { id: Privilege.AutoSelect, czId: PRIVILEGE_CARD, param: '' },
  { id: Privilege.InfiniteRaid, czId: PRIVILEGE_CARD, param: '999999_5' },
  { id: Privilege.AddGuildContributionCount, czId: PRIVILEGE_CARD, param: '1' },
  { id: Privilege.MutationAdditionalBuyCount, czId: VALUE_CARD, param: oneMore(120026) },
  // Thousandths of a sweep's reward
  { id: Privilege.AFKAdditionalAward, czId: VALUE_CARD, param: '300' },
  { id: Privilege.AFKMaxTime, czId: VALUE_CARD, param: '12' },
  { id: Privilege.FreeModeAdditionalBuyCount, czId: VALUE_CARD, param: oneMore(120036) },
  { id: Privilege.AbyssAdditionalBuyCount, czId: VALUE_CARD, param: oneMore(120021) },
]);

/** The product alone says what a track costs; the price beside it is shown nowhere. */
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

export const paidPrivileges = [cards, dailyReward, privileges, tracks];
