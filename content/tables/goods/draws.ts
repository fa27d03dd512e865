// Draws of gems and partners: price, prizes and their chances, guaranteed prizes (`naward`), free draws a day
// (`adfreetime`). They cost tickets, whose price is in `shops.ts`.

import { FunctionType as Type } from '../../../src/core/enums/function-type.ts';
import { anyGem, goods, item, shardOf } from '../ids.ts';
import { seed } from '../seed.ts';

/** Price of a draw: one ticket, or ten for ten draws. */
const tickets = (ticket: number): [number, number, number, 1 | 10][] => [
  [goods.item, ticket, 1, 1],
  [goods.item, ticket, 10, 10],
];

const DAY = 86_400;

const pools = seed('TableDrawCard', [
  {
    id: 1,
    type: 1,
    cardId: 101,
    adfreetime: 1,
    ncard: [[1, 101]],
    naward: [[10, 102]],
    ncost: tickets(item.gemTicket),
  },
  {
    id: 2,
    type: 2,
    cardId: 201,
    adfreetime: 1,
    ncard: [[1, 201]],
    naward: [[10, 202]],
    ncost: tickets(item.fineGemTicket),
  },
  {
    id: 3,
    type: 3,
    cardId: 301,
    freetime: 1,
    freetimegap: DAY,
    naward: [[20, 302]],
    ncost: tickets(item.partnerTicket),
  },
]);

type Prize = [type: number, id: number, quality: number, count: number, weight: number];

const gem = (quality: number, weight: number): Prize => [goods.random, anyGem(quality), quality, 1, weight];
const shards = (id: number, quality: number, weight: number): Prize => [
  goods.item,
  shardOf(id),
  quality,
  5,
  weight,
];
const partner = (id: number, quality: number, weight: number): Prize => [goods.pet, id, quality, 1, weight];

/**
 * Prizes of each group, with weights that add up to 10,000. Groups ending in 2 are the guaranteed prizes (`naward`):
 * of every tenth gem draw, and every twentieth partner draw.
 */
const PRIZES: Record<number, Prize[]> = {
  101: [gem(1, 5000), gem(2, 3200), gem(3, 1400), gem(4, 400)],
  102: [gem(3, 8000), gem(4, 1700), gem(5, 300)],
  201: [gem(3, 6000), gem(4, 3000), gem(5, 850), gem(6, 150)],
  202: [gem(5, 8500), gem(6, 1350), gem(7, 150)],
  301: [
    shards(101010, 3, 2600),
    shards(101040, 3, 2600),
    shards(101050, 4, 1400),
    shards(101060, 4, 1400),
    [goods.item, item.partnerFood, 3, 10, 1600],
    partner(101010, 3, 130),
    partner(101040, 3, 130),
    partner(101050, 4, 70),
    partner(101060, 4, 70),
  ],
  302: [
    partner(101010, 3, 3200),
    partner(101040, 3, 3200),
    partner(101050, 4, 1800),
    partner(101060, 4, 1800),
  ],
};

/** The chests that can contain gems of a quality. */
export const chestsWith = (quality: number): Type[] =>
  [Type.ShopNormalGacha, Type.ShopAdvancedGacha].filter((_, i) =>
    [...PRIZES[100 * (i + 1) + 1]!, ...PRIZES[100 * (i + 1) + 2]!].some(([, id]) => id === anyGem(quality)),
  );

/**
 * All players are told of a prize of this quality or better, by this notice. The keys are the first digit of the
 * group.
 */
const RARE: Record<string, [quality: number, notice: number]> = { 1: [5, 101], 2: [6, 102] };

function noticeOf(pool: string, quality: number): number {
  const [rare, notice] = RARE[pool[0]!] ?? [Infinity, 0];
  return quality >= rare ? notice : 0;
}

const prizes = seed(
  'TableDrawCardAward',
  Object.entries(PRIZES).flatMap(([pool, entries]) =>
    entries.map(([type, itemId, itemQua, num, gailv], i) => ({
      id: Number(pool) * 100 + i + 1,
      cardPoolId: Number(pool),
      type,
      itemId,
      itemQua,
      num,
      gailv,
      guangbo: noticeOf(pool, itemQua),
    })),
  ),
);

export const draws = [pools, prizes];
