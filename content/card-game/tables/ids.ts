import type { SkillType } from '../../../src/card-game/tables/enums/fights.ts';

// A card's id determines the ids of all that belongs to it. Card 91003 has the pieces 92003, the core 65003, the skin
// 95003, the clone 75003 and the skills 9100301 to 9100304. The client relies on the ids of cores and skins.

export const chipOf = (card: number): number => card + 1000;
export const coreOf = (card: number): number => card - 26000;
export const corePieceOf = (card: number): number => coreOf(card) + 1000;
export const skinOf = (card: number): number => card + 4000;
export const cloneOf = (card: number): number => card - 16000;

/** The id of a card's or an enemy's skill: `skillOf(91003, SkillType.Rage)` is 9100302. */
export const skillOf = (card: number, type: SkillType): number => card * 100 + type;

/** Frames for a player's portrait, the plainest first. */
export const frame = { bagel: 98001, sunflower: 98002, champion: 98003 } as const;

/** Ids of the items. `items.ts` has their names and pictures. */
export const item = {
  coin: 1,
  diamond: 2,
  stamina: 3,
  experience: 4,
  payTicket: 5,
  lotteryTicket: 6,
  cloneTicket: 7,
  redEquipTicket: 8,
  petTicket: 9,
  battleCard: 10,
  oil: 11,
  spirit: 12,
  factoryTicket: 14,

  /** Tickets for draws: from all cards, from the best, from one race, and for cores. */
  drawTicket: 21,
  shineTicket: 22,
  raceTicket: 23,
  coreTicket: 24,
  shineCoreTicket: 25,
  /** Comes with each draw, and buys better tickets. */
  stamp: 26,

  arenaCoin: 51,
  campCoin: 52,
  abyssCoin: 53,
  friendCoin: 54,
  /** Pays at the weekly snack stall. */
  cookie: 66,
  /** Pays during the season. Each won stage gives one. */
  clover: 67,

  /**
   * Placeholders in prices: pieces of the card itself, of any card of its race and rarity, and a core of the same
   * kind.
   */
  sameCard: 96,
  sameKind: 97,
  sameCore: 98,

  bread: 101,
  pancakes: 102,
  friedEgg: 103,
  honey: 104,

  /** For awakening cards: the first for early stars, the last for late ones */
  toothbrush: 111,
  alarmClock: 112,
  sunbeam: 113,
  thankYouCard: 121,
  screw: 122,
  magnet: 123,

  // Gifts for cards
  tulip: 131,
  teddyBear: 132,
  lollipop: 133,

  staminaDrink: 141,
  coinBag: 142,
  breakfastBox: 143,
  goldenPieces: 144,
  spareCore: 145,
  goldenCore: 146,

  /** Replaces the pieces of any arms. */
  anyArmsPiece: 71300,
  /** Gives experience to gems. */
  frosting: 72201,
} as const;

/** A reward or a price: `[[item.coin, 500], [item.bread, 2]]`. */
export type Goods = readonly (readonly [item: number, count: number])[];

/** Splits goods for tables that keep items and counts in two columns. */
export const splitGoods = (goods: Goods): { items: number[]; counts: number[] } => ({
  items: goods.map(([id]) => id),
  counts: goods.map(([, count]) => count),
});
