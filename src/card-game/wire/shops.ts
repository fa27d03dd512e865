import type { Gained, Pair } from './records.ts';

/** Purchases of an item since its limit was reset. */
export interface PurchaseCount {
  id: number;
  count: number;
  /** Server time in seconds at which `count` starts again from 0; 0 if it never does. */
  flushtime: number;
}

/** A skin or an emoji on sale. The player pays one of up to two prices. */
export interface SkinOffer {
  id: number;
  /** Id of the skin or emoji. */
  skin_id: number;
  /** Period of the lower price. */
  start_time: number;
  end_time: number;
  costtype: number[];
  costval: number[];
  discountcost: number[];
  discountprice: number[];
  /** The lower price in tenths of the full one. */
  discountdisplay: number;
  /** Price for sending it to a friend. */
  givetype: number;
  giveval: number;
}

/** A skin offered for a rare card that the player has just drawn. */
export interface SkinSaleRecord {
  baseid: number;
  limittime: number;
  isBuy: boolean;
}

/** A skin that a friend has sent. */
export interface GivenSkin {
  mailid: number;
  skin_id: number;
  content: string;
  mili: number;
  name: string;
  tm: number;
}

export interface RechargeRecord {
  /** Sum of all payments, in yuan. */
  allrecharge: number;
  /** The channel's product paid last. */
  lastpaid: number;
  shopfirst: number;
  buyoncegift: string[];
  warfareprivilege: number;
}

declare module './messages.ts' {
  interface Bodies {
    /** All purchases in shops, and for each shop the time at which all its free refreshes are back. */
    'useract.S2C_ShopInfo': { bought: PurchaseCount[]; fullAt: Pair[] };
    'useract.S2C_ShopBuyItems': { award: Gained[] };

    'recharge.S2C_SendPackageInfoNotify': { package: PurchaseCount[] };
    'recharge.S2C_BuyPackage': { package: PurchaseCount; award: Gained[] };

    'recharge.S2C_FlushRechargeShop': RechargeRecord;
    'recharge.S2C_TicketBuyItem': { award: Gained[] };

    'useract.S2C_GetCdkAward': { award: Gained[] };

    'cultivate.S2C_SkinShop': { skin_shop: SkinOffer[]; emoji_shop: SkinOffer[] };
    'cultivate.S2C_BuySkin': { award: Gained[] };
    'cultivate.S2C_ReceiveSkin': { award: Gained[] };
    'cultivate.S2C_GiveSkinNotify': { gifts: GivenSkin[] };
    'recharge.S2C_SendRedCardSkinNotify': { infos: SkinSaleRecord[] };
    'recharge.S2C_BuyRedCardSkin': { award: Gained[] };
  }
}
