// Purchases of paid tracks and first-recharge offers. Privileges of month cards: `month-cards.ts`. The live game has no
// VIP levels; the card game's: `server/card-game/shops/ranks.ts`.

import type { PrerogtiveShop } from '../../src/codec/index.ts';
import { Code, refuse } from '../game/refusal.ts';
import { type Product, sell } from '../login/orders.ts';
import { tables } from '../tables.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { copiedRecords } from '../world/copies.ts';
import { asTimePasses } from '../world/passing.ts';
import type { Player } from '../world/player.ts';
import { activityState } from './activities.ts';
import { endActivityRuns } from './tasks.ts';

const PRIVILEGE = 3;

/**
 * Paid tracks of activities and first-recharge offers, with the time of their purchase. Each can be bought once in a
 * run of its activity, and lasts until the run ends. Prices: `content/tables/activity/products.ts`.
 */
export const privileges = copiedRecords(
  'prerogtive_shop_item',
  (): Record<number, With<Plain<PrerogtiveShop>, 'id' | 'l_buy' | 'b_num'>> => ({}),
  (item) => message('S2C_GetPrerogtiveShop', { item }),
);

/** When a privilege was bought in the current run of its activity; 0 if it wasn't. */
export function boughtAt(player: Player, id: number): number {
  const { l_buy = 0 } = privileges.of(player)[id] ?? {};
  const activity = tables.TableActivity[tables.TableTqShop[id]!.refreActId]!;
  return l_buy >= activityState(player, activity).start ? l_buy : 0;
}

// Clears the time when the activity starts again: clients take a privilege with a time as valid.
asTimePasses((player) => {
  // Rewards of the paid track that were not claimed are due to whoever had it
  endActivityRuns(player);
  for (const held of Object.values(privileges.of(player))) held.l_buy = boughtAt(player, held.id);
});

function soldBy({ id }: Product) {
  return Object.values(tables.TableTqShop).find(({ pay }) => pay[1] === id) ?? refuse(Code.NOT_FOUND);
}

sell(PRIVILEGE, {
  check(player, product) {
    if (boughtAt(player, soldBy(product).id)) refuse(Code.OWNED);
  },
  deliver(player, product) {
    const { id } = soldBy(product);
    // A run that is over was paid for before, or never.
    endActivityRuns(player);
    privileges.of(player)[id] = { id, l_buy: player.world.clock.now(), b_num: 1 };
  },
});
