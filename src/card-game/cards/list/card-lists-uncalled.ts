// Not called in this client
import type { Card } from '../../data/cards/card.ts';
import { by } from '../../data/goods/sort-orders.ts';
import { APP } from '../../toolbox/index.ts';
import { hasEnoughPieces, type PieceEntry } from './card-lists.ts';

/** Cards of the line-up first, then the others, each from the lowest rarity up. */
export const SortGirlCards = (cards: readonly Card[]): Card[] =>
  [...cards].sort(
    by(
      ({ uniqueId }) => Number(!APP.DATA.Team.CardInsIsLineUp(uniqueId)),
      (card) => card.GetShowRarity(),
      ({ awakeLevel }) => awakeLevel,
      ({ level }) => level,
      ({ cfg }) => -cfg.ordering,
    ),
  );

/** Cards without enough pieces first, each from the lowest rarity up. */
export const SortAB = by<PieceEntry>(
  (entry) => Number(hasEnoughPieces(entry)),
  ({ cfg }) => cfg.Rarity,
  ({ count }) => count,
  ({ cfg }) => -cfg.ordering,
);
