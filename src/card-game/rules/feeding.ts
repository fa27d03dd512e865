import { experienceFor } from './levels.ts';

// How much food a card needs for its next levels. Food's worth is `ItemEffect` in `content/card-game/tables/items.ts`;
// how much experience a level needs: `levels.ts`. Feeding has no daily limit, and the card keeps experience that is
// left over.

/** The held items of one kind, and the experience that one of them gives. */
export interface Food {
  id: number;
  worth: number;
  held: number;
}

export interface FeedableCard {
  rarity: number;
  level: number;
  exp: number;
}

export const worthOf = (food: readonly Food[]): number =>
  food.reduce((sum, { worth, held }) => sum + worth * held, 0);

/** How many items of each kind give `experience`: kinds are used up in their order. */
export function itemCounts(experience: number, food: readonly Food[]): number[] {
  let left = experience;
  const counts: number[] = [];
  for (const { worth, held } of food) {
    const count = Math.min(held, Math.ceil(left / worth));
    counts.push(count);
    if (left > 0 && count * worth >= left) break;
    left -= count * worth;
  }
  return counts;
}

/** How many levels, up to `target`, the available experience brings, and how much of it they use. */
export function levelsFrom(
  { rarity, level, exp }: FeedableCard,
  target: number,
  available: number,
): { levels: number; used: number; left: number } {
  let [levels, used, left] = [0, 0, available];
  for (let at = level; at < target; at++) {
    const need = Math.max(0, experienceFor(rarity, at) - (at === level ? exp : 0));
    if (left < need) break;
    left -= need;
    used += need;
    levels++;
  }
  return { levels, used, left };
}

/** The items to feed for reaching `target`, or everything if that isn't enough. Empty without any food. */
export function itemsToFeed(
  card: FeedableCard,
  target: number,
  food: readonly Food[],
): { id: number; num: number }[] {
  const { levels, used, left } = levelsFrom(card, target, worthOf(food));
  const isShort = levels < target - card.level;
  // A card whose experience is already full still needs one item to level up
  const counts = itemCounts(Math.max(1, isShort ? used + left : used), food);
  return food.flatMap(({ id }, i) => (counts[i] ? [{ id, num: counts[i]! }] : []));
}
