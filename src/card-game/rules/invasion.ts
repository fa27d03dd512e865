import { RewardGroup } from '../tables/enums/rewards.ts';

// Bosses that invade a player's refuge. Their life is decided in `server/card-game/refuge/lodgers.ts`, rewards for
// damage in `invasion.ts` beside it.

/** Strength for fights against them on each day. A fight takes one or two. What is left is lost at midnight. */
export const DAILY_STRENGTH = 5;

/** The box of a beaten boss, for all who have helped. */
export const BOSS_REWARD = RewardGroup.Great;
/** The reward for each mission of damage. */
export const DAMAGE_REWARD = RewardGroup.Small;
