// Enumerations of shops, activities and VIP privileges.

export enum ShopType {
  Item = 1,
  Girl = 2,
  PVP_Normal = 3,
  PVP_Girl = 4,
  PVP_Award = 5,
  Team_Arena = 6,
  FirendShip = 7,
  Equip_Award = 9,
  Camp_Normal = 13,
  /**
   * The four races lie side by side: race n is 17 + n, so race 2 is shop 19.
   */
  Exclusive_Race_1 = 18,
  Exclusive_Race_2 = 19,
  Exclusive_Race_3 = 20,
  Exclusive_Race_4 = 21,
  SupportTicket = 22,
  SkinShop = 26,
  EmojiShop = 27,
  RaceBattle = 34,
  BP_SkinShop = 36,
  BP_EmojiShop = 37,
  BP_HeadFrameShop = 39,
  RaceBattleShop = 44,
  Gift = 50,
  Spring = 51,
  Invite = 52,
  Home = 97,
  Ticket = 98,
  GiftBox = 99,
}

/** When a shop's limits are reset. */
export enum RefreshKind {
  /**
   * A numeric column that a row leaves out reads as 0, which is this kind, so a row without a
   * value means no reset.
   */
  Never = 0,
  Daily = 1,
  ByHand = 2,
  Weekly = 3,
}

/**
 * Agrees with ShopType only for Item and Girl. From 3 on the numbers part: 6 is Camp here but
 * Team_Arena there, so a tab can't be passed as a shop.
 */
export enum ShopTapType {
  Item = 1,
  Girl = 2,
  PVP = 3,
  Equip = 4,
  Treasure = 5,
  Camp = 6,
  Exclusive = 7,
  Honor = 10,
  Skin = 11,
  Emoji = 12,
  Pet = 13,
  DNA = 14,
}

export enum ShopProductID {
  Stamina = 1001,
}

export enum ShopLibNameType {
  SKin = 900001,
  Emoji = 900002,
}

/**
 * Numbered apart from ShopType: Gift is 4 and Spring 6 here, but 50 and 51 there.
 */
export enum HouseShopID {
  Theme = 1,
  Furniture = 2,
  AirshipSurface = 3,
  Gift = 4,
  Luck = 5,
  Spring = 6,
}

/**
 * Equals ItemIDEnum.Oil, but nothing ties the two numbers together: changing one leaves the other
 * as it was.
 */
export enum Specialcurrency {
  EliteStamp = 11,
}

export enum ThreeActivityType {
  RedEquip = 1,
  Pet = 2,
  CloneAct = 3,
  Lotter = 4,
  TwoWeek = 5,
  RedLimit = 6,
}

/**
 * The thousands are the value in ThreeActivityType, the rest counts the pools of that activity:
 * 2002 is 2 * 1000 + 2, the second pool of Pet.
 */
export enum ActivityAwardPool {
  RedEquip_1 = 1001,
  Pet_1 = 2001,
  Pet_2 = 2002,
  Clone_1 = 3001,
  Lotter_1 = 4001,
}

export enum PowerSprintGiftType {
  EjectGift_Stage = 1,
  EjectGift_Elite = 2,
  EjectGift_Tower = 3,
  LevelBox = 4,
  EjectGift_Money = 5,
}

/**
 * Shares member names with GMActivityType but not values: OneWeekFund is 2 here, 105 there and 23
 * in OperationType, so a number has a meaning only together with its enum.
 */
export enum GameActivityType {
  DefendSanctuary = 1,
  OneWeekFund = 2,
}

export enum GMActivityType {
  DrawCard = 101,
  SkinPackage = 102,
  ShopGift = 103,
  RainbowSell = 104,
  OneWeekFund = 105,
  SeasonAct = 106,
  Flop = 107,
  RedEnvelopeActivity = 108,
  SkinDiscount = 109,
  DayDayRecharge = 110,
  SkinSalePush = 111,
  Gashapon = 112,
  LoginActAward = 113,
  RoleCultivateGift = 114,
  DrawActivity = 115,
  DefendSanctuary = 116,
  DNARecommendGift = 117,
  MonthSignIn = 118,
  MagicCubeWorld = 120,
  GirlTrial = 123,
  LimitCopy = 124,
  AddupSignActivity = 125,
  /**
   * Listed last, though 121 and 122 lie between MagicCubeWorld and GirlTrial. Every value is
   * written out, so the place in the list has no effect.
   */
  TigerStorm1 = 121,
  TigerStorm2 = 122,
}

/** Privileges of a VIP level. */
export enum VipPrivilege {
  Vip_SendRY = 1,
  Vip_GJExp = 2,
  Vip_GJMoney = 3,
  Vip_SDBoss = 4,
  Vip_SignMoney = 5,
  Vip_SignDima = 6,
  Vip_SignRY = 7,
  Vip_GangZR = 8,
  Vip_FastFight = 9,
  Vip_TJLBuy = 10,
  Vip_SDMazz = 11,
  Vip_PVPTime = 12,
  Vip_BagNum = 13,
  Vip_ShopRefush = 14,
  Vip_RankTime = 15,
  Vip_Gift = 16,
  Vip_BuyMoney = 17,
  Vip_MiaoShu = 18,
  Vip_GuaJiJH = 19,
  Vip_CreateGang = 20,
  Vip_InfoAwawdMul = 21,
  Vip_HappyMoment = 22,
  Vip_GameFast = 23,
  Vip_PetReborn = 24,
  /**
   * From here on the names only repeat their values; 25 to 27 and 33 have no member.
   */
  Vip_28 = 28,
  Vip_29 = 29,
  Vip_30 = 30,
  Vip_31 = 31,
  Vip_32 = 32,
  Vip_34 = 34,
  Vip_35 = 35,
  Vip_36 = 36,
  Vip_37 = 37,
}

export enum BonusType {
  RookieClass = 1,
  ExtraPackage = 2,
}

export enum SharePlatformType {
  Facebook = '',
  Line = '',
}

/** Kinds of events: ids in `ActivityTimeConfig`. */
export enum OperationType {
  TotalPayGift = 1,
  Sign = 4,
  WeekMonth = 7,
  GrowthFunds = 8,
  TimeMachine = 12,
  RookieClass = 13,
  DayDayRecharge = 15,
  PopupTower = 16,
  PopupElite = 17,
  PopupChapter = 18,
  PopupGiftMoney = 19,
  Survey = 20,
  SkinLimit = 21,
  EmojiLimit = 22,
  OneWeekFund = 23,
  LimitSkinPackage = 32,
  RainbowSell = 37,
  Ticket = 39,
  Diamond = 40,
  VIPPrivilege = 41,
  SkinRecommend = 45,
  LimitThemeServerOpen = 46,
  LimitThemeNormalOpen = 47,
  DNARecommendGift = 48,
  CoopInvitation = 49,
  /**
   * The values 101 to 108 also occur in ActivityType with other meanings: 101 is CampChallenge
   * there, so the two kinds of ids must not share one lookup.
   */
  LotteryMachine = 101,
  RedEquipActivity = 102,
  CloneActivity = 103,
  PetActivity = 104,
  DailyRecharge = 105,
  RedLimit = 106,
  FlashSell = 107,
  WeekAndMonth = 108,
  Tap_Special = 997,
  Tap_Activity = 998,
}

/** What a ticket product sells: `Producttype` of its row. */
export enum TicketProduct {
  Diamonds = 1,
  UrgentAssist = 2,
  CoopPass = 3,
}
