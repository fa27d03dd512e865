import { SystemConfig } from '../../config/legacy/SystemConfig.ts';
import { CabinConfig, CharacterAwakeCostConfig } from '../tables/cards.ts';

/** Cards of a lower rarity lend nothing. */
const RARE_ENOUGH = 3;

export interface Lender {
  id: number;
  rarity: number;
  /** As it has grown itself. */
  level: number;
  awake: number;
}

/** The few strongest cards, from the strongest on. All that borrow stand where the last of them does. */
export function sourcesAmong<T extends Lender>(cards: readonly T[]): T[] {
  return cards
    .filter(({ rarity }) => rarity >= RARE_ENOUGH)
    .sort((a, b) => b.awake - a.awake || b.level - a.level || a.id - b.id)
    .slice(0, CabinConfig.Get(1)?.ResonateSource ?? 0);
}

/** How far a rarity can borrow. */
export const awakeLimit = (rarity: number): number =>
  Object.keys(CharacterAwakeCostConfig.data?.[rarity] ?? {}).length;

/** What one more place costs; nothing when there are no more to buy. */
export function placePrice(bought: number): [item: number, count: number] | undefined {
  const [item = 0, ...prices] = SystemConfig.Get('ResonancePlaceCost') ?? [];
  const price = prices[bought];
  return price === undefined ? undefined : [item, price];
}
