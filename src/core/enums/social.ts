/** Channels of the chat, by the server's numbers. */
export enum NotifyType {
  System = 1,
  /** All servers. */
  World = 2,
  /** The player's own server. */
  BenFu = 3,
  Gang = 4,
  DuiWu = 5,
  /** Private. */
  SiRen = 6,
  /** What the lucky wheel has brought others. */
  HappyMoment = 7,
  Team = 8,
  LuckyRickNormal = 10,
  LuckyRickHigh = 11,
}

/** The rankings, by the server's numbers. The arena has messages of its own. */
export enum RankType {
  Main = 24,
  Abyss = 25,
  WorldBoss = 26,
  Mutation = 27,
  FreeMode = 43,
  Arena = 114,
}

/** A member's rank in a guild, the highest first. The last one is everybody's. */
export enum GangPosition {
  huiZhang = 1,
  fuHuiZhang = 2,
  liShi = 3,
  duCha = 4,
  weiYuan = 5,
  jingYing = 6,
  chengYuan = 7,
}

/** What is asked about guilds. */
export enum GuildQuery {
  Search = 1,
  /** Those that can be joined. */
  List = 2,
}

/** A guild's texts that can be changed. */
export enum GuildText {
  Announcement = 1,
  Declaration = 2,
  Name = 3,
}
