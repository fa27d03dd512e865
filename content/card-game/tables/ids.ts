import type { SkillType } from '../../../src/card-game/tables/enums/fights.ts';

// What belongs to a card is found by its number: 91003 has the pieces 92003, the core 65003, the skin 95003 and the
// skills 9100301 to 9100304. Code knows the core and the first skins by these numbers.

export const chipOf = (card: number): number => card + 1000;
export const coreOf = (card: number): number => card - 26000;
export const corePieceOf = (card: number): number => coreOf(card) + 1000;
export const skinOf = (card: number): number => card + 4000;
export const cloneOf = (card: number): number => card - 16000;

/** One that two cards do together ends in 3 for all who look at its number. */
export const skillOf = (card: number, type: SkillType): number => card * 100 + type;

/** Frames around a player's face, the plainest first. */
export const frame = { bagel: 98001, sunflower: 98002, champion: 98003 } as const;

/** Items by what they are for. */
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

  /** Draws: of all cards, of the best, of one people, of cores. */
  drawTicket: 21,
  shineTicket: 22,
  raceTicket: 23,
  coreTicket: 24,
  shineCoreTicket: 25,
  /** What each draw brings besides. */
  stamp: 26,

  arenaCoin: 51,
  campCoin: 52,
  abyssCoin: 53,
  friendCoin: 54,
  /** Of the stages that are open for a week. */
  cookie: 66,
  /** Of the season: each won stage brings one. */
  clover: 67,

  /** Any card's pieces, any other card of its kind, any core's pieces: markers in costs. */
  sameCard: 96,
  sameKind: 97,
  sameCore: 98,

  bread: 101,
  pancakes: 102,
  friedEgg: 103,
  honey: 104,

  /** Awakening, early and late. */
  toothbrush: 111,
  alarmClock: 112,
  sunbeam: 113,
  thankYouCard: 121,
  screw: 122,
  magnet: 123,

  // Gifts
  tulip: 131,
  teddyBear: 132,
  lollipop: 133,

  staminaDrink: 141,
  coinBag: 142,
  breakfastBox: 143,
  goldenPieces: 144,
  spareCore: 145,
  goldenCore: 146,

  /** Stands for the pieces of any shared gear. */
  anyArmsPiece: 71300,
  /** Makes gems grow. */
  frosting: 72201,
} as const;

/** [item, count] pairs as a reward or a price. */
export type Goods = readonly (readonly [item: number, count: number])[];

/** Columns of what is paid or given, in the tables that keep items and counts apart. */
export const split = (goods: Goods): { items: number[]; counts: number[] } => ({
  items: goods.map(([id]) => id),
  counts: goods.map(([, count]) => count),
});
