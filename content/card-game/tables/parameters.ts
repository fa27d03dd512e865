import { buffs } from './buffs.ts';
import { cast } from './cast.ts';
import { item } from './ids.ts';

/** Named parameters: each a list of values. Rates and shares are thousandths. */
export const parameters: Record<string, number[]> = {
  // Power: what life, attack, defence and the rates against players weigh
  CE_Ratios: [2500, 18000, 26000, 500],
  /** What everybody has of hit, avoid, critical, block and critical damage. */
  Base_ExtraProps: [950, 50, 100, 50, 500],
  BattleBaseRage: [2],

  // Growth
  ExpLevelLimit: [60],
  UpCardLvItems: [item.bread, item.pancakes, item.friedEgg, item.honey],
  RarityCanAwake: [2],
  /** From this level on the map tells how it all began. */
  recyclevideo_lvlimit: [1],
  RarityHaveAwakeSkillNum: [0, 2, 2, 4],
  Talent_rarity: [2, 3, 4],
  OpenAwakeLvLimit: [1],
  AwakeGuideLevel: [3],
  imprintOpenLevel: [30],
  /** Of one more card that may borrow: the item, then its price each time. */
  ResonancePlaceCost: [item.diamond, 200, 400, 600],
  RareUpGirlTimes: [3],
  RareUpGirlRequirement: [4],
  RareUpGirlAwakeValuesForEach: [2, 4, 5],
  HeartGirlRareLimit: [4],
  GetNewQGirlNeed: [3, 10],
  // Each card is owned once: another copy turns into pieces
  GirlCarryMaxLimit: [Object.keys(cast).length],

  // Cores and equipment: pairs of a rarity and a highest level
  GirlWeaponGetRed: [30],
  ExclusiveLevelLimit: [2, 10, 3, 15, 4, 20, 5, 25],
  ExclusiveLevelLimitNomeet: [2, 10, 3, 15, 4, 20, 5, 25],
  EquipLevelLimit: [60],
  RefineOpenLevel: [2],

  /** What stands for any core: pairs of a rarity and an item. */
  OmnipotentExclusive: [3, item.spareCore, 4, item.goldenCore],
  RefineLvItems: [item.screw, item.magnet],

  // Gems: the core's level that opens each slot, and a condition for each
  GemBaseOpenExCond: [3, 6, 9, 12],
  GemBaseOpenCond: [1, 2, 0, 1, 4, 0, 1, 6, 0, 1, 8, 0],
  GemSpecialOpenExCond: [15],
  GemSpecialOpenCond: [1, 10, 0],
  ExGemBrightenCond: [1, 2, 3],
  GemScreenBasic: [1, 2, 4],
  GemScreenSenior: [11, 12, 14, 8, 6, 7],
  GemLevelUpperDecay: [800],
  GemPlanNum: [5],
  GemExpItem: [item.frosting],
  GemLevelResolveDecay: [800],

  // The player's day. Stamina: points back an hour, and the most
  TeamPosUnlockLevels: [1, 1, 1, 2, 3, 5],
  PhysicalStrength: [10, 120],
  PhysicalAddEXP: [10],
  /** Start hour, hours, stamina. */
  ReceiveActionForce: [7, 4, 40, 12, 3, 40, 18, 4, 40],

  /** Price of each further reset of a stage's attempts. */
  MainChapterResetCostNum: [0, 50, 100, 200],
  MainChapterResetCostType: [item.diamond],
  ExchangeShopOpenLevel: [1],

  /** Of the pool of all cards: by which draw a purple card has come, and by which a golden one. */
  FirstDraws: [10, 20],
  // Draws. Stamps turn into the best tickets: ticket and stamp, and how many of them
  BuyRainbowTicketCostStamps: [0, item.shineTicket, item.stamp],
  '1RainbowTicketCost10Stamps': [0, 0, 10],
  ShineCardUnlockCondition: [30],
  RainbowCardJump: [1, item.shineTicket],
  RareGachaOpenDay: [1],
  RareGachaNum: [4],
  SwitchRaceDraw: [item.diamond, 100],
  CalendarActivityOpenDay2: [0],
  /** After so many draws the player chooses a purple card, after so many a golden one. */
  TwoWeekDraws: [40, 300],

  // Fights
  /** Everybody loses patience: which buff, how much after each round, and from which one on. */
  FightTemper: [buffs.late.id, 400, 6],
  CreamAndBossCanSkip: [2],
  ShowBattleLogo: [4],
  InvincibleEnemy: [],
  BattleChatNextTime: [2],
  BattleChatStopTime: [3],

  // Events. Those of the tables run for as long as the calendar hasn't taken over
  DayDayRewardTime: [7],
  LimitTimeLotteryDiamond: [20],
  LimitTimeLotteryOneDiamond: [item.diamond, 30],
  BattlePassOpenVip: [1],
  /** From which hour to which; the second value has no use. */
  SpecialAuctionTime: [12, 0, 21],
};
