/**
 * A card's growth and what it wears: the input from which `sheet.ts` computes attributes, passives and power. Client
 * and server both make it from their own records.
 */
export interface GrownCard {
  /** Row of the character table. */
  id: number;
  level: number;
  /** Awakening level. */
  awake: number;
  /** Number of open talents; they open in their order. */
  talent: number;
  /** Times that its rarity was raised. */
  rareUp?: number;
  /** Its honour level, and the certificates that it has for the next one; 0 for a missing one. */
  honor?: { level: number; items: readonly number[] };
  /** Rows of its active bonds. */
  fetters?: readonly number[];
  /** Levels of the heart's entries. */
  hearts?: readonly { key: number; value: number }[];
  equipment?: readonly WornEquipment[];
  exclusive?: WornExclusive;
  /** By slots; undefined for an empty one. */
  gems?: readonly (WornGem | undefined)[];
  /** Row of the feature gem. */
  featureGem?: number;
  arms?: readonly WornArms[];
  /** Rows of its imprints. */
  imprints?: readonly number[];
}

export interface WornEquipment {
  /** Row of the equipment table. */
  id: number;
  level: number;
  refineLevel?: number;
  /** Number of refining talents that it has learned. */
  refineAwake?: number;
}

export interface WornExclusive {
  /** Row of the exclusive table. */
  id: number;
  level: number;
}

export interface WornGem {
  /** Row of the gem table. */
  id: number;
  level: number;
  /** Its random entries: `key` is the place, from 1, and `value` the row of the entry. */
  entries: readonly { key: number; value: number }[];
}

export interface WornArms {
  id: number;
  slots: readonly { id: number; items: readonly number[] }[];
}

/** What a card's surroundings add to its attributes: the player's level, its line-up, the clones. */
export interface AroundCard {
  /** The player's level in this game. */
  playerLevel: number;
  /** The number of cards of a race in the line-up. Leave it out for a card outside the line-up. */
  sameRace?(race: number): number;
  /** Attributes that every card of the team gets, such as those of clones. */
  lent?: readonly Attributes[];
  /** Checks a composite condition for the player. Some talents of a feature gem need one. */
  holds?(kinds: readonly number[], first: readonly number[], second: readonly number[]): boolean;
}

/** Values by attribute ids, 1 to 29, and 99 for anger. Percentages and rates are fractions: 0.1 is ten per cent. */
export type Attributes = Record<number, number>;

export interface Passive {
  type: number;
  /** `PassiveTarget`: the card itself, its line-up, or the enemies. */
  target: number;
  params: readonly number[];
  /** Combat power that the card with this passive gains. */
  extraCE: number;
  /** Race of the card with this passive, if the effect grows with the number of such cards. */
  race?: number;
}

/** A card's computed attributes, passives and power. */
export interface CardSheet {
  /** The attributes from each source. */
  sources: Record<AttributeSource, Attributes>;
  passives: Record<PassiveSource, Passive[]>;
  /** The sum of all sources. */
  attributes: Attributes;
  /** Passives that give the card a buff in a fight. */
  buffs: Passive[];
  /** Anger at the start of a fight. */
  rage: number;
  /** The parts of `ce` that come from gems and from passives. */
  gemCE: number;
  extraCE: number;
  /** Combat power. */
  ce: number;
}

export type AttributeSource =
  'level' | 'awake' | 'equipment' | 'exclusive' | 'fetters' | 'hearts' | 'gems' | 'passives';
export type PassiveSource = 'awake' | 'imprints' | 'hearts' | 'arms' | 'equipment' | 'exclusive';
