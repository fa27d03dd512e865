import { HonorItemConfig } from '../tables/cards.ts';
import { ItemMinorType as Minor } from '../tables/enums/cards.ts';
import { DebrisComposeConfig, ItemConfig } from '../tables/goods.ts';

const PIECES: readonly number[] = [
  Minor.Piece_Card,
  Minor.Piece_UpRed,
  Minor.Piece_Exclusive,
  Minor.Piece_Equip,
  Minor.Piece_Treasure,
  Minor.Piece_ResArm,
  Minor.Piece_Pet,
  Minor.Piece_HonorItem,
];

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
