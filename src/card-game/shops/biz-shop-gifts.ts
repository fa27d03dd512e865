import { type Package, PurchaseLimit } from '../data/shops/packages.ts';
import {
  APP,
  GetAwardsByDropId,
  ItemIDEnum,
  registerController,
  roughTime,
  ShowShopGiftDetail,
  word,
} from '../toolbox/index.ts';
import { firstOf } from './counters.ts';
import { type ShelfItem, shelfPage } from './shelf-page.ts';

// The shop's page of packages. Prices and limits: `PackageConfig` in `content/card-game/tables/shops.ts`; when limits
// start again: `server/card-game/shops/packages.ts`.

const CYCLES: Partial<Record<number, string>> = {
  1: 'daily_can_buy',
  7: 'weekly_can_buy',
  30: 'monthly_can_buy',
};

/** How many of a package are left, and in which period: "本周可购2/3". */
export function limitText(row: Package): string {
  const left = APP.DATA.CardPackages.leftOf(row);
  if (left === null) return '';
  if (row.PurchaseLimit === PurchaseLimit.Ever) return word('forever_buy', left, row.LimitValue2);
  const key = CYCLES[row.LimitValue1];
  return key
    ? word(key, left, row.LimitValue2)
    : word('cycle_can_buy', row.LimitValue1, left, row.LimitValue2);
}

const NOTHING = { value: 143, size: 0 };

/** A discount or another reason to buy. */
function badgeOf({ Tag, DiscountTag1, DiscountTag2 }: Package): string {
  if (DiscountTag2) return word('lottery_discount', DiscountTag2);
  if (DiscountTag1) return word('super_val', DiscountTag1);
  return Tag ? word(`gift_tag_${Tag}`) : '';
}

function shelfItemOf(row: Package): ShelfItem {
  const { PackageID, PackageName, CostItemID, CostItemNum } = row;
  const look = () => ShowShopGiftDetail(PackageID);
  const price = firstOf([[CostItemID, CostItemNum]]);
  const isThere = APP.DATA.CardPackages.leftOf(row) !== 0;
  return {
    // The first item of the contents stands for the package
    goods: GetAwardsByDropId(row.GetItemID)[0] ?? NOTHING,
    name: PackageName,
    note: limitText(row),
    off: badgeOf(row),
    look,
    action: isThere ? { text: word(price ? 'buy' : 'take'), price, go: look } : { text: word('sold_out') },
  };
}

/** When a page's packages are sold again: "3天后重新上架" */
function restockOf(page: number): string {
  const left = APP.DATA.CardPackages.timeLeft(page);
  return left ? word('refresh_day_hour_min', roughTime(left)) : '';
}

const page = (id: number, name: string, line: string) => ({
  id,
  name,
  line,
  purse: [ItemIDEnum.Gem, ItemIDEnum.Ticket],
  items: () =>
    APP.DATA.CardPackages.GetAllPackageCfg()
      .filter(({ PackagePage }) => PackagePage === id)
      .map(shelfItemOf),
});

/**
 * The shop's page of packages. Prices and limits: `content/card-game/tables/shops.ts`. When limits start again:
 * `server/card-game/shops/packages.ts`.
 */
registerController(
  'BIZShopGifts',
  shelfPage(
    () => [
      page(1, word('shop_gift_tap_1'), word('gift_line_1')),
      page(2, word('shop_gift_tap_2'), word('gift_line_2')),
      ...(APP.DATA.CardPackages.IsActPackageSell() ? [page(4, word('shop_gift_tap_4'), restockOf(4))] : []),
    ],
    () => APP.DATA.CardPackages.SaveNewGift(),
  ),
);
