import { EventType, loadGemChest, ResTablesConfig, registerController } from '../ui/index.ts';
import { GachaPoolUnit } from './gacha-pool-unit.ts';
import { withTap } from './shop-tap.ts';

const NORMAL = 1;
const ADVANCED = 2;

/**
 * Tab with the two pools for drawing gems. Prices, chances and draws a day for an advertisement:
 * `content/tables/goods/draws.ts`.
 */
class BIZShopTap0 extends withTap('UIShopTap0', { normal: GachaPoolUnit, advanced: GachaPoolUnit }) {
  override OnOpen(): void {
    const pools = Object.values(ResTablesConfig.Ins.getTableByName('TableDrawCard'));
    const show = (unit: GachaPoolUnit, type: number) => {
      const pool = pools.find((row) => row.type === type);
      if (pool) unit.Show(pool);
    };
    show(this.ui.normal, NORMAL);
    show(this.ui.advanced, ADVANCED);
    this.Listen(EventType.OnCardPoolDataChange, this.RefreshPoolShow);
    this.Listen(EventType.OnBagChanged, this.RefreshPoolShow);
    loadGemChest();
  }

  /** The player may have bought the privilege that skips advertisements. */
  override RefreshTap(): void {
    this.RefreshPoolShow();
  }

  RefreshPoolShow(): void {
    this.ui.normal.Refresh();
    this.ui.advanced.Refresh();
  }
}

registerController('BIZShopTap0', BIZShopTap0);
