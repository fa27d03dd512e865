import { SystemConfig } from '../../config/legacy/system-config.ts';
import { CabinConfig, CharacterAwakeCostConfig } from '../tables/cards.ts';

// Cards that borrow levels, for free. Number of lenders and places, and what opens them: `CabinConfig` in
// `content/card-game/tables/teams.ts`; the price of further places, which stay for ever: `ResonancePlaceCost` in
// `parameters.ts`. A card that leaves its place has its own level again at once, and there is no waiting time for the
// next one. A card that borrows can't be fed, awakened or reborn.

/** Cards need this rarity to lend their level. */
const LEAST_RARITY = 3;

export interface Lender {
  id: number;
  rarity: number;
  /** The card's own level, without borrowed ones. */
  level: number;
  awake: number;
}

/**
 * The strongest cards, which lend their levels, from the strongest down. All borrowing cards get the levels of the
 * last one.
 */
export function strongestCards<T extends Lender>(cards: readonly T[]): T[] {
  return cards
    .filter(({ rarity }) => rarity >= LEAST_RARITY)
    .sort((a, b) => b.awake - a.awake || b.level - a.level || a.id - b.id)
    .slice(0, CabinConfig.Get(1)?.ResonateSource ?? 0);
}

/**
 * The guests that stay, by places; 0 stands for an empty one. A guest that has become one of the strongest cards leaves
 * his place for good, for example when another of them is reborn.
 */
export const guestsOf = (places: readonly number[], strongest: readonly { id: number }[]): number[] =>
  places.map((guest) => (strongest.some(({ id }) => id === guest) ? 0 : guest));

type Growth = Pick<Lender, 'level' | 'awake'>;

/** A guest's levels: the lent ones, as far as they exceed his own. His rarity limits the awakening level. */
export const borrowedGrowth = (own: Growth & { rarity: number }, lent: Growth): Growth => ({
  level: Math.max(own.level, lent.level),
  awake: Math.max(own.awake, Math.min(lent.awake, awakeLimit(own.rarity))),
});

/** The highest awakening level that a card of this rarity can borrow. */
const awakeLimit = (rarity: number): number =>
  Object.keys(CharacterAwakeCostConfig.data?.[rarity] ?? {}).length;

/** The price of the next place; undefined when all are bought. */
export function placePrice(bought: number): [item: number, count: number] | undefined {
  const [item = 0, ...prices] = SystemConfig.Get('ResonancePlaceCost') ?? [];
  const price = prices[bought];
  return price === undefined ? undefined : [item, price];
}
