import type { PrerogtiveShop } from '../../src/codec/index.ts';
import { Code, refuse } from '../game/refusal.ts';
import { type Product, sell } from '../login/orders.ts';
import { tables } from '../tables.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { goods, tell } from '../world/copies.ts';
import { part } from '../world/part.ts';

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

/** The days, from 0, whose rewards were taken, by offer of the first recharge. */
export const firstRecharge = part<Record<number, number[]>>('firstRecharge', () => ({}));

tell([privileges, firstRecharge], (player) => {
  const { clock } = player.world;
  const chargeRewards = Object.values(tables.TableActivityFirstCZ).map(({ id, czNum }, i) => {
    const since = privileges.of(player)[czNum]?.l_buy;
    const taken = firstRecharge.of(player)[id] ?? [];
    const passed = since === undefined ? -1 : clock.day() - clock.day(since);
    const readyDay = [0, 1, 2].filter((day) => day <= passed && !taken.includes(day));
    return { cr_id: id, cr_type: i + 1, state: since === undefined ? 0 : 1, rewardDay: taken, readyDay };
  });
  return message('S2C_GetChargeReward', { chargeRewards });
});
