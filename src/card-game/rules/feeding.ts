import { experienceFor } from './levels.ts';

/** Food of one kind, and what one of it is worth. */
export interface Food {
  id: number;
  worth: number;
  held: number;
}

export interface Eater {
  rarity: number;
  level: number;
  exp: number;
}

export const worthOf = (food: readonly Food[]): number =>
  food.reduce((sum, { worth, held }) => sum + worth * held, 0);

/** What a card has to eat for so much experience: of each kind in turn all that there is, as long as it takes. */
export function spread(experience: number, food: readonly Food[]): number[] {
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

/** How many levels so much food brings up to `target`, and how much experience those take. */
export function levelsFrom(
  { rarity, level, exp }: Eater,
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

/** A meal for so many levels, or for a part of the way when there is no more. Nothing when there is nothing to eat. */
export function mealFor(card: Eater, target: number, food: readonly Food[]): { id: number; num: number }[] {
  const { levels, used, left } = levelsFrom(card, target, worthOf(food));
  const isShort = levels < target - card.level;
  // One that is full already still takes a bite to rise
  const counts = spread(Math.max(1, isShort ? used + left : used), food);
  return food.flatMap(({ id }, i) => (counts[i] ? [{ id, num: counts[i]! }] : []));
}
