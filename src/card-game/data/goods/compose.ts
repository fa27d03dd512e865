import { APP } from '../../ground/app.ts';
import { piecesNeeded } from '../../rules/pieces.ts';
import { talentCost } from '../../rules/talents.ts';
import { ItemMinorType } from '../../tables/enums/cards.ts';
import { ItemConfig } from '../../tables/goods.ts';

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
