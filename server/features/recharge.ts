// Diamonds for money. Rewards for the first payment: `first-recharge.ts`; for further ones:
// `content/tables/activity/recharges.ts`.

import { diamonds } from '../../content/tables/ids.ts';
import { sell } from '../login/orders.ts';
import { gain, goodsOf } from './goods.ts';
import { payments } from './payments.ts';

const DIAMOND_PACK = 0;

/**
 * Diamonds for money, without a limit. `firstGet` comes only with the first purchase of each pack. Prices and
 * numbers: `content/tables/activity/products.ts`.
 */
sell(DIAMOND_PACK, {
  deliver(player, { id, czGet, czSend, firstGet }) {
    const isFirst = !payments.of(player)[id];
    gain(player, [diamonds(czGet)]);
    if (czSend) gain(player, [goodsOf(czSend)]);
    if (isFirst && firstGet) gain(player, [goodsOf(firstGet)]);
  },
});
