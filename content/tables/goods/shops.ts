// Shops: goods, prices, and how often each can be bought in a day, a week, a month or at all (`limit`). When limits
// start again: `server/features/shops.ts`. Prices for real money: `content/tables/activity/products.ts`.

import { arcaneSkills } from '../growth/arcane.ts';
import { partners } from '../growth/partners.ts';
import { skins } from '../growth/skins.ts';
import {
  anyEquip,
  anyGem,
  anyOf,
  anyRune,
  coins,
  energy,
  goods,
  item,
  shardOf,
  supplies,
  things,
} from '../ids.ts';
import { rowsOf, seed } from '../seed.ts';
import { currencies } from './currencies.ts';
import { frames } from './frames.ts';
import { materials } from './materials.ts';
import { random } from './random.ts';

type Triple = [type: number, id: number, count: number];

interface Ware {
  goods: Triple;
  /** In the shop's currency. Left out for goods that are free or paid with an advertisement. */
  price?: number;
  /**
   * Purchases allowed in a number of days: 1, 7 or 30, or -1 for the duration of an activity. With a count of -1, the
   * goods can be bought only once, ever. Left out for goods without a limit.
   */
  limit?: [count: number, days: 1 | 7 | 30 | -1];
  discount?: number;
  icon?: string;
  /** How it is paid if not with a price: 0 free, 999 with an advertisement. */
  for?: 0 | 999;
}

const daily = (count: number): Ware['limit'] => [count, 1];
const weekly = (count: number): Ware['limit'] => [count, 7];
const monthly = (count: number): Ware['limit'] => [count, 30];
const once = (count: number): Ware['limit'] => [count, -1];
/** Practically unlimited. The shop would name no period for goods without a limit. */
const PLENTY = daily(100);
/** For goods that a player needs only once. */
const ONCE_FOR_ALL: Ware['limit'] = [-1, -1];

const one = (type: number, id: number): Triple => [type, id, 1];

/** Shops: their number, their currency, and their goods by slot. */
const SHOPS: [
  shop: 1 | 2 | 11 | 12 | 13 | 14 | 15 | 16 | 1001,
  currency: Triple,
  wares: Record<number, Ware>,
][] = [
  [
    1,
    one(goods.currency, item.diamonds),
    {
      1: { goods: coins(500), for: 999, limit: daily(1), icon: 'pic_gold_1' },
      2: { goods: coins(300), for: 0, limit: daily(1), icon: 'pic_gold_1' },
      3: { goods: coins(1000), price: 90, discount: 9, icon: 'pic_gold_2' },
      4: { goods: coins(5000), price: 400, discount: 8, icon: 'pic_gold_3' },
    },
  ],
  [
    // Screens with draws lead here if the player lacks tickets
    2,
    one(goods.currency, item.diamonds),
    {
      1: { goods: things(item.gemTicket, 1), price: 50, limit: PLENTY },
      2: { goods: things(item.fineGemTicket, 1), price: 150, limit: PLENTY },
      3: { goods: things(item.crystal, 10), price: 100, limit: daily(5) },
      4: { goods: anyOf(item.anyPartMaterial, 20), price: 60, limit: daily(10) },
      5: { goods: anyOf(item.anyScroll, 100), price: 80, limit: daily(10) },
      6: { goods: things(item.weaponWood, 20), price: 80, limit: daily(5) },
      7: { goods: things(item.partnerTicket, 1), price: 30, limit: daily(10) },
      8: { goods: energy(10), for: 999, limit: daily(3) },
      9: { goods: energy(15), price: 60, limit: daily(5) },
      10: { goods: things(item.partnerFood, 10), price: 80, limit: daily(5) },
      11: { goods: things(item.brick, 10), price: 80, limit: daily(5) },
    },
  ],
  [
    // World boss. Players earn about 200 of its coins a day
    11,
    one(goods.currency, item.bossCoin),
    {
      1: { goods: things(item.brick, 10), price: 60, limit: daily(5) },
      2: { goods: things(item.wallPlan, 5), price: 80, limit: daily(3) },
      3: { goods: things(item.wallStar, 1), price: 1500, limit: monthly(2) },
      4: { goods: one(goods.pet, 401020), price: 2000, limit: weekly(1) },
      5: { goods: one(goods.wallSkin, item.wall + 1), price: 4000, limit: monthly(1) },
    },
  ],
  [
    // Mutation. Players earn about 60 crystals a day, which they also need for equipment
    12,
    one(goods.item, item.crystal),
    {
      1: { goods: anyOf(item.anyPartMaterial, 20), price: 10, limit: daily(5) },
      2: { goods: things(item.washing, 2), price: 30, limit: weekly(5) },
      3: { goods: anyOf(anyEquip(3), 1), price: 40, limit: weekly(3) },
      4: { goods: anyOf(anyEquip(5), 1), price: 200, limit: weekly(1) },
    },
  ],
  [
    // Guild. Members earn about 4000 coins a day
    13,
    one(goods.currency, item.guildCoin),
    {
      1: { goods: things(item.weaponWood, 10), price: 400, limit: daily(3) },
      2: { goods: things(supplies(1), 1), price: 500, limit: daily(2) },
      3: { goods: things(item.fineGemTicket, 1), price: 1500, limit: daily(2) },
      4: { goods: things(shardOf(101050), 5), price: 1500, limit: daily(1) },
      5: { goods: anyOf(anyRune(4), 1), price: 5000, limit: weekly(2) },
      6: { goods: things(item.weaponStar, 1), price: 25_000, limit: monthly(2) },
      7: { goods: one(goods.costume, 905030), price: 80_000, limit: ONCE_FOR_ALL },
    },
  ],
  [
    // Abyss. Players earn about 400 coins a day
    14,
    one(goods.currency, item.abyssCoin),
    {
      1: { goods: things(item.partnerFood, 10), price: 80, limit: daily(3) },
      2: { goods: things(shardOf(101060), 5), price: 200, limit: daily(1) },
      3: { goods: things(item.washing, 2), price: 120, limit: daily(2) },
      4: { goods: one(goods.pet, 401010), price: 2500, limit: weekly(1) },
      5: { goods: things(item.coreStar, 1), price: 3000, limit: monthly(2) },
      6: { goods: one(goods.coreSkin, item.core + 2), price: 8000, limit: monthly(1) },
    },
  ],
  [
    // Free mode. Players earn about 150 coins a day
    15,
    one(goods.currency, item.freeModeCoin),
    {
      1: { goods: things(item.weaponWood, 10), price: 40, limit: daily(3) },
      2: { goods: anyOf(anyRune(2), 1), price: 60, limit: daily(1) },
      3: { goods: anyOf(anyRune(4), 1), price: 300, limit: weekly(1) },
      4: { goods: things(item.weaponStar, 1), price: 1500, limit: monthly(2) },
    },
  ],
  [
    // Arena. Players earn 10,000 coins a day on low places, and several times that on the first ones
    16,
    one(goods.currency, item.arenaCoin),
    {
      1: { goods: things(item.fineGemTicket, 1), price: 5000, limit: daily(2) },
      2: { goods: things(item.partnerTicket, 1), price: 5000, limit: daily(2) },
      3: { goods: one(goods.item, item.frame + 2), price: 150_000, limit: ONCE_FOR_ALL },
      4: { goods: things(supplies(3), 1), price: 30_000, limit: weekly(2) },
      5: { goods: one(goods.pet, 401030), price: 100_000, limit: weekly(1) },
      6: { goods: one(goods.weaponSkin, item.weapon + 3), price: 350_000, limit: monthly(1) },
      7: { goods: one(goods.costume, 905040), price: 500_000, limit: ONCE_FOR_ALL },
    },
  ],
  [
    1001,
    one(goods.currency, item.luckyCoin),
    {
      1: { goods: things(item.fineGemTicket, 1), price: 10, limit: once(10) },
      2: { goods: things(supplies(2), 1), price: 20, limit: once(5) },
      4: { goods: anyOf(anyGem(6), 1), price: 80, limit: once(2) },
      5: { goods: one(goods.item, item.frame + 1), price: 100, limit: ONCE_FOR_ALL },
    },
  ],
];

const sold = [...currencies, ...materials, ...random, ...frames, ...partners, ...skins, ...arcaneSkills];
const names = new Map(rowsOf('TableItem', sold).map(({ id, name }) => [id, name]));

/** Each slot has a pool of its own with a single entry, so it always sells the same. */
const slots = SHOPS.flatMap(([shop, currency, wares]) =>
  Object.entries(wares).map(([slot, ware]) => ({
    id: shop * 100 + Number(slot),
    shop,
    slot: Number(slot),
    currency,
    ware,
  })),
);

const places = seed(
  'TablePvpShop',
  slots.map(({ id, shop, slot, ware: { limit = [0, 0] } }) => ({
    id: shop * 1000 + slot,
    shopType: shop,
    wareFold: slot,
    poolID: id,
    buyNum: limit[0],
    gap: limit[1],
  })),
);

const wares = seed(
  'TableShopPool',
  slots.map(({ id, currency, ware }) => ({
    id,
    poolId: id,
    randItemType: ware.goods[0],
    randItemId: ware.goods[1],
    randItemNum: ware.goods[2],
    buyType: ware.for ?? currency[0],
    buyId: ware.price ? currency[1] : 0,
    buyNum: ware.price ?? 0,
    discount: ware.discount,
    name: names.get(ware.goods[1])!,
    icon: ware.icon,
  })),
);

export const shops = [places, wares];
