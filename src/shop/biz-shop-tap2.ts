import { EventType, Node, registerController } from '../ui/index.ts';
import { diamondColumn, type UIDiamondShopColume } from './diamond-column.ts';
import { withTap } from './shop-tap.ts';

/**
 * Tab with diamonds for real money. Prices: `content/tables/activity/products.ts`. The first purchase of each pack
 * brings a bonus.
 */
class BIZShopTap2 extends withTap('UIShopTap2', { columeRoot: Node }) {
  private column!: UIDiamondShopColume;

  override OnOpen(): void {
    this.column = diamondColumn.open(this.ui.columeRoot);
    this.Listen(EventType.OnRechargeTicketSuccess, ([products]) => this.column.paid(products));
  }

  /** A pack's bonus may have been paid while the connection was lost. */
  override RefreshTap(): void {
    this.column.Refresh();
  }
}

registerController('BIZShopTap2', BIZShopTap2);
