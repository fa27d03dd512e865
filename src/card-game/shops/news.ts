import type { Screens } from '../../core/screens.ts';
import { lit } from '../data/red-points/red-points.ts';
import { APP } from '../ground/app.ts';
import { Board } from '../tables/enums/events.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';

/** For each panel of an offer that lasts several days: whether it has a reward or is new. */
export const offerNews = {
  BIZOneWeekFund: lit(Type.OneWeekFund),
  BIZThirtyCards: lit(Type.ThirtyCards),
  BIZUrgentAssist: lit(Type.ThirtyCards),
  BIZBetaRebate: () => APP.DATA.BetaRebate.ShowBtnHome(),
  BIZRanks: () => APP.DATA.EventBoards.hasNews(Board.Ranks),
  BIZRechargeAward: lit(Type.MarkShop, Type.DNAShop_Recharge),
} satisfies Partial<Record<keyof Screens, () => boolean>>;

export const lastingOffersHaveNews = (): boolean => Object.values(offerNews).some((hasNews) => hasNews());

/** For each page of the shop: whether it has a red point. */
export const shopNews: Readonly<Partial<Record<string, () => boolean>>> = {
  BIZShopGifts: lit(Type.Shop_gift),
  BIZShopCounters: () => APP.DATA.CardWardrobe.HaveNewEmoji(),
  BIZShopSkins: () => APP.DATA.CardWardrobe.GetGiveSkins().length > 0 || APP.DATA.CardWardrobe.HaveNewSkin(),
  BIZShopDaily: () =>
    APP.DATA.DailyGift.ISShowRedPoint() || APP.DATA.WeekAndMonth.ISShowRedPoint() || lastingOffersHaveNews(),
};
