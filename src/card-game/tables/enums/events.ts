// Table rows and stored progress use these numbers, so new values go to the end.

/** Counters of the player's actions and progress. Rewards ask for a certain count. */
export enum Deed {
  /** Days with a sign-in. */
  Day = 1,
  /** Days with a won stage. */
  BusyDay,
  Stage,
  CardDraw,
  CoreDraw,
  /** Level-ups of cards and of what they wear. */
  Growth,
  Talent,
  Meal,
  /** Chat messages sent. */
  Talk,
  /** Points that daily tasks give besides their items. */
  Point,
  /** Draws from the event's own machine. */
  OwnDraw,
  Diamonds,
  PayTickets,
  /** Fights in the team arena. */
  ArenaWin,
  ArenaLoss,
  /** Yuan paid through the channel. */
  Payment,

  Level = 101,
  Stars,
  GoldenCards,
  Imprints,
  /** Days since the account was created, from 1. */
  RoleDay,
  Vip,
  /** Number of players on the server who have bought the fund. */
  FundBuyers,
  /** The furthest stage won on the map, on the elite list and in the first tower. */
  MapStage,
  EliteStage,
  TowerStage,
  /** The day of the week, from 1 on Monday. */
  Weekday,
}

/** Lists of rewards and offers. An event or a page of tasks shows one or several. */
export enum Board {
  SevenLogin = 1,
  MonthSign,
  MonthShop,
  Landing,
  AddupSign,

  DailyTasks = 11,
  DayPoints,
  WeekTasks,
  Achievements,
  Pass,

  RedEquip = 21,
  RedEquipTimes,
  RedEquipTasks,
  Pet,
  PetTimes,
  PetTasks,
  Clone,
  CloneTasks,
  CloneExchange,
  Lottery,
  LotteryTimes,
  LotteryTasks,
  LotteryGifts,
  Gashapon,

  Flop = 41,
  RedEnvelope,
  Cultivate,
  FortTasks,
  FortShop,
  SeasonGifts,
  SeasonExchange,
  SeasonShop,
  MonthSkin,

  FlashSell = 61,
  RedLimit,
  TimeMachine,

  AllSpent = 71,
  DaySpent,
  FirstSpent,
  WeekSpent,

  /** Buying this opens the paid rewards of the battle pass. */
  PassOffer = 81,
  PassPaid,
  FundOffer,
  Fund,

  /** Shops that sell tickets for the machines. */
  RedEquipShop = 91,
  PetShop,
  CloneShop,

  /** Levels of the battle pass, for diamonds. */
  PassPages = 101,
  /** Rewards for the number of imprints. */
  MarkCount,
  /** Packages that appear when the player reaches a certain stage. */
  LimitGifts,

  /** Rewards for stars, draws, and won and lost fights in the team arena. */
  StarGift,
  DrawGift,
  WinGift,
  LossGift,
  /** Skins that match the curtains on sale. */
  FirstTheme,
  SeasonTheme,
  /** Rewards for each VIP level. */
  Ranks,
  /** Buying this opens the battle pass rewards for high VIP levels. */
  PassVipOffer,
  PassVip,
  /** Bargains of the month. */
  MonthMystery,
  /** Offers for a number of open talents. */
  CultivateOffer,
  /** Rewards for all players once enough of them have bought the fund. */
  FundForAll,
}

/** Boards that are drawn from. They have no rewards to take. */
export type MachineBoard = Board.RedEquip | Board.Pet | Board.Clone | Board.Lottery | Board.Gashapon;

export type RewardBoard = Exclude<Board, MachineBoard>;
