import { buffs } from './buffs.ts';
import { cast } from './cast.ts';
import { item } from './ids.ts';

/** Named parameters. Each is a list of values; rates and shares are in thousandths. */
export const parameters: Record<string, number[]> = {
  // Combat power: weight of life, attack, defence, and the rates against players
  CE_Ratios: [2500, 18000, 26000, 500],
  /** Base rates of all fighters: hit, dodge, critical hit, block, critical damage. */
  Base_ExtraProps: [950, 50, 100, 50, 500],
  BattleBaseRage: [2],

  // Growth
  ExpLevelLimit: [60],
  UpCardLvItems: [item.bread, item.pancakes, item.friedEgg, item.honey],
  RarityCanAwake: [2],
  /** Player level from which the map plays the opening story. */
  recyclevideo_lvlimit: [1],
  RarityHaveAwakeSkillNum: [0, 2, 2, 4],
  Talent_rarity: [2, 3, 4],
  OpenAwakeLvLimit: [1],
  AwakeGuideLevel: [3],
  imprintOpenLevel: [30],
  /** Price of further places for cards that borrow levels: the item, then the price of each place. */
  ResonancePlaceCost: [item.diamond, 200, 400, 600],
  RareUpGirlTimes: [3],
  RareUpGirlRequirement: [4],
  RareUpGirlAwakeValuesForEach: [2, 4, 5],
  HeartGirlRareLimit: [4],
  GetNewQGirlNeed: [3, 10],
  // Each card is owned once; a second copy turns into pieces
  GirlCarryMaxLimit: [Object.keys(cast).length],

  // Cores and equipment. `ExclusiveLevelLimit`: pairs of a rarity and the highest level
  GirlWeaponGetRed: [30],
  ExclusiveLevelLimit: [2, 10, 3, 15, 4, 20, 5, 25],
  ExclusiveLevelLimitNomeet: [2, 10, 3, 15, 4, 20, 5, 25],
  EquipLevelLimit: [60],
  RefineOpenLevel: [2],

  /** Items that replace any core in a price, as pairs of a rarity and an item. */
  OmnipotentExclusive: [3, item.spareCore, 4, item.goldenCore],
  RefineLvItems: [item.screw, item.magnet],

  // Gems. `…ExCond`: level of the core that opens each slot; `…Cond`: a condition with two parameters for each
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

  // The player's day. `PhysicalStrength`: stamina restored per hour, and its limit
  TeamPosUnlockLevels: [1, 1, 1, 2, 3, 5],
  PhysicalStrength: [10, 120],
  PhysicalAddEXP: [10],
  /** Free meals, as triples of start hour, duration in hours, and stamina. */
  ReceiveActionForce: [7, 4, 40, 12, 3, 40, 18, 4, 40],

  /** Prices for resetting a stage's daily attempts: first reset, second, and so on. */
  MainChapterResetCostNum: [0, 50, 100, 200],
  MainChapterResetCostType: [item.diamond],
  ExchangeShopOpenLevel: [1],

  /**
   * Guarantees of a player's first draws from the pool of all cards: the draw that gives a purple card at the latest,
   * and the one that gives a golden card.
   */
  FirstDraws: [10, 20],
  // Draws. Stamps buy the best tickets: ids of ticket and stamp, then the number of stamps
  BuyRainbowTicketCostStamps: [0, item.shineTicket, item.stamp],
  '1RainbowTicketCost10Stamps': [0, 0, 10],
  ShineCardUnlockCondition: [30],
  RainbowCardJump: [1, item.shineTicket],
  RareGachaOpenDay: [1],
  RareGachaNum: [4],
  SwitchRaceDraw: [item.diamond, 100],
  CalendarActivityOpenDay2: [0],
  /** Number of draws after which the player chooses a purple card, and a golden one. */
  TwoWeekDraws: [40, 300],

  // Fights
  /** Makes long fights end: the buff that all fighters get, its value, and the first round in which they get it. */
  FightTemper: [buffs.late.id, 400, 6],
  CreamAndBossCanSkip: [2],
  /** Stages after which the home screen shows the reward for the first payment. */
  FirstRechageStage: [305, 505],
  ShowBattleLogo: [4],
  InvincibleEnemy: [],
  BattleChatNextTime: [2],
  BattleChatStopTime: [3],

  // Events
  DayDayRewardTime: [7],
  LimitTimeLotteryDiamond: [20],
  LimitTimeLotteryOneDiamond: [item.diamond, 30],
  BattlePassOpenVip: [1],
  /** Hours in which the auction's red point can appear: start, unused, end. Goods are sold while no boss is there. */
  SpecialAuctionTime: [0, 0, 24],
};
