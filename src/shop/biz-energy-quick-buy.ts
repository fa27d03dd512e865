/*
 * Shows the energy offers of the material shop, and how many meals are stored in the canteen.
 * Opening asks for the shop's current state, and every shop change redraws the offers through
 * `OnRefresh`. Each `ShopItemUnit` shows its own offer, so this class only picks and orders them.
 */
import {
  APP,
  at,
  Button,
  EventType,
  FunctionType,
  ItemIDEnum,
  Label,
  onClick,
  Parameter,
  ResTablesConfig,
  registerController,
  resourceManager,
  textOf,
  withPopUp,
} from '../ui/index.ts';
import { MATERIAL_SHOP } from './item-shops.ts';
import { ShopItemUnit } from './shop-item-unit.ts';

const STORED_MEALS = 10762;

/**
 * Offers energy for an advertisement or for diamonds, when the player has too little. Prices and limits:
 * `content/tables/goods/shops.ts`; wait after an advertisement: `Parameter.AdEnergySeconds`.
 */
class BIZEnergyQuickBuy extends withPopUp({
  name: 'UIEnergyQuickBuy',
  load: () => resourceManager.resOther.loadUIEnergyQuickBuy(),
  ui: { goods: at('content/', [ShopItemUnit]), count: Label, btnGo: Button },
}) {
  override OnOpen(): void {
    const room = ResTablesConfig.Ins.getTableParaById(Parameter.CanteenCapacity);
    this.ui.count.text = textOf(STORED_MEALS, APP.DATA.Energy.CollectEnergy.length, room);
    onClick(this.ui.btnGo, () => {
      this.Leave();
      APP.Helper.ConditionHelper.Goto(FunctionType.Canteen);
    });
    // Set up before the sync below, so that the change it brings isn't missed.
    this.Listen(EventType.OnShopsChange, () => this.Refresh());
    APP.DATA.Shops.SyncShopInfo(MATERIAL_SHOP);
  }

  /** Shows the energy offers, those for an advertisement first. */
  override OnRefresh(): void {
    // Until the shop is known, the list is empty and no unit is filled. `filter` makes a new
    // array, so sorting doesn't reorder the shop's own data. Offers beyond the number of units are
    // skipped.
    const { infos = [] } = APP.DATA.Shops.GetShopByType(MATERIAL_SHOP) ?? {};
    infos
      .filter(({ table }) => table.randItemId === ItemIDEnum.POWER)
      .sort((a, b) => b.table.buyType - a.table.buyType)
      .forEach((entry, i) => this.ui.goods[i]?.Show(MATERIAL_SHOP, entry));
  }
}

registerController('BIZEnergyQuickBuy', BIZEnergyQuickBuy);

declare module '../core/screens.ts' {
  interface Screens {
    BIZEnergyQuickBuy: BIZEnergyQuickBuy;
  }
}
