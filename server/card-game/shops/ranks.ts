import { vipAt } from '../../../src/card-game/rules/ranks.ts';
import { Deed } from '../../../src/card-game/tables/enums/events.ts';
import { ItemIDEnum } from '../../../src/card-game/tables/enums/items.ts';
import { VIPConfig } from '../../../src/card-game/tables/shops.ts';
import { users } from '../../features/user.ts';
import type { Player } from '../../world/player.ts';
import { countDeed } from '../events/deeds.ts';
import { type Amount, type Award, gain } from '../goods.ts';
import { onPayment, payments } from './tickets.ts';

// The player's VIP rank. Payments and privileges: `VIPConfig` in `content/card-game/tables/shops.ts`. Ranks are never
// lost.

onPayment((player, yuan) => {
  const vipExp = payments.of(player).allrecharge;
  Object.assign(users.of(player), { vip: vipAt(vipExp), vipExp });
  countDeed(player, Deed.Payment, yuan);
});

/** The privileges of the player's rank. */
export const privilegesOf = (player: Player): VIPConfig =>
  VIPConfig.Get(users.of(player).vip ?? 0) ?? new VIPConfig();

/**
 * Gives goods, and more coins by the player's rank: `bonus` is a column of `VIPConfig`, in thousandths. The result is
 * without these, since the client adds them itself.
 */
export function gainByRank(
  player: Player,
  goods: readonly Amount[],
  bonus: 'LineGoldBonus' | 'TrainGoldBonus',
): Award[] {
  const awards = gain(player, goods);
  const rate = privilegesOf(player)[bonus];
  const more = awards
    .filter(({ value }) => value === ItemIDEnum.Coin)
    .reduce((sum, { size }) => sum + Math.floor((size * rate) / 1000), 0);
  gain(player, [[ItemIDEnum.Coin, more]]);
  return awards;
}
