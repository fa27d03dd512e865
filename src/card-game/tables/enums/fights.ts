/** Kinds of fights, as the replay distinguishes them. Values up to 11 are those of the live game. */
export enum BattleType {
  campBoss = 101,
  PVE,
  EliteCopy,
  PVP,
  Abysm,
  Training,
  Invade,
}

/** The four lists of fighters in a battle report. */
export enum BattleMemberType {
  ATTACK = 1,
  DEFENSE = 2,
  ATTACK_PET = 3,
  DEFENSE_PET = 4,
}

export enum SkillType {
  /** Used each turn. */
  Normal = 1,
  /** Used with full anger, instead of the normal skill. */
  Rage = 2,
  /** Used instead of the rage skill if the pair's other card is in the line-up. */
  Combined = 3,
  /** Used when its trigger happens. */
  Instinct = 4,
}

/** How the replay shows a skill. */
export enum SkillDrama {
  /** The card runs up to the enemy, and back. */
  Melee = 1,
  /** The card shoots from its place. */
  Shot,
  /** Something falls on several enemies at once. */
  Area,
  /** Helps the own side. */
  Cure,
}

/** What triggers an instinct skill. */
export enum SkillTrigger {
  FightBegins = 1,
  RoundBegins,
  /** Before the card's own turn. */
  TurnBegins,
  IsHit,
  HasKilled,
  Dies,
  FriendDies,
  /** Health falls below half; once in a fight. */
  HalfLife,
}

/** Targets of a skill's step. Places 1 to 3 are the front row, 4 to 6 the back row. */
export enum SkillTarget {
  /** The nearest enemy: same column first, front row first. */
  Opposite = 1,
  FrontRow,
  BackRow,
  /** The nearest enemy and the one behind it. */
  Column,
  AllEnemies,
  TwoRandomEnemies,
  ThreeRandomEnemies,
  /** The lowest share of health. */
  WeakestEnemy,
  /** The highest attack. */
  StrongestEnemy,
  /** The highest anger. */
  AngriestEnemy,
  Self,
  AllFriends,
  WeakestFriend,
  /** The highest attack among the card's friends. */
  StrongestFriend,
  /** Friends in the same row. */
  OwnRow,
  /** The friend behind the card. */
  Behind,
  /** The friend who died last. */
  FallenFriend,
  /** The fighter who has triggered the instinct. */
  Culprit,
}

/**
 * What a skill's step does: its first number. The other numbers are listed at each value. Rates are thousandths of
 * the caster's attack.
 */
export enum SkillFunction {
  /** Rate, number of hits. */
  Damage = 1,
  /** Rate. */
  Cure,
  /**
   * Buff, value, rounds, chance in thousandths. The buff decides whether its value is a rate or thousandths of an
   * attribute.
   */
  Buff,
  /** Anger to give; negative values take it. */
  Anger,
  /** Health in thousandths, anger, and the buff whose name is shown. Once in a fight. */
  Revive,
  /** Number of harmful buffs to remove; optionally a buff that replaces them, its value and rounds. */
  Cleanse,
  /** Number of helpful buffs to remove. */
  Dispel,
}

/** The effect of a buff: `buffType` of its row. */
export enum BuffKind {
  /** Changes an attribute by thousandths; harmful buffs lower it. */
  Attribute = 1,
  /** Absorbs damage up to its value. */
  Shield = 2,
  /** Heals before each turn. */
  Regrow = 3,
  /** Gives anger before each turn. */
  Anger = 4,
  /** Before each turn, causes damage with a chance of one half. */
  Coin = 5,
  /** The next deadly hit leaves one point of health. */
  LastBreath = 6,
  /** Causes damage before each turn. The statistics count these three kinds apart. */
  Magnetic = 11,
  Corrosion = 12,
  Poison = 30,
  /** The fighter skips its turns. */
  Dizzy = 16,
  /** The fighter is thrown off the field until the next round. */
  KnockFly = 20,
  /** The fighter can't use its rage skill. */
  Silence = 21,
  /** Only shown: the fighter acts once more. */
  ExtraAttack = 40,
}
