import { APP } from '../../ground/app.ts';
import { ItemConfig } from '../../tables/goods.ts';

type ItemRow = InstanceType<typeof ItemConfig>;

/** Items in stacks lie in the live game's bag; this game knows more of them. */
export interface HeldItem {
  id: number;
  num: number;
  cfg: ItemRow;
}

/** What the player holds of one kind (`ItemMinorType`), or of all. */
export function heldItems(minorType?: number): HeldItem[] {
  return APP.DATA.ItemBag.Array.flatMap(({ id, num }) => {
    const cfg = ItemConfig.Get(id);
    return cfg && num > 0 && (minorType === undefined || cfg.MinorType === minorType)
      ? [{ id, num, cfg }]
      : [];
  });
}

/** How many there are of one item. */
export const held = (item: number): number => APP.DATA.ItemBag.GetCount(item);
