/*
 * Tables of rules by red point kind: one about cards and their equipment, one about offers and one
 * about reward boards. A rule takes a single number, whose meaning depends on the kind (a place, a
 * race, an id), and answers with a boolean. The tables themselves store no state; rules work out
 * their answer when called, so the records they read must be loaded by then.
 */
import { APP } from '../../ground/app.ts';
import { coinsBetween } from '../../rules/equipment.ts';
import { Board, type RewardBoard } from '../../tables/enums/events.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { RedPointType as Type } from '../../tables/enums/red-points.ts';
import { canComposeCard, canLevelUp } from '../cards/card-actions.ts';
import { CanMemoryChallenge } from '../cards/helper/growing.ts';
import type { CardPiece } from '../worn/equipment.ts';
import { canReform, ofCard, ofPieces } from './of-cards.ts';
import type { Rule, Rules } from './rules.ts';

// Red points that no screen asks for by their kind. Some screens ask the records themselves: events
// `EventBoards.hasNews`, the list of cards `cards/card-actions.ts`. Level-ups are possible nearly always, so they have no
// red points.

function canStrengthen({ cfg, level }: CardPiece): boolean {
  // A piece at `MaxLevel` gets no cost, and an undefined cost counts as not possible. Otherwise
  // having exactly the cost is enough.
  const cost = level < cfg.MaxLevel ? coinsBetween(cfg.LevelCostQ, level) : undefined;
  return cost !== undefined && cost <= APP.DATA.ItemBag.GetCount(ItemIDEnum.Coin);
}

/** By the place in the line-up. */
export const ofCardsUncalled = {
  [Type.Button_LineupGirl_Equipment_CanReform]: ofPieces(canReform),
  [Type.EquipDevelopOutterRedot]: ofPieces(
    (piece) => canStrengthen(piece) || canReform(piece) || piece.canRefine || piece.canAwake,
  ),
  [Type.EquipDevelopStreng]: ofPieces(canStrengthen),
  [Type.HotSpringMemoryCanChallenge]: ofCard(({ id }) => CanMemoryChallenge(id)),
  [Type.LineupGirl_CanLevelUp]: ofCard(canLevelUp),
  [Type.LineupGirl_Equipment_CanLevelUp]: ofPieces(canStrengthen),
  [Type.LineupGirl_Exclusive_CanLevelUp]: ofCard(
    ({ exclusive }) => !!exclusive && APP.DATA.ExclusiveBag.CanGrow(exclusive),
  ),
} satisfies Rules;

/**
 * `satisfies` checks the kinds and the signatures but keeps the exact keys in the type. Annotating
 * with `Rules` would make each key optional.
 */
export const ofOffersUncalled = {
  [Type.GirlGiftTap]: () => APP.DATA.GirlGiftRedotData.CurGirlHasTap,
  /** By the race. */
  [Type.GirlHandbookRedot]: (race) =>
    APP.DATA.CardBag.Array.some(({ id, cfg }) => cfg.Race === race && APP.DATA.CollectionBag.IsNew(id)),
  [Type.Piece_CanSynthesis_Girl]: canComposeCard,
  /** `place` is the package's position. */
  [Type.SkinPackage_Limit]: (place) => {
    const { GMActivityManager } = APP.DATA;
    // A place past the end of the active packages gives undefined, which counts as off.
    const offer = GMActivityManager.GetActiveSkinPackage()[place];
    return offer !== undefined && GMActivityManager.IsShowSkinPackageRedPoint(place, offer);
  },
  // Once `SkinDiscount_Once` is recorded as seen, the point stays off even while discounts are
  // left.
  [Type.SkySkinBox]: () =>
    APP.DATA.GMActivityManager.LeaveSkinDiscountCount()[0] > 0 &&
    !APP.DATA.RedMarks.IsSee('SkinDiscount_Once'),
  // One ware is enough, but it must pass all three tests itself. `leftOf` is compared with `!==
  // 0`, so a negative number also counts as something left.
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

/**
 * Makes a rule that is on when at least one of the boards has news. The rule ignores `of`, so it
 * answers for whole boards.
 */
const onBoard =
  (...boards: RewardBoard[]): Rule =>
  () =>
    boards.some((board) => APP.DATA.EventBoards.hasNews(board));

/**
 * Kinds may share a board: `Task_Week` and `WeekMonthTask` both ask `Board.WeekTasks`, so they go
 * on and off together.
 */
export const onBoardsUncalled = {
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
} satisfies Rules;
