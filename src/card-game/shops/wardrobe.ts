import { SkinConfig } from '../tables/goods.ts';
import { APP, confirm, type EmojiItem, GetColoredName, GetItemName, word } from '../toolbox/index.ts';
import type { SkinOffer } from '../wire/shops.ts';

/** "7折", while it lasts. */
export const reducedTo = (offer: SkinOffer): string =>
  APP.DATA.CardWardrobe.isReduced(offer) && offer.discountdisplay
    ? word('discount', offer.discountdisplay)
    : '';

/** The emoji that comes with clothes, if any does. */
export function showBonus(cell: EmojiItem, skin: number): void {
  const [emoji] = SkinConfig.Get(skin)?.EmojiID ?? [];
  cell.node.active = emoji !== undefined;
  if (emoji === undefined) return;
  cell.Show(emoji);
  cell.Play();
}

/** The player chooses a price, is asked once more, and has it. */
export function buyFromWardrobe(offer: SkinOffer, chooser: 'BIZBuySkin' | 'BIZBuyEmoji'): void {
  const { CardWardrobe } = APP.DATA;
  APP.BIZ.Additive(chooser, offer, (currency, count, pos) => {
    const price = `${count}${GetItemName(currency)}`;
    confirm(word('buy_emoji_dialog', price, GetColoredName(offer.skin_id)), () =>
      CardWardrobe.BuySkin(offer, pos, (award) => {
        const [first] = award;
        if (first && SkinConfig.Get(first.value)) APP.BIZ.Additive('BIZGetSkin', first.value);
        else if (first) APP.BIZ.Additive('BIZGetEmoji', award);
      }),
    );
  });
}
