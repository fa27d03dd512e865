/**
 * All that a card's attributes, passives and power are reckoned from: how far it has grown, and what it wears, each
 * worn thing as a record of its own. The player's records and the server make one out of what they keep.
 */
export interface GrownCard {
  /** Row of the character table. */
  id: number;
  level: number;
  /** Awakening level. */
  awake: number;
  /** How many of its talents are opened, from the first on. */
  talent: number;
  /** How often its rarity was raised. */
  rareUp?: number;
  /** Activated fetters. */
  fetters?: readonly number[];
  /** Levels of its heart entries. */
  hearts?: readonly { key: number; value: number }[];
  equipment?: readonly WornEquipment[];
  exclusive?: WornExclusive;
  /** By slot; an empty slot holds nothing. */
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
  /** Refining steps that have given their passive. */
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
  /** Its drawn entries: `key` is the place, from 1, and `value` the row of the entry. */
  entries: readonly { key: number; value: number }[];
}

export interface WornArms {
  id: number;
  slots: readonly { id: number; items: readonly number[] }[];
}

/** What the player and the line-up around a card add to it. */
export interface AroundCard {
  /** The player's level in this game. */
  playerLevel: number;
  /** How many cards of a race stand in the line-up. Without it the card is in none. */
  sameRace?(race: number): number;
  /** What the team lends to each of its cards. */
  lent?: readonly Attributes[];
  /** Whether a composite condition holds for the player: some talents of a feature gem ask for one. */
  holds?(kinds: readonly number[], first: readonly number[], second: readonly number[]): boolean;
}

/** Numbers by attribute id, 1 to 29, and 99 for rage. Percentages and rates are fractions: 0.1 is ten per cent. */
export type Attributes = Record<number, number>;

export interface Passive {
  type: number;
  /** Whom it acts on: the card, its line-up, or the enemies. */
  target: number;
  params: readonly number[];
  /** Power that it adds to the card that has it. */
  extraCE: number;
  /** Of the card that it comes from, for what grows with the cards of one race. */
  race?: number;
}

/** A card reckoned through. */
export interface CardSheet {
  /** What each source gives by itself. */
  sources: Record<AttributeSource, Attributes>;
  passives: Record<PassiveSource, Passive[]>;
  /** The sum, passives and gems included. */
  attributes: Attributes;
  /** What of the passives acts on this card in a battle: buffs that it brings. */
  buffs: Passive[];
  /** The rage it begins a battle with. */
  rage: number;
  /** Power given by gems, and by passives. */
  gemCE: number;
  extraCE: number;
  /** Its whole combat power. */
  ce: number;
}

export type AttributeSource =
  'level' | 'awake' | 'equipment' | 'exclusive' | 'fetters' | 'hearts' | 'gems' | 'passives';
export type PassiveSource = 'awake' | 'imprints' | 'hearts' | 'arms' | 'equipment' | 'exclusive';
