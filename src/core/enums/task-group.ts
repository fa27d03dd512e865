/** The `sysType` of tasks in `TableTask`. Activities have their own numbers. */
export enum TaskGroup {
  Daily = 2,
  Guild = 3,
  /** Achievements for killing each monster. */
  Handbook = 4,
  /** Rewards for a number of finished guild tasks. */
  GuildChests = 5,
  /** Achievements for the weapon's levels. */
  Weapon = 6,
  /** Hidden tasks that start an activity. */
  ActivityStarts = 14,
}
