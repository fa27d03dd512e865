// Rows name these numbers, and what players have done is kept under them: a new one goes to the end.

/** What a player does, and how far he is: rewards ask for so much of it. */
export enum Deed {
  /** Days on which he came. */
  Day = 1,
  /** Days on which he won a stage. */
  BusyDay,
  Stage,
  CardDraw,
  CoreDraw,
  /** Levels of cards, and of what they wear. */
  Growth,
  Talent,
  Meal,
  /** Things said in the chat. */
  Talk,
  /** What daily tasks give besides their goods. */
  Point,
  /** Draws from the very event. */
  OwnDraw,
  Diamonds,
  PayTickets,
  /** Fights of several teams against another player's. */
  ArenaWin,
  ArenaLoss,
  /** Yuan paid to the channel. */
  Payment,

  Level = 101,
  Stars,
  GoldenCards,
  Imprints,
  /** Days since the account was created; the first one is day 1. */
  RoleDay,
  /** The VIP level. */
  Vip,
  /** All players who have bought the fund. */
  FundBuyers,
  /** The farthest stage that the player has won: of the map, of the overtime list, and of the first tower. */
  MapStage,
  EliteStage,
  TowerStage,
}

/** Lists of rewards and offers. An event or a page of tasks has one or several. */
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

  /** Buying it opens the richer half. */
  PassOffer = 81,
  PassPaid,
  FundOffer,
  Fund,

  /** Tickets for the machines. */
  RedEquipShop = 91,
  PetShop,
  CloneShop,

  /** Pages of the month's book that nobody has to get up for. */
  PassPages = 101,
  /** For whoever carries many marks. */
  MarkCount,
  /** Packages that show once the player has come so far. */
  LimitGifts,

  /** For each step that a player takes anyway. */
  StarGift,
  DrawGift,
  WinGift,
  LossGift,
  /** Clothes that go with the new curtains. */
  FirstTheme,
  SeasonTheme,
  /** For each rank that payments raise. */
  Ranks,
  /** The richest half of the month's book, for ranks. */
  PassVipOffer,
  PassVip,
  /** Where the price is low, and nobody says why. */
  MonthMystery,
  /** For whoever has grown so far. */
  CultivateOffer,
  /** For all players, once enough of them have bought the fund. */
  FundForAll,
}
