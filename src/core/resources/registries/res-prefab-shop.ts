import { Bundle_Name } from '../bundle-name.ts';
import { ResLoadBase } from '../res-load-base.ts';

/** The shop; the loaders from `loadUIBuyEmoji` on serve the skin shop of the card game. */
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

  readonly loadUIBuyEmoji = this.one('prefabs/UIShopNew/UIBuyEmoji');
  readonly loadUIBuySkin = this.one('prefabs/UIShopNew/UIBuySkin');
  readonly loadUIGetSkin = this.one('prefabs/UIShopNew/UIGetSkin');
  readonly loadUIPresentSkin = this.one('prefabs/UIShopNew/UIPresentSkin');
  readonly loadUIRechargeAward = this.one('prefabs/UIShopNew/UIRechargeAward');
  readonly loadUISelectFriend = this.one('prefabs/UIShopNew/UISelectFriend');
}
