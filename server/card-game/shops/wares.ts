import {
  freeRefreshes,
  isWardrobe,
  limitOf,
  priceOf,
  totalPrice,
} from '../../../src/card-game/rules/shops.ts';
import { RefreshKind } from '../../../src/card-game/tables/enums/shops.ts';
import { ShopConfig, ShopItemConfig } from '../../../src/card-game/tables/shops.ts';
import { users } from '../../features/user.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { part } from '../../world/part.ts';
import { checkCount } from '../check-request.ts';
import { areAllMet, holds } from '../conditions.ts';
import { gain, spend } from '../goods.ts';
import { answerNamed, pairsOf, tellNamed } from '../named.ts';
import { countOf, countPurchase, purchasesOf } from './purchases.ts';

// Goods of the shop's counters. Prices and limits: `src/card-game/rules/shops.ts`, with numbers in
// `content/card-game/tables/shops.ts`. Limits start again at midnight in daily shops, on Monday in weekly ones, and in
// others only when the player refreshes them.

const bought = purchasesOf('card wares');
/** When all free refreshes of a shop are available again, by shop. */
const renewals = part<Record<number, number>>('card renewals', () => ({}));

tellNamed([bought, renewals], 'useract.S2C_ShopInfo', (player) => ({
  bought: Object.values(bought.of(player)),
  fullAt: pairsOf(renewals.of(player)),
}));

/** Days until the goods of a shop are sold again. */
const CYCLES: Partial<Record<RefreshKind, number>> = { [RefreshKind.Daily]: 1, [RefreshKind.Weekly]: 7 };

answerNamed('useract.C2S_ShopBuyItems', (player, { productid, count }) => {
  checkCount(count);
  const ware = ShopItemConfig.Get(productid) ?? refuse(Code.NOT_FOUND);
  const shop = ShopConfig.Get(ware.LibName) ?? refuse(Code.NOT_FOUND);
  if (isWardrobe(shop.TapIndex)) refuse(Code.NOT_FOUND);
  if (!areAllMet(player, shop.OpenCondition, shop.OpenParam1, shop.OpenParam2)) refuse(Code.NOT_OPEN);
  if (!holds(player, ware.BuyLimitType, ware.BuyLimitParam1, ware.BuyLimitParam2)) refuse(Code.NOT_YET);
  const before = countOf(player, bought, productid);
  const limit = limitOf(ware, users.of(player).vip ?? 0);
  const cycle = CYCLES[shop.RefreshType as RefreshKind] ?? 0;
  countPurchase(player, bought, { id: productid, count, limit, cycle });
  spend(player, totalPrice(priceOf(ware), before, count));
  return { award: gain(player, [[ware.ItemID, ware.Num * count]]) };
});

answerNamed('useract.C2S_ShopFlush', (player, { shopid }) => {
  const shop = ShopConfig.Get(shopid) ?? refuse(Code.NOT_FOUND);
  const now = player.world.clock.now();
  const fullAt = Math.max(now, renewals.of(player)[shopid] ?? 0);
  if (freeRefreshes(shop, fullAt, now) < 1) refuse(Code.USED_UP);
  renewals.of(player)[shopid] = fullAt + 60 * shop.RefreshRecover;
  for (const { ID, LibName } of ShopItemConfig.rows()) if (LibName === shopid) delete bought.of(player)[ID];
});
