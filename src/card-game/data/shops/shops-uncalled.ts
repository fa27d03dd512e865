/*
 * Builds three plain objects of functions and adds them to the shared records as `Shops`,
 * `RechargeShop` and `Skin`. Many entries are names handed to `callsOf` together with the record
 * they belong to; the rest are written out here. Those keep no state of their own and read
 * `APP.DATA` when called. Purchases of gifts pass through `shown`, which displays the award before
 * the caller's callback runs.
 */
import { APP } from '../../ground/app.ts';
import { addToRecord, callsOf } from '../../ground/records.ts';
import { ActivityWeekMonthConfig } from '../../tables/shops.ts';
import { showAwards } from '../../toolbox/show-awards.ts';
import type { PurchaseCount, SkinOffer } from '../../wire/shops.ts';
import type { Package } from './packages.ts';

type Done = () => void;

const offerOf = (offers: readonly SkinOffer[], id: number) => offers.find(({ skin_id }) => skin_id === id);

/** Packages, skins and emojis, as functions of `APP.DATA.Shops`. */
const shops = {
  ...callsOf(
    'CardPackages',
    'GetAllPackageCfg',
    'GetShopPackageInfo',
    'IssellOut',
    'GetBuyCount',
    'BuyPackage',
  ),
  ...callsOf('CardPackages', 'SeriesGiftsSellout', 'SeriesNextGiftsUnlock', 'IsActPackageSell'),
  ...callsOf('CardPackages', 'HaveNewGift', 'SaveNewGift', 'OnSendPackageInfoNotify'),
  ...callsOf('CardWardrobe', 'HaveNewSkin', 'SaveNewSkin', 'HaveNewEmoji', 'SaveNewEmoji'),
  ...callsOf('CardWardrobe', 'GetAllLimitSkin', 'HaveNotGetLimitSkin'),

  /** The packages on sale, with the player's purchases. */
  GetAllPackageData(): { cfg_data: Package; server_data?: PurchaseCount; can_buy: boolean }[] {
    const { CardPackages } = APP.DATA;
    // `can_buy` is false only if `leftOf` gives exactly 0, so a negative number still counts as
    // buyable. `server_data` is undefined for a package without an entry in `bought`.
    return CardPackages.GetAllPackageCfg().map((row) => ({
      cfg_data: row,
      server_data: CardPackages.bought.get(row.PackageID),
      can_buy: CardPackages.leftOf(row) !== 0,
    }));
  },
  IsSellgift: (ids: readonly number[]): boolean =>
    APP.DATA.CardPackages.GetAllPackageCfg().some(({ PackageID }) => ids.includes(PackageID)),
  // The entry alone decides; its count isn't looked at.
  HaveBuyGift: (id: number): boolean => APP.DATA.CardPackages.bought.has(id),

  // Looked up by `skin_id`, not by the offer's own `id`, which purchases send.
  GetOneSkinServerData: (id: number): SkinOffer | undefined => offerOf(APP.DATA.CardWardrobe.skin_shop, id),
  GetOneEmojiServerData: (id: number): SkinOffer | undefined => offerOf(APP.DATA.CardWardrobe.emoji_shop, id),
  /** Whether a skin isn't offered, or not yet. */
  IsLimitTimeAndCantBuySkin(id: number): boolean {
    const offer = offerOf(APP.DATA.CardWardrobe.skin_shop, id);
    return !offer || offer.start_time > APP.TIME.Now();
  },
  /** Emojis with a lower price now. */
  GetAllLimitEmoji: (): SkinOffer[] =>
    APP.DATA.CardWardrobe.emoji_shop.filter((offer) => APP.DATA.CardWardrobe.isReduced(offer)),

  // `shown` is declared further down. That works because it is read when the method is called, not
  // while `shops` is built.
  GetFreeGem: (done?: Done): void => APP.DATA.DailyGift.Recieve(shown(done)),
  /** Buys a product for tickets. */
  BuyDailyLimit: (offer: number, done?: Done): void => APP.DATA.CardPayments.TicketBuyItem(offer, done),
  // The unused parameters keep `done` in fourth place. With an unknown `id` nothing is bought and
  // `done` never runs.
  BuyDailyGift(id: number, _price?: unknown, _name?: string, done?: Done): void {
    const { DailyGift } = APP.DATA;
    const offer = DailyGift.DailyGiftData.items.find((each) => each.id === id);
    if (offer) DailyGift.Buy(offer, shown(done));
  },
  /** Buys a gift with a weekly or monthly limit. */
  BuyWeekAndMonth(_id: number, row: number, _name?: unknown, done?: Done): void {
    // Rows count types from 1, `WeekAndMonth` counts kinds from 0: type 2 (monthly) becomes kind
    // 1. A missing row is treated as type 1, so kind 0.
    const { Type = 1 } = ActivityWeekMonthConfig.Get(row) ?? {};
    APP.DATA.WeekAndMonth.Buy(Type - 1, row, shown(done));
  },
};

/** Shows what was bought. */
const shown =
  (done?: Done) =>
  (award: Parameters<typeof showAwards>[0]): void => {
    showAwards(award);
    done?.();
  };

const payments = callsOf(
  'CardPayments',
  ...([
    'SetData',
    'GetAllTicket',
    'HaveBuyFirst',
    'HaveBuyOnceGift',
    'GetResWarVIP',
    'TicketBuyItem',
  ] as const),
);

const skins = {
  ...callsOf('CardSkins', 'OnGetSkin', 'OnAutoDecompose', 'WearSkin', 'IsHaveSkin', 'GetCardSkin'),
  ...callsOf('CardSkins', 'GetHaveSkinCount', 'GetAllSkinCount', 'GetOriGrilID', 'InitEmojiData'),
  ...callsOf('CardSkins', 'HaveNoWared', 'HaveNoWaredSkin', 'HaveNoWareSkinAll'),
};

// These names must match the keys of `CardRecords` below, by which callers find the objects in
// `APP.DATA`.
addToRecord('Shops', shops);
addToRecord('RechargeShop', payments);
addToRecord('Skin', skins);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Shops: typeof shops;
    RechargeShop: typeof payments;
    Skin: typeof skins;
  }
}
