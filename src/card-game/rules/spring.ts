import { GirlInviteConfig } from '../tables/modes.ts';
import { type Facts, isMet } from './conditions.ts';

export const SEATS = 5;
/** In seconds. */
export const BATH = 1800;
/** Of each bath. */
export const LOVE = 20;
/** In diamonds. */
export const HEAT_PRICE = 10;
/** Those that a bath with one of them is worth double for. */
export const PETALS = 131;

export interface DateStory {
  id: number;
  isOpen: boolean;
}

/** What a card tells on a date, in order. The rows name a condition's second parameter first. */
export function dateStories(card: number, facts: Partial<Facts>): DateStory[] {
  const { PlayID = [], OpenCondition = [], Param1 = [], Param2 = [] } = GirlInviteConfig.Get(card) ?? {};
  return PlayID.map((id, i) => ({ id, isOpen: isMet(facts, OpenCondition[i]!, Param2[i], Param1[i]) }));
}
