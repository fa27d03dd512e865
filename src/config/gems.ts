import type { Gain } from './attributes.ts';
import { groupBy } from './table-index.ts';
import type { Rows } from './tables/index.ts';

// Rules of the gem and rune tables, which clients and servers share.

/** So many gems of one part and quality become one of the next quality, as do runes of one slot. */
export const MERGED = 5;

interface Pile {
  num: number;
  cfg: { quality: number };
}

/** Copies of the piles with what can be merged of each: whole fives of a place and quality, the best first. */
export function mergeable<T extends Pile>(piles: T[], placeOf: (pile: T) => number): T[] {
  const there = piles.filter(({ num }) => num > 0);
  const places = Object.values(groupBy(there, placeOf));
  const alike = places.flatMap((place) => Object.values(groupBy(place, ({ cfg }) => cfg.quality)));
  return alike.flatMap(wholeFives).sort((a, b) => b.cfg.quality - a.cfg.quality);
}

/** The smallest piles first. What is left over stays with them. */
function wholeFives<T extends Pile>(piles: T[]): T[] {
  const total = piles.reduce((sum, { num }) => sum + num, 0);
  if (total < MERGED) return [];
  let rest = total % MERGED;
  const ascending = piles.toSorted((a, b) => b.num - a.num).reverse();
  return ascending.flatMap((pile) => {
    const kept = Math.min(pile.num, rest);
    rest -= kept;
    return pile.num > kept ? [{ ...pile, num: pile.num - kept }] : [];
  });
}

/** Whether gems with these gains are of one type: they give the same, however much of it. */
export function giveTheSame(
  one: readonly Gain[],
  other: readonly Gain[],
  cards: Rows<'skillSelectTable'>,
): boolean {
  /** Cards are different ones for each quality: what counts is which columns of which skills they change. */
  const what = ([kind, id]: Gain) =>
    (kind === 1 && cards[id]?.toSkill.map((effect) => effect.split('_', 2).join('_')).join()) ||
    `${kind}_${id}`;
  return one.length === other.length && one.every((gain, i) => what(gain) === what(other[i]!));
}

/** The parameter that lists what washing costs. */
export const WASH_PRICES = 120018;

export type WashPrice = [quality: number, type: number, item: number, count: number];

/** Null for gems of a quality that can't be washed. */
export function washPriceOf(quality: number, prices: string): WashPrice | null {
  const all = prices.split(';').map((price) => price.split('_').map(Number) as WashPrice);
  return all.find(([washed]) => washed === quality) ?? null;
}
