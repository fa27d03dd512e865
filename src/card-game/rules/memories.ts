import { CharacterConfig } from '../tables/cards.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { MemoryCopyConfig } from '../tables/modes.ts';
import type { Amount } from './goods.ts';

// Memories of cards: what a victory gives. Daily limits: `server/card-game/refuge/memories.ts`.

const COINS = 1000;

/** How many of a card's pieces its memories still give: `PatchMax` in all. `found` were given already. */
export const piecesLeft = (card: number, found: number): number =>
  Math.max(0, (MemoryCopyConfig.Get(card)?.PatchMax ?? 0) - found);

/** The goods of some victories: a piece of the card for each, until none is left, and coins. */
export function memoryGoods(card: number, found: number, victories = 1): Amount[] {
  const pieces = Math.min(piecesLeft(card, found), victories);
  const coins: Amount = [ItemIDEnum.Coin, COINS * victories];
  return pieces ? [[CharacterConfig.Get(card)!.Chip, pieces], coins] : [coins];
}
