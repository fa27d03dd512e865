/*
 * Makes the asked number of a product in one request, taking materials for the whole number before
 * giving anything.
 */
import { amountsOf } from '../../../src/card-game/rules/goods.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { WorkShopConfig } from '../../../src/card-game/tables/stages.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { checkCount } from '../check-request.ts';
import { checkFunction } from '../conditions.ts';
import { gain, spend } from '../goods.ts';
import { answerNamed } from '../named.ts';

// The workshop makes items out of others, without a limit. Prices: `WorkShopConfig` in
// `content/card-game/tables/modes/factory.ts`.

answerNamed('refuge.C2S_WorkShopMake', (player, { workshopid, productid, num }) => {
  // The number multiplies both price and product, so it has to be checked before either is worked
  // out.
  checkCount(num);
  checkFunction(player, FunctionType.WorkShop);
  const row = WorkShopConfig.Get(workshopid, productid) ?? refuse(Code.NOT_FOUND);
  const materials = amountsOf(row.NeedMaterial, row.MaterialNum);
  // A recipe that needs 3 of a material costs 12 of it for 4 products.
  spend(
    player,
    materials.map(([item, size]) => [item, size * num]),
  );
  return { awards: gain(player, [[row.Product, num]]) };
});
