/*
 * Declares the tables behind events, shops, paid offers and tasks, so that their rows can be
 * looked up with typed columns. The key is taken from the leading columns, whatever they are
 * called, and a column named ID may be an ordinary value further on. Besides numbers, lists and
 * :text, some columns are marked :moment, for points in time. Column names are case-sensitive and
 * are used as they stand in the rows, so Name and name are different columns.
 */
import { legacyTable } from '../../config/legacy/legacy-table.ts';

// Tables of activities, shops, payment offers and tasks.
// Their rows are in `content/card-game/tables`, under the same names.

export class ActivityEquipmentConfig extends legacyTable(
  1,
  'RaffleID OpenCondition[] OpenParam1[] OpenParam2[] Round[] ShopID[] ActivityDay FreeTimes ConsumeItem ConsumeItemNum[]',
) {}
export class ActivityLotteryGiftConfig extends legacyTable(
  1,
  'ID Type Round ItemGroup Limit Cost Name:text Double Order',
) {}
export class ActivityLotteryTaskConfig extends legacyTable(1, 'TaskID Condition Param1 Param2 ItemGroup') {}
export class ActivityRechargeTaskConfig extends legacyTable(
  1,
  'TaskID Condition Param1 Param2 Param3 Reward1 Reward2 Reward3 FunctionID FunctionValue1 FunctionValue2 Order',
) {}
export class ActivityRedLimitedConfig extends legacyTable(
  1,
  'ID ProductID Round PurchaseDay ShowDay Item ItemNum ItemShow Limit Name:text Double',
) {}
/**
 * OperationType lists the ids used as keys here, so OperationType.Sign finds its row with Get(4).
 * Beginning, end and reward time are three separate moments.
 */
export class ActivityTimeConfig extends legacyTable(
  1,
  'ID Rank IsLimitedTime ThirdPage IsLimitedTag Name:text ServiceName:text OpenType StartTime:moment EndTime:moment RewardTime:moment OpenCondition[] OpenParam1[] OpenParam2[] ShowBanner BannerRank BannerName:text JumpTo:text IsActive Interface:text',
) {}
/**
 * The key is ID and Round. RewardRound and Times are plain values, so two rewards of the same
 * event and round can't be told apart by them in Get.
 */
export class ActivityTimesRewardConfig extends legacyTable(2, 'ID Round RewardRound Times ItemGroup') {}
export class ActivityWeekMonthConfig extends legacyTable(
  1,
  'ID Type Round ItemGroup Limit Cost Double PackageID IconID:text',
) {}
export class BaseActivityTaskConfig extends legacyTable(
  1,
  'ID Type Value1 Value2 Rewards[] RewardCnts[] Rewards1[] RewardCnts1[] LinkTo',
) {}
export class BattlePassConfig extends legacyTable(1, 'Level Exp FreeReward Reward1 Reward2 IfBigReward') {}
/**
 * The event comes first and the entry within it second; the same ID may return under another
 * ActivityID.
 */
export class DayDayRechargeConfig extends legacyTable(
  2,
  'ActivityID ID OpenTime:moment Money ShowValue Rewards[] RewardsNum[] BigRewards[] BigRewardsNum[] GirlResources Resources',
) {}
export class DNARechargeConfig extends legacyTable(1, 'ID TaskValue Diamonds[] FirstRechargeGive[]') {}
export class EjectGiftConfig extends legacyTable(
  1,
  'productID Type[] StageID VIPLevel Level Difficulty Time RewardGroup OptionalItems[] Words1:text Words2:text Order RewardGroup1',
) {}
export class FlashSellConfig extends legacyTable(
  1,
  'ID ActivityID Round ItemGroup Limit Cost Name:text Double',
) {}
/**
 * Unlike GrowthFundConfig below, a row here has no product or level, only a Number and the item it
 * gives.
 */
export class GrowthFundAllConfig extends legacyTable(1, 'ID Number itemID itemNum') {}
export class GrowthFundConfig extends legacyTable(1, 'ID Stage productID Level itemID itemNum AllDiamonds') {}
export class LimitThemeConfig extends legacyTable(
  1,
  'ID ActivityTimeConfigID Itemtype Price ItemID Discount Ranking OriginalCost',
) {}
/**
 * Keyed by PackageID alone, so the packages of one SeriesID are found by going through the rows.
 */
export class PackageConfig extends legacyTable(
  1,
  'PackageID SeriesID PreCondition IconID:text PackageName:text PackagePage OpenTime:moment CloseTime:moment Tag DiscountTag1 DiscountTag2 GetItemID GetItemNum PurchaseLimit LimitValue1 LimitValue2 CostItemID CostItemNum ShowType[] ShowParam1[] ShowParam2[] RedPoint IsShow',
) {}
export class RandomRewardConfig extends legacyTable(
  1,
  'ID RaffleID Round RelationID Rank ItemGroup ItemGroup2 BigReward[] show1 show2 show3',
) {}
/**
 * Has all the columns of PackageConfig, plus SeriesDay, ExtraItemID and ExtraItemNum. The cost
 * columns stand in another place, which doesn't matter, because past the key columns are found by
 * name.
 */
export class SeriesDayPackageConfig extends legacyTable(
  1,
  'PackageID SeriesID PreCondition IconID:text PackageName:text PackagePage OpenTime:moment CloseTime:moment SeriesDay Tag DiscountTag1 DiscountTag2 GetItemID GetItemNum ExtraItemID ExtraItemNum PurchaseLimit LimitValue1 LimitValue2 ShowType[] ShowParam1[] ShowParam2[] CostItemID CostItemNum RedPoint IsShow',
) {}
export class SevenLoginConfig extends legacyTable(1, 'ID ItemID ItemCnt') {}
/**
 * The name becomes the text shop_name_ plus ShopID, so shop 3 gives shop_name_3; a shop whose name
 * is empty gets no such text.
 */
export class ShopConfig extends legacyTable(
  1,
  'ShopID TapIndex Sort Costs[] RefreshType RefreshTypeCosts Lib RefreshLimit RefreshRecover OpenCondition[] OpenParam1[] OpenParam2[] name:text',
) {}
/**
 * ID is the only key. LibName is a plain column that many rows may share, so collecting one
 * library means filtering all rows.
 */
export class ShopItemConfig extends legacyTable(
  1,
  'ID LibName ItemID Num CostItem[] IfUp OriginCount[] BuyTimesUp[] BuyCostsUp[] Discount FinalCount[] AddedSpend ASBuyTimes[] ASNumber[] BuyCountLimit BuyLimitType BuyLimitParam1 BuyLimitParam2 ShowLimitType ShowLimitParam1 ShowLimitParam2 Sort',
) {}
export class SkinRecommendConfig extends legacyTable(
  1,
  'ID ItemID BuyCost[] BuyPrice[] Time DiscountCost[] DiscountPrice[] DiscountDisplay spine[] Qspine[]',
) {}
export class TaskAchievementConfig extends legacyTable(
  1,
  'TaskID BackTaskID TaskIcon:text SeriesID RewardGroup TaskPoint Condition Param1 Param2 Param3 FunctionID FunctionValue1 FunctionValue2',
) {}
export class TaskDailyPointRewardConfig extends legacyTable(1, 'Gear Point Level RewardItems') {}
/**
 * The key is the product, since Productid comes first; the ID at the end is an ordinary value and
 * can't be passed to Get. Producttype holds a value of TicketProduct, which tells what the
 * purchase gives.
 */
export class TicketConfig extends legacyTable(1, 'Productid Producttype Price Diamond ID') {}
/**
 * Level, the first column, is the key. VIPlevel is a separate value, despite the similar name, and
 * must not be used for the lookup.
 */
export class VIPConfig extends legacyTable(
  1,
  'Level RechargeAmount MainChapterResetTimes ShopItemRefreshTimes[] ShopItemID[] BuyTimes[] VIPlevel LineGoldBonus WindGoldBonus TrainGoldBonus SurveyGoldBonus MaidenShardBonus OneRoundCombat OneRoundCombatVisible SkipLevel Speedup DailyTrainingSweeps OneKeySweeps DormitoryGoldBonus PVPBuyTimes TeamPVPBuyTimes TeamPVPPush BossReward[] GirlMemoryTime ShopItemIDTime BuyTimesTime',
) {}
