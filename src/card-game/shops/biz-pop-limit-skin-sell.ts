/*
 * Offers one card's skin at a reduced price while its sale runs. `OnOpen` settles on the card, on
 * which all else depends; `OnRefresh` draws the skin, both prices and the button, and a timer
 * keeps the remaining time current. What is sold and for how much comes from
 * `SkinRecommendConfig`, but whether and how long it is on sale comes from `CardWardrobe`.
 */
import { SkinRecommendConfig } from '../tables/shops.ts';
import {
  APP,
  at,
  CardFigure,
  cardView,
  EmojiItem,
  eachSecond,
  GetItemName,
  itemPath,
  Label,
  Node,
  PriceButton,
  put,
  registerController,
  Sprite,
  showAwards,
  withPopUp,
  word,
} from '../toolbox/index.ts';
import { playBonusEmoji } from './wardrobe.ts';

/**
 * A discounted skin for a card that the player has just received. Price and hours: `SkinRecommendConfig` in
 * `content/card-game/tables/shops.ts`.
 */
class BIZPopLimitSkinSell extends withPopUp({
  name: 'UISkinSale',
  load: cardView('shops/UISkinSale'),
  ui: {
    figure: CardFigure,
    emoji: EmojiItem,
    off: Node,
    offText: at('content/off/text', Label),
    plate: at('content/plate/text', Label),
    time: at('content/time', Label),
    beforeIcon: Sprite,
    beforeCount: Label,
    btnBuy: PriceButton,
  },
}) {
  private card = 0;

  /** Without `card`, shows the sale that ends first. */
  override OnOpen(card?: number | null): void {
    // Ends at 0 if no card is given and no sale runs.
    this.card = card ?? APP.DATA.CardWardrobe.runningSales()[0]?.baseid ?? 0;
    eachSecond(this.ui.time, () => this.showTime());
  }

  private showTime(): void {
    // A card without sale data counts as ended at 0. With `limittime` 1000, the text counts 60 at
    // 940, and at 1010 the difference of -10 is raised to 0, which shows that the sale is over.
    const { limittime = 0 } = APP.DATA.CardWardrobe.GetSkinRecommendInfo(this.card) ?? {};
    const left = Math.max(0, limittime - APP.TIME.Now());
    this.ui.time.text = left ? word('discount_disappear', APP.TIME.S2HMS(left)) : word('sale_is_over');
  }

  override OnRefresh(): void {
    const { ui, card } = this;
    const sale = SkinRecommendConfig.Get(card);
    // Without a row there is nothing to draw, so the view stays as it was.
    if (!sale) return;
    const { ItemID, BuyCost, BuyPrice, DiscountCost, DiscountPrice, DiscountDisplay } = sale;
    const price = [DiscountCost[0]!, DiscountPrice[0]!] as const;
    ui.figure.Show(ItemID);
    playBonusEmoji(ui.emoji, ItemID);
    ui.plate.text = GetItemName(ItemID);
    ui.off.active = DiscountDisplay > 0;
    ui.offText.text = word('discount', DiscountDisplay);
    put(ui.beforeIcon, itemPath(BuyCost[0]!));
    ui.beforeCount.text = String(BuyPrice[0]);
    // Fills in the time at once, not just at the next tick.
    this.showTime();
    // The row in the table outlasts the sale, so the button asks the running sales too. Without
    // `go` it can't buy: that is so after the end and for a skin already held, which also loses
    // its price.
    const isThere = APP.DATA.CardWardrobe.runningSales().some(({ baseid }) => baseid === card);
    const isHeld = APP.DATA.CardWardrobe.isHeld(ItemID);
    ui.btnBuy.Show({
      text: word(isHeld ? 'owned' : 'buy'),
      tone: 'gold',
      price: isHeld ? undefined : { value: price[0], size: price[1] },
      go: isThere && !isHeld ? () => this.buy() : undefined,
    });
  }

  private buy(): void {
    APP.DATA.CardWardrobe.BuyRecommendSkin(this.card, (award) => {
      // The answer may come after the player has closed the pop-up, hence the check. The award is
      // shown either way.
      if (this.IsActive) this.Leave();
      showAwards(award);
    });
  }
}

registerController('BIZPopLimitSkinSell', BIZPopLimitSkinSell);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZPopLimitSkinSell: BIZPopLimitSkinSell;
  }
}
