/** What the toolbox remembers between screens. Signing out resets the first and the last. */
export const shared = {
  /** The level before the one reached in a battle: it is celebrated afterwards. */
  recordLevelUp: null as number | null,
  /** A lost battle sets it: the home screen then offers the first payment, once. */
  FirstPayPopUp: false,
  /** The home screen may still show the limited activity by itself. */
  LimitActPopUp: true,
};
