import { settingOf } from '../../config/legacy/SystemConfig.ts';
import { CharacterAwakeCostConfig, CharactorLevelCostConfig } from '../tables/cards.ts';

/** Up to which level a card can grow before it has to awaken again. */
export function levelCap(rarity: number, awake: number): number {
  const highest = settingOf('ExpLevelLimit');
  return Math.min(highest, CharacterAwakeCostConfig.Get(rarity, awake)?.MaxLevel ?? highest);
}

/** Experience from a level to the next. */
export const experienceFor = (rarity: number, level: number): number =>
  CharactorLevelCostConfig.Get(rarity, level)?.NeedExp ?? Number.POSITIVE_INFINITY;
