import { diamonds } from '../../content/tables/ids.ts';
import { sell } from '../login/orders.ts';
import { message } from '../wire/message.ts';
import { copies } from '../world/copies.ts';
import { part } from '../world/part.ts';
import { gain, goodsOf } from './goods.ts';

const DIAMOND_PACK = 0;

/** The products that were bought at least once: their first purchase brings more. */
export const bought = part<number[]>('bought', () => []);

copies.push({
  parts: [bought],
  atSignIn: (player) => message('S2C_GetRecharge', { ret: 1, recharge_ids: bought.of(player) }),
  pieces: (player) => Object.fromEntries(bought.of(player).map((id) => [id, id])),
  change: ({ added }) => ({ recharge: { recharge_id: added as number[] } }),
});

sell(DIAMOND_PACK, {
  deliver(player, { id, czGet, czSend, firstGet }) {
    const isFirst = !bought.of(player).includes(id);
    gain(player, [diamonds(czGet)]);
    if (czSend) gain(player, [goodsOf(czSend)]);
    if (isFirst && firstGet) gain(player, [goodsOf(firstGet)]);
    if (isFirst) bought.of(player).push(id);
  },
});
