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
