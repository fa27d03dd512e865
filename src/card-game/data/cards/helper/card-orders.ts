import { APP } from '../../../ground/app.ts';
import { CharacterConfig } from '../../../tables/cards.ts';
import { ItemConfig } from '../../../tables/goods.ts';
import { by } from '../../goods/sort-orders.ts';
import { IsSameIdLineUp } from './line-up.ts';

type IsAhead<T> = (a: T, b: T) => boolean;

/** Whether `a` comes before `b`: the first key that differs decides, the lower value first. */
export const ahead =
  <T>(...keys: ((one: T) => number)[]): IsAhead<T> =>
  (a, b) =>
    by(...keys)(a, b) < 0;

/** Turns such an order into the callback of `sort`: `cards.sort(comparatorOf(LvSort))`. */
export const comparatorOf =
  <T>(isAhead: IsAhead<T>) =>
  (a: T, b: T): number =>
    Number(isAhead(b, a)) - Number(isAhead(a, b));

interface HeldPiece {
  id: number;
}

const cardOf = ({ id }: HeldPiece) => ItemConfig.Get(id)?.ItemEffect ?? 0;

/** 2 for pieces of a card in the line-up, 1 for a card that the player has never had, 0 for all others. */
function worth(piece: HeldPiece): number {
  const card = cardOf(piece);
  if (!APP.DATA.CollectionBag.IsHave(card)) return 1;
  return IsSameIdLineUp(card) ? 2 : 0;
}

/** The order of card pieces on the page where they are sold: the most useful first, then the rarest. */
export const PieceSell_Card = ahead<HeldPiece>(
  (piece) => -worth(piece),
  (piece) => -(ItemConfig.Get(cardOf(piece))?.Rare ?? 0),
  (piece) => -(CharacterConfig.Get(cardOf(piece))?.Rarity2 ?? 0),
  cardOf,
);
