import { APP } from '../../ground/app.ts';
import { DrawType } from '../../tables/enums/cards.ts';
import { Board, type RewardBoard } from '../../tables/enums/events.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { RedPointType as Type } from '../../tables/enums/red-points.ts';
import { BaseActivityTaskConfig, DNARechargeConfig, ShopConfig } from '../../tables/shops.ts';
import { canComposeCard } from '../cards/card-actions.ts';
import { CostEnoughRedot_Core } from '../draws/pool-questions.ts';
import { heldItems } from '../goods/items.ts';
import { MarkTask } from '../shops/imprint-offers.ts';
import { type Rule, type Rules, whileOpen } from './rules.ts';

// Red points of the bag, draws, shops, events and tasks.

const onBoard =
  (...boards: RewardBoard[]): Rule =>
  () =>
    boards.some((board) => APP.DATA.EventBoards.hasNews(board));

const inBag = {
  [Type.Box_Show_In_Bag]: () => heldItems().some(({ cfg }) => cfg.RedPoint === 1),
  [Type.Piece_CanSynthesis_Girl]: canComposeCard,
  [Type.GirlGift]: () => APP.DATA.GirlGiftRedotData.needClickNum > 0,
  /** By the card's id. */
  [Type.GirlGiftRedot]: (card) => {
    const { GirlGiftRedotData } = APP.DATA;
    return GirlGiftRedotData.IsInNeedList(card) && !GirlGiftRedotData.IsInList(card);
  },
  [Type.GirlGiftTap]: () => APP.DATA.GirlGiftRedotData.CurGirlHasTap,
  /** By the race. */
  [Type.GirlHandbookRedot]: (race) =>
    APP.DATA.CardBag.Array.some(({ id, cfg }) => cfg.Race === race && APP.DATA.CollectionBag.IsNew(id)),
  [Type.Skin_NotWared]: () => APP.DATA.CardSkins.HaveNoWareSkinAll(),
} satisfies Rules;

const fromDraws = whileOpen(FunctionType.Gacha, {
  [Type.DrawCardAct]: () =>
    [DrawType.card, DrawType.exclusice].some((type) => APP.DATA.CardDraws.AllActPoolNeedShowRedot(type)),
  [Type.ThirtyCards]: () => APP.DATA.ThirtyCards.IsRed(),
});

const ofCores = whileOpen(FunctionType.DrawCore, {
  [Type.EnouchDrawCore_shine]: () => CostEnoughRedot_Core().some(Boolean),
});

/** `id` is the shop's. */
const atCounters = {
  [Type.Shop_RefreshTime_Full]: (id) => {
    const shop = ShopConfig.Get(id);
    const free = shop ? APP.DATA.CardShops.GetShopFreeRefreshCnt(shop) : 0;
    return free > 0 && free >= shop!.RefreshLimit;
  },
  /** An unlocked item of limited number that the player can pay with coins. */
  [Type.Shop_Have_Good_Cost_Gold]: (id) => {
    const { CardShops, ItemBag } = APP.DATA;
    return CardShops.waresOf(id).some((ware) => {
      const [cost] = CardShops.GetNextTimeCost(ware);
      const isLeft = (CardShops.leftOf(ware) ?? 0) > 0 && CardShops.isUnlocked(ware);
      return isLeft && cost?.[0] === ItemIDEnum.Coin && cost[1] <= ItemBag.GetCount(ItemIDEnum.Coin);
    });
  },
  [Type.Shop_Condition_Good_CanBuy]: (id) => {
    const { CardShops } = APP.DATA;
    return CardShops.waresOf(id).some(
      (ware) =>
        CardShops.isUnlocked(ware) &&
        CardShops.leftOf(ware) !== 0 &&
        CardShops.GetUpItemTimeCostSum(ware, 1).count > 0,
    );
  },
} satisfies Rules;

const inShops = {
  /** `place` is the package's position. */
  [Type.SkinPackage_Limit]: (place) => {
    const { GMActivityManager } = APP.DATA;
    const offer = GMActivityManager.GetActiveSkinPackage()[place];
    return offer !== undefined && GMActivityManager.IsShowSkinPackageRedPoint(place, offer);
  },
  [Type.SkySkinBox]: () =>
    APP.DATA.GMActivityManager.LeaveSkinDiscountCount()[0] > 0 &&
    !APP.DATA.RedMarks.IsSee('SkinDiscount_Once'),
  [Type.MarkShop]: () =>
    BaseActivityTaskConfig.rows().some(
      ({ ID }) => APP.DATA.DNAShop.GetActiveTaskStatus(ID) === MarkTask.Ready,
    ),
  [Type.Shop_gift]: () => APP.DATA.CardPackages.HaveNewGift(),
  [Type.OneWeekFund]: () => APP.DATA.OneWeekFund.ISShowRedPoint(),
  [Type.DNAShop_Recharge]: () =>
    DNARechargeConfig.rows().some(
      ({ ID }) => APP.DATA.DNAShop.HasDnaRechargeBuy(ID) && !APP.DATA.DNAShop.HasDnaRechargeGet(ID),
    ),
} satisfies Rules;

const onBoards = {
  [Type.Today_Have_No_SignIn]: onBoard(Board.MonthSign),
  [Type.Seven_Login_Award]: onBoard(Board.SevenLogin),
  [Type.DialyTask_CanGet]: onBoard(Board.DailyTasks, Board.DayPoints),
  [Type.Task_Week]: onBoard(Board.WeekTasks),
  [Type.Achievement_CanGet]: onBoard(Board.Achievements),
  [Type.WarToken]: onBoard(Board.Pass, Board.PassPaid, Board.PassVip),
  [Type.GrowthFund_Level_Can_Getted]: onBoard(Board.Fund),
  [Type.FirstRecharge_AwardNotGet]: onBoard(Board.FirstSpent),
  [Type.Day_Day_Recharge_New]: onBoard(Board.DaySpent, Board.WeekSpent, Board.AllSpent),
  [Type.LotteryCntAward]: onBoard(Board.LotteryTimes),
  /** All great prizes are drawn, so the player can get a new box. */
  [Type.LotteryResetPool]: () => APP.DATA.EventBoards.box(Board.Lottery).prizes === 0,
  [Type.LotteryLoginAward]: onBoard(Board.LotteryTasks),
  [Type.AddupAwardCanGet]: onBoard(Board.AddupSign),
  [Type.LandingActivityRedot]: onBoard(Board.Landing),
  [Type.RoleCultivateGift]: onBoard(Board.Cultivate),
  [Type.Gashapon]: () => APP.DATA.EventBoards.freeDraws(Board.Gashapon) > 0,
  [Type.GameActivity_mission]: onBoard(Board.FortTasks),
  [Type.WeekMonthTask]: onBoard(Board.WeekTasks),
  [Type.SeasonActivity]: onBoard(Board.SeasonGifts),
  [Type.PopupGift_Chapter]: () => APP.DATA.EventBoards.hasNewOffer(Board.LimitGifts),
};

export const ofOffers = {
  ...inBag,
  ...fromDraws,
  ...ofCores,
  ...atCounters,
  ...inShops,
  ...onBoards,
} satisfies Rules;
