import { ItemIDEnum } from '../tables/enums/items.ts';
import type { Amount } from './goods.ts';

// Cheering at the morning run. It costs nothing. Hours of the runs: `RUN_HOURS` in
// `content/card-game/tables/modes/races.ts`; who wins is decided in `server/card-game/modes/morning-run.ts`.

/** How often a player can cheer on each day, in all runs together. Unused cheers are lost at midnight. */
export const DAILY_CHEERS = 5;

const [BREAD, PANCAKES] = [101, 102];

/** What each cheer gives at once. */
export const CHEER_REWARD: Amount = [BREAD, 2];
/** What the player gets after the run if he has cheered for its winner, however often. */
export const WINNER_REWARD: readonly Amount[] = [
  [ItemIDEnum.Gem, 20],
  [PANCAKES, 3],
];
