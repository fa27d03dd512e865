import type { Gained, Pair } from './records.ts';

/** How often something was bought. */
export interface Bought {
  id: number;
  count: number;
  /** When it counts anew, in seconds; 0 for never. */
  flushtime: number;
}

/** A skin or an emoji on sale. Two prices are a choice between them. */
export interface SkinOffer {
  id: number;
  /** Or the emoji. */
  skin_id: number;
  /** While it costs less. */
  start_time: number;
  end_time: number;
  costtype: number[];
  costval: number[];
  discountcost: number[];
  discountprice: number[];
  /** Of ten parts of the price, so many remain. */
  discountdisplay: number;
  /** What it costs to give it to a friend. */
  givetype: number;
  giveval: number;
}

/** Clothes for a rare card that has just come. */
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
  /** In yuan. */
  allrecharge: number;
  /** The channel's product that was paid for last. */
  lastpaid: number;
  shopfirst: number;
  buyoncegift: string[];
  warfareprivilege: number;
}

declare module './messages.ts' {
  interface Bodies {
    /** All that was bought in shops; and by shop, when its last free renewal is back. */
    'useract.S2C_ShopInfo': { bought: Bought[]; fullAt: Pair[] };
    'useract.S2C_ShopBuyItems': { award: Gained[] };

    'recharge.S2C_SendPackageInfoNotify': { package: Bought[] };
    'recharge.S2C_BuyPackage': { package: Bought; award: Gained[] };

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
