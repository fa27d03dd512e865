import { confirm } from '../../net/feedback.ts';
import { APP } from '../ground/app.ts';
import { word } from '../ground/words.ts';
import { ShopType } from '../tables/enums/shops.ts';

/** Opens a card's skins, or offers the skin shop if there are none for it. */
export function openWardrobe(cardId: number): void {
  const { CardSkins } = APP.DATA;
  if (CardSkins.GetAllSkinCount(cardId)) APP.BIZ.Active('BIZSkin', 2, CardSkins.GetCardSkin(cardId));
  else confirm(word('no_skin_go_to_shop'), () => APP.BIZ.Active('BIZCardShop', ShopType.SkinShop));
}
