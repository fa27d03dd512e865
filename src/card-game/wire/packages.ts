/**
 * The card game's messages by package. The key of each list is the number of its first message; each further message
 * has the next number. A topic without a prefix is a request and its reply: "DrawCard" is C2S_DrawCard and, one
 * number later, S2C_DrawCard.
 */
export const PACKAGES = {
  abysm: {
    20900: `
      AbysmGetData S2C_AbysmNotifyBoss AbysmChanllengeData AbysmGetTask AbysmDrawTaskReward
      AbysmGetBoxData AbysmDrawBox AbysmGetRank AbysmPlayCarton AbysmTestChanllenge AbysmChangeNotify
    `,
  },
  answer: {
    300901: 'GetAnswerInfo AnswerQuestion',
  },
  arena: {
    10900: `
      ArenaGetInfo ArenaRankFresh ArenaChallenge ArenaBuyCnt ArenaGetReport ArenaFast ArenaRankForceFresh
      ArenaGetRankReport
    `,
  },
  camp: {
    11100: `
      CampGetList CampOwnApply CampApply CampCreate ChangeCampDeclaration ChangeCampNotice CampGetApply
      CampAgree CampReject CampMembers CampSetPos CampQuit KickOutMember CampImpeach CampGetTodayExp
      CampDrawTodayExpAward CampGetBless CampDrawBless CampGetSelfHelpInfo CampGetOthersHelpInfo CampHelp
      CampDrawHelp CampDrawHelpBox CampGetLog GetSalaryInfo GetRedBagInfo SendRedBag RecieveRedBag
      LookRedBag S2C_CampChangeNotify S2C_RedBagNotify S2C_GetCamp CampBless CampAskHelp S2C_AddRedBag
      S2C_NotifyForceQuit CampSendMail GetCampName ModifyColumnName MoveColumnMember DismissCamp
      CampSetAutoAgreePower CampGetMemberBlessLog CampChangeName
    `,
    11900: 'CampTaskInfo CampTaskGetAward',
  },
  campboss: {
    20100: 'CampBossMemberRank',
    20112: 'CampBossChallenge',
    20116: 'CampBossEnter CampBossQuit S2C_CampBossEndNotify',
    20122: 'S2C_CampActivityRankNotify',
    20126: 'S2C_NewBroadcastCampBossHurt CampBossDamgeAward',
  },
  coopinvitation: {
    10800001: `
      GetCoopInvitationInfo SetCoopInvitationKnight GetCoopInvitationTaskAward
      GetCoopInvitationBattlePassAward
    `,
    10801001: 'CoopInvitationInfo CoopInvitationMove',
    10801007: 'CoopInvitationBattle CoopInvitationGetAwards CoopInvitationMachine',
    10801015: 'CoopInvitationPlot CoopInvitationReset GetCoopInvitationMapId CoopInvitationEnd',
  },
  cs: {
    10001: `
      KeepAlive Login Create GetEncodeKey GetServerTime Flush S2C_GetUser C2S_Offline CommonRank
      CommonUserList S2C_GetItem S2C_GetFragment S2C_GetEquipment S2C_OpObject S2C_GetExclusive
      S2C_GetHistory S2C_AutoDecompose ChatRequest S2C_Chat ChatUploadTokenRequest ChatGetRequest
      GetAllMail DeleteAllReadedMail GetMailAnnex NotifyReadedMail S2C_NotifyNewMail DecomposeFragments
      S2C_GmActivityNotify SyntheticFragments S2C_GetUserExtand UseItem UseSelectBox
    `,
    10081: 'ClientSetData ClientGetData NewPlayerGetData NewPlayerSetData',
    10095: 'S2C_UserNotify S2C_ShieledWord',
    10398: 'GetUserTeamInfo',
    11200: `
      GetFriendList GetFriendReqList AddFriend DelFriend ConfirmAddFriend FriendPresent RecommandFriend
      PkUser S2C_NotifyFriend
    `,
    11500: 'S2C_SendRedPoinToClient S2C_SendOnlineRedPoinToClient S2C_SendOnlineDelRedPoinToClient',
    13506: 'GetLifeDiamondShowData GetLifeDiamondCard',
    19300: 'S2C_KickOutUser',
    20121: 'S2C_GetActivity',
    20237: 'S2C_PerDayResetNotify',
    20600: `
      RaceBattleMatchHistory RaceBattlePreMatchMember S2C_RaceBattlePreResult
      S2C_RaceBattleNotifyTeamChange RaceBattleQuit RaceBattleMatchEightEnter S2C_RaceBattleMatchMember
      S2C_RaceBattleMatchBattleResult S2C_RaceBattleActState RaceBattleMVP RaceBattleSupport
      RaceBattleGetRace RaceBattleSignup RaceBattleReport RaceBattleSetTeam GetLocalMsg
    `,
    99003: 'GetBattleReport',
    401000: 'GetBonusData ReceiveBonus',
    990001: 'GMCommand C2S_SetUserLevel',
    990005: 'AwardWhatYouWant TestBattle',
  },
  cultivate: {
    10010001: `
      KnightLevelUp KnightPotentialUp EquipmentLevelUp EquipmentReformUp UserMarkChange KnightFetters
      HistoryKnightLevelUp KnightUpGrade ExclusiveOnBattle ExclusiveLevelUp MarkSynthesis KnightHeartUp
      MarkCountGetAward ResArmsOnKnight ResArmsLevelUp ResArmsSetItem GetKnightItems
      ResArmsSetItemProgramme ResArmsGetItemProgramme UseResArmsItemProgramme
    `,
    10010100: `
      GemLevelUp GemSynthesis GemSubstitution GemOnKnight SetGemProgramme DelGemProgramme
      KnightUseGemProgramme GemLocked
    `,
    10010200: 'EquipmentRefineLevelUp EquipmentRefineAwakeUp',
    10020001: `
      S2C_GetKnight S2C_GetEquipment S2C_FightKnight S2C_Resonance S2C_GetExclusive S2C_GetSkin
      S2C_GiveSkinNotify S2C_SkinShop S2C_GetMark S2C_GetResArms S2C_GetGems
    `,
    10030001: `
      KnightOnBattle KnightTeamDeploy SetOnBattleTeam UnlockTeam ChangeTeamName ResonanceOnBattle
      ResonanceUnlockPos ResonanceCleanCd ChangeEquipmentPos
    `,
    10040001: 'KnightReborn',
    10050001: 'DrawCardInfo DrawCard ChooseDrawHope BuyGirlRaceDraw',
    10060001: 'WearSkin BuySkin GiveSkin ReceiveSkin ActiveSkinHandBook',
  },
  expedition: {
    400001: `
      ExpeditionInfo ExpeditionKnights ExpeditionStage ExpeditionSelDiff ExpeditionCloseStage
      ExpeditionSelFirst
    `,
  },
  factory: {
    10700001: 'RefugeFactoryGetInfo RefugeMachining RefugeEvent RefugeGetAward ChooseStage',
  },
  girlrooms: {
    10410001: 'SetGirlRoom SetGirlRoomThemeName DelGirlRoomTheme SetGirlInRoom GirlRoomLevelUp',
    10410013: `
      GetGirlRoomReward ActivateGuide GirlRoomGetTaskReward SetGirlRoomThemeDrawing FurnitureSell
      BuyFurniture FurnitureShopInfo GirlRoomTasks GirlRoomBag FirstEnterGirlRoomAward
      ChangeHistoryFurnitureNewFlag GetUserGirlRoom GiveAppreciateUserGirlRoom ChangeRecommendThemeid
    `,
    10420001: 'S2C_GirlRoomInfo',
    10430001: 'GirlIntoHotSpring HotSpringGetAward HotSpringPlotGetAward',
  },
  girltrial: {
    452001: 'GirlTrialInfo GirlTrialMove GirlTrialBattle C2S_GirlTrialGetAwards',
    452010: 'S2C_GirlTrialGetAwards GirlTrialMachine',
    452015: 'GirlTrialPlot',
    452019: 'GetGirlTrialMapId GirlTrialEnd',
  },
  gmact: {
    1210001: `
      S2C_NewYearTimeActConfig GetNewYearActInfo NewYearActBuyItems NewYearActStageChallenge
      NewYearActStageFastChallenge NewYearActStageChooseRole NewYearActSetInitLevel
      ResetNewYearActStageCnt
    `,
    1220001: `
      NewYearBossEnter NewYearBossChallenge NewYearBossQuit S2C_NewBroadcastNewYearBossHurt
      NewYearBossDamgeAward S2C_NewYearTimeTwoActConfig GetNewYearBossRank
    `,
    10110001: 'S2C_FlashGachaActConfig',
    10120001: 'S2C_SkinPackageActConfig SkinPackageActBuy S2C_SkinPackageActGetBuyInfo',
    10130001: 'S2C_AllPackageActConfig',
    10140001: 'RainbowSaleInfo C2S_RainbowSaleExchange',
    10140005: 'S2C_RainbowSaleExchange',
    10150001: `
      CommonActivityGetInfo CommonActivityDrawReward CommonActivityExchange CommonActivityBuyItem
      S2C_CommonActivityConfig
    `,
    10151001: 'RedEnvelopActInfo RedEnvelopActGetAward S2C_RedEnvelopActConfig',
    10152001: 'PanastheniaActInfo PanastheniaActGetAward S2C_PanastheniaActConfig',
    10160001: 'S2C_SkinSaleActConfig SkinSaleActInfo',
    10170001: 'S2C_SkinDiscountActConfig SkinSaleActPushInfo BuySkinSaleActPush S2C_RechargeDaydayConfig',
    10180001: 'S2C_GashaponActConfig GetGashaponActInfo GashaponItems',
    11120001: 'S2C_MagicCubeActConfig S2C_GirlTrialActConfig',
    11130001: 'GetLoginActInfo GetLoginActAward',
    11140001: 'GetGirlUPActInfo GetGirlUPActAward',
    11150001: 'GetDrawActivityActInfo GetDrawActivityActTask',
    11160001: 'GetFortActivityInfo FortPoint FortTask FortBuyItems FortCampRank FastFortPoint',
    11170001: 'S2C_DNARecActConfig GetDNARecActInfo BuyDNARecActMarks',
    11180001: 'S2C_MonthSignInConfig GetMonthSignInActInfo MonthSignInActSignIn MonthSignInActBuyItems',
    11190001: 'S2C_ElevenActConfig GetElevenActInfo GetElevenActSignInAward ElevenActBuyItems',
  },
  group_arena: {
    400013: `
      GroupArenaInfo GroupArenaRankFresh GroupArenaChangeFresh GroupArenaLineup GroupArenaChallenge
      S2C_BattleReport GroupArenaBuyCount GroupArenaGetReport GroupArenaGetScoreReward
      GroupArenaGetWinNumReward
    `,
  },
  magic_cube: {
    300001: 'MagicCubeInfo SetMagicLevelHelpGirl ChallengeMagicLevel GetMagicLevelAward GetMagicBoxAward',
  },
  mainchapter: {
    10210001: `
      GetChapterList ChallengeStage DrawChapterBox ResetStageCnt GetSpecialChapter DrawStageBox
      FastChallengeStage StageFirst OneKeyDrawChapterReward GetChapter FastChallengeStageOptimization
    `,
    10220001: 'GetTowerInfo ChallengeTower GetBoxAward TowerBattlePassGetAward',
    10221001: 'GetRaceTowerStageHistoryInfo GetRaceTowerStageBattleInfo GetRaceTowerOnBattle',
    10230001: 'TrainingRoomGetInfo TrainingRoomChallenge TrainingRoomFastChallenge',
    10240001: 'S2C_GetChapterListPush',
    10250001: 'GirlStageGetInfo GirlStageChallenge GirlStageFastChallenge',
    10260001: 'EliteCopyInfo EliteCopyChallenge EliteCopyBossChallenge S2C_EliteCopyBattleReport',
  },
  railway: {
    450001: 'RailwayInfo RailwayKnights RailwayStage RailwayCloseStage RailwayUseItem RailwaySelStageId',
    450015: 'RailwayGetAllSupport RailwayOnSupport NotifyRailwayInfo',
  },
  recharge: {
    10510001: `
      ExchangeBuyItem ClientGetXmlData ClientLookAward WeekAndMonthCardGetAward GrowthFundGetAward
      WeekLimitGetAward FirstRechargeGetAward RechargeLimitFreeGiftGetAward TicketBuyItem BuyRedCardSkin
      BuyLimitGirlRoomThemeGift AllRechargeTask AllRechargeTaskGetAward
    `,
    10520001: `
      S2C_ExchangeSendNotify S2C_FlushRechargeShop S2C_WeekAndMonthCard S2C_GrowthFundNotify
      S2C_GrowthFundAllBuyCount S2C_WeekLimit S2C_RecharageLimitTime S2C_FirstRecharge
      S2C_RechargeLimitFreeGift S2C_RechargeStageLimit
    `,
    10520012: 'S2C_LimitGirlRoomThemeGift S2C_SendRedCardSkinNotify S2C_RechargeDayDayNotify',
    10530001: 'BuyPackage',
    10540001: 'S2C_SendPackageInfoNotify',
    10550001: 'OneWeekFundBuy OneWeekFundDrawReward',
    10560001: 'S2C_OneWeekFundInfo S2C_OneWeekFundActivityInfo',
    10570001: 'RechargeDayDayGetAward RechargeDayDayGetLoginAward',
  },
  task: {
    10610001: `
      DailyTaskInfo DailyTaskGetAward DailyTaskGetPointAward AchievementTaskInfo AchievementTaskGetAward
    `,
    10620001: 'DoubleWeekActInfo DoubleWeekActGetTaskReward DoubleWeekActGetBigReward',
    10630001: 'RechargeBattlePassGetAward BuyBattlePassExp WeekTaskInfo WeekTaskGetAward',
    10690001: 'S2C_RechargeBattlePassInfo',
  },
  toptime: {
    451001: `
      TopTimeInfo TopTimeMove TopTimeKnights TopTimeBattle TopTimeGetAwards TopTimeMachine TopTimeBlood
      TopTimePlot TopTimeReset GetTopTimeMapId TopTimeEnd TopTimeDeploy
    `,
  },
  useract: {
    10310001: 'SignIn',
    10320001: 'ThemedGirl GirlsAddLove GirlsStory NewGirlsClick GiveGirlGift',
    10321001: `
      ChangeRoleName ChangeHead ChangeHeadFrame HeadInfo GetCdkAward GetSevenDayLoginAward
      ShareGameGetAward ShareSuccess
    `,
    10330001: 'ShopBuyItems ShopFlush ShopInfo',
    10340001: 'ShelterInfo ShelterChallenge ShelterGetChapterAward',
    10341001: 'RefugeGetStamina RefugeGetGold',
    10342001: 'GetPatrol ChallengePatrol OccuPatrol DrawPatrol',
    10343001: 'ZombieRunawaySupport ZombieRunawaySupportEnter ZombieRunawaySupportOut ZombieRunaway',
    10350001: 'GetCards GetCardsAward S2C_SendCardsTimesNotify',
    10360001: 'GetTimeMachineInfo GetTimeMachineAward',
    10370001: 'GetTwoWeekEventPageInfo PostDrawCardAward UpdateHeardGirlsInfo',
    10390001: 'S2C_RunawaySupportNotify',
  },
} as const;
