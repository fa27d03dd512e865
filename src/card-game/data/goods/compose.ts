import { APP } from '../../ground/app.ts';
import { talentCost } from '../../rules/talents.ts';
import { HonorItemConfig } from '../../tables/cards.ts';
import { ItemMinorType } from '../../tables/enums/cards.ts';
import { DebrisComposeConfig, ItemConfig } from '../../tables/goods.ts';

/** More than anybody has. */
const NEVER = 999;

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

export const canCompose = (pieceId: number): boolean =>
  APP.DATA.ItemBag.GetCount(pieceId) >= piecesNeeded(pieceId);

/** Whether there are enough pieces for the next talent of a card that the player has. */
export function canOpenTalent(pieceId: number): boolean {
  const card = APP.DATA.CardBag.Get(ItemConfig.Get(pieceId)?.ItemEffect ?? 0);
  const cost = card ? talentCost(card.cfg.Rarity, card.cfg.Rarity2, card.upgradelevel) : 0;
  return cost > 0 && APP.DATA.ItemBag.GetCount(pieceId) >= cost;
}

/** Whether they make a card that the player doesn't have. */
export function makesNewCard(pieceId: number): boolean {
  const row = ItemConfig.Get(pieceId);
  return (
    row?.MinorType === ItemMinorType.Piece_Card &&
    !APP.DATA.CardBag.IsHaveTheHero(row.ItemEffect) &&
    canCompose(pieceId)
  );
}
