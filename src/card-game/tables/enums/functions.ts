/** What opens bit by bit in the card game; rows of `FunctionOpenConfig`. */
export enum FunctionType {
  // Of cards and what they wear.
  CardLevelUp = 20001,
  CardAwake,
  RareUp,
  Talent,
  Honor,
  DNAImprint,
  Forum,
  Skin,
  ExclusiveCore,
  Equipment,
  ResArms,
  ExclusiveRareUp,
  GirlFlow,
  Clone,
  Gem,
  RedExclusive,
  OneKey_Strengthen,
  GemCompose,
  GemLevelUp,
  EquipmentStrength,

  // Draws.
  Gacha = 20101,
  DrawCore,

  // The map.
  StageHard = 20201,
  RandomBoss,
  TimeTop,
  EliteCopy,
  StageSweep,

  // Modes, the camp and the sanctuary.
  Abysm = 20301,
  Camp,
  CampBoss,
  CampAnswer,
  ZombieRunaway,
  RaceBattle,
  Training,
  Expedition,
  Intrusion,
  Recovery,
  Command,
  WorkShop,
  Tower,
  Patrol,
  Factory,
  TeamArena,

  // Channels of the chat.
  ChatAll = 20401,
  ChatWorld,
  ChatCamp,
  ChatPrivate,

  // Events.
  RedEquipAct = 20501,
  CloneAct,
  PetAct,
  Achievement,
  Lottery,
}
