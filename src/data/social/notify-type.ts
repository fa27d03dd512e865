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
