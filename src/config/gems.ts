import type { Gain } from './attributes.ts';
import { groupBy } from './table-index.ts';
import type { Rows } from './tables/index.ts';

// Rules of the gem and rune tables, which clients and servers share.

/** Gem slots in each part of the equipment. */
export const GEM_SLOTS = 5;

/** The number of equal gems that merge into one of the next quality. Runes of one slot merge in the same way. */
export const MERGE_COUNT = 5;

interface Pile {
  num: number;
  cfg: { quality: number };
}

/**
 * Copies of the piles with the number of gems that can be merged: multiples of `MERGE_COUNT` for each place and
 * quality, the best quality first.
 */
export function mergeable<T extends Pile>(piles: T[], placeOf: (pile: T) => number): T[] {
  const there = piles.filter(({ num }) => num > 0);
  const places = Object.values(groupBy(there, placeOf));
  const alike = places.flatMap((place) => Object.values(groupBy(place, ({ cfg }) => cfg.quality)));
  return alike.flatMap(withoutRemainder).sort((a, b) => b.cfg.quality - a.cfg.quality);
}

/** Leaves the remainder in the smallest piles. */
function withoutRemainder<T extends Pile>(piles: T[]): T[] {
  const total = piles.reduce((sum, { num }) => sum + num, 0);
  if (total < MERGE_COUNT) return [];
  let rest = total % MERGE_COUNT;
  const ascending = piles.toSorted((a, b) => b.num - a.num).reverse();
  return ascending.flatMap((pile) => {
    const kept = Math.min(pile.num, rest);
    rest -= kept;
    return pile.num > kept ? [{ ...pile, num: pile.num - kept }] : [];
  });
}

/** Whether gems with these gains have the same type, whatever their quality. */
export function haveSameType(
  one: readonly Gain[],
  other: readonly Gain[],
  cards: Rows<'skillSelectTable'>,
): boolean {
  /** Each quality has its own cards, so this compares which columns of which skills they change. */
  const what = ([kind, id]: Gain) =>
    (kind === 1 && cards[id]?.toSkill.map((effect) => effect.split('_', 2).join('_')).join()) ||
    `${kind}_${id}`;
  return one.length === other.length && one.every((gain, i) => what(gain) === what(other[i]!));
}

export type WashPrice = [quality: number, type: number, item: number, count: number];

/** Null if gems of this quality can't be washed. */
export function washPriceOf(quality: number, prices: string): WashPrice | null {
  const all = prices.split(';').map((price) => price.split('_').map(Number) as WashPrice);
  return all.find(([washed]) => washed === quality) ?? null;
}
