import { registerRecord } from '../../ground/records.ts';
import { askWithRetry, C2S } from '../../ground/requests.ts';
import type { Card } from './card.ts';

interface Meal {
  readonly card: Card;
  /** Counts by item id. */
  readonly items: Map<number, number>;
}

/**
 * The food that cards have eaten and the server hasn't counted yet. One request at a time is sent; the rest follows
 * after its reply, even if the player has gone on to another card or page.
 */
export class Meals {
  private sending: Meal | null = null;
  private readonly waiting: Meal[] = [];
  /** Whether the waiting meals are finished. */
  private isDue = false;
  /** Called after each reply or refusal. The page that feeds cards sets it. */
  onEnd: ((card: Card, hasGrown: boolean) => void) | null = null;

  private get all(): Meal[] {
    return this.sending ? [this.sending, ...this.waiting] : this.waiting;
  }

  /** How many items of a kind are eaten, by `card` or by all cards. */
  countOf(item: number, card?: Card): number {
    const meals = this.all.filter((meal) => !card || meal.card === card);
    return meals.reduce((sum, { items }) => sum + (items.get(item) ?? 0), 0);
  }

  isEating(card: Card): boolean {
    return this.all.some((meal) => meal.card === card);
  }

  Eat(card: Card, item: number, count = 1): void {
    let meal = this.waiting.at(-1);
    if (meal?.card !== card) {
      meal = { card, items: new Map() };
      this.waiting.push(meal);
    }
    meal.items.set(item, (meal.items.get(item) ?? 0) + count);
  }

  /** Sends everything that was eaten. After a refusal, the food counts as held again. */
  Send(): void {
    this.isDue = this.waiting.length > 0;
    if (this.sending || !this.isDue) return;
    const meal = this.waiting.shift()!;
    const { card } = meal;
    const before = card.level;
    const items = [...meal.items].map(([id, num]) => ({ id, num }));
    this.sending = meal;
    askWithRetry(C2S('cultivate.KnightLevelUp'), { baseid: card.id, items }, undefined, () => {
      this.sending = null;
      this.onEnd?.(card, card.level > before);
      if (this.isDue) this.Send();
    });
  }
}

registerRecord('Meals', Meals);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Meals: Meals;
  }
}
