// Red points of the card game by their kinds. Screens and places ask for them:
//
//     hasNews: lit(Type.GirlShowerAwardGet)
//
// A new rule is one line in one of the files beside this.
import { attempt } from '../../../core/utils/attempt.ts';
import { APP } from '../../ground/app.ts';
import type { Card } from '../cards/card.ts';
import { IMPROVEMENTS, ofCards, ShowRelationRedot_Resonance, ShowRelationRedot_Team } from './of-cards.ts';
import { ofOffers } from './of-offers.ts';
import { ofPlaces } from './of-places.ts';
import type { Rule } from './rules.ts';

export const rules = { ...ofCards, ...ofOffers, ...ofPlaces };
type Lit = keyof typeof rules;

/**
 * Whether a red point is on. `of` selects one of several things, such as a card's place or a tower. A rule that
 * throws, for example after an incomplete reply, counts as off.
 */
export const isLit = (type: Lit, of = 0): boolean =>
  attempt(`${type}`, () => (rules[type] as Rule)(of)) ?? false;

export const isAnyLit = (types: readonly Lit[], of = 0): boolean => types.some((type) => isLit(type, of));

/** A function for a place or a button: whether one of these red points is on. */
export const lit =
  (...types: Lit[]) =>
  (): boolean =>
    isAnyLit(types);

/** Whether something can be improved at a place of the line-up. */
export const canImproveAt = (place: number): boolean => isAnyLit(IMPROVEMENTS, place);

/** Whether something can be improved for a card, in the line-up or not. */
export function canImprove({ id }: Card): boolean {
  const [isThere, place] = APP.DATA.Team.CardContains(id);
  return (isThere && canImproveAt(place)) || ShowRelationRedot_Team(id) || ShowRelationRedot_Resonance(id);
}
