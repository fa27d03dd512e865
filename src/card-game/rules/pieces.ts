import { HonorItemConfig } from '../tables/cards.ts';
import { PIECES } from '../tables/enums/cards.ts';
import { DebrisComposeConfig, ItemConfig } from '../tables/goods.ts';

/** Whether it takes several of them to make one of something. */
export const IsPiece = (id: number): boolean => PIECES.includes(ItemConfig.Get(id)?.MinorType ?? 0);

/** What several of make one of this. */
export const pieceOf = (id: number): number | undefined =>
  ItemConfig.rows().find(({ ID, ItemEffect }) => ItemEffect === id && IsPiece(ID))?.ID;

/** More than anybody has. */
export const NEVER = 999;

/** How many pieces of an item make one of it. */
export function GetComposeNeedCount(itemId: number): number {
  const row = ItemConfig.Get(itemId);
  if (!row) return 0;
  return (
    HonorItemConfig.Get(itemId)?.ComposeValue ??
    DebrisComposeConfig.Get(row.MajorType, row.Rare)?.NeedCount ??
    0
  );
}

/** How many of these pieces make one item. */
export function GetDebrisComposeNeedCount(pieceId: number): number {
  const row = ItemConfig.Get(pieceId);
  return row ? GetComposeNeedCount(row.ItemEffect) : NEVER;
}
