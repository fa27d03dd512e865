// Daily and weekly gifts: prices, goods, and how often each can be bought (`times`, otherwise once). When that starts
// again: `activities.ts`. Prices for real money: `products.ts`.

import { anyEquip, anyGem, anyOf, coins, diamonds, energy, item, things } from '../ids.ts';
import { textBlock } from '../texts.ts';
import { forAdvertisement, forDiamonds, forMoney, giftsForSale } from './gifts.ts';
import { activityId } from './tasks.ts';

/**
 * Holds the titles of the daily and the weekly gifts alike, so `texts` is exported once, after
 * both.
 */
const { textId, texts } = textBlock(55);

/**
 * The second argument of `forDiamonds` changes only the label, not the price: gift 1004 costs 150
 * diamonds as written, and its label is 600. Its `after: 1003` becomes the task id 101003 in
 * `giftsForSale`. Gift 1003 has no `times`, so a single purchase sells it out.
 */
const day = giftsForSale(activityId.dayGifts, [
  { id: 1001, title: textId('早安问候'), price: forDiamonds(0), award: [coins(500)] },
  {
    id: 1002,
    title: textId('广告时间到'),
    price: forAdvertisement,
    award: [anyOf(item.anyPartMaterial, 10), things(item.gemTicket, 1)],
  },
  {
    id: 1003,
    title: textId('今日半价'),
    price: forDiamonds(60, 5),
    award: [things(item.gemTicket, 1), coins(500), anyOf(item.anyPartMaterial, 10)],
  },
  // Shown once the cheaper gift before it is sold out
  {
    id: 1004,
    title: textId('再来一份'),
    price: forDiamonds(150, 6),
    award: [things(item.fineGemTicket, 1), things(item.crystal, 10)],
    after: 1003,
  },
  {
    id: 1005,
    title: textId('守城人的便当'),
    price: forMoney(2021),
    award: [diamonds(60), energy(15), anyOf(item.anyScroll, 100), things(item.weaponWood, 10)],
    times: 2,
  },
]);

/**
 * Ids begin at 2001 because these gifts share their two tables with the daily ones (from 1001),
 * the challenges' (from 3001) and the card flip's (from 4001). They needn't rise along the list:
 * 2006 stands before 2004, and `giftsForSale` keeps the rows in the order written here.
 */
const week = giftsForSale(activityId.weekGifts, [
  {
    id: 2001,
    title: textId('广告时间更长'),
    price: forAdvertisement,
    award: [diamonds(30), things(item.gemTicket, 1)],
    times: 3,
  },
  {
    id: 2002,
    title: textId('一周采购单'),
    price: forDiamonds(225, 5),
    award: [things(item.fineGemTicket, 2), things(item.partnerTicket, 1), coins(1500)],
  },
  {
    id: 2003,
    title: textId('铁匠铺清仓'),
    price: forDiamonds(500, 6),
    award: [things(item.crystal, 50), anyOf(item.anyPartMaterial, 110)],
    times: 2,
  },
  {
    id: 2006,
    title: textId('军需官的零钱罐'),
    price: forDiamonds(200, 4),
    award: [coins(6000)],
    times: 3,
  },
  {
    id: 2004,
    title: textId('宝石匠的私藏'),
    price: forMoney(2029),
    award: [diamonds(300), things(item.fineGemTicket, 5), anyOf(anyGem(5), 1)],
    times: 3,
  },
  {
    id: 2005,
    title: textId('远征军补给'),
    price: forMoney(2030),
    award: [diamonds(300), things(item.weaponWood, 150), anyOf(anyEquip(5), 1)],
    times: 3,
  },
]);

/**
 * `day` and `week` are two seeds each, one with prices and one with tasks, hence the spreads.
 */
export const dayAndWeekGifts = [...day, ...week, texts];
