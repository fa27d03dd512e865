/** State that several screens share. Signing out resets all but `FirstPayPopUp`. */
export const shared = {
  /** The level before a level-up that hasn't been shown yet. */
  recordLevelUp: null as number | null,
  /** Rewards that arrived during a battle and haven't been shown yet. */
  lateRewards: [] as { id: number; num: number }[],
  /** Month cards that were bought and haven't been celebrated yet, by their ids in `TableVipYK`. */
  boughtCards: [] as number[],
  /** Set by a lost battle: the home screen then offers the first payment, once. */
  FirstPayPopUp: false,
  /** Whether the home screen may still open the limited-time activity by itself. */
  LimitActPopUp: true,
};
