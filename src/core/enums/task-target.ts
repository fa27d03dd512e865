/**
 * What a task asks for. Progress is counted under a key, which tells apart what the target leaves open: the item that
 * is spent, the monster, the kind of battle. It is 0 where there is nothing to tell apart.
 */
export enum TaskTarget {
  Level = 1,
  /** Days with a sign-in. */
  Days = 2,
  /** Key: the item. */
  Spend = 3,
  /** Target and progress are ids of main stages. */
  PassStage = 4,
  WeaponLevel = 6,
  MergeGems = 13,
  /** Key: the monster's row of `TablePet`. */
  Kill = 25,
  /** Rewards of other tasks taken. Key: their `sysType`. */
  Tasks = 29,
  /** Key: the `BattleType`. */
  Fight = 30,
  /** Bought, up to the target. Key: the row of `TableActivityActGift`. */
  Gift = 32,

  // Payments in yuan. Key: what a day has to come to
  PayToday = 101,
  /** Key: a tier's price. Its purchase and its days are told in records of their own, and nothing counts here. */
  FirstRecharge = 102,
  PayDays = 103,
  PayTotal = 104,

  ForgeEquip = 201,
  RaiseSkill = 202,
  /** Key: the type in `TableDrawCard`. */
  Draw = 203,
  /** Key: the shop. */
  Buy = 204,
  /** Battle rewards doubled. */
  DoubleReward = 205,
  Sweep = 206,
  /** Energy collected in the canteen. */
  Eat = 207,
  DonateToGuild = 208,
  /** Main stages won with an unhurt wall. */
  PerfectClear = 209,
}
