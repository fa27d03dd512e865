import { EventType, Node, registerController } from '../ui/index.ts';
import { diamondColumn } from './diamond-column.ts';
import { withTap } from './shop-tap.ts';

/**
 * Tab with diamonds for real money. Prices: `content/tables/activity/products.ts`. The first purchase of each pack
 * brings a bonus.
 */
class BIZShopTap2 extends withTap('UIShopTap2', { columeRoot: Node }) {
  override OnOpen(): void {
    const column = diamondColumn.open(this.ui.columeRoot);
    this.Listen(EventType.OnRechargeTicketSuccess, ([products]) => column.paid(products));
  }
}

registerController('BIZShopTap2', BIZShopTap2);
