/*
 * Shows one offer in a pop-up with a button for each of its prices, and hands the chosen price
 * back through a callback. Two screen names share this class, so skins and emojis get the same
 * layout and behaviour.
 */
import {
  APP,
  at,
  cardView,
  copies,
  GetColoredName,
  GoodsCell,
  PriceButton,
  RichText,
  registerController,
  withPopUp,
  word,
} from '../toolbox/index.ts';
import type { SkinOffer } from '../wire/shops.ts';

/** `pos` is the chosen price: 1 or 2. */
type Choose = (currency: number, count: number, pos: number) => void;

/** Offers a skin or an emoji for two prices. The caller buys it. Prices: `content/card-game/tables/skins.ts`. */
class Choice extends withPopUp({
  name: 'UIBuyChoice',
  load: cardView('shops/UIBuyChoice'),
  ui: { goods: GoodsCell, name: RichText, prices: copies({ price: at('', PriceButton) }) },
}) {
  override OnOpen(offer: SkinOffer, choose: Choose): void {
    const { ui } = this;
    ui.goods.Show({ value: offer.skin_id, size: 1 });
    ui.name.text = GetColoredName(offer.skin_id);
    const prices = APP.DATA.CardWardrobe.pricesOf(offer);
    ui.prices.show(prices, ({ price }, [value, size], i) =>
      price.Show({
        text: word('buy'),
        price: { value, size },
        go: () => {
          this.Leave();
          // `i` starts at 0 and `pos` at 1, so the second button passes 2. The order of `pricesOf`
          // therefore decides which price the caller charges.
          choose(value, size, i + 1);
        },
      }),
    );
  }
}

class BIZBuySkin extends Choice {}
class BIZBuyEmoji extends Choice {}

registerController('BIZBuySkin', BIZBuySkin);
registerController('BIZBuyEmoji', BIZBuyEmoji);

/**
 * These are types only; the names must match those given to `registerController`.
 */
declare module '../../core/screens.ts' {
  interface Screens {
    BIZBuySkin: BIZBuySkin;
    BIZBuyEmoji: BIZBuyEmoji;
  }
}
