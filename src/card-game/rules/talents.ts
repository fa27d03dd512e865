import { SystemConfig } from '../../config/legacy/SystemConfig.ts';
import { GiftCostConfig, GiftPassiveConfig } from '../tables/cards.ts';

/** How many talents a card of this rarity has. */
export const talentsOf = (rarity: number): number =>
  SystemConfig.Get('RarityHaveAwakeSkillNum')?.[rarity - 1] ?? 0;

/** How many of the card's own pieces the talent after `level` costs: -1 after the last, 0 for cards without any. */
export function GetTalentCost(rarity: number, rarity2: number, level: number): number {
  const last = talentsOf(rarity);
  if (!last) return 0;
  // Coins stand first.
  return level < last ? (GiftCostConfig.Get(rarity, rarity2, level + 1)?.CostNum[1] ?? -1) : -1;
}

/** What they are, from the first on. */
export const talentRows = (card: number): InstanceType<typeof GiftPassiveConfig>[] =>
  Object.values(GiftPassiveConfig.data?.[card] ?? {}).flatMap((levels) => levels[1] ?? []);
