/*
 * Loads the shop's tabs and columns as one set, which `loadAhead` requests in calm moments, and
 * its further views on demand. Calling `load` again after it has succeeded costs nothing.
 */
import { Bundle_Name } from '../bundle-name.ts';
import { ResLoadBase } from '../res-load-base.ts';

/** Views of the shop. */
export class ResPrefabShop extends ResLoadBase {
  readonly load = this.bulk(
    Bundle_Name.UI,
    'shop/UIShop',
    'shop/UIShopTap0',
    'shop/UIShopTap1',
    'shop/UIShopTap2',
    'shop/UIShopTap3',
    'shop/UICoinShopColume',
    'shop/UIDiamondShopColume',
  );

  readonly loadUIConfirmBuy = this.one('shop/UIConfirmBuy');
  /** The chest from which drawn gems come. */
  readonly loadMonthCard = this.one('shop/UIMonthCard');
  readonly loadGemChest = this.one('draw/GemChest');

  // Not called in this client

  readonly loadUIBuyEmoji = this.viewAs('UIBuyEmoji', 'shops/UIBuyChoice');
  /**
   * Reads the same path as `loadUIBuyEmoji`. The separate names give each its own entry, where the
   * plain `UIBuyChoice` would make them share one.
   */
  readonly loadUIBuySkin = this.viewAs('UIBuySkin', 'shops/UIBuyChoice');
  readonly loadUIGetSkin = this.viewAs('UIGetSkin', 'cards/UIGetSkin');
  readonly loadUIPresentSkin = this.viewAs('UIPresentSkin', 'shops/UIPresentSkin');
  readonly loadUIRechargeAward = this.viewAs('UIRechargeAward', 'panels/UICardPanel');
  readonly loadUISelectFriend = this.viewAs('UISelectFriend', 'panels/UICardPanel');
}
