// Enumerations of cards, line-ups and items.

export enum TeamType {
  MAIN_TEAM = 1,
  EXPEDITION_TEAM = 2,
  PVP_TEAM = 4,
  ABYSM_TEAM = 5,
  GROUP_ARENA_TEAM = 6,
  RAILWAY_TEAM = 7,
  TOPTIME_TEAM = 8,
  Magic_Cube = 9,
  Tower_Race = 10,
  CoopInvitation = 12,
  ELITECOPY_TEAM = 13,
}

/** Values can be combined: each is a bit. */
export enum TeamPrepareType {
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

/** Races of the cards. In this game they are the meadow, the night, the workshop and the sea. */
export enum RaceType {
  NewPlayer = 1,
  Change = 2,
  Animal = 3,
  Mechine = 4,
}

export const RACES = [1, 2, 3, 4];

/** Rarity of cards and items. Cards begin at blue; `Rarity2` 1 marks the rarest golden ones. */
export enum Rarity {
  Plain = 1,
  Blue = 2,
  Purple = 3,
  Gold = 4,
}

/** A card's role in a fight: `Type` of its row. */
export enum CardRole {
  /** Stands in front and takes the damage. */
  Wall = 1,
  Striker,
  Nuisance,
  Helper,
}

export enum RareUpType {
  Card = 1,
  Equipment = 2,
  Exclusive = 3,
  Treasure = 4,
}

export enum GirlFlowType {
  AwakeNum = 1,
  ExclusiveNum = 2,
  LoveNum = 3,
  GirlFlowNum = 4,
}

export enum PassiveType {
  AttChange = 1,
  AddBuff = 2,
  RaceAttChange = 3,
  LevelAttChange = 4,
}

export enum PassiveTarget {
  Self = 1,
  SelfTeam = 2,
  EnemyTeam = 3,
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

export enum ItemMinorType {
  StaminaRecover = 2002,
  SpiritRecover = 2003,
  Box_Random = 2005,
  Box_Choose = 2008,
  GIRL_Choose = 2011,
  Skin_Choose = 2013,
  Emoji_Random = 2014,
  Discount_Ticket = 2015,
  Shower_Item = 2018,
  BindItem = 2009,
  Piece_Card = 4001,
  Piece_UpRed = 5001,
  Piece_Exclusive = 6002,
  Piece_Equip = 6003,
  Piece_Treasure = 6004,
  Piece_ResArm = 6005,
  ResArms_InlayItem = 6006,
  MonthWeekCard = 6011,
  Girl_Gift = 7001,
  Head_Frame = 7003,
  Piece_HonorItem = 8001,
  Piece_Pet = 7012,
  Oil_Box = 9001,
  Conversion = 9100,
  Gem_Normal = 9301,
  Gem_Feature = 9302,
  Gem_Exp = 9304,
}

/** Item kinds that are pieces. Enough of them make the thing that `ItemEffect` of their row names. */
export const PIECES: readonly number[] = [
  ItemMinorType.Piece_Card,
  ItemMinorType.Piece_UpRed,
  ItemMinorType.Piece_Exclusive,
  ItemMinorType.Piece_Equip,
  ItemMinorType.Piece_Treasure,
  ItemMinorType.Piece_ResArm,
  ItemMinorType.Piece_Pet,
  ItemMinorType.Piece_HonorItem,
];

export enum ItemRelationShipType {
  None = 0,
  Lineup = 1,
  Link = 2,
  Fetter = 3,
}

export enum AutoFetterType {
  Card = 1,
  Equipment = 2,
  Treasure = 3,
  Exclusive = 4,
}

export enum GemDetailOpenType {
  Exclusive = 0,
  Change = 1,
  Bag = 2,
  Programme = 3,
}

export enum BaseAttrType {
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

export enum DrawCardType {
  ActPool = 101,
  ShiningPool = 1,
  RacePool = 2,
  Normal = 3,
  Reinforce = 4,
  SecondWeekCardPool = 9,
}

export enum DrawCardProbabilityType {
  HopeRareEpicCard = 1,
  RareEpicCard = 2,
  HopeNormalEpicCard = 3,
  NormalEpicCard = 4,
  EliteCard = 5,
  RareCard = 6,
  NormalCard = 7,
  RareEpicExclusive = 8,
  NormalEpicExclusive = 9,
  EliteExclusive = 10,
  ActUpExclusive = 13,
}

/** What a draw pool gives: cards or cores. */
export enum DrawType {
  card = 1,
  exclusice = 2,
}

/** The pool whose tickets are exchanged. */
export enum CardPoolType {
  PreviousReturn = 1,
  LimitForThisPeriod = 2,
}
