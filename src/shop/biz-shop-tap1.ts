import { APP, EventType, Node, registerController, ScrollView } from '../ui/index.ts';
import { itemColumn, type UICoinShopColume } from './item-column.ts';
import { COIN_SHOP, MATERIAL_SHOP } from './item-shops.ts';
import { withTap } from './shop-tap.ts';

/**
 * Tab with coins and materials: for diamonds, for an advertisement or free. Prices and daily limits:
 * `content/tables/goods/shops.ts`.
 */
class BIZShopTap1 extends withTap('UIShopTap1', { scroll: ScrollView, columeRoot: Node }) {
  private readonly columns: Record<number, UICoinShopColume> = {};

  override OnOpen(): void {
    this.Listen(EventType.OnShopsChange, this.RefreshTap);
  }

  override RefreshTap(): void {
    for (const shopType of [COIN_SHOP, MATERIAL_SHOP]) {
      const shop = APP.DATA.Shops.GetShopByType(shopType);
      if (!shop) continue;
      this.columns[shopType] ??= itemColumn.open(this.ui.columeRoot);
      this.columns[shopType].show(shopType, shop.infos);
    }
  }

  /** Scrolls to the materials. */
  ScrollToItem(): void {
    const { scroll, columeRoot } = this.ui;
    // New columns get their heights in the next frame.
    scroll.scheduleOnce(() => {
      const height = this.columns[MATERIAL_SHOP]?.Height ?? 0;
      scroll.scrollToOffset(0, columeRoot.height - height, 0.5);
    }, 0);
  }
}

registerController('BIZShopTap1', BIZShopTap1);

declare module '../core/screens.ts' {
  interface Screens {
    BIZShopTap1: BIZShopTap1;
  }
}
