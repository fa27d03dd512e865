import { APP, EventType, Node, registerController, ScrollView } from '../ui/index.ts';
import { itemColumn, type UICoinShopColume } from './item-column.ts';
import { COIN_SHOP, MATERIAL_SHOP } from './item-shops.ts';
import { withTap } from './shop-tap.ts';

/** Coins and materials: for diamonds, for an advertisement, and some for nothing. */
class BIZShopTap1 extends withTap('UIShopTap1', { scroll: ScrollView, columeRoot: Node }) {
  private readonly columns: Record<number, UICoinShopColume> = {};

  override OnOpen(): void {
    this.showGoods();
    this.Listen(EventType.OnShopsChange, this.showGoods);
  }

  private showGoods(): void {
    for (const shopType of [COIN_SHOP, MATERIAL_SHOP]) {
      const shop = APP.DATA.Shops.GetShopByType(shopType);
      if (!shop) continue;
      this.columns[shopType] ??= itemColumn.open(this.ui.columeRoot);
      this.columns[shopType].show(shopType, shop.infos);
    }
  }

  /** To the materials. */
  ScrollToItem(): void {
    const { scroll, columeRoot } = this.ui;
    // Columns that have just been filled have their heights in the next frame.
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
