/** Chat channels, by the server's numbers. */
export enum NotifyType {
  System = 1,
  /** All servers. */
  World = 2,
  /** The player's own server. */
  BenFu = 3,
  Gang = 4,
  DuiWu = 5,
  /** Private messages. */
  SiRen = 6,
  /** Other players' prizes from the lucky wheel. */
  HappyMoment = 7,
  Team = 8,
  LuckyRickNormal = 10,
  LuckyRickHigh = 11,
}

/** Rankings, by the server's numbers. The arena's ranking has its own messages. */
export enum RankType {
  Main = 24,
  Abyss = 25,
  WorldBoss = 26,
  Mutation = 27,
  FreeMode = 43,
  Arena = 114,
}

/** Ranks of guild members, from the leader down to ordinary members. */
export enum GangPosition {
  huiZhang = 1,
  fuHuiZhang = 2,
  liShi = 3,
  duCha = 4,
  weiYuan = 5,
  jingYing = 6,
  chengYuan = 7,
}

/** Requests for guilds: by name, or a list. */
export enum GuildQuery {
  Search = 1,
  /** Guilds that the player can join. */
  List = 2,
}

/** Texts of a guild that its leaders can change. */
export enum GuildText {
  Announcement = 1,
  Declaration = 2,
  Name = 3,
}
