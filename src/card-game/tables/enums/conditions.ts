/** What a condition asks for. Its two parameters stand beside it; the first six are those of the live game. */
export enum ConditionType {
  /** The player's level reaches the first. */
  OpenServerDay = 1,
  /** Stage, difficulty. */
  StagePass = 2,
  StageOpen = 3,
  /** More days than the first have gone since the server opened. */
  OpenTakeDays = 4,
  Recharge = 5,
  FirstRecharge = 6,

  /** Chapter, difficulty. */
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
  /** The function that the first names is open. */
  ByFunctype,
}
