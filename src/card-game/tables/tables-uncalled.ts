/*
 * Turns a plain-text list into a record of legacy tables, keyed by table name, while the module
 * loads. Each line of the text carries a name, a one-digit key count and the column names, parted
 * by single spaces; the code cuts it into those three parts and hands the last two to
 * `legacyTable`. The text is the only source of the record, so adding, renaming or dropping a
 * table means editing one line of it. One malformed line stops the whole import, since nothing
 * here catches the error.
 */
import { legacyTable } from '../../config/legacy/legacy-table.ts';

/** Not read in this client: one table in each line, with the number of its keys and its columns. */
const list = `
ActivityCloneExchangeConfig 1 ID ItemID Value1 CostItem Value2 Round Type IfCheap
ActivityCloneShopConfig 1 ID ShopID
ActivityCloneTaskConfig 1 TaskID Condition Param1 Param2 Movie ItemGroup
ActivityPageConfig 1 ID Rank IsLimitedTime Name ServiceName
ActivitySecondWeekBigConfig 1 Day Rewards RewardCnts
ActivitySecondWeekConfig 1 ID Day Type Value1 Value2 Rewards RewardCnts JumpTo Param1 Param2
ActivityValueConfig 1 ID ActivityValue Reward RewardNum Icon
AdventureFunctionConfig 2 TileMainType TileMinType Type Value
AircraftShopItemConfig 1 ItemID LibName BuyCost BuyPrice GiveCost GivePrice OpenType StartTime EndTime LimitedBuyNum
AirshipAchievementConfig 1 TaskID BackTaskID SeriesID Belong Rewards RewardCnts TaskPoint Type Value1 Value2 Value3 JumpTo
BattleHelperConfig 1 ID helper helperPos
BattlePassDiscountConfig 1 BattlePassNO BattlePassDiscountID CanDiscountItem
BonusConfig 1 ID Rewards RewardCnts
ButtonTriggerConfig 1 bizName entryID stepID TriggerLevel saveFlag saveFlagNum
CabinPositionConfig 2 CabinID PositionID OpenCondition OpenParam1 OpenParam2
CampsiteBarrageConfig 1 ID Type Rank BarrageType Barrage
CampsiteExpConfig 1 ID Type ExpLimit RewardGroup
CampsiteLogoConfig 1 Logo Key
CampsiteMoneyConfig 1 Level Happy1 RewardGroup1 Happy2 RewardGroup2 Happy3 RewardGroup3 Happy4 RewardGroup4 Happy5 RewardGroup5 RewardGroup6 RewardGroup7 RewardGroup8 RewardGroup9 RewardGroup10
CampsiteRankRewardConfig 1 ID Activity RankArea RewardGroup
CampsiteRedConfig 1 ID Type TypeLimit1 TypeLimit2 Times MoneyNums Share Range Time1 Time2
CampsiteTaskConfig 1 Activity Times LinkTo FunctionID
CloneLearnSquadConfig 2 Camp Number Girl Clone Name Word1 Word2 Word3 Movie
CompassConfig 1 ProtagonistLv RecoveryCompassNum CompassStorageLimit
CoopPassDropConfig 1 DropParam Exp FreeSpecialDrop FreeCommonDrop PaySpecialDrop PayCommonDrop PreReward
CoopTaskListConfig 1 TaskID TaskCond TaskParam1 TaskParam2 TaskTarget
DailyLimitedSaleConfig 1 ID OpenDay productID Diamonds DropID MaybeDropID PackageID IconID
DailyRechargeConfig 1 ID OpenDay CycleDays TaskID DropItemID
DailyRechargeTaskConfig 1 TaskID Type Value1 Value2
DamgeConfig 1 ID GradeRange FirstStage WearFactor
DiamondShopConfig 1 ID productID Diamonds FirstRechargeGive
DistrictConfig 1 DistrictID DistrictNumber District
DoubleCostConfig 1 ID CostItem Param1
DungeonTalkConfig 1 ID Level StopTime NextTime Talk
EventDistributionConfig 2 EventID Event Part EventNum
ExpeditionAreaConfig 1 AreaID SatgeID SatgePositionX SatgePositionY
ExpeditionBuffConfig 1 BuffPool Buffid
ExpeditionDifficultyConfig 1 ID AreaID OpenCondition OpenParam1 OpenParam2 Soldier FirstDrop LevelRange REC_CE Pre_Gift
ExpeditionItemConfig 2 ShopID ItemID Num CostItem OriginCount BuyTimesUp BuyCostsUp Discount BuyCountLimit Sort
ExpeditionStageConfig 1 StageId StageType LevelRange BattleID SupportID SupportPosition ShopPool ShopWeight ChestPool ChestWeight BuffPool BuffWeight StageEffect StageEffectDisplay BattleDrop VipDrop
FirstRechargeConfig 1 ID Money Diamonds
FirstTriggerConfig 2 bizName ID entryID stepID TriggerLevel saveFlag saveFlagNum
ForbiddenWordsConfig 1 Content
FurnitureConfig 1 ID ThemeID Star Comfort Location Area SoldIDs SoldCnts AchievementNum GoToBuy GirlID IAAnim IADuration Sound IsHaveAnim
FurnitureGachaConfig 2 PoolType GachaID Item ItemNumber CostItemID CostItemNum HopeNum ThemePool ThemeWeight OpenCondition OpenParam1 OpenParam2 ThemeUpWeight GoalGirlUp
FurnitureLotteryConfig 1 ID LibName ItemID Star Weight Probability
GMPosterCongfig 1 PosterID ResID GMActID startTime endTime Conditions param1 param2 Rank JumpTo IsAddtive Interface
GhostRunEventConfig 1 ID StartTime1 StartTime2 LastTime Words
GhostRunRankConfig 1 Rank Weight
GhostRunSpeedConfig 1 ID StartTime1 StartTime2
GhostRunWinConfig 1 ID Odds Winning
GiftDataConfig 3 Quality GiftType GiftLevel PropTypes PropValues
GiftGivingConfig 1 ID PageID Type Value1 Value2 CountType Rewards RewardCnts JumpTo ActivityID
GirlInformationConfig 1 ID Name Age Height Birthday Race Occupation Expertise
GirlLoveShowConfig 1 ShowID ShowIDs
GirlShowConfig 1 ShowID anim_body anim_mouth anim_eye voice
GirlTalkPointConfig 1 ID PointX PointY RolePointX RolePointY Num CV_Num
GirlTrialRolePoolConfig 1 RoleID Girl
GirlTypeVSRareUpItemConfig 1 ID ItemID
GuideConfig 1 id entry step nextentry nextstep save startCondition overCondition operation focus paths delay offset scale mask maskColor maskAfter istrigger
HeroHeadConfig 1 ID Type Limit1 Limit2 IsAction
HonorTalentConfig 1 TalentID PassiveType PassiveTarget PassiveParams
HouseProfitConfig 1 ID Floor Condition Param1 Param2 Profit
IntegralChangeConfig 1 ID SelfRank IntegralRange WinRefreshType LoseRefreshType ChallengerWinType ChallengerLoseType
InvestigationTaskConfig 1 ID TaskType Area Time Degree OpenCond OpenParam1 OpenParam2 Condition1 Cond1Param1 Cond1Param2 Gift ExCondition ExCondParam1 ExCondParam2 ExGift
LabEventConfig 1 id type name dialog image duration value
LabGoodsConfig 1 id discount items costType costNum
LaboratoryConfig 2 MachineID Level PropTypes PropValues AddCE DropId Produce Unlock DrawTime NeedMachine NeedMachineLevel CostItemID ItemNum ResourceStage
LearnSquadConfig 2 Camp Number Girl Name Word1 Word2 Word3
LevelBoxConfig 1 productID Level Diamonds DropID Duration ShowLevel Words Order
LevelFunctionOpenConfig 1 ID FunctionIDs OpenLevels Details JumpTo1 JumpTo2 JumpTo3
LimitedTimeRecruitConfig 1 ID Type Value1 Value2 Rewards RewardCnts JumpTo
LogInVideoConfig 1 ID VideoPath VideoCover VideoTime VideoTitle
LoginRewardConfig 1 ID Type Value1 Value2 Rewards RewardCnts OpenDay
MagicCubeMapConfig 2 MapID UniqueID PosX PosY BaseTileStyle ThemeBlock TileMainType TileMinType RewardDrop EffectParam StoryPath TileTowards InitState OneTime ResetState StageID
MagicCubeStyleConfig 1 TileType TileStyle
MagicCubeSupportConfig 1 SupportPool SupportGirl
MailTemplateConfig 1 ID Nickname Title Content RewardGroup Time
MainOrderConfig 2 ID Service Area Order
MilitaryRankConfig 1 Level PropTypes PropBases NeedCE Items Number AddCE Colour
MonthlyCardConfig 1 ID productID Price Duration GiveDiamonds DailyGetDiamonds GetItems GetItemNum ShowRenew RenewMax
MoreStrongConfig 2 Type Level Power
MoreStrongWordsConfig 1 Type Interval Interval1 Word2 Word3 Word4
NewTalentConfig 1 BuffID buffType TalentfName
NewYearActivityLimitConfig 1 Day Limit
NewYearActivityRoleConfig 3 Stage Support Role Progress AddTybe AddValue2 Des
NewYearActivityStageConfig 1 StageID StageType Quality CostType CostCnt ChapterID BattleID Drop PreStage Progress OpenCondition OpenParam1 OpenParam2 FirstReward BonusProps ProgressAdd
NewYearBarrageConfig 1 ID Type Rank BarrageType Barrage
NormalTileConfig 1 TileType TileStyle
OptionalBoxConfig 1 ID length name drop1 number1 drop2 number2 drop3 number3 drop4 number4 drop5 number5 drop6 number6
OptionalConfig 1 ItemID ItemGroup Number
PVPArenaRankRewardConfig 1 ID RankArea BgType RewardGroup Talk
PatrolConfig 1 AreaID BossID REC_CE Icon location OpenCondition OpenParam1 OpenParam2 BattleID DropGroup
PetLevelConfig 2 ID Level CostItem PropTypes PropValues
PetPassiveConfig 2 PetID StarLevel PetPassiveID
PetPredestinationConfig 1 ID PetID PropTypes PropValues AddCE
PetSeatConfig 1 ID ShowLevel OPenLevel
PetStarConfig 2 ID Star PropTypes PetLevel CostItem Num
PositionCostConfig 1 PositionNumber CostType Cost
PosterConfig 1 PosterID ResID TimeType startTime endTime Conditions param1 param2 Rank JumpTo IsAddtive Interface
PreferentialBuyConfig 1 Day ItemID ItemNum Currency OriginalPrice PresentPrice
PreferentialShopConfig 1 ID PageID BuyItemID Reset BuyTimes CostItemID Discount ActivityID
ProgressRewardConfig 1 TaskID WorkShopID ProductID TimeRequest ItemReward
PropExchangeConfig 1 ID GetItemID ExchangeTimes CostItem1 CostItem2 ActivityID
PushPhoneMessageConfig 2 ID ActivityStatus OpenCondition OpenParam1
QuestionDynamicConfig 1 id Lab content Value1
QuestionWeightConfig 1 id Weight1 Weight2
RaceSportsAuctionConfig 1 ID Activity Day People Reward Number Type Price OnePrice BaseTime
RaceSportsRewardConfig 1 ID Rank ItemGroup
RailwayBuffConfig 1 BuffPool Buffid
RailwayDifficultyConfig 1 ID Area Level AreaID Weight OpenCondition OpenParam1 OpenParam2 Soldier AreaBG AreaRisk
RailwayEnemyConfig 1 TeamID CEArea EnemyTeam TeamWeight
RailwayItemConfig 1 ItemID ItemType Param1 Param2 Rare
RailwayPoolConfig 1 SupportID SupportGirl
RailwayShopConfig 2 ShopID ItemSort ItemID Num CostItem OriginCount BuyTimesUp BuyCostsUp Discount BuyCountLimit Sort
RailwaySupportConfig 1 RandomID GirlLevel SupportID SupportWeight
RandomBossDamageRewardConfig 1 ID LevelArea Damage Drop
RandomBossRankRewardConfig 2 RankType ID RankArea Drop
RandomBoxAdaptionConfig 1 ItemID Level ItemGroup
RandomBoxConfig 1 ID length name drop1 number1 drop2 number2 drop3 number3 drop4 number4
RankColorConfig 1 Level Color
RechargeConfig 1 Productid Type Num GiftItem GiftItemNum Price VipExp Money IOSMoney Diamond TaskID
RechargeLimitTimeConfig 1 ID productID VIPlevel BagPrice RewardGroup LimitTime BuyTime
RechargeRewardsConfig 1 ID VIP DropItemID ordering
RedEnvelopeConfig 1 ID Time Speed PropAmount PropID MaxProp RoundMin RoundMax PropGroup PropQuantity PropWeight PropKeep PropFall ScreenWidth ExplosionRadius DizzyTime TimeFunction StartTime EndTime RelationID
RedotConfig 1 id dots ctrls
RedotCtrlConfig 1 id args reference trigger share path offset layer scale
ResArmsHoleConfig 2 ID EffectOrder AllNum
ResArmsRepeatConfig 1 ResArmsID ReArms
ResourceTransportCarRouteConfig 1 ID Route Time
ResourcesTransportCarConfig 1 ID Exp Blood Effect EffectNum
ResourcesTransportRewardConfig 1 ID Level Quality Item1 ItemNum1 Item2 ItemNum2
ResourcesVipConfig 1 ID Words WordsValue
RoomConfig 2 Floor Level LevelUpCondition Value1 Value2 Item ItemNum Produce ProduceTime ProduceNum ProduceSaveMax ResideNum ComfortLimit
RoomOpenConfig 1 ID ShowLevel OpenCondition OpenParam1 OpenParam2
RoomThemeConfig 1 ID ThemeID FurnitureID ThemeLayArea ThemeLayPos ThemeLayDir
SeasonActivityUIConfig 1 ID Name Name2 Tabs Describe1 Describe2 Describe3 GiftTabs TaskDescribe ShopName ShowGirl
SeasonItemConfig 1 ID ActivityID ItemID Rewards RewardsNum MaxDrop IsDrop
SeasonItemDropConfig 1 ID ActivityID Drop Condition Number ItemID Value
SecondRewardConfig 1 ID RankArea RewardGroup
SevenDayActivityConfig 1 ID Day PageID Type Value1 Value2 Rewards RewardCnts ActivityValue JumpTo Param1 Param2
ShareConfig 1 ID Platform QRCode
ShelterChapterConfig 1 ID IslandBG Stages TreasureBox PreChapter PostChapter
ShieldingRulesConfig 1 ID RankArea BlockNumber
ShowerConfig 1 ShowerItemID ShowerGirlNum AddCondition Param1 Param2 ShowerTime AddLove
ShowerItemConfig 1 ShowerItemID UseNum Effect Param1 Param2
SignInConfig 2 ID Day DropGroup VIPlevel
SignlnMonthConfig 1 ID Month
SkinCollectConfig 1 ID SkinID PropTypes PropValues SkinPower
SkinMapTheme 1 ThemeID SkinTheme IncludeSkin SkinLocation ThemeBackGround
SkinShopItemConfig 1 ID LibName ItemID BuyCost BuyPrice GiveCost GivePrice OpenType StartTime EndTime DiscountCost DiscountPrice DiscountDisplay
StrengthenMasterConfig 2 MasterType Level PropTypes PropValues ShowLevel
TargetConfig 1 ID number Range
TaskAchievementTypeConfig 1 TypeId Condition Param1 Param2
TaskDailyConfig 1 TaskID TaskIcon FunctionOpen Value1 Value2 RewardGroup TaskPoint Condition Param1 Param2 Value3 Value4 FunctionID FunctionValue1 FunctionValue2 Value5
TaskTimeLimitConfig 1 TaskId StartTime1 LinkTo Order Week Item
TaskWeekMonthConfig 1 TaskID TaskType TaskIcon FunctionOpen Value1 Value2 Condition Param1 Param2 Value4 FunctionID FunctionValue1 FunctionValue2 RefreshTime
TeamAdventureVIPConfig 1 ID Describe WordsValue
TeamArenaRankChangeConfig 1 ID Integrate ChangeGroup
TeamArenaRankDayRewardConfig 1 ID IntegrateRank RewardGroup
TeamArenaRankMonthRewardConfig 1 ID RankArea RewardGroup
TeamChapterConfig 2 ID Difficulty Stages PreChapter PreDifficulty PostChapter PostDifficulty
TeamEventConfig 1 ID Type Name
TeamFakeBattleSkillsConfig 1 GirlID AttackAnimID TimePointForHit
TeamRandBossConfig 1 ID Chapter Difficulty Boss Drop BattleID
TeamStageConfig 2 ID Difficulty PreStage PostStage BattleID Boss BasicDrop ValuableDrop MinPowerRequired FirstTimeDrop BossFirstTimeDrop ShowEnemy KillDam
ThemeConnectConfig 1 ThemeID FurnitureID Star ThemeBG CollectAward AwardNum RecommendFurnitureID AddCondition AddPer
TimeMachinConfig 1 ID Type IeamID Name Count OpenCondition OpenParam1 OpenParam2
TimeMachineConfig 1 ID Name Parameter SaveTime ItemID ItemNum ConsumeItem ConsumeItemNum
TopBaseConfig 1 ID Rank Position1 Reward1 Position2 Reward2 Position3 Reward3
TowertestConfig 1 ID REC_CE GirlID BattleID FirstDrop CommonDrop TestID
TrotingHorseConfig 1 ID
UPDrawConfig 1 ID OpenID TimeType OpenTime CloseTime MovieID Item ItemNumber CostItemID LibName Probability UPGirlNum CanChooseGirl GachaRate TotalRate
UPDrawLotteryConfig 1 ID LibName ItemID Rare Num Probability
UPDrawProbabilityConfig 2 LibName Rare Probability UpProbability
WantedConfig 2 ID StageID startDay startTime lastTime LimitDay runningDay MonsterID attackTimes attackCD bossID buffEffect2 ourbuffEffect2 RankReward CharacterVoice Needprogress DamgeReward Location Zoom
WeeklyLimitedSaleConfig 1 ID VIPlevel itemID itemNum OriginalCost DiscountPrice OpenTime ordering`;

/**
 * Built once, at import, from pairs of name and table. `trim` has to run before `split`: the text
 * opens with a line break right after the backtick, and without `trim` the first item would be an
 * empty string that fails the match below. It only cuts the two ends, so a blank line in the
 * middle would still fail. If a name stood in two lines, the later table would replace the earlier
 * one without notice. The compiler does not know the names, as they exist only inside the text, so
 * a misspelt key gives undefined at run time.
 */
export const unreadTables = Object.fromEntries(
  list
    .trim()
    .split('\n')
    .map((line) => {
      // The pattern wants the name at the very start, exactly one digit, and at least one
      // character of columns. `CabinPositionConfig 2 CabinID PositionID OpenCondition OpenParam1
      // OpenParam2` gives that name, the string '2', and the five columns still joined in one
      // string, which is passed on unsplit. One column is enough, as in `TrotingHorseConfig 1 ID`.
      // An indented line, a count of two digits or a line without columns gives null, and
      // destructuring null throws, since `!` only quiets the compiler. The cast to 1 | 2 | 3
      // checks nothing either: a 4 would go through to `legacyTable`.
      const [, name, keys, columns] = line.match(/^(\w+) (\d) (.+)$/)!;
      return [name!, legacyTable(Number(keys) as 1 | 2 | 3, columns!)];
    }),
);
