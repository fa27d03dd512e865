/** Kinds of conditions. Each has up to two parameters; the first six kinds are those of the live game. */
export enum ConditionType {
  /** The player's level is at least the first parameter. The name comes from an older rule. */
  OpenServerDay = 1,
  /** Parameters: stage, difficulty. */
  StagePass = 2,
  StageOpen = 3,
  /** The server has been open for more days than the first parameter. */
  OpenTakeDays = 4,
  Recharge = 5,
  FirstRecharge = 6,

  /** Parameters: chapter, difficulty. */
  ChapterPass = 101,
  LoveLevel,
  LoveStageOpen,
  LoveStagePass,
  StageStarCount,
  PVPBestRank,
  TowerBestRank,
  TowerMaxStage,
  CampCreatDays,
  VIPLevel,
  BeforServerDay,
  MilitaryRank,
  EquipCountEnough,
  TeamAwakeLevel,
  AbysmShop,
  InCamp,
  HadThisPet,
  HaveThisPet,
  LiveGirls,
  LiveGirlsSameRace,
  LiveGirlsDifferentRace,
  LiveGirlsDifferentRarity,
  RarityGirlNum,
  RoomComfortReach,
  XRoomComfortReachY,
  TigerStormShop,
  RoleCreatDays,
  RelicSweep,
  /** The function with the id in the first parameter is open. */
  ByFunctype,
}
