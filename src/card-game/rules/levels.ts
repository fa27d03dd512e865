import { settingOf } from '../../config/legacy/SystemConfig.ts';
import { CharacterAwakeCostConfig, CharactorLevelCostConfig } from '../tables/cards.ts';

/** The highest level of a card before its next awakening. */
export function levelCap(rarity: number, awake: number): number {
  const highest = settingOf('ExpLevelLimit');
  return Math.min(highest, CharacterAwakeCostConfig.Get(rarity, awake)?.MaxLevel ?? highest);
}

/** Experience that a card needs for its next level. */
export const experienceFor = (rarity: number, level: number): number =>
  CharactorLevelCostConfig.Get(rarity, level)?.NeedExp ?? Number.POSITIVE_INFINITY;
