import { ItemIDEnum } from '../tables/enums/items.ts';
import { EquipmentConfig, ItemConfig, ItemDecomposeConfig, ItemRetrieveConfig } from '../tables/goods.ts';
import { copiesIn, eatenByCore } from './cores.ts';
import { experienceItemsIn, type GrownGem } from './gems.ts';
import { isPiece } from './pieces.ts';

type Goods = readonly [item: number, count: number];

/** What comes out of goods that are broken down. Pieces go by what they would have made. */
export function brokenDown(item: number, count = 1): Goods[] {
  if (isPiece(item)) {
    const whole = ItemConfig.Get(ItemConfig.Get(item)?.ItemEffect ?? 0);
    const character = EquipmentConfig.Get(whole?.ID ?? 0)?.character ?? 0;
    const row = whole && ItemRetrieveConfig.Get(whole.MajorType, whole.Rare, character);
    return row?.Item.map((id, i) => [id, (row.Number[i] ?? 0) * count] as const) ?? [];
  }
  const row = ItemDecomposeConfig.Get(item);
  return row?.AcquiredItemID.map((id, i) => [id, (row.AcquiredItemCount[i] ?? 0) * count] as const) ?? [];
}

/** A core gives back all that it has eaten; copies of itself come out as what they are worth. */
export function coreBrokenDown(coreId: number, level: number): Goods[] {
  const eaten = eatenByCore(coreId, level);
  const rest = eaten.filter(([item]) => item !== ItemIDEnum.Same_Exclusive);
  return [...brokenDown(coreId, 1 + copiesIn(eaten)), ...rest];
}

export const gemBrokenDown = (gem: GrownGem): Goods[] => [
  ...brokenDown(gem.baseID),
  ...experienceItemsIn(gem),
];

/** The same items together, by their numbers. */
export function together(goods: readonly Goods[]): Goods[] {
  const sums = new Map<number, number>();
  for (const [item, count] of goods) sums.set(item, (sums.get(item) ?? 0) + count);
  return [...sums].sort(([a], [b]) => a - b);
}
