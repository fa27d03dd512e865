/** Items that several files name. */
export const item = {
  diamonds: 999999,
  coins: 999998,
  energy: 999997,
  guildExperience: 999994,
  /** Of the role. */
  experience: 900001,

  // Paid out by one way to play and spent in its shop
  luckyCoin: 3017001,
  bossCoin: 3017002,
  abyssCoin: 3017003,
  guildCoin: 3017004,
  freeModeCoin: 3017005,
  arenaCoin: 3017006,

  gemTicket: 3015001,
  fineGemTicket: 3015002,
  partnerTicket: 3015003,

  /** Raises the quality of equipment. */
  crystal: 3012001,
  /** Washes gems. */
  washing: 3012002,
  weaponStar: 3012003,
  costumeStar: 3012006,
  partnerFood: 3012011,
  brick: 3012012,
  /** For every tenth or fifth level of the wall. */
  wallPlan: 3012013,
  wallStar: 3012014,
  coreStar: 3012016,
  weaponWood: 3013007,

  /** Each becomes a material of a random part of the equipment, and of a random main skill. */
  anyPartMaterial: 3013000,
  anyScroll: 3013010,

  character: 905010,
  weapon: 4000000,
  wall: 1901000,
  core: 2001000,
  /** The head frame that everybody has. */
  frame: 4800000,
} as const;

/** Main stages count from 1 and have ids in tens. */
export const mainStage = (number: number) => 1000 + 10 * number;

/** What strengthens a part of the equipment, 1 to 6. */
export const partMaterial = (part: number) => 3013000 + part;
/** What raises a main skill: 10110 takes 3013011, 10250 takes 3013025. */
export const scrollOf = (skill: number) => 3013000 + (skill - 10000) / 10;
/** A partner's shard. */
export const shardOf = (partner: number) => partner + 1;

// Grown goods have a quality from 1 to 7 in their ids
export const gemOf = (kind: number, part: number, quality: number) =>
  1000000 + quality * 1000 + part * 100 + kind;
export const runeOf = (kind: number, slot: number, quality: number) =>
  1100000 + quality * 1000 + slot * 10 + kind;
export const equipOf = (grade: number, part: number, quality: number) =>
  3700000 + grade * 100 + part * 10 + quality;

// Become something random when they are received; equipment of the grade that the role's level allows
export const anyEquip = (quality: number) => 3014000 + quality;
export const anyGem = (quality: number) => 3014010 + quality;
export const anyRune = (quality: number) => 3014020 + quality;

/** A box that the player opens: 1 bronze, 2 silver, 3 gold. */
export const supplies = (size: 1 | 2 | 3) => 3014100 + size;

/** Kinds of goods in rewards and costs. An item's own type says what becomes of it, whatever kind it came with. */
export const goods = {
  item: 3,
  gem: 10,
  rune: 11,
  currency: 15,
  wallSkin: 19,
  coreSkin: 21,
  pet: 24,
  costume: 25,
  guildExperience: 27,
  /** Becomes something else when it is received. */
  random: 32,
  weaponSkin: 40,
  money: 51,
  free: 999,
} as const;

const of = (type: number) => (id: number, count: number) => [type, id, count] as [number, number, number];

export const things = of(goods.item);
export const anyOf = of(goods.random);
/** Coins of all sorts, and whatever else is only counted. */
export const currency = of(goods.currency);
export const diamonds = (count: number) => currency(item.diamonds, count);
export const coins = (count: number) => currency(item.coins, count);
export const energy = (count: number) => currency(item.energy, count);
export const experience = (count: number) => currency(item.experience, count);
