import { isOnSale } from '../../../src/card-game/rules/shops.ts';
import { PackageConfig, SeriesDayPackageConfig } from '../../../src/card-game/tables/shops.ts';
import { Code, refuse } from '../../game/refusal.ts';
import type { Player } from '../../world/player.ts';
import { checkCount } from '../check-request.ts';
import { areAllMet } from '../conditions.ts';
import { eventTime } from '../events/deeds.ts';
import { gain, goodsOf, spend } from '../goods.ts';
import { answerNamed, tellNamed } from '../named.ts';
import { eventPackages } from './event-packages.ts';
import { countOf, countPurchase, purchasesOf } from './purchases.ts';

// Packages of goods: `PackageConfig` in `content/card-game/tables/shops.ts`. `LimitValue2` purchases are possible in
// `LimitValue1` days, which end on Monday if they are seven; without days, for ever.

const bought = purchasesOf('card packages');

tellNamed([bought], 'recharge.S2C_SendPackageInfoNotify', (player) => ({
  package: Object.values(bought.of(player)),
}));

/** The value of `PurchaseLimit` for packages that are sold again after some days. */
const REPEATED = 1;

/** Whether the player has bought all of a package. The next one of its series is sold only then. */
function isSoldOut(player: Player, id: number): boolean {
  const row = rowOf(player, id);
  return row ? countOf(player, bought, id) >= row.LimitValue2 : false;
}

const rowOf = (player: Player, id: number) =>
  PackageConfig.Get(id) ??
  SeriesDayPackageConfig.Get(id) ??
  eventPackages(player).find(({ PackageID }) => PackageID === id);

answerNamed('recharge.C2S_BuyPackage', (player, { id, count }) => {
  checkCount(count);
  const row = rowOf(player, id) ?? refuse(Code.NOT_FOUND);
  if (!row.IsShow || !isOnSale(row, eventTime(player))) refuse(Code.NO_ACTIVITY);
  if (!areAllMet(player, row.ShowType, row.ShowParam1, row.ShowParam2)) refuse(Code.NOT_YET);
  if (row.PreCondition && !isSoldOut(player, row.PreCondition)) refuse(Code.NOT_YET);
  const limit = row.PurchaseLimit ? row.LimitValue2 : 0;
  const cycle = row.PurchaseLimit === REPEATED ? row.LimitValue1 : 0;
  const noted = countPurchase(player, bought, { id, count, limit, cycle });
  spend(player, [[row.CostItemID, row.CostItemNum * count]]);
  const goods = Array.from({ length: count * row.GetItemNum }, () => goodsOf(player, row.GetItemID)).flat();
  return { package: noted, award: gain(player, goods) };
});
