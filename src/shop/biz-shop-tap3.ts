import { at, EventType, ResTablesConfig, registerController } from '../ui/index.ts';
import { MonthCardUnit } from './month-card-unit.ts';
import { withTap } from './shop-tap.ts';

/**
 * Tab with the month cards. Duration, daily reward and privileges: `content/tables/activity/privileges.ts`; prices:
 * `products.ts` beside it. Buying a card again extends it.
 */
class BIZShopTap3 extends withTap('UIShopTap3', { cards: at('', [MonthCardUnit]) }) {
  override OnOpen(): void {
    const rows = Object.values(ResTablesConfig.Ins.getTableByName('TableVipYK'));
    this.ui.cards.forEach((card, i) => card.Show(rows[i]!));
    this.Listen(EventType.OnExchangeSendNotify, this.RefreshTap);
    // Updates the remaining days while the tab is open.
    this.ui.schedule(() => this.RefreshTap(), 60, Number.POSITIVE_INFINITY);
  }

  override RefreshTap(): void {
    for (const card of this.ui.cards) card.RefreshShow();
  }
}

registerController('BIZShopTap3', BIZShopTap3);
