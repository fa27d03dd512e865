import { SkinConfig } from '../tables/goods.ts';
import { APP, type EmojiItem, showAwards, showGain, word } from '../toolbox/index.ts';
import type { SkinOffer } from '../wire/shops.ts';

/** Discount, such as "7折"; empty when it is over. */
export const discountText = (offer: SkinOffer): string =>
  APP.DATA.CardWardrobe.isReduced(offer) && offer.discountdisplay
    ? word('discount', offer.discountdisplay)
    : '';

/** Plays the emoji that comes with a skin, if there is one. */
export function playBonusEmoji(cell: EmojiItem, skin: number): void {
  const [emoji] = SkinConfig.Get(skin)?.EmojiID ?? [];
  cell.node.active = emoji !== undefined;
  if (emoji === undefined) return;
  cell.Show(emoji);
  cell.Play();
}

/** Buys a skin or an emoji: the player chooses a price, and confirms. */
export function buyFromWardrobe(offer: SkinOffer, chooser: 'BIZBuySkin' | 'BIZBuyEmoji'): void {
  const { CardWardrobe } = APP.DATA;
  APP.BIZ.Additive(chooser, offer, (_currency, _count, pos) =>
    CardWardrobe.BuySkin(offer, pos, (award) => {
      if (SkinConfig.Get(offer.skin_id)) showAwards(award);
      else showGain(() => APP.BIZ.Additive('BIZGetEmoji', award));
    }),
  );
}
