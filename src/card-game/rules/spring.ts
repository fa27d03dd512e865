import { GirlInviteConfig } from '../tables/modes.ts';
import { type Facts, isMet } from './conditions.ts';

// The hot spring. Baths a day, until midnight: `DailyShowerNum` in `content/card-game/tables/modes/memories.ts`.
// Bathing is free; the reward of a finished bath waits for the player.

export const SEATS = 5;
/** Seconds that a bath takes. */
export const BATH_SECONDS = 1800;
/** Love experience for each card in a bath. */
export const LOVE_PER_BATH = 20;
/** Friend coins for each card in a bath. Petals double them, too. */
export const COINS_PER_BATH = 5;
/** The price of heating the water, in diamonds. */
export const HEAT_PRICE = 10;
/** Petals, the item that doubles the love experience of a bath. */
export const PETALS = 131;

export interface DateStory {
  id: number;
  isOpen: boolean;
}

/**
 * The stories that a card tells on its dates, in order. `GirlInviteConfig` lists a condition's second parameter
 * first.
 */
export function dateStories(card: number, facts: Partial<Facts>): DateStory[] {
  const { PlayID = [], OpenCondition = [], Param1 = [], Param2 = [] } = GirlInviteConfig.Get(card) ?? {};
  return PlayID.map((id, i) => ({ id, isOpen: isMet(facts, OpenCondition[i]!, Param2[i], Param1[i]) }));
}
