/** Storage keys for things that a player has done once. The tutorial's conditions read them. */
export enum GuidePrefs {
  /** Followed by the function's id. */
  GUIDE_FUNC_CHECKED = 'guide_func_checked_',
  GUIDE_FIRST_INLAYED_GEM = 'guide_first_inlayed_gem',
  GUIDE_FIRST_FORGED_EQUIP = 'guide_first_forged_equip',
  GUIDE_FIRST_INLAYED_RUNE = 'guide_first_inlayed_rune',
}
