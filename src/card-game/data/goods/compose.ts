import { APP } from '../../ground/app.ts';
import { GetDebrisComposeNeedCount } from '../../rules/pieces.ts';
import { GetTalentCost } from '../../rules/talents.ts';
import { ItemMinorType } from '../../tables/enums/cards.ts';
import { ItemConfig } from '../../tables/goods.ts';

export const IsDebrisCanCompose = (pieceId: number): boolean =>
  APP.DATA.ItemBag.GetCount(pieceId) >= GetDebrisComposeNeedCount(pieceId);

/** Whether there are enough pieces for the next talent of a card that the player has. */
export function IsPieceNumCanAwake(pieceId: number): boolean {
  const card = APP.DATA.CardBag.Get(ItemConfig.Get(pieceId)?.ItemEffect ?? 0);
  const cost = card ? GetTalentCost(card.cfg.Rarity, card.cfg.Rarity2, card.upgradelevel) : 0;
  return cost > 0 && APP.DATA.ItemBag.GetCount(pieceId) >= cost;
}

/** Whether the pieces make a card that the player doesn't have. */
export function IsPieceNumCansynthesis(pieceId: number): boolean {
  const row = ItemConfig.Get(pieceId);
  return (
    row?.MinorType === ItemMinorType.Piece_Card &&
    !APP.DATA.CardBag.IsHaveTheHero(row.ItemEffect) &&
    IsDebrisCanCompose(pieceId)
  );
}
