import {
  APP,
  at,
  EventManager,
  EventType,
  ItemIDEnum,
  Node,
  registerController,
  ShowAssets,
  TapGroup,
  withView,
} from '../ui/index.ts';
import './biz-shop-tap0.ts';
import './biz-shop-tap1.ts';
import './biz-shop-tap2.ts';
import './biz-shop-tap3.ts';
import { COIN_SHOP, MATERIAL_SHOP } from './item-shops.ts';
import { loadShop, type ShopTap } from './shop-tap.ts';

const { DIAMOND, AdvancedGemTicket, NormalGemTicket } = ItemIDEnum;
const ITEMS = 1;

/**
 * The shop, with tabs for draws, items, diamonds and month cards. Prices and purchase limits:
 * `content/tables/goods/shops.ts` for items, `draws.ts` beside it for draws, `content/tables/activity/products.ts`
 * for real money. When limits start again: `server/features/shops.ts`.
 */
export class BIZShop extends withView({
  name: 'UIShop',
  load: loadShop,
  layer: 1,
  hidesBackground: true,
  ui: { root: Node, assets: Node, tabs: at('tapRoot', TapGroup) },
}) {
  /** Set by links to the materials: the items' tab scrolls there when it opens. */
  materialShopGoTo: unknown;
  tapIndex = -1;
  curTap: ShopTap | null = null;
  private taps: ShopTap[] = [];

  /** The first argument is unused. */
  override OnOpen(_shop?: unknown, tab?: number | null): void {
    const { ui } = this;
    this.taps = [];
    this.curTap = null;
    ShowAssets(ui, ui.assets, [DIAMOND, AdvancedGemTicket, NormalGemTicket]);
    ui.tabs.OnClick = (index) => this.ChangeToTap(index);
    this.Listen(EventType.OnExchangeSendNotify, this.onRechargeSuccess);
    this.Listen(EventType.OnRechargeTicketSuccess, this.onRechargeSuccess);
    const { Shops } = APP.DATA;
    const open = () => {
      if (!ui.isOpen) return;
      // By now the player may have chosen another tab.
      if (!this.curTap) ui.tabs.SetTags(tab ?? 0);
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    };
    // Opens in the next frame, since links set `materialShopGoTo` only after opening this screen.
    if (Shops.GetShopByType(COIN_SHOP) && Shops.GetShopByType(MATERIAL_SHOP)) ui.scheduleOnce(open, 0);
    Shops.SyncShopInfo(COIN_SHOP, () => Shops.SyncShopInfo(MATERIAL_SHOP, open));
  }

  ChangeToTap(index: number): void {
    this.ui.tabs.SetShowIndex(index);
    this.tapIndex = index;
    const known = this.taps[index];
    if (!known || known !== this.curTap) {
      this.curTap?.Hide();
      known?.Show();
    }
    const tap = known ?? (this.Additive(`BIZShopTap${index}`, this.ui.root) as ShopTap);
    this.taps[index] = this.curTap = tap;
    tap.RefreshTap();
    if (index !== ITEMS || this.materialShopGoTo === undefined) return;
    this.GetBranch('BIZShopTap1')?.ScrollToItem();
    this.materialShopGoTo = undefined;
  }

  /** Refreshes in the next frame, since a tab first announces what the payment has brought. */
  private onRechargeSuccess(): void {
    this.ui.scheduleOnce(() => this.curTap?.RefreshTap(), 0);
  }
}

registerController('BIZShop', BIZShop);

declare module '../core/screens.ts' {
  interface Screens {
    BIZShop: BIZShop;
  }
}
