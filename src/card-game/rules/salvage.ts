import { ItemIDEnum } from '../tables/enums/items.ts';
import { EquipmentConfig, ItemConfig, ItemDecomposeConfig, ItemRetrieveConfig } from '../tables/goods.ts';
import { copiesIn, spentOnCore } from './cores.ts';
import { experienceItemsIn, type GrownGem } from './gems.ts';
import { type Amount, amountsOf } from './goods.ts';
import { IsPiece } from './pieces.ts';

// What broken-down goods return: a core all that its levels cost, a gem a part of its experience, other items a fixed
// amount (`content/card-game/tables/salvage.ts`). It costs nothing and has no daily limit. Equipment can't be broken
// down: each place of a team keeps its own.

/** The goods that the player gets for broken-down items. Pieces are paid by the rarity of the whole item. */
export function salvageItem(item: number, count = 1): Amount[] {
  if (IsPiece(item)) {
    const whole = ItemConfig.Get(ItemConfig.Get(item)?.ItemEffect ?? 0);
    const character = EquipmentConfig.Get(whole?.ID ?? 0)?.character ?? 0;
    const row = whole && ItemRetrieveConfig.Get(whole.MajorType, whole.Rare, character);
    return amountsOf(row?.Item, row?.Number, count);
  }
  const row = ItemDecomposeConfig.Get(item);
  return amountsOf(row?.AcquiredItemID, row?.AcquiredItemCount, count);
}

/** A core returns all items of its levels. Copies of itself that it has used up are broken down, too. */
export function salvageCore(coreId: number, level: number): Amount[] {
  const eaten = spentOnCore(coreId, level);
  const rest = eaten.filter(([item]) => item !== ItemIDEnum.Same_Exclusive);
  return [...salvageItem(coreId, 1 + copiesIn(eaten)), ...rest];
}

export const salvageGem = (gem: GrownGem): Amount[] => [
  ...salvageItem(gem.baseID),
  ...experienceItemsIn(gem),
];
