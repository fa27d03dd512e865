/**
 * Events of `EventManager`. Names with the same text are the same event: a listener for `Refush_Activity_Info` is
 * also called for `Refush_User_Vip`.
 */
export const EventType = {
  // Connection, sign-in and start
  OnSocketClose: 'onSocketClose',
  OnSocketError: 'onSocketError',
  SERVER_DATA_UPDATA: 'SERVER_DATA_UPDATA',
  LOGIN_SCUESS: 'LOGIN_SCUESS',
  /** After the sign-in, when the screens have loaded and the account is requested next. */
  OnBeforeAccount: 'OnBeforeAccount',
  LOGIN_SCUESS_FORSERVERLIST: 'LOGIN_SCUESS_FORSERVERLIST',
  LOGIN_SHOWREGISTER: 'LOGIN_SHOWREGISTER',
  HIDE_START_GAME: 'HIDE_START_GAME',
  CHECK_HOT_UPDATE: 'CHECK_HOT_UPDATE',
  HOT_UPDATE_UPDATE_OVER: 'HOT_UPDATE_UPDATE_OVER',

  // Controllers, views, guide and battle entry
  OnBIZPassive: 'OnBIZPassive',
  OnBIZActive: 'OnBIZActive',
  /** Once per frame with messages from the game server, after all of them were handled. */
  OnServerTold: 'OnServerTold',
  OnUserSlideScreen: 'OnUserSlideScreen',
  OnTriggerGuide: 'OnTriggerGuide',
  OnEnterBattle: 'OnEnterBattle',
  OnBattleEnd: 'OnBattleEnd',

  // The player's data
  OnBagChanged: 'OnBagChanged',
  OnLevelChange: 'OnLevelChange',
  OnUserInfoChange: 'OnUserInfoChange',
  OnUserCapChange: 'OnUserCapChange',
  OnTeamInfoChange: 'OnTeamInfoChange',
  OnCheckAttrChange: 'OnCheckAttrChange',
  OnPetDataChange: 'OnPetDataChange',
  OnCharacterInfoChange: 'OnCharacterInfoChange',
  OnCharacterSkinChange: 'OnCharacterSkinChange',
  OnEnergyCollect: 'OnEnergyCollect',
  OnCheckHeadFrameRed: 'OnCheckHeadFrameRed',
  OnEquipStrenLevelChange: 'OnEquipStrenLevelChange',
  OnGemInlayDataChange: 'OnGemInlayDataChange',
  UPDATEVIP: 'UPDATEVIP',

  // Red points
  OnNeedCheckRedPoint: 'OnNeedCheckRedPoint',
  UPDATE_RED_POINT: 'UPDATE_RED_POINT',
  CheckProgressRewardAvailable: 'OnHomeSwitchChapter',
  OnSelectEquip: 'OnSelectEquip',
  OnSelectLineUp: 'OnSelectLineUp',
  OnSwitchShopPage: 'OnSwitchShopPage',
  OnSwitchCard: 'OnSwitchCard',
  OnPetSelected: 'OnPetSelected',
  OnSwitchRecovery: 'OnSwitchRecovery',
  OnSwitchCardPool: 'OnSwitchCardPool',

  // Shops and payments
  Refush_User_Vip: 'Refush_User_Vip',
  REFUSH_VIPTEQUAN_INFO: 'Refush_VipTeQuan_Info',
  /** Goods, prices or stocks of one or all shops have changed. */
  OnShopsChange: 'OnShopsChange',
  OnRechargeTicketSuccess: 'OnRechargeTicketSuccess',
  OnExchangeSendNotify: 'OnExchangeSendNotify',
  OnGiftBought: 'OnGiftBought',

  // Activities and tasks
  Refush_Activity_Info: 'Refush_User_Vip',
  UPDATE_TASK_VIEW: 'UPDATE_TASK_VIEW',
  OnActivityChange: 'OnActivityChange',
  OnActivityAnnouncement: 'OnActivityAnnouncement',
  OnGetFanpaiAward: 'OnGetFanpaiAward',

  // Social and arena
  CHAT_REFUSHINFO: 'CHAT_REFUSHINFO',
  CheckChatRed: 'OnRecieveChatInfo',
  UPDATE_FRIEND_VIEW: 'UPDATE_FRIEND_VIEW',
  OnMail: 'OnMail',
  OnChat: 'OnChat',
  OnReceiveAnnouncement: 'OnReceiveAnnouncement',
  SHOWLAMPCOMP: 'SHOWLAMPCOMP',
  OnArenaDataChange: 'OnArenaDataChange',
  OnArenaMatchListRefresh: 'OnArenaMatchListRefresh',

  // Guild
  UPDATEOWNGANGINFO: 'UPDATEOWNGANGINFO',
  UPDATEOWNGANGMEMBER: 'UPDATEOWNGANGMEMBER',
  GUILDAPPLICATION: 'GUILDAPPLICATION',
  UITASK_BEQUITGANG: 'UITASK_BEQUITGANG',
  OnJoinGuild: 'OnJoinGuild',
  OnQuitGuild: 'OnQuitGuild',
  OnGuildBossChange: 'OnGuildBossChange',
  OnGuildBuyInfoChange: 'OnGuildBuyInfoChange',

  // Draw pools
  OnCardPoolDataChange: 'OnCardPoolDataChange',

  // Only the card game
  OnBattleDamage: 'OnBattleDamage',
  OnDungeonInvade: 'OnDungeonInvade',
  OnRefreshAbysmMain: 'OnRefreshAbysmMain',
  OnRedBagNotify: 'OnRedBagNotify',
  OnCampDataChange: 'OnCampDataChange',
  OnBaseSetNewName: 'OnBaseSetNewName',
  OnCoopPressureChange: 'OnCoopPressureChange',
  OnRaceBattleStatusChange: 'OnRaceBattleStatusChange',
  OnRaceBattleEightData: 'OnRaceBattleEightData',
  OnRaceBattleEightResult: 'OnRaceBattleEightResult',
  OnRefreshSupportCountChange: 'OnRefreshSupportCountChange',

  // Raised, but not heard in this client
  OnSocketOpen: 'onSocketOpen',
  OnGuideStart: 'OnGuideStart',
  OnForceUpdateAsset: 'OnForceUpdateAsset',
  OnGetFirstPassAward: 'OnGetFirstPassAward',
  OnShopGiftStatusChange: 'OnShopGiftStatusChange',
  OnShopBuySuccess: 'OnShopBuySuccess',
  OnRecvSkin: 'OnGetFirstRechargeGift',
  OnSendCardsTimesNotify: 'OnSendCardsTimesNotify',
  OnGetMagicCubeRewrd: 'OnGetMagicCubeRewrd',
  OnFriendChange: 'OnFriendChange',
  OnRecvTeamArenaBattleReport: 'OnRecvTeamArenaBattleReport',
  DEALGANGAPPLYLIST: 'DEALGANGAPPLYLIST',
  OnBattleRoundChange: 'OnBattleRoundChange',
  OnRaceBattleTeamChange: 'OnRaceBattleTeamChange',
  OnRaceBattlePreResult: 'OnRaceBattlePreResult',
  OnTimeTopHP: 'OnTimeTopHP',
  OnBattleFinish: 'OnBattleFinish',
  OnTeamFormationsChange: 'OnTeamFormationsChange',

  // Not used in this client
  SDK_INIT: 'SDK_INIT',
  GetDeviceInfo: 'GetDeviceInfo',
  GetDeviceInfo_success: 'GetDeviceInfo_success',
  OnTimeSync: 'OnTimeSync',
  OnRedPointStatusChange: 'OnRedPointStatusChange',
  OnGrowthFundBuyCount: 'OnGrowthFundBuyCount',
  OnThreeActAllServerHistory: 'OnThreeActAllServerHistory',
  OnrefreshOneWeekFund: 'OnrefreshOneWeekFund',
  OnWarTokenInfoChange: 'OnWarTokenInfoChange',
  UPDATEACTIVITYINFO: 'UPDATEACTIVITYINFO',
  OnLottery: 'OnLottery',
  OnResetPoolAward: 'OnResetPoolAward',
  OnReadPriChat: 'OnReadPriChat',
  OnCityInfoChange: 'OnCityInfoChange',
  OnSwitchRacePool: 'OnSwitchRacePool',
  OnPatrolAward: 'OnPatrolAward',
  OnFunctionOpen: 'OnFunctionOpen',
  OnDungeonSweepFinished: 'OnDungeonSweepFinished',
  OnGetFirstRechargeGift: 'OnGetFirstRechargeGift',

  // Not used either: names of the phone app's SDK. Its client uses those in `src/net/sdk/sdk-event.ts`
  ChangeAccount_Success: 'BelmorSDK_ChangeAccount_Success',
  FuQian_Success: 'BelmorSDK_Pay_Success',
  Login: 'BelmorSDK_Login',
  SetRoleData: 'BelmorSDK_SetRoleData',
  Exit: 'BelmorSDK_Exit',
  ChongQi: 'BelmorSDK_ChongQi',
  FuQian: 'BelmorSDK_Pay',
  StartLoadZip: 'BelmorSDK_StartLoadZip',
  UpdateLoadZip: 'BelmorSDK_UpdateLoadZip',
  ReviewStatus: 'BelmorSDK_ReviewStatus',
  ChangeAccount: 'BelmorSDK_ChangeAccount',
  GuestBinding: 'BelmorSDK_GuestBinding',
  OpenMerrowRule: 'BelmorSDK_OpenMerrowRule',
  Select_Lag: 'BelmorSDK_Select_Lag',
  GetAllProducts: 'BelmorSDK_GetAllProducts',
  Report_Level: 'BelmorSDK_SetRoleLevel',
  Ios_ChangeAccount_Success: 'Ios_ChangeAccount_Success',
  Ios_FuQian_Success: 'Ios_FuQian_Success',
  Ios_Login: 'Ios_Login',
  Ios_SetRoleData: 'Ios_SetRoleData',
  Ios_Exit: 'Ios_Exit',
  Ios_ChongQi: 'Ios_ChongQi',
  Ios_FuQian: 'Ios_FuQian',
  Ios_StartLoadZip: 'Ios_StartLoadZip',
  Ios_UpdateLoadZip: 'Ios_UpdateLoadZip',
  Ios_ReviewStatus: 'Ios_ReviewStatus',
  Ios_ChangeAccount: 'Ios_ChangeAccount',
  Ios_GuestBinding: 'Ios_GuestBinding',
  Ios_OpenMerrowRule: 'Ios_OpenMerrowRule',
  Ios_Share: 'Ios_Share',
  Ios_Select_Lag: 'Ios_Select_Lag',
  Ios_GetAllProducts: 'Ios_GetAllProducts',
  Ios_Report_Level: 'Ios_SetRoleLevel',
} as const;

/** `Bag_Click_Item_Reset` is sent through `EventManager`; the other two are emitted on the view's own node. */
export const Event_Name_UI = {
  Account_Login_Click: 'Account_Login_Click',
  Set_NickName_Click: 'Set_NickName_Click',
  Bag_Click_Item_Reset: 'Bag_Click_Item_Reset',
} as const;
