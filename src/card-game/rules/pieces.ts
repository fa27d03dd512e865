import { HonorItemConfig } from '../tables/cards.ts';
import { PIECES } from '../tables/enums/cards.ts';
import { DebrisComposeConfig, ItemConfig } from '../tables/goods.ts';

/** Whether it takes several of them to make one of something. */
export const isPiece = (id: number): boolean => PIECES.includes(ItemConfig.Get(id)?.MinorType ?? 0);

/** What several of make one of this. */
export const pieceOf = (id: number): number | undefined =>
  ItemConfig.rows().find(({ ID, ItemEffect }) => ItemEffect === id && isPiece(ID))?.ID;

/** More than anybody has. */
export const NEVER = 999;

/** How many of its pieces make one. */
export function piecesFor(itemId: number): number {
  const row = ItemConfig.Get(itemId);
  if (!row) return 0;
  return (
    HonorItemConfig.Get(itemId)?.ComposeValue ??
    DebrisComposeConfig.Get(row.MajorType, row.Rare)?.NeedCount ??
    0
  );
}

/** The same, asked of the pieces. */
export function piecesNeeded(pieceId: number): number {
  const row = ItemConfig.Get(pieceId);
  return row ? piecesFor(row.ItemEffect) : NEVER;
}
