/**
 * What a task counts. Progress is stored per target and key, which specifies the item, monster or kind of battle. The
 * key is 0 for targets that need none.
 */
export enum TaskTarget {
  Level = 1,
  /** Days on which the player has signed in. */
  Days = 2,
  /** Key: the item's id. */
  Spend = 3,
  /** Both target and progress are ids of main stages. */
  PassStage = 4,
  WeaponLevel = 6,
  MergeGems = 13,
  /** Key: the monster's row in `TablePet`. */
  Kill = 25,
  /** Number of other tasks whose rewards were claimed. Key: their `sysType`. */
  Tasks = 29,
  /** Key: the `BattleType`. */
  Fight = 30,
  /** Number of purchases. Key: the row in `TableActivityActGift`. */
  Gift = 32,

  // Payments in yuan. Key: the sum required per day
  PayToday = 101,
  /**
   * Key: the price of the tier. Its purchases are stored in records of their own, so this target itself counts
   * nothing.
   */
  FirstRecharge = 102,
  PayDays = 103,
  PayTotal = 104,

  ForgeEquip = 201,
  RaiseSkill = 202,
  /** Key: the type in `TableDrawCard`. */
  Draw = 203,
  /** Key: the shop's id. */
  Buy = 204,
  /** Battle rewards doubled. */
  DoubleReward = 205,
  Sweep = 206,
  /** Energy collected in the canteen. */
  Eat = 207,
  DonateToGuild = 208,
  /** Main stages won without damage to the wall. */
  PerfectClear = 209,
}
