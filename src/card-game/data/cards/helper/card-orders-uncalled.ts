/*
 * Builds orders of cards from small keys, which are compared from left to right until one differs.
 * The lower value wins, so keys that run from high to low are negated. The orders made with
 * `ahead` return a boolean and need `comparatorOf` before `sort` can take them.
 */
import { CharacterConfig } from '../../../tables/cards.ts';
import { by } from '../../goods/sort-orders.ts';
import type { Card } from '../card.ts';
import { ahead } from './card-orders.ts';

const ordering = ({ cfg }: Card) => cfg.ordering;
const rarity = (card: Card) => -card.GetShowRarity();
const awake = ({ awakeLevel }: Card) => -awakeLevel;
const level = (card: Card) => -card.level;
const rowOf = (id: number) => CharacterConfig.Get(id);

interface PatrolRecord {
  imageID: number;
  rarity2: number;
  rare: number;
  awakeLevel: number;
}

export const AwakeSort = ahead<Card>(awake, level, rarity, ordering);
export const LvSort = ahead<Card>(level, awake, rarity, ordering);
export const BattleSort = ahead<Card>(({ ce }) => -ce, awake, level, ordering);
export const SortCardIDByRare = ahead<number>(
  (id) => -(rowOf(id)?.Rarity ?? 0),
  (id) => rowOf(id)?.ordering ?? 0,
  (id) => id,
);
/**
 * A tie ends with the higher `ordering` first, the reverse of the orders above, because this key
 * is negated as well.
 */
export const SortInPatrol = ahead<PatrolRecord>(
  ({ rarity2 }) => -rarity2,
  ({ rare }) => -rare,
  ({ awakeLevel }) => -awakeLevel,
  ({ imageID }) => -(rowOf(imageID)?.ordering ?? 0),
);

/** The reverse of the others, and a comparator for `sort`. */
export const RaritySort = (a: Card, b: Card): number => by(rarity, awake, level, ordering)(b, a);
