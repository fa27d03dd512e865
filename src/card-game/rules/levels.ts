import { settingOf } from '../../config/legacy/system-config.ts';
import {
  CharacterAwakeCostConfig,
  CharacterConfig,
  CharactorLevelCostConfig,
  RareUpConfig,
} from '../tables/cards.ts';
import { RareUpType } from '../tables/enums/cards.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { costsOf } from './costs.ts';
import type { Amount } from './goods.ts';

// How a card grows: food gives it experience and levels, and at the highest level it needs an awakening to grow on.
// Experience, prices and levels are in `content/card-game/tables/growth.ts`, the highest level of all (`ExpLevelLimit`)
// in `parameters.ts`. There is no daily limit. What a grown card returns: `rebirth.ts`. Feeding and awakening always
// succeed.

/** The highest level of a card before its next awakening. */
export function levelCap(rarity: number, awake: number): number {
  const highest = settingOf('ExpLevelLimit');
  return Math.min(highest, CharacterAwakeCostConfig.Get(rarity, awake)?.MaxLevel ?? highest);
}

/** Experience that a card needs for its next level. */
export const experienceFor = (rarity: number, level: number): number =>
  CharactorLevelCostConfig.Get(rarity, level)?.NeedExp ?? Number.POSITIVE_INFINITY;

export interface Awakening {
  /** The levels that the card and the player need. */
  cardLevel: number;
  playerLevel: number;
  /** `Same_RaceAndRareGirl` stands for pieces of other cards, which the player chooses. */
  costs: Amount[];
}

/**
 * The price of raising a card's rarity once more. Undefined for cards that can't: only golden ones with all stars can,
 * three times.
 */
export function rareUpCosts(card: number, awake: number, times: number): Amount[] | undefined {
  const { RareupSwitch = 0 } = CharacterConfig.Get(card) ?? {};
  const row = times < settingOf('RareUpGirlTimes') && RareUpConfig.Get(RareUpType.Card, times);
  if (!row || !RareupSwitch || awake < row.AwakeLevel) return undefined;
  return costsOf(card, [...row.CostItem, ItemIDEnum.Coin], [...row.Costcnt, row.GoldCoin]);
}

/** What a card needs for its next awakening; undefined after the last one. */
export function nextAwakening(card: number, awake: number): Awakening | undefined {
  const { Rarity = 0 } = CharacterConfig.Get(card) ?? {};
  const row = CharacterAwakeCostConfig.Get(Rarity, awake);
  if (!row?.NeedLevel) return undefined;
  return {
    cardLevel: levelCap(Rarity, awake),
    playerLevel: row.NeedUserLevel,
    costs: costsOf(card, row.CostItems, row.CostItemCnts),
  };
}
