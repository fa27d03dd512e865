/*
 * Turns the shop tables into counters for `shelfPage`. `counters` makes one for each shop, either
 * of wares or of emojis, and leaves out other wardrobe shops. A counter's `items` function builds
 * its goods when called, choosing a button for locked, sold-out, owned or buyable goods. Buying
 * wares goes through `buyWare`, and emojis through `buyFromWardrobe`. `firstOf` and `leftText` are
 * shared helpers for prices and limits.
 */
import { isLit } from '../data/red-points/red-points.ts';
import type { ShopRow, Ware } from '../data/shops/card-shops.ts';
import { isWardrobe } from '../rules/shops.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';
import { RefreshKind, ShopType } from '../tables/enums/shops.ts';
import { APP, confirmPurchase, GetItemName, type Goods, ItemIDEnum, isDear, word } from '../toolbox/index.ts';
import type { SkinOffer } from '../wire/shops.ts';
import type { Counter, ShelfItem } from './shelf-page.ts';
import { buyFromWardrobe, discountText } from './wardrobe.ts';

/** The first price, which fits on a button. The pop-up lists all. */
export const firstOf = (costs: readonly (readonly [number, number])[]): Goods | undefined => {
  // An empty list and an amount of 0 both give undefined, which callers treat as no price: `[[5,
  // 20], [6, 1]]` gives 20 of item 5, `[[5, 0]]` gives undefined.
  const [cost] = costs;
  return cost && cost[1] > 0 ? { value: cost[0], size: cost[1] } : undefined;
};

/** Texts for limits that start again daily or weekly. */
const LIMITS: Partial<Record<number, string>> = {
  [RefreshKind.Daily]: 'daily_buy_limit_count',
  [RefreshKind.Weekly]: 'week_buy_limit_count',
};

/** How many of a ware are left, and in which period: "今天还剩5份". */
export function leftText(shop: ShopRow, ware: Ware): string {
  // Null means there is no limit, so there is no text; 0 still gets one.
  const left = APP.DATA.CardShops.leftOf(ware);
  return left === null ? '' : word(LIMITS[shop.RefreshType] ?? 'buy_limit_count', left);
}

function shelfItemOf(shop: ShopRow, ware: Ware): ShelfItem {
  const { CardShops } = APP.DATA;
  const { ItemID, Num, Discount, BuyLimitType, BuyLimitParam1, BuyLimitParam2 } = ware;
  const left = CardShops.leftOf(ware);
  // Common to all three results below, which add an action and, if locked, replace the note.
  const shown = {
    goods: { value: ItemID, size: Num },
    name: GetItemName(ItemID),
    note: leftText(shop, ware),
    off: Discount ? word('discount', Discount) : '',
    hasNews: CardShops.isForCoins(ware),
  };
  // Comes before the sold-out test, so a locked ware shows its condition even if none are left.
  if (!CardShops.isUnlocked(ware)) {
    const { ConditionHelper } = APP.Helper;
    const note = ConditionHelper.GetConditionContent(BuyLimitType, BuyLimitParam1, BuyLimitParam2);
    return { ...shown, note, action: { text: word('locked') } };
  }
  // Null, for no limit, must not count as sold out, hence the strict comparison. There is no `go`,
  // so a tap on the ware calls `look` instead.
  if (left === 0)
    return { ...shown, action: { text: word('sold_out') }, look: () => CardShops.ShowVipTips(ware) };
  const price = firstOf(CardShops.GetNextTimeCost(ware));
  return { ...shown, action: { text: word('buy'), price, go: () => buyWare(ware) } };
}

/** Asks for the quantity. The last one is bought at once, or after a question if it costs diamonds. */
export function buyWare(ware: Ware): void {
  const { CardShops } = APP.DATA;
  // A function, so the confirmation can ask for the current price. It relies on the ware having at
  // least one cost.
  const price = () => CardShops.GetNextTimeCost(ware)[0]!;
  const buy = () => CardShops.BuyItem(ware);
  // Wares without a limit give null here and so open the pop-up as well.
  if (CardShops.leftOf(ware) !== 1) APP.BIZ.Additive('BIZBuyItemDetails', ware);
  else if (isDear(price()[0]))
    confirmPurchase({ goods: [{ value: ware.ItemID, size: ware.Num }], price, buy });
  else buy();
}

/** The shopkeeper's line. */
const lineOf = (shop: number) => word(`shop_line_${shop}`);

const wareCounter = (shop: ShopRow): Counter => ({
  id: shop.ShopID,
  name: shop.name,
  line: lineOf(shop.ShopID),
  purse: shop.Costs,
  hasNews:
    isLit(Type.Shop_Have_Good_Cost_Gold, shop.ShopID) ||
    (renewing(shop) !== undefined && isLit(Type.Shop_RefreshTime_Full, shop.ShopID)),
  // Built at each call, so limits and prices are current after a purchase.
  items: () => APP.DATA.CardShops.waresOf(shop.ShopID).map((ware) => shelfItemOf(shop, ware)),
  renew: renewing(shop),
});

/**
 * Gives undefined when the shop cannot be renewed by hand now, and the page then hides its button.
 * `wareCounter` also uses this to light the renewal's red point just when the button is there.
 */
function renewing(shop: ShopRow): Counter['renew'] {
  const { CardShops } = APP.DATA;
  if (shop.RefreshType !== RefreshKind.ByHand) return undefined;
  const left = CardShops.GetShopFreeRefreshCnt(shop);
  // True if no ware has a purchase count, which is also the case for a shop without wares.
  const isUntouched = CardShops.waresOf(shop.ShopID).every((ware) => !CardShops.countOf(ware));
  const text = word('renew_shop', left);
  // The free renewal restores goods, so it appears only after something was bought
  return left > 0 && !isUntouched ? { text, go: () => CardShops.FlushShop(shop.ShopID) } : undefined;
}

const emojiItemOf = (offer: SkinOffer): ShelfItem => {
  const isHeld = APP.DATA.CardWardrobe.isHeld(offer.skin_id);
  const price = firstOf(APP.DATA.CardWardrobe.pricesOf(offer));
  return {
    goods: { value: offer.skin_id, size: 1 },
    name: GetItemName(offer.skin_id),
    off: discountText(offer),
    isHeld,
    action: isHeld
      ? { text: word('owned') }
      : { text: word('buy'), price, go: () => buyFromWardrobe(offer, 'BIZBuyEmoji') },
  };
};

const emojiCounter = (shop: ShopRow): Counter => ({
  id: shop.ShopID,
  name: shop.name,
  line: lineOf(shop.ShopID),
  purse: [ItemIDEnum.Gem, ItemIDEnum.Ticket],
  hasNews: APP.DATA.CardWardrobe.HaveNewEmoji(),
  // The page calls this after building the goods, so they are made before the news is cleared.
  markSeen: () => APP.DATA.CardWardrobe.SaveNewEmoji(),
  items: () => {
    const { emoji_shop, isHeld } = APP.DATA.CardWardrobe;
    // Emojis the player lacks get 0 and come first. The sort is stable, so the shop's order
    // remains within both groups.
    const order = (offer: SkinOffer) => Number(isHeld(offer.skin_id));
    return [...emoji_shop].sort((a, b) => order(a) - order(b)).map(emojiItemOf);
  },
});

/** All counters of the shop. Skins have a page of their own. */
export const counters = (): Counter[] =>
  APP.DATA.CardShops.shops().flatMap((shop) => {
    // Tested before `isWardrobe`, so the emoji shop gets its counter whatever its tab is.
    if (shop.ShopID === ShopType.EmojiShop) return emojiCounter(shop);
    return isWardrobe(shop.TapIndex) ? [] : wareCounter(shop);
  });
