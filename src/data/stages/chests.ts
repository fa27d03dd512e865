import type { UintMap } from '../../codec/index.ts';
import { CHEST_PERCENTS } from '../../config/limits.ts';

/** The three chests of a stage: 1 if claimed, otherwise null. */
export type Chests = (1 | null)[];

/** Makes the record from a message, which may leave out the key 0. */
export function readChests(taken: readonly UintMap[] = []): Chests {
  const chests: Chests = [null, null, null];
  for (const { k, v } of taken) {
    if (k !== undefined || v) chests[k ?? 0] = 1;
  }
  return chests;
}

/**
 * Number of chests that the best win has opened, claimed or not. What they ask for: `CHEST_PERCENTS` in
 * `src/config/limits.ts`.
 */
export function earnedChests(rate: number | null | undefined): number {
  return CHEST_PERCENTS.filter((share) => (rate ?? 0) >= share).length;
}

export function hasClaimableChest(rate: number, chests: Chests): boolean {
  return chests.slice(0, earnedChests(rate)).some((chest) => chest === null);
}

/**
 * Progress of the bar below the chests, 0 to 1. `stops` are the percentages where its two halves start and end,
 * between the chests. A rate of exactly 50 ends in the middle of a chest.
 */
export function chestProgress(rate: number, stops: readonly [number, number, number, number]): number {
  if (rate === 50 || rate >= 100) return rate / 100;
  const half = rate < 50 ? 0 : 1;
  const [from, to] = [stops[2 * half]!, stops[2 * half + 1]!];
  return (from + ((rate - 50 * half) / 50) * (to - from)) / 100;
}
