/*
 * Drives the pop-up that sells one package, looked up by `id` in `CardPackages` each time it is
 * drawn. The base class gets its contents from `gift` and its countdown from `timeText`. The
 * button in `gift` leads to `choose`, which settles the quantity, and then to `buy`, which sends
 * the purchase and announces it with an event.
 */
import type { Package } from '../data/shops/packages.ts';
import { type Gift, GiftPopUp } from '../panels/gift-pop-up.ts';
import { PackageConfig } from '../tables/shops.ts';
import {
  APP,
  EventManager,
  EventType,
  GetAwardsByDropId,
  registerController,
  showAwards,
  word,
} from '../toolbox/index.ts';
import { limitText } from './biz-shop-gifts.ts';
import { firstOf } from './counters.ts';

/** A package with both tags shows its worth here, and its discount in the list. */
function worthOf({ DiscountTag1, DiscountTag2 }: Package): string {
  if (DiscountTag1) return word('super_val', DiscountTag1);
  return DiscountTag2 ? word('lottery_discount', DiscountTag2) : '';
}

/**
 * A package: its contents, limit and remaining time. Prices and limits: `PackageConfig` in
 * `content/card-game/tables/shops.ts`; when these start again: `server/card-game/shops/packages.ts`.
 */
class BIZGiftDetail extends GiftPopUp {
  override OnOpen(id: number): void {
    super.OnOpen(id);
    this.Listen(EventType.OnGiftBought, () => this.Refresh());
  }

  /**
   * The nearer of two moments is shown: the limit's reset or the sale's end, where `untilEnd` 0
   * means no end. With a reset in 3600 and an end in 7200, the text counts 3600 to the refresh;
   * with an end in 1800, it counts that instead.
   */
  protected get timeText(): string {
    const { CardPackages } = APP.DATA;
    const row = CardPackages.GetShopPackageInfo(this.id);
    const untilEnd = row ? CardPackages.saleLeft(row) : 0;
    const untilReset = CardPackages.endOf(this.id) - APP.TIME.Now();
    if (untilReset > 0 && (!untilEnd || untilReset < untilEnd))
      return word('refresh_day_hour_min', APP.TIME.S2HMS(untilReset));
    if (!row || !untilEnd) return '';
    const text = CardPackages.isSoldAgain(row) ? 'refresh_day_hour_min' : 'close_day_hour_min';
    return word(text, APP.TIME.S2HMS(untilEnd));
  }

  protected get gift(): Gift {
    const { CardPackages } = APP.DATA;
    // An empty row stands in when the package isn't found, so that the fields below can still be
    // read.
    const row = CardPackages.GetShopPackageInfo(this.id) ?? new PackageConfig();
    const left = CardPackages.leftOf(row);
    const price = firstOf([[row.CostItemID, row.CostItemNum]]);
    // A `left` of undefined means no limit, so the quantity gets a huge upper bound. A `left` of 0
    // never gets here, as the sold-out button has no `go`.
    const choose = () => this.choose(left ?? Number.MAX_SAFE_INTEGER);
    return {
      title: row.PackageName,
      state: limitText(row),
      value: worthOf(row),
      goods: GetAwardsByDropId(row.GetItemID).map((goods) => ({
        ...goods,
        size: goods.size * row.GetItemNum,
      })),
      action:
        left === 0
          ? { text: word('sold_out') }
          : { text: word(price ? 'buy' : 'take'), tone: 'gold', price, go: choose },
    };
  }

  /** Asks for the quantity, unless only one is left or it is free. */
  private choose(left: number): void {
    const { CostItemID, CostItemNum } = APP.DATA.CardPackages.GetShopPackageInfo(this.id)!;
    if (left === 1 || !CostItemNum) this.buy(1);
    else
      APP.BIZ.Additive('BIZBuyGiftMul', left, CostItemID, CostItemNum, null, null, (count) =>
        this.buy(count),
      );
  }

  private buy(count: number): void {
    const { id } = this;
    // False for a package without `SeriesDay`, and also when its row isn't found.
    const isOfDays = Boolean(APP.DATA.CardPackages.GetShopPackageInfo(id)?.SeriesDay);
    APP.DATA.CardPackages.BuyPackage(
      id,
      isOfDays,
      (award) => {
        showAwards(award);
        // `id` was read before the request, so the event names the package that was bought, even
        // if the pop-up shows another by now.
        EventManager.TriggerListener(EventType.OnShopGiftStatusChange, id);
      },
      count,
    );
  }
}

registerController('BIZGiftDetail', BIZGiftDetail);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGiftDetail: BIZGiftDetail;
  }
}
