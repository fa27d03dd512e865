import { APP } from '../ground/app.ts';
import { Board } from '../tables/enums/events.ts';

/** Of what takes some days. */
export function longerHasNews(): boolean {
  const { OneWeekFund, ThirtyCards, EventBoards, BetaRebate } = APP.DATA;
  return (
    BetaRebate.ShowBtnHome() ||
    OneWeekFund.ISShowRedPoint() ||
    ThirtyCards.IsRed() ||
    EventBoards.hasNews(Board.Ranks)
  );
}

/** Pages of the shop where something waits. */
export const shopNews: Readonly<Partial<Record<string, () => boolean>>> = {
  BIZShopGifts: () => APP.DATA.CardPackages.HaveNewGift(),
  BIZShopCounters: () => APP.DATA.CardWardrobe.HaveNewEmoji(),
  BIZShopSkins: () => APP.DATA.CardWardrobe.GetGiveSkins().length > 0 || APP.DATA.CardWardrobe.HaveNewSkin(),
  BIZShopDaily: () => APP.DATA.DailyGift.ISShowRedPoint() || longerHasNews(),
};
