import { APP } from '../ground/app.ts';
import { Board } from '../tables/enums/events.ts';

/** Whether one of the offers that last several days has a reward or is new. */
export function lastingOffersHaveNews(): boolean {
  const { OneWeekFund, ThirtyCards, EventBoards, BetaRebate } = APP.DATA;
  return (
    BetaRebate.ShowBtnHome() ||
    OneWeekFund.ISShowRedPoint() ||
    ThirtyCards.IsRed() ||
    EventBoards.hasNews(Board.Ranks)
  );
}

/** For each page of the shop: whether it has a red point. */
export const shopNews: Readonly<Partial<Record<string, () => boolean>>> = {
  BIZShopGifts: () => APP.DATA.CardPackages.HaveNewGift(),
  BIZShopCounters: () => APP.DATA.CardWardrobe.HaveNewEmoji(),
  BIZShopSkins: () => APP.DATA.CardWardrobe.GetGiveSkins().length > 0 || APP.DATA.CardWardrobe.HaveNewSkin(),
  BIZShopDaily: () => APP.DATA.DailyGift.ISShowRedPoint() || lastingOffersHaveNews(),
};
