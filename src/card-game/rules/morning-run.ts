import { ItemIDEnum } from '../tables/enums/items.ts';
import type { Amount } from './goods.ts';

/** How often a player can cheer on each day. */
export const DAILY_CHEERS = 5;

const [BREAD, PANCAKES] = [101, 102];

/** What each cheer gives at once. */
export const CHEER_REWARD: Amount = [BREAD, 2];
/** What the player gets after the run if he has cheered for its winner. */
export const WINNER_REWARD: readonly Amount[] = [
  [ItemIDEnum.Gem, 20],
  [PANCAKES, 3],
];
