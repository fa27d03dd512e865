/** Ids of items that several files use. */
export const item = {
  diamonds: 999999,
  coins: 999998,
  energy: 999997,
  guildExperience: 999994,
  /** The role's experience. */
  experience: 900001,

  // Currencies of single modes, each spent in that mode's shop
  luckyCoin: 3017001,
  bossCoin: 3017002,
  abyssCoin: 3017003,
  guildCoin: 3017004,
  freeModeCoin: 3017005,
  arenaCoin: 3017006,

  gemTicket: 3015001,
  fineGemTicket: 3015002,
  partnerTicket: 3015003,

  /** Improves the quality of equipment. */
  crystal: 3012001,
  /** Washes gems. */
  washing: 3012002,
  weaponStar: 3012003,
  costumeStar: 3012006,
  partnerFood: 3012011,
  brick: 3012012,
  /** Needed for every tenth level of the wall, and from 25 on for every fifth. */
  wallPlan: 3012013,
  wallStar: 3012014,
  coreStar: 3012016,
  weaponWood: 3013007,

  /** Turn into the material of a random equipment part, or the scroll of a random main skill. */
  anyPartMaterial: 3013000,
  anyScroll: 3013010,

  character: 905010,
  weapon: 4000000,
  wall: 1901000,
  core: 2001000,
  /** The head frame that every player has. */
  frame: 4800000,
} as const;

/** Id of a main stage: 1010 for the first, 1020 for the second. */
export const mainStage = (number: number) => 1000 + 10 * number;

/** Item that strengthens a part of the equipment, 1 to 6. */
export const partMaterial = (part: number) => 3013000 + part;
/** Item that upgrades a main skill: 3013011 for skill 10110, 3013025 for 10250. */
export const scrollOf = (skill: number) => 3013000 + (skill - 10000) / 10;
/** Item that summons and upgrades a partner. */
export const shardOf = (partner: number) => partner + 1;

// Ids of gems, runes and equipment contain their quality, 1 to 7
export const gemOf = (kind: number, part: number, quality: number) =>
  1000000 + quality * 1000 + part * 100 + kind;
export const runeOf = (kind: number, slot: number, quality: number) =>
  1100000 + quality * 1000 + slot * 10 + kind;
export const equipOf = (grade: number, part: number, quality: number) =>
  3700000 + grade * 100 + part * 10 + quality;

// Turn into random goods of this quality when they are received; equipment also fits the role's level
export const anyEquip = (quality: number) => 3014000 + quality;
export const anyGem = (quality: number) => 3014010 + quality;
export const anyRune = (quality: number) => 3014020 + quality;

/** A box that the player opens in the bag: 1 bronze, 2 silver, 3 gold. */
export const supplies = (size: 1 | 2 | 3) => 3014100 + size;

/**
 * Kinds of goods in rewards and costs: the first number in `[3, 3012001, 10]`. What happens to an item depends on its
 * own type in `TableItem`.
 */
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
  /** Turns into something else when it is received. */
  random: 32,
  weaponSkin: 40,
  money: 51,
  free: 999,
} as const;

const of = (type: number) => (id: number, count: number) => [type, id, count] as [number, number, number];

/** An amount of an item, for rewards and costs: `things(item.crystal, 10)`. */
export const things = of(goods.item);
/** Goods that turn into random ones when they are received: `anyOf(anyGem(5), 1)`. */
export const anyOf = of(goods.random);
/** An amount of anything that is only counted, such as coins, energy or experience: `currency(item.bossCoin, 20)`. */
export const currency = of(goods.currency);
export const diamonds = (count: number) => currency(item.diamonds, count);
export const coins = (count: number) => currency(item.coins, count);
export const energy = (count: number) => currency(item.energy, count);
export const experience = (count: number) => currency(item.experience, count);
