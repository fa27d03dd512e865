import { HonorItemConfig } from '../tables/cards.ts';
import { PIECES } from '../tables/enums/cards.ts';
import { DebrisComposeConfig, ItemConfig } from '../tables/goods.ts';

// How many pieces make a card or an item: `DebrisComposeConfig` in `content/card-game/tables/cards.ts` and
// `salvage.ts`, for certificates `ComposeValue` in `bonds.ts`. What surplus pieces bring: `salvage.ts` here.

/** Whether the item is a piece: a number of them makes a whole item or card. */
export const IsPiece = (id: number): boolean => PIECES.includes(ItemConfig.Get(id)?.MinorType ?? 0);

/** The piece that makes this item. */
export const pieceOf = (id: number): number | undefined =>
  ItemConfig.rows().find(({ ID, ItemEffect }) => ItemEffect === id && IsPiece(ID))?.ID;

/** The count for a piece that makes nothing: more than a player can hold. */
export const NEVER = 999;

/** How many pieces make this item or card. */
export function GetComposeNeedCount(itemId: number): number {
  const row = ItemConfig.Get(itemId);
  if (!row) return 0;
  return (
    HonorItemConfig.Get(itemId)?.ComposeValue ??
    DebrisComposeConfig.Get(row.MajorType, row.Rare)?.NeedCount ??
    0
  );
}

/** How many of these pieces make their item. */
export function GetDebrisComposeNeedCount(pieceId: number): number {
  const row = ItemConfig.Get(pieceId);
  return row ? GetComposeNeedCount(row.ItemEffect) : NEVER;
}
