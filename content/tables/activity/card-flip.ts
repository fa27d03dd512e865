// Card flip: what a card costs, its prizes, chests, and the activity's shop. All prizes left in a layer are equally
// likely, and there is no daily limit (`server/features/lottery.ts`). How long a run lasts: `activities.ts`.

import { anyEquip, anyGem, anyOf, item, things } from '../ids.ts';
import { seed } from '../seed.ts';
import { textBlock } from '../texts.ts';
import { forDiamonds, giftsForSale } from './gifts.ts';
import { activityId } from './tasks.ts';

const { textId, texts } = textBlock(58);

const flip = seed('TableFanpai', [
  {
    id: activityId.cardFlip,
    cost: ['1_15_999999_40', '2_15_999999_80', '3_15_999999_150', '4_15_999999_250', '5_15_999999_500'],
    passCondition: ['1_16', '2_16', '3_16', '4_16', '5_16'],
    passAward: ['1_32_3014003_1', '2_32_3013010_200', '3_32_3014004_1', '4_40_4000002_1', '5_19_1901002_1'],
    progressAward: [
      '10_15_999998_100',
      '20_15_999998_200',
      '40_32_3014003_1',
      '60_32_3014003_2',
      '100_32_3014004_1',
    ],
  },
]);

/** Prizes of the first layer, beginning with the best one. Deeper layers hold several times as many. */
const CARDS: [type: number, item: number, count: number][] = [
  [3, 3015002, 1],
  [32, 3013000, 1],
  [15, 999998, 100],
  [3, 3012001, 1],
  [3, 3013007, 1],
  [32, 3013010, 10],
  [3, 3015001, 1],
  [3, 3012011, 1],
  [32, 3013000, 5],
  [15, 999998, 500],
  [3, 3012001, 5],
  [3, 3013007, 5],
  [32, 3013010, 50],
  [3, 3015001, 2],
  [3, 3012011, 2],
  [3, 3015003, 1],
];
const LAYERS = [1, 2, 3, 5, 10];

const pool = seed(
  'TableFanpaiAwardPool',
  LAYERS.flatMap((times, i) =>
    CARDS.map(([type, id, count], k) => ({
      id: i * CARDS.length + k + 1,
      actId: activityId.cardFlip,
      layer: i + 1,
      isBestAward: k === 0 ? 1 : 0,
      award: [type, id, count * times] as [number, number, number],
    })),
  ),
);

const exchange = giftsForSale(activityId.cardFlip, [
  {
    id: 4001,
    title: textId('换几把钥匙'),
    price: forDiamonds(100),
    award: [things(item.gemTicket, 4)],
    times: 5,
  },
  {
    id: 4002,
    title: textId('换把好钥匙'),
    price: forDiamonds(200),
    award: [things(item.fineGemTicket, 3)],
    times: 5,
  },
  { id: 4003, title: textId('换身行头'), price: forDiamonds(400), award: [anyOf(anyEquip(5), 1)], times: 2 },
  { id: 4004, title: textId('换颗大的'), price: forDiamonds(600), award: [anyOf(anyGem(5), 1)], times: 2 },
]);

export const cardFlip = [flip, pool, ...exchange, texts];
