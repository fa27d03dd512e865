// Enumerations of modes, camps and the shelter.

export enum PATROLSTATUS {
  /**
   * As the only zero here, LOCK is falsy: compare with the member, because a plain truth test
   * can't tell it from an absent status.
   */
  LOCK = 0,
  BOSS = 1,
  FREE = 2,
  DOING = 3,
  COMPLETE = 4,
  SPECIALDOING = 5,
  NONE = 6,
  /**
   * Far above the consecutive states 0 to 6, so it can't be reached by counting on from them.
   */
  ERROR = 9999,
}

/**
 * Same numbers, other meanings than in PATROLSTATUS: 4 is TIMEOUT here but COMPLETE there, so a
 * raw status must be compared with the right enum.
 */
export enum FACTORYEVNSTATUS {
  FREE = 2,
  TIMEOUT = 4,
  FINISH = 8,
}

export enum FACTORYBONUSTYPE {
  BASE = 1,
  SECRET = 2,
  FINISH = 3,
  SUCCESS = 4,
  FIRST = 5,
}

export enum TileMainType {
  Decorate = 1,
  Reward = 2,
  Enemy = 3,
  HP = 4,
  Organ = 5,
  Destination = 6,
  Collection = 7,
  Disappear = 8,
  OrganPassive = 9,
  Energy = 10,
  Department = 11,
  Tips = 12,
  RockFall = 13,
  Brazier = 14,
  Portal = 15,
}

export enum MapType {
  TimeTop = 1,
  MagicCube = 2,
  GirlTrial = 3,
  CoopInvitation = 4,
}

export enum ActivityType {
  PatrolAlarm = 100,
  CampChallenge = 101,
  CampBoss = 102,
  CampExam = 103,
  ServerExam = 104,
  ZombieRunaway = 105,
  RaceBattle = 106,
  ResWar = 107,
  ResWarAct = 108,
}

export enum ActivityStatus {
  NeedPreShowInHome = 1,
  NeedPreAnnouncement = 2,
  UnderWay = 3,
  End = 4,
}

/**
 * The prefix changes from Operating_ to Opreating_ at 17, so a text search for these members needs
 * both spellings.
 */
export enum CampsiteThrones {
  Operating_Command = 1,
  Operating_V_captain_Any = 2,
  Operating_captain_Any = 3,
  Operating_Approval = 4,
  Operating_Declaration = 5,
  Operating_Notice = 6,
  Operating_TeamName_Any = 7,
  Operating_Impeach = 8,
  Operating_Leader = 9,
  Operating_Command_Out = 10,
  Operating_V_captain_Out = 11,
  Operating_captain_Out = 12,
  Operating_Member = 13,
  Operating_See_Car = 14,
  Operating_Mail = 15,
  Operating_Member_Team_Any = 16,
  Opreating_TeamName = 17,
  Opreating_Team_V_captain_Out = 18,
  Opreating_Team_Member = 19,
  Opreating_Team_V_captain = 20,
  Opreating_AutoAdit = 21,
  Opreating_OneKeySpeakOut = 22,
  Opreating_SetCampName = 23,
}

export enum CampsitePostion {
  Normal = 0,
  V_captain = 1,
  Captain = 2,
  Command = 3,
  Leader = 4,
}

/** Fields of another player's record that a request selects, as bits. */
export enum MiniUserInfoType {
  /**
   * Each field up to 2048 has a bit of its own, so a request joins them with a bitwise or: name
   * and level are 1 | 32 = 33, and 33 & 8 is 0, so power isn't selected.
   */
  getFlagUserName = 1,
  getFlagUserHead = 2,
  getFlagUserHeadFrame = 4,
  getFlagUserPower = 8,
  getFlagUserMaxPower = 16,
  getFlagUserLevel = 32,
  getFlagUserCampName = 64,
  getFlagUserMilitary = 128,
  getFlagUserOfflineTime = 256,
  getFlagUserFightTeam = 512,
  getFlagUserHome = 1024,
  getFlagroom_appreciate = 2048,
  getFlagUserALL = 2 ** 64,
}

export enum RankTypeMAP {
  Rank_Level = 1,
  Rank_Power = 2,
  Rank_Chapter_Normal = 3,
  Rank_Fetter = 4,
  Rank_Tower = 5,
  Rank_Area = 6,
  Team_Arena = 20,
  Magic_Cube = 21,
  /**
   * Race n of the tower has the value 22 + n, so race 3 is 25; the four must stay consecutive for
   * this to hold.
   */
  Rank_Tower_Race_1 = 23,
  Rank_Tower_Race_2 = 24,
  Rank_Tower_Race_3 = 25,
  Rank_Tower_Race_4 = 26,
  RANK_ELITE_COPY = 27,
  RANK_ELITE_COPY_BOSS = 28,
}
