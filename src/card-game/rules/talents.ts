import { SystemConfig, settingOf } from '../../config/legacy/system-config.ts';
import { CharacterConfig, GiftCostConfig, GiftPassiveConfig } from '../tables/cards.ts';
import { costsOf } from './costs.ts';
import type { Amount } from './goods.ts';

// Talents of cards: `GiftCostConfig` has their prices, `GiftPassiveConfig` their effects
// (`content/card-game/tables/growth.ts`). There is no daily limit. They stay after a rebirth, which doesn't return
// their price.

/** How many talents a card of this rarity has. */
export const talentsOf = (rarity: number): number =>
  SystemConfig.Get('RarityHaveAwakeSkillNum')?.[rarity - 1] ?? 0;

/** The price of a card's next talent, in its own pieces: -1 after the last one, 0 for cards without talents. */
export function GetTalentCost(rarity: number, rarity2: number, level: number): number {
  const last = talentsOf(rarity);
  if (!last) return 0;
  // `CostNum[0]` is the number of coins.
  return level < last ? (GiftCostConfig.Get(rarity, rarity2, level + 1)?.CostNum[1] ?? -1) : -1;
}

/** The price of opening a talent, counted from 1; undefined after the last one. */
export function talentCosts(card: number, talent: number): Amount[] | undefined {
  const { Rarity = 0, Rarity2 = 0 } = CharacterConfig.Get(card) ?? {};
  const row = GiftCostConfig.Get(Rarity, Rarity2, talent);
  return row ? costsOf(card, row.CostItem, row.CostNum) : undefined;
}

/**
 * The awakening level from which a card can open talents: `OpenAwakeLvLimit` in
 * `content/card-game/tables/parameters.ts`.
 */
export const firstTalentAwakening = (): number => settingOf('OpenAwakeLvLimit');

/** Whether a card at this awakening level can learn talents. Levels that resonance lends count, too. */
export const canLearnTalents = (awake: number): boolean => awake >= firstTalentAwakening();

/** The rows of a card's talents, in the order in which they open. */
export const talentRows = (card: number): InstanceType<typeof GiftPassiveConfig>[] =>
  Object.values(GiftPassiveConfig.data?.[card] ?? {}).flatMap((levels) => levels[1] ?? []);
