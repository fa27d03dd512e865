import { CharacterConfig } from '../tables/cards.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { type Amount, amountsOf } from './goods.ts';

/** Resolves the marker `Same_Card` in a price: it stands for the pieces of the card that grows. */
export const costItem = (item: number, card: number): number =>
  item === ItemIDEnum.Same_Card ? (CharacterConfig.Get(card)?.Chip ?? item) : item;

/** A price from a row's parallel lists of items and counts. */
export const costsOf = (card: number, items: readonly number[], counts: readonly number[]): Amount[] =>
  amountsOf(
    items.map((item) => costItem(item, card)),
    counts,
  );
