// Limited offers: their gifts and prices. What makes each one appear: `starters.ts`; how long it stays:
// `activities.ts`. Each comes once.

import { anyEquip, anyOf, coins, diamonds, item, things } from '../ids.ts';
import { textBlock } from '../texts.ts';
import { forDiamonds, forMoney, giftsForSale } from './gifts.ts';
import { activityId } from './tasks.ts';

/**
 * `textId` gives the id that a gift stores as its title, and `texts` belongs to the same block.
 * The number differs from those in `products.ts` (51) and `tracks.ts` (53).
 */
const { textId, texts } = textBlock(56);

/** Offered at the player's first milestones, with goods for the next ones. */
const firstSteps = giftsForSale(activityId.offer, [
  {
    id: 5001,
    title: textId('初战补给'),
    price: forMoney(5001),
    award: [diamonds(60), things(item.gemTicket, 3), coins(1000)],
  },
  {
    id: 4011,
    title: textId('磨刀不误守城'),
    price: forDiamonds(60),
    award: [anyOf(item.anyPartMaterial, 30), coins(500)],
  },
  {
    id: 4021,
    title: textId('开门大吉'),
    price: forMoney(2031),
    award: [diamonds(300), anyOf(anyEquip(4), 2), things(item.fineGemTicket, 5)],
  },
]);

/**
 * `forMoney` takes the id of a product, not an amount: in `products.ts`, 5002 costs 6 yuan, and
 * 2032 costs 30 as the fifth of the ids from 2027 + 1 on. `forDiamonds` takes the amount itself.
 */
const barrier = giftsForSale(activityId.offer + 1, [
  {
    id: 5002,
    title: textId('守墙工具包'),
    price: forMoney(5002),
    award: [diamonds(60), anyOf(anyEquip(4), 1), things(item.crystal, 15)],
  },
  {
    id: 4012,
    title: textId('临时抱佛脚'),
    price: forDiamonds(250),
    award: [anyOf(item.anyScroll, 300), things(item.weaponWood, 60)],
  },
  {
    id: 4022,
    title: textId('一锤定音'),
    price: forMoney(2032),
    award: [diamonds(300), anyOf(anyEquip(5), 1), things(item.crystal, 100)],
  },
]);

/**
 * Products 5003 and 2033 must not be used in another gift, as `rules.ts` reports a product with
 * more than one seller. Both cost 30 yuan.
 */
const partners = giftsForSale(activityId.offer + 2, [
  {
    id: 5003,
    title: textId('高薪招募令'),
    price: forMoney(5003),
    award: [diamonds(300), things(item.partnerTicket, 10)],
  },
  {
    id: 4013,
    title: textId('加餐申请'),
    price: forDiamonds(250),
    award: [things(item.partnerTicket, 2), things(item.partnerFood, 30)],
  },
  {
    id: 4023,
    title: textId('伙伴食堂包月'),
    price: forMoney(2033),
    award: [diamonds(300), things(item.partnerFood, 200)],
  },
]);

/**
 * The last of the four activity ids that begin at `activityId.offer`, here 50004.
 */
const wall = giftsForSale(activityId.offer + 3, [
  {
    id: 5004,
    title: textId('一车好砖'),
    price: forMoney(5004),
    award: [diamonds(60), things(item.brick, 40)],
  },
  {
    id: 4014,
    title: textId('图纸影印件'),
    price: forDiamonds(250),
    award: [things(item.wallPlan, 5), things(item.brick, 40)],
  },
  {
    id: 4024,
    title: textId('加高加固套餐'),
    price: forMoney(2034),
    award: [diamonds(300), things(item.wallPlan, 15), things(item.brick, 150)],
  },
]);

/**
 * `texts` has to be exported with the gifts, because their rows refer to titles only by id.
 */
export const offers = [...firstSteps, ...barrier, ...partners, ...wall, texts];
