import { APP } from '../../ground/app.ts';
import { ItemConfig } from '../../tables/goods.ts';

type ItemRow = InstanceType<typeof ItemConfig>;

/** A stack of this game's items in the live game's bag. */
export interface HeldItem {
  id: number;
  num: number;
  cfg: ItemRow;
}

/** The player's stacks of one kind (`ItemMinorType`), or all. */
export function heldItems(minorType?: number): HeldItem[] {
  return APP.DATA.ItemBag.Array.flatMap(({ id, num }) => {
    const cfg = ItemConfig.Get(id);
    return cfg && num > 0 && (minorType === undefined || cfg.MinorType === minorType)
      ? [{ id, num, cfg }]
      : [];
  });
}

/** How many of an item the player has. */
export const held = (item: number): number => APP.DATA.ItemBag.GetCount(item);
