import { withPages } from '../panels/page-host.ts';
import { ShopType } from '../tables/enums/shops.ts';
import { registerController } from '../toolbox/index.ts';
import { shopNews } from './news.ts';

const PAGES = ['BIZShopCounters', 'BIZShopGifts', 'BIZShopSkins', 'BIZShopDaily'] as const;
type Page = (typeof PAGES)[number];

/** Shops that are not counters of the first page. */
const PAGE_OF: Partial<Record<number, Page>> = {
  [ShopType.SkinShop]: 'BIZShopSkins',
  [ShopType.GiftBox]: 'BIZShopGifts',
  [ShopType.Ticket]: 'BIZShopDaily',
};

/**
 * The shop, with four pages. Opens the page and counter of the given shop, or the page to which the player returns.
 * Prices, limits and when these start again (`refresh`): `content/card-game/tables/shops.ts`; gifts and funds:
 * `offers.ts` beside it. Some shops can be refreshed by hand, for free; how often: `RefreshLimit` and `RefreshRecover`
 * there.
 */
class BIZCardShop extends withPages({ name: 'UICardShop', view: 'shops/UICardShop', pages: PAGES }) {
  private counter = 0;

  override OnOpen(shop = 0): void {
    this.counter = shop;
    super.OnOpen(shop ? PAGES.indexOf(PAGE_OF[shop] ?? 'BIZShopCounters') : undefined);
  }

  protected override hasNews(index: number): boolean {
    return shopNews[PAGES[index]!]?.() ?? false;
  }

  protected override argumentsOf(index: number): unknown[] {
    const { counter } = this;
    this.counter = 0;
    return [...super.argumentsOf(index), counter];
  }
}

registerController('BIZCardShop', BIZCardShop);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZCardShop: BIZCardShop;
  }
}
