/** What is fought for, where it matters to the replay. The live game's own end at 11. */
export enum BattleType {
  campBoss = 101,
  PVE,
  EliteCopy,
  PVP,
  Abysm,
  Training,
  Invade,
}

/** The four lists of a battle report. */
export enum BattleMemberType {
  ATTACK = 1,
  DEFENSE = 2,
  ATTACK_PET = 3,
  DEFENSE_PET = 4,
}

export enum SkillType {
  /** Each turn. */
  Normal = 1,
  /** With full anger, instead of the normal one. */
  Rage = 2,
  /** Instead of the rage skill, when the other card of the pair stands in the line-up. */
  Combined = 3,
  /** By itself, when its trigger happens. */
  Instinct = 4,
}

/** How a skill looks when it is replayed. */
export enum SkillDrama {
  /** Up to the enemy, and back. */
  Melee = 1,
  /** From one's own place. */
  Shot,
  /** Something that comes down on several at once. */
  Area,
  /** For friends. */
  Cure,
}

/** What sets off an instinct. */
export enum SkillTrigger {
  FightBegins = 1,
  RoundBegins,
  /** Before its own turn. */
  TurnBegins,
  IsHit,
  HasKilled,
  Dies,
  FriendDies,
  /** Life falls below half, once a fight. */
  HalfLife,
}

/** Whom a step of a skill reaches. The first row stands in places 1 to 3, the second in 4 to 6. */
export enum SkillTarget {
  /** The nearest: the same column, first row first. */
  Opposite = 1,
  FrontRow,
  BackRow,
  /** The nearest and who stands behind. */
  Column,
  AllEnemies,
  TwoRandomEnemies,
  ThreeRandomEnemies,
  /** The least life left, as a share. */
  WeakestEnemy,
  /** The most attack. */
  StrongestEnemy,
  /** The most anger. */
  AngriestEnemy,
  Self,
  AllFriends,
  WeakestFriend,
  /** The most attack among the others. */
  StrongestFriend,
  /** Those who stand in the same row. */
  OwnRow,
  /** Who stands behind. */
  Behind,
  /** The one who has fallen last. */
  FallenFriend,
  /** Who has set off the instinct. */
  Culprit,
}

/**
 * What a step of a skill does, as its first number; the others are its measure. Rates are thousandths of the caster's
 * attack.
 */
export enum SkillFunction {
  /** Rate, blows. */
  Damage = 1,
  /** Rate. */
  Cure,
  /** Buff, value, rounds, chance in thousandths. The value is a rate or thousandths of an attribute, as the buff tells. */
  Buff,
  /** Anger given, or taken below 0. */
  Anger,
  /** Life in thousandths, anger, and the buff whose name is called out. Once a fight. */
  Revive,
  /** How many bad buffs it takes off; and, if one comes in their place, that buff, its value and rounds. */
  Cleanse,
  /** How many good buffs it takes off. */
  Dispel,
}

/** What a buff does while it lasts; `buffType` of its row. */
export enum BuffKind {
  /** Adds thousandths to the attribute of its row, or takes them where it harms. */
  Attribute = 1,
  /** Takes up so much damage. */
  Shield = 2,
  /** Cures before each turn. */
  Regrow = 3,
  /** Gives anger before each turn. */
  Anger = 4,
  /** Heads or tails before each turn: damage, or nothing. */
  Coin = 5,
  /** The next blow that would kill leaves one point of life. */
  LastBreath = 6,
  /** Hurts before each turn. The statistics count the three apart. */
  Magnetic = 11,
  Corrosion = 12,
  Poison = 30,
  /** Can't act. */
  Dizzy = 16,
  /** Thrown off the field, and back with the next round. */
  KnockFly = 20,
  /** Can't use its rage skill. */
  Silence = 21,
  /** Only shown: acts once more. */
  ExtraAttack = 40,
}
