/*
 * Shows one offer of an item shop and buys it, either for its price or after an advertisement.
 * `Show` stores the entry, binds both buttons and refreshes; a successful purchase raises the
 * bought count in that entry and refreshes again. The refresh shows one of the two buttons and
 * hides the other. Since a unit can be shown again with another offer, each refresh sets the flags
 * both ways instead of relying on their last state.
 */
import type { ShopEntry } from '../data/index.ts';
import {
  APP,
  afterAd,
  at,
  Button,
  cell,
  FREE,
  GetItemIcon$,
  ImageChange,
  ItemIDEnum,
  Label,
  madeOf,
  Node,
  needsNoAd,
  onClick,
  resourceManager,
  ShowItemDetail,
  Sprite,
  textOf,
} from '../ui/index.ts';

const FOR_NOTHING = 10069;
const DISCOUNT = 10031;
const FULL_PRICE = 10;
const UNLIMITED = 10034;
/** Text ids by the days after which the purchase limit resets. */
const LIMITS: Record<number, number> = { [-1]: 10071, 1: 10032, 7: 10033, 30: 10070 };

/**
 * One offer of an item shop: the goods, their price and how many are left. Prices and limits:
 * `content/tables/goods/shops.ts`.
 */
export class ShopItemUnit extends madeOf({
  title: Label,
  limit: Label,
  icon: at('icon', Sprite),
  num: at('num', Label),
  btnBuy: cell({
    button: at('', Button),
    look: at('', ImageChange),
    num: Label,
    icon: Sprite,
    tip: Node,
    redDot: Node,
  }),
  btnAd: cell({ adTimer: Label, adIcon: Node, look: at('', ImageChange) }),
  discount: Node,
  discountText: Label,
}) {
  Data!: ShopEntry;
  private shopType = 0;

  Show(shopType: number, entry: ShopEntry): void {
    this.shopType = shopType;
    this.Data = entry;
    onClick(this.ui.btnBuy.node, () => this.buy());
    onClick(this.ui.btnAd.node, () => this.watch());
    this.Refresh();
  }

  private buy(): void {
    APP.Helper.ShopHelper.Buy(this.shopType, this.Data, (count) => this.OnBuySuccess(count));
  }

  OnBuySuccess(count: number): void {
    const { data } = this.Data;
    // Changes the entry that was handed to `Show`, so the new count appears without fetching the
    // shop again. A missing count starts from 0.
    data.b = (data.b ?? 0) + count;
    this.Refresh();
  }

  /**
   * Shows an advertisement and buys. For energy the waiting time starts at once, since some channels don't report a
   * cancelled advertisement.
   */
  private watch(): void {
    // For energy, a refused attempt ends here: no advertisement and no purchase. Other goods skip
    // this check.
    if (this.isEnergy && !APP.DATA.Energy.TryAdRecovery()) return;
    this.Refresh();
    afterAd(() => this.buy());
  }

  private get isEnergy(): boolean {
    return this.Data.table.randItemId === ItemIDEnum.POWER;
  }

  Refresh(): void {
    const { node, ui } = this;
    const { buyLimit = 0, gap = 0, ...table } = this.Data.table;
    const { b: bought = 0 } = this.Data.data;
    // A limit of 0, or none, never sells out. With a limit of 5, the fifth purchase does it.
    const isSoldOut = buyLimit > 0 && bought >= buyLimit;
    // A sold-out advertisement offer goes to `showPrice`, because that button has a look for
    // sold-out goods.
    const isForAd = table.buyType === FREE && !isSoldOut;
    node.active = true;
    ui.title.text = textOf(table.name);
    ui.num.text = `x${table.randItemNum}`;
    // A `gap` without a text in `LIMITS` leaves out the period. With 2 of 5 bought, the line ends
    // in `2/5`.
    const period = LIMITS[gap] ? textOf(LIMITS[gap]) : '';
    ui.limit.text = buyLimit ? `${period}${bought}/${buyLimit}` : textOf(UNLIMITED);
    // The value 10 stands for the full price and hides the label; 8, for example, is shown with
    // the discount text behind it.
    ui.discount.active = ui.discountText.node.active = table.discount !== FULL_PRICE;
    ui.discountText.text = table.discount + textOf(DISCOUNT);
    ui.btnAd.node.active = isForAd;
    ui.btnBuy.node.active = !isForAd;
    this.showIcon();
    if (isForAd) this.showAd();
    else this.showPrice(isSoldOut);
  }

  /** Some goods have a picture of their own in the shop, which needs no details. */
  private showIcon(): void {
    const { icon } = this.ui;
    const { icon: picture, randItemId } = this.Data.table;
    const isItem = picture === '' || picture === '0';
    if (isItem) GetItemIcon$(randItemId, null, icon);
    else resourceManager.putSprite$(`Textures/ShopIcon/${picture}`, icon);
    onClick(icon, () => ShowItemDetail(randItemId, 0, false));
    // The handler is bound in both cases, but the button reacts only if the icon is that of the
    // item itself.
    icon.node.getComponent(Button)!.interactable = isItem;
  }

  private showPrice(isSoldOut: boolean): void {
    const { button, num, icon, tip, redDot, look } = this.ui.btnBuy;
    const { buyType, buyId, buyNum } = this.Data.table;
    const isFree = buyType === 0;
    button.interactable = !isSoldOut;
    look.ShowImage(isSoldOut ? 1 : 0);
    tip.active = isSoldOut;
    redDot.active = isFree && !isSoldOut;
    num.node.active = !isSoldOut;
    num.text = isFree ? textOf(FOR_NOTHING) : String(buyNum);
    // The price icon disappears both for free goods and for sold-out ones, while the number also
    // serves as the text for free goods.
    icon.node.active = !isFree && !isSoldOut;
    if (!isFree) GetItemIcon$(buyId, null, icon);
  }

  /** For energy, shows the time until the next advertisement. */
  private showAd(): void {
    const { adTimer, adIcon, look } = this.ui.btnAd;
    const left = this.isEnergy ? APP.DATA.Energy.GetAdRecoveryTimer() : 0;
    const waits = left > 0;
    const isSpared = needsNoAd();
    adTimer.node.active = waits || isSpared;
    adIcon.active = !waits && !isSpared;
    // If a wait is running too, its time replaces this text further down.
    if (isSpared) adTimer.text = textOf(FOR_NOTHING);
    look.ShowImage(waits ? 1 : 0);
    // Drops the tick still pending from an earlier call. Without this, each refresh during a wait
    // would start one more chain of ticks.
    adTimer.unscheduleAllCallbacks();
    if (!waits) return;
    adTimer.text = APP.TIME.S2MS(left - 1);
    // Each tick calls this method again and so reads the time left anew. With 1 second left it
    // shows 0; the next tick finds no wait and ends the chain.
    adTimer.scheduleOnce(() => this.showAd(), 1);
  }
}
