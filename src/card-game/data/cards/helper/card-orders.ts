import { APP } from '../../../ground/app.ts';
import { CharacterConfig } from '../../../tables/cards.ts';
import { ItemConfig } from '../../../tables/goods.ts';
import { by } from '../../goods/orders.ts';
import type { Card } from '../card.ts';
import { IsSameIdLineUp } from './standing.ts';

type IsAhead<T> = (a: T, b: T) => boolean;

/** Whether the first stands before the second, by the first key that differs, the lower value first. */
const ahead =
  <T>(...keys: ((one: T) => number)[]): IsAhead<T> =>
  (a, b) =>
    by(...keys)(a, b) < 0;

/** For `sort`, which wants a number. */
export const inOrder =
  <T>(isAhead: IsAhead<T>) =>
  (a: T, b: T): number =>
    Number(isAhead(b, a)) - Number(isAhead(a, b));

const ordering = ({ cfg }: Card) => cfg.ordering;
const rarity = (card: Card) => -card.GetShowRarity();
const awake = ({ awakeLevel }: Card) => -awakeLevel;
const level = (card: Card) => -card.level;

export const AwakeSort = ahead<Card>(awake, level, rarity, ordering);
export const LvSort = ahead<Card>(level, awake, rarity, ordering);
export const BattleSort = ahead<Card>(({ ce }) => -ce, awake, level, ordering);

/** The plainest first; a number, as `sort` takes it. */
export const RaritySort = by<Card>(
  (card) => card.GetShowRarity(),
  ({ awakeLevel }) => awakeLevel,
  (card) => card.level,
  ({ cfg }) => -cfg.ordering,
);

export const SortCardIDByRare = ahead<number>(
  (id) => -(CharacterConfig.Get(id)?.Rarity ?? 0),
  (id) => CharacterConfig.Get(id)?.ordering ?? 0,
  (id) => id,
);

interface HeldPiece {
  id: number;
}

const cardOf = ({ id }: HeldPiece) => ItemConfig.Get(id)?.ItemEffect ?? 0;

/** Pieces of those who fight are worth most, then those of cards that the player has never had. */
function worth(piece: HeldPiece): number {
  const card = cardOf(piece);
  if (!APP.DATA.CollectionBag.IsHave(card)) return 1;
  return IsSameIdLineUp(card) ? 2 : 0;
}

export const PieceSell_Card = ahead<HeldPiece>(
  (piece) => -worth(piece),
  (piece) => -(ItemConfig.Get(cardOf(piece))?.Rare ?? 0),
  (piece) => -(CharacterConfig.Get(cardOf(piece))?.Rarity2 ?? 0),
  cardOf,
);

interface PatrolRecord {
  imageID: number;
  rarity2: number;
  rare: number;
  awakeLevel: number;
}

export const SortInPatrol = ahead<PatrolRecord>(
  ({ rarity2 }) => -rarity2,
  ({ rare }) => -rare,
  ({ awakeLevel }) => -awakeLevel,
  ({ imageID }) => -(CharacterConfig.Get(imageID)?.ordering ?? 0),
);
