import { RewardGroup } from '../tables/enums/rewards.ts';

// Bosses that invade a player's refuge.

/** Strength for fights against them on each day. A fight takes one or two. */
export const DAILY_STRENGTH = 5;

/** The box of a beaten boss, for all who have helped. */
export const BOSS_REWARD = RewardGroup.Great;
/** The reward for each mission of damage. */
export const DAMAGE_REWARD = RewardGroup.Small;
