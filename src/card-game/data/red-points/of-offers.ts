import { APP } from '../../ground/app.ts';
import { DrawType } from '../../tables/enums/cards.ts';
import { Board } from '../../tables/enums/events.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { RedPointType as Type } from '../../tables/enums/red-points.ts';
import { DNARechargeConfig } from '../../tables/shops.ts';
import { canMakeSomebody } from '../cards/news.ts';
import { heldItems } from '../goods/items.ts';
import { behind, type Rule, type Rules } from './rules.ts';

// What is there for the taking: in the bag, from draws, shops, events and tasks.

const onBoard =
  (...boards: Board[]): Rule =>
  () =>
    boards.some((board) => APP.DATA.EventBoards.hasNews(board));

const inBag = {
  [Type.Box_Show_In_Bag]: () => heldItems().some(({ cfg }) => cfg.RedPoint === 1),
  [Type.Piece_CanSynthesis_Girl]: canMakeSomebody,
  [Type.GirlGift]: () => APP.DATA.GirlGiftRedotData.needClickNum > 0,
  [Type.Skin_NotWared]: () => APP.DATA.CardSkins.HaveNoWareSkinAll(),
};

const fromDraws = behind(FunctionType.Gacha, {
  [Type.DrawCardAct]: () =>
    [DrawType.card, DrawType.exclusice].some((type) => APP.DATA.CardDraws.AllActPoolNeedShowRedot(type)),
  [Type.ThirtyCards]: () => APP.DATA.ThirtyCards.IsRed(),
});

const inShops = {
  [Type.Shop_gift]: () => APP.DATA.CardPackages.HaveNewGift(),
  [Type.OneWeekFund]: () => APP.DATA.OneWeekFund.ISShowRedPoint(),
  [Type.DNAShop_Recharge]: () =>
    DNARechargeConfig.rows().some(
      ({ ID }) => APP.DATA.DNAShop.HasDnaRechargeBuy(ID) && !APP.DATA.DNAShop.HasDnaRechargeGet(ID),
    ),
};

const onBoards = {
  [Type.Today_Have_No_SignIn]: onBoard(Board.MonthSign),
  [Type.Seven_Login_Award]: onBoard(Board.SevenLogin),
  [Type.DialyTask_CanGet]: onBoard(Board.DailyTasks, Board.DayPoints),
  [Type.Task_Week]: onBoard(Board.WeekTasks),
  [Type.Achievement_CanGet]: onBoard(Board.Achievements),
  [Type.WarToken]: onBoard(Board.Pass, Board.PassPaid),
  [Type.GrowthFund_Level_Can_Getted]: onBoard(Board.Fund),
  [Type.FirstRecharge_AwardNotGet]: onBoard(Board.FirstSpent),
  [Type.Day_Day_Recharge_New]: onBoard(Board.DaySpent, Board.WeekSpent, Board.AllSpent),
  [Type.LotteryCntAward]: onBoard(Board.LotteryTimes),
  [Type.LotteryLoginAward]: onBoard(Board.LotteryTasks),
  [Type.AddupAwardCanGet]: onBoard(Board.AddupSign),
  [Type.LandingActivityRedot]: onBoard(Board.Landing),
  [Type.RoleCultivateGift]: onBoard(Board.Cultivate),
  [Type.Gashapon]: onBoard(Board.Gashapon),
  [Type.GameActivity_mission]: onBoard(Board.FortTasks),
  [Type.SeasonActivity]: onBoard(Board.SeasonGifts),
  [Type.PopupGift_Chapter]: () => APP.DATA.EventBoards.hasNewOffer(Board.LimitGifts),
};

export const ofOffers = { ...inBag, ...fromDraws, ...inShops, ...onBoards } satisfies Rules;
