// Numbers that the server and the content tables use, too.

export enum BattleType {
  Main = 1,
  Abyss = 2,
  WorldBoss = 3,
  GuildBoss = 4,
  FreeMode = 5,
  Mutation = 10,
  Arena = 11,
}

export enum ConditionType {
  OpenServerDay = 1,
  StagePass = 2,
  StageOpen = 3,
  OpenTakeDays = 4,
  Recharge = 5,
  FirstRecharge = 6,
}

/** What the player can arrange beside the character. */
export enum ArrangeType {
  Partner = 2,
  ArcaneSkill = 3,
}

/** Things whose skins have skills that can be equipped. */
export enum SkinKind {
  Core = 0,
  Wall = 1,
  Costume = 2,
}

/** Kinds of upgrade, for the screen that celebrates them. */
export enum DevelopType {
  ItemActive = 0,
  QualityUp = 1,
  StrenghUp = 2,
  LevelUp = 3,
  StarUp = 4,
}

export enum PrivilegeSubType {
  NoAd = 1,
  AddMaxEnergy = 2,
  AutoSelect = 3,
  InfiniteRaid = 4,
  AddGuildContributionCount = 5,
  MutationAdditionalBuyCount = 6,
  AFKAdditionalAward = 7,
  AFKMaxTime = 8,
  FreeModeAdditionalBuyCount = 9,
  AbyssAdditionalBuyCount = 10,
}

/** Kinds of draw, by the server's numbers. */
export enum GachaType {
  AdFree = 4,
  One = 1,
  Ten = 2,
}

export enum GemLockType {
  unLock = 0,
  Lock = 1,
  Abandon = 2,
}

export enum CommonQuality {
  White = 1,
  Green = 2,
  Blue = 3,
  Purple = 4,
  Orange = 5,
  Red = 6,
  Yellow = 7,
}

/**
 * Major types of items. `SKIN` and `Emoji` are the card game's names for numbers that the live game uses for gems and
 * runes.
 */
export enum ItemMajorType {
  Item = 1,
  Equip = 37,
  Card = 3,
  Treasure = 4,
  Exclusive = 5,
  DNAImprint = 7,
  HonorItem = 8,
  PET = 24,
  SKIN = 10,
  Emoji = 11,
  cell = 12,
  Furniture = 13,
  UpRed = 14,
  Gem = 10,
  Rune = 11,
  RMB = 51,
}

/** Attributes of the card game. Those from `HIT` on are shown as percentages, except `Rage`. */
export enum AttibuteName {
  HP = 1,
  ATK = 2,
  MAT = 3,
  DEF = 4,
  MDF = 5,
  HIT = 6,
  AVD = 7,
  CRT = 8,
  CRD = 9,
  BLK = 10,
  HPPercent = 11,
  ATKPercent = 12,
  MATPercent = 13,
  DEFPercent = 14,
  MDFPercent = 15,
  DamageOutputAdd = 16,
  DamageGetReduce = 17,
  Temp = 18,
  CRDR = 19,
  PVPDamageAdd = 20,
  PVPDamageReduce = 21,
  BuffDamageAdd = 22,
  BuffDamageReduce = 23,
  FinalDamageAdd = 24,
  FinalDamageReduce = 25,
  CureAdd = 26,
  BeCureAdd = 27,
  FinalCureAdd = 28,
  FinalBeCureAdd = 29,
  Rage = 99,
}
