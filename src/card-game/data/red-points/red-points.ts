// What waits for the player, by the kinds of red points. Screens and places ask for it:
//
//     hasNews: lit(Type.GirlShowerAwardGet)
//
// Each rule is a line in one of the files beside this.
import { attempt } from '../../../core/utils/attempt.ts';
import { APP } from '../../ground/app.ts';
import type { Card } from '../cards/card.ts';
import { ofCards, ShowRelationRedot_Resonance, ShowRelationRedot_Team, WORTH_A_LOOK } from './of-cards.ts';
import { ofOffers } from './of-offers.ts';
import { ofPlaces } from './of-places.ts';
import type { Rule } from './rules.ts';

const rules = { ...ofCards, ...ofOffers, ...ofPlaces };
type Lit = keyof typeof rules;

/**
 * `of` says which of several things is meant, where there are several: the place of a card, a tower. A rule that throws,
 * such as after an incomplete reply, lights nothing.
 */
export const isLit = (type: Lit, of = 0): boolean =>
  attempt(`${type}`, () => (rules[type] as Rule)(of)) ?? false;

export const isAnyLit = (types: readonly Lit[], of = 0): boolean => types.some((type) => isLit(type, of));

/** For a place or a button: whether one of them is lit. */
export const lit =
  (...types: Lit[]) =>
  (): boolean =>
    isAnyLit(types);

/** Something can be done for a place of the line-up. */
export const hasWork = (place: number): boolean => isAnyLit(WORTH_A_LOOK, place);

/** The same of a card, wherever it stands. */
export function isWorthALook({ id }: Card): boolean {
  const [isThere, place] = APP.DATA.Team.CardContains(id);
  return (isThere && hasWork(place)) || ShowRelationRedot_Team(id) || ShowRelationRedot_Resonance(id);
}
