// Enumerations that nothing in this client uses.

/** Values can be combined: each is a bit. */
export enum TeamPrepareType {
  /**
   * Sets are built with `|` and tested with `&`. For example, 1 | 2 = 3 holds CHANGE_TEAM and
   * CHANGE_POSITION, and 3 & 8 = 0 shows that SHOW_BUFF_INFO is not in it. The next free bit is
   * 16384.
   */
  CHANGE_TEAM = 1,
  CHANGE_POSITION = 2,
  CHANGE_GIRL = 4,
  SHOW_BUFF_INFO = 8,
  SHOW_PREPARE = 16,
  SHOW_CHAT = 32,
  SHOW_ANGER = 64,
  SHOW_STATUS = 128,
  SHOW_GETDATA = 256,
  SHOW_LIMIT = 512,
  SHOW_ENEMYLIMIT = 1024,
  COUNTDOWN = 2048,
  COMMON_SHOW_STATUS = 4096,
  HIDE_GIRL_DETAIL = 8192,
}

/**
 * Some members share a number, so they cannot be told apart by value: Main, Patrol, Tower and
 * EliteCopy are all 23. The lookup from number to name keeps the last one, so `SubjectType[23]`
 * gives 'EliteCopy' and `SubjectType[31]` gives 'CampBoss'.
 */
export enum SubjectType {
  Expedition_normal = 2518,
  Expedition_boss = 2526,
  PVP = 1046,
  Main = 23,
  Patrol = 23,
  Tower = 23,
  Daily = 31,
  CampBoss = 31,
  RaceBattle = 1063,
  TimeTop = 5174,
  MagicCube = 38,
  Tower_Race = 22,
  CoopInvitation = 8230,
  EliteCopy = 23,
}

export enum ActionType {
  None = 0,
  Idle = 1,
  Attack = 2,
  Walk = 3,
  Show = 4,
}

export enum BattleHUDType {
  NormalDamage = 1,
  CritDamage = 2,
  NormalCure = 3,
  CritCure = 4,
  BUFF = 5,
  DOT = 6,
}

export enum ShowImageType {
  SpineQ = 1,
  Spine = 2,
}

/**
 * Members with string values have no lookup from value to name, unlike the numeric enumerations
 * here.
 */
export enum AnimationName {
  Emoji_Still = 'still',
  Emoji_Anim = 'idle',
}

export enum SpinePostfix {
  SpineQLimitLevel = '_r',
  ExclusiveEvolution = 'Red_',
}

export enum ExclusiveIcon {
  red = -99,
}

export enum ItemRelationShipType {
  None = 0,
  Lineup = 1,
  Link = 2,
  Fetter = 3,
}

/**
 * Treasure is 3 and Exclusive 4, the reverse of `RareUpType`, so the numbers of the two must not
 * be mixed.
 */
export enum AutoFetterType {
  Card = 1,
  Equipment = 2,
  Treasure = 3,
  Exclusive = 4,
}

export enum GemDetailOpenType {
  /**
   * Zero is a real choice here, so a test for truth would take it for a missing value.
   */
  Exclusive = 0,
  Change = 1,
  Bag = 2,
  Programme = 3,
}

export enum BaseAttrType {
  /**
   * `Start` and `MAX` only mark the limits; the attributes lie between them. The limit 100 is also
   * `ElementAttrType.Start`, so attributes of both kinds never share a number.
   */
  Start = 0,
  ATK = 1,
  DEF = 2,
  HP = 3,
  SPD = 4,
  CRT = 5,
  CRD = 6,
  BLK = 7,
  BLKV = 8,
  ATKADD = 9,
  DEFADD = 10,
  ATKPercent = 11,
  DEFPercent = 12,
  HPPercent = 13,
  CUR = 14,
  HIT = 15,
  AVD = 16,
  SPE = 17,
  UNC = 18,
  HPMAX = 19,
  MAX = 100,
}

export enum ElementAttrType {
  Start = 100,
  Fire = 101,
  Ice = 102,
  Electric = 103,
  Wind = 104,
  Physical = 105,
  Energy = 106,
  MAX = 999,
}

/** The pool whose tickets are exchanged. */
export enum CardPoolType {
  PreviousReturn = 1,
  LimitForThisPeriod = 2,
}

export enum PatrolConditionType {
  MenberNum = 1,
  RoleNum = 2,
  AwakeNum = 3,
  RaceNum = 4,
  GirlNum = 5,
  R4Num = 6,
  R5Num = 7,
  NoRace = 8,
}

export enum ExStageType {
  normal = 1,
  advance = 2,
  boss = 3,
  support = 4,
  shop = 5,
  box = 6,
  buff = 7,
}

export enum ampsiteTrialType {
  NotOpen = 1,
  Opening = 2,
  End = 3,
}

export enum RoomArea {
  Airship = 0,
  Storey_1 = 1,
  Storey_2 = 2,
  Storey_3 = 3,
  Storey_4 = 4,
}

export enum HouseArea {
  Ground = 1,
  LeftWall = 2,
  RightWall = 3,
}

export enum HomeArea {
  up_left = 1,
  up_rechrage = 2,
  left_area = 3,
  main_game_area = 4,
}

/**
 * Ground is 3 here but 1 in `HouseArea`.
 */
export enum FurnitureLocation {
  Floor = 1,
  Carpet = 2,
  Ground = 3,
  Wallpaper = 4,
  Wall = 5,
}

export enum FurnitureDir {
  Normal = 1,
  Mirror = 2,
}

export enum ShopLibNameType {
  SKin = 900001,
  Emoji = 900002,
}

export enum HouseShopID {
  Theme = 1,
  Furniture = 2,
  AirshipSurface = 3,
  Gift = 4,
  Luck = 5,
  Spring = 6,
}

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
 * The thousands match `ThreeActivityType`: Pet is 2, so its pools are 2001 and 2002.
 */
export enum ActivityAwardPool {
  RedEquip_1 = 1001,
  Pet_1 = 2001,
  Pet_2 = 2002,
  Clone_1 = 3001,
  Lotter_1 = 4001,
}

export enum GameActivityType {
  DefendSanctuary = 1,
  OneWeekFund = 2,
}

export enum BonusType {
  RookieClass = 1,
  ExtraPackage = 2,
}

export enum SharePlatformType {
  Facebook = '',
  Line = '',
}
