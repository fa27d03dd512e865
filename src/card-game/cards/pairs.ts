import type { Card } from '../data/cards/card.ts';
import { APP } from '../toolbox/index.ts';

/**
 * Whether each card of a pair skill is present; the views show missing ones in grey. For one of the player's cards,
 * its partner must stand in the same line-up. For a mere card id, the player must have both.
 */
export function presentInPair(
  pair: readonly number[],
  shown: Card | number,
  isStanding: (cardId: number) => boolean = (id) => APP.DATA.CardBag.IsHaveTheHero(id),
): [first: boolean, second: boolean] {
  const { CardBag, Team } = APP.DATA;
  const own = typeof shown === 'number' ? shown : shown.cfg.ID;
  const isThere = (id: number): boolean => {
    if (typeof shown === 'number') return id === own ? CardBag.IsHaveTheHero(own) : isStanding(id);
    return id === own || (Team.CardInsIsLineUp(shown.uniqueId) && Team.CardIsLineUpIncludeClone(id));
  };
  return [isThere(pair[0]!), isThere(pair[1]!)];
}
