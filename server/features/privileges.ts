import type { PrerogtiveShop } from '../../src/codec/index.ts';
import { Code, refuse } from '../game/refusal.ts';
import { type Product, sell } from '../login/orders.ts';
import { tables } from '../tables.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { goods } from '../world/copies.ts';

const PRIVILEGE = 3;

/** Paid tracks and the offers of the first recharge, with the time of their purchase. */
export const privileges = goods(
  'prerogtive_shop_item',
  (): Record<number, With<Plain<PrerogtiveShop>, 'id' | 'l_buy' | 'b_num'>> => ({}),
  (item) => message('S2C_GetPrerogtiveShop', { item }),
);

function soldBy({ id }: Product) {
  return Object.values(tables.TableTqShop).find(({ pay }) => pay[1] === id) ?? refuse(Code.NOT_FOUND);
}

sell(PRIVILEGE, {
  check(player, product) {
    if (privileges.of(player)[soldBy(product).id]) refuse(Code.USED_UP);
  },
  deliver(player, product) {
    const { id } = soldBy(product);
    privileges.of(player)[id] = { id, l_buy: player.world.clock.now(), b_num: 1 };
  },
});
