import type { Card } from '../data/cards/card.ts';
import { APP, GetSkillName, type PairRow, word } from '../toolbox/index.ts';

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

/** Fills the row of a pair skill. It is active only while both cards stand in the main team. */
export function showPair(
  row: PairRow,
  skill: number,
  pair: readonly [number, number],
  present: readonly [boolean, boolean],
): void {
  const isActive = pair.every((id) => APP.DATA.Team.CardIsLineUpIncludeClone(id));
  const text = isActive ? 'pair_is_complete' : present.every(Boolean) ? 'pair_is_apart' : 'pair_is_missing';
  row.Show(pair, GetSkillName(skill), word(text), isActive, present);
}
