// Everything for real money, with its price in yuan. Goods of gifts and tracks are in the files beside this one. How an
// order is delivered: `server/login/orders.ts`.

import { goods, item } from '../ids.ts';
import { rowsOf, seed } from '../seed.ts';
import { textBlock, textsById } from '../texts.ts';

const { textId, texts } = textBlock(51);

/** Kinds of products (`czType`). */
const DIAMONDS = 0;
const CARD = 1;
const GIFT = 2;
const TRACK = 3;

const PACKS: [yuan: number, name: string][] = [
  [6, '一把钻石'],
  [30, '一袋钻石'],
  [68, '一盒钻石'],
  [128, '一箱钻石'],
  [328, '一车钻石'],
  [648, '一屋子钻石'],
];
const FIRST_PACK_NAME = 8000001;

const packNames = textsById(Object.fromEntries(PACKS.map(([, name], i) => [FIRST_PACK_NAME + i, name])));

/** Diamond packs. The first purchase of each gives twice the diamonds. */
const packs = seed(
  'TableVipCZ',
  PACKS.map(([yuan], i) => ({
    id: 100 * (i + 1),
    czType: DIAMONDS,
    czCost: yuan,
    czGet: 10 * yuan,
    isCanFir: 1,
    firstGet: `${goods.currency}_${item.diamonds}_${10 * yuan}`,
    czName: String(FIRST_PACK_NAME + i),
    icon: `icon_${yuan}`,
  })),
);

function products(czType: number, name: string, rows: [id: number, yuan: number, actId: number][]) {
  return seed(
    'TableVipCZ',
    rows.map(([id, czCost, actId]) => ({ id, czType, czCost, czName: String(textId(name)), actId })),
  );
}

const week = [1, 2, 3, 4, 5, 6, 7];

const cards = products(CARD, '月卡', [
  [1001, 30, 1],
  [1002, 30, 2],
]);
const tracks = products(TRACK, '进阶奖励', [
  [1011, 68, 1],
  [1012, 12, 2],
  [1013, 30, 3],
  [1014, 98, 4],
]);
const tiers = products(TRACK, '首充礼包', [
  [2011, 6, 5],
  [2012, 98, 6],
  [2013, 198, 7],
]);
const gifts = products(GIFT, '特惠礼包', [
  ...week.map((n): [number, number, number] => [2020 + n, 6, 100010 + n]),
  ...week.map((n): [number, number, number] => [2027 + n, 30, 100020 + n]),
  [5001, 1, 105001],
  [5002, 6, 105002],
  [5003, 30, 105003],
  [5004, 6, 105004],
]);

const prices = new Map(
  rowsOf('TableVipCZ', [cards, tracks, tiers, gifts]).map(({ id, czCost }) => [id, czCost]),
);
/** Price of a product, in yuan. */
export const priceOf = (product: number) => prices.get(product)!;

export const sold = [packNames, packs, cards, tracks, tiers, gifts, texts];
