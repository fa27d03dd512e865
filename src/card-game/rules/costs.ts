import { CharacterConfig } from '../tables/cards.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { type Amount, sideBySide } from './goods.ts';

/** The item that a cost really asks for: a marker stands for the pieces of the very card. */
export const paidWith = (item: number, card: number): number =>
  item === ItemIDEnum.Same_Card ? (CharacterConfig.Get(card)?.Chip ?? item) : item;

/** Items and counts as rows tell them side by side. */
export const costsOf = (card: number, items: readonly number[], counts: readonly number[]): Amount[] =>
  sideBySide(
    items.map((item) => paidWith(item, card)),
    counts,
  );
