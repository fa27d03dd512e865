import { isAnyLit, lit } from '../data/red-points/red-points.ts';
import { APP } from '../ground/app.ts';
import { Board } from '../tables/enums/events.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';

/** Whether one of the offers that last several days has a reward or is new. */
export function lastingOffersHaveNews(): boolean {
  const { EventBoards, BetaRebate } = APP.DATA;
  return (
    BetaRebate.ShowBtnHome() ||
    isAnyLit([Type.OneWeekFund, Type.ThirtyCards, Type.MarkShop, Type.DNAShop_Recharge]) ||
    EventBoards.hasNews(Board.Ranks)
  );
}

/** For each page of the shop: whether it has a red point. */
export const shopNews: Readonly<Partial<Record<string, () => boolean>>> = {
  BIZShopGifts: lit(Type.Shop_gift),
  BIZShopCounters: () => APP.DATA.CardWardrobe.HaveNewEmoji(),
  BIZShopSkins: () => APP.DATA.CardWardrobe.GetGiveSkins().length > 0 || APP.DATA.CardWardrobe.HaveNewSkin(),
  BIZShopDaily: () => APP.DATA.DailyGift.ISShowRedPoint() || lastingOffersHaveNews(),
};
